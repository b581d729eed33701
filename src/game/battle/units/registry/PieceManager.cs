/// <summary>
/// The living units of a battle, by player. Units can die or appear while others act, so a loop needs a copy of the list and must skip dead units.
/// </summary>
public sealed partial class PieceManager
{
    static PieceManager? m_instance;

    readonly BoardLogic mBoardLogic;

    /// <summary>The units of each player, by player id, in the order in which the players got their first units.</summary>
    public readonly OrderedDictionary<int, List<PiecesLogic>> mPieces = [];

    /// <summary>The units that are carried by other units. They live, but are not on the board.</summary>
    public readonly List<PiecesLogic> mLoadedPieces = [];

    /// <summary>Goes up whenever a unit comes, goes or changes sides. Stored results that depend on units are computed again then.</summary>
    internal int Changes { get; private set; }

    PieceManager(BoardLogic board) => mBoardLogic = board;

    /// <summary>The units of the running battle, or of the last one.</summary>
    public static PieceManager? mInstance
    {
        get
        {
            if (m_instance == null) World.Current.Log.Error("还没有初始化");
            return m_instance;
        }
    }

    [Outside] internal static int NextGuid => m_instance?.mBoardLogic.mBoardData.mNextGuid ?? 0;

    public OrderedDictionary<int, List<PiecesLogic>> Pieces => mPieces;

    public static void init(BoardLogic board)
    {
        var registry = m_instance = new(board);
        PiecesEventManager.addListener(PEvent.PEvent_PiecesLoad, registry.OnLoaded);
        PiecesEventManager.addListener(PEvent.PEvent_PiecesUnload, registry.OnUnloaded);
    }

    public static void Destory()
    {
        m_instance?.mPieces.Clear();
        m_instance = null;
    }

    static void Reset() => m_instance = null;

    /// <summary>Adds a unit to its player's list, and turns it in the direction that the level wants.</summary>
    [Outside] public static void addPieces(PiecesLogic unit, int playerId) => m_instance?.Register(unit, playerId);

    void Register(PiecesLogic unit, int playerId)
    {
        var units = ListOf(playerId);
        if (units.Contains(unit))
        {
            World.Current.Log.Error("addPieces mPiecesLogic already contains pl.");
            return;
        }
        units.Add(unit);
        Changes++;
        if (FacingOf(playerId) is { } facing) unit.mInitDirection = facing;
    }

    /// <summary>Removes a unit from the battle. Its object is destroyed after this many seconds.</summary>
    public void removePiece(PiecesLogic? unit, float delay)
    {
        if (unit == null)
        {
            World.Current.Log.Error("PieceManager.removePiece error the param pl must be not null");
            return;
        }
        Changes++;
        PutOnBoard(unit);
        if (mPieces.TryGetValue(unit.PlayerId, out var units)) units.Remove(unit);
        unit.removePiecesState();
        unit.Object.Destroy(delay);
    }

    public void onPiecesPlayerChanged(PiecesLogic unit, int oldPlayerId, int newPlayerId)
    {
        if (mPieces.TryGetValue(oldPlayerId, out var units)) units.Remove(unit);
        ListOf(newPlayerId).Add(unit);
        Changes++;
    }

    List<PiecesLogic> ListOf(int playerId)
    {
        if (!mPieces.TryGetValue(playerId, out var units)) mPieces.Add(playerId, units = []);
        return units;
    }

    /// <summary>The direction in which a player's units look at first; null if the level does not set it.</summary>
    PiecesLogic.direction? FacingOf(int playerId) =>
        mBoardLogic.getCampIdByPlayerId(playerId) == mBoardLogic.getUserCamp() ? mBoardLogic.Start.Facing : mBoardLogic.Start.FacingOfEnemies;

    void OnLoaded(PEvent e, DataBundle values)
    {
        if (values.getValue<PiecesLogic?>(EventKey.Unit, null) is { } unit) TakeOffBoard(unit);
    }

    void OnUnloaded(PEvent e, DataBundle values)
    {
        if (values.getValue<PiecesLogic?>(EventKey.Unit, null) is { } unit) PutOnBoard(unit);
    }
}
