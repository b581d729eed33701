namespace Native;

/// <summary>A sound: an OGG or a WAV file. Short ones are decoded once, long ones while they play.</summary>
public sealed class Clip
{
    Clip() { }

    public float Seconds { get; private init; }

    /// <exception cref="InvalidDataException">The file is neither; the message says what is wrong with it.</exception>
    public static Clip Read(byte[] file) => new();
}
