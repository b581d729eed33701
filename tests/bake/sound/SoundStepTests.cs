/*
 * Runs the SoundStep on small texts and checks which clips it writes, which it leaves alone and
 * which faults it reports. The helper Bake writes the table CLIPS.md and the text taps.txt anew
 * before each run, while the baked files stay in the kitchen from one run to the next. That is how
 * a second run within a test can show what was made again.
 */
using Bake.Sound;

namespace Bake.Tests.Sound;

public sealed class SoundStepTests : IDisposable
{
    const string High = "sound high\npluck pitch=a4 ring=0.4\n", Low = "sound low\npluck pitch=d4 ring=0.4\n";

    readonly TestKitchen kitchen = new TestKitchen().With("sound/instruments.txt", "");

    public void Dispose() => kitchen.Dispose();

    /// <summary>Making all sounds takes long, so a change of one must leave the others as they are.</summary>
    [Fact]
    public void Only_changed_clips_are_played_again()
    {
        Assert.True(Bake(High + Low, "high", "low"), kitchen.Report);
        // The marker shows whether the clip is written again: a second run that played "high" anew
        // would replace these words. The step must therefore judge by the sources, not by what the
        // baked file holds.
        File.WriteAllText(Baked("high"), "left alone");
        var low = File.ReadAllBytes(Baked("low"));

        Assert.True(Bake(High + Low.Replace("d4", "e4"), "high", "low"), kitchen.Report);

        Assert.Equal("left alone", File.ReadAllText(Baked("high")));
        Assert.NotEqual(low, File.ReadAllBytes(Baked("low")));
    }

    [Fact]
    public void The_table_names_exactly_the_clips_that_exist()
    {
        Assert.False(Bake(High, "high", "low"));
        Assert.Contains("CLIPS.md(2): error BAKE: no text makes the clip 'low'", kitchen.Report);

        Assert.False(Bake(High + Low, "high"));
        Assert.Contains("taps.txt(4): error BAKE: 'low' is missing in sound/CLIPS.md", kitchen.Report);

        Assert.True(Bake(High, "high"), kitchen.Report);
        Assert.False(File.Exists(Baked("low")));
    }

    [Fact]
    public void A_clip_that_breaks_a_rule_fails_at_its_line_and_is_not_written()
    {
        // The length and the release add up to 0.01 + 0.01 = 0.02 s. The good clip beside it is
        // still written, although the bake as a whole fails.
        Assert.False(Bake(High + "sound blip\ntone pitch=a4 len=0.01 release=0.01\n", "high", "blip"));

        Assert.Contains("taps.txt(4): error BAKE: 'blip' lasts 0.02 s", kitchen.Report);
        Assert.True(File.Exists(Baked("high")));
        Assert.False(File.Exists(Baked("blip")));
    }

    string Baked(string clip) => Path.Combine(kitchen.Resources, "audios", clip + ".ogg");

    bool Bake(string effects, params string[] listed) => kitchen
        .With("sound/CLIPS.md", string.Join('\n', listed.Select(name => $"| `{name}` | anywhere |")))
        .With("sound/effects/taps.txt", "group board -21\n" + effects)
        .Bake(new SoundStep());
}
