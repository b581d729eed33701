/// <summary>A legion of the player: a main army and two others under one badge.</summary>
public sealed partial class LegionData
{
    /// <summary>How many badges there are to choose from.</summary>
    public const int Badges = 20;

    /// <summary>Its place in its line-up.</summary>
    public int mId = -1;

    /// <summary>The number of its badge.</summary>
    public int mFlag = -1;

    /// <summary>As the player called it. One without a name of its own goes by its number, in the present language.</summary>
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

    /// <summary>By their places, the main one first.</summary>
    public IReadOnlyList<ArmyData> Armies { get; } = [new(), new(), new()];

    /// <summary>Null for what is no place.</summary>
    public ArmyData? this[LegionPositon pos] => pos is > LegionPositon.Min and < LegionPositon.Max ? Armies[(int)pos] : null;

    public bool isFullLegion() => Armies.All(static army => army.IsWhole);

    /// <summary>Without a main army nobody marches.</summary>
    public bool CanDeploy => mMainArmy.IsWhole;

    /// <summary>True when nobody stands in it and its name and badge are those it was made with.</summary>
    internal bool IsUntouched => OwnName.Length == 0 && mFlag == mId && Armies.All(static army => army.mGeneralId == -1 && army.mSpecialTroopId == -1);

    public IReadOnlyList<SpecialTroop> Troops => [.. from army in Armies let troop = SpecialTroopManager.Instance.getTroopData(army.mSpecialTroopId) where troop != null select troop];

    /// <summary>What it costs to heal all of its troops.</summary>
    public int RecoverCost => Troops.Sum(static troop => troop.RecoverCost);

    public void RemoveAllTroopAndGeneral()
    {
        foreach (var army in Armies) army.mGeneralId = army.mSpecialTroopId = -1;
    }
}
