/// <summary>How the main objectives stand.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Finds the units and tiles that the objectives name.</summary>
    void resumeTaskData()
    {
        foreach (var task in Tasks()) task.Find(guid => PieceManager.mInstance!.getPieceLogicByGuid(guid), getTileDataByIdx);
    }

    /// <summary>A unit has become another.</summary>
    void replaceTaskObj(PiecesLogic now, PiecesLogic before)
    {
        foreach (var task in Tasks()) task.Replace(now, before);
    }

    internal IEnumerable<TaskTargets> Tasks() => [.. mBoardData.m_GameTask, .. mBoardData.mBranchTask];

    public bool isHaveTheMainTask(int index) => index >= 0 && index < mBoardData.m_GameTask.Length;

    /// <summary>1 reached, 0 failed, 2 open. Objectives that protect are reached when their time is over, all others have failed then.</summary>
    public int checkMainTaskState(GameTaskData task)
    {
        if (MainObjective.Of(task.m_taskType) is not { } kind) return Open;
        if (task.m_TurnNum is GameTaskData.MetInTime or GameTaskData.LostForGood) return task.m_TurnNum == GameTaskData.MetInTime ? Won : Lost;
        kind.Prepare?.Invoke(task);
        var isOver = task.m_TurnNum >= 0 && RoundCount - 1 >= task.m_TurnNum;
        if (kind.Lasts) return isOver || OpponentsLeft == 0 ? Won : kind.IsLost(this, task) ? Lost : Open;
        if (isOver) return Lost;
        if (kind.NeedsTime && task.m_TurnNum < 0) return Open;
        return kind.Count(this, task).IsFull ? Won : kind.IsLost(this, task) ? Lost : Open;
    }

    /// <summary>The clock must not change what is settled: who took a town in time has taken it, and who lost one cannot hold it any more.</summary>
    int Settle(GameTaskData task)
    {
        var state = checkMainTaskState(task);
        if (task.m_TurnNum < 0 || state == Open) return state;
        var lasts = MainObjective.Of(task.m_taskType)!.Lasts;
        if (state == Won && !lasts) task.m_TurnNum = GameTaskData.MetInTime;
        else if (state == Lost && lasts) (task.TimeBeforeLoss, task.m_TurnNum) = (task.m_TurnNum, GameTaskData.LostForGood);
        return state;
    }

    /// <summary>Units of the other sides that can still do something. Whom a script is sure to bring is not beaten either.</summary>
    internal int OpponentsLeft => PieceManager.mInstance!.getEnemy(getUserPlayerId()).Count(Fights) is > 0 and var left ? left
        : GameEventManager.mInstance?.WillBring(toUser: false) == true ? 1 : 0;

    /// <summary>Towns, villages, works and camps that others hold.</summary>
    internal List<PiecesLogic> EnemyPlaces => PieceManager.mInstance!.getEnemy(getUserPlayerId()).FindAll(static unit => unit.State != pieces_state.die && unit.CanBeCaptured());

    /// <summary>Those that have to be taken where a battle is about every town: villages and works do not count.</summary>
    internal List<PiecesLogic> TownsToTake => EnemyPlaces.FindAll(static place => place.ConfigData.mHp > 0);

    internal bool IsOurs(PiecesLogic unit) => unit.PieceCampId == getUserCamp();

    /// <summary>Soldiers, ships, and buildings that bring new ones. Who has nothing but villages, works and walls is beaten.</summary>
    static bool Fights(PiecesLogic unit) => unit.State != pieces_state.die && unit.PlayerId >= 0 && (!unit.isBuildPiece() || Recruits(unit));

    internal static bool Recruits(PiecesLogic building) => RecruitsOf(building).Count > 0;

    /// <summary>Whom a building offers to its owner.</summary>
    internal static IReadOnlyList<int> RecruitsOf(PiecesLogic building) => building.canProductAble() ? building.Get<ProductAI>()!.getProductListByPlayerId(building.PlayerId) ?? [] : [];
}
