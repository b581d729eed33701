/// <summary>The trait that a troop gets by its awakening. Both the trait and its strength are random.</summary>
public readonly record struct TroopTrait(int Skill, int Percent)
{
    const int First = 50001, Last = 50029, LeastPercent = 5, MostPercent = 20;

    public static TroopTrait Draw() => new(World.Current.Dice.Within(First, Last), World.Current.Dice.Within(LeastPercent, MostPercent));

    /// <summary>Brings the strength of a trait into the range of those that can be drawn.</summary>
    public static float InRange(float effect) => float.IsNaN(effect) ? LeastPercent / 100f : Math.Clamp(effect, LeastPercent / 100f, MostPercent / 100f);

    public string Description => GameConfigData.mSkillConfig[Skill].m_des + PercentText.Of(Percent);

    public void GiveTo(SpecialTroop troop)
    {
        PlayerData.mTroopPromoteSkillID[troop.m_idx] = Skill;
        PlayerData.mTroopEffectPercent[troop.m_idx] = Percent / 100f;
    }
}
