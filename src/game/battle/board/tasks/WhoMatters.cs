/// <summary>
/// Names units and buildings that matter in a battle. <c>texts/names.tsv</c> holds a name for each tag of a level; without one, the unit may be
/// called after its general.
/// </summary>
static class WhoMatters
{
    /// <summary>The most units of an objective that are called after their generals. In a larger group they keep the name of their kind.</summary>
    const int Few = 6;

    /// <summary>The name of a unit or building in objectives, hints and reports. Soldiers on a ship keep their own name.</summary>
    /// <param name="board">The name of the level's board, such as "Level_101".</param>
    public static string NameOf(BoardData battle, string board, PiecesData unit)
    {
        if (NameOn(board, unit.mTag) is { } name) return name;
        if (IsAimedAt(battle, unit.m_guid) && GameConfigData.mGeneralDatas.TryGetValue(unit.m_GeneralId, out var general)) return general.m_name;
        return unit.TrueKind.mName;
    }

    /// <returns>The level's own name for units with this tag; null if it has none.</returns>
    public static string? NameOn(string board, string tag) =>
        $"name.{board[(board.LastIndexOf('_') + 1)..]}.{tag}" is var key && Msg.hasKey(key) ? Msg.getMsgByKey(key) : null;

    /// <summary>The name that all units of an objective share, such as the wing of an army to which they belong.</summary>
    /// <returns>Null if the units have different names, or no names of their own.</returns>
    internal static string? SharedName(BoardData battle, string board, TaskTargets task) =>
        NamedBy(task, battle).Select(unit => NameOn(board, unit.mTag)).Distinct().ToArray() is [{ } name] ? name : null;

    /// <summary>
    /// The units of an objective. During a battle those that have fallen are included; in a battle that was only read from a file they are missing.
    /// </summary>
    internal static PiecesData[] NamedBy(TaskTargets task, BoardData battle)
    {
        PiecesData[] units = [.. task.m_objList.OfType<PiecesLogic>().Select(static unit => unit.mPiecesData)];
        return units.Length > 0 ? units : [.. battle.mTiles.Values.SelectMany(static tile => tile.mPieces).Where(unit => task.Guids.Contains(unit.m_guid))];
    }

    internal static bool IsAimedAt(BoardData battle, int guid) => battle.m_GameTask.Concat<TaskTargets>(battle.mBranchTask).Any(task => task.PiecesNum <= Few && task.Guids.Contains(guid));
}
