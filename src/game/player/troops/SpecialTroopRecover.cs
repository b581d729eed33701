/// <summary>How long damaged troops recover.</summary>
public static class SpecialTroopRecover
{
    /// <summary>Strengths in percent, both ends included, and the share of a full recovery that they take. Between the bands nobody recovers.</summary>
    [Outside] static readonly (int Low, int High, float Share)[] bands = [(90, 99, 0.1f), (75, 89, 0.4f), (50, 74, 0.6f), (20, 49, 0.8f), (1, 19, 0.95f)];

    /// <param name="PreviousId">The kind above that of the unit.</param>
    [Outside] public static float CalcReCoverTime(int PreviousId, float HpPercent)
    {
        foreach (var (low, high, share) in bands)
            if (low / 100f <= HpPercent && HpPercent <= high / 100f) return GameConfigData.mTypechian[(pieces_type)PreviousId].RecoverType * Global.MaxReCoverTime * share;
        return 0;
    }

    /// <summary>A troop comes home from a battle: one that was destroyed begins to recover.</summary>
    public static void UpdateReCoverTime(SpecialTroop st)
    {
        if (st.getHpPercent() != 0) return;
        st.m_IsReCoverState = true;
        st.m_OnPressReCoverTime = DateTexts.ToText(World.Current.Clock.Now);
    }
}
