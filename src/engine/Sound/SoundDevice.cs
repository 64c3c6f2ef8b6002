namespace Sandtable.Engine;

/// <summary>Plays sounds by name. This one is silent and remembers what it was asked; the window brings one that is heard.</summary>
public class SoundDevice
{
    public static SoundDevice Current { get; set; } = new();

    /// <summary>Volumes from 0 to 1.</summary>
    public virtual float EffectVolume { get; set; } = 1;
    public virtual float MusicVolume { get; set; } = 1;
    public string Music { get; protected set; } = "";
    public bool MusicPaused { get; protected set; }

    /// <summary>The last effects asked for, newest last.</summary>
    public List<string> Played { get; } = [];

    /// <summary>Plays an effect once, over others that are heard; false if there is no such sound.</summary>
    public virtual bool Play(string name, float volume = 1)
    {
        Played.Add(name);
        if (Played.Count > 64) Played.RemoveAt(0);
        return true;
    }

    /// <summary>Plays a piece, again and again unless told otherwise; asked for the one that plays, does nothing.</summary>
    public virtual void PlayMusic(string name, bool loops = true) => (Music, MusicPaused) = (name, false);
    public virtual void StopMusic() => Music = "";
    public virtual void PauseMusic(bool pause) => MusicPaused = pause;
}
