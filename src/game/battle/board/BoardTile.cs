/// <summary>The record of one tile: who stands on it, and how many of the user's side see it.</summary>
public sealed partial class BoardTile
{
    /// <summary>Row times 1000 plus column.</summary>
    public int mIdx;

    public int getPiecesDataCount() => throw new NotImplementedException();
    public PiecesData? getPiecesData(int position) => throw new NotImplementedException();
    public void addPieceData(PiecesData record) => throw new NotImplementedException();
    public void removePieceData(PiecesData record) => throw new NotImplementedException();
}
