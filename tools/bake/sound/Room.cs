namespace Bake.Sound;

/// <summary>Adds the echo of a small room: eight echoes that feed one another, duller at every turn.</summary>
sealed class Room
{
    static readonly int[] Sizes = [887, 1033, 1201, 1373, 1559, 1733, 1949, 2161], Blur = [142, 379];

    readonly double[][] lines, blurs;
    readonly double[] keep, dull = new double[8];
    readonly int[] at = new int[8], blurAt = new int[2];

    /// <param name="seconds">How many seconds an echo lasts.</param>
    public Room(double seconds)
    {
        var size = Math.Clamp(0.5 + seconds * 0.6, 0.6, 1.6);
        lines = [.. Sizes.Select(length => new double[(int)(length * size)])];
        blurs = [.. Blur.Select(length => new double[length])];
        keep = [.. lines.Select(line => Math.Pow(0.001, line.Length / (seconds * Clip.Rate)))];
    }

    public (double Left, double Right) Step(double left, double right)
    {
        double middle = left + right, sum = 0, outLeft = 0, outRight = 0;
        for (var b = 0; b < 2; b++) // two short all-pass echoes blur a click into a puff
        {
            double old = blurs[b][blurAt[b]], fresh = middle + 0.6 * old;
            blurs[b][blurAt[b]] = fresh;
            blurAt[b] = (blurAt[b] + 1) % blurs[b].Length;
            middle = old - 0.6 * fresh;
        }
        for (var k = 0; k < 8; k++)
        {
            dull[k] += (lines[k][at[k]] - dull[k]) * 0.55;
            sum += dull[k];
        }
        for (var k = 0; k < 8; k++)
        {
            var tap = dull[k];
            if (k % 2 == 0) outLeft += k % 4 == 0 ? tap : -tap;
            else outRight += k % 4 == 1 ? tap : -tap;
            lines[k][at[k]] = 0.5 * middle + (k % 2 == 0 ? 0.25 * left : 0.25 * right) + keep[k] * (tap - sum / 4);
            at[k] = (at[k] + 1) % lines[k].Length;
        }
        return (outLeft * 0.5, outRight * 0.5);
    }

    /// <summary>
    /// Adds the room's echo to a mix of one or two channels, and removes tones that are too low to be heard. Repeated music runs through
    /// the room twice and the second time is kept, so that its beginning already carries the echo of its end.
    /// </summary>
    public static void Fill(double[][] mix, double wet, double seconds, bool loops)
    {
        var room = new Room(seconds);
        var rumble = new Filter[mix.Length];
        for (var c = 0; c < mix.Length; c++) rumble[c].Tune(32, 0.7);
        var length = mix[0].Length;
        for (var i = loops ? -length : 0; i < length; i++)
        {
            var at = i < 0 ? i + length : i;
            double left = mix[0][at], right = mix[^1][at];
            var (echoLeft, echoRight) = room.Step(left * wet, right * wet);
            left = rumble[0].Step(left + echoLeft).High;
            if (mix.Length > 1) right = rumble[1].Step(right + echoRight).High;
            if (i < 0) continue;
            mix[0][at] = left;
            if (mix.Length > 1) mix[1][at] = right;
        }
    }
}
