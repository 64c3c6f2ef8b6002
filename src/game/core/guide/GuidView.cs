using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>
/// Points at a part of the screen: everything else is covered, an arrow shows the place, and a panel may say why. Touches
/// reach the target when the hole has closed in on it.
/// </summary>
public sealed class GuidView : Component
{
    private const float Motion = 0.5f, Unfold = 0.3f;
    private const float FirstHole = 30, ArrowRoom = 76, Inside = 20, ContinueRoom = 22;

    // Set by the template
    public Node mArrow = null!, mTxtPanel = null!, mClip = null!;
    public Text? mDescrib;
    /// <summary>Seconds before anything moves.</summary>
    public float delatTime = 0.5f;

    private GuideHighlightMask mMaskPanel = null!;
    private Node? mTarget;
    private bool mUpdateclip, mIsOnlyRead, m_isFromAbove, m_isAwaited;
    private Vector2? m_aimedIn; // the canvas for which the hole was placed
    private Action? m_placeOpen;

    /// <summary>Covers nothing.</summary>
    public bool isFree { get; private set; }

    public bool ShowAnimation { get; set; } = true;

    /// <summary>A pointer over a screen, without a target yet.</summary>
    public static GuidView create(Node canvas) => Templates.Make("Prefabs/teachPanel", canvas)!.Get<GuidView>()!;

    /// <summary>Waits for a target that still moves.</summary>
    /// <param name="hastweener">It will be on its way: the screen stays shut until it is aimed at again.</param>
    public void setTargetObject(Node target, bool hastweener = false)
    {
        mTarget = target;
        mMaskPanel.disTouch = true;
        m_isAwaited = !hastweener && target.IsTweening();
        if (hastweener || m_isAwaited)
        {
            m_aimedIn = null;
            mMaskPanel.setClip(mClip, false);
            return;
        }
        closeIn(FirstHole);
        mMaskPanel.setClip(mClip, true);
    }

    /// <summary>There is nothing to do here but to read: a tap anywhere ends it, also one on the target.</summary>
    public void endWithAnyTap()
    {
        mIsOnlyRead = true;
        mTxtPanel.Find("next")!.Active = true;
        mTxtPanel.UseBox().Size += new Vector2(0, ContinueRoom);
        Box words = mDescrib!.Node.UseBox();
        (words.Size, words.Position) = (words.Size - new Vector2(0, ContinueRoom), words.Position + new Vector2(0, ContinueRoom / 2));
        Node.GetOrAdd<Button>().OnClick(Node.Destroy);
        mMaskPanel.onMiss(Node.Destroy);
    }

    /// <summary>Whoever taps elsewhere hears what to do.</summary>
    public void insist() => mMaskPanel.onMiss(() =>
    {
        if (mArrow.Active) UIManager.GetCurrView()?.ShowToast(Msg.getMsgByKey("key_tapAtArrow"), showInTop: true);
    });

    /// <summary>Only shows the target, wherever it moves: the whole screen stays open to touches.</summary>
    /// <param name="fromAbove">Not from the upper right: stands on the target's edge, without covering its picture.</param>
    public void pointFreely(Node target, bool fromAbove = false)
    {
        mArrow.Rotation = new Vector3(0, 0, fromAbove ? 45 : tip(target).turn);
        (mTarget, isFree, m_isFromAbove) = (target, true, fromAbove);
        mMaskPanel.open();
        mArrow.Active = true;
    }

    /// <summary>A button under the cover that works all the same.</summary>
    public void keepOpen(Node button, Action tapped)
    {
        var open = new Node("open", Node);
        Box box = open.UseBox();
        box.AnchorMin = box.AnchorMax = new Vector2(0.5f);
        open.Add(new Image { Color = SKColors.Transparent });
        open.Add(new Button()).OnClick(tapped);
        m_placeOpen = () =>
        {
            SKRect seen = GuiUtils.getWorldRect(button);
            (box.Position, box.Size) = (new Vector2(place(button).X, place(button).Y), new Vector2(seen.Width, seen.Height));
        };
        m_placeOpen();
    }

