using System.Globalization;

namespace Bake.Sound;

/// <summary>
/// A number that may move while the sound lasts: "800", "800>300", "0>1>0.4>0". With a trailing x it counts in multiples
/// of the note played ("6x"); a note's name stands for its frequency ("d4>a4").
/// </summary>
sealed class Curve
{
    readonly double[] points;

    public Curve(string text)
    {
        Relative = text.EndsWith('x');
        points = [.. text.Split('>').Select(point => Point(point.TrimEnd('x')))];
    }

    public bool Relative { get; }
    public bool Moves => points.Length > 1;
    public double First => points[0];

    /// <param name="place">The moment that is asked for: 0 at the start of the sound, 1 at its end.</param>
    public double Line(double place) => At(place, (a, b, share) => a + (b - a) * share);

    /// <summary>The value at a moment, if it moves in equal musical steps: for frequencies.</summary>
    public double Glide(double place) => At(place, (a, b, share) => a * Math.Pow(b / a, share));

    /// <summary>The number of a note: "c4" is 60; sharps "f#4", flats "bb3".</summary>
    public static int Key(string note)
    {
        var letter = note.Length is 2 or 3 ? "c d ef g a b".IndexOf(note[0]) : -1;
        var octave = note.Length > 0 ? note[^1] - '0' : -1;
        var change = note.Length == 3 ? note[1] : ' ';
        if (letter < 0 || note[0] == ' ' || octave is < 0 or > 8 || change is not (' ' or '#' or 'b')) throw new FormatException($"'{note}' is not a note");
        return 12 * (octave + 1) + letter + (change == '#' ? 1 : change == 'b' ? -1 : 0);
    }

    static double Point(string text)
    {
        if (double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value)) return value;
        return 440 * Math.Pow(2, (Key(text) - 69) / 12.0);
    }

    double At(double place, Func<double, double, double, double> between)
    {
        if (points.Length == 1) return points[0];
        var exact = Math.Clamp(place, 0, 1) * (points.Length - 1);
        var index = Math.Min((int)exact, points.Length - 2);
        return between(points[index], points[index + 1], exact - index);
    }
}
