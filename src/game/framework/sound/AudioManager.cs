/// <summary>
/// Plays sounds and music by their names. Sounds are played on top of what a player plays already;
/// the default player, on the main camera, also plays the background music.
/// </summary>
public static class AudioManager
{
    public static SoundPlayer? m_defaultPlayer;
    public static bool m_musicEnable = true, m_soundEnable = true;

    /// <summary>How the names of noises begin, such as blows and steps. Only noises may vary in pitch; all other sounds are tuned to the music.</summary>
    static readonly string[] noises = ["attack_", "normal_attack", "fall_", "move_"];

    /// <summary>The volume of music and sounds, from 0 to 1.</summary>
    public static float m_musicVolume = 1, m_soundVolume = 1;

    static void Reset()
    {
        m_defaultPlayer = null;
        m_musicEnable = m_soundEnable = true;
        m_musicVolume = m_soundVolume = 1;
    }

    /// <summary>Plays a sound on the default player, as for every click and every unit.</summary>
    public static void playAudio(string name)
    {
        if (m_soundEnable && m_defaultPlayer.Alive()) playAudio(m_defaultPlayer, name);
    }

    public static void playAudio(SoundPlayer? player, string name)
    {
        if (!m_soundEnable) return;
        // The sound needs its volume here. That of the sound player is set for the music, and does not count for sounds on top.
        if (player.Alive()) player.PlayOnce(name, m_soundVolume, isNoise: noises.Any(name.StartsWith));
        else World.Current.Log.Error("没有获取到播放器");
    }

    /// <summary>Plays the clip that is set on this player.</summary>
    [Outside] public static void playAudio(SoundPlayer player)
    {
        if (!m_soundEnable) return;
        player.Volume = m_musicVolume;
        player.Play();
    }

    /// <summary>Plays music on this player. If that music plays already, it goes on; a name without a file leaves the present music playing.</summary>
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

    /// <summary>Plays the clip that is set on this player as music, unless it plays already.</summary>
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

    /// <summary>Gives the background music the chosen volume, after the player has moved the slider.</summary>
    [Outside] public static void changeBGVal()
    {
        if (m_defaultPlayer.Alive()) m_defaultPlayer.Volume = m_musicVolume;
    }

    [Outside] public static void closeBG() => isCloseAudio(m_musicEnable);

    /// <summary>True plays the background music, and false stops it, despite the name.</summary>
    [Outside] public static void isCloseAudio(bool on)
    {
        if (!m_defaultPlayer.Alive()) return;
        if (on) m_defaultPlayer.Play();
        else m_defaultPlayer.Stop();
    }
}
