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
