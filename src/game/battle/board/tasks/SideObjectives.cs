/*
 * Defines the rules by which a battle judges its side objectives. SideObjective.Of finds the table
 * entry for a kind, and IsReached runs that entry's count and compares the result with its goal.
 * The counts are taken afresh from the battle's units and totals on each call, so no progress is
 * stored here, and it can fall again when a place is retaken. A count that yields only true or
 * false becomes 1 of 1 or 0 of 1 through Tally's implicit conversion.
 */
using static BranchTask;

/// <summary>The kinds of side objectives that a battle offers. Level files and saved battles hold these numbers.</summary>
public enum BranchTask
{
    BranchTask_none = -1,
    BranchTask_StandOn = 0,
    BranchTask_Occupy = 1,
    BranchTask_KillTargetInTurn = 2,
    BranchTask_KillNumInTurn = 3,
    BranchTask_SaveOneInTurn = 4,
    BranchTask_SaveAllInTurn = 5,
    BranchTask_SaveAllBuildInTurn = 6,
    BranchTask_SaveOneBuildInTurn = 7,
    BranchTask_lostLimitInTurn = 8,
    BranchTask_ProductLimitIntTurn = 9,
    BranchTask_max = 10,
}

/// <summary>The rules of each kind of side objective.</summary>
public static class SideObjectives
{
    /// <summary>
    /// SideObjective.Of takes the first entry whose kind matches, so a second one for the same kind
    /// would be ignored. With three units of which one has fallen, "keep" counts 2 of 3 and is not
    /// reached, while "keep-one" gives 1 of 1. With no units at all, "keep" counts 0 of 0, which is
    /// full, but "keep-one" gives 0 of 1.
    /// </summary>
    public static readonly List<SideObjective> All =
    [
        new(BranchTask_StandOn, "stand {tile}", "key_branch_StandOn", LookedAt.Always, static (data, task) => task.m_tileList[0]?.getTopPieces() is { } top && top.PieceCampId == data.getUserCampId())
            { HasTour = true },
        new(BranchTask_Occupy, "take {places}", "key_branch_Occupy", LookedAt.Always, static (data, task) => Tally.Of(task.m_objList, unit => !unit.Lives() || IsOurs(data, unit)))
            { HasTour = true, CountWords = "key_count_taken" },
        new(BranchTask_KillTargetInTurn, "beat {units}", "key_branch_KillTargetInTurn", LookedAt.InTime, static (_, task) => Tally.Of(task.m_objList, static unit => !unit.Lives()))
            { IsHunt = true, CountWords = "key_count_beaten" },
        new(BranchTask_KillNumInTurn, "kills {number}", "key_branch_KillNumInTurn", LookedAt.InTime, static (data, task) => new(data.mCurKillNum, task.mTargetNum))
            { CountWords = "key_count_beaten" },
        new(BranchTask_SaveOneInTurn, "keep-one {units}", "key_branch_SaveOneInTurn", LookedAt.Afterwards, static (_, task) => task.m_objList.Any(static unit => unit.Lives()))
            { IsForGood = true },
        new(BranchTask_SaveAllInTurn, "keep {units}", "key_branch_SaveAllInTurn", LookedAt.AtItsEnd, static (_, task) => Tally.Of(task.m_objList, static unit => unit.Lives()))
            { HasTour = true, IsForGood = true, CountWords = "key_count_held" },
        new(BranchTask_SaveAllBuildInTurn, "hold {places}", "key_branch_SaveAllBuildInTurn", LookedAt.AtItsEnd, static (data, task) => Tally.Of(task.m_objList, unit => IsHeld(data, unit)))
            { HasTour = true, CountWords = "key_count_held" },
        new(BranchTask_SaveOneBuildInTurn, "hold-one {places}", "key_branch_SaveOneBuildInTurn", LookedAt.Afterwards, static (data, task) => task.m_objList.Any(unit => IsHeld(data, unit)))
            { HasTour = true },
        new(BranchTask_lostLimitInTurn, "losses {number}", "key_branch_lostLimitInTurn", LookedAt.Afterwards, static (data, task) => new(data.mAllLost, task.mTargetNum))
            { IsLimit = true, CountWords = "key_count_lost" },
        new(BranchTask_ProductLimitIntTurn, "recruit {number}", "key_branch_ProductUnitNumInTurn", LookedAt.InTime, static (data, task) => new(data.mCurProductCount, task.mTargetNum))
            { CountWords = "key_count_recruited" },
    ];

    /// <summary>
    /// Lives is asked first because IsOurs reads the unit without a null check. A fallen building
    /// is not held, whereas the Occupy entry counts it as done.
    /// </summary>
    static bool IsHeld(BoardData data, PiecesLogic? building) => building.Lives() && IsOurs(data, building);

    static bool IsOurs(BoardData data, PiecesLogic unit) => unit.PieceCampId == data.getUserCampId();
}
