/*
 * Defines the rules of each kind of main objective as one table of entries, which MainObjective.Of
 * searches by kind. An entry joins the phrase of a level file with functions that read the live
 * board and the task: one counts progress, and optional ones tell whether the objective is lost,
 * far off or still in enemy hands. The small predicates below the table are shared by these
 * functions, so that the count and the list of remaining targets agree. They only read; ShowTheWay
 * alone gives orders, as the Prepare step before a check.
 */
using static GameMianTask;

/// <summary>The kinds of main objectives, which win or lose a battle. Level files and saved battles hold these numbers.</summary>
public enum GameMianTask
{
    /// <summary>
    /// Has no entry in the table, so MainObjective.Of returns null for it.
    /// </summary>
    GameMianTask_none = -1,
    GameMianTask_occupyAllCity = 0,
    GameMianTask_clearEnemy = 1,
    GameMianTask_occupyTargets = 2,
    GameMianTask_protectedTargets = 3, // keep at least one of them
    GameMianTask_clearTarget = 4,
    GameMianTask_protectedTargetsAll = 5, // keep all of them
    /// <summary>
    /// Pairs by position: the first unit must stand on the first tile, the second on the second.
    /// </summary>
    GameMianTask_movetToDestination = 6,
    GameMianTask_resourceReachToNum = 7,
    GameMianTask_KillReachToNum = 8,
    /// <summary>
    /// Any listed unit on any listed tile counts, until enough have arrived.
    /// </summary>
    GameMianTask_ReachToTargetPoint = 9,
    GameMianTask_AlivePiecesReachToNum = 10,
    GameMianTask_KillEnemyReachToNum = 11,
    GameMianTask_ProductBuildingReachToNum = 12,
}

/// <summary>The rules of each kind of main objective.</summary>
public static class MainObjectives
{
    /// <summary>
    /// Kinds must not repeat, because the search returns the first match. With an empty target
    /// list, "keep-one" is lost at once, since Any finds nothing, while "keep" is not, since All
    /// holds for nothing. The "kills {number}" goal is far off while more than 2 kills are missing:
    /// with a goal of 10, 7 kills are far and 8 are not.
    /// </summary>
    public static readonly List<MainObjective> All =
    [
        new(GameMianTask_occupyAllCity, "all-towns", static (board, _) => new(0, board.TownsToTake.Count, IsRest: true))
            { Words = "key_count_toTake", IsFarOff = static (_, _) => true, StillTheirs = static (board, _) => board.TownsToTake },
        new(GameMianTask_clearEnemy, "destroy", static (board, _) => new(0, board.OpponentsLeft))
            { IsFarOff = static (_, _) => true },
        new(GameMianTask_occupyTargets, "take {places}", static (board, task) => Tally.Of(task.m_objList, unit => !IsToTake(board, unit)))
            { Words = "key_count_taken", IsFarOff = LostCause.IsFar, StillTheirs = static (board, task) => task.m_objList.OfType<PiecesLogic>().Where(unit => IsToTake(board, unit)) },
        new(GameMianTask_protectedTargets, "keep-one {places}", static (board, task) => Tally.Of(task.m_objList, unit => IsHeld(board, unit)))
            { Words = "key_count_held", Lasts = true, IsLost = static (board, task) => !task.m_objList.Any(unit => IsHeld(board, unit)) },
        new(GameMianTask_clearTarget, "beat {units}", static (board, task) => Tally.Of(task.m_objList, unit => !IsToBeat(board, unit)))
            { Words = "key_count_beaten", IsFarOff = LostCause.IsFar, StillTheirs = static (board, task) => task.m_objList.OfType<PiecesLogic>().Where(unit => IsToBeat(board, unit)) },
        new(GameMianTask_protectedTargetsAll, "keep {places}", static (board, task) => Tally.Of(task.m_objList, unit => IsHeld(board, unit)))
            { Words = "key_count_held", Lasts = true, IsLost = static (board, task) => !task.m_objList.All(unit => IsHeld(board, unit)) },
        new(GameMianTask_movetToDestination, "escort {units} to {tiles}", static (_, task) => new(Enumerable.Range(0, task.m_objList.Length).Count(i => HasArrived(task, i)), task.m_objList.Length))
            { Words = "key_count_arrived", Prepare = ShowTheWay, IsLost = static (_, task) => !task.m_objList.All(static unit => unit.Lives()) },
        new(GameMianTask_resourceReachToNum, "gather {number} {number} {number}", static (board, task) => new(Enumerable.Range(0, 3).Count(i => HasEnough(board, task, i)), 3))
            { NeedsTime = true },
        new(GameMianTask_KillReachToNum, "kills {number} while {units} live", static (board, task) => new(board.mBoardData.mCurKillNum, task.TargetValue))
            { Words = "key_count_beaten", IsLost = static (_, task) => !task.m_objList.Any(static unit => unit.Lives()) },
        new(GameMianTask_ReachToTargetPoint, "reach {units} at {tiles} [number {arrivals}]", static (_, task) => new(task.m_objList.Count(unit => IsAtGoal(task, unit)), task.Arrivals))
            { Words = "key_count_arrived", IsLost = static (_, task) => task.m_objList.Count(static unit => unit.Lives()) < task.Arrivals },
        new(GameMianTask_AlivePiecesReachToNum, "own {class} {number}", static (board, task) => new(OwnUnits(board, task.AliveType), task.AliveValue))
            { Words = "key_count_units" },
        new(GameMianTask_KillEnemyReachToNum, "kills {number}", static (board, task) => new(board.mBoardData.mCurKillNum, task.KillEnemyValue))
            { Words = "key_count_beaten", IsFarOff = static (board, task) => task.KillEnemyValue - board.mBoardData.mCurKillNum > 2 },
        new(GameMianTask_ProductBuildingReachToNum, "recruit {number}", static (board, task) => new(board.mBoardData.m_curproductorbuildNum, task.ProductBuildingValue))
            { Words = "key_count_recruited" },
    ];

