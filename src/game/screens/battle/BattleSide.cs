/// <summary>One of the two armies of a battle, for the picture on the loading screen: its country, its leader and its most common unit.</summary>
/// <param name="General">The number of the best general who leads a unit on the board, or -1 if there is none.</param>
/// <param name="Unit">The kind of unit of which this army has most.</param>
sealed record BattleSide(int Country, int General, int Unit)
{
    /// <summary>Finds out who leads both armies on a level's board, and what most of each army is. May be called on a worker thread.</summary>
    /// <returns>Null for a side without units.</returns>
    public static (BattleSide? Own, BattleSide? Foe) Of(BoardData board)
    {
        var (own, foe) = (new List<PiecesData>(), new List<PiecesData>());
        var side = board.getUserCampId();
        foreach (var unit in board.mTiles.Values.SelectMany(static tile => tile.mPieces))
            if (unit.mCampId >= 0 && IsTroop(unit))
                (unit.mCampId == side ? own : foe).Add(unit);
        return (Of(own), Of(foe));

        static bool IsTroop(PiecesData unit) => GameConfigData.mPiecesConfig.TryGetValue(unit.mPiecesIdx, out var row)
            && UnitArt.BuildingOf(row.mType).Length == 0 && World.Current.Figures.OfTroop(row.mIdx) != null;
    }

    static BattleSide? Of(List<PiecesData> army)
    {
        if (army.Count == 0) return null;
        var leader = army.Where(static unit => GameConfigData.mGeneralDatas.ContainsKey(unit.m_GeneralId)).MinBy(static unit => GameConfigData.mGeneralDatas[unit.m_GeneralId].getQuality());
        var most = army.GroupBy(static unit => (unit.mPiecesIdx, unit.countryIdx)).MaxBy(static same => same.Count())!.Key;
        return new(most.countryIdx, leader?.m_GeneralId ?? Global.invalid, most.mPiecesIdx);
    }
}