    public void setDescrib(string text, float delay)
    {
        if (mDescrib == null) return;
        mDescrib.Content = text;
        mTxtPanel.Active = true;
        mTxtPanel.Scale = new Vector3(1, 0, 1);
        mTxtPanel.ScaleTo(1, Unfold).After(delatTime + Motion + delay + (mUpdateclip ? 0 : Motion));
    }

    public void setMaskColor(float r, float g, float b, float a) =>
        mMaskPanel.color = new SKColor(channel(r), channel(g), channel(b), channel(a));

    public void setTextPanelPos(float x, float y) => mTxtPanel.Position = new Vector3(x, y, 0);

    protected override void Awake() => mMaskPanel = Get<GuideHighlightMask>()!;

    protected override void Update()
    {
        if (mUpdateclip) mMaskPanel.setUpdateClip();
        bool isOff = m_aimedIn is { } canvas && canvas != Stage.CanvasSize; // a window of another shape has its parts elsewhere
        if ((m_isAwaited || isOff) && mTarget.IsAlive() && !mTarget.IsTweening()) setTargetObject(mTarget);
    }

    protected override void LateUpdate()
    {
        if (isFree && mTarget.IsAlive()) mArrow.Position = m_isFromAbove ? place(mTarget) : tip(mTarget).place;
    }

    private Vector3 place(Node target) => new(Interface.MiddleOf(target) - Stage.CanvasSize / 2, 0);

    private void closeIn(float from)
    {
        m_aimedIn = Stage.CanvasSize;
        m_placeOpen?.Invoke();
        Vector3 middle = place(mTarget!), size = scaleFor(mTarget!);
        mClip.StopTweens();
        mClip.Position = middle;
        mClip.Scale = size * from;
        mUpdateclip = true;
        mClip.ScaleTo(size, Motion).After(delatTime).OnComplete(clipScaleEnd);
        mArrow.StopTweens();
        (Vector3 end, float turn) = tip(mTarget!);
        mArrow.Rotation = new Vector3(0, 0, turn);
        if (ShowAnimation) mArrow.MoveTo(end, Motion).After(delatTime);
        else mArrow.Position = end;
    }

    /// <summary>
    /// The arrow ends just inside the target's upper right corner, so that the target can be read; or at another corner,
    /// where there is room for it.
    /// </summary>
    private (Vector3 place, float turn) tip(Node target)
    {
        SKRect seen = GuiUtils.getWorldRect(target);
        Vector2 middle = new(place(target).X, place(target).Y), half = new(seen.Width / 2, seen.Height / 2);
        Vector2 corner = half - Vector2.Min(half, new Vector2(Inside)), room = Stage.CanvasSize / 2 - new Vector2(ArrowRoom);
        bool isRight = middle.X - corner.X > room.X, isHigh = middle.Y + corner.Y > room.Y;
        float turn = (isRight, isHigh) switch { (true, true) => 180, (true, false) => 90, (false, true) => -90, _ => 0 };
        // One as wide as the screen is met in the middle of its edge: in the corner above it stands the way out.
        float x = isRight ? middle.X - corner.X : middle.X + corner.X > room.X ? middle.X : middle.X + corner.X;
        return (new Vector3(x, middle.Y + (isHigh ? -corner.Y : corner.Y), 0), turn);
    }

    private void clipScaleEnd()
    {
        mUpdateclip = false;
        mMaskPanel.disTouch = mIsOnlyRead;
        mMaskPanel.setUpdateClip();
    }

    /// <summary>The scale at which the hole is as large as the target on the screen.</summary>
    private Vector3 scaleFor(Node target)
    {
        SKRect seen = GuiUtils.getWorldRect(target);
        return new Vector3(new Vector2(seen.Width, seen.Height) / mClip.UseBox().Actual, 1);
    }

    private static byte channel(float value) => (byte)MathF.Round(Math.Clamp(value, 0, 1) * 255);
}
