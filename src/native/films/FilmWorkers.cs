namespace Native;

/// <summary>
/// Draws pictures ahead of time on a few threads of low priority: all cores also draw the frames, which must not wait for these threads.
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
        // Starting a thread takes half a frame where all cores are busy, so another task waits for it.
        Task.Run(new Thread(Work) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "films" }.Start);
    }

    void Work()
    {
        while (Next() is { } job) job();
    }

    /// <summary>The next job for a worker thread. <c>null</c> if there is none: the thread ends, and the next job starts a new one.</summary>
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
