using Bake.Sound;

namespace Bake.Tests.Sound;

public class OggFileTests
{
    /// <summary>Repeated music that came back shorter, longer or later would have a gap where it begins again. A short click would be lost.</summary>
    [Theory]
    [InlineData(ClipKind.Effect, 1, 700)]
    [InlineData(ClipKind.Effect, 1, 5001)]
    [InlineData(ClipKind.Loop, 2, 100_003)]
    public void A_clip_comes_back_at_its_length_and_in_its_place(object kind, int channels, int length)
    {
        var played = Enumerable.Range(0, channels).Select(c => Enumerable.Range(0, length).Select(i => 0.5 * Math.Sin((c + 1) * Math.Tau * 40 * i / length)).ToArray()).ToArray();

        var heard = OggFile.Read(new MemoryStream(OggFile.Write(new Clip((ClipKind)kind, 0, played), 0.5f)));

        Assert.Equal(channels, heard.Length);
        for (var c = 0; c < channels; c++)
        {
            Assert.Equal(length, heard[c].Length);
            Assert.All(played[c].Zip(heard[c]), pair => Assert.Equal(pair.First, pair.Second, 0.06));
        }
    }
}
