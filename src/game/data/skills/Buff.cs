namespace vorn.Common;

/// <summary>Something that helps or hinders a unit for some rounds.</summary>
public sealed class Buff
{
    public int Id { get; init; }
    public string Name { get; init; } = "";

    /// <summary>The template of what the player sees of it.</summary>
    public string EffectPrefabName { get; init; } = "";

    public int MaxStack { get; init; }

    // "1" or "0".
    public string CanRemove { get; init; } = "";
    public string IsPositive { get; init; } = "";

    public IReadOnlyList<BuffFramConfig> BuffFramConfigList { get; init; } = [];
}

/// <summary>One effect of a buff. The values are written as "key=value".</summary>
public sealed class BuffFramConfig
{
    public string? BuffType { get; init; }
    public int Effect { get; init; }
    public string? EffectValue { get; init; }

    /// <summary>What each level adds.</summary>
    public string? EffectValueUp { get; init; }
}
