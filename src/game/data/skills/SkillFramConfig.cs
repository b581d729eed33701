namespace vorn.Common;

/// <summary>One effect of a skill: who does it, to whom, in which situation, at which moment, and what it does.</summary>
public sealed class SkillFramConfig
{
    public required SkillConfig m_parent { get; init; }

    // Who does it.
    public IReadOnlyList<int>? m_performerType { get; init; }
    public int m_performerCamp { get; init; }
    public int m_performerCondition { get; init; }
    public int m_performerConditionValue { get; init; }

    /// <summary>For how many rounds, by the skill's level.</summary>
    public IReadOnlyList<int>? m_turn { get; init; }

    // To whom.
    public IReadOnlyList<int>? m_targetType { get; init; }
    public IReadOnlyList<int>? m_targetID { get; init; }
    public int m_targetCamp { get; init; } = -1;
    public int m_targetCondition { get; init; } = -1000;
    public float m_targetConditionValue { get; init; }

    /// <summary>The situation, a <see cref="SkillTrigger"/>, with its values and what each level adds to them.</summary>
    public int m_effectCondition { get; init; } = -1;
    public IReadOnlyDictionary<string, SkillValue>? m_conditionValue { get; init; }
    public IReadOnlyDictionary<string, SkillValue>? m_conditionValueUp { get; init; }

    /// <summary>The moment, an <see cref="effectTrigger"/>, with its values.</summary>
    public int m_effectTrigger { get; init; } = -1;
    public IReadOnlyDictionary<string, SkillValue>? m_effectTriggerParam { get; init; }

    /// <summary>What it does, with its values and what each level adds to them.</summary>
    public int m_effectType { get; init; }
    public int m_effectId { get; init; }
    public IReadOnlyDictionary<string, SkillValue>? m_effectParam { get; init; }
    public IReadOnlyDictionary<string, SkillValue>? m_effectParamUp { get; init; }

    /// <summary>1 when it works on those around the unit, else -1.</summary>
    public int IsAura { get; init; } = -1;

    public bool isAura() => IsAura == 1;

    public bool hasTrigger(SkillTrigger st) => m_effectCondition == (int)st;

    public bool hasTrigger(effectTrigger et) => m_effectTrigger == (int)et;
}
