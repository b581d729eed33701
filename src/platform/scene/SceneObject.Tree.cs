namespace Platform;

public sealed partial class SceneObject
{
    readonly List<SceneObject> children = [];
    bool active = true;

    public SceneObject? Parent { get; private set; }

    /// <summary>The children in the order of drawing: the first lies behind the others. Loop over a copy, or from the end, where children may be destroyed.</summary>
    public IReadOnlyList<SceneObject> Children => children;

    public int ChildCount => children.Count;

    public SceneObject Child(int index) => children[index];

    /// <summary>True when the object itself is switched on. A switched-off object, with all below it, is not drawn, takes no touches, and gets no start or frame steps.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            Parent?.Box?.ContentChanged();
            World?.Changed();
            if (Parent is not { ActiveInScene: false }) RefreshActive();
        }
    }

    /// <summary>True when the object and everything above it is switched on.</summary>
    public bool ActiveInScene { get; private set; } = true;

    /// <summary>The object's position among its siblings, from 0. Setting it moves the object there.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.Box?.ContentChanged();
            World?.Changed();
        }
    }

    List<SceneObject> Siblings => Parent?.children ?? World?.roots ?? [this];

    /// <summary>Finds an object below this one by its path, such as "Canvas/Bg/Text", even if it is switched off. Null if there is none.</summary>
    public SceneObject? Find(string path)
    {
        if (path.Length == 0) return this;
        var at = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            SceneObject? next = null;
            foreach (var child in at.children)
                if (path.AsSpan(part).SequenceEqual(child.Name)) { next = child; break; }
            if (next == null) return null;
            at = next;
        }
        return at;
    }

    /// <summary>The first object below this one with this name; null if there is none. Each child comes before its own children.</summary>
    public SceneObject? FindBelow(string name)
    {
        foreach (var child in children)
        {
            if (child.Name == name) return child;
            if (child.FindBelow(name) is { } found) return found;
        }
        return null;
    }

    /// <summary>Moves the object under another parent, or to the root of the scene. It keeps its place in the world, or with keepLocal its place relative to the parent.</summary>
    public void SetParent(SceneObject? parent, bool keepLocal = false)
    {
        if (parent == Parent) return;
        for (var above = parent; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"\"{FullPath}\" cannot be moved below itself");
        var inWorld = Place.InWorld;
        if (Parent != null) Parent.Remove(this);
        else World?.RemoveRoot(this);
        if (parent != null) parent.Adopt(this);
        else World?.AddRoot(this);
        if (keepLocal) Place.Moved();
        else Place.InWorld = inWorld;
        if (parent?.World is { } world && World == null) world.Awaken(this);
        RefreshActive();
    }

    /// <summary>Adds a child, with its local position as it is. Does not wake the components of the child.</summary>
    internal void Adopt(SceneObject child)
    {
        child.Parent = this;
        children.Add(child);
        Box?.ContentChanged();
        World?.Changed();
    }

    void Remove(SceneObject child)
    {
        children.Remove(child);
        child.Parent = null;
        Box?.ContentChanged();
        World?.Changed();
    }

    /// <summary>This object and all below it, parents before children, in the order of the tree.</summary>
    internal List<SceneObject> SelfAndBelow()
    {
        var all = new List<SceneObject> { this };
        for (var i = 0; i < children.Count; i++) children[i].AddBelow(all);
        return all;
    }

    void AddBelow(List<SceneObject> all)
    {
        all.Add(this);
        for (var i = 0; i < children.Count; i++) children[i].AddBelow(all);
    }

    internal void RefreshActive()
    {
        var now = active && Parent is not { ActiveInScene: false };
        if (ActiveInScene != now)
        {
            ActiveInScene = now;
            if (World != null)
                foreach (var component in components.ToArray()) component.RefreshOn();
        }
        foreach (var child in children.ToArray()) child.RefreshActive();
    }
}
