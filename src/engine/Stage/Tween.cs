namespace Sandtable.Engine;

/// <summary>
/// A change over time that belongs to an object and dies silently with it. Where it starts from is read when its
/// delay has passed. Of two on one property the later made one shows; both run out and call back.
/// </summary>
public sealed class Tween
{
    private readonly Func<Action<float>> _begin;
    private Action<float>? _apply;
    private Action? _completed;
    private Action? _ended;
    private Ease _ease;
    private float _delay, _time;
    private int _rounds = 1;
    private bool _swing;

    /// <param name="begin">Reads the start value and returns what shows a share of the way, from 0 to 1.</param>
    public Tween(Node owner, float seconds, Func<Action<float>> begin)
    {
        (Owner, Seconds, _begin) = (owner, seconds, begin);
        (owner.Stage ?? Stage.Current).Tweens.Add(this);
    }

    public Node Owner { get; }
    public float Seconds { get; }
    public bool Running { get; private set; } = true;
    internal bool IsEndless => _rounds < 0;
    internal bool RealTime { get; private set; }

    public Tween With(Ease ease) { _ease = ease; return this; }
    public Tween After(float delay) { _delay = delay; return this; }

    /// <summary>Ignores the time scale.</summary>
    public Tween InRealTime() { RealTime = true; return this; }

    /// <summary>Repeats, back and forth if it swings; without a number, for ever.</summary>
    public Tween Loop(int rounds = -1, bool swing = false) { (_rounds, _swing) = (rounds, swing); return this; }

    /// <summary>Called when it has run out or was finished; also added to a tween that runs already.</summary>
    public Tween OnComplete(Action action) { _completed += action; return this; }

    /// <summary>Called however it ends, stopped or complete, but not when its object is destroyed.</summary>
    public Tween OnEnd(Action action) { _ended += action; return this; }

    /// <summary>Shows the end at once, with or without the callback.</summary>
    public void Finish(bool callback = true)
    {
        if (!Running) return;
        Running = false;
        if (Owner.IsAlive()) Guarded(() => Apply(_swing && _rounds % 2 == 0 ? 0 : 1));
        if (callback) Call(_completed);
        Call(_ended);
    }

    /// <summary>Leaves everything as it is now.</summary>
    public void Stop()
    {
        if (!Running) return;
        Running = false;
        Call(_ended);
    }

    internal void Step(float delta)
    {
        if (!Owner.IsAlive()) Running = false;
        if (!Running) return;
        if (_delay > 0)
        {
            _delay -= delta;
            if (_delay > 0) return;
            delta = -_delay;
            _delay = 0;
        }
        _time += delta;
        int round = Seconds > 0 ? (int)MathF.Min(_time / Seconds, int.MaxValue / 2) : _rounds < 0 ? 0 : _rounds;
        if (_rounds >= 0 && round >= _rounds)
        {
            Finish();
            return;
        }
        float share = Seconds > 0 ? _time / Seconds - round : 1;
        if (_swing && round % 2 == 1) share = 1 - share;
        try { Apply(_ease.At(share)); }
        catch (Exception problem)
        {
            Log.Error(problem);
            Running = false;
        }
    }

    private void Apply(float share)
    {
        _apply ??= _begin();
        _apply(share);
    }

    private void Call(Action? action)
    {
        if (action != null && Owner.IsAlive()) Guarded(action);
    }

    private static void Guarded(Action action)
    {
        try { action(); }
        catch (Exception problem) { Log.Error(problem); }
    }
}
