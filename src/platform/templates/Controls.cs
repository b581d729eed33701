using System.Globalization;
using System.Reflection;

namespace Platform;

/// <summary>Fills fields marked with <see cref="ControlAttribute"/>, and reports controls that a template lacks.</summary>
public static class Controls
{
    internal static void Bind(Component component, FieldInfo field, ControlAttribute control) =>
        field.SetValue(component, Resolve(component, field.FieldType, control.Path));

    /// <summary>Lists the controls that a component needs and its template lacks, one sentence for each field.</summary>
    public static IEnumerable<string> Missing(Component component)
    {
        foreach (var (field, control) in Members.Of(component.GetType()).Controls)
        {
            if (control.Optional) continue;
            var found = Resolve(component, field.FieldType, control.Path);
            if (found is null or Array { Length: 0 })
                yield return $"{field.DeclaringType!.Name}.{field.Name} needs a {(field.FieldType.GetElementType() ?? field.FieldType).Name} at \"{control.Path}\"";
        }
    }

    /// <summary>Paths of a component's controls on which several siblings have the same name, so that code may get the wrong one.</summary>
    public static IEnumerable<string> Ambiguous(Component component)
    {
        foreach (var (field, control) in Members.Of(component.GetType()).Controls)
        {
            if (field.FieldType.IsArray) continue;
            for (var at = component.Object.Find(control.Path); at != null && at != component.Object; at = at.Parent)
                if (at.Parent!.Children.Count(child => child.Name == at.Name) > 1) yield return control.Path;
        }
    }

    /// <summary>Lists the methods that a control calls by name although no component above it has them.</summary>
    public static IEnumerable<string> UnknownOperations(Component component)
    {
        foreach (var member in Members.Of(component.GetType()).All)
            if (member.Get(component) is ControlEventBase { Operation: { Length: > 0 } operation } && ControlEventBase.Find(component.Object, operation) == null) yield return operation;
    }

    static object? Resolve(Component component, Type type, string path)
    {
        if (!type.IsArray) return Resolve(component.Object, type, path);
        var found = new List<object>();
        while (Resolve(component.Object, type.GetElementType()!, string.Format(CultureInfo.InvariantCulture, path, found.Count)) is { } next) found.Add(next);
        var array = Array.CreateInstance(type.GetElementType()!, found.Count);
        for (var i = 0; i < found.Count; i++) array.SetValue(found[i], i);
        return array;
    }

    internal static object? Resolve(SceneObject from, Type type, string path)
    {
        var target = from.Find(path);
        return type == typeof(SceneObject) ? target : target?.Components.FirstOrDefault(type.IsInstanceOfType);
    }
}
