/*
 * Checks Speaker, its voices and Clip.Read without sound hardware. The speaker is silent, and
 * Update is told how many seconds pass, so a test decides by itself how far a voice has come. Beep
 * writes a WAV file in memory and reads it back through Clip.Read, so the tests of playing rest on
 * the reader as well.
 */
using System.Text;
using Native;

namespace Native.Tests;

public sealed class SoundTests
{
    [Fact]
    public void Without_a_device_voices_still_take_their_time()
    {
        using var speaker = new Speaker(silent: true);
        var (once, loop) = (speaker.Play(Beep(0.5f)), speaker.Play(Beep(0.5f), loop: true));
        once.Pause();
        // The paused voice lets this whole second pass. Afterwards 0.4 + 0.2 = 0.6 s carry it
        // beyond its 0.5 s, while the loop goes on.
        speaker.Update(1);
        Assert.False(once.Playing || once.Over);
        once.Resume();
        speaker.Update(0.4f);
        Assert.True(once.Playing);
        speaker.Update(0.2f);
        Assert.True(once.Over && loop.Playing);
        loop.Stop();
        loop.Resume();
        Assert.False(loop.Playing);
    }

    [Fact]
    public void A_fifth_voice_of_a_clip_ends_the_oldest()
    {
        using var speaker = new Speaker(silent: true);
        var clip = Beep(1);
        var other = speaker.Play(Beep(1));
        var voices = Enumerable.Range(0, 5).Select(_ =>
        {
            // The starts lie 0.1 s apart so that they are not merged into one voice. The first is
            // 0.4 s old at the end, so its clip of 1 s has not simply run out.
            speaker.Update(0.1f);
            return speaker.Play(clip);
        }).ToArray();
        Assert.Equal([true, false, false, false, false], voices.Select(voice => voice.Over));
        Assert.True(other.Playing);
    }

    /// <summary>
    /// A sound that starts twice at the same moment is played once. Two together would be twice as loud, and the output would clip.
    /// </summary>
    [Fact]
    public void What_begins_at_the_same_moment_is_heard_once()
    {
        using var speaker = new Speaker(silent: true);
        var clip = Beep(1);
        var first = speaker.Play(clip);
        speaker.Update(0.02f);
        Assert.Same(first, speaker.Play(clip));
        speaker.Update(0.1f);
        Assert.NotSame(first, speaker.Play(clip));
    }

    [Theory]
    [InlineData("")]
    [InlineData("OggS and nothing more")]
    [InlineData("RIFF and nothing more")]
    [InlineData("MP3")]
    public void A_broken_sound_says_so(string file) => Assert.Throws<InvalidDataException>(() => Clip.Read(Encoding.ASCII.GetBytes(file)));

    /// <summary>Makes a silent sound of this length, as a WAV file.</summary>
    static Clip Beep(float seconds)
    {
        var bytes = (int)(8000 * seconds) * 2;
        var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory);
        writer.Write("RIFF"u8);
        // The RIFF size leaves out the first eight bytes: 0.5 s make 4000 samples, 8000 bytes and
        // a size of 8036.
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(8000);
        writer.Write(16000);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        writer.Write(new byte[bytes]);
        var clip = Clip.Read(memory.ToArray());
        Assert.Equal(seconds, clip.Seconds, 0.001f);
        return clip;
    }
}
