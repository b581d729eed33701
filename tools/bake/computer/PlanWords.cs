/*
 * Holds the vocabulary that PlanBuilder looks up while it turns questions and actions into steps.
 * Which table applies depends on the attribute: "self" or "any", "enemies", "prefer", "target" or
 * "do". A word that its table lacks becomes a content fault that lists the table's keys, so the
 * keys also serve as the help text. Kinds is consulted beside Enemies and Wishes and supplies the
 * number that goes with a filter.
 */
using vorn.ai;
using vorn.Common;

namespace Bake;

/// <summary>Translates the words in the file of the computer's plans into the game's own values.</summary>
static class PlanWords
{
    /// <summary>
    /// Each word becomes one condition and may carry a number after a colon: "strength-least:40"
    /// gives ai_state_hph with 40, and a word without a number gives 0. Several words under "self"
    /// must all hold.
    /// </summary>
    public static readonly Dictionary<string, ai_state> Self = new()
    {
        ["strength-least"] = ai_state.ai_state_hph,
        ["strength-most"] = ai_state.ai_state_hpl,
        ["morale-least"] = ai_state.ai_state_shiqih,
        ["morale-most"] = ai_state.ai_state_shiqil,
        ["strikes-after-move"] = ai_state.ai_state_attackAbleAfterMove,
        ["in-town"] = ai_state.ai_state_onCity,
        ["near-recruiting"] = ai_state.ai_state_AtProductBuildArea,
        ["holds-post"] = ai_state.ai_state_inDefendMode,
    };

    /// <summary>
    /// Several words share one filter and differ only through Kinds: "towns-near" and "ships-near"
    /// both give ai_filter_targetTypeEnemyInMovePath, with pieces_type_productBuilding and
    /// pieces_type_navy as their numbers. A new word for another kind therefore needs an entry in
    /// both tables. For a word without a kind, the number after its colon is passed, or 0.
    /// </summary>
    public static readonly Dictionary<string, ai_filter> Enemies = new()
    {
        ["in-range"] = ai_filter.ai_filter_curAttackAbleEnemy,
        ["beside"] = ai_filter.ai_filter_attackAbleEnemyAround,
        ["reachable"] = ai_filter.ai_filter_enemyInMovePath,
        ["reachable-killable"] = ai_filter.ai_filter_killedEnemyInMovePath,
        ["reachable-suppressed"] = ai_filter.ai_filter_suppressEnemyInMovePath,
        ["near-post"] = ai_filter.ai_filter_allEnemyInDefendRange,
        ["from-post"] = ai_filter.ai_filter_allEnemyInDefendTile,
        ["all"] = ai_filter.ai_filter_allEnemy,
        ["all-suppressed"] = ai_filter.ai_filter_suppressEnemyInMap,
        ["buildings"] = ai_filter.ai_filter_targetBuildEnemyInMap,
        ["towns-beside"] = ai_filter.ai_filter_targetTypeEnemyAround,
        ["towns-near"] = ai_filter.ai_filter_targetTypeEnemyInMovePath,
        ["works-near"] = ai_filter.ai_filter_targetTypeEnemyInMovePath,
        ["soldiers"] = ai_filter.ai_filter_targetTypeEnemyInMap,
        ["ships-near"] = ai_filter.ai_filter_targetTypeEnemyInMovePath,
        ["soldiers-near"] = ai_filter.ai_filter_targetTypeEnemyInMovePath,
    };

    /// <summary>The kinds of units that a word asks for. All other words ask for soldiers.</summary>
    public static readonly Dictionary<string, pieces_type> Kinds = new()
    {
        ["buildings"] = pieces_type.pieces_type_building,
        ["towns-beside"] = pieces_type.pieces_type_productBuilding,
        ["towns-near"] = pieces_type.pieces_type_productBuilding,
        ["works-near"] = pieces_type.pieces_type_resourceBuilding,
        ["ships"] = pieces_type.pieces_type_navy,
        ["ships-near"] = pieces_type.pieces_type_navy,
    };

    /// <summary>
    /// These filters are appended after those from Enemies, in the order written. "soldiers" stands
    /// in both tables with different filters, so the attribute decides which one is meant.
    /// </summary>
    public static readonly Dictionary<string, ai_filter> Wishes = new()
    {
        ["killable"] = ai_filter.ai_filter_killedEnemyInKillList,
        ["suppressed"] = ai_filter.ai_filter_supressedInKillList,
        ["harmless"] = ai_filter.ai_filter_unFightBackInKillList,
        ["supported"] = ai_filter.ai_filter_supportAtkEnemyInKillList,
        ["with-general"] = ai_filter.ai_filter_targetTypeHasGeneral,
        ["soldiers"] = ai_filter.ai_filter_targetTypeInKillList,
        ["ships"] = ai_filter.ai_filter_targetTypeInKillList,
    };

    /// <summary>
    /// The whole attribute is looked up as one word, so only one target can be named. Without the
    /// attribute the step gets extraAction_none.
    /// </summary>
    public static readonly Dictionary<string, ExtraAction> Targets = new()
    {
        ["weakest"] = ExtraAction.extraAction_findLowestHp,
        ["nearest"] = ExtraAction.extraAction_findNeareast,
    };

    /// <summary>
    /// Looked up by the whole value of "do", without splitting, so an action takes no number.
    /// </summary>
    public static readonly Dictionary<string, ai_action> Actions = new()
    {
        ["attack"] = ai_action.ai_action_attack,
        ["go"] = ai_action.ai_action_move,
        ["take"] = ai_action.ai_action_attack_zhanling,
        ["recover"] = ai_action.ai_action_attack_buji,
        ["rest"] = ai_action.ai_action_toProductBuildAround,
        ["march"] = ai_action.ai_action_moveToTaregt,
        ["march-and-fight"] = ai_action.ai_action_atkThenMoveToTaregt,
        ["post"] = ai_action.ai_action_moveToDefendTile,
        ["wait"] = ai_action.ai_action_attack_daiji,
    };
}
