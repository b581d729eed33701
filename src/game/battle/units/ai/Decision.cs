using vorn.ai;

/// <summary>The way through a unit's plan, from question to question to an action. Whom and what it found on the way is kept for the action.</summary>
sealed class Decision(PiecesLogic unit, MoveChoice moves, TargetChoice targets)
{
    /// <summary>The enemy that the plan chose.</summary>
    public PiecesLogic? Target { get; private set; }

    /// <summary>What to go towards.</summary>
    public SceneObject? Landmark { get; private set; }

    public ai_action Take(AI plan)
    {
        // Who has reached the goal that a level gave him holds it, or attacks from there.
        var first = plan.FirstData!.Curaction;
        if (first is ai_action.ai_action_moveToTaregt or ai_action.ai_action_atkThenMoveToTaregt && IsWhereItWasSent())
        {
            unit.changeAiMode(first == ai_action.ai_action_moveToTaregt ? ai_mode.ai_mode_def : ai_mode.ai_mode_atk);
            if (AIManager.getAiByName(unit.AIName) is not { FirstData: not null } next) return ai_action.ai_action_goattack;
            plan = next;
        }
        return unit.IsMoved ? ai_action.ai_action_goattack : GoThrough(plan);
    }

    /// <summary>It stands where the level sent it, or beside a comrade who does.</summary>
    bool IsWhereItWasSent() => unit.mBoardTileLogic is { } own && unit.mBoardLogic.getTileDataByIdx(unit.mPiecesData.m_MoveTargetTileId) is { } goal
        && (own == goal || own.Around.Contains(goal) && goal.getTopPieces() is { } holder && holder.PieceCampId == unit.PieceCampId && !holder.isBuildPiece());

    /// <summary>From question to question; an action counts where the way taken ends.</summary>
    ai_action GoThrough(AI plan)
    {
        var step = plan.FirstData;
        // Plans have no circles; one that slipped through must not hold the game.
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
