/// <summary>What one attack did.</summary>
public struct atkInfo
{
    public PiecesLogic? attacker, defender;

    /// <summary>The attacker did damage; the defender struck back.</summary>
    public bool atksuccess;
    [Outside] public bool fightbackSuccess;
    public float atkDamage, fightbackDamage;
    [Outside] public bool isSkill;

    /// <summary>The round in which it happened.</summary>
    [Outside] public int turnNum;

    /// <summary>-1 nobody died, 0 the attacker, 1 the defender.</summary>
    [Outside] public int mDieState;

    public static atkInfo getDefault() => new() { mDieState = -1 };
}
