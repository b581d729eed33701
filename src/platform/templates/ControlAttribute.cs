namespace Platform;

/// <summary>
/// Binds a field to the object or component at a path below the component's object. The field is filled before the wake step,
/// and the build checks every template for it. In an array's path "{0}" stands for 0, 1, 2 … as long as they exist.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ControlAttribute(string path) : Attribute
{
    public string Path => path;

    /// <summary>True when templates may lack the control. The field then stays empty.</summary>
    public bool Optional { get; init; }
}

/// <summary>Marks a class whose instances belong to one component, such as a row of its settings. Templates write them as child elements, and each copy gets its own.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RecordAttribute : Attribute;
