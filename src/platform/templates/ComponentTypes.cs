using System.Reflection;

namespace Platform;

/// <summary>Finds component classes by their simple name, as templates write them.</summary>
public static class ComponentTypes
{
    static readonly Dictionary<string, Type> types = Collect(typeof(ComponentTypes).Assembly);

    /// <summary>Adds the components of another assembly; the game does this once, before its first template is read.</summary>
    public static void Add(Assembly assembly)
    {
        foreach (var (name, type) in Collect(assembly)) types[name] = type;
    }

    public static Type? Find(string name) => types.GetValueOrDefault(name);

    public static IEnumerable<Type> All => types.Values;

    static Dictionary<string, Type> Collect(Assembly assembly)
    {
        var found = new Dictionary<string, Type>();
        foreach (var type in assembly.GetTypes())
            if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract) found[type.Name] = type;
        return found;
    }
}
