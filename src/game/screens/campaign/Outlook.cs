/// <summary>What the player may know of a battle before it begins: the armies of both sides, and the room for his ships.</summary>
/// <param name="Ours">The units that the level gives to the player, and those of his allies.</param>
/// <param name="Ground">The tiles where the player can place his own troops.</param>
sealed record Outlook(OutlookSide Ours, OutlookSide Enemies, SetupGround Ground)
{
    /// <summary>True for a sea battle: more than half of the enemies are ships, and there is room for ships of the player.</summary>
    public bool IsAtSea => Ground.ShipPlaces > 0 && 2 * Enemies.Units.Count(IsShip) > Enemies.Units.Length;

    static bool IsShip(PiecesData unit) => TroopCell.ClassOf(GameConfigData.mPiecesConfig[unit.mPiecesIdx]) == pieces_type.pieces_type_navy;

    /// <summary>True when the player must be told whether his ships can come: there is room for them, he has some, or others have, so that he might buy one.</summary>
    public bool TellsOfShips(IEnumerable<SpecialTroop> troops) => Ground.ShipPlaces > 0 || troops.Any(Deployment.IsShip) || Ours.Units.Concat(Enemies.Units).Any(IsShip);

    /// <param name="battle">The battle, if its difficulty raises the levels of the units; null if nothing does.</param>
    public static Outlook Of(BoardData level, BattleStart? battle = null)
    {
        var side = level.getUserCampId();
        var armies = (from tile in level.mTiles.Values from unit in tile.mPieces
                      where unit.mPlayerId >= 0 && !unit.m_ishide && World.Current.Figures.OfTroop(unit.mPiecesIdx) != null select unit).ToLookup(unit => unit.mCampId == side);
        return new(SideOf(true, GlobalBuffManager.RanksOfFriends), SideOf(false, GlobalBuffManager.RanksOfEnemies), SetupGround.Of(level));

        OutlookSide SideOf(bool isOurs, int ranks)
        {
            var raised = battle == null ? 0 : GlobalBuffManager.GetFixedLevel(battle, ranks);
            return new([.. armies[isOurs]], [.. armies[isOurs].Select(unit => unit.m_rank + raised + ScienceFor(unit) + 1).Order()]);
        }

        // The player's research also makes the units stronger that the level lends him.
        int ScienceFor(PiecesData unit) => unit.mPlayerId == level.m_UserPlayerId ? ScienceManager.getScienceLevelVal(GameConfigData.mPiecesConfig[unit.mPiecesIdx].mType) : 0;
    }
}

/// <summary>The army of one side before a battle. Units that lie in ambush are left out.</summary>
/// <param name="Levels">The levels of all units, the lowest first.</param>
sealed record OutlookSide(PiecesData[] Units, int[] Levels)
{
    /// <summary>The level of the unit in the middle of the list. A few veterans do not make an army strong.</summary>
    public int Level => Levels.ElementAtOrDefault(Units.Length / 2);

    /// <summary>The lowest and the highest level in this army, as text.</summary>
    public string LevelRange => Levels is [var least, ..] levels ? NumberText.Range(least, levels[^1]) : "";

    /// <summary>A unit of the most common kind; null if there are none.</summary>
    public PiecesData? Usual => Units.GroupBy(static unit => unit.mPiecesIdx).MaxBy(static kind => kind.Count())?.First();

    /// <summary>Picks some units that represent the army, the most common kinds first.</summary>
    public IEnumerable<PiecesData> Pick(int count)
    {
        PiecesData[] order = [.. Units.GroupBy(static unit => unit.mPiecesIdx).OrderByDescending(static kind => kind.Count()).SelectMany(static kind => kind)];
        count = Math.Min(count, order.Length);
        for (var i = 0; i < count; i++) yield return order[(2 * i + 1) * order.Length / (2 * count)];
    }
}
