namespace Native;

/// <summary>One clip that is being played. Over once it has ended or was stopped: then nothing does anything any more.</summary>
public sealed class Voice
{
    internal Voice() { }

    public float Gain { get; set; }

    /// <summary>Sounds at this moment: neither paused nor over.</summary>
    public bool Playing => false;
    public bool Over => true;

    public void Pause() { }
    public void Resume() { }
    public void Stop() { }
}
