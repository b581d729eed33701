namespace Platform;

public sealed partial class World
{
    internal readonly List<SceneObject> roots = [];

    /// <summary>The objects without a parent, in the order in which they were added.</summary>
    public IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>Makes an empty object at the root of the scene, or below a parent.</summary>
    public SceneObject New(string name, SceneObject? parent = null) => Enter(new SceneObject(name), parent);

    /// <summary>Makes an instance of the template at this path. Null, with a line in the log, when there is no such template.</summary>
    public SceneObject? Create(string template, SceneObject? parent = null) =>
        Resources.Template(template) is { } found ? Create(found, parent) : null;

    /// <summary>Makes an instance of a template. Its wake steps have run when this returns; its start steps run later in the frame.</summary>
    public SceneObject Create(ObjectTemplate template, SceneObject? parent = null) => Copy(template.Root, parent);

    /// <summary>Copies a living object or a part of a template: its present state and its children, without the listeners that code added.</summary>
    public SceneObject Copy(SceneObject original, SceneObject? parent = null)
    {
        var copy = TreeCopy.Of(original);
        copy.Name = original.Name + "(Clone)";
        return Enter(copy, parent);
    }

    /// <summary>The first active object with this name, anywhere in the scene. "Canvas/teachPanel" finds a "teachPanel" right below a "Canvas". Null when there is none.</summary>
    public SceneObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        var (name, rest) = slash > 0 ? (path[..slash], path[(slash + 1)..]) : (path, "");
        foreach (var root in roots)
            if (Find(root, name, rest) is { } found) return found;
        return null;
    }

    /// <summary>The first component of this type on an active object, anywhere in the scene. Null when there is none.</summary>
    public T? Find<T>() where T : class => FindAll<T>().FirstOrDefault();

    /// <summary>All components of this type on active objects, in the order of the tree.</summary>
    public IEnumerable<T> FindAll<T>() where T : class
    {
        foreach (var root in roots.ToArray())
            foreach (var at in root.SelfAndBelow())
                if (at.ActiveInScene)
                    foreach (var component in at.Components)
                        if (component is T found) yield return found;
    }

    static SceneObject? Find(SceneObject at, string name, string rest)
    {
        if (!at.ActiveInScene) return null;
        if (at.Name == name && at.Find(rest) is { ActiveInScene: true } meant) return meant;
        foreach (var child in at.Children)
            if (Find(child, name, rest) is { } found) return found;
        return null;
    }

    SceneObject Enter(SceneObject newcomer, SceneObject? parent)
    {
        if (parent != null) parent.Adopt(newcomer);
        else AddRoot(newcomer);
        newcomer.RefreshActive();
        Awaken(newcomer);
        // The parent may have been destroyed already, by a click that closed its screen and then went on filling it. What is added to it is destroyed, too.
        if (parent is { Destroyed: true }) newcomer.Destroy();
        return newcomer;
    }

    /// <summary>Runs the wake steps of the whole tree, then the enable steps of what is switched on.</summary>
    internal void Awaken(SceneObject tree)
    {
        var all = tree.SelfAndBelow();
        foreach (var at in all) at.World = this;
        foreach (var at in all)
            foreach (var component in at.Components.ToArray()) component.Wake();
        foreach (var at in all)
            if (at.Alive())
                foreach (var component in at.Components.ToArray()) component.RefreshOn();
        Changed();
    }

    internal void AddRoot(SceneObject root)
    {
        roots.Add(root);
        root.World = this;
        Changed();
    }

    internal void RemoveRoot(SceneObject root)
    {
        roots.Remove(root);
        kept.Remove(root);
        Changed();
    }
}
