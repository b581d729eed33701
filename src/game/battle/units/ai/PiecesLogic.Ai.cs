using vorn.ai;

/// <summary>What the computer wants with the unit. <see cref="ComputerTurn"/> decides and does it.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Its present turn, or the last one.</summary>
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

    /// <summary>A move is over; the computer may want to strike from there.</summary>
    internal void GoOnAfterMove() => computerTurn?.GoOnAfterMove();

    /// <summary>Attack or hold the present tile, each by its own plan, where there is one.</summary>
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

    /// <summary>A level has sent it to a place, and it is still on its way.</summary>
    internal bool IsSentSomewhere => AIManager.getAiByName(AIName)?.FirstData?.Curaction is ai_action.ai_action_moveToTaregt or ai_action.ai_action_atkThenMoveToTaregt;

    public void setMoveToTargetAIDestination(int tileId) => mPiecesData.m_MoveTargetTileId = tileId;
}
