/// <summary>
/// A unit, building or ship on the board. What is saved of it is in <see cref="mPiecesData"/>. This class holds its actions, in one file for each
/// subject.
/// </summary>
public sealed partial class PiecesLogic : Component
{
    /// <summary>The id that the next new unit of the running battle will get.</summary>
    [Outside] public static int m_maxpGuid => PieceManager.NextGuid;

    public BoardLogic mBoardLogic { get; private set; } = null!;
    public PiecesData mPiecesData { get; private set; } = new() { m_guid = -1 };

    /// <summary>The tile on which the unit stands; null while it is carried by another unit or gone.</summary>
    public BoardTileLogic? mBoardTileLogic { get; private set; }

    public pieces_state mState = pieces_state.pieces_state_none;

    [Outside] public BoardLogic BoardLogic { get => mBoardLogic; set => mBoardLogic = value; }
    public pieces_state State { get => mState; set => mState = value; }
    public BoardTileLogic? BoardTileLogic => mBoardTileLogic;

    /// <summary>The tile on which the unit stands. Setting it also writes the tile's id into the record.</summary>
    [Outside] public BoardTileLogic? CurBoardTileLogic
    {
        get => mBoardTileLogic;
        set
        {
            mBoardTileLogic = value;
            mPiecesData.mTileId = value?.mTile.mIdx ?? -1;
        }
    }

    /// <summary>The player's troop that this unit is in the battle; null for other units.</summary>
    public SpecialTroop? mTroop { get; set; }
    public SpecialTroop? Troop { get => mTroop; set => mTroop = value; }

    static void Reset() => mFormulaChains.Clear();
}
