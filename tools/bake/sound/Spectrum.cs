using System.Numerics;

namespace Bake.Sound;

/// <summary>Measures how strong each pitch of a sound is at one moment.</summary>
static class Spectrum
{
    /// <param name="at">The first sample of the moment; before and after the sound there is silence.</param>
    /// <param name="size">How many samples the moment has; a power of two.</param>
    public static double[] Of(double[] sound, int at, int size)
    {
        var x = new Complex[size];
        for (var i = 0; i < size; i++)
            x[i] = at + i < sound.Length && at + i >= 0 ? sound[at + i] * (0.5 - 0.5 * Math.Cos(Math.Tau * i / size)) : 0;
        Fourier(x);
        return [.. x.Take(size / 2).Select(c => (c.Real * c.Real + c.Imaginary * c.Imaginary) * 16 / size / size)];
    }

    static void Fourier(Complex[] x)
    {
        var n = x.Length;
        for (int i = 1, j = 0; i < n; i++)
        {
            var bit = n >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (x[i], x[j]) = (x[j], x[i]);
        }
        for (var length = 2; length <= n; length <<= 1)
        {
            var turn = Complex.FromPolarCoordinates(1, -Math.Tau / length);
            for (var i = 0; i < n; i += length)
            {
                var w = Complex.One;
                for (var k = 0; k < length / 2; k++, w *= turn)
                {
                    var (a, b) = (x[i + k], x[i + k + length / 2] * w);
                    (x[i + k], x[i + k + length / 2]) = (a + b, a - b);
                }
            }
        }
    }
}
