/// <summary>
/// A unit, building or ship on the board. Its lasting state is its record, <see cref="mPiecesData"/>; here is what it can do.
/// Each concern has a file of its own.
/// </summary>
public sealed partial class PiecesLogic : Component
{
    /// <summary>The id of the next unit in the running battle, whose record counts them.</summary>
    [Outside] public static int m_maxpGuid => PieceManager.NextGuid;

    public BoardLogic mBoardLogic { get; private set; } = null!;
    public PiecesData mPiecesData { get; private set; } = new() { m_guid = -1 };

    /// <summary>The tile on which it stands; none while it is carried or gone.</summary>
    public BoardTileLogic? mBoardTileLogic { get; private set; }

    public pieces_state mState = pieces_state.pieces_state_none;

    [Outside] public BoardLogic BoardLogic { get => mBoardLogic; set => mBoardLogic = value; }
    public pieces_state State { get => mState; set => mState = value; }
    public BoardTileLogic? BoardTileLogic => mBoardTileLogic;

    /// <summary>Setting it also writes the tile into the record.</summary>
    [Outside] public BoardTileLogic? CurBoardTileLogic
    {
        get => mBoardTileLogic;
        set
        {
            mBoardTileLogic = value;
            mPiecesData.mTileId = value?.mTile.mIdx ?? -1;
        }
    }

    /// <summary>The player's troop, where the board set it.</summary>
    public SpecialTroop? mTroop { get; set; }
    public SpecialTroop? Troop { get => mTroop; set => mTroop = value; }

    static void Reset() => mFormulaChains.Clear();
}
