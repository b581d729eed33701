namespace Bake.Sound;

/// <summary>A filter that lets low, middle or high frequencies pass. Its frequency may move.</summary>
struct Filter
{
    double g, k, a, s1, s2;

    public void Tune(double hertz, double q)
    {
        g = Math.Tan(Math.PI * Math.Clamp(hertz, 10, 20000) / Clip.Rate);
        k = 1 / q;
        a = 1 / (1 + g * (g + k));
    }

    public (double Low, double Band, double High) Step(double x)
    {
        double band = a * (s1 + g * (x - s2)), low = s2 + g * band;
        s1 = 2 * band - s1;
        s2 = 2 * low - s2;
        return (low, k * band, x - k * band - low);
    }
}
