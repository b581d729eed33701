namespace Platform;

/// <summary>
/// Binds a field to the object or component at a path below the component's object. The field is filled before the wake step,
/// and the build checks every template for it. In an array's path "{0}" stands for 0, 1, 2 … as long as they exist.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ControlAttribute(string path) : Attribute
{
    public string Path => path;

    /// <summary>The field may stay empty.</summary>
    public bool Optional { get; init; }
}

/// <summary>A class whose instances belong to one component: templates write them as child elements, and copies get their own.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RecordAttribute : Attribute;
