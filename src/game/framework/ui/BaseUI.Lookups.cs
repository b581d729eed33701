namespace vorn.UI;

public abstract partial class BaseUI
{
    /// <summary>Finds a child by its path, or with <c>recursive</c> the first object anywhere below that has exactly this name. Null if there is none.</summary>
    public static SceneObject? Find(SceneObject parent, string name, bool recursive = false) =>
        recursive ? parent.FindBelow(name) : parent.Find(name);

    /// <summary>The component at a path; if there is none, the one on the first object anywhere below that has this name.</summary>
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

    /// <summary>Adds a click listener to the first button with this name, anywhere below the root.</summary>
    [Outside] public static void registButtonEvent(SceneObject root, string name, Action action) =>
        FindCompontent<Button>(root, name, recursive: true)?.Click.Add(action);

    /// <summary>Adds a click listener to the button at a path.</summary>
    [Outside] public static void registButtonEventByPath(SceneObject root, string path, Action action) =>
        FindCompontent<Button>(root, path)?.Click.Add(action);
}
