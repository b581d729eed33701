/// <summary>One effect of a skill that a unit has, at the level of the skill there, counted from 0.</summary>
/// <param name="Value">What it adds, for effects on a value of the unit.</param>
readonly record struct HeldEffect(SkillFramConfig Frame, int Level, float Value)
{
    public SkillConfig Skill => Frame.m_parent;

    /// <summary>A parameter at this level.</summary>
    public float getEffectParamValue(string key, float otherwise = 0) =>
        Frame.m_effectParam?.TryGetValue(key, out var value) == true ? value.Float + Step(key) * Level : otherwise;

    public int Whole(string key, int otherwise = 0) => Global.Whole(getEffectParamValue(key, otherwise));

    public bool Has(string key) => Frame.m_effectParam?.ContainsKey(key) == true;

    float Step(string key) => Frame.m_effectParamUp?.TryGetValue(key, out var step) == true ? step.Float : 0;
}
