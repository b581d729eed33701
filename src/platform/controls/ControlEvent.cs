using System.Reflection;

namespace Platform;

/// <summary>The part of a control's event that templates know: the name of an operation of the screen around it.</summary>
public abstract class ControlEventBase
{
    /// <summary>A public method of the nearest component upwards that has it.</summary>
    protected internal string Operation { get; private set; } = "";

    internal static ControlEventBase Calling(Type type, string operation)
    {
        var listeners = (ControlEventBase)Activator.CreateInstance(type)!;
        listeners.Operation = operation;
        return listeners;
    }

    /// <summary>What a copy of the control gets: the operation of the template, not the listeners of code.</summary>
    internal ControlEventBase OfTemplate() => Calling(GetType(), Operation);

    /// <summary>The component and method that <see cref="Operation"/> means for a control here.</summary>
    internal static (Component Component, MethodInfo Method)? Find(SceneObject from, string operation)
    {
        for (var at = from; at != null; at = at.Parent)
            foreach (var component in at.Components)
                if (component.GetType().GetMethods().FirstOrDefault(method => method.Name == operation && Fits(method)) is { } found) return (component, found);
        return null;

        static bool Fits(MethodInfo method) => method.GetParameters() is [] || method.GetParameters() is [{ ParameterType: var type }] && type == typeof(SceneObject);
    }

    protected void CallOperation(SceneObject from)
    {
        // A template that is being read, or a copy that is being filled, has values but nobody who answers to them yet.
        if (Operation.Length == 0 || from.World == null) return;
        if (Find(from, Operation) is not var (component, method))
        {
            from.World.Log.Error($"\"{from.FullPath}\" calls \"{Operation}\", which no component above it has");
            return;
        }
        method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, method.GetParameters().Length == 0 ? null : [from], null);
    }
}

/// <summary>Listeners in order. The list is fixed when the event begins, so one may remove itself, others or its control while it runs.</summary>
public sealed class ControlEvent : ControlEventBase
{
    Action[] listeners = [];

    public void Add(Action listener) => listeners = [.. listeners, listener];

    /// <summary>Removes the last listener that equals this one. Lambdas never equal each other: give a method.</summary>
    public void Remove(Action listener)
    {
        var index = Array.LastIndexOf(listeners, listener);
        if (index >= 0) listeners = [.. listeners[..index], .. listeners[(index + 1)..]];
    }

    /// <summary>Removes what code added. The template's operation stays.</summary>
    public void Clear() => listeners = [];

    public void Invoke(SceneObject from)
    {
        var now = listeners;
        CallOperation(from);
        foreach (var listener in now) listener();
    }
}

/// <summary>As <see cref="ControlEvent"/>, with a value.</summary>
public sealed class ControlEvent<T> : ControlEventBase
{
    Action<T>[] listeners = [];

    public void Add(Action<T> listener) => listeners = [.. listeners, listener];

    public void Remove(Action<T> listener)
    {
        var index = Array.LastIndexOf(listeners, listener);
        if (index >= 0) listeners = [.. listeners[..index], .. listeners[(index + 1)..]];
    }

    public void Clear() => listeners = [];

    public void Invoke(SceneObject from, T value)
    {
        var now = listeners;
        CallOperation(from);
        foreach (var listener in now) listener(value);
    }
}
