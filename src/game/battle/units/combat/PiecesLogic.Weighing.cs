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
        var caught = target.CrossState;
        // The blow will find it caught between its enemies, or not.
        target.CrossState = [.. caught];
        BoardLogic.updateCrossMorale(this, target.mBoardTileLogic!);
        try
        {
            return Weigh(target);
        }
        finally
        {
            target.CrossState = caught;
        }
    }

    BlowPreview Weigh(PiecesLogic target)
    {
        var (damage, answer, answerComesFirst) = (Math.Max(getDamage(target), 0), 0f, false);
        if (target.canFightBackAt(this))
        {
            answerComesFirst = target.hasFunction(Pfunction.Pfunction_firstPlaceFightBack);
            if (answerComesFirst)
            {
                answer = Math.Max(target.getDamage(this), 0);
                damage = answer < getCurHp() ? Math.Max(AnswerAfter(answer, target), 0) : 0;
            }
            else if (damage < target.getCurHp())
            {
                answer = Math.Max(target.AnswerAfter(damage, this), 0);
            }
        }
        return new(damage, answer, answerComesFirst, PiecesExtendWarValueCalc.CriticalChance(this, target), CriticalDamage(target, damage), target.getMissRate(this));
    }

    /// <summary>The same blow with luck.</summary>
    float CriticalDamage(PiecesLogic target, float damage)
    {
        if (PiecesExtendWarValueCalc.IsCriticalForSure(this, target) || PiecesExtendWarValueCalc.CriticalChance(this, target) <= 0 || damage <= 0) return damage;
        var usual = getDamage(target);
        damgeContinesCritical = true;
        var critical = getDamage(target);
        damgeContinesCritical = false;
        return damage * critical / usual;
    }

    /// <summary>The same for an attack after a move.</summary>
    public BlowPreview previewAttack(PiecesLogic target, BoardTileLogic goal)
    {
        // Who hides beside the goal would help the target. The player does not know him yet.
        var unseen = mBoardLogic.getSurroundTiles(goal.mTile).FindAll(static tile => tile.getTopPieces()?.isShow() == false).ConvertAll(static tile => (Tile: tile, Unit: tile.mPiecesLogic[0]));
        foreach (var (tile, _) in unseen) tile.mPiecesLogic.RemoveAt(0);
        try
        {
            return AsIfOn(goal, () => previewAttack(target));
        }
        finally
        {
            foreach (var (tile, unit) in unseen) tile.mPiecesLogic.Insert(0, unit);
        }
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
