/*
 * Copies a tree in two passes that share the dictionary "twins", which leads from each original
 * object or component to its copy. CopyObject first builds all objects with empty components; then
 * CopyValues fills the components, and CopyValue replaces references by looking them up in
 * "twins".
 */
using System.Collections;
using System.Reflection;

namespace Platform;

/// <summary>
/// Copies a tree of scene objects, from a template or from a scene: names, places, boxes, and components with their public values.
/// References to objects inside the tree lead to their copies in the new one. Listeners that code added are not copied.
/// </summary>
static class TreeCopy
{
    public static SceneObject Of(SceneObject original)
    {
        original.World?.Layout.Settle();
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = CopyObject(original, twins);
        // Values wait until all twins exist, because a component may refer to an object that comes
        // later in the tree. Nothing may be added to "twins" inside this loop, since that would
        // break the enumeration.
        foreach (var (from, to) in twins)
            if (from is Component component) CopyValues(component, (Component)to, twins);
        return copy;
    }

    static SceneObject CopyObject(SceneObject original, Dictionary<object, object> twins)
    {
        var copy = new SceneObject(original.Name) { Tag = original.Tag };
        twins[original] = copy;
        if (original.Box is { } box) copy.AddBox().TakeOver(box);
        copy.Place.LocalScale = original.Place.LocalScale;
        copy.Place.LocalTurn = original.Place.LocalTurn;
        copy.Place.LocalPosition = original.Place.LocalPosition;
        // Set after LocalPosition, so that the box's own position has the last word.
        if (original.Box != null) copy.Box!.Position = original.Box.Position;
        foreach (var component in original.Components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            copy.Attach(twin);
            twins[component] = twin;
        }
        foreach (var child in original.Children) copy.Adopt(CopyObject(child, twins));
        copy.Active = original.Active;
        return copy;
    }

    static void CopyValues(Component from, Component to, Dictionary<object, object> twins)
    {
        to.Enabled = from.Enabled;
        var members = Members.Of(from.GetType());
        foreach (var member in members.All) member.Set(to, CopyValue(member.Get(from), twins));
        if (from is IPlaysFigure figure) ((IPlaysFigure)to).Player.TakeOver(figure.Player);
        // Private control fields are not among members.All, so they are bound separately on the
        // copy.
        foreach (var (field, control) in members.Controls) Controls.Bind(to, field, control);
    }

    static object? CopyValue(object? value, Dictionary<object, object> twins)
    {
        switch (value)
        {
            case null or string or ValueType:
                return value;
            case SceneObject or Component:
                // An object outside the copied tree has no twin, so the copy refers to the same
                // one as the original.
                return twins.GetValueOrDefault(value, value);
            case ControlEventBase listeners:
                return listeners.OfTemplate();
            case Array array:
                var items = (Array)array.Clone();
                for (var i = 0; i < items.Length; i++) items.SetValue(CopyValue(array.GetValue(i), twins), i);
                return items;
            case IList list when list.GetType().IsGenericType && list.GetType().GetGenericTypeDefinition() == typeof(List<>):
                var copy = (IList)Activator.CreateInstance(list.GetType())!;
                foreach (var item in list) copy.Add(CopyValue(item, twins));
                return copy;
        }
        var type = value.GetType();
        // Only classes marked with RecordAttribute are copied in depth; the copy shares other
        // objects with the original. Records are not entered in "twins", so two members that share
        // one record get a copy each.
        if (type.GetCustomAttribute<RecordAttribute>() == null) return value;
        var twin = Activator.CreateInstance(type)!;
        foreach (var member in Members.Of(type).All) member.Set(twin, CopyValue(member.Get(value), twins));
        return twin;
    }
}
