using System.Runtime.CompilerServices;

namespace vorn;

/// <summary>
/// A value that remembers what kind it is. Whole numbers, enumerations and flags are kept without a box,
/// so that the many events of a battle leave no garbage.
/// </summary>
public readonly struct AnyValue
{
    readonly object? content;
    readonly int bits;

    AnyValue(object? content, int bits) => (this.content, this.bits) = (content, bits);

    public static AnyValue Of<T>(T value)
    {
        if (Small<T>.Kind is not { } kind) return new(value, 0);
        var bits = 0;
        Unsafe.As<int, T>(ref bits) = value;
        return new(kind, bits);
    }

    /// <summary>The value as the kind it was stored as. Whole numbers and enumerations read as each other; everything else is a fault of the caller.</summary>
    public T As<T>()
    {
        if (Small<T>.Kind is { } wanted)
        {
            if (content != wanted) throw new InvalidCastException($"a {Describe()} was asked for as {typeof(T).Name}");
            var copy = bits;
            return Unsafe.As<int, T>(ref copy);
        }
        if (content is SmallKind) throw new InvalidCastException($"a {Describe()} was asked for as {typeof(T).Name}");
        return (T)content!;
    }

    string Describe() => content is SmallKind kind ? kind.Name : content?.GetType().Name ?? "none";

    sealed class SmallKind(string name)
    {
        public string Name => name;
    }

    static readonly SmallKind whole = new("whole number"), flag = new("flag"), number = new("number"), letter = new("letter");

    static class Small<T>
    {
        /// <summary>None for what is kept as a reference.</summary>
        public static readonly SmallKind? Kind =
            typeof(T) == typeof(int) || typeof(T).IsEnum && Enum.GetUnderlyingType(typeof(T)) == typeof(int) ? whole
            : typeof(T) == typeof(bool) ? flag
            : typeof(T) == typeof(float) ? number
            : typeof(T) == typeof(char) ? letter
            : null;
    }
}
