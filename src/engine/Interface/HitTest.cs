using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>Finds what a finger touches: the last thing drawn there that takes touches.</summary>
internal struct HitTest
{
    /// <summary>Fingers are thick: small buttons also hear touches close beside them.</summary>
    private const float LeastButton = 44;

    private SKPoint _place;
    private Vector2 _canvasSize;
    private bool _isExact;

    /// <summary>What lies uppermost; none if the world lies open there.</summary>
    public Node? Node { get; private set; }

    /// <summary>It belongs to something that is shut, such as a screen that is closing.</summary>
    public bool IsShut { get; private set; }

    /// <param name="place">In canvas units from the lower left corner.</param>
    public static HitTest At(Stage stage, Vector2 place)
    {
        HitTest test = new() { _place = new SKPoint(place.X, stage.CanvasSize.Y - place.Y), _canvasSize = stage.CanvasSize };
        SKRect all = SKRect.Create(stage.CanvasSize.X, stage.CanvasSize.Y);
        foreach (Canvas top in stage.Screen.Canvases)
        {
            if (!top.IsTop) continue;
            bool isShut = false, isOpen = true;
            for (Node? above = top.Node.Parent; above != null; above = above.Parent)
                if (above.Get<Group>() is { Enabled: true } group)
                {
                    isShut |= !group.Interactable;
                    isOpen &= group.TakesTouches;
                }
            if (!isOpen) continue;
            if (isShut) test.Take(top.Node, true, true);
            test.Visit(top.Node, Placement.Of(top.Node.Parent, stage), all, isShut, true);
        }
        return test;
    }

    private void Visit(Node node, in Placement parent, SKRect clip, bool isShut, bool isTop)
    {
        if (!node.Active) return;
        bool takes = false, hears = false, clips = false, shuts = false;
        for (int i = 0; i < node.Components.Count; i++)
            switch (node.Components[i])
            {
                case Canvas { Enabled: false }: return;
                case Canvas { OwnOrder: true } when !isTop: return;
                case Group { Enabled: true } group:
                    if (!group.TakesTouches) return;
                    shuts = !group.Interactable;
                    break;
                case Visual { Enabled: true, TakesTouches: true } visual:
                    takes = true;
                    hears |= visual is Slider;
                    break;
                case Button or InputField: takes = hears = true; break;
                case ScrollView: takes = clips = true; break;
            }

        isShut |= shuts;
        Placement place = parent.Child(node, _canvasSize);
        if ((takes || shuts) && clip.Contains(_place) && place.Inside(_place) is { } point)
        {
            SKRect area = place.Area;
            if (area.Contains(point)) Take(node, isShut, true);
            else if (hears && !(_isExact && Node?.GetAbove<Button>() != null))
            {
                float more = MathF.Max(0, LeastButton - area.Width) / 2, higher = MathF.Max(0, LeastButton - area.Height) / 2;
                if (SKRect.Inflate(area, more, higher).Contains(point)) Take(node, isShut, false);
            }
        }
        if (clips) clip.Intersect(place.Bounds);
        for (int i = 0; i < node.Children.Count; i++) Visit(node.Children[i], place, clip, isShut, false);
    }

    private void Take(Node node, bool isShut, bool isExact) => (Node, IsShut, _isExact) = (node, isShut, isExact);
}
