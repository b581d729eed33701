/// <summary>What an awakening gives a troop: one of the traits by chance, more or less strong.</summary>
public readonly record struct TroopTrait(int Skill, int Percent)
{
    const int First = 50001, Last = 50029, LeastPercent = 5, MostPercent = 20;

    public static TroopTrait Draw() => new(World.Current.Dice.Within(First, Last), World.Current.Dice.Within(LeastPercent, MostPercent));

    /// <summary>An effect as strong as one can be drawn.</summary>
    public static float InRange(float effect) => float.IsNaN(effect) ? LeastPercent / 100f : Math.Clamp(effect, LeastPercent / 100f, MostPercent / 100f);

    public string Description => GameConfigData.mSkillConfig[Skill].m_des + PercentText.Of(Percent);

    public void GiveTo(SpecialTroop troop)
    {
        PlayerData.mTroopPromoteSkillID[troop.m_idx] = Skill;
        PlayerData.mTroopEffectPercent[troop.m_idx] = Percent / 100f;
    }
}
