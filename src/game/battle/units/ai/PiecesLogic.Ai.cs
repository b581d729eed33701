using vorn.ai;

/// <summary>The orders that the computer gives this unit. <see cref="ComputerTurn"/> decides what the unit does and carries it out.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>The unit's present turn, or its last one; null before the first.</summary>
    ComputerTurn? computerTurn;

    public ai_action m_curAiAction => computerTurn?.Action ?? ai_action.ai_action_none;
    [Outside] public PiecesLogic? m_aiAttackTarget => computerTurn?.Target;
    [Outside] public SceneObject? m_aiTempObject => computerTurn?.Landmark;
    [Outside] public BoardTileLogic? m_aiMoveTarget => computerTurn?.Goal;

    public void excuteAi()
    {
        computerTurn = new(this, m_curAiAction);
        computerTurn.Begin();
    }

    /// <summary>Lets a unit of the computer attack after its move, if its plan wants that.</summary>
    internal void GoOnAfterMove() => computerTurn?.GoOnAfterMove();

    /// <summary>Lets the unit attack or defend its present tile, with the plan that its kind has for this.</summary>
    public void changeAiMode(ai_mode mode)
    {
        var plan = mode switch
        {
            ai_mode.ai_mode_def => ConfigData.mDefAiName,
            ai_mode.ai_mode_atk => ConfigData.mAtkAIName,
            _ => null,
        };
        if (!string.IsNullOrEmpty(plan) && AIManager.getAiByName(plan) != null) AIName = plan;
        mPiecesData.mCurAiMode = mode;
        mPiecesData.mDefendTileId = mBoardTileLogic?.mTile.mIdx ?? -1;
    }

    public void setDefendTileId(int tileId)
    {
        if (mPiecesData.mCurAiMode != ai_mode.ai_mode_def) changeAiMode(ai_mode.ai_mode_def);
        mPiecesData.mDefendTileId = tileId;
    }

    /// <summary>True when a level has sent the unit to a tile that it has not reached yet.</summary>
    internal bool IsSentSomewhere => AIManager.getAiByName(AIName)?.FirstData?.Curaction is ai_action.ai_action_moveToTaregt or ai_action.ai_action_atkThenMoveToTaregt;

    public void setMoveToTargetAIDestination(int tileId) => mPiecesData.m_MoveTargetTileId = tileId;
}
