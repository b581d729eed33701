namespace vorn.Common;

/// <summary>A unit that the player has lost, for the list of his latest losses.</summary>
public sealed class LostGeneralTroopInfo
{
    public int mId;

    /// <summary>The id of the unit in the unit table, or of the troop if it is one of the player's own.</summary>
    public int mTroopId = -1;
    public bool mIsSpecialTroop;

    public int mGeneralId = -1;

    /// <summary>The unit in the battle: its number there and its country, whose colours it wore.</summary>
    public int Guid = -1, Country = -1;
    public string Name = "";

    /// <summary>The name of the unit that beat it; empty if the player could not see that unit.</summary>
    public string Killer = "";

    /// <summary>The number of the tile on which the unit was lost; -1 if it is not known.</summary>
    public int Tile = -1;

    /// <summary>Says whether the unit needs healing or comes back by itself after the battle. Empty for what was only lent.</summary>
    internal string WhatFollows => Muster.AfterFall(mIsSpecialTroop, mGeneralId, Battles.Chosen.Mode != GameMode.GAME_MODE_ENDLESS) is { } key ? Msg.getMsgByKey(key) : "";

    public PiecesConfig Kind => GameConfigData.mPiecesConfig[mIsSpecialTroop && SpecialTroopManager.Instance.getTroopData(mTroopId) is { } troop ? troop.PiecesId : mTroopId];
}
