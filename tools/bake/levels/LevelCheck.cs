using Bake.Tables;

namespace Bake.Levels;

/// <summary>Finds what would make a level no battle: it is won or lost before anybody moves, or its goal cannot be reached.</summary>
sealed class LevelCheck(BoardData data, UnitNames kinds)
{
    readonly int camp = data.getUserCampId();

    /// <returns>What is wrong with it, or nothing.</returns>
    public string? Fault()
    {
        if (data.m_GameTask.Length == 0) return "a level without an objective is lost at its start";
        var own = Units().Where(unit => unit.mPlayerId == data.m_UserPlayerId && IsTroop(unit)).ToArray();
        if (own.Length == 0) return "the user has no troops";
        var reached = new HashSet<int>();
        foreach (var unit in own.DistinctBy(static unit => unit.mPiecesIdx)) Spread(unit, reached);
        foreach (var task in data.m_GameTask)
            if (FaultOf(task, reached) is { } fault) return fault;
        return null;
    }

    string? FaultOf(GameTaskData task, HashSet<int> reached)
    {
        var targets = Enumerable.Range(0, task.PiecesNum).Select(i => Units().Single(unit => unit.m_guid == task.getPiecesGuid(i))).ToArray();
        switch (task.m_taskType)
        {
            case GameMianTask.GameMianTask_clearEnemy:
                targets = [.. Units().Where(unit => unit.mCampId != camp && HasStrength(unit))];
                if (targets.Length == 0) return "there is nobody to beat: the level is won at its start";
                break;
            case GameMianTask.GameMianTask_resourceReachToNum when task.m_TurnNum < 0:
                return "gathering is only reached within a time: it needs rounds";
            case GameMianTask.GameMianTask_occupyTargets when Array.Find(targets, unit => !CanBeTaken(unit)) is { } place:
                return $"what stands on tile {PlaceOf(place)} cannot be taken, only beaten";
            case GameMianTask.GameMianTask_occupyTargets or GameMianTask.GameMianTask_clearTarget:
                if (Array.TrueForAll(targets, unit => unit.mCampId == camp)) return "the user has all targets: the level is won at its start";
                break;
            case GameMianTask.GameMianTask_protectedTargets or GameMianTask.GameMianTask_protectedTargetsAll:
                if (!Array.Exists(targets, unit => unit.mCampId == camp)) return "what is to be kept belongs to others: the level is lost at its start";
                // Its time runs on after the loss, and would bring the victory in the end.
                if (!task.m_isFailCondition && data.m_GameTask.Length > 1 && !Array.Exists(data.m_GameTask, static other => other.m_isFailCondition)) return "among other objectives what is to be kept needs a second line with or-lose";
                break;
        }
        return Array.Find(targets, unit => unit.mCampId != camp && !reached.Contains(unit.mTileId)) is { } target ? $"nobody of the user can reach tile {PlaceOf(target)}" : null;
    }

    /// <summary>Where a unit could get in time. Walls and enemies can be beaten, and the sea is open to everybody who has a ship.</summary>
    void Spread(PiecesData unit, HashSet<int> reached)
    {
        var barred = Row(unit)["movelimit"].Split(',').ToHashSet();
        var (open, seen) = (new Queue<int>([unit.mTileId]), new HashSet<int> { unit.mTileId });
        while (open.TryDequeue(out var id))
        {
            reached.Add(id);
            var side = id / 1000 % 2 == 0 ? -1 : 1;
            foreach (var next in (ReadOnlySpan<int>)[id - 1, id + 1, id - 1000, id + 1000, id - 1000 + side, id + 1000 + side])
                if (data.getTileData(next) is { } tile && !barred.Contains(Row(tile.mPieces[^1])["Type"]) && seen.Add(next)) open.Enqueue(next);
        }
    }

    IEnumerable<PiecesData> Units() => data.mTiles.Values.SelectMany(static tile => tile.mPieces).Where(static unit => unit.m_guid >= 0);

    static string PlaceOf(PiecesData unit) => $"{unit.mTileId % 1000} {unit.mTileId / 1000}";

    SheetRow Row(PiecesData unit) => kinds.Find(unit.mPiecesIdx.ToString())!;
    bool IsTroop(PiecesData unit) => Row(unit)["group"] is "troop" or "ship";
    bool HasStrength(PiecesData unit) => Row(unit)["HP"] != "0";

    /// <summary>It recruits or yields something.</summary>
    bool CanBeTaken(PiecesData unit) => Row(unit)["function"].Split(',').Any(static function => function is "2" or "3");
}
