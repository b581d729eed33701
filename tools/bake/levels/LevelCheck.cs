/*
 * Looks for faults that would decide a level before it is played, and returns the first one as
 * text, or null. The public FaultOf checks the user's troops and the ground below buildings, then
 * lets Spread collect the tiles that the user's units can come to. Each main objective is tested
 * against this one set; side tasks and stars come last. The board must be complete, and all its
 * unit and terrain ids must be in the unit table, because Row does not expect a missing one.
 */
using Bake.Tables;
using vorn.Common;

namespace Bake.Levels;

/// <summary>Finds levels that are no real battle: won or lost before anybody moves, or with a goal that cannot be reached.</summary>
sealed class LevelCheck(UnitNames kinds, Sheet products)
{
    const int AnyFootSoldier = 1001;
    /// <summary>
    /// Both are compared as text with cells of the unit table, Type and costMove, so a cell has to
    /// be written exactly like this.
    /// </summary>
    const string Sea = "18", Closed = "1000";

    /// <summary>
    /// Pairs of a plan's id and a building type, from the rows that list at least one product.
    /// Recruits looks up the owner's plan and the building's Type here.
    /// </summary>
    readonly HashSet<(int Plan, int Type)> offers = [.. products.Rows.Where(static row => row["productList"].Length > 0).Select(static row => (row.Int("id"), row.Int("type")))];

    /// <returns>What is wrong with the level; <c>null</c> if nothing is.</returns>
    public string? FaultOf(BoardData data, SheetRow level)
    {
        if (data.m_GameTask.Length == 0) return "a level without an objective is lost at its start";
        var own = Units(data).Where(unit => unit.mPlayerId == data.m_UserPlayerId && IsTroop(unit)).ToArray();
        // Where the player may set up troops of his own, the check puts foot soldiers, which every player has.
        var brought = Units(data).Where(unit => Row(unit)["group"] == "marker").Select(unit => new PiecesData { mPiecesIdx = AnyFootSoldier, mTileId = unit.mTileId }).ToArray();
        if (own.Length + brought.Length == 0) return "the user has no troops";
        if (brought.Length == 0 && level.Int("legionNum") > 0) return "the player may bring a legion, and there is no deployment place for its troops";
        // The ground is the last piece of a tile, and units stand before it in the list.
        var drowned = Units(data).FirstOrDefault(unit => CanBeTaken(unit) && Row(data.getTileData(unit.mTileId)!.mPieces[^1])["Type"] == Sea);
        if (drowned != null) return $"what stands on tile {PlaceOf(drowned)} stands in the sea, where nobody can take it";
        var reached = new HashSet<int>();
        foreach (var unit in own.DistinctBy(static unit => unit.mPiecesIdx).Concat(brought.Take(1))) Spread(data, unit, reached);
        foreach (var task in data.m_GameTask)
            if (FaultOf(data, task, reached) is { } fault) return fault;
        return data.mBranchTask.Select(task => FaultOf(task)).OfType<string>().FirstOrDefault() ?? FaultOfStars(data, level);
    }

    string? FaultOf(BoardData data, GameTaskData task, HashSet<int> reached)
    {
        var side = data.getUserCampId();
        var targets = Enumerable.Range(0, task.PiecesNum).Select(i => Units(data).Single(unit => unit.m_guid == task.getPiecesGuid(i))).ToArray();
        var kind = MainObjective.Of(task.m_taskType)!;
        if (kind.NeedsTime && task.m_TurnNum < 0) return $"\"{kind.Phrase}\" is only reached within a time: it needs rounds";
        if (kind.Phrase.Numbers > 0 && !Array.Exists(task.Numbers, static number => number > 0)) return $"\"{kind.Phrase}\" with nothing but 0 is won at its start";
        switch (task.m_taskType)
        {
            case GameMianTask.GameMianTask_clearEnemy:
                // All enemies that fight or can recruit replace the named targets, so the reach
                // check at the end covers them. What belongs to nobody has mPlayerId -1 and is
                // left out.
                targets = [.. Units(data).Where(unit => unit.mPlayerId >= 0 && unit.mCampId != side && (IsTroop(unit) || Recruits(data, unit)))];
                if (targets.Length == 0) return "there is nobody to beat: the level is won at its start";
                break;
            // When its condition finds nothing, this case does not apply and the switch goes on to
            // the shared case for both objectives below, so the guarded cases must stand before
            // that one.
            case GameMianTask.GameMianTask_occupyTargets when Array.Find(targets, unit => !CanBeTaken(unit)) is { } place:
                return $"what stands on tile {PlaceOf(place)} cannot be taken, only beaten";
            case GameMianTask.GameMianTask_clearTarget when Array.Find(targets, unit => unit.mPlayerId < 0 && !CanBeTaken(unit)) is { } place:
                return $"what stands on tile {PlaceOf(place)} belongs to nobody, so nobody can attack it";
            case GameMianTask.GameMianTask_occupyTargets or GameMianTask.GameMianTask_clearTarget:
                // TrueForAll is true for an empty array, too, so an objective without targets is
                // refused here.
                if (Array.TrueForAll(targets, unit => unit.mCampId == side)) return "the user has all targets: the level is won at its start";
                break;
            default:
                if (kind.Lasts && !Array.Exists(targets, unit => unit.mCampId == side)) return "what is to be kept belongs to others: the level is lost at its start";
                break;
        }
        return Array.Find(targets, unit => unit.mCampId != side && !reached.Contains(unit.mTileId)) is { } target ? $"nobody of the user can reach tile {PlaceOf(target)}" : null;
    }

