/// <summary>The sliders for sound and music. What they say is heard at once, and kept as soon as the pointer leaves them.</summary>
sealed class VolumeSliders
{
    readonly Slider sound, music;

    public VolumeSliders(Slider sound, Slider music)
    {
        (this.sound, this.music) = (sound, music);
        sound.Value = PlayerData.m_soundVolume;
        music.Value = PlayerData.m_musicVolume;
        // Only now: the values that the panel begins with are no change.
        sound.Change.Add(soundVolume);
        music.Change.Add(musicVolume);
        sound.Release.Add(pointUp);
        music.Release.Add(pointUp);
    }

    static void soundVolume(float volume)
    {
        AudioManager.m_soundVolume = volume;
        if (volume > 0) AudioManager.m_soundEnable = true;
    }

    /// <summary>At 0 the music stops; above it again, it starts anew.</summary>
    static void musicVolume(float volume)
    {
        AudioManager.m_musicVolume = volume;
        if (!AudioManager.m_defaultPlayer.Alive()) return;
        var player = AudioManager.m_defaultPlayer;
        player.Volume = volume;
        if (volume <= 0)
        {
            player.Volume = 1;
            player.Stop();
            AudioManager.m_musicEnable = false;
        }
        else if (!AudioManager.m_musicEnable)
        {
            player.Play();
            AudioManager.m_musicEnable = true;
        }
    }

    void pointUp()
    {
        AudioManager.playAudio("click_button");
        Store();
    }

    /// <summary>From the sliders: a channel that is switched off keeps a volume of 1 for later, which is not what the player set.</summary>
    public void Store()
    {
        if ((music.Value, sound.Value) == (PlayerData.m_musicVolume, PlayerData.m_soundVolume)) return;
        PlayerData.m_musicVolume = music.Value;
        PlayerData.m_soundVolume = sound.Value;
        World.Current.Preferences.Set("musicVolume", PlayerData.m_musicVolume);
        World.Current.Preferences.Set("soundVolume", PlayerData.m_soundVolume);
        World.Current.Preferences.Save();
    }
}
