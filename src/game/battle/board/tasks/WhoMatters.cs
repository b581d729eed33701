/// <summary>
/// Whoever a battle is about has a name of his own: <c>texts/names.tsv</c> gives it to the bearers of a level's tag.
/// Without one a general lends his.
/// </summary>
static class WhoMatters
{
    /// <summary>Of a larger crowd nobody is called by his general.</summary>
    const int Few = 6;

    /// <summary>The name by which aims, hints and reports call a unit or a building. Soldiers are called the same on board a transport.</summary>
    /// <param name="board">The level's name, such as "Level_101".</param>
    public static string NameOf(BoardData battle, string board, PiecesData unit)
    {
        if (NameOn(board, unit.mTag) is { } name) return name;
        if (IsAimedAt(battle, unit.m_guid) && GameConfigData.mGeneralDatas.TryGetValue(unit.m_GeneralId, out var general)) return general.m_name;
        return unit.TrueKind.mName;
    }

    /// <returns>None for whoever is like all others of his kind.</returns>
    public static string? NameOn(string board, string tag) =>
        $"name.{board[(board.LastIndexOf('_') + 1)..]}.{tag}" is var key && Msg.hasKey(key) ? Msg.getMsgByKey(key) : null;

    /// <summary>What all have in common whom an objective names, such as the wing of an army in which they stand.</summary>
    /// <returns>None where they have several names, or none.</returns>
    internal static string? SharedName(BoardData battle, string board, TaskTargets task) =>
        NamedBy(task, battle).Select(unit => NameOn(board, unit.mTag)).Distinct().ToArray() is [{ } name] ? name : null;

    /// <summary>In a battle also those who have fallen; a record knows only who stands somewhere.</summary>
    internal static PiecesData[] NamedBy(TaskTargets task, BoardData battle)
    {
        PiecesData[] units = [.. task.m_objList.OfType<PiecesLogic>().Select(static unit => unit.mPiecesData)];
        return units.Length > 0 ? units : [.. battle.mTiles.Values.SelectMany(static tile => tile.mPieces).Where(unit => task.Guids.Contains(unit.m_guid))];
    }

    internal static bool IsAimedAt(BoardData battle, int guid) => battle.m_GameTask.Concat<TaskTargets>(battle.mBranchTask).Any(task => task.PiecesNum <= Few && task.Guids.Contains(guid));
}
