namespace Sandtable.Desktop;

/// <summary>
/// Holds the whole mix below a ceiling, so that music and guns can be loud on their own and a barrage still doesn't crackle.
/// It hears two slices before it passes them on, and so turns down in time.
/// </summary>
internal sealed class Limiter
{
    /// <summary>1 dB below the loudest that a device can play.</summary>
    public const float Ceiling = .89f;

    /// <summary>The device cuts off what exceeds 1 while it mixes, so everything is mixed at this part of its loudness.</summary>
    public const float Headroom = .125f;

    /// <summary>Frames in a slice: under 3 milliseconds.</summary>
    private const int Slice = 128;

    /// <summary>How far the gain comes back in a slice: from half to full in a third of a second.</summary>
    private const float Recovery = .004f;

    private float[] _leaving = [], _next = [], _coming = [];
    private int _channels, _filled;
    private float _peak, _nextMay = 1;

    /// <summary>At both ends of the slice that leaves.</summary>
    private float _from = 1, _to = 1;

    public void Process(Span<float> samples, int channels)
    {
        if (channels != _channels) Begin(channels);
        foreach (ref float sample in samples)
        {
            sample /= Headroom;
            float gain = _from + (_to - _from) * _filled / _coming.Length;
            _peak = Math.Max(_peak, Math.Abs(sample));
            _coming[_filled] = sample;
            sample = _leaving[_filled] * gain;
            if (++_filled == _coming.Length) Turn();
        }
    }

    /// <summary>The gain where two slices meet suits both, so between two such places it is never too much.</summary>
    private void Turn()
    {
        float may = _peak > Ceiling ? Ceiling / _peak : 1;
        (_leaving, _next, _coming) = (_next, _coming, _leaving);
        (_from, _to) = (_to, Math.Min(Math.Min(_nextMay, may), _to + Recovery));
        (_nextMay, _peak, _filled) = (may, 0, 0);
    }

    private void Begin(int channels)
    {
        int length = Slice * channels;
        (_leaving, _next, _coming) = (new float[length], new float[length], new float[length]);
        (_channels, _filled, _peak, _nextMay, _from, _to) = (channels, 0, 0, 1, 1, 1);
    }
}
