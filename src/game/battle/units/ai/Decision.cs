using vorn.ai;

/// <summary>
/// Goes through the questions of a unit's plan until it finds an action. The enemy and the place that were found on the way are kept for that action.
/// </summary>
sealed class Decision(PiecesLogic unit, MoveChoice moves, TargetChoice targets)
{
    /// <summary>The enemy that the plan has chosen to attack; null for none.</summary>
    public PiecesLogic? Target { get; private set; }

    /// <summary>The object towards which the unit should move; null for none.</summary>
    public SceneObject? Landmark { get; private set; }

    public ai_action Take(AI plan)
    {
        // A unit that has reached the goal set by its level defends it, or attacks from there.
        var first = plan.FirstData!.Curaction;
        if (first is ai_action.ai_action_moveToTaregt or ai_action.ai_action_atkThenMoveToTaregt && IsWhereItWasSent())
        {
            unit.changeAiMode(first == ai_action.ai_action_moveToTaregt ? ai_mode.ai_mode_def : ai_mode.ai_mode_atk);
            if (AIManager.getAiByName(unit.AIName) is not { FirstData: not null } next) return ai_action.ai_action_goattack;
            plan = next;
        }
        return unit.IsMoved ? ai_action.ai_action_goattack : GoThrough(plan);
    }

    /// <summary>True when the unit stands on the tile to which the level sent it, or beside a friend who holds that tile.</summary>
    bool IsWhereItWasSent() => unit.mBoardTileLogic is { } own && unit.mBoardLogic.getTileDataByIdx(unit.mPiecesData.m_MoveTargetTileId) is { } goal
        && (own == goal || own.Around.Contains(goal) && goal.getTopPieces() is { } holder && holder.PieceCampId == unit.PieceCampId && !holder.isBuildPiece());

    /// <summary>Follows the answers from question to question until one leads to an action.</summary>
    ai_action GoThrough(AI plan)
    {
        var step = plan.FirstData;
        // A plan must not lead in a circle. This limit keeps a faulty one from blocking the game.
        for (var left = plan.mAiDatas.Count; step != null && left >= 0; left--)
        {
            var next = chechAIState(step) ? step.NextDataId : step.OtherDataId;
            if (next == -1 && step.Curaction != ai_action.ai_action_none) return step.Curaction;
            step = plan.getAiDataById(next);
        }
        return ai_action.ai_action_goattack;
    }

    public bool chechAIState(AiData? step)
    {
        switch (step)
        {
            case AiStateData state:
                var answer = UnitQuestions.Ask(unit, moves, state, out var town);
                Landmark = town ?? Landmark;
                return answer;
            case AiFilterData filter:
                targets.Find(filter);
                if (filter.mExtraAction is ExtraAction.extraAction_findLowestHp or ExtraAction.extraAction_findNeareast)
                {
                    Landmark = null;
                    if (targets.Pick(filter.mExtraAction) is { } chosen) (Target, Landmark) = (chosen, chosen.Object);
                }
                return targets.Found.Count > 0;
            default: return true;
        }
    }
}
