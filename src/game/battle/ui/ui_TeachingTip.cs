using System.Numerics;

namespace Sandtable.Game;

/// <summary>A speech bubble that stays over a tile or a unit until it is closed.</summary>
public sealed class ui_TeachingTip : Component
{
    private const float ShortText = 380, Room = 150, Foot = 100, LeastWidth = 200;

    /// <summary>How far over its target it hangs, in board units.</summary>
    private const float Height = 0.7f, RaisedHeight = 1.2f;

    public Text mTipsContent = null!;
    public Panel mBtnTips = null!;
    public Node mTipsRectTransform = null!;

    /// <summary>The tile or unit that it speaks for.</summary>
    public Node? target;

    private float m_height = Height;

    protected override void Awake() => mBtnTips.Node.onTap(CloseTips);

    public void ShowTips(string contentKey, string buttonKey, bool isAircraft)
    {
        Node.Active = true;
        mTipsContent.Key = contentKey;
        mBtnTips.Key = buttonKey;
        mTipsContent.Wrap = false;
        float width = mTipsContent.Preferred.X;
        mTipsContent.Wrap = true;
        Box text = mTipsContent.Node.UseBox(), plate = mTipsRectTransform.UseBox();
        bool isShort = width + Room < ShortText;
        if (isShort) text.Size = new Vector2(width + 1, text.Size.Y);
        text.Size = text.Size with { Y = mTipsContent.Preferred.Y };
        plate.Size = new Vector2(isShort ? Math.Max(LeastWidth, width + 40) : plate.Size.X, text.Size.Y + Foot);
        if (isAircraft) m_height = RaisedHeight;
        follow();
    }

    public void CloseTips()
    {
        Log.Info("The hint is closed");
        Node.Active = false;
    }

    protected override void Update() => follow();

    private void follow()
    {
        if (!target.IsAlive())
        {
            Node.Destroy();
            return;
        }
        if (Stage.Find<MianCamera>()?.selfCamera is not { } camera) return;
        Vector2 place = camera.TouchAt(target.WorldPosition + new Vector3(0, 0, m_height));
        Node.UseBox().Position = Interface.ToLocal(Node.Parent!, place) + new Vector2(0, Node.UseBox().Size.Y / 2);
    }
}
