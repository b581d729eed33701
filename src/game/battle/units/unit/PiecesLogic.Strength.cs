/// <summary>Gaining and losing strength outside of blows.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>A strength as the player reads it. Whoever still stands has at least 1.</summary>
    internal static int Shown(float strength) => (int)MathF.Ceiling(strength);

    /// <summary>The loss that the player reads for a blow: the strength shown before it minus the strength shown after it.</summary>
    internal int ShownLoss(float damage) => Shown(getCurHp()) - Shown(Math.Max(getCurHp() - damage, 0));

    /// <summary>Below 0 takes strength away.</summary>
    public void addHp(float amount)
    {
        if (amount > 0 && this.hasFunction(Pfunction.Pfunction_cannotReplyHp)) return;
        setHp(Math.Min(getMaxHp(), getCurHp() + amount));
    }

    public void setHp(float value)
    {
        mPiecesData.m_curHp = value;
        mPiecesState?.updateHpPecent();
        if (TroopId >= 0 && mBoardLogic.troopTmpDic.TryGetValue(TroopId, out var troop))
        {
            troop.m_hpPercent = getCurHp() / getMaxHp();
            mBoardLogic.setPlayerNeedSave();
        }
        checkHurtEffect();
    }

    /// <summary>Some buildings mend themselves while no enemy is next to them.</summary>
    public void checkRecover()
    {
        if (mBoardTileLogic == null || !this.hasFunction(Pfunction.Pfunction_supplyAuto) || getSurroundEnemy(1).Count > 0) return;
        addHp(Global.GetScatterParamValue(ScatterParamType.city_defense_recover) * getMaxHp());
    }
}
