namespace vorn.ai;

/// <summary>
/// How a plan selects enemies. Filters with "KillList" in their name choose among the enemies found so far; most others add enemies to the list.
/// </summary>
public enum ai_filter
{
    ai_filter_none = -1,
    ai_filter_suppressEnemyInMap = 6,
    ai_filter_targetTypeEnemyAround = 7,
    ai_filter_suppressEnemyAround = 8,
    ai_filter_targetTypeEnemyInMap = 9,
    ai_filter_curAttackAbleEnemy = 10,
    ai_filter_attackAbleEnemyAround = 11,
    ai_filter_unFightBackEnemy = 16,
    ai_filter_surroundedEnemyInAttackRange = 19,
    ai_filter_killedEnemyArround = 20,
    ai_filter_killedEnemyInMovePath = 21,
    ai_filter_enemyInMovePath = 22,
    ai_filter_suppressEnemyInMovePath = 23,
    ai_filter_jiajiEnemyInInKillList = 24,
    ai_filter_supportAtkEnemyInKillList = 25,
    ai_filter_AliveOnFightbackInKillList = 26, // keeps the enemies whose answer would kill the unit
    ai_filter_killedEnemyInKillList = 27,
    ai_filter_supressedInKillList = 28,
    ai_filter_targetTypeInKillList = 29,
    ai_filter_targetTypeHasGeneral = 30,
    ai_filter_allEnemy = 31,
    ai_filter_unFightBackInKillList = 32,
    ai_filter_allEnemyInDefendRange = 33,
    ai_filter_allEnemyInDefendTile = 34,
    ai_filter_targetTypeEnemyInMovePath = 35,
    ai_filter_targetBuildEnemyInMap = 36,
    ai_filter_max = 37,
}

/// <summary>Which of the enemies found by a plan becomes the target.</summary>
public enum ExtraAction { extraAction_none = -1, extraAction_findLowestHp = 0, extraAction_findNeareast = 1 }
