namespace Native;

/// <summary>
/// Takes pictures ahead of time on a few threads that stand back behind all others: frames are drawn by all cores too, and must
/// not wait for these.
/// </summary>
sealed class FilmWorkers
{
    static readonly int most = Math.Max(1, Environment.ProcessorCount / 4);

    readonly Lock entry = new();
    readonly Queue<Action> jobs = new();
    int running;

    public void Add(Action job)
    {
        lock (entry)
        {
            jobs.Enqueue(job);
            if (running == most) return;
            running++;
        }
        // Whoever starts a thread waits until it runs, which takes half a frame where all cores are busy.
        Task.Run(new Thread(Work) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "films" }.Start);
    }

    void Work()
    {
        while (Next() is { } job) job();
    }

    /// <summary>None: the thread that asked has left, and the next job starts another.</summary>
    Action? Next()
    {
        lock (entry)
        {
            if (jobs.TryDequeue(out var job)) return job;
            running--;
            return null;
        }
    }
}