    /// <summary>
    /// A true result also promises the compiler that the unit is not null, so callers may use it
    /// directly after &amp;&amp;.
    /// </summary>
    static bool IsThere([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] PiecesLogic? unit) => unit.Lives() && PieceManager.mInstance!.isPiecesExist(unit);

    /// <summary>
    /// A place that has been destroyed is no longer to be taken, so it counts as done, just like a
    /// captured one.
    /// </summary>
    static bool IsToTake(BoardLogic board, PiecesLogic? place) => IsThere(place) && place.CanBeCaptured() && !board.IsOurs(place);

    /// <summary>True for an enemy who has to be beaten. A building is beaten when it is captured, too.</summary>
    static bool IsToBeat(BoardLogic board, PiecesLogic? enemy) => IsThere(enemy) && !(enemy.CanBeCaptured() && board.IsOurs(enemy));

    /// <summary>
    /// One index picks both the material and its number, so the numbers in the phrase must follow
    /// the order of the materials. With 100, 0, 50 wanted and 120, 0, 40 in stock, two of three are
    /// met.
    /// </summary>
    static bool HasEnough(BoardLogic board, GameTaskData task, int material) => board.getMaterialNum((materials)material) >= task.Numbers[material];

    static bool IsAtGoal(GameTaskData task, PiecesLogic? unit) => unit.Lives() && task.m_tileList.Contains(unit.mBoardTileLogic);

    /// <summary>The player's units of a class, without those of his allies.</summary>
    static int OwnUnits(BoardLogic board, pieces_type type) => PieceManager.mInstance!.getPieceDatasWithType(type, board.getUserCamp()).Count(static unit => !unit.IsAi());

    /// <summary>
    /// What can be captured must also be on our side, as a town survives its capture. For other
    /// units it is enough to live.
    /// </summary>
    internal static bool IsHeld(BoardLogic board, PiecesLogic? unit) => IsThere(unit) && (!unit.CanBeCaptured() || board.IsOurs(unit));

    /// <summary>
    /// If the list has fewer tiles than units, a unit without a tile never counts as arrived.
    /// </summary>
    static bool HasArrived(GameTaskData task, int index) => task.m_objList[index].Lives() && task.m_tileList.ElementAtOrDefault(index) is { } goal && task.m_objList[index]!.mBoardTileLogic == goal;

    /// <summary>Makes the computer lead the units to their goals, one after the other. The next unit sets out when the one before has arrived.</summary>
    static void ShowTheWay(GameTaskData task)
    {
        // Starts from the first unit at each call and keeps no progress of its own. If unit 0 has
        // arrived and unit 1 is under way, both get their destination and unit 2 gets none.
        for (var i = 0; i < task.m_objList.Length; i++)
        {
            // A fallen unit or a missing tile ends the chain, so those behind it get no order.
            if (!task.m_objList[i].Lives() || task.m_tileList.ElementAtOrDefault(i) is not { } goal) return;
            task.m_objList[i]!.setMoveToTargetAIDestination(goal.mTile.mIdx);
            if (!HasArrived(task, i)) return;
        }
    }
}
