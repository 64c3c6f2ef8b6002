using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>
/// Covers the screen except for a hole: a shade darkens it, and four sheets round the hole keep touches away.
/// </summary>
public sealed class GuideHighlightMask : Component
{
    private readonly Image[] m_sheets = new Image[4];
    private Image m_whole = null!;
    private DarkEffect m_shade = null!;
    private Node? mrectclip;
    private bool mNeedUpdate;

    /// <summary>Takes every touch, also one in the hole.</summary>
    public bool disTouch { get => m_whole.TakesTouches; set => m_whole.TakesTouches = value; }

    public SKColor color
    {
        get => m_shade.Color;
        set => m_shade.Color = value;
    }

    /// <param name="clip">The hole: a box with its scale, below the object of this mask.</param>
    public void setClip(Node clip, bool update)
    {
        mrectclip = clip;
        m_shade.addLightItem(clip, 0);
        mNeedUpdate |= update;
        rebuild();
    }

    public void setUpdateClip() => mNeedUpdate = true;

    /// <summary>Hears touches beside the hole.</summary>
    public void onMiss(Action missed)
    {
        foreach (Image sheet in m_sheets) sheet.Node.GetOrAdd<Button>().OnClick(missed);
    }

    /// <summary>Takes the cover away: touches reach everything below.</summary>
    public void open()
    {
        disTouch = false;
        foreach (Image sheet in m_sheets) sheet.Node.Active = false;
        m_shade.Node.Active = false;
    }

    protected override void Awake()
    {
        for (int i = 0; i < m_sheets.Length; i++) m_sheets[i] = lay("sheet" + i, new Image { Color = SKColors.Transparent });
        m_whole = lay("whole", new Image { Color = SKColors.Transparent });
        m_shade = lay("shade", new DarkEffect { Color = new SKColor(0, 0, 0, 128), _smoothLength = 8 });
        disTouch = false;
    }

    protected override void LateUpdate()
    {
        if (!mNeedUpdate) return;
        mNeedUpdate = false;
        rebuild();
    }

    private T lay<T>(string name, T sheet) where T : Visual
    {
        var node = new Node(name, Node) { Index = 0 };
        node.UseBox().Fill();
        return node.Add(sheet);
    }

    /// <summary>Left and right of the hole from top to bottom, above and below it between them.</summary>
    private void rebuild()
    {
        if (mrectclip is not { } clip) return;
        Vector2 half = Node.UseBox().Actual / 2, middle = new(clip.Position.X, clip.Position.Y);
        Vector2 hole = clip.UseBox().Actual * new Vector2(clip.Scale.X, clip.Scale.Y) / 2;
        Vector2 low = Vector2.Clamp(middle - hole, -half, half), high = Vector2.Clamp(middle + hole, -half, half);
        place(0, -half, new Vector2(low.X, half.Y));
        place(1, new Vector2(high.X, -half.Y), half);
        place(2, new Vector2(low.X, high.Y), new Vector2(high.X, half.Y));
        place(3, new Vector2(low.X, -half.Y), new Vector2(high.X, low.Y));
    }

    private void place(int index, Vector2 low, Vector2 high)
    {
        Box box = m_sheets[index].Node.UseBox();
        box.AnchorMin = box.AnchorMax = new Vector2(0.5f);
        (box.Position, box.Size) = ((low + high) / 2, high - low);
    }
}
