using System.Reflection;

namespace vorn.UI;

/// <summary>
/// Gives a name to a property of a screen, so that guides and lessons can point at the control that it returns. It is for controls that a template alone does not
/// name, such as a card of a list. The build checks that such names exist.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ExposedAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>The getter of the property with this name in a screen's class; null if there is none.</summary>
    public static MethodInfo? Find(Type screen, string name) => screen.GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        .FirstOrDefault(property => property.GetCustomAttribute<ExposedAttribute>()?.Name == name)?.GetGetMethod(nonPublic: true);
}

public abstract partial class BaseUI
{
    readonly Dictionary<string, Delegate> mExposeActions = [];

    /// <summary>Lets guides run a step of this screen, or reach one of its controls, by a name. Each name can be given only once.</summary>
    [Outside] public void addExposeFun(string name, Action action) => mExposeActions.Add(name, action);
    [Outside] public void addExposeFun<T>(string name, Func<T> function) => mExposeActions.Add(name, function);
    [Outside] public void addExposeFun<T>(string name, Func<object?[], T> function) => mExposeActions.Add(name, function);

    public bool hasExposeFun(string name) => mExposeActions.ContainsKey(name) || ExposedAttribute.Find(GetType(), name) != null;

    /// <summary>Runs the step with this name. An unknown name does nothing.</summary>
    public void invokExposeFun(string name) => ((Action?)mExposeActions.GetValueOrDefault(name))?.Invoke();

    public T? invokExposeFun<T>(string name) => mExposeActions.TryGetValue(name, out var function) ? ((Func<T>)function)()
        : ExposedAttribute.Find(GetType(), name)?.Invoke(this, null) is T found ? found : default;

    public T? invokExposeFun<T>(string name, object?[] args) => mExposeActions.TryGetValue(name, out var function) ? ((Func<object?[], T>)function)(args) : default;
}