    static string? FaultOf(BranchTaskData task)
    {
        var kind = SideObjective.Of(task.m_taskType)!;
        return kind.When != LookedAt.Always && task.m_TurnNum <= 0 ? $"the side task \"{kind.Phrase}\" needs rounds: without them it is impossible, or won for nothing" : null;
    }

    /// <summary>Finds a star for side tasks that the level does not have: the player would have it from the start.</summary>
    static string? FaultOfStars(BoardData data, SheetRow level)
    {
        foreach (var column in (ReadOnlySpan<string>)["star1", "star2", "star3"])
        {
            // A cell has the form kind:number. One without exactly two parts, or with a kind that
            // is no number, is skipped.
            if (level[column].Split(':') is not [var kind, var number] || !int.TryParse(kind, out var type)) continue;
            // Side tasks are counted from 1. For "1,3" the highest position, 3, is needed, so a
            // level with two side tasks is at fault. Other kinds of stars need 0 and pass.
            var needed = (level_task)type switch
            {
                level_task.level_completeAllBranchTask => 1,
                level_task.level_completeTargetBranchTask => number.Split(',').Max(static side => int.TryParse(side, out var position) ? position : 0),
                _ => 0,
            };
            if (needed > data.mBranchTask.Length) return $"{column} of the level is won with side task {needed}, and there is none";
        }
        return null;
    }

    /// <summary>
    /// Adds all tiles that a unit could reach in time. Walls and enemies can be beaten, and the sea is open to everyone who has a ship.
    /// </summary>
    void Spread(BoardData data, PiecesData unit, HashSet<int> reached)
    {
        var barred = Row(unit)["movelimit"].Split(',').ToHashSet();
        // seen takes a tile when it is queued, so each enters the queue once and the search ends.
        // The unit's own tile counts as reached whatever its ground is.
        var (open, seen) = (new Queue<int>([unit.mTileId]), new HashSet<int> { unit.mTileId });
        while (open.TryDequeue(out var id))
        {
            reached.Add(id);
            // Only the ground decides, not what stands on it. seen.Add comes last because it marks
            // the tile as well as testing it, and a barred tile must not be marked or queued.
            foreach (var next in BoardTile.Around(id))
                if (data.getTileData(next) is { } tile && Row(tile.mPieces[^1]) is var ground && !barred.Contains(ground["Type"]) && ground["costMove"] != Closed && seen.Add(next)) open.Enqueue(next);
        }
    }

    /// <summary>
    /// The ground has m_guid -1, so this leaves the placed units and buildings.
    /// </summary>
    static IEnumerable<PiecesData> Units(BoardData data) => data.mTiles.Values.SelectMany(static tile => tile.mPieces).Where(static unit => unit.m_guid >= 0);

    static string PlaceOf(PiecesData unit) => $"{BoardTile.ColumnOf(unit.mTileId)} {BoardTile.RowOf(unit.mTileId)}";

    SheetRow Row(PiecesData unit) => kinds.Find(unit.mPiecesIdx.ToString())!;
    bool IsTroop(PiecesData unit) => Row(unit)["group"] is "troop" or "ship";

    /// <summary>True for buildings that recruit or yield something: only these can be captured.</summary>
    bool CanBeTaken(PiecesData unit) => Row(unit)["function"].Split(',').Any(static function => function is "2" or "3");

    /// <summary>True when the recruiting plan of the building's owner offers units for this kind of building.</summary>
    bool Recruits(BoardData data, PiecesData unit) => data.getPlayerById(unit.mPlayerId) is { } owner && offers.Contains((owner.m_productId, Row(unit).Int("Type")));
}
