namespace Platform;

/// <summary>
/// Reads and writes files on a worker thread, one job after the other, and hands the results to the main thread.
/// The world ends only when the last job is done. In tests each job runs at once, so that they need not wait for it.
/// </summary>
public sealed class FileWorker
{
    readonly World world;
    readonly bool beside;
    Task last = Task.CompletedTask;

    internal FileWorker(World world, bool beside) => (this.world, this.beside) = (world, beside);

    /// <param name="work">The job. It may use only its own data and the disk, because it runs on the worker thread.</param>
    /// <param name="then">Runs on the main thread, in the next frame, with the result of the job. After a fault it does not run; the log tells the fault.</param>
    public void Run<T>(Func<T> work, Action<T> then) => Begin(() =>
    {
        var result = work();
        world.OnMainThread(() => then(result));
    });

    /// <param name="then">Runs on the main thread when the job is over, even if it failed.</param>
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
