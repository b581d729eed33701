namespace vorn.UI;

public abstract partial class BaseUI
{
    readonly Dictionary<string, Delegate> mExposeActions = [];

    /// <summary>Lets guides reach a control or do a step inside the screen by a name. A name may be given once.</summary>
    public void addExposeFun(string name, Action action) => mExposeActions.Add(name, action);
    public void addExposeFun<T>(string name, Func<T> function) => mExposeActions.Add(name, function);
    public void addExposeFun<T>(string name, Func<object?[], T> function) => mExposeActions.Add(name, function);

    public bool hasExposeFun(string name) => mExposeActions.ContainsKey(name);

    /// <summary>Calls what stands under a name; an unknown name does nothing.</summary>
    public void invokExposeFun(string name) => ((Action?)mExposeActions.GetValueOrDefault(name))?.Invoke();

    public T? invokExposeFun<T>(string name) => mExposeActions.TryGetValue(name, out var function) ? ((Func<T>)function)() : default;

    public T? invokExposeFun<T>(string name, object?[] args) => mExposeActions.TryGetValue(name, out var function) ? ((Func<object?[], T>)function)(args) : default;
}
