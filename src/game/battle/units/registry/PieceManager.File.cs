/// <summary>Handles units that are carried by other units. They are saved apart from the tiles.</summary>
public sealed partial class PieceManager
{
    /// <summary>Creates the carried units from their records, when a saved battle is loaded.</summary>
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
    /// Sorts the lists of units by their tiles. Units of the computer act in this order. A town must come before the unit in it, which can make room
    /// for a recruit only before it has moved.
    /// </summary>
    internal void Arrange()
    {
        var places = new Dictionary<PiecesLogic, int>();
        foreach (var unit in mLoadedPieces.Concat(mBoardLogic.mDicBoard.Values.SelectMany(static tile => Enumerable.Reverse(tile.mPiecesLogic)))) places.TryAdd(unit, places.Count);
        foreach (var units in mPieces.Values) units.Sort((one, other) => PlaceOf(one).CompareTo(PlaceOf(other)));
        var players = mPieces.OrderBy(player => player.Value is [var first, ..] ? PlaceOf(first) : int.MaxValue).ToArray();
        mPieces.Clear();
        foreach (var (player, units) in players) mPieces.Add(player, units);

        // A unit that is dying at this moment is on no tile any more.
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
