using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>A named moment of a clip, such as "damage", with a text.</summary>
public readonly record struct ClipKey(float At, string Name, string Text);

/// <summary>One picture of a clip, moved and scaled in units of the figure.</summary>
public readonly record struct ClipFrame(float At, string Picture, float X = 0, float Y = 0, float Scale = 1, float Alpha = 1);

public sealed record Clip(string Name, float Length, ClipFrame[] Frames, ClipKey[] Keys);

/// <summary>
/// Plays the clips of a figure. A clip that does not exist is logged, leaves the pose and completes once in the next
/// frame, also when looped: nothing ever waits for a picture in vain.
/// </summary>
public sealed class ClipPlayer : Component
{
    private readonly Queue<(string Name, bool Loop)> _next = [];
    private bool _loop, _missing;

    /// <summary>The figure's clips; another figure's can be taken over.</summary>
    public IReadOnlyDictionary<string, Clip> Clips { get; set; } = new Dictionary<string, Clip>();

    /// <summary>Begins with this one if nothing else was asked for.</summary>
    public string First { get; set; } = "";
    public Clip? Playing { get; private set; }
    public string PlayingName { get; private set; } = "";
    public float Time { get; private set; }
    public float Speed { get; set; } = 1;
    public SKColor Tint { get; set; } = SKColors.White;

    /// <summary>After the last frame, for a loop each time round.</summary>
    public event Action<string>? Completed;
    public event Action<ClipKey>? Key;

    public bool Has(string clip) => Clips.ContainsKey(clip);
    public float LengthOf(string clip) => Clips.TryGetValue(clip, out Clip? found) ? found.Length : 0;

    public void Play(string name, bool loop = false)
    {
        _next.Clear();
        Begin(name, loop);
    }

    /// <summary>Follows when the present clip is complete.</summary>
    public void Queue(string name, bool loop = false)
    {
        if (PlayingName == "") Begin(name, loop);
        else _next.Enqueue((name, loop));
    }

    public void Clear()
    {
        _next.Clear();
        (PlayingName, _missing) = ("", false);
    }

    public void RemoveListeners() => (Completed, Key) = (null, null);

    /// <summary>The picture of this moment.</summary>
    public ClipFrame? Frame
    {
        get
        {
            if (Playing is not { Frames.Length: > 0 } clip) return null;
            ClipFrame shown = clip.Frames[0];
            foreach (ClipFrame frame in clip.Frames)
                if (frame.At <= Time) shown = frame;
            return shown;
        }
    }

    protected internal override void Start()
    {
        if (PlayingName == "" && First != "") Begin(First, loop: true);
    }

    internal void Advance(float delta)
    {
        if (PlayingName == "") return;
        if (_missing)
        {
            Complete();
            return;
        }
        Clip clip = Playing!;
        float from = Time, to = Time + delta * Speed;
        Time = to;
        foreach (ClipKey key in clip.Keys)
        {
            // A listener may start another clip or end this object: the rest of this one is then not heard.
            if (key.At >= from && key.At < to || to >= clip.Length && key.At >= from) Key?.Invoke(key);
            if (Playing != clip || Time != to || !this.IsAlive()) return;
        }
        if (to >= clip.Length) Complete();
    }

    private void Begin(string name, bool loop)
    {
        (PlayingName, Time, _loop) = (name, 0, loop);
        _missing = !Clips.TryGetValue(name, out Clip? clip);
        if (_missing) Log.Info($"{Node.Name} has no clip \"{name}\"");
        else Playing = clip;
        Stage.Touch();
    }

    private void Complete()
    {
        string name = PlayingName;
        if (_next.TryDequeue(out var next)) Begin(next.Name, next.Loop);
        else if (_loop && !_missing) Time = Playing!.Length > 0 ? Time % Playing.Length : 0;
        else PlayingName = "";
        Completed?.Invoke(name);
    }
}
