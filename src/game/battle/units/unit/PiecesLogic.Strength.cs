/// <summary>Changes the unit's strength, except by damage in a fight.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>The strength as the player reads it. It is rounded up, so that a living unit shows at least 1.</summary>
    internal static int Shown(float strength) => (int)MathF.Ceiling(strength);

    /// <summary>The loss of strength that the player reads for this damage: the shown strength before it minus the shown strength after it.</summary>
    internal int ShownLoss(float damage) => Shown(getCurHp()) - Shown(Math.Max(getCurHp() - damage, 0));

    /// <summary>Adds strength up to the maximum. An amount below 0 takes strength away.</summary>
    public void addHp(float amount)
    {
        if (amount > 0 && this.hasFunction(Pfunction.Pfunction_cannotReplyHp)) return;
        setHp(Math.Min(getMaxHp(), getCurHp() + amount));
    }

    public void setHp(float value)
    {
        mPiecesData.m_curHp = value;
        Display?.updateHpPecent();
        if (TroopId >= 0 && mBoardLogic.troopTmpDic.TryGetValue(TroopId, out var troop))
        {
            troop.m_hpPercent = getCurHp() / getMaxHp();
            mBoardLogic.setPlayerNeedSave();
        }
        checkHurtEffect();
    }

    /// <summary>Lets some buildings repair themselves, if no enemy stands next to them.</summary>
    public void checkRecover()
    {
        if (mBoardTileLogic == null || !this.hasFunction(Pfunction.Pfunction_supplyAuto) || getSurroundEnemy(1).Count > 0) return;
        addHp(Global.GetScatterParamValue(ScatterParamType.city_defense_recover) * getMaxHp());
    }
}
