/// <summary>Plays music that goes on from scene to scene.</summary>
[Outside]
public sealed class KeepMusic : Singleton<KeepMusic>
{
    [Control("")] SoundPlayer m_musicPlayer = null!;

    protected override void WakeStep()
    {
        base.WakeStep();
        if (s_Instance == this) World.Current.Keep(Object);
    }

    public void playClip(string name)
    {
        m_musicPlayer.Clip = name;
        m_musicPlayer.Play();
    }

    public void clearClip() => m_musicPlayer.Clip = "";
}
