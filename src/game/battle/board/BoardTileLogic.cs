/// <summary>A tile of the board with the units that stand on it.</summary>
public sealed partial class BoardTileLogic : Component
{
    public BoardTile mTile = null!;

    /// <summary>Set around tiles that exert a zone of control on the unit whose range was searched last.</summary>
    public bool mIsTargetInZoc;

    /// <summary>How many units of the user's side see the tile; 0 is fog.</summary>
    public int MiWuCount { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public bool isInFog() => throw new NotImplementedException();

    public int PiecesCount => throw new NotImplementedException();
    public PiecesLogic? getTopPieces() => throw new NotImplementedException();
    public PiecesLogic? getPiecesLogic(int index) => throw new NotImplementedException();
    public int indexOfPieces(PiecesLogic unit) => throw new NotImplementedException();
    public void addTopPieces(PiecesLogic unit) => throw new NotImplementedException();
    public void removeTopPieces() => throw new NotImplementedException();
    public void flushPieces() => throw new NotImplementedException();
    public void flushRender() => throw new NotImplementedException();

    public bool targetMoveAcrossAble(PiecesLogic unit) => throw new NotImplementedException();
    public PiecesLogic? getAttackAblePieces(PiecesLogic attacker) => throw new NotImplementedException();
    public List<PiecesLogic> getSurroundAttackAblePiecesWithCamp(int camp, int range, bool flag) => throw new NotImplementedException();
    public List<PiecesLogic> getSurroundAttackAblePiecesMismatchCamp(int camp, int range) => throw new NotImplementedException();
    public float getPecentTerrain(PiecesLogic unit, bool isAttack) => throw new NotImplementedException();

    public void showBufferFlag(string template) => throw new NotImplementedException();
    public void clearBufffer() => throw new NotImplementedException();
}
