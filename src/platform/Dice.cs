namespace Platform;

/// <summary>Random numbers from a seed. With the same seed a battle goes the same way, so looks and voices draw from dice of their own (<see cref="World.LookDice"/>).</summary>
public sealed class Dice(int seed)
{
    // A small generator of our own (xoshiro128**): its numbers stay the same with every version of the runtime.
    uint a = Mix(seed, 1), b = Mix(seed, 2), c = Mix(seed, 3), d = Mix(seed, 4);

    /// <summary>Starts the numbers again, as if these dice had been made with this seed.</summary>
    public void Begin(int seed) => (a, b, c, d) = (Mix(seed, 1), Mix(seed, 2), Mix(seed, 3), Mix(seed, 4));

    /// <summary>A random whole number from low to high, without high itself.</summary>
    public int Below(int low, int high) => high <= low ? low : low + (int)((ulong)Next() * (uint)(high - low) >> 32);

    /// <summary>A random whole number from low to high, with high itself.</summary>
    public int Within(int low, int high) => high <= low ? low : low + (int)((ulong)Next() * (ulong)((long)high - low + 1) >> 32);

    /// <summary>A random number from low to high.</summary>
    public float Within(float low, float high) => low + (high - low) * Fraction();

    /// <summary>A random number from 0 to just under 1.</summary>
    public float Fraction() => (Next() >> 8) * (1f / (1 << 24));

    public T Pick<T>(IReadOnlyList<T> from) => from[Below(0, from.Count)];

    public void Shuffle<T>(IList<T> list)
    {
        for (var i = list.Count - 1; i > 0; i--)
        {
            var j = Within(0, i);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    uint Next()
    {
        var result = uint.RotateLeft(b * 5, 7) * 9;
        var t = b << 9;
        c ^= a;
        d ^= b;
        b ^= c;
        a ^= d;
        c ^= t;
        d = uint.RotateLeft(d, 11);
        return result;
    }

    static uint Mix(int seed, uint part)
    {
        var x = unchecked((uint)seed * 0x9E3779B9u + part * 0x85EBCA6Bu);
        x = (x ^ x >> 16) * 0x7FEB352Du;
        x = (x ^ x >> 15) * 0x846CA68Bu;
        return x ^ x >> 16 | 1u;
    }
}
