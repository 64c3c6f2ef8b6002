using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

public partial class BaseUI
{
    private const string ToastBackground = "PiecesIcon/box_bg_03";
    /// <summary>Above every screen.</summary>
    private const int ToastOrder = 99;
    /// <summary>What the strip shows around its text.</summary>
    private static readonly Vector2 ToastMargin = new(40, 14);

    private const float ToastStep = 50;
    private const int MostToasts = 3;

    private readonly List<(Node strip, Text text, float below, Vector2 pointer)> m_toasts = [];

    /// <summary>The toast that nearly every screen shows: white on a dark strip, rising over the screen.</summary>
    /// <param name="longer">Seconds more to read it.</param>
    public void ShowToast(string? str, bool showInTop = false, float longer = 0)
    {
        if (m_Canvas != null) ShowToast(m_Canvas.Node, str, SKColors.White, ToastBackground, 20, showInTop: showInTop, addFadeTime: longer);
    }

    private float m_toastRest;

    /// <summary>
    /// Where a toast of some size comes to rest, from the middle, and how far it has risen by then. Where something is typed it
    /// stands right below the words.
    /// </summary>
    protected virtual (float rest, float rise) toastPlace(float height, Vector2 size) =>
        Node.GetBelow<InputField>(alsoInactive: false) is { } field
            ? (Interface.MiddleOf(field.Node).Y - height / 2 - field.Node.UseBox().Actual.Y / 2 - 30, 12) : (400 - height / 2, 200);

    /// <summary>Where one comes to rest below those that still show, from the middle.</summary>
    /// <param name="first">The highest place that they leave.</param>
    protected virtual float nextToastPlace(float height, float first, Vector2 size) => first;

    /// <summary>Longer words take several lines.</summary>
    protected virtual float toastWidth(float width) => width - 100;

    /// <summary>Rises over the screen; not slowed or hurried by the battle's speed.</summary>
    public void ShowToast(Node mCanvas, string? str, SKColor color, string bgPath, int fontsize, bool heightWithText = false, bool showInTop = false,
        float addFadeTime = 0)
    {
        if (string.IsNullOrEmpty(str)) return;
        float top = placeBelowOthers(str);
        (Node strip, Text text) = makeToast(mCanvas, str, color, bgPath, fontsize);
        float line = fontsize + 10, more = Math.Max(text.Preferred.Y - line, 0), below = top + more / 2; // several lines reach further down
        Vector2 size = new(text.Preferred.X + 10, heightWithText ? text.Preferred.Y - 10 : line + more);
        (float rest, float rise) = toastPlace(mCanvas.UseBox().Actual.Y, size + ToastMargin);
        if (m_toasts.Count == 0) m_toastRest = rest;
        float place = m_toasts.Count == 0 ? m_toastRest - below : nextToastPlace(mCanvas.UseBox().Actual.Y, m_toastRest - below, size + ToastMargin);
        foreach (Node part in new[] { strip, text.Node })
        {
            if (showInTop)
            {
                Canvas above = part.Add<Canvas>();
                (above.OwnOrder, above.Order) = (true, ToastOrder);
            }
            part.UseBox().Size = part == strip ? size + ToastMargin : size;
            part.Position = new Vector3(0, place - rise, 0);
            part.MoveYTo(place, 1).InRealTime();
            leave(part, 1.5f + addFadeTime + readingTime(str), 0.6f + addFadeTime).InRealTime();
        }
        m_toasts.Add((strip, text, m_toastRest - place + more / 2, Touches.Pointer));
    }

    /// <summary>Seconds that a longer text stays; a Chinese sign says as much as three letters.</summary>
    private static float readingTime(string text)
    {
        const float Short = 30, ForLetter = 0.04f, Most = 3;
        return Math.Clamp((text.Sum(sign => sign >= 0x2e80 ? 3 : 1) - Short) * ForLetter, 0, Most);
    }

    /// <summary>A toast rises below those that still show; the same one again takes the older one's part, and a fourth clears the screen.</summary>
    private float placeBelowOthers(string text)
    {
        dropToast(hasRoomForToast ? text : null);
        return m_toasts.Count == 0 ? 0 : m_toasts.Max(static one => one.below) + ToastStep;
    }

    /// <summary>Whether another one drives none away.</summary>
    protected bool hasRoomForToast => m_toasts.Count(static one => one.strip.IsAlive()) < MostToasts;

    /// <param name="text">What it says; none for all.</param>
    internal void dropToast(string? text)
    {
        foreach (var (strip, shown, _, _) in m_toasts.FindAll(one => one.strip.IsAlive() && (text == null || one.text.Content == text)))
        {
            strip.Destroy();
            shown.Node.Destroy();
        }
        m_toasts.RemoveAll(static one => !one.strip.IsAlive());
    }

    /// <summary>Whoever looks for something below them with the pointer sees it. One that comes up under the pointer is read first.</summary>
    protected void seeThroughToasts()
    {
        const float Around = 24, Faint = 0.15f, GiveWay = 0.12f;
        foreach (var (strip, text, _, pointer) in m_toasts)
        {
            if (!strip.IsAlive()) continue;
            bool hasMoved = Vector2.Distance(pointer, Touches.Pointer) > Around;
            SKRect near = SKRect.Inflate(Interface.AreaOf(strip), Around, Around);
            bool isAsked = hasMoved && near.Contains(Touches.Pointer.X, Stage.CanvasSize.Y - Touches.Pointer.Y);
            foreach (Node part in new[] { strip, text.Node })
            {
                Group all = part.GetOrAdd<Group>();
                float step = Stage.RealDelta / GiveWay;
                all.Alpha = Math.Clamp(isAsked ? Faint : 1, all.Alpha - step, all.Alpha + step);
            }
        }
    }

    public void exitToast(Node go) => go.Destroy();

    private Tween leave(Node part, float delay, float time) =>
        fade(drawn(part)!, 0, time).After(delay).OnComplete(() => exitToast(part));

    private (Node, Text) makeToast(Node mCanvas, string str, SKColor color, string bgPath, int fontsize)
    {
        Node strip = new("toastbg", mCanvas);
        strip.UseBox();
        strip.Add(new Image { Picture = bgPath, TakesTouches = false });
        return (strip, makeToastText(mCanvas, str, color, fontsize));
    }

    private Text makeToastText(Node mCanvas, string str, SKColor color, int fontsize)
    {
        Node node = new("toastText", mCanvas);
        node.UseBox().Size = new Vector2(toastWidth(mCanvas.UseBox().Actual.X), 0); // the width at which it is measured
        return node.Add(new Text { Content = str, Color = color, FontSize = fontsize, TakesTouches = false, Fit = false });
    }
}
