using System.Collections.Concurrent;

namespace Bake;

/// <summary>
/// Limits how many maps and pieces of music the whole build makes at once. Each takes a few hundred megabytes, and a machine that runs out
/// of memory ends a build without a word. With little free memory fewer are made at once, and the build takes longer.
/// </summary>
sealed class Hands(int count)
{
    /// <summary>The bytes that one map or piece of music takes while it is made, and the bytes that the rest of the build takes.</summary>
    const long APiece = 400L << 20, TheRest = 500L << 20;

    readonly SemaphoreSlim free = new(count);

    public int Count => count;

    /// <summary>Makes as many at once as the machine has cores and free memory for.</summary>
    public static Hands OfThisMachine()
    {
        GC.Collect(0); // so that the free memory is measured now
        var memory = GC.GetGCMemoryInfo();
        return new(For(memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes, Environment.ProcessorCount));
    }

    public static int For(long memory, int cores) => (int)Math.Clamp((memory - TheRest) / APiece, 1, cores);

    /// <summary>
    /// Makes each piece once, in their order, as many at a time as there is memory for. While a piece is made it must not call this method,
    /// or it could wait forever.
    /// </summary>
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

    /// <summary>
    /// Runs works that call <see cref="Each"/> themselves. They are handed out one by one, so that no core is left with a long list.
    /// </summary>
    public void Beside<T>(IEnumerable<T> works, Action<T> make) =>
        Parallel.ForEach(Partitioner.Create(works, EnumerablePartitionerOptions.NoBuffering), new ParallelOptions { MaxDegreeOfParallelism = count }, make);
}
