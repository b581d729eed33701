using System.Reflection;

namespace vorn.UI;

/// <summary>
/// Guides and lessons can point at what this property gives, under this name: what a template alone does not tell, such as a card of a list.
/// The build looks such names up.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ExposedAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>The property of a screen's class that has the name.</summary>
    public static MethodInfo? Find(Type screen, string name) => screen.GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        .FirstOrDefault(property => property.GetCustomAttribute<ExposedAttribute>()?.Name == name)?.GetGetMethod(nonPublic: true);
}

public abstract partial class BaseUI
{
    readonly Dictionary<string, Delegate> mExposeActions = [];

    /// <summary>Lets guides reach a control or do a step inside the screen by a name. A name may be given once.</summary>
    [Outside] public void addExposeFun(string name, Action action) => mExposeActions.Add(name, action);
    [Outside] public void addExposeFun<T>(string name, Func<T> function) => mExposeActions.Add(name, function);
    [Outside] public void addExposeFun<T>(string name, Func<object?[], T> function) => mExposeActions.Add(name, function);

    public bool hasExposeFun(string name) => mExposeActions.ContainsKey(name) || ExposedAttribute.Find(GetType(), name) != null;

    /// <summary>Calls what stands under a name; an unknown name does nothing.</summary>
    public void invokExposeFun(string name) => ((Action?)mExposeActions.GetValueOrDefault(name))?.Invoke();

    public T? invokExposeFun<T>(string name) => mExposeActions.TryGetValue(name, out var function) ? ((Func<T>)function)()
        : ExposedAttribute.Find(GetType(), name)?.Invoke(this, null) is T found ? found : default;

    public T? invokExposeFun<T>(string name, object?[] args) => mExposeActions.TryGetValue(name, out var function) ? ((Func<object?[], T>)function)(args) : default;
}
