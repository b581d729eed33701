/// <summary>An effect of a skill that a unit has. The level of the skill is counted from 0.</summary>
/// <param name="Value">What the effect adds to a value of the unit; 0 for other effects.</param>
readonly record struct HeldEffect(SkillFramConfig Frame, int Level, float Value)
{
    public SkillConfig Skill => Frame.m_parent;

    /// <summary>A parameter of the effect at its present level.</summary>
    public float getEffectParamValue(string key, float otherwise = 0) =>
        Frame.m_effectParam?.TryGetValue(key, out var value) == true ? value.Float + Step(key) * Level : otherwise;

    public int Whole(string key, int otherwise = 0) => Global.Whole(getEffectParamValue(key, otherwise));

    /// <summary>The share of the usual damage that the effect's blow does.</summary>
    public float DamageRate => getEffectParamValue("damageRate", 100) / 100;

    public bool Has(string key) => Frame.m_effectParam?.ContainsKey(key) == true;

    float Step(string key) => Frame.m_effectParamUp?.TryGetValue(key, out var step) == true ? step.Float : 0;
}
