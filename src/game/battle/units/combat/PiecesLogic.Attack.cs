/// <summary>Attacking. With effects skipped the whole fight is over when the call returns.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>A computer plays, and nobody wants to watch.</summary>
    internal bool SkipsEffects => mBoardLogic.IsComputersTurn && AILogic.Instance is { m_skipAIEft: true };

    /// <summary>Pictures and sounds of the unit reach the player.</summary>
    internal bool IsWatched => !SkipsEffects && IsSeenByPlayer;

    /// <summary>Attacks whoever can be attacked on the tile.</summary>
    /// <param name="completed">Called when the attack is over, also when nothing came of it.</param>
    public void triggerAttack(BoardTileLogic tile, Action? completed = null, bool isSkill = false)
    {
        if (mBoardTileLogic != null && tile.getAttackAblePieces(this) is { } target)
        {
            triggerAttack(target, completed, isSkill);
            return;
        }
        if (mBoardTileLogic != null) World.Current.Log.Error("excuteAttack has error , no available pieces on target Tile");
        completed?.Invoke();
    }

    public void triggerAttack(PiecesLogic target, Action? completed = null, bool isSkill = false)
    {
        if (mBoardTileLogic == null || mPiecesData.mLimitAtkTurn > 0 || mState == pieces_state.die || target.mBoardTileLogic == null || target.mState == pieces_state.die)
        {
            completed?.Invoke();
            return;
        }
        // What a fight has changed cannot be taken back by going home.
        KeepMove(WhyKept.Struck);
        new Attack(this, target, completed, isSkill).Begin();
    }

    /// <summary>One blow against the target.</summary>
    /// <param name="ended">Hears the damage.</param>
    /// <param name="targetHasAnswered">The target struck first.</param>
    internal void excuteAttack(PiecesLogic target, Action<float> ended, bool isSkill, bool targetHasAnswered)
    {
        if (mPiecesData.mInStealth || isInMiwu()) RevealTo(target);
        mBoardLogic.NotePincers(this, target.mBoardTileLogic);
        ShowActionFlag(false);
        new Blow(this, target, Deal, ended).Start();

        float Deal()
        {
            if (!IsHurried) PlayBlowSound();
            clearAttackAbleList();
            var hasMoved = IsMoved;
            PiecesExtendWarValueCalc.IsCritical(Fight.Between(this, target));
            PiecesEventManager.onPiecesEvent(PEvent.PEvent_readyAttackTaregt, DataBundle.getDefaultBundle()
                .setValue(EventKey.Attacker, this).setValue(EventKey.Target, target).setValue(EventKey.HasMoved, hasMoved).setValue(EventKey.BySkill, isSkill));
            var damage = Strike(target);
            IsAttacked = true;
            if (mState != pieces_state.die) mState = pieces_state.free;
            if (targetHasAnswered && target.mState == pieces_state.attack_locked) target.mState = pieces_state.free;
            playAttackSound();
            return damage;
        }
    }

    /// <summary>Deals a blow as it was drawn, with everything that it uses up.</summary>
    float Strike(PiecesLogic target)
    {
        var fight = Fight.Between(this, target) with { IsCritical = damgeContinesCritical };
        if (Foresight.IsDeathBlow(fight)) target.Bonuses.Doom();
        var damage = target.excuteDamage(PiecesExtendWarValueCalc.getFinalDamage(fight, lands: true), this, false, fight);
        Bonuses.TakeCritical();
        ExecuteSuckBlood(damage, target, fight);
        return damage;
    }

    /// <summary>Who strikes gives himself away, but only to a player who can see the fight.</summary>
    void RevealTo(PiecesLogic enemy)
    {
        if (StrikesInSight(enemy)) LeaveHiding();
        else mPiecesData.mInStealth = false;
    }

    /// <summary>The player sees a blow against one of his side, even if it comes out of the fog.</summary>
    internal bool StrikesInSight(PiecesLogic enemy) => enemy.PieceCampId == mBoardLogic.getUserCamp() || mBoardTileLogic?.isInFog() == false;
}
