using System.Numerics;

namespace Platform;

/// <summary>
/// A named node of a scene. It has a place, children and components that give it behaviour.
/// An object without a <see cref="World"/> does nothing: templates consist of such objects.
/// </summary>
public sealed partial class SceneObject
{
    readonly List<Component> components = [];
    bool movesAlone;

    public SceneObject(string name)
    {
        Name = name;
        Place = new Place(this);
    }

    public string Name { get; set; }

    /// <summary>A word by which code recognises what the object is for.</summary>
    public string Tag { get; set; } = "";

    public Place Place { get; }

    /// <summary>The object's rectangle on a canvas; null for objects of the board.</summary>
    public Box? Box { get; private set; }

    /// <summary>The world in which the object lives; null while it is only a part of a template.</summary>
    public World? World { get; internal set; }

    /// <summary>True after <see cref="Destroy()"/>. Other code asks <see cref="AliveExtensions.Alive(SceneObject?)"/>, which also takes null.</summary>
    internal bool Destroyed { get; private set; }

    /// <summary>
    /// True for an object on a canvas that moves now and then while all else stands still, such as a sign that beckons. Then only its surroundings are drawn anew.
    /// It must not hold a canvas with an order of its own.
    /// </summary>
    public bool MovesAlone
    {
        get => movesAlone;
        set
        {
            movesAlone = value;
            World?.Changed();
        }
    }

    /// <summary>Tells the world that this object or something in it looks different.</summary>
    internal void Changed()
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.MovesAlone)
            {
                World?.MovedAlone();
                return;
            }
        World?.Changed();
    }

    /// <summary>Gives the object a rectangle of 100 x 100 units, unless it has one already.</summary>
    public Box AddBox() => Box ??= new Box(this);

    public IReadOnlyList<Component> Components => components;

    /// <summary>The first component of this type on this object; null if there is none.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    /// <summary>The component at the end of a path such as "Canvas/Bg/btnok". If there is none, the exception names path and type.</summary>
    public T Get<T>(string path) where T : class =>
        Find(path)?.Get<T>() ?? throw new InvalidOperationException($"\"{FullPath}\" has no {typeof(T).Name} at \"{path}\"");

    /// <summary>All components of this type on this object, in the order in which they were added.</summary>
    public IEnumerable<T> GetAll<T>() where T : class => components.OfType<T>().ToArray();

    /// <summary>The first component of this type on this object or below it, switched-off objects included. Null if there is none.</summary>
    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetBelow<T>() is { } found) return found;
        return null;
    }

    /// <summary>All components of this type on this object and below it, parents first.</summary>
    public IEnumerable<T> GetAllBelow<T>() where T : class => SelfAndBelow().SelectMany(o => o.components.OfType<T>()).ToArray();

    /// <summary>The first component of this type on this object, or on its nearest ancestor that has one. Null if there is none.</summary>
    public T? GetUpwards<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Adds a component. In a living object its wake step runs in this call, and its start step before the next frame step.</summary>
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
        // Everything that is drawn on a canvas needs a rectangle, whether a template or code has made it.
        if (component is Graphic or Canvas) AddBox();
    }

    internal void Detach(Component component) => components.Remove(component);

    /// <summary>Removes the object from the scene at once. Its destroy steps run later in the frame; code of the object that is just running goes on to its end.</summary>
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

    /// <summary>Destroys the object after some seconds. Until then it lives, moves and is drawn as before.</summary>
    public void Destroy(float seconds)
    {
        if (seconds <= 0) Destroy();
        else World?.DestroyLater(this, seconds);
    }

    /// <param name="from">The first child to destroy. Those before it stay.</param>
    public void DestroyChildren(int from = 0)
    {
        for (var i = children.Count - 1; i >= from; i--) children[i].Destroy();
    }

    /// <summary>The names from the root to this object, for messages.</summary>
    public string FullPath => Parent == null ? Name : $"{Parent.FullPath}/{Name}";

    public override string ToString() => FullPath;
}

/// <summary>
/// Tells whether an object or a component still exists. C# keeps the reference to a destroyed one, so a comparison with null does not tell.
/// </summary>
public static class AliveExtensions
{
    public static bool Alive([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { Destroyed: false };

    public static bool Alive([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this Component? component) => component is { Removed: false } && component.Object.Alive();
}
