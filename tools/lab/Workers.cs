using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;

namespace Lab;

/// <summary>
/// Runs jobs on all cores. A process holds one battle at a time, so this program starts itself once for each core, writes a job a line and
/// reads a result a line.
/// </summary>
static class Workers
{
    /// <summary>The start argument that turns this program into a worker. The next argument is the kind of its jobs.</summary>
    public const string Word = "worker";

    const string FightWord = "fight", CampaignWord = "campaign";

    public static Fight[] Do(Job[] jobs) =>
        Do(FightWord, jobs, static job => new Fight(job.Level, job.Difficulty, job.Seed, false, false, 0, 0, 0, 0, [], "the program ended in the middle of the fight"));

    public static Journey[] Do(JourneyJob[] jobs) => Do(CampaignWord, jobs, static job => new Journey(job.Seed, []));

    /// <returns>The results in the order of their jobs.</returns>
    static TResult[] Do<TJob, TResult>(string kind, TJob[] jobs, Func<TJob, TResult> ofFallen)
    {
        var waiting = new ConcurrentQueue<int>(Enumerable.Range(0, jobs.Length));
        var results = new TResult[jobs.Length];
        Parallel.For(0, Math.Min(Environment.ProcessorCount, jobs.Length), new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, _ =>
        {
            while (!waiting.IsEmpty) Employ();
        });
        return results;

        // Runs one worker process until no job is left, or until the process ends early.
        void Employ()
        {
            var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardInput = true, RedirectStandardOutput = true };
            // This program may have been started as "dotnet lab.dll" or as a program of its own.
            if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(Workers).Assembly.Location);
            start.ArgumentList.Add(Word);
            start.ArgumentList.Add(kind);
            using var worker = Process.Start(start)!;
            while (waiting.TryDequeue(out var job))
            {
                worker.StandardInput.WriteLine(JsonSerializer.Serialize(jobs[job]));
                var line = worker.StandardOutput.ReadLine();
                results[job] = line == null ? ofFallen(jobs[job]) : JsonSerializer.Deserialize<TResult>(line)!;
                if (line == null) return;
            }
            worker.StandardInput.Close();
            worker.WaitForExit();
        }
    }

    public static void Serve(string kind)
    {
        while (Console.ReadLine() is { } line)
            Console.WriteLine(kind == FightWord
                ? JsonSerializer.Serialize(Fight.Of(JsonSerializer.Deserialize<Job>(line)!))
                : JsonSerializer.Serialize(Journey.Of(JsonSerializer.Deserialize<JourneyJob>(line)!)));
    }
}
