/// <summary>The units inside others, as the battle's record keeps them.</summary>
public sealed partial class PieceManager
{
    /// <summary>Makes units of the records, when a saved battle goes on.</summary>
    public static void initLoadedPieces()
    {
        if (m_instance is not { } registry) return;
        foreach (var record in registry.mBoardLogic.mBoardData.mCarried)
        {
            if (PiecesLogic.createByPiecesData(record, null, registry.mBoardLogic) is not { } unit) continue;
            unit.CurBoardTileLogic = null;
            unit.Object.Active = false;
            registry.mLoadedPieces.Add(unit);
        }
    }

    /// <summary>
    /// Puts the lists into the order of the board. Computers act in it: a town before whoever stands in it, since he can only make room for a recruit
    /// while he has not moved yet.
    /// </summary>
    internal void Arrange()
    {
        var places = new Dictionary<PiecesLogic, int>();
        foreach (var unit in mLoadedPieces.Concat(mBoardLogic.mDicBoard.Values.SelectMany(static tile => Enumerable.Reverse(tile.mPiecesLogic)))) places.TryAdd(unit, places.Count);
        foreach (var units in mPieces.Values) units.Sort((one, other) => PlaceOf(one).CompareTo(PlaceOf(other)));
        var players = mPieces.OrderBy(player => player.Value is [var first, ..] ? PlaceOf(first) : int.MaxValue).ToArray();
        mPieces.Clear();
        foreach (var (player, units) in players) mPieces.Add(player, units);

        // Whoever falls just now has no place any more.
        int PlaceOf(PiecesLogic unit) => places.GetValueOrDefault(unit, int.MaxValue);
    }

    void TakeOffBoard(PiecesLogic unit)
    {
        if (mLoadedPieces.Contains(unit)) return;
        mLoadedPieces.Add(unit);
        mBoardLogic.mBoardData.mCarried.Add(unit.mPiecesData);
    }

    void PutOnBoard(PiecesLogic unit)
    {
        mLoadedPieces.Remove(unit);
        mBoardLogic.mBoardData.mCarried.Remove(unit.mPiecesData);
    }
}
