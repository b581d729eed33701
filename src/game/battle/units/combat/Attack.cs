/// <summary>
/// One fight from beginning to end: the attack and the answer to it, or the answer first if the defender is quick. Whatever happens, the caller is
/// told when it is over, and the end is reported once.
/// </summary>
sealed class Attack(PiecesLogic attacker, PiecesLogic defender, Action? completed, bool isSkill)
{
    /// <summary>The seconds after which a fight is ended by force. No real fight takes so long.</summary>
    const float Patience = 20;

    ResumableTask? watch;
    bool isOver;

    atkInfo info = atkInfo.getDefault() with
    {
        attacker = attacker,
        defender = defender,
        isSkill = isSkill,
        turnNum = attacker.mBoardLogic.RoundCount,
    };

    public void Begin()
    {
        attacker.mBoardLogic.onPiecesStartFight();
        if (attacker.PlayerId == attacker.mBoardLogic.getUserPlayerId()) attacker.mBoardLogic.BlowsOfUser++;
        if (!attacker.SkipsEffects) watch = attacker.mBoardLogic.ProcessWork(EndAtTheLatest());
        attacker.mState = pieces_state.attacking;
        defender.mState = pieces_state.attack_locked;
        attacker.disMoveAblePath();
        attacker.disAttackAblePath();
        Tell(PEvent.PEvent_readyAttack);
        if (defender.hasFunction(Pfunction.Pfunction_firstPlaceFightBack)) defender.excuteFightBack(attacker, AfterFirstAnswer, isFirstAnswer: true);
        else attacker.excuteAttack(defender, AfterBlow, isSkill, targetHasAnswered: false);
    }

    void AfterFirstAnswer(bool done, float damage)
    {
        NoteAnswer(done, damage);
        if (IsDead(attacker)) End();
        else attacker.excuteAttack(defender, AfterLateBlow, isSkill, targetHasAnswered: true);
    }

    void AfterLateBlow(float damage)
    {
        NoteBlow(damage);
        End();
    }

    void AfterBlow(float damage)
    {
        NoteBlow(damage);
        if (IsDead(defender)) End();
        else defender.excuteFightBack(attacker, AfterAnswer, isFirstAnswer: false);
    }

    void AfterAnswer(bool done, float damage)
    {
        NoteAnswer(done, damage);
        End();
    }

    void NoteBlow(float damage)
    {
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_AttackTaregtEnd, Values().setValue(EventKey.Damage, damage).setValue(EventKey.BySkill, isSkill));
        info.atksuccess = damage > 0;
        if (info.atksuccess) attacker.SuckBlood(damage, defender);
        info.atkDamage = damage;
        if (IsDead(defender)) info.mDieState = 1;
    }

    void NoteAnswer(bool done, float damage)
    {
        info.fightbackDamage = damage;
        if (IsDead(attacker)) info.mDieState = 0;
        if (!done) return;
        info.fightbackSuccess = true;
        Tell(PEvent.PEvent_attackFightBackEnd);
    }

    /// <summary>Ends the fight after a long time, so that an error in the middle of it cannot block the battle.</summary>
    IEnumerator<Wait> EndAtTheLatest()
    {
        yield return Wait.Seconds(Patience);
        End();
    }

    void End()
    {
        if (isOver) return;
        isOver = true;
        watch?.Stop();
        Release(attacker, pieces_state.attacking);
        Release(defender, pieces_state.attack_locked);
        try
        {
            completed?.Invoke();
            PiecesEventManager.onPiecesEvent(PEvent.PEvent_attackEnd, Values().setValue(EventKey.Attack, info).setValue(EventKey.BySkill, isSkill));
            attacker.mBoardLogic.followUps.GoOn(attacker);
        }
        finally
        {
            attacker.mBoardLogic.OnFightEnded();
        }
    }

    static void Release(PiecesLogic unit, pieces_state held)
    {
        if (unit.mState == held) unit.mState = pieces_state.free;
    }

    void Tell(PEvent e) => PiecesEventManager.onPiecesEvent(e, Values().setValue(EventKey.BySkill, isSkill));

    DataBundle Values() => DataBundle.getDefaultBundle().setValue(EventKey.Attacker, attacker).setValue(EventKey.Target, defender);

    static bool IsDead(PiecesLogic unit) => unit.mState == pieces_state.die;
}
