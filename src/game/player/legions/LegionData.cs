/// <summary>A legion of the player: a main army and two others, with a common badge.</summary>
public sealed partial class LegionData
{
    /// <summary>The number of badges from which the player can choose.</summary>
    public const int Badges = 20;

    /// <summary>The place of the legion in its line-up, from 0.</summary>
    public int mId = -1;

    /// <summary>The number of the badge.</summary>
    public int mFlag = -1;

    /// <summary>The name that the player gave the legion. Without one, it is called by its number, in the player's language.</summary>
    public string mName
    {
        get => OwnName.Length > 0 ? OwnName : Msg.getMsgByKey(NameKey);
        set => OwnName = Msg.IsTextOf(NameKey, value) ? "" : value;
    }

    internal string OwnName { get; private set; } = "";

    string NameKey => $"key_legion{mId + 1}";

    public ArmyData mMainArmy => Armies[0];
    [Outside] public ArmyData mFirstViceArmy => Armies[1];
    [Outside] public ArmyData mSecondViceArmy => Armies[2];

    /// <summary>The three armies of the legion. The main one comes first.</summary>
    public IReadOnlyList<ArmyData> Armies { get; } = [new(), new(), new()];

    /// <summary>The army at a place of the legion; null if there is no such place.</summary>
    public ArmyData? this[LegionPositon pos] => pos is > LegionPositon.Min and < LegionPositon.Max ? Armies[(int)pos] : null;

    public bool isFullLegion() => Armies.All(static army => army.IsWhole);

    /// <summary>True when the legion can go into a battle. It needs a general and a troop in its main army.</summary>
    public bool CanDeploy => mMainArmy.IsWhole;

    /// <summary>True when the legion is as the game made it: without generals and troops, and without a name or badge that the player has chosen.</summary>
    internal bool IsUntouched => OwnName.Length == 0 && mFlag == mId && Armies.All(static army => army.mGeneralId == -1 && army.mSpecialTroopId == -1);

    public IReadOnlyList<SpecialTroop> Troops => [.. from army in Armies let troop = SpecialTroopManager.Instance.getTroopData(army.mSpecialTroopId) where troop != null select troop];

    /// <summary>The price of healing all troops of the legion.</summary>
    public int RecoverCost => Troops.Sum(static troop => troop.RecoverCost);

    public void RemoveAllTroopAndGeneral()
    {
        foreach (var army in Armies) army.mGeneralId = army.mSpecialTroopId = -1;
    }
}
