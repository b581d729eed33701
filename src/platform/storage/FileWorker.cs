namespace Platform;

/// <summary>
/// Reads and writes files beside the game, one job after the other, and hands what they yield to the main thread.
/// The world ends only when the last job is done. Without a window a job runs at once, so that tests need not wait for it.
/// </summary>
public sealed class FileWorker
{
    readonly World world;
    readonly bool beside;
    Task last = Task.CompletedTask;

    internal FileWorker(World world, bool beside) => (this.world, this.beside) = (world, beside);

    /// <param name="work">Touches nothing but its own data and the disk.</param>
    /// <param name="then">Runs on the main thread, in the next frame, with what the work yields. Not after a fault, which the log tells.</param>
    public void Run<T>(Func<T> work, Action<T> then) => Begin(() =>
    {
        var result = work();
        world.OnMainThread(() => then(result));
    });

    /// <param name="then">Runs on the main thread when the work is over, after a fault, too.</param>
    public void Run(Action work, Action? then = null) => Begin(() =>
    {
        try
        {
            work();
        }
        finally
        {
            if (then != null) world.OnMainThread(then);
        }
    });

    void Begin(Action job)
    {
        if (beside) last = last.ContinueWith(_ => Do(), CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);
        else Do();

        void Do()
        {
            try
            {
                job();
            }
            catch (Exception exception)
            {
                world.Log.Error("a file job failed", exception);
            }
        }
    }

    internal void Finish() => last.Wait();
}
