namespace vorn.Common;

/// <summary>A unit that the player lost in this turn, for the turn's report.</summary>
public sealed class LostGeneralTroopInfo
{
    public int mId;

    /// <summary>A unit of the table, or one of the player's own troops.</summary>
    public int mTroopId = -1;
    public bool mIsSpecialTroop;

    public int mGeneralId = -1;
}
