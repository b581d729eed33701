using static GameMianTask;

/// <summary>
/// Chooses the signs that units and buildings wear on the board: one for those that an objective wants beaten or captured, another for those to keep, and a third
/// for towns that can recruit now.
/// </summary>
sealed class ObjectiveSigns(BoardLogic board)
{
    /// <summary>The most units that wear a sign when an objective is about a whole army or fleet. While more are left, none wears it.</summary>
    public const int LastOnes = 5;

    Dictionary<PiecesLogic, ObjectiveSign> signs = [];

    readonly List<SceneObject> hiddenMarks = [];

    public ObjectiveSign Of(PiecesLogic unit) => signs.GetValueOrDefault(unit);

    /// <summary>Updates the signs after a unit has come, moved, fallen or changed sides, and after the player has paid for something.</summary>
    public void Renew()
    {
        if (board.mGameUI == null) return;
        var before = signs;
        signs = [];
        foreach (var task in board.mBoardData.m_GameTask) Sign(MeantBy(task), IsKept(task), IsAboutEach(task));
        foreach (var task in board.mBoardData.mBranchTask)
            if (!task.iscomplete) Sign(task.m_objList, IsKept(task), isAboutEach: true);
        foreach (var town in PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Where(board.CanRecruitNow)) signs.TryAdd(town, ObjectiveSign.Recruit);
        MarkHidden();
        foreach (var unit in before.Keys.Union(signs.Keys))
            if (unit.Alive() && before.GetValueOrDefault(unit) != Of(unit)) unit.ShowObjectiveSign();

        void Sign(IEnumerable<PiecesLogic?> units, bool isKept, bool isAboutEach)
        {
            // A building that has to be held, but belongs to an enemy, has to be captured first.
            PiecesLogic[] left = [.. units.OfType<PiecesLogic>().Where(unit => unit.Lives() && (board.IsOurs(unit) == isKept || isKept && unit.CanBeCaptured())).Distinct()];
            if (left.Length > LastOnes && !isAboutEach) return;
            foreach (var unit in left) signs.TryAdd(unit, board.IsOurs(unit) ? ObjectiveSign.Keep : ObjectiveSign.Beat);
        }
    }

    /// <summary>The town whose sign for recruiting is at this point of the screen; null if there is none. The sign hangs over the tile behind the town.</summary>
    public BoardTileLogic? TownAt(Vector2 screen)
    {
        // A loop, because this is asked in each frame and must leave no garbage.
        foreach (var (town, sign) in signs)
            if (sign == ObjectiveSign.Recruit && town.Display?.HasSignAt(screen) == true) return town.mBoardTileLogic;
        return null;
    }

    /// <summary>True when the objective's units on the player's side have to survive.</summary>
    public static bool IsKept(GameTaskData task) => MainObjective.Of(task.m_taskType) is { Lasts: true }
        || task.m_taskType is GameMianTask_movetToDestination or GameMianTask_ReachToTargetPoint or GameMianTask_KillReachToNum;

    /// <summary>True for a side objective that asks to keep units or buildings.</summary>
    static bool IsKept(BranchTaskData task) => task.m_taskType
        is BranchTask.BranchTask_SaveOneInTurn or BranchTask.BranchTask_SaveAllInTurn or BranchTask.BranchTask_SaveAllBuildInTurn or BranchTask.BranchTask_SaveOneBuildInTurn;

    /// <summary>True when losing this unit loses the battle, because no more are left than an objective needs.</summary>
    public bool IsLostWith(PiecesLogic unit) => Array.Exists(board.mBoardData.m_GameTask, task =>
        task.IsVital && IsKept(task) && task.m_objList.Contains(unit) && task.m_objList.Count(static other => other.Lives()) <= task.Survivors);

    /// <summary>True when a building of the player's side stands on this tile, and an objective that is still open asks to hold it.</summary>
    public bool IsToBeHeld(BoardTileLogic tile)
    {
        if (tile.mPiecesLogic.Find(static unit => unit.isBuildPiece()) is not { } place || !board.IsOurs(place)) return false;
        var data = board.mBoardData;
        return Array.Exists(data.m_GameTask, task => task.m_objList.Contains(place) && MainObjective.Of(task.m_taskType)!.Lasts && board.checkMainTaskState(task) == BoardLogic.Open)
            || Array.Exists(data.mBranchTask, task => task.m_objList.Contains(place) && IsKept(task) && !task.iscomplete && !data.IsMissed(task));
    }

    /// <summary>True when each unit of the objective needs its sign, because the player could take another enemy for one of them: a ship among ships, or a soldier among soldiers.</summary>
    bool IsAboutEach(GameTaskData task)
    {
        return task.m_taskType == GameMianTask_protectedTargetsAll
            || task.m_taskType == GameMianTask_clearTarget && PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).Exists(IsLikeThem);

        bool IsLikeThem(PiecesLogic enemy) => !enemy.isBuildPiece() && enemy.Lives() && !task.m_objList.Contains(enemy)
            && task.m_objList.OfType<PiecesLogic>().Any(wanted => wanted.Lives() && wanted.isNavy() == enemy.isNavy());
    }

    /// <summary>Marks the tiles of the last enemies that are hidden in the fog, so that the player need not search for them.</summary>
    public void MarkHidden()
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

/// <summary>What the player should do with a unit or building. It decides which sign is shown.</summary>
enum ObjectiveSign { None, Beat, Keep, Recruit }
