using System.Collections.Concurrent;

namespace Platform;

public sealed partial class World
{
    readonly List<Component> startQueue = [], destroyQueue = [], frameSteps = [];
    readonly List<(SceneObject Object, double Due)> dying = [];
    readonly ConcurrentQueue<Action> fromOtherThreads = new();
    bool settling;

    /// <summary>The number of this frame. The first one is 1.</summary>
    public int FrameNumber { get; private set; }

    /// <summary>
    /// Runs one frame. The rules depend on this order:
    /// clock, pointer and keys, results of other threads, settle, frame steps, tasks, tweens, figures, sight, tasks that wait for the end, settle, scene change.
    /// </summary>
    public void Frame(float seconds)
    {
        FrameNumber++;
        Clock.Advance(seconds);
        Input.Step();
        while (fromOtherThreads.TryDequeue(out var result)) Guarded(result, static result => result(), static _ => "a result from another thread");
        Log.TellExceptions();
        DestroyTheDue();
        Settle();
        StepComponents();
        Tasks.Step();
        Tweens.Step();
        StepFigures();
        Sight.Step();
        Tasks.StepEndOfFrame();
        Settle();
        ChangeScene();
        Input.EndFrame();
        Sound.Step(seconds);
    }

    /// <summary>Runs something on the main thread in the next frame. The one call of this class that any thread may make.</summary>
    public void OnMainThread(Action result) => fromOtherThreads.Enqueue(result);

    /// <summary>Does slow work on a worker thread, such as reading a folder on a network, so that neither the game nor its own files wait for it.</summary>
    /// <param name="then">Runs on the main thread with the result of the work. If the work fails, this does not run and the log tells the fault.</param>
    public void Beside<T>(Func<T> work, Action<T> then)
    {
        if (threads) Task.Run(Do);
        else Do();

        void Do()
        {
            try
            {
                var result = work();
                OnMainThread(() => then(result));
            }
            catch (Exception exception)
            {
                Log.Error("a job beside the game failed", exception);
            }
        }
    }

    /// <summary>Runs waiting start and destroy steps until none is left.</summary>
    internal void Settle()
    {
        if (settling) return;
        settling = true;
        try
        {
            for (int starts = 0, ends = 0; starts < startQueue.Count || ends < destroyQueue.Count;)
            {
                if (ends < destroyQueue.Count) destroyQueue[ends++].EndSteps();
                else startQueue[starts++].Start();
            }
        }
        finally
        {
            startQueue.Clear();
            destroyQueue.Clear();
            settling = false;
        }
    }

    internal void QueueStart(Component component) => startQueue.Add(component);
    internal void QueueDestroyStep(Component component) => destroyQueue.Add(component);
    internal void AddFrameStep(Component component) => frameSteps.Add(component);
    internal void DestroyLater(SceneObject doomed, float seconds) => dying.Add((doomed, Clock.Time + seconds));

    void StepComponents()
    {
        var gone = false;
        for (var i = 0; i < frameSteps.Count; i++)
        {
            if (frameSteps[i].Alive()) frameSteps[i].Frame();
            else gone = true;
        }
        if (gone) frameSteps.RemoveAll(static component => !component.Alive());
    }

    void DestroyTheDue()
    {
        for (var i = 0; i < dying.Count; i++)
            if (Clock.Reached(dying[i].Due)) dying[i].Object.Destroy();
        dying.RemoveAll(static entry => entry.Object.Destroyed);
    }

    /// <summary>Runs code of the game. An exception in it is logged, so that everything else goes on.</summary>
    /// <param name="what">Says for the log what the code was doing.</param>
    public void Guarded<T>(T subject, Action<T> action, Func<T, string> what)
    {
        try
        {
            action(subject);
        }
        catch (Exception exception) when (CatchFaults)
        {
            Log.Error(what(subject), exception);
        }
    }
}
