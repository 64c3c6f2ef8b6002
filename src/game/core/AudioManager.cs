namespace Sandtable.Game;

/// <summary>Sound effects and music, each with a switch and a volume.</summary>
public static class AudioManager
{
    /// <summary>Set by the camera of each scene; before that, nothing is heard.</summary>
    public static SoundDevice? m_defaultPlayer;
    public static bool m_musicEnable = true, m_soundEnable = true;

    /// <summary>From 0 to 1.</summary>
    public static float m_musicVolume = 1, m_soundVolume = 1;

    /// <param name="nearness">From 0 to 1: what is far away is softer.</param>
    public static void playAudio(string clipName, float nearness = 1)
    {
        if (m_soundEnable) m_defaultPlayer?.Play(clipName, m_soundVolume * nearness);
    }

    /// <summary>Goes on if this piece is playing already. Without music it stays silent until the player wants some.</summary>
    public static void playMusic(SoundDevice? player, string clipName, bool isloop = true)
    {
        if (player == null) return;
        player.MusicVolume = m_musicVolume;
        player.PlayMusic(clipName, isloop);
        player.PauseMusic(!m_musicEnable);
    }

    public static void pauseMusic(SoundDevice? player) => player?.PauseMusic(true);

    public static void resumeMusic(SoundDevice? player)
    {
        if (player == null) return;
        player.MusicVolume = m_musicVolume;
        player.PauseMusic(false);
    }

    public static void stopMusic(SoundDevice? player) => player?.StopMusic();

    /// <summary>Lets a new music volume be heard.</summary>
    public static void changeBGVal()
    {
        if (m_defaultPlayer != null) m_defaultPlayer.MusicVolume = m_musicVolume;
    }

    public static void closeBG() => isCloseAudio(m_musicEnable);

    public static void isCloseAudio(bool isOn) => m_defaultPlayer?.PauseMusic(!isOn);

    /// <summary>Takes stored volumes over. None at all means: off, and back to full when it is switched on again.</summary>
    public static void useVolumes(float music, float sound)
    {
        (m_musicEnable, m_musicVolume) = music > 0 ? (true, music) : (false, 1);
        (m_soundEnable, m_soundVolume) = sound > 0 ? (true, sound) : (false, 1);
    }

    public static void reset()
    {
        m_defaultPlayer = null;
        (m_musicEnable, m_soundEnable, m_musicVolume, m_soundVolume) = (true, true, 1, 1);
    }
}
