/// <summary>Waits until music that plays only once is over, and after a short silence begins the next piece. It is removed when other music begins before.</summary>
sealed class NextMusic : Component
{
    const float BreathSeconds = 1;

    string once = "", next = "";
    float silent;

    public static void PlayOnce(string once, string next)
    {
        if (!AudioManager.m_defaultPlayer.Alive()) return;
        AudioManager.playMusic(AudioManager.m_defaultPlayer, once, loop: false);
        var waiting = AudioManager.m_defaultPlayer.Get<NextMusic>() ?? AudioManager.m_defaultPlayer.Object.Add<NextMusic>();
        (waiting.once, waiting.next, waiting.silent) = (once, next, 0);
    }

    protected override void FrameStep()
    {
        var player = Get<SoundPlayer>()!;
        if (player.Clip != once)
        {
            Remove();
            return;
        }
        silent = player.IsPlaying ? 0 : silent + World.Current.Clock.FrameSeconds;
        if (silent >= BreathSeconds) AudioManager.playMusic(player, next);
    }
}
