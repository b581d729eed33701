/*
 * Feeds computed waves to ClipRules and checks which rule each one breaks. A row pairs a sound
 * with a part of the expected message, or with null for a sound that must pass. Check builds the
 * clip from a function of the sample's index, measures it and asks for the broken rules.
 */
using Bake.Sound;

namespace Bake.Tests.Sound;

public class ClipRulesTests
{
    const int Second = Clip.Rate;

    [Theory]
    [InlineData("a soft tone that swells and fades", null)]
    [InlineData("silence", "is silent")]
    [InlineData("a tone far too loud", "has a peak")]
    [InlineData("a tone that starts at its crest", "clicks at its start")]
    [InlineData("a tone that is cut", "breaks off at its end")]
    [InlineData("a hiss", "tires the ear")]
    public void Effects(string sound, string? fault)
    {
        var dice = new Dice(sound);
        // Rises from 0 at the first sample to 1 in the middle and is back at about 0 at the last
        // one, so a wave multiplied by it neither clicks nor breaks off.
        double Fade(int i) => Math.Sin(Math.PI * i / (Second / 2 - 1));
        // The faulty waves differ from the good one, the last case, in one respect. The crest
        // starts at 0.1 instead of 0 but still fades out; the cut tone swells over 4000 samples
        // and then stays at full height to its end.
        Check(ClipKind.Effect, Second / 2, fault, i => sound switch
        {
            "silence" => 0,
            "a tone far too loud" => Fade(i) * Math.Sin(i * 0.08),
            "a tone that starts at its crest" => 0.1 * Math.Cos(i * 0.08) * Math.Cos(Math.PI / 2 * i / (Second / 2 - 1)),
            "a tone that is cut" => 0.1 * Math.Sin(i * 0.08) * Math.Min(1, i / 4000.0),
            "a hiss" => 0.1 * Fade(i) * Math.Sin(i * 0.5 + dice.Next()),
            _ => 0.1 * Fade(i) * Math.Sin(i * 0.08),
        });
    }

    /// <summary>
    /// A whole number of turns in 61 seconds lets the end run into the start. Half a turn more
    /// brings the wave to the opposite side. The shift by Second / 1760 samples is a quarter turn
    /// at 440 Hz, so the loop starts at its crest: the jump goes from about -0.02 to 0.02, while a
    /// start at zero would hide it.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(0.5, "clicks where it starts over")]
    public void Loops_close(double missingTurn, string? fault) =>
        Check(ClipKind.Loop, 61 * Second, fault, i => 0.02 * Math.Sin(Math.Tau * (61 * 440 + missingTurn) * (i + Second / 1760.0) / (61 * Second)));

    static void Check(ClipKind kind, int length, string? fault, Func<int, double> sample)
    {
        var clip = new Clip(kind, 0, [Enumerable.Range(0, length).Select(sample).ToArray()]);
        // The clip gets its own measured loudness, so the two cannot disagree and add a fault of
        // their own.
        var broken = ClipRules.Broken(clip with { Loudness = Measure.Loudness(clip) }).ToList();
        if (fault == null) Assert.Empty(broken);
        else Assert.Contains(broken, rule => rule.Contains(fault));
    }
}
