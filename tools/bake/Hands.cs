using System.Collections.Concurrent;

namespace Bake;

/// <summary>
/// Who paints and plays. All steps share them: each piece in the making takes a few hundred megabytes, and a machine that runs out
/// of memory ends a build without a word. Whoever has little of it has fewer hands and waits longer.
/// </summary>
sealed class Hands(int count)
{
    /// <summary>What a map or a piece of music takes while it is made, and what the rest of the baker takes.</summary>
    const long APiece = 400L << 20, TheRest = 500L << 20;

    readonly SemaphoreSlim free = new(count);

    public int Count => count;

    /// <summary>As many as the machine has cores, and memory that nobody else uses at the moment.</summary>
    public static Hands OfThisMachine()
    {
        GC.Collect(0); // what others use is measured then
        var memory = GC.GetGCMemoryInfo();
        return new(For(memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes, Environment.ProcessorCount));
    }

    public static int For(long memory, int cores) => (int)Math.Clamp((memory - TheRest) / APiece, 1, cores);

    /// <summary>Makes each piece once, the first ones first, as many at a time as there are free hands. A piece may not ask for others.</summary>
    public void Each<T>(IEnumerable<T> pieces, Action<T> make) => Beside(pieces, piece =>
    {
        free.Wait();
        try
        {
            make(piece);
        }
        finally
        {
            free.Release();
        }
    });

    /// <summary>For what asks for hands itself. One after the other is handed out, so that no core waits with a long list.</summary>
    public void Beside<T>(IEnumerable<T> works, Action<T> make) =>
        Parallel.ForEach(Partitioner.Create(works, EnumerablePartitionerOptions.NoBuffering), new ParallelOptions { MaxDegreeOfParallelism = count }, make);
}
