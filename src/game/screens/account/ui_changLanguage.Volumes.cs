public sealed partial class ui_changLanguage
{
    [Control("Canvas/Panel/bg/img_sound_bg/slider_sound")] Slider m_soundSlider = null!;
    [Control("Canvas/Panel/bg/img_music_bg/slider_music")] Slider m_musicSlider = null!;

    void StartVolumes()
    {
        m_soundSlider.Value = PlayerData.m_soundVolume;
        m_musicSlider.Value = PlayerData.m_musicVolume;
        // Only now: the values that the panel begins with are no change.
        m_soundSlider.Change.Add(soundVolume);
        m_musicSlider.Change.Add(musicVolume);
        m_soundSlider.Release.Add(pointUp);
        m_musicSlider.Release.Add(pointUp);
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

    static void pointUp() => AudioManager.playAudio("click_button");

    /// <summary>From the sliders: a channel that is switched off keeps a volume of 1 for later, which is not what the player set.</summary>
    void StoreVolumes()
    {
        PlayerData.m_musicVolume = m_musicSlider.Value;
        PlayerData.m_soundVolume = m_soundSlider.Value;
        World.Current.Preferences.Set("musicVolume", PlayerData.m_musicVolume);
        World.Current.Preferences.Set("soundVolume", PlayerData.m_soundVolume);
        World.Current.Preferences.Save();
    }
}
