using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>One clip that is being played. Over once it has ended or was stopped: then nothing does anything any more.</summary>
public sealed unsafe class Voice
{
    // Music must not falter while a scene is being loaded.
    const float SecondsAhead = 2;

    // Decoded in one frame at most: a new piece of music would hold up its first one.
    const float SecondsAtOnce = 0.5f;

    readonly SDL_AudioDeviceID device;
    readonly ClipReader reader;
    readonly bool loop;
    SDL_AudioStream* stream;
    float heard;
    bool atEnd;

    /// <param name="device">0: nobody hears it; the voice only counts its time.</param>
    internal Voice(Clip clip, SDL_AudioDeviceID device, float gain, bool loop)
    {
        (Clip, this.device, this.loop) = (clip, device, loop);
        reader = clip.Open();
        if (device != 0)
        {
            var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = clip.Channels, freq = clip.Rate };
            stream = SDL_CreateAudioStream(&spec, null);
        }
        Gain = gain;
    }

    internal Clip Clip { get; }

    /// <summary>1 is the clip's own loudness; may be above.</summary>
    public float Gain
    {
        get;
        set
        {
            field = Math.Max(0, value);
            if (stream != null) SDL_SetAudioStreamGain(stream, field);
        }
    }

    /// <summary>Sounds at this moment: neither paused nor over.</summary>
    public bool Playing { get; private set; }
    public bool Over { get; private set; }

    public void Pause()
    {
        if (!Playing) return;
        Playing = false;
        if (stream != null) SDL_UnbindAudioStream(stream);
    }

    public void Resume()
    {
        if (Playing || Over) return;
        Playing = true;
        if (stream != null) SDL_BindAudioStream(device, stream);
    }

    public void Stop()
    {
        if (Over) return;
        Over = true;
        Playing = false;
        reader.Dispose();
        if (stream != null) SDL_DestroyAudioStream(stream);
        stream = null;
    }

    /// <summary>Decodes ahead, and notices the end.</summary>
    internal void Update(float seconds, float[] buffer)
    {
        if (!Playing) return;
        if (stream == null)
        {
            heard += seconds;
            if (!loop && heard >= Clip.Seconds) Stop();
            return;
        }
        var second = Clip.Rate * Clip.Channels * sizeof(float);
        var enough = Math.Min(SDL_GetAudioStreamQueued(stream) + SecondsAtOnce * second, SecondsAhead * second);
        while (!atEnd && SDL_GetAudioStreamQueued(stream) < enough)
        {
            var read = reader.Read(buffer);
            fixed (float* samples = buffer) SDL_PutAudioStreamData(stream, (nint)samples, read * sizeof(float));
            if (read > 0) continue;
            atEnd = !loop || Clip.Seconds <= 0;
            if (atEnd) SDL_FlushAudioStream(stream);
            else reader.Restart();
        }
        if (atEnd && SDL_GetAudioStreamAvailable(stream) <= 0) Stop();
    }
}
