using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Platform;

/// <summary>
/// The members of a class that templates may set and copies take over: public fields, and public properties that merely hold a value or belong to the platform's own components.
/// </summary>
sealed class Members
{
    static readonly ConcurrentDictionary<Type, Members> known = [];

    readonly Dictionary<string, Member> byName = [];

    Members(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var at = type; at != null && at != typeof(Component) && at != typeof(object); at = at.BaseType)
        {
            foreach (var field in at.GetFields(own))
            {
                if (field.GetCustomAttribute<ControlAttribute>() is { } control) Controls.Add((field, control));
                if (!field.IsPublic || field.IsInitOnly || typeof(Delegate).IsAssignableFrom(field.FieldType)) continue;
                byName.TryAdd(field.Name, new(field.Name, field.FieldType, field.GetValue, field.SetValue));
            }
            foreach (var property in at.GetProperties(own))
            {
                if (property.GetMethod is not { IsPublic: true } || property.SetMethod is not { IsPublic: true } || property.GetIndexParameters().Length > 0) continue;
                if (typeof(Delegate).IsAssignableFrom(property.PropertyType)) continue;
                if (!IsHolder(property) && at.Assembly != typeof(Members).Assembly) continue;
                byName.TryAdd(property.Name, new(property.Name, property.PropertyType, property.GetValue, property.SetValue));
            }
        }
    }

    public static Members Of(Type type) => known.GetOrAdd(type, static type => new(type));

    public IEnumerable<Member> All => byName.Values;

    /// <summary>All fields with <see cref="ControlAttribute"/>, private ones, too.</summary>
    public List<(FieldInfo Field, ControlAttribute Control)> Controls { get; } = [];

    /// <summary>Finds a member by the name in a template, which may begin with a small letter. Null if there is none.</summary>
    public Member? Find(string name) =>
        byName.GetValueOrDefault(name) ?? byName.GetValueOrDefault(char.ToUpperInvariant(name[0]) + name[1..]);

    static bool IsHolder(PropertyInfo property) => property.GetMethod!.GetCustomAttribute<CompilerGeneratedAttribute>() != null;
}

sealed record Member(string Name, Type Type, Func<object?, object?> Get, Action<object?, object?> Set);
