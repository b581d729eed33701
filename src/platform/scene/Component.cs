using System.Reflection;

namespace Platform;

/// <summary>
/// Gives a scene object behaviour. Its steps run in this order: wake, inside the call that creates it, on switched-off objects too;
/// enable, each time it gets switched on; start, once, before its first frame; frame; destroy.
/// </summary>
public abstract class Component
{
    static readonly Dictionary<Type, bool> frameSteps = [];

    bool enabled = true, awake, on, startAsked;
    List<ResumableTask>? tasks;

    public SceneObject Object { get; internal set; } = null!;
    public Place Place => Object.Place;
    public string Name => Object.Name;

    /// <summary>True when the component itself is switched on. Whether it really works also depends on its object: see <see cref="On"/>.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (awake) RefreshOn();
            Object?.World?.Changed();
        }
    }

    /// <summary>True when the component works: it is switched on, and so are its object and all objects above.</summary>
    public bool On => enabled && !Removed && Object is { ActiveInScene: true, Destroyed: false };

    internal bool Removed { get; private set; }
    internal bool Started { get; private set; }

    protected virtual void WakeStep() { }
    protected virtual void EnableStep() { }
    protected virtual void StartStep() { }
    protected virtual void FrameStep() { }
    protected virtual void DestroyStep() { }

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Starts a task, which runs at once up to its first wait. It is stopped when this component is destroyed.</summary>
    public ResumableTask Run(IEnumerator<Wait> steps)
    {
        var task = new ResumableTask(this, steps);
        if (!this.Alive() || Object.World is not { } world) return task;
        (tasks ??= []).Add(task);
        world.Tasks.Start(task);
        return task;
    }

    /// <summary>Runs an action after some seconds, unless the component is destroyed before.</summary>
    public ResumableTask After(float seconds, Action action)
    {
        return Run(Later());

        IEnumerator<Wait> Later()
        {
            yield return Wait.Seconds(seconds);
            action();
        }
    }

    public void StopTasks()
    {
        if (tasks == null) return;
        foreach (var task in tasks.ToArray()) task.Stop();
    }

    /// <summary>Removes this component with its tasks and its destroy step. The object and its other components stay.</summary>
    public void Remove()
    {
        if (Removed) return;
        Removed = true;
        StopTasks();
        Object.Detach(this);
        Object.World?.QueueDestroyStep(this);
        Object.World?.Changed();
    }

    internal void Forget(ResumableTask task) => tasks?.Remove(task);

    internal void Wake()
    {
        if (awake) return;
        awake = true;
        if (this is ISeen) Object.World!.Sight.Add(this);
        Guarded(static component => component.WakeStep(), nameof(WakeStep));
    }

    /// <summary>Runs the enable step when the component has just been switched on. The first time its start step is asked for, too.</summary>
    internal void RefreshOn()
    {
        if (on == On || !awake) return;
        on = On;
        if (!on)
        {
            if (!Started) startAsked = false;
            return;
        }
        Guarded(static component => component.EnableStep(), nameof(EnableStep));
        if (Started || startAsked || !On) return;
        startAsked = true;
        Object.World!.QueueStart(this);
    }

    /// <summary>Runs the start step. If the component was switched off after asking for it, nothing happens until it is switched on again.</summary>
    internal void Start()
    {
        if (Started || !On) return;
        Started = true;
        if (HasFrameStep) Object.World!.AddFrameStep(this);
        Guarded(static component => component.StartStep(), nameof(StartStep));
    }

    internal void Frame()
    {
        if (On) Guarded(static component => component.FrameStep(), nameof(FrameStep));
    }

    internal void EndSteps()
    {
        if (awake) Guarded(static component => component.DestroyStep(), nameof(DestroyStep));
    }

    /// <summary>Runs a step of the component. A fault in it is logged, so that the other components go on. Tests find it in the log.</summary>
    void Guarded(Action<Component> step, string name)
    {
        try
        {
            step(this);
        }
        catch (Exception exception) when (Object.World is { CatchFaults: true } world)
        {
            world.Log.Error($"{GetType().Name}.{name} of \"{Object.FullPath}\"", exception);
        }
    }

    /// <summary>Switches off a component that cannot be drawn, with one line in the log, so that everything else is still drawn.</summary>
    internal void GiveUpDrawing(Exception fault)
    {
        Object.World!.Log.Error($"{GetType().Name} of \"{Object.FullPath}\" cannot be drawn", fault);
        Enabled = false;
    }

    bool HasFrameStep
    {
        get
        {
            var type = GetType();
            if (!frameSteps.TryGetValue(type, out var has))
                frameSteps[type] = has = type.GetMethod(nameof(FrameStep), BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
            return has;
        }
    }
}
