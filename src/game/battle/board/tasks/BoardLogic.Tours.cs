/// <summary>Where the objectives lie on the board, and a tour by camera from one to the next, which a lesson gives. A mark flashes at each.</summary>
public sealed partial class BoardLogic
{
    const string TargetMark = "Prefabs/targetMark_r";
    const float MarkSeconds = 2.5f;

    readonly Tour tour;
    internal Dusk Dusk { get; }

    /// <param name="completed">Called when all targets were shown; never called for an objective without targets.</param>
    public void CameraMoveMainTaskPoint(int task, int step, Action completed)
    {
        if (isHaveTheMainTask(task)) tour.Begin(StopsOfMainTask(task), step, completed);
    }

    /// <summary>
    /// The indexes of the main objectives that a tour should show. Left out are objectives whose places were shown already, and beating all enemies.
    /// </summary>
    public List<int> MainTasksToShow()
    {
        var (tasks, shown) = (new List<int>(), new HashSet<BoardTileLogic>());
        for (var i = 0; i < mBoardData.m_GameTask.Length; i++)
        {
            var places = PlacesOfMainTask(i).ToHashSet();
            if (IsLastOfMany(mBoardData.m_GameTask[i]) || places.IsSubsetOf(shown)) continue;
            tasks.Add(i);
            shown.UnionWith(places);
        }
        return tasks;
    }

    /// <summary>True for a condition such as "don't lose all ships". It is not shown, because no single unit of them is important.</summary>
    static bool IsLastOfMany(GameTaskData task)
    {
        if (task is not { m_isFailCondition: true, m_taskType: GameMianTask.GameMianTask_protectedTargets, m_objList.Length: > 1 }) return false;
        return !Array.Exists(task.m_objList, static unit => unit.Alive() && unit.isBuildPiece());
    }

    /// <summary>All tiles that matter for the main objectives, those of the last enemies included.</summary>
    public BoardTileLogic[] PlacesOfMainTasks() =>
        [.. MainTasksToShow().SelectMany(PlacesOfMainTask).Concat(LastEnemies.ToBeat(this).Select(static enemy => enemy.mBoardTileLogic).OfType<BoardTileLogic>()).Distinct()];

    public BoardTileLogic[] PlacesOf(BranchTaskData task) => [.. InSight(StopsOf(task)).Distinct()];

    internal IEnumerable<BoardTileLogic> PlacesOfMainTask(int task) => InSight(StopsOfMainTask(task));

    static IEnumerable<BoardTileLogic> InSight(Component?[] stops) => stops.Select(static stop => stop.Alive() ? Tour.TileOf(stop) : null).OfType<BoardTileLogic>();

    Component?[] StopsOfMainTask(int task)
    {
        var shown = mBoardData.m_GameTask[task];
        return shown.m_taskType switch
        {
            GameMianTask.GameMianTask_occupyAllCity => [.. TownsToTake],
            GameMianTask.GameMianTask_movetToDestination => WaysOf(shown),
            GameMianTask.GameMianTask_ReachToTargetPoint => [.. StopsOf(shown), .. shown.m_objList],
            GameMianTask.GameMianTask_resourceReachToNum => SourcesFor(shown),
            _ => StopsOf(shown),
        };
    }

    /// <summary>The buildings of others that bring the materials still missing for an objective, those nearest to the user's troops first.</summary>
    Component?[] SourcesFor(GameTaskData gathering)
    {
        var missing = StillToGather(gathering).ToArray();
        var troops = PieceManager.mInstance!.getPiecesByPlayerIdWithoutBuild(getUserPlayerId()).Select(static unit => unit.mBoardTileLogic).OfType<BoardTileLogic>().ToArray();
        return [.. mDicBoard.Values.SelectMany(static tile => tile.mPiecesLogic)
            .Where(building => CanBeTaken(building) && Array.Exists(missing, stock => building.getProductedMaterial(stock.Material) > 0))
            .OrderBy(building => troops.Select(troop => getDistanceByTile(troop.mTile, building.mBoardTileLogic!.mTile)).DefaultIfEmpty().Min())];

        bool CanBeTaken(PiecesLogic building) => building.isBuildPiece() && building.CanBeCaptured() && building.PieceCampId != getUserCamp();
    }

    /// <summary>Each unit of the objective, followed by the tile that it has to reach. Units that are gone are left out, with their tiles.</summary>
    static Component?[] WaysOf(TaskTargets task)
    {
        var stops = new List<Component?>();
        for (var i = 0; i < task.m_objList.Length; i++)
        {
            stops.Add(task.m_objList[i]);
            if (task.m_objList[i].Alive() && i < task.m_tileList.Length) stops.Add(task.m_tileList[i]);
        }
        return [.. stops];
    }

    /// <summary>The tiles of an objective, or its units if it names no tiles. Where units must go matters more than where they are.</summary>
    static Component?[] StopsOf(TaskTargets task) => task.m_tileList.Length > 0 ? [.. task.m_tileList.Distinct()] : task.m_objList;

    /// <summary>
    /// The units that must reach this tile for an objective, as far as the player knows them. Either each unit has its own tile, or any of them may go to any tile.
    /// </summary>
    internal IEnumerable<PiecesLogic> MeantToReach(BoardTileLogic tile) =>
        mBoardData.m_GameTask.SelectMany(task => task.m_taskType switch
        {
            GameMianTask.GameMianTask_movetToDestination => task.m_objList.Where((_, place) => place < task.m_tileList.Length && task.m_tileList[place] == tile),
            GameMianTask.GameMianTask_ReachToTargetPoint when task.m_tileList.Contains(tile) => task.m_objList,
            _ => [],
        }).OfType<PiecesLogic>().Where(unit => unit.Lives() && (IsOurs(unit) || unit.IsSeenByPlayer));

    /// <inheritdoc cref="Tour.Stop"/>
    public void StopTour() => tour.Stop();

    public void showTargetTileTip(SceneObject parent) => World.Current.Create(TargetMark, parent)?.Destroy(MarkSeconds);
}
