/// <summary>A legion of the player: a main army and two others, each a general with a troop.</summary>
public sealed partial class LegionData
{
    public int mId;

    /// <summary>The number of its badge.</summary>
    public int mFlag;

    public string mName = "";
    public ArmyData mMainArmy = new(), mViceArmyFirst = new(), mViceArmySecond = new();
}

public sealed class ArmyData
{
    public int mGeneralId = -1;
    public int mSpecialTroopId = -1;
}
