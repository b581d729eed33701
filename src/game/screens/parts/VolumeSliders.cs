/// <summary>The sliders for sound and music. A change is heard at once, and saved when the player lets go of the slider.</summary>
sealed class VolumeSliders
{
    readonly Slider sound, music;

    public VolumeSliders(Slider sound, Slider music)
    {
        (this.sound, this.music) = (sound, music);
        sound.Value = PlayerData.m_soundVolume;
        music.Value = PlayerData.m_musicVolume;
        // Connected last, because setting the first values is not a change by the player.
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

    /// <summary>Sets the volume of the music. At 0 it stops, and above 0 it begins anew.</summary>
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

    /// <summary>Saves both volumes from the sliders, not from the sound itself: a channel that is switched off has the volume 1 there.</summary>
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
