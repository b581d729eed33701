using static SelectCamp;
using static TargetCondition;

/// <summary>Finds the units that an effect of a skill reaches.</summary>
static class SkillTargets
{
    const int Everybody = -1;

    /// <param name="other">The unit on the other side of the event, or the one that the player has chosen; null if there is none.</param>
    public static List<PiecesLogic> getSkillTarget(PiecesLogic user, SkillFramConfig frame, PiecesLogic? other)
    {
        var range = (int)frame.m_targetConditionValue;
        var condition = (TargetCondition)frame.m_targetCondition;
        var enemy = other != null && other.PieceCampId != user.PieceCampId ? other : null;
        List<PiecesLogic> found = (SelectCamp)frame.m_targetCamp switch
        {
            SelectCamp_self => Accepts(frame, user) ? [user] : [],
            SelectCamp_friend => condition == TargetCondition_range ? user.getSurroundFriend(range) : PieceManager.mInstance!.getPieceDatasByCamp(user.PieceCampId),
            SelectCamp_enemy => condition switch
            {
                TargetCondition_playerChoose => enemy != null ? [enemy] : [],
                TargetCondition_range => user.getSurroundEnemy(range),
                TargetCondition_targetRange => other?.getSurroundFriend(range) ?? [],
                TargetCondition_none => PieceManager.mInstance!.getPieceDatasByMismatchCamp(user.PieceCampId),
                _ => [],
            },
            SelectCamp_BattleEnemy => enemy == null ? [] : condition == TargetCondition_range ? enemy.getSurroundFriend(range) : [enemy],
            SelectCamp_SelfLegion => user.getSelfLegionTroop(user),
            _ => [],
        };
        return found.FindAll(unit => unit.State != pieces_state.die && IsMeant(frame, unit));
    }

    /// <summary>
    /// The units on which a legion's skill would have an effect now, as far as the player sees them. Villages and other places that nobody can attack do
    /// not count. Null if the skill acts on no units at all.
    /// </summary>
    public static List<PiecesLogic>? InSightOf(PiecesLogic leader, SkillConfig skill)
    {
        var effects = skill.m_frameList.Where(MeetsUnits).ToArray();
        return effects.Length == 0 ? null : [.. effects.SelectMany(frame => getSkillTarget(leader, frame, null).Where(unit => IsReached(frame, unit))).Distinct()];

        static bool IsReached(SkillFramConfig frame, PiecesLogic unit) => unit.isShow() && unit.CanBeAttacked() && IsOfUse(frame, unit);
    }

    /// <summary>False for effects that bring money or new units.</summary>
    static bool MeetsUnits(SkillFramConfig frame) =>
        frame.m_effectId is not ((int)Effect_AtionTrigger.Effect_ActionTrigger_AddResources or (int)Effect_AtionTrigger.Effect_AtionTrigger_product);

    /// <summary>True when the effect would change this unit. Healing does nothing for a unit at full strength, and buildings have no morale.</summary>
    static bool IsOfUse(SkillFramConfig frame, PiecesLogic unit) => (Effect_AtionTrigger)frame.m_effectId switch
    {
        Effect_AtionTrigger.Effect_ActionTrigger_RecoverHp => unit.getCurHp() < unit.getMaxHp(),
        Effect_AtionTrigger.Effect_ActionTrigger_ChangeMorale => !unit.isBuildPiece(),
        _ => true,
    };

    /// <summary>True when an effect on the unit itself applies to it. Such an effect must name the kinds of units for which it is meant.</summary>
    public static bool Accepts(SkillFramConfig frame, PiecesLogic unit) => (NamesUnits(frame) || frame.m_targetType is { Count: > 0 }) && IsMeant(frame, unit);

    /// <summary>True when an effect is meant for this kind of unit. Some effects name single kinds, others whole classes.</summary>
    public static bool IsMeant(SkillFramConfig frame, PiecesLogic unit) =>
        NamesUnits(frame) ? frame.m_targetID!.Contains(unit.GetPieceIdx()) : frame.m_targetType is not { Count: > 0 } types || IsOneOf(types, unit);

    /// <summary>True when the unit is on the side for which an effect is meant, and of the right kind.</summary>
    public static bool Concerns(SkillFramConfig frame, PiecesLogic user, PiecesLogic unit) => IsMeant(frame, unit) && (SelectCamp)frame.m_targetCamp switch
    {
        SelectCamp_self => unit == user,
        SelectCamp_friend => unit.PieceCampId == user.PieceCampId,
        SelectCamp_enemy => unit.PieceCampId != user.PieceCampId,
        _ => true,
    };

    public static bool IsForEnemies(SkillFramConfig frame) => (SelectCamp)frame.m_targetCamp is SelectCamp_enemy or SelectCamp_BattleEnemy;

    public static bool IsOneOf(IReadOnlyList<int> types, PiecesLogic unit)
    {
        for (var i = 0; i < types.Count; i++)
            if (types[i] == Everybody || unit.typeOf((pieces_type)types[i])) return true;
        return false;
    }

    static bool NamesUnits(SkillFramConfig frame) => frame.m_targetID is { Count: > 0 } ids && !ids.Contains(Everybody);
}
