namespace Sandtable.Game;

/// <summary>Lets a number that has grown run up to its new value and light up for a moment.</summary>
public static class Rise
{
    private const float Time = 0.7f, Glow = 0.6f;

    /// <summary>The text shows the new value already. While it runs, it shows what lies between; what is written meanwhile stays.</summary>
    public static void play(Text text, float from, float to, Func<float, string> write)
    {
        string final = text.Content, shown = final;
        text.Node.FinishTweens(); // an earlier rise gives the colour back
        text.Content = final;
        SkiaSharp.SKColor color = text.Color;
        float now = from;
        text.Color = Engine.Kit.Theme.Good;
        text.Node.Value(Time, () => now, to, value => tell(write(now = value))).OnComplete(() => tell(final));
        text.Node.ScaleTo(1.3f, Time / 2).With(Ease.BackOut);
        text.Node.ScaleTo(1, Time / 2).After(Time / 2);
        text.Node.Delay(Time + Glow, () => text.Color = color);

        void tell(string value)
        {
            if (text.Content == shown) text.Content = shown = value;
        }
    }

    /// <summary>Writes what holds now, perhaps for somebody else. What still runs up there ends first, or it might run on over this.</summary>
    public static void write(Text text, string value)
    {
        text.Node.FinishTweens();
        text.Content = value;
    }
}
