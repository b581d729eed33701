/// <summary>Lets the unit take damage, from a blow or from anything else.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>The share of its strength below which a unit looks damaged.</summary>
    const float LooksDamagedBelow = 0.3f;

    internal SceneObject? mHurtEffect;

    [Outside] public SceneObject? HurtEffect => mHurtEffect;

    /// <returns>The damage that was really done: 0 after a miss, and less for a unit that cannot die.</returns>
    /// <param name="fight">The blow that does the damage, if it is one.</param>
    /// <param name="culprit">The unit to blame if the damage does not come from its own blow, as for a unit beside the target.</param>
    /// <param name="cause">The name of what does the damage if no unit is to blame, such as a fire.</param>
    public float excuteDamage(float damage, PiecesLogic? dealer, bool isSkill, in Fight fight = default, PiecesLogic? culprit = null, string cause = "")
    {
        if (damage <= 0 || mState == pieces_state.die) return 0;
        damage = Bearable(damage, getCurHp());

        // The random number is drawn in any case, so that the following numbers do not depend on the kind of damage.
        var draw = World.Current.Dice.Below(1, 100);
        if (dealer != null && draw <= getMissRate(dealer, fight))
        {
            PiecesEventManager.onPiecesEvent(PEvent.PEvent_PiecesDodge, DataBundle.getDefaultBundle().setValue(EventKey.Attacker, dealer).setValue(EventKey.Target, this));
            showMiss();
            damage = 0;
            Bonuses.Spare();
        }
        else if (MoraleLostBy(damage) is not 0 and var morale)
        {
            addShiqi(-morale, true);
        }

        if (dealer != null && dealer.hasFunction(Pfunction.Pfunction_canSputterAttack))
        {
            AttackRange(damage, dealer.Bonuses.TakeSplash(), dealer);
        }
        dealFightBackBeforeDead(damage);

        var before = getCurHp();
        setHp(!Bonuses.IsDoomed ? Math.Max(getCurHp() - damage, 0) : this.hasFunction(Pfunction.Pfunction_CantDie) ? Math.Min(getCurHp(), 1) : 0);

        var loss = Shown(before) - Shown(getCurHp());
        mBoardLogic.Harms.Strike(this, loss, dealer ?? culprit, cause);

        var isCritical = dealer?.Bonuses.TakeCritical() == true;
        RaiseHurt(damage, isSkill ? EventKey.BySkill : dealer != null ? EventKey.ByAttack : null);
        // An error while the number is shown must not undo the damage.
        World.Current.Guarded(
            (Struck: this, loss, dealer, isCritical),
            static at => at.Struck.showDamage(at.loss, at.dealer, at.isCritical, at.Struck.Bonuses.IsDoomed),
            static _ => "a damage number");

        // A town does not vanish when its strength is gone. It can be captured then.
        if (getCurHp() > 0 || IsTown) return damage;
        if (dealer == null) DiesOf = culprit == null ? cause : Parties.CulpritName(culprit);
        piecesDie(dealer);
        return damage;
    }

    /// <summary>The damage that a blow can really do. A unit that cannot die keeps a strength of 1.</summary>
    internal float Bearable(float damage, float strength) =>
        this.hasFunction(Pfunction.Pfunction_CantDie) && (strength <= 1 || strength <= damage) ? Math.Max(strength - 1, 0) : damage;

    /// <summary>The name of what killed the unit if no unit did, such as the cold; otherwise empty.</summary>
    internal string DiesOf { get; private set; } = "";

    /// <summary>True for a building that recruits. When its strength is gone it stays on the board, and can be captured.</summary>
    internal bool IsTown => isBuildPiece() && this.hasFunction(Pfunction.Pfunction_product);

    internal int MoraleLostBy(float damage)
    {
        if (damage <= 0 || getCurHp() <= 0 || this.hasFunction(Pfunction.Pfunction_notDownMoralWhenHurt) || getMoveDistance() < 1) return 0;
        return Global.Whole(damage / getMaxHp() * Global.GetScatterParamWhole(ScatterParamType.lose_by_damage_factor));
    }

    /// <summary>Despite the name no distance: passes a part of the damage on to friends next to the unit that was hit.</summary>
    /// <param name="rate">The part of the damage in percent.</param>
    public void AttackRange(float damage, float rate, PiecesLogic culprit)
    {
        foreach (var friend in getSurroundFriend(1)) friend.excuteDamage(damage * rate / 100f, null, true, culprit: culprit);
    }

    void RaiseHurt(float damage, string? reason)
    {
        var values = DataBundle.getDefaultBundle().setValue(EventKey.Unit, this).setValue(EventKey.Damage, damage);
        if (reason != null) values.setValue(EventKey.Reason, reason);
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_hurt, values);
    }

    /// <summary>Gives the unit strength for the damage that it has done, if it has skills for this.</summary>
    public void ExecuteSuckBlood(float damage, PiecesLogic target, in Fight fight = default)
    {
        suckBloodPercent = 0;
        if (Global.Whole(this.GetSuckBloodPecent(target, fight) * damage) is > 0 and var gained) addHp(gained);
    }

    /// <summary>Gives the player's troop strength for the damage that it has done, if it got such a skill by its awakening.</summary>
    public void SuckBlood(float damage, PiecesLogic? target)
    {
        const int lifeStealing = 40;
        if (TroopId < 0 || !PlayerData.mTroopPromoteSkillID.TryGetValue(TroopId, out var skill)) return;
        if (GameConfigData.mSkillConfig[skill].m_frameList is not [{ m_effectId: lifeStealing } effect, ..]) return;
        if (effect.m_effectTriggerParam?.TryGetValue("unitType", out var kinds) == true && kinds.Ints is not [-1]
            && (target == null || !kinds.Ints.Any(kind => target.typeOf((pieces_type)kind)))) return;
        addHp(damage * PlayerData.mTroopEffectPercent[TroopId]);
    }

    /// <summary>Shows or hides the signs of heavy damage.</summary>
    public void checkHurtEffect()
    {
        // Changes to a building in the fog are not shown, because they would reveal fights and repairs there.
        if (IsConstructing || isBuildPiece() && !IsSeenByPlayer) return;
        var isDamaged = getCurHp() / getMaxHp() <= LooksDamagedBelow;
        if (isBuildPiece() && Get<ThingView>() is { } building) building.Damaged = isDamaged;
        if (isDamaged && mHurtEffect == null && ConfigData.mHurtEffect is { Length: > 0 } effect) mHurtEffect = Markers.Show(effect, Object);
        else if (!isDamaged) TakeBackHurtEffect();
    }

    void TakeBackHurtEffect()
    {
        if (mHurtEffect != null) Markers.TakeBack(ConfigData.mHurtEffect, ref mHurtEffect);
    }
}
