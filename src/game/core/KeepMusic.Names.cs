namespace Sandtable.Game;

/// <summary>
/// Plays a piece that no change of scene ends, at the player's volume. The sound device outlives the scenes as it is, so
/// all other music goes through <see cref="AudioManager"/>.
/// </summary>
public sealed class KeepMusic : Singleton<KeepMusic>
{
    protected override void Awake()
    {
        base.Awake();
        if (s_instance == this) Node.Keep();
    }

    public void playClip(string clipName) => AudioManager.playMusic(SoundDevice.Current, clipName);
    public void clearClip() => AudioManager.stopMusic(SoundDevice.Current);
}
