/// <summary>
/// The battle: a component of the level's board object, which lives for exactly one battle. What is saved of it is in <see cref="mBoardData"/>. The
/// other folders beside this file hold one concern each.
/// </summary>
public sealed partial class BoardLogic : Component
{
    public BoardData mBoardData = new();

    /// <summary>The tiles of the board by their ids.</summary>
    public readonly Dictionary<int, BoardTileLogic> mDicBoard = [];

    /// <summary>The battle screen; null in battles that nobody watches.</summary>
    public GameUI? mGameUI { get; private set; }

    public gameState mCurrentState = gameState.gameState_none;
    [Outside] public gameState mPreState = gameState.gameState_none;

    /// <summary>The level, experience and strength that the player's own troops have reached in this battle, by troop id.</summary>
    public readonly Dictionary<int, SpecialTroopTempData> troopTmpDic = [];

    /// <summary>The unit whose path is being searched.</summary>
    public PiecesLogic? mFindAlonePathPiece;

    public BoardLogic()
    {
        (pointer, hover, hurry, lateChoice, Idle, tour, reminder) = (new(this), new(this), new(this), new(this), new(this), new(this), new(this));
        (moveRange, Ambush, LastMove, Casualties, Harms) = (new(this), new(this), new(this), new(this), new(this));
        (View, Ways, PartedMist, ObjectiveSigns, LastSeen, Gates, Ending, Dusk) = (new(this), new(this), new(this), new(this), new(this), new(this), new(this), new(this));
    }

    /// <summary>Finds ways across the board for units of the computer.</summary>
    internal Ways Ways { get; }

    internal BattleView View { get; }
    readonly MoveRange moveRange;
    internal Ambush Ambush { get; }
    internal LastMove LastMove { get; }
    internal Casualties Casualties { get; }
    internal Harms Harms { get; }
    internal PartedMist PartedMist { get; }
    internal ObjectiveSigns ObjectiveSigns { get; }
    internal LastSeen LastSeen { get; }
    internal Gates Gates { get; }
    internal Ending Ending { get; }

    /// <summary>Effects that a fight causes and that are carried out after it.</summary>
    internal readonly FollowUps followUps = new();

    public int RoundCount => mBoardData.RoundCount;
    public int CurRoundPlayerId => mBoardData.m_trunData.m_curRoundPlayerId;
    [Outside] public int CurRoundCamp => mBoardData.CurRoundCamp;
    public int getUserPlayerId() => mBoardData.m_UserPlayerId;
    public int getUserCamp() => mBoardData.getUserCampId();
    public int getCampIdByPlayerId(int playerId) => mBoardData.getCampIdByPlayerId(playerId);

    /// <summary>True when the computer has the turn: that of another player, or the user's own when the computer plays for him.</summary>
    public bool IsComputersTurn => Start.PlaysForUser || CurRoundPlayerId != mBoardData.m_UserPlayerId;
    [Outside] public bool isAiContral => IsComputersTurn;
    [Outside] public bool isAiFriendAiControl => CurRoundPlayerId != mBoardData.m_UserPlayerId && CurRoundCamp == getUserCamp();

    public void setGameState(gameState state) => (mPreState, mCurrentState) = (mCurrentState, state);

    public ResumableTask ProcessWork(IEnumerator<Wait> steps) => Run(steps);
}
