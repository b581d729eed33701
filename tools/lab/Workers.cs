using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;

namespace Lab;

/// <summary>
/// Fights on all cores. A process holds one battle at a time, so this program starts itself once for each core,
/// writes a job a line and reads a result a line.
/// </summary>
static class Workers
{
    /// <summary>The start argument that makes a worker of the program.</summary>
    public const string Word = "worker";

    public static List<Fight> Do(List<Job> jobs)
    {
        var waiting = new ConcurrentQueue<Job>(jobs);
        var results = new ConcurrentBag<Fight>();
        Parallel.For(0, Math.Min(Environment.ProcessorCount, jobs.Count), new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, _ =>
        {
            while (!waiting.IsEmpty) Employ(waiting, results);
        });
        return [.. results.OrderBy(static result => result.Seed)];
    }

    /// <summary>One worker, until there is nothing left to do or it falls.</summary>
    static void Employ(ConcurrentQueue<Job> waiting, ConcurrentBag<Fight> results)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardInput = true, RedirectStandardOutput = true };
        // Started as "dotnet lab.dll" or as a program of its own.
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(Workers).Assembly.Location);
        start.ArgumentList.Add(Word);
        using var worker = Process.Start(start)!;
        while (waiting.TryDequeue(out var job))
        {
            worker.StandardInput.WriteLine(JsonSerializer.Serialize(job));
            if (worker.StandardOutput.ReadLine() is { } line)
            {
                results.Add(JsonSerializer.Deserialize<Fight>(line)!);
                continue;
            }
            results.Add(new(job.Level, job.Difficulty, job.Seed, false, false, 0, 0, 0, [], "the program ended in the middle of the fight"));
            return;
        }
        worker.StandardInput.Close();
        worker.WaitForExit();
    }

    public static void Serve()
    {
        while (Console.ReadLine() is { } line) Console.WriteLine(JsonSerializer.Serialize(Fight.Of(JsonSerializer.Deserialize<Job>(line)!)));
    }
}
