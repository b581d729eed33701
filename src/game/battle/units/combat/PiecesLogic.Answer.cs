/// <summary>Lets an attacked unit strike back.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>The unit's answer while its animation still runs; null at other times.</summary>
    Blow? pendingAnswer;
    PiecesLogic? mFightBackeEnemy;

    /// <param name="ended">Called with true if the unit has struck back, and with the damage.</param>
    /// <param name="isFirstAnswer">True when the unit strikes before its attacker does.</param>
    internal void excuteFightBack(PiecesLogic enemy, Action<bool, float> ended, bool isFirstAnswer)
    {
        if (!CanAnswer(enemy))
        {
            if (mState != pieces_state.die) mState = pieces_state.free;
            ended(false, 0);
            return;
        }
        if (mPiecesData.mInStealth) RevealTo(enemy);
        mFightBackeEnemy = enemy;
        var blow = pendingAnswer = new(this, enemy, Deal, damage =>
        {
            pendingAnswer = null;
            ended(true, damage);
        });
        blow.Start();

        float Deal()
        {
            var damage = excuteFightBackDamage(enemy, isFirstAnswer);
            ExecuteSuckBlood(damage, enemy, Fight.Between(enemy, this, BlowPhase.Answer));
            if (damage > 0) SuckBlood(damage, enemy);
            PlayBlowSound(SoundDelay);
            return damage;
        }
    }

    float excuteFightBackDamage(PiecesLogic enemy, bool isFirstAnswer)
    {
        PiecesExtendWarValueCalc.IsCritical(Fight.Between(enemy, this, BlowPhase.Answer));
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_attackReadyFightBack, DataBundle.getDefaultBundle().setValue(EventKey.Attacker, enemy).setValue(EventKey.Target, this));
        var fight = Fight.Between(enemy, this, BlowPhase.Answer) with { IsCritical = Bonuses.IsCritical };
        var damage = IsConstructing || getCurHp() <= 0 ? 0 : Land(fight);
        if (!isFirstAnswer && mState == pieces_state.attack_locked) mState = pieces_state.free;
        return damage;
    }

    /// <summary>Lets a unit that is about to die still finish its answer.</summary>
    void dealFightBackBeforeDead(float damage)
    {
        if (pendingAnswer is not { } pending || mFightBackeEnemy is not { } enemy || IsTown || !Bonuses.IsDoomed && damage <= getCurHp()) return;
        pendingAnswer = null;
        pending.Land(() => excuteFightBackDamage(enemy, false));
    }

    /// <summary>The damage that the unit would do by striking back; 0 while it is still being built.</summary>
    [Outside] public float getFightBackDamage(PiecesLogic attacker) => IsConstructing ? 0 : PiecesExtendWarValueCalc.ExpectedDamage(Fight.Between(attacker, this, BlowPhase.Answer));

    /// <summary>True when this unit can strike back at an enemy, with both on their present tiles.</summary>
    public bool CanAnswer(PiecesLogic enemy) => fightBackAble(enemy, enemy.mBoardTileLogic?.mTile, mBoardTileLogic?.mTile, false);

    /// <param name="ignoreDis">True to ignore whether the unit's weapons reach the attacker's tile.</param>
    public bool fightBackAble(PiecesLogic? enemy, BoardTile? attackerTile, BoardTile? ownTile, bool ignoreDis)
    {
        if (Bonuses.MayNotAnswer || mState == pieces_state.die || enemy == null || attackerTile == null || ownTile == null) return false;
        if (!this.hasFunction(Pfunction.Pfunction_fightBackAble) || enemy.hasFunction(Pfunction.Pfunction_cannotFightBackAble)) return false;
        if (!this.hasFunction(enemy.isNavy() ? Pfunction.Pfunction_atkNavy : Pfunction.Pfunction_atkLand)) return false;
        // A unit that is attacked from an ambush cannot strike back.
        if (!canBattleAble() || !enemy.CanBeAttacked() || mBoardLogic.Ambush.IsUnderWay) return false;
        var distance = mBoardLogic.getDistanceByTile(attackerTile, ownTile);
        if (distance < ConfigData.m_minAtkDis || distance > 1 && !this.hasFunction(Pfunction.Pfunction_longRangFightBackAble)) return false;
        return ignoreDis || distance <= getAttackDistance();
    }
}
