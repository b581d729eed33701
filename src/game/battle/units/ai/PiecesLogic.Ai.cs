using vorn.ai;

/// <summary>How the computer plays a unit: it goes through its plan to an action and carries that out. Every way ends with the sequencer's "next".</summary>
public sealed partial class PiecesLogic
{
    public ai_action m_curAiAction = ai_action.ai_action_none;

    /// <summary>The enemy that the plan chose.</summary>
    public PiecesLogic? m_aiAttackTarget;

    /// <summary>What to go towards.</summary>
    public SceneObject? m_aiTempObject;

    /// <summary>The very tile to go to.</summary>
    public BoardTileLogic? m_aiMoveTarget;

    public void excuteAi()
    {
        m_aiMoveTarget = null;
        m_aiAttackTarget = null;
        m_aiTempObject = null;
        wallBeforeIt = null;
        clearMoveAbleList();
        clearAttackAbleList();
        if (AIManager.getAiByName(AIName) is not { FirstData: not null } plan)
        {
            ToNextAIByDelay();
            return;
        }
        m_curAiAction = Decide(plan);
        if (m_curAiAction is ai_action.ai_action_moveToTaregt or ai_action.ai_action_atkThenMoveToTaregt)
        {
            if (mPiecesData.m_MoveTargetTileId < 0) World.Current.Log.Error("ai_action_moveToTaregt has a wrong target tileId MoveTargetTileId=" + mPiecesData.m_MoveTargetTileId);
            else m_aiMoveTarget = mBoardLogic.getTileDataByIdx(mPiecesData.m_MoveTargetTileId);
        }
        CarryOut(m_curAiAction);
    }

    public void ToNextAIByDelay() => AILogic.Instance?.toNextAi();

    ai_action Decide(AI plan)
    {
        // Who has reached the goal that a level gave him holds it, or attacks from there.
        var first = plan.FirstData!.Curaction;
        if (first is ai_action.ai_action_moveToTaregt or ai_action.ai_action_atkThenMoveToTaregt && HasArrived())
        {
            changeAiMode(first == ai_action.ai_action_moveToTaregt ? ai_mode.ai_mode_def : ai_mode.ai_mode_atk);
            if (AIManager.getAiByName(AIName) is not { FirstData: not null } next) return ai_action.ai_action_goattack;
            plan = next;
        }
        return IsMoved ? ai_action.ai_action_goattack : Walk(plan);
    }

    /// <summary>It stands where the level sent it, or beside a comrade who does.</summary>
    bool HasArrived() => mBoardTileLogic is { } own && mBoardLogic.getTileDataByIdx(mPiecesData.m_MoveTargetTileId) is { } goal
        && (own == goal || own.Around.Contains(goal) && goal.getTopPieces() is { } holder && holder.PieceCampId == PieceCampId && !holder.isBuildPiece());

    /// <summary>From question to question; an action counts where the way taken ends.</summary>
    ai_action Walk(AI plan)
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

    public bool chechAIState(AiData? step) => step switch
    {
        AiStateData state => Holds(state),
        AiFilterData filter => FindsEnemies(filter),
        _ => true,
    };
}
