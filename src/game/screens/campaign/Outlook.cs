/// <summary>What the player can know of a battle before it: who stands on either side, and how many of his ships would find water.</summary>
/// <param name="Ours">Whom the level itself gives him, and his allies.</param>
/// <param name="Ground">Where his own troops can be set up.</param>
sealed record Outlook(OutlookSide Ours, OutlookSide Enemies, SetupGround Ground)
{
    /// <summary>Most enemies come in ships, and the player's have room.</summary>
    public bool IsAtSea => Ground.ShipPlaces > 0 && 2 * Enemies.Units.Count(static unit => TroopCell.ClassOf(GameConfigData.mPiecesConfig[unit.mPiecesIdx]) == pieces_type.pieces_type_navy) > Enemies.Units.Length;

    /// <summary>Whether the player has to read of water: not if he has no ships and could send none.</summary>
    public bool TellsOfShips(IEnumerable<SpecialTroop> troops) => Ground.ShipPlaces > 0 || troops.Any(Deployment.IsShip);

    /// <param name="battle">What raises the levels of both sides, where something does.</param>
    public static Outlook Of(BoardData level, BattleStart? battle = null)
    {
        var side = level.getUserCampId();
        var armies = (from tile in level.mTiles.Values from unit in tile.mPieces
                      where unit.mPlayerId >= 0 && !unit.m_ishide && World.Current.Figures.OfTroop(unit.mPiecesIdx) != null select unit).ToLookup(unit => unit.mCampId == side);
        return new(SideOf(true, GlobalBuffManager.RanksOfFriends), SideOf(false, GlobalBuffManager.RanksOfEnemies), SetupGround.Of(level));

        OutlookSide SideOf(bool isOurs, int ranks)
        {
            var raised = battle == null ? 0 : GlobalBuffManager.GetFixedLevel(battle, ranks);
            return new([.. armies[isOurs]], [.. armies[isOurs].Select(unit => Math.Max(unit.m_rank + raised + ScienceFor(unit), 1)).Order()]);
        }

        // What he has learnt makes those better whom the level lends him.
        int ScienceFor(PiecesData unit) => unit.mPlayerId == level.m_UserPlayerId ? ScienceManager.getScienceLevelVal(GameConfigData.mPiecesConfig[unit.mPiecesIdx].mType) : 0;
    }
}

/// <summary>An army before a battle. Whoever lies in ambush is not in it.</summary>
/// <param name="Levels">From the least to the most.</param>
sealed record OutlookSide(PiecesData[] Units, int[] Levels)
{
    /// <summary>That in the middle: a few veterans do not make an army strong.</summary>
    public int Level => Levels.ElementAtOrDefault(Units.Length / 2);

    /// <summary>All, as the field will show them.</summary>
    public string LevelRange => Levels is [var least, ..] levels ? NumberText.Range(least, levels[^1]) : "";

    /// <summary>One of the kind of which there are most.</summary>
    public PiecesData? Usual => Units.GroupBy(static unit => unit.mPiecesIdx).MaxBy(static kind => kind.Count())?.First();

    /// <summary>So many of them that show what most are and what else there is, the most frequent first.</summary>
    public IEnumerable<PiecesData> Pick(int count)
    {
        PiecesData[] order = [.. Units.GroupBy(static unit => unit.mPiecesIdx).OrderByDescending(static kind => kind.Count()).SelectMany(static kind => kind)];
        count = Math.Min(count, order.Length);
        for (var i = 0; i < count; i++) yield return order[(2 * i + 1) * order.Length / (2 * count)];
    }
}
