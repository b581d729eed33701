namespace vorn.UI;

public abstract partial class BaseUI
{
    /// <summary>The child at a path; or, searching deep, the first descendant of exactly this name.</summary>
    public static SceneObject? Find(SceneObject parent, string name, bool recursive = false) =>
        recursive ? parent.FindBelow(name) : parent.Find(name);

    /// <summary>The component at a path, else on the first descendant of this name that carries one.</summary>
    [Outside] public static T? FindCompontent<T>(SceneObject parent, string name, bool recursive = false) where T : class
    {
        if (!recursive && parent.Find(name)?.Get<T>() is { } there) return there;
        foreach (var child in parent.Children)
        {
            if (child.Name == name && child.Get<T>() is { } found) return found;
            if (FindCompontent<T>(child, name, recursive: true) is { } below) return below;
        }
        return null;
    }

    /// <summary>Adds a click listener to the first button of a name.</summary>
    [Outside] public static void registButtonEvent(SceneObject root, string name, Action action) =>
        FindCompontent<Button>(root, name, recursive: true)?.Click.Add(action);

    /// <summary>Adds a click listener to the button at a path.</summary>
    [Outside] public static void registButtonEventByPath(SceneObject root, string path, Action action) =>
        FindCompontent<Button>(root, path)?.Click.Add(action);
}
