using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>A sound from an OGG or WAV file. Short ones are decoded once, long ones while they play.</summary>
public sealed class Clip
{
    const float LongSeconds = 3;

    readonly float[]? samples;
    readonly byte[] file;

    Clip(float[]? samples, byte[] file, int channels, int rate, long frames)
    {
        (this.samples, this.file, Channels, Rate) = (samples, file, channels, rate);
        Seconds = (float)frames / rate;
    }

    public float Seconds { get; }
    internal int Channels { get; }
    internal int Rate { get; }

    /// <exception cref="InvalidDataException">The file is neither OGG nor WAV, or damaged; the message says what is wrong.</exception>
    public static Clip Read(byte[] file)
    {
        if (file.AsSpan().StartsWith("OggS"u8)) return ReadOgg(file);
        if (file.AsSpan().StartsWith("RIFF"u8)) return ReadWav(file);
        throw new InvalidDataException("the sound is neither OGG nor WAV");
    }

    /// <summary>Starts reading the sound from its beginning. Several readers may use it at once.</summary>
    internal ClipReader Open() => samples != null ? new DecodedReader(samples) : new OggReader(file);

    static Clip ReadOgg(byte[] file)
    {
        try
        {
            using var ogg = new VorbisReader(new MemoryStream(file, writable: false));
            var frames = ogg.TotalSamples;
            if (frames > LongSeconds * ogg.SampleRate) return new(null, file, ogg.Channels, ogg.SampleRate, frames);
            var samples = new float[Math.Max(0, frames) * ogg.Channels];
            var read = 0;
            while (read < samples.Length && ogg.ReadSamples(samples, read, samples.Length - read) is > 0 and var more) read += more;
            return new(samples[..read], [], ogg.Channels, ogg.SampleRate, read / ogg.Channels);
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            throw new InvalidDataException($"the OGG sound is broken: {exception.Message}", exception);
        }
    }

    static unsafe Clip ReadWav(byte[] file)
    {
        SDL_AudioSpec spec;
        byte* bytes;
        uint length;
        fixed (byte* start = file)
            if (!SDL_LoadWAV_IO(SDL_IOFromConstMem((nint)start, (nuint)file.Length), true, &spec, &bytes, &length))
                throw new InvalidDataException($"the WAV sound is broken: {SDL_GetError()}");
        var wanted = spec with { format = SDL_AUDIO_F32 };
        byte* converted;
        int convertedLength;
        var done = SDL_ConvertAudioSamples(&spec, bytes, (int)length, &wanted, &converted, &convertedLength);
        SDL_free(bytes);
        if (!done) throw new InvalidDataException($"the WAV sound cannot be played: {SDL_GetError()}");
        var samples = new Span<float>(converted, convertedLength / sizeof(float)).ToArray();
        SDL_free(converted);
        return new(samples, [], spec.channels, spec.freq, samples.Length / spec.channels);
    }
}

/// <summary>Reads a sound piece by piece, and keeps how far it has come.</summary>
abstract class ClipReader : IDisposable
{
    /// <summary>Fills the buffer with the next samples. Returns how many there were; 0 at the end.</summary>
    public abstract int Read(float[] buffer);
    public abstract void Restart();
    public abstract void Dispose();
}

sealed class DecodedReader(float[] samples) : ClipReader
{
    int place;

    public override int Read(float[] buffer)
    {
        var count = Math.Min(buffer.Length, samples.Length - place);
        samples.AsSpan(place, count).CopyTo(buffer);
        place += count;
        return count;
    }

    public override void Restart() => place = 0;
    public override void Dispose() { }
}

sealed class OggReader(byte[] file) : ClipReader
{
    readonly VorbisReader ogg = new(new MemoryStream(file, writable: false));

    public override int Read(float[] buffer) => ogg.ReadSamples(buffer, 0, buffer.Length);
    public override void Restart() => ogg.SamplePosition = 0;
    public override void Dispose() => ogg.Dispose();
}
