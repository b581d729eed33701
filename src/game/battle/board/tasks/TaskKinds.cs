/// <summary>What wins or loses a battle.</summary>
public enum GameMianTask
{
    GameMianTask_none = -1,
    GameMianTask_occupyAllCity = 0,
    GameMianTask_clearEnemy = 1,
    GameMianTask_occupyTargets = 2,
    GameMianTask_protectedTargets = 3,
    GameMianTask_clearTarget = 4,
    GameMianTask_protectedTargetsAll = 5,
    GameMianTask_movetToDestination = 6,
    GameMianTask_resourceReachToNum = 7,
    GameMianTask_KillReachToNum = 8,
    GameMianTask_ReachToTargetPoint = 9,
    GameMianTask_AlivePiecesReachToNum = 10,
    GameMianTask_KillEnemyReachToNum = 11,
    GameMianTask_ProductBuildingReachToNum = 12,
}

/// <summary>What a battle offers besides.</summary>
public enum BranchTask
{
    /// <summary>
    /// No entry in SideObjectives.All has this number, so SideObjective.Of returns null for it.
    /// </summary>
    BranchTask_none = -1,
    /// <summary>
    /// Only the first tile of the objective is looked at, and its top unit must belong to the
    /// user's camp.
    /// </summary>
    BranchTask_StandOn = 0,
    BranchTask_Occupy = 1,
    BranchTask_KillTargetInTurn = 2,
    BranchTask_KillNumInTurn = 3,
    BranchTask_SaveOneInTurn = 4,
    BranchTask_SaveAllInTurn = 5,
    BranchTask_SaveAllBuildInTurn = 6,
    BranchTask_SaveOneBuildInTurn = 7,
    /// <summary>
    /// Reached only while the losses stay below the number: with 3, two losses pass and the third
    /// fails.
    /// </summary>
    BranchTask_lostLimitInTurn = 8,
    BranchTask_ProductLimitIntTurn = 9,
    BranchTask_max = 10,
}
