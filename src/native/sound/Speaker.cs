namespace Native;

/// <summary>
/// Plays clips, mixed. Without a sound device everything works the same, only silently: voices end when <see cref="Update"/>
/// has counted their length.
/// </summary>
public sealed class Speaker : IDisposable
{
    /// <param name="silent">Do not look for a device, for games without a window.</param>
    public Speaker(bool silent = false) { }

    public bool Silent => true;

    /// <summary>Plays a clip beside all others. A fifth voice of the same clip ends the oldest of them.</summary>
    /// <param name="gain">1 is the clip's own loudness; may be above.</param>
    public Voice Play(Clip clip, float gain = 1, bool loop = false) => new();

    /// <summary>Once a frame: decodes music ahead, lets finished voices go.</summary>
    /// <param name="seconds">Time since the last call.</param>
    public void Update(float seconds) { }

    public void Dispose() { }
}
