using System.Numerics;

namespace Platform;

/// <summary>
/// A named node of a scene. It has a place, children and components that give it behaviour.
/// Without a <see cref="World"/> it sleeps: that is what an object template is made of.
/// </summary>
public sealed partial class SceneObject
{
    readonly List<Component> components = [];

    public SceneObject(string name)
    {
        Name = name;
        Place = new Place(this);
    }

    public string Name { get; set; }

    /// <summary>A word that tells code what the object is for.</summary>
    public string Tag { get; set; } = "";

    public Place Place { get; }

    /// <summary>The object's rectangle on a canvas. Objects of the board have none.</summary>
    public Box? Box { get; private set; }

    /// <summary>The world in which the object lives; none while it sleeps in a template.</summary>
    public World? World { get; internal set; }

    /// <summary>Set once, by <see cref="Destroy()"/>. Ask <see cref="AliveExtensions.Alive(SceneObject?)"/>.</summary>
    internal bool Destroyed { get; private set; }

    /// <summary>Gives the object a rectangle of its own, 100 x 100 unless it has one.</summary>
    public Box AddBox() => Box ??= new Box(this);

    public IReadOnlyList<Component> Components => components;

    /// <summary>The first component of a kind on this object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    /// <summary>The component at the end of a path such as "Canvas/Bg/btnok"; a fault with names where there is none.</summary>
    public T Get<T>(string path) where T : class =>
        Find(path)?.Get<T>() ?? throw new InvalidOperationException($"\"{FullPath}\" has no {typeof(T).Name} at \"{path}\"");

    /// <summary>All components of a kind on this object, in the order in which they were added.</summary>
    public IEnumerable<T> GetAll<T>() where T : class => components.OfType<T>().ToArray();

    /// <summary>The first component of a kind on this object or below, switched-off objects included.</summary>
    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetBelow<T>() is { } found) return found;
        return null;
    }

    /// <summary>All components of a kind on this object and below, parents first.</summary>
    public IEnumerable<T> GetAllBelow<T>() where T : class => SelfAndBelow().SelectMany(o => o.components.OfType<T>()).ToArray();

    /// <summary>The first component of a kind on this object or the nearest ancestor that has one.</summary>
    public T? GetUpwards<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Adds a component. On a living object it wakes in this call and starts before the next frame step.</summary>
    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        Attach(component);
        if (World != null)
        {
            component.Wake();
            component.RefreshOn();
            if (Destroyed) component.Remove();
        }
        return component;
    }

    internal void Attach(Component component)
    {
        component.Object = this;
        components.Add(component);
        // What is drawn on a canvas has a rectangle, whether a template or code made it.
        if (component is Graphic or Canvas) AddBox();
    }

    internal void Detach(Component component) => components.Remove(component);

    /// <summary>Takes the object out of the tree at once. Its destroy steps run when the frame settles; running code goes on to its end.</summary>
    public void Destroy()
    {
        if (Destroyed) return;
        var world = World;
        if (Parent != null) Parent.Remove(this);
        else world?.RemoveRoot(this);
        foreach (var gone in SelfAndBelow())
        {
            gone.Destroyed = true;
            foreach (var component in gone.components)
            {
                component.StopTasks();
                world?.QueueDestroyStep(component);
            }
        }
    }

    /// <summary>Destroys the object after so many seconds. Until then it lives, moves and is drawn as before.</summary>
    public void Destroy(float seconds)
    {
        if (seconds <= 0) Destroy();
        else World?.DestroyLater(this, seconds);
    }

    public void DestroyChildren()
    {
        for (var i = children.Count - 1; i >= 0; i--) children[i].Destroy();
    }

    /// <summary>The names from the root to this object, for messages.</summary>
    public string FullPath => Parent == null ? Name : $"{Parent.FullPath}/{Name}";

    public override string ToString() => FullPath;
}

/// <summary>
/// Objects that others may destroy are asked this way. C# keeps the reference to a destroyed object, so a comparison with null says nothing.
/// </summary>
public static class AliveExtensions
{
    public static bool Alive([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { Destroyed: false };

    public static bool Alive([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this Component? component) => component is { Removed: false } && component.Object.Alive();
}
