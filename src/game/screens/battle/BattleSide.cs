/// <summary>One of two armies before a battle: who leads it, and what most of it looks like.</summary>
/// <param name="General">The best of those who lead on the board, or -1.</param>
/// <param name="Unit">The kind of which there are most.</param>
sealed record BattleSide(int Country, int General, int Unit)
{
    /// <summary>Both sides as a board has them. May run on a worker.</summary>
    /// <returns>None for a side without anybody.</returns>
    public static (BattleSide? Own, BattleSide? Foe) Of(BoardData board)
    {
        var (own, foe) = (new List<PiecesData>(), new List<PiecesData>());
        var side = board.getUserCampId();
        foreach (var unit in board.mTiles.Values.SelectMany(static tile => tile.mPieces))
            if (unit.mCampId >= 0 && GameConfigData.mPiecesConfig.TryGetValue(unit.mPiecesIdx, out var row) && UnitArt.BuildingOf(row.mType).Length == 0 && World.Current.Figures.OfTroop(row.mIdx) != null)
                (unit.mCampId == side ? own : foe).Add(unit);
        return (Of(own), Of(foe));
    }

    static BattleSide? Of(List<PiecesData> army)
    {
        if (army.Count == 0) return null;
        var leader = army.Where(static unit => GameConfigData.mGeneralDatas.ContainsKey(unit.m_GeneralId)).MinBy(static unit => GameConfigData.mGeneralDatas[unit.m_GeneralId].getQuality());
        var most = army.GroupBy(static unit => (unit.mPiecesIdx, unit.countryIdx)).MaxBy(static same => same.Count())!.Key;
        return new(most.countryIdx, leader?.m_GeneralId ?? Global.invalid, most.mPiecesIdx);
    }
}
