/// <summary>Lets a unit attack. If animations are skipped, the whole fight is over when the call returns.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>True when the computer plays this turn and the player has chosen not to watch it.</summary>
    internal bool SkipsEffects => mBoardLogic.IsComputersTurn && AILogic.Instance is { m_skipAIEft: true };

    /// <summary>True when the player can see and hear what this unit does.</summary>
    internal bool IsWatched => !SkipsEffects && IsSeenByPlayer;

    /// <summary>Attacks the unit on this tile that can be attacked.</summary>
    /// <param name="completed">Called when the attack is over, even if it was impossible.</param>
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
        // After a fight, the move before it can no longer be taken back.
        KeepMove(WhyKept.Struck);
        new Attack(this, target, completed, isSkill).Begin();
    }

    /// <summary>Carries out one blow against the target.</summary>
    /// <param name="ended">Called with the damage.</param>
    /// <param name="targetHasAnswered">True when the target has struck first.</param>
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

    float Strike(PiecesLogic target)
    {
        var fight = Fight.Between(this, target) with { IsCritical = Bonuses.IsCritical };
        var damage = Land(fight);
        ExecuteSuckBlood(damage, target, fight);
        return damage;
    }

    /// <summary>Does the damage of a real blow or answer. One-time advantages of both units are used up first, because the damage can cause further blows.</summary>
    static float Land(in Fight fight)
    {
        var (dealer, receiver) = (fight.Dealer.Unit, fight.Receiver.Unit);
        if (Foresight.IsDeathBlow(fight)) receiver.Bonuses.Doom();
        var strength = PiecesExtendWarValueCalc.getFinalDamage(fight);
        dealer.Bonuses.UseUpRates(wasFirst: dealer.hasFunction(Pfunction.Pfunction_canSecondAttack));
        receiver.Bonuses.CoverWith(0, 0);
        if (fight.IsCritical)
            PiecesEventManager.onPiecesEvent(PEvent.PEvent_PiecesCritical, DataBundle.getDefaultBundle().setValue(EventKey.Attacker, dealer).setValue(EventKey.Target, receiver));
        var damage = receiver.excuteDamage(strength, dealer, false, fight);
        dealer.Bonuses.TakeCritical();
        return damage;
    }

    /// <summary>Ends the unit's hiding when it strikes. The player sees it only if he can see the fight.</summary>
    void RevealTo(PiecesLogic enemy)
    {
        if (StrikesInSight(enemy)) LeaveHiding();
        else mPiecesData.mInStealth = false;
    }

    /// <summary>True when the player sees this attack. He always sees attacks on his own side, even out of the fog.</summary>
    internal bool StrikesInSight(PiecesLogic enemy) => enemy.PieceCampId == mBoardLogic.getUserCamp() || mBoardTileLogic?.isInFog() == false;
}
