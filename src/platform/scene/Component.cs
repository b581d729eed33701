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

    /// <summary>The component's own switch.</summary>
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

    /// <summary>Whether the component works: switched on itself, on an object that is active up to the root.</summary>
    public bool On => enabled && !Removed && Object is { ActiveInScene: true, Destroyed: false };

    internal bool Removed { get; private set; }
    internal bool Started { get; private set; }

    protected virtual void WakeStep() { }
    protected virtual void EnableStep() { }
    protected virtual void StartStep() { }
    protected virtual void FrameStep() { }
    protected virtual void DestroyStep() { }

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Runs a task at once up to its first wait. It ends with this component.</summary>
    public ResumableTask Run(IEnumerator<Wait> steps)
    {
        var task = new ResumableTask(this, steps);
        if (!this.Alive() || Object.World is not { } world) return task;
        (tasks ??= []).Add(task);
        world.Tasks.Start(task);
        return task;
    }

    /// <summary>Does something after so many seconds, unless the component is gone by then.</summary>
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

    /// <summary>Removes this component alone, as if its object were destroyed.</summary>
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

    /// <summary>Runs the enable step when the component has just come to work, and asks for its start the first time.</summary>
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

    /// <summary>Runs the start step, unless the component was switched off since it was asked for; then the next switching on asks again.</summary>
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

    /// <summary>A fault in one component is logged and does not stop the others. Tests hear of it through the log.</summary>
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

    /// <summary>What cannot be drawn is switched off after one line in the log; everything else is still seen.</summary>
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
