namespace vorn.Common;

/// <summary>An effect that helps or hinders a unit for some rounds.</summary>
public sealed class Buff
{
    public int Id { get; init; }
    public string Name { get; init; } = "";

    /// <summary>The name of the template that shows the buff on the unit.</summary>
    public string EffectPrefabName { get; init; } = "";

    public int MaxStack { get; init; }

    // Both are "1" for yes and "0" for no.
    [Outside] public string CanRemove { get; init; } = "";
    public string IsPositive { get; init; } = "";

    public IReadOnlyList<BuffFramConfig> BuffFramConfigList { get; init; } = [];

    public bool IsGood => IsPositive == "1";
    public bool IsBad => IsPositive == "0";
}

/// <summary>One effect of a buff. Its values are written as "key=value"; two of them have a "|" between them.</summary>
public sealed class BuffFramConfig
{
    readonly float first, last, lastUp;

    [Outside] public string? BuffType { get; init; }
    public int Effect { get; init; }
    [Outside] public string? EffectValue { get; init => (field, first, last) = (value, NumberOf(value, last: false), NumberOf(value, last: true)); }

    /// <summary>What each level adds to the value, written as "key=value".</summary>
    [Outside] public string? EffectValueUp { get; init => (field, lastUp) = (value, NumberOf(value, last: true)); }

    /// <summary>The first number of the value. If there are two, it says what the second one means.</summary>
    public int Kind => (int)first;

    /// <summary>The strength of the effect at a level, counted from 0.</summary>
    public float At(int level) => last + lastUp * level;

    static float NumberOf(string? text, bool last)
    {
        if (text == null) return 0;
        var parts = text.Split('|');
        var number = (last ? parts[^1] : parts[0]).Split('=')[^1];
        return float.TryParse(number, System.Globalization.CultureInfo.InvariantCulture, out var value) ? value : 0;
    }
}
