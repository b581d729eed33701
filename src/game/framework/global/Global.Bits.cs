namespace vorn;

/// <summary>Stores sets of numbers in arrays of 32 bits each. The number -1 is never in a set; all others must fit into the array.</summary>
public static partial class Global
{
    public static void setBit(int n, int[] bits)
    {
        if (n != invalid) bits[n / 32] |= 1 << n % 32;
    }

    public static void clearBit(int n, int[] bits)
    {
        if (n != invalid) bits[n / 32] &= ~(1 << n % 32);
    }

    public static bool haveBit(int n, int[] bits) => (bits[n / 32] & 1 << n % 32) != 0;
}
