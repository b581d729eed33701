/// <summary>Replaces a unit by another when a troop boards a ship or lands.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>
    /// Takes over the old unit's strength, morale, experience, general, orders, lasting effects and skills. Not carried over are the kind of unit with its
    /// functions, hiding, the effects of auras, carried units, a building that it works on, active skills that last only for this turn, and advantages
    /// for the next blow. The new unit cannot act any more in this turn.
    /// </summary>
    internal void TakeOver(PiecesLogic old, bool toLand)
    {
        var (now, before) = (mPiecesData, old.mPiecesData);
        now.mLandPiecesIdx = toLand ? Global.invalid : before.mPiecesIdx;
        GUID = old.GUID;
        mTroop = old.mTroop;

        now.m_allHp = before.m_allHp;
        now.m_curHp = before.m_curHp;
        now.m_shiqi = before.m_shiqi;
        now.m_rank = before.m_rank;
        now.m_exp = before.m_exp;
        now.m_GeneralId = before.m_GeneralId;
        now.m_GeneralLevl = before.m_GeneralLevl;
        now.m_killNum = before.m_killNum;
        now.m_crossState = before.m_crossState;
        now.mInLighting = before.mInLighting;

        now.m_attackNum = before.m_attackNum;
        now.mLimitMoveTurn = before.mLimitMoveTurn;
        now.mLimitAtkTurn = before.mLimitAtkTurn;
        now.m_isMoved = now.m_isAttacked = true;
        ShowActionFlag(false);

        now.mPreTileId = before.mPreTileId;
        now.m_MoveTargetTileId = before.m_MoveTargetTileId;
        now.m_CreateTurn = before.m_CreateTurn;
        now.mTag = before.mTag;
        now.mLegionId = before.mLegionId;
        now.mDefendTileId = before.mDefendTileId;
        now.mCurAiMode = before.mCurAiMode;
        now.m_AIName = PlanInPlaceOf(old);

        this.copyUsedMainSkill(old);
        now.addSkillDic = before.addSkillDic;
        now._buffLogic = new();
        before._buffLogic.CopyBuffDic(now._buffLogic.buffDic);
        Dress();
        this.copyDynamicFunction(old);
        givenFunctions = old.givenFunctions;

        lessons = old.lessons;
        mInitDirection = old.mInitDirection;
        if (old.mCurDirection != direction.direction_none) setDirection(old.mCurDirection);
    }

    /// <summary>
    /// The computer's plan for the new unit. The plans of a kind are replaced by those of the new kind, but one that a level has given to the unit is
    /// kept.
    /// </summary>
    string PlanInPlaceOf(PiecesLogic old)
    {
        var (own, before) = (ConfigData, old.ConfigData);
        return (old.AIName == before.mAtkAIName ? own.mAtkAIName : old.AIName == before.mDefAiName ? own.mDefAiName : old.AIName) ?? "";
    }

    /// <summary>Removes the unit from the board after another one has replaced it.</summary>
    internal void LeaveTo(PiecesLogic successor)
    {
        mState = pieces_state.die;
        IsMoved = IsAttacked = true;
        clearAttackAbleList();
        disMoveAblePath();
        if (mBoardTileLogic is { } tile)
        {
            tile.mTile.removePieceData(mPiecesData);
            tile.flushPieces();
        }
        CurBoardTileLogic = null;
        PiecesExtendShow.transplantTarget(successor, this);
    }
}
