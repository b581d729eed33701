using vorn.ai;

/// <summary>What the computer wants with the unit.</summary>
public sealed partial class PiecesLogic
{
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

    public void setMoveToTargetAIDestination(int tileId) => mPiecesData.m_MoveTargetTileId = tileId;
}
