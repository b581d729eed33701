namespace Bake.Sound;

/// <summary>Repeatable random numbers: the same seed gives the same sound.</summary>
sealed class Dice(string seed)
{
    uint state = seed.Aggregate(2166136261u, (hash, letter) => (hash ^ letter) * 16777619u) | 1;

    /// <summary>A random number from 0 to 1.</summary>
    public double Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state / 4294967296.0;
    }

    /// <summary>A random number from -1 to 1.</summary>
    public double Both() => Next() * 2 - 1;
}
