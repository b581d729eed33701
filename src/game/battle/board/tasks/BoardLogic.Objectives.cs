/// <summary>Checks whether the main objectives are reached or failed.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Looks up the units and tiles that the objectives name by id.</summary>
    void resumeTaskData()
    {
        foreach (var task in Tasks()) task.Find(guid => PieceManager.mInstance!.getPieceLogicByGuid(guid), getTileDataByIdx);
    }

    /// <summary>Puts a new unit in place of the old one in all objectives, for example when soldiers board a ship.</summary>
    void replaceTaskObj(PiecesLogic now, PiecesLogic before)
    {
        foreach (var task in Tasks()) task.Replace(now, before);
    }

    internal IEnumerable<TaskTargets> Tasks() => [.. mBoardData.m_GameTask, .. mBoardData.mBranchTask];

    public bool isHaveTheMainTask(int index) => index >= 0 && index < mBoardData.m_GameTask.Length;

    /// <summary>
    /// The state of a main objective: 1 reached, 0 failed, 2 open. When its time is up, an objective that protects something is reached, and any
    /// other has failed.
    /// </summary>
    public int checkMainTaskState(GameTaskData task)
    {
        if (MainObjective.Of(task.m_taskType) is not { } kind) return Open;
        if (task.m_TurnNum is GameTaskData.MetInTime or GameTaskData.LostForGood) return task.m_TurnNum == GameTaskData.MetInTime ? Won : Lost;
        kind.Prepare?.Invoke(task);
        var isOver = task.m_TurnNum >= 0 && RoundCount - 1 >= task.m_TurnNum;
        if (kind.Lasts) return isOver || OpponentsLeft == 0 ? Won : kind.IsLost(this, task) ? Lost : Open;
        if (isOver) return Lost;
        if (kind.NeedsTime && task.m_TurnNum < 0) return Open;
        return kind.IsLost(this, task) ? Lost : kind.Count(this, task).IsFull ? Won : Open;
    }

    /// <summary>
    /// Checks a main objective and keeps a final result. A town taken in time stays taken when the time is up, and a lost one can no longer be held.
    /// </summary>
    int Settle(GameTaskData task)
    {
        var state = checkMainTaskState(task);
        if (task.m_TurnNum < 0 || state == Open) return state;
        var lasts = MainObjective.Of(task.m_taskType)!.Lasts;
        if (state == Won && !lasts) task.m_TurnNum = GameTaskData.MetInTime;
        else if (state == Lost && lasts) (task.TimeBeforeLoss, task.m_TurnNum) = (task.m_TurnNum, GameTaskData.LostForGood);
        return state;
    }

    /// <summary>The number of enemy units that can still fight. At least 1 while a script is still sure to bring enemies.</summary>
    internal int OpponentsLeft => PieceManager.mInstance!.getEnemy(getUserPlayerId()).Count(Fights) is > 0 and var left ? left
        : GameEventManager.mInstance?.WillBring(toUser: false) == true ? 1 : 0;

    /// <summary>Towns, villages, works and camps that belong to enemies.</summary>
    internal List<PiecesLogic> EnemyPlaces => PieceManager.mInstance!.getEnemy(getUserPlayerId()).FindAll(static unit => unit.State != pieces_state.die && unit.CanBeCaptured());

    /// <summary>The enemy towns that must be captured to win by taking all towns. Villages and works do not count.</summary>
    internal List<PiecesLogic> TownsToTake => EnemyPlaces.FindAll(static place => place.ConfigData.mHp > 0);

    internal bool IsOurs(PiecesLogic unit) => unit.PieceCampId == getUserCamp();

    /// <summary>True for soldiers, ships and buildings that recruit units. A player who has only villages, works and walls is beaten.</summary>
    static bool Fights(PiecesLogic unit) => unit.State != pieces_state.die && unit.PlayerId >= 0 && (!unit.isBuildPiece() || Recruits(unit));

    internal static bool Recruits(PiecesLogic building) => RecruitsOf(building).Count > 0;

    /// <summary>The kinds of units that a building can recruit for its owner.</summary>
    internal static IReadOnlyList<int> RecruitsOf(PiecesLogic building) => building.canProductAble() ? building.Get<ProductAI>()!.getProductListByPlayerId(building.PlayerId) ?? [] : [];
}
