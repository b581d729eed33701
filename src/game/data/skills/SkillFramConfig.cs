namespace vorn.Common;

/// <summary>One effect of a skill: which unit causes it, which unit it meets, in which situation, at which moment, and what it does.</summary>
public sealed class SkillFramConfig
{
    public required SkillConfig m_parent { get; init; }

    // The units that cause the effect.
    public IReadOnlyList<int>? m_performerType { get; init; }
    public int m_performerCamp { get; init; }
    public int m_performerCondition { get; init; }
    public int m_performerConditionValue { get; init; }

    /// <summary>For how many rounds the effect lasts, for each level of the skill.</summary>
    public IReadOnlyList<int>? m_turn { get; init; }

    // The units on which the effect works.
    public IReadOnlyList<int>? m_targetType { get; init; }
    public IReadOnlyList<int>? m_targetID { get; init; }
    public int m_targetCamp { get; init; } = -1;
    public int m_targetCondition { get; init; } = -1000;
    public float m_targetConditionValue { get; init; }

    /// <summary>The situation in which the effect counts, as a <see cref="SkillTrigger"/>. The next two properties have its values and what each level adds to them.</summary>
    public int m_effectCondition { get; init; } = -1;
    public IReadOnlyDictionary<string, SkillValue>? m_conditionValue { get; init; }
    public IReadOnlyDictionary<string, SkillValue>? m_conditionValueUp { get; init; }

    /// <summary>The moment at which the effect takes place, as an <see cref="effectTrigger"/>. The next property has its values.</summary>
    public int m_effectTrigger { get; init; } = -1;
    public IReadOnlyDictionary<string, SkillValue>? m_effectTriggerParam { get; init; }

    /// <summary>The kind of the effect. The properties below say which effect it is, its values, and what each level adds to them.</summary>
    public int m_effectType { get; init; }
    public int m_effectId { get; init; }
    public IReadOnlyDictionary<string, SkillValue>? m_effectParam { get; init; }
    public IReadOnlyDictionary<string, SkillValue>? m_effectParamUp { get; init; }

    /// <summary>1 when the effect works on units around the one with the skill; otherwise -1.</summary>
    public int IsAura { get; init; } = -1;

    public bool isAura() => IsAura == 1;

    public bool hasTrigger(SkillTrigger st) => m_effectCondition == (int)st;

    public bool hasTrigger(effectTrigger et) => m_effectTrigger == (int)et;
}
