/*
 * Runs iterator methods in slices, each ending at the wait they yield. TaskRunner.Start runs the
 * first slice at once. After that, Step resumes tasks whose wait is over, and StepEndOfFrame
 * resumes those waiting for the end of the frame, then drops stopped tasks from the list. After a
 * slice that leaves it running, a task records its wait, the frame and the due time, from which
 * WaitIsOver decides.
 */
namespace Platform;

/// <summary>A method that can wait and then goes on, over several frames. It ends by itself, by <see cref="Stop"/>, or with the component that started it.</summary>
public sealed class ResumableTask
{
    readonly IEnumerator<Wait> steps;
    Wait? wait;
    double due;
    int waitFrame;
    bool stepping;

    internal ResumableTask(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        this.steps = steps;
    }

    public Component Owner { get; }
    public bool Running { get; private set; }

    public void Stop()
    {
        if (!Running) return;
        Running = false;
        Owner.Forget(this);
        // A task that stops itself is still running its own step. Its iterator may only be closed after that.
        if (!stepping) steps.Dispose();
    }

    internal bool AtEndOfFrame => wait is { Why: Wait.Reason.EndOfFrame };

    internal void Begin(World world)
    {
        Running = true;
        Step(world);
    }

    /// <summary>
    /// The frame check must come first: it holds back a task that yielded in this frame even if its
    /// condition is already true or its time is zero.
    /// </summary>
    internal bool WaitIsOver(World world) => wait!.Why switch
    {
        _ when world.FrameNumber == waitFrame => false,
        Wait.Reason.Seconds => world.Clock.Reached(due),
        Wait.Reason.RealSeconds => world.Clock.RealReached(due),
        Wait.Reason.Frame => true,
        Wait.Reason.Until => Holds(wait.Condition!, world),
        Wait.Reason.Tween => !wait.Tween!.Running,
        Wait.Reason.Task => !wait.Task!.Running,
        _ => false,
    };

    /// <summary>
    /// When a caught fault ends the task, false keeps the runner from stepping its closed iterator.
    /// </summary>
    bool Holds(Func<bool> condition, World world)
    {
        try
        {
            return condition();
        }
        catch (Exception exception) when (world.CatchFaults)
        {
            LogFault(world, exception);
            Stop();
            return false;
        }
    }

    void LogFault(World world, Exception exception) => world.Log.Error($"a task of {Owner.GetType().Name} on \"{Owner.Object.FullPath}\"", exception);

    internal void Step(World world)
    {
        stepping = true;
        var goesOn = false;
        try
        {
            goesOn = steps.MoveNext();
        }
        catch (Exception exception) when (world.CatchFaults)
        {
            LogFault(world, exception);
        }
        finally
        {
            stepping = false;
            // This also runs when an uncaught exception passes through, so the task ends then too.
            if (!goesOn) Stop();
        }
        if (!Running)
        {
            steps.Dispose();
            return;
        }
        wait = steps.Current ?? Wait.Frame;
        waitFrame = world.FrameNumber;
        // At game time 10, a wait of 0.5 seconds is due at 10.5. Only the two timed waits read
        // this.
        due = (wait.Why == Wait.Reason.RealSeconds ? world.Clock.RealTime : world.Clock.Time) + wait.Length;
    }

    public override string ToString() => $"{Owner.GetType().Name} on \"{Owner.Object.FullPath}\": {steps.GetType().Name} waits for {wait?.Why}";
}

/// <summary>All running tasks of a world, in the order in which they were started.</summary>
sealed class TaskRunner(World world)
{
    readonly List<ResumableTask> tasks = [];

    public IEnumerable<ResumableTask> Running => tasks.Where(task => task.Running);

    public void Start(ResumableTask task)
    {
        tasks.Add(task);
        task.Begin(world);
    }

    public void Step()
    {
        // Tasks started during the loop land behind this count; Start has already run their first
        // slice.
        var count = tasks.Count;
        for (var i = 0; i < count; i++)
            if (tasks[i] is { Running: true, AtEndOfFrame: false } task && task.WaitIsOver(world)) task.Step(world);
    }

    public void StepEndOfFrame()
    {
        var count = tasks.Count;
        // Without a frame check, a task that yielded this wait during Step goes on in the same
        // frame.
        for (var i = 0; i < count; i++)
            if (tasks[i] is { Running: true, AtEndOfFrame: true } task) task.Step(world);
        tasks.RemoveAll(static task => !task.Running);
    }
}
