using System.Runtime.CompilerServices;

namespace vorn;

/// <summary>
/// A value that remembers its type. Whole numbers, enumerations and true-or-false values need no memory of their own,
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

    /// <summary>The value in the type in which it was stored. Whole numbers and enumerations can be read as each other; any other type throws an exception.</summary>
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
        /// <summary>The kind of a small value that needs no memory of its own; null for types that are kept as references.</summary>
        public static readonly SmallKind? Kind =
            typeof(T) == typeof(int) || typeof(T).IsEnum && Enum.GetUnderlyingType(typeof(T)) == typeof(int) ? whole
            : typeof(T) == typeof(bool) ? flag
            : typeof(T) == typeof(float) ? number
            : typeof(T) == typeof(char) ? letter
            : null;
    }
}
