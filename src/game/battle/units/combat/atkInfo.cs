/// <summary>The result of one fight.</summary>
public struct atkInfo
{
    public PiecesLogic? attacker, defender;

    /// <summary>True when the attacker has done damage. Below: true when the defender has struck back.</summary>
    public bool atksuccess;
    [Outside] public bool fightbackSuccess;
    public float atkDamage, fightbackDamage;
    [Outside] public bool isSkill;

    /// <summary>The round in which the fight took place.</summary>
    [Outside] public int turnNum;

    /// <summary>Which unit has died: -1 none, 0 the attacker, 1 the defender.</summary>
    [Outside] public int mDieState;

    public static atkInfo getDefault() => new() { mDieState = -1 };
}
