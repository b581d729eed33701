namespace vorn.Common;

/// <summary>A unit that the player lost in this turn, for the turn's report.</summary>
public sealed class LostGeneralTroopInfo
{
    public int mId;

    /// <summary>A unit of the table, or one of the player's own troops.</summary>
    public int mTroopId = -1;
    public bool mIsSpecialTroop;

    public int mGeneralId = -1;

    /// <summary>The unit in the battle: its number, what it was called, and whose cloth it wore.</summary>
    public int Guid = -1, Country = -1;
    public string Name = "";

    /// <summary>Who beat it, as far as the player could see him; else empty.</summary>
    public string Killer = "";

    /// <summary>Where it fell; -1 if nobody knows.</summary>
    public int Tile = -1;

    public PiecesConfig Kind => GameConfigData.mPiecesConfig[mIsSpecialTroop && SpecialTroopManager.Instance.getTroopData(mTroopId) is { } troop ? troop.PiecesId : mTroopId];
}
