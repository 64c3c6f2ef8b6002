using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class SoundTests
{
    [Fact]
    public void Sounds_and_music_are_heard_and_muted()
    {
        using var game = new TestGame();
        SoundDevice device = SoundDevice.Current;
        AudioManager.playAudio("click_button");
        AudioManager.m_soundEnable = false;
        AudioManager.playAudio("click_off");
        Assert.Equal(["click_button"], device.Played);

        AudioManager.playMusic(AudioManager.m_defaultPlayer, "title_bgm");
        Assert.Equal(("title_bgm", false), (device.Music, device.MusicPaused));
        AudioManager.isCloseAudio(false);
        Assert.True(device.MusicPaused);
        AudioManager.m_musicEnable = false;
        AudioManager.playMusic(AudioManager.m_defaultPlayer, "battle_bgm");
        Assert.Equal(("battle_bgm", true), (device.Music, device.MusicPaused));
    }

    [Fact]
    public void A_stored_volume_of_none_means_off_and_comes_back_full()
    {
        using var game = new TestGame(before: () => Preferences.Set("soundVolume", 0f));
        Assert.Equal((false, 1f), (AudioManager.m_soundEnable, AudioManager.m_soundVolume));
        Assert.True(AudioManager.m_musicEnable);
    }
}
