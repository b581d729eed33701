using System.Collections.Concurrent;

namespace Native;

/// <summary>
/// Takes pictures ahead of time on a few threads that stand back behind all others: frames are drawn by all cores too, and must
/// not wait for these.
/// </summary>
sealed class FilmWorkers
{
    static readonly int most = Math.Max(1, Environment.ProcessorCount / 4);
    readonly ConcurrentQueue<Action> jobs = new();
    int running;

    public void Add(Action job)
    {
        jobs.Enqueue(job);
        if (Interlocked.Increment(ref running) > most)
        {
            Interlocked.Decrement(ref running);
            return;
        }
        // Whoever starts a thread waits until it runs, which takes half a frame where all cores are busy.
        Task.Run(new Thread(Work) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "films" }.Start);
    }

    void Work()
    {
        do
        {
            while (jobs.TryDequeue(out var job)) job();
            Interlocked.Decrement(ref running);
            // A job that came while this thread was leaving found nobody else.
        }
        while (!jobs.IsEmpty && Interlocked.Increment(ref running) <= most);
    }
}
