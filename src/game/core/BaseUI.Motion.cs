using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

public partial class BaseUI
{
    private const float MotionTime = 0.5f;
    private const float PanelAlpha = 0.8f;

    private Tween? m_settling;

    /// <summary>The dark sheet behind a dialog.</summary>
    private Visual? panel => m_Canvas?.Node.Find("Panel")?.Get<Visual>();

    private static float screenWidth => Stage.Current.CanvasSize.X;
    private static float screenHeight => Stage.Current.CanvasSize.Y;

    /// <summary>The entry motion.</summary>
    protected virtual IEnumerator<Wait> initViewFinish()
    {
        yield return Wait.Frame;
        if (m_tweenTransform is not { } part) yield break;
        Tween? motion = m_tweenType switch
        {
            tweenType.tweenType_upTodown => part.MoveYTo(part.Position.Y - screenHeight * 2 / 3, MotionTime),
            tweenType.tweenType_sale => part.ScaleTo(1, MotionTime),
            tweenType.tweenType_lTor => part.MoveXTo(part.Position.X + screenWidth / 2, MotionTime),
            tweenType.tweenType_rTol => part.MoveXTo(part.Position.X - screenWidth / 2, MotionTime),
            _ => null,
        };
        motion?.With(Ease.BackOut).OnComplete(() => m_initTweenerCallback?.Invoke());
        if (panel is { } sheet) fade(sheet, PanelAlpha, MotionTime);
    }

    private void setStartingPose()
    {
        if (m_tweenTransform is not { } part) return;
        switch (m_tweenType)
        {
            case tweenType.tweenType_upTodown: part.Position += new Vector3(0, screenHeight * 2 / 3, 0); break;
            case tweenType.tweenType_sale: part.Scale = Vector3.Zero; break;
            case tweenType.tweenType_lTor: part.Position -= new Vector3(screenWidth / 2, 0, 0); break;
            case tweenType.tweenType_rTol: part.Position += new Vector3(screenWidth / 2, 0, 0); break;
        }
        if (panel is { } sheet) sheet.Color = SKColors.Black.WithAlpha(0);
    }

    /// <summary>The exit motion, or none if the template asks for none; then calls back.</summary>
    public void showExitAnimation(Action exitTweenCallback)
    {
        if (!m_exitWithTweener || m_tweenTransform is not { } part)
        {
            exitTweenCallback();
            return;
        }
        Tween? motion = m_tweenType switch
        {
            tweenType.tweenType_upTodown => part.MoveYTo(part.Position.Y + screenHeight * 2 / 3, MotionTime),
            tweenType.tweenType_sale => part.ScaleTo(0, MotionTime),
            tweenType.tweenType_lTor => part.MoveXTo(part.Position.X - screenWidth / 2, MotionTime),
            tweenType.tweenType_rTol => part.MoveXTo(part.Position.X + screenWidth / 2, MotionTime),
            _ => null,
        };
        if (panel is { } sheet) fade(sheet, 0, MotionTime);
        if (motion == null) exitTweenCallback();
        else motion.With(Ease.BackIn).OnComplete(exitTweenCallback);
    }

    /// <summary>Shuts the screen to touches and keeps them from what lies below.</summary>
    internal void swallowTouches() => Node.GetOrAdd<Group>().Interactable = false;

    /// <summary>Has just taken another screen's place: a tap that was meant for that one is not heard here.</summary>
    /// <param name="moment">Seconds.</param>
    internal void settle(float moment = 0.4f)
    {
        if (m_Canvas == null) return;
        Group group = m_Canvas.Node.GetOrAdd<Group>();
        group.Interactable = false;
        m_settling?.Stop();
        m_settling = Node.Delay(moment, () => group.Interactable = true).InRealTime();
    }

    public Tween? fadeIn(float time, Action? cmpt = null) => fadeAll(time, 0, 1, cmpt);

    public Tween? fadeOut(float time, Action? cmpt = null) => fadeAll(time, 1, 0, cmpt);

    private Tween? fadeAll(float time, float from, float to, Action? cmpt)
    {
        if (m_Canvas == null) return null;
        Group group = m_Canvas.Node.GetOrAdd<Group>();
        group.Alpha = from;
        Tween tween = m_Canvas.Node.Value(time, () => group.Alpha, to, alpha => group.Alpha = alpha);
        return cmpt == null ? tween : tween.OnComplete(cmpt);
    }

    /// <summary>Fades in whatever is drawn in a part of the screen; what is switched off stays as it is.</summary>
    public void fadeIn(float t, Node trs)
    {
        foreach (Node node in visible(trs))
        {
            if (drawn(node) is not { } visual) continue;
            float alpha = visual.Alpha;
            visual.Alpha = 0;
            fade(visual, alpha, t);
        }
    }

    public void fadeOut(float t, Node trs)
    {
        foreach (Node node in visible(trs))
            if (drawn(node) is { } visual) fade(visual, 0, t);
    }

    /// <summary>Lets a part of the screen drop in, or rise and call back.</summary>
    public virtual void PopupWindowsAnimation(Node targetTrans, bool isShow, Action? closeCallback = null)
    {
        const float Height = 100, Time = 0.2f;
        if (isShow)
        {
            targetTrans.Position = new Vector3(0, Height, 0);
            targetTrans.MoveYTo(0, Time).With(Ease.SineOut);
            return;
        }
        targetTrans.MoveYTo(Height, Time).With(Ease.SineIn).OnComplete(() =>
        {
            targetTrans.Position = Vector3.Zero;
            closeCallback?.Invoke();
        });
    }

    protected static Tween fade(Visual visual, float alpha, float time) =>
        visual.Node.Value(time, () => visual.Alpha, alpha, value => visual.Alpha = value);

    /// <summary>The picture of an object, else its text.</summary>
    private static Visual? drawn(Node node) => node.GetAll<Visual>().FirstOrDefault(one => one is not Text) ?? node.Get<Text>();

    private static IEnumerable<Node> visible(Node top)
    {
        if (!top.Active) yield break;
        yield return top;
        foreach (Node child in top.Children.ToArray())
            foreach (Node node in visible(child)) yield return node;
    }
}
