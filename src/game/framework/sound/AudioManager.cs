/// <summary>
/// Sounds and music by the name of their clip. Sounds are played on top of whatever a player plays;
/// the default player, on the main camera, also carries the background music.
/// </summary>
public static class AudioManager
{
    public static SoundPlayer? m_defaultPlayer;
    public static bool m_musicEnable = true, m_soundEnable = true;

    /// <summary>How the names of blows, losses and steps begin. Everything else is tuned to the music.</summary>
    static readonly string[] noises = ["attack_", "normal_attack", "fall_", "move_"];

    /// <summary>0 to 1.</summary>
    public static float m_musicVolume = 1, m_soundVolume = 1;

    static void Reset()
    {
        m_defaultPlayer = null;
        m_musicEnable = m_soundEnable = true;
        m_musicVolume = m_soundVolume = 1;
    }

    /// <summary>The usual call, for every click and every unit.</summary>
    public static void playAudio(string name)
    {
        if (m_soundEnable && m_defaultPlayer.Alive()) playAudio(m_defaultPlayer, name);
    }

    public static void playAudio(SoundPlayer? player, string name)
    {
        if (!m_soundEnable) return;
        // The gain of a sound on top does not depend on the player's own volume, which the music sets.
        if (player.Alive()) player.PlayOnce(name, m_soundVolume, isNoise: noises.Any(name.StartsWith));
        else World.Current.Log.Error("没有获取到播放器");
    }

    /// <summary>Plays the player's own clip.</summary>
    public static void playAudio(SoundPlayer player)
    {
        if (!m_soundEnable) return;
        player.Volume = m_musicVolume;
        player.Play();
    }

    /// <summary>Music of the same name goes on; a name without a clip leaves the present music playing.</summary>
    public static void playMusic(SoundPlayer? player, string name, bool loop = true)
    {
        if (!player.Alive() || player.IsPlaying && player.Clip == name) return;
        if (!World.Current.Resources.Has("audios/" + name))
        {
            World.Current.Log.Error("audio clip:" + name + " is not exist!");
            return;
        }
        player.Stop();
        player.Clip = name;
        player.Loop = loop;
        if (!m_musicEnable) return;
        player.Volume = m_musicVolume;
        player.Play();
    }

    /// <summary>Plays the clip that the player has, unless it does so already.</summary>
    [Outside] public static void playMusic(SoundPlayer player)
    {
        if (!m_musicEnable || player.IsPlaying) return;
        player.Loop = true;
        player.Volume = m_musicVolume;
        player.Play();
    }

    [Outside] public static void pauseMusic(SoundPlayer player)
    {
        if (player.IsPlaying) player.Pause();
    }

    [Outside] public static void resumeMusic(SoundPlayer player)
    {
        if (player.IsPlaying) return;
        player.GoOn();
        player.Volume = m_musicVolume;
    }

    [Outside] public static void stopMusic(SoundPlayer player) => player.Stop();

    /// <summary>Gives the background music its volume after the player moved the slider.</summary>
    [Outside] public static void changeBGVal()
    {
        if (m_defaultPlayer.Alive()) m_defaultPlayer.Volume = m_musicVolume;
    }

    [Outside] public static void closeBG() => isCloseAudio(m_musicEnable);

    /// <summary>On: the background music plays; off: it stops.</summary>
    [Outside] public static void isCloseAudio(bool on)
    {
        if (!m_defaultPlayer.Alive()) return;
        if (on) m_defaultPlayer.Play();
        else m_defaultPlayer.Stop();
    }
}
