/// <summary>Where the objectives lie, the marks there, and a tour that a lesson makes of them: from target to target, and a mark flashes at each.</summary>
public sealed partial class BoardLogic
{
    const string TargetMark = "Prefabs/targetMark_r";
    const float MarkSeconds = 2.5f;

    readonly Tour tour;
    internal Dusk Dusk { get; }

    /// <param name="completed">Called when everything was shown; never for an objective without targets.</param>
    public void CameraMoveMainTaskPoint(int task, int step, Action completed)
    {
        if (isHaveTheMainTask(task)) tour.Begin(StopsOfMainTask(task), step, completed);
    }

    /// <summary>The main objectives with something to show that those before them do not show. Who only has to beat everybody finds them himself.</summary>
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

    /// <summary>That a fleet is lost with its last ship says nothing about any of them.</summary>
    static bool IsLastOfMany(GameTaskData task) =>
        task is { m_isFailCondition: true, m_taskType: GameMianTask.GameMianTask_protectedTargets, m_objList.Length: > 1 } && !Array.Exists(task.m_objList, static unit => unit.Alive() && unit.isBuildPiece());

    /// <summary>What there is to show of all of them, the last enemies included.</summary>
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
            GameMianTask.GameMianTask_resourceReachToNum => SourcesFor(shown),
            _ => StopsOf(shown),
        };
    }

    /// <summary>Which buildings of others bring what is still to be gathered, those nearest to the user's troops first.</summary>
    Component?[] SourcesFor(GameTaskData gathering)
    {
        var missing = Enumerable.Range(0, gathering.Numbers.Length).Select(static i => (materials)i).Where(material => getMaterialNum(material) < gathering.Numbers[(int)material]).ToArray();
        var troops = PieceManager.mInstance!.getPiecesByPlayerIdWithoutBuild(getUserPlayerId()).Select(static unit => unit.mBoardTileLogic).OfType<BoardTileLogic>().ToArray();
        return [.. mDicBoard.Values.SelectMany(static tile => tile.mPiecesLogic)
            .Where(building => building.isBuildPiece() && building.CanBeCaptured() && building.PieceCampId != getUserCamp() && Array.Exists(missing, material => building.getProductedMaterial(material) > 0))
            .OrderBy(building => troops.Select(troop => getDistanceByTile(troop.mTile, building.mBoardTileLogic!.mTile)).DefaultIfEmpty().Min())];
    }

    /// <summary>Each unit and where it has to go. The goal of one that is gone interests nobody.</summary>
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

    /// <summary>Where units have to go interests more than where they are.</summary>
    static Component?[] StopsOf(TaskTargets task) => task.m_tileList.Length > 0 ? [.. task.m_tileList.Distinct()] : task.m_objList;

    /// <summary>Whose goal a tile is. One of several has its own; all others may go to each.</summary>
    internal string MeantToReach(BoardTileLogic tile) =>
        WordList.Names(mBoardData.m_GameTask.SelectMany(task => task.m_taskType switch
        {
            GameMianTask.GameMianTask_movetToDestination => task.m_objList.Where((_, place) => place < task.m_tileList.Length && task.m_tileList[place] == tile),
            GameMianTask.GameMianTask_ReachToTargetPoint when task.m_tileList.Contains(tile) => task.m_objList,
            _ => [],
        }).OfType<PiecesLogic>().Where(unit => unit.Lives() && (IsOurs(unit) || unit.IsSeenByPlayer)).Select(Parties.NameOf));

    /// <inheritdoc cref="Tour.Stop"/>
    public void StopTour() => tour.Stop();

    public void showTargetTileTip(SceneObject parent) => World.Current.Create(TargetMark, parent)?.Destroy(MarkSeconds);
}
