/// <summary>Computes how long wounded troops need to recover.</summary>
public static class SpecialTroopRecover
{
    /// <summary>The strength that is left, in percent with both ends included, and the part of the full time that recovery takes. Any other strength needs no time.</summary>
    [Outside] static readonly (int Low, int High, float Share)[] bands = [(90, 99, 0.1f), (75, 89, 0.4f), (50, 74, 0.6f), (20, 49, 0.8f), (1, 19, 0.95f)];

    /// <param name="PreviousId">The kind above the troop's own in the tree of kinds.</param>
    [Outside] public static float CalcReCoverTime(int PreviousId, float HpPercent)
    {
        foreach (var (low, high, share) in bands)
            if (low / 100f <= HpPercent && HpPercent <= high / 100f) return GameConfigData.mTypechian[(pieces_type)PreviousId].RecoverType * Global.MaxReCoverTime * share;
        return 0;
    }

    /// <summary>Called when a troop returns from a battle. If it was destroyed, it begins to recover.</summary>
    public static void UpdateReCoverTime(SpecialTroop st)
    {
        if (st.getHpPercent() != 0) return;
        st.m_IsReCoverState = true;
        st.m_OnPressReCoverTime = DateTexts.ToText(World.Current.Clock.Now);
    }
}
