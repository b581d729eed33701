/// <summary>What a fight would bring. Nobody's state changes by the question.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>The blow of another unit would kill this one.</summary>
    public bool canBeKilledImmediately(PiecesLogic killer) => killer.getDamage(this) > getCurHp();

    /// <summary>This unit would die by the answer to its own blow.</summary>
    public bool canBeKilledAtFigtbackImmediately(PiecesLogic target) => target.AnswerAfter(getDamage(target), this) > getCurHp();

    /// <summary>Whether a move to the tile would bring it to the side of others who press the target.</summary>
    public bool willMakeSuppoetAtkIfMoveTo(BoardTileLogic tile, PiecesLogic target)
    {
        var pressing = target.getSurroundEnemy(1);
        return pressing.Count > 2 || pressing.Exists(friend => friend.mBoardTileLogic is { } there && there != tile && there != mBoardTileLogic
            && mBoardLogic.getDistanceByTile(there.mTile, tile.mTile) == 1);
    }

    /// <summary>Answers a question as if the unit stood on another tile: ground, helpers and distances are those over there.</summary>
    internal T AsIfOn<T>(BoardTileLogic there, Func<T> question)
    {
        if (mBoardTileLogic is not { } here || here == there) return question();
        var (place, recordPlace) = (here.indexOfPieces(this), here.mTile.getPiecesDataIdx(mPiecesData));
        here.mPiecesLogic.Remove(this);
        here.mTile.removePieceData(mPiecesData);
        there.addTopPieces(this);
        mBoardTileLogic = there;
        try
        {
            return question();
        }
        finally
        {
            there.removeTopPieces();
            here.mPiecesLogic.Insert(place, this);
            here.mTile.addPieceData(recordPlace, mPiecesData);
            mBoardTileLogic = here;
        }
    }

    /// <summary>What the player is told before he attacks a unit that he sees.</summary>
    public BlowPreview previewAttack(PiecesLogic target)
    {
        var damage = Math.Max(getDamage(target), 0);
        var answers = target.canFightBackAt(this);
        var strikesFirst = answers && target.hasFunction(Pfunction.Pfunction_firstPlaceFightBack);
        if (strikesFirst)
        {
            var first = target.getDamage(this);
            return new(first < getCurHp() ? Math.Max(AnswerAfter(first, target), 0) : 0, Math.Max(first, 0), true, PiecesExtendWarValueCalc.CriticalChance(this, target), target.getMissRate(this));
        }
        var answer = answers && damage < target.getCurHp() ? Math.Max(target.AnswerAfter(damage, this), 0) : 0;
        return new(damage, answer, false, PiecesExtendWarValueCalc.CriticalChance(this, target), target.getMissRate(this));
    }

    /// <summary>The damage of this unit's blow after it has taken some itself. It asks with the strength and morale that the unit would have then.</summary>
    float AnswerAfter(float damage, PiecesLogic enemy)
    {
        var (strength, morale) = (mPiecesData.m_curHp, mPiecesData.m_shiqi);
        try
        {
            mPiecesData.m_shiqi = Math.Max(morale - MoraleLostBy(damage), ConstantData.MORALE_MIN);
            mPiecesData.m_curHp = strength - Math.Max(damage, 0);
            return mPiecesData.m_curHp > 0 ? getDamage(enemy) : 0;
        }
        finally
        {
            (mPiecesData.m_curHp, mPiecesData.m_shiqi) = (strength, morale);
        }
    }
}
