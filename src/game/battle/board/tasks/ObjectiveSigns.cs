using static GameMianTask;

/// <summary>Whoever an aim is about wears a sign on the board: one for who has to be beaten or taken, another for who must be kept.</summary>
sealed class ObjectiveSigns(BoardLogic board)
{
    /// <summary>Where all of a side are meant, or one of a fleet is enough, the last ones wear the sign.</summary>
    public const int LastOnes = 5;

    Dictionary<PiecesLogic, ObjectiveSign> signs = [];

    readonly List<SceneObject> hiddenMarks = [];

    public ObjectiveSign Of(PiecesLogic unit) => signs.GetValueOrDefault(unit);

    /// <summary>Somebody fell, came, moved or changed sides.</summary>
    public void Renew()
    {
        if (board.mGameUI == null) return;
        var before = signs;
        signs = [];
        foreach (var task in board.mBoardData.m_GameTask) Sign(MeantBy(task), IsKept(task), IsAboutEach(task));
        foreach (var task in board.mBoardData.mBranchTask)
            if (!task.iscomplete) Sign(task.m_objList, task.m_taskType is BranchTask.BranchTask_SaveOneInTurn or BranchTask.BranchTask_SaveAllInTurn or BranchTask.BranchTask_SaveAllBuildInTurn or BranchTask.BranchTask_SaveOneBuildInTurn, isAboutEach: true);
        // A challenge is short: who finds his town late has lost it.
        if (board.Start.Mode == GameMode.GAME_MODE_CHALLENGE)
            foreach (var town in PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Where(BoardLogic.Recruits)) signs.TryAdd(town, ObjectiveSign.Recruit);
        MarkHidden();
        foreach (var unit in before.Keys.Union(signs.Keys))
            if (unit.Alive() && before.GetValueOrDefault(unit) != Of(unit)) unit.ShowObjectiveSign();

        void Sign(IEnumerable<PiecesLogic?> units, bool isKept, bool isAboutEach)
        {
            // A place that has to be held and is not ours has to be taken first.
            PiecesLogic[] left = [.. units.OfType<PiecesLogic>().Where(unit => unit.Lives() && (board.IsOurs(unit) == isKept || isKept && unit.CanBeCaptured())).Distinct()];
            if (left.Length > LastOnes && !isAboutEach) return;
            foreach (var unit in left) signs.TryAdd(unit, board.IsOurs(unit) ? ObjectiveSign.Keep : ObjectiveSign.Beat);
        }
    }

    /// <summary>Whether whoever of the player's side is meant has to live.</summary>
    public static bool IsKept(GameTaskData task) => MainObjective.Of(task.m_taskType) is { Lasts: true } || task.m_taskType is GameMianTask_movetToDestination or GameMianTask_ReachToTargetPoint or GameMianTask_KillReachToNum;

    /// <summary>Whether the battle is lost with this one unit: each of some has to live, or it is the last of them.</summary>
    public bool IsLostWith(PiecesLogic unit) => Array.Exists(board.mBoardData.m_GameTask, task =>
        IsKept(task) && task.m_objList.Contains(unit) && (task.m_taskType == GameMianTask_protectedTargetsAll || task.m_objList.Count(static other => other.Lives()) == 1));

    /// <summary>Whether the player has to tell those who are meant from others beside them.</summary>
    bool IsAboutEach(GameTaskData task) => task.m_taskType == GameMianTask_protectedTargetsAll
        || task.m_taskType == GameMianTask_clearTarget && PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).Exists(enemy => !enemy.isBuildPiece() && enemy.State != pieces_state.die && !task.m_objList.Contains(enemy));

    /// <summary>Of the last enemies the player also sees where the mist hides them.</summary>
    void MarkHidden()
    {
        foreach (var mark in hiddenMarks) mark.Destroy();
        hiddenMarks.Clear();
        foreach (var tile in HidingPlaces)
            if (World.Current.Create("Prefabs/hidden_aim", tile.Object) is { } mark) hiddenMarks.Add(mark);
    }

    public IEnumerable<BoardTileLogic> HidingPlaces => LastEnemies.ToBeat(board).Where(static enemy => !enemy.isShow()).Select(static enemy => enemy.mBoardTileLogic).OfType<BoardTileLogic>();

    IEnumerable<PiecesLogic?> MeantBy(GameTaskData task) => task.m_taskType switch
    {
        GameMianTask_clearEnemy => LastEnemies.Of(board),
        GameMianTask_occupyAllCity => board.TownsToTake,
        _ => (IEnumerable<PiecesLogic?>)task.m_objList,
    };
}

/// <summary>What an aim of the battle wants with a unit.</summary>
enum ObjectiveSign { None, Beat, Keep, Recruit }
