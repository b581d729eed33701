using System.Reflection;

namespace Platform;

/// <summary>Finds component classes by their simple name, as templates write them.</summary>
public static class ComponentTypes
{
    static readonly HashSet<Assembly> assemblies = [];
    static readonly Dictionary<string, Type> types = [];
    static readonly List<Action> resets = [];

    static ComponentTypes() => Add(typeof(ComponentTypes).Assembly);

    /// <summary>Adds the components of another assembly; the game does this once, before its first template is read.</summary>
    public static void Add(Assembly assembly)
    {
        if (!assemblies.Add(assembly)) return;
        foreach (var type in assembly.GetTypes())
        {
            if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract) types[type.Name] = type;
            if (type.GetMethod("Reset", BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly, []) is { } reset && !type.ContainsGenericParameters)
                resets.Add(reset.CreateDelegate<Action>());
        }
    }

    public static Type? Find(string name) => types.GetValueOrDefault(name);

    public static IEnumerable<Type> All => types.Values;

    /// <summary>
    /// Puts all static fields back to their first values, because they outlive a world. Every class that has some also has a
    /// <c>static void Reset()</c>, and each test begins by calling all of them.
    /// </summary>
    public static void ResetStatics()
    {
        foreach (var reset in resets) reset();
    }
}
