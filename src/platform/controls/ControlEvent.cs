using System.Reflection;

namespace Platform;

/// <summary>What templates can write into a control's event: the name of a method of the screen around it.</summary>
public abstract class ControlEventBase
{
    /// <summary>The name of a public method, called on the nearest component upwards that has it. Empty for none.</summary>
    protected internal string Operation { get; private set; } = "";

    internal static ControlEventBase Calling(Type type, string operation)
    {
        var listeners = (ControlEventBase)Activator.CreateInstance(type)!;
        listeners.Operation = operation;
        return listeners;
    }

    /// <summary>Makes the event for a copy of the control. It keeps the method that the template names, but no listeners that code added.</summary>
    internal ControlEventBase OfTemplate() => Calling(GetType(), Operation);

    /// <summary>Finds the component and method that <see cref="Operation"/> means for a control at this place. Null when no component has it.</summary>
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
        // A template that is being read, or a copy that is being filled, has no screen around it yet that could be called.
        if (Operation.Length == 0 || from.World == null) return;
        if (Find(from, Operation) is not var (component, method))
        {
            from.World.Log.Error($"\"{from.FullPath}\" calls \"{Operation}\", which no component above it has");
            return;
        }
        method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, method.GetParameters().Length == 0 ? null : [from], null);
    }
}

/// <summary>Calls its listeners in the order in which they were added. A listener may remove itself, others or the control: the present call still reaches all.</summary>
public sealed class ControlEvent : ControlEventBase
{
    Action[] listeners = [];

    public void Add(Action listener) => listeners = [.. listeners, listener];

    /// <summary>Removes the last listener that equals this one. Two lambdas are never equal, so only a method can be removed.</summary>
    public void Remove(Action listener)
    {
        var index = Array.LastIndexOf(listeners, listener);
        if (index >= 0) listeners = [.. listeners[..index], .. listeners[(index + 1)..]];
    }

    /// <summary>Removes the listeners that code added. The method that the template names stays.</summary>
    public void Clear() => listeners = [];

    public void Invoke(SceneObject from)
    {
        var now = listeners;
        CallOperation(from);
        foreach (var listener in now) listener();
    }
}

/// <summary>A <see cref="ControlEvent"/> that hands its listeners a value.</summary>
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
