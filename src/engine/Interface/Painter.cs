/*
 * Draws one frame of a stage: first its worlds, then each top canvas in order, walking down the
 * node tree. Draw for the stage sets the scale, base matrix and canvas size that the other methods
 * read, so it has to run first. On the way down, placements are worked out from the parent's,
 * groups open faded layers and scroll views narrow the clip. Visuals and worlds are drawn through
 * Guarded, so that one failing part doesn't end the frame.
 */
using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>Draws the objects of a stage, parents below their children.</summary>
internal static class Painter
{
    /// <summary>How far shadows and rims reach beyond an object's box.</summary>
    private const float Reach = 32;
    private static readonly SKPaint Fade = new();
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    /// <summary>
    /// The canvas matrix at the start of the frame, scale included. Objects set their matrix from
    /// this one outright, so nothing adds up from parent to child on the canvas itself.
    /// </summary>
    private static SKMatrix _base;
    private static Vector2 _canvasSize;

    /// <summary>Pixels per canvas unit.</summary>
    public static float Scale { get; private set; } = 1;

    public static void Draw(Stage stage, SKCanvas canvas, float scale)
    {
        Scale = scale;
        int outer = canvas.Save();
        canvas.Scale(scale);
        _base = canvas.TotalMatrix;
        _canvasSize = stage.CanvasSize;

        if (stage.Screen.Worlds.Count > 0 && Interface.WorldDetail < 1) DrawSoftWorlds(stage, canvas);
        else DrawWorlds(stage, canvas);
        SKRect all = SKRect.Create(_canvasSize.X, _canvasSize.Y);
        foreach (Canvas top in stage.Screen.Canvases)
        {
            if (!top.IsTop) continue;
            float alpha = 1;
            // A top canvas is drawn apart from its ancestors, so their fading has to be gathered
            // here: groups of 0.5 and 0.8 above it give 0.4.
            for (Node? above = top.Node.Parent; above != null; above = above.Parent) alpha *= above.Get<Group>()?.Alpha ?? 1;
            if (alpha <= 0) continue;
            int save = Layer(canvas, alpha, true);
            Draw(canvas, top.Node, Placement.Of(top.Node.Parent, stage), all, true, false);
            canvas.RestoreToCount(save);
        }
        canvas.RestoreToCount(outer);
    }

    /// <summary>Where an object and all below it may be seen, on the canvas.</summary>
    public static SKRect ReachOf(Node node, Stage stage)
    {
        if (!node.IsAlive() || !node.ActiveInTree) return SKRect.Empty;
        SKRect reach = SKRect.Inflate(Placement.Of(node, stage).Bounds, Reach, Reach);
        // Empty children are skipped because a union with an empty rectangle would stretch the
        // reach to the canvas' corner at (0, 0).
        foreach (Node child in node.Children)
            if (ReachOf(child, stage) is { IsEmpty: false } below) reach.Union(below);
        return reach;
    }

    private static void DrawWorlds(Stage stage, SKCanvas canvas)
    {
        foreach (WorldView world in stage.Screen.Worlds)
        {
            int save = canvas.Save();
            Guarded(world, canvas, new SKSize(_canvasSize.X, _canvasSize.Y));
            canvas.RestoreToCount(save);
        }
    }

    /// <summary>With fewer pixels, then stretched to the canvas.</summary>
    private static void DrawSoftWorlds(Stage stage, SKCanvas canvas)
    {
        // With a scale of 2 and a detail of 0.5, a canvas of 1920 x 1080 units is drawn into 1920
        // x 1080 pixels instead of 3840 x 2160.
        float scale = Scale * Interface.WorldDetail;
        SKImageInfo info = new((int)(_canvasSize.X * scale), (int)(_canvasSize.Y * scale), SKColorType.Rgba8888, SKAlphaType.Premul);
        using SKSurface surface = canvas.Context is { } card ? SKSurface.Create(card, true, info) : SKSurface.Create(info);
        surface.Canvas.Scale(scale);
        DrawWorlds(stage, surface.Canvas);
        using SKImage picture = surface.Snapshot();
        canvas.DrawImage(picture, SKRect.Create(_canvasSize.X, _canvasSize.Y), Smooth);
    }

    /// <param name="inList">Its parent is scrolled: what lies outside is left out with all below.</param>
    private static void Draw(SKCanvas canvas, Node node, in Placement parent, SKRect clip, bool isTop, bool inList)
    {
        if (!node.Active) return;
        ScrollView? scroll = null;
        float alpha = 1;
        // All components are looked at before anything is drawn, as a group may come after the
        // visual that it fades, or a disabled canvas may hide the whole branch.
        for (int i = 0; i < node.Components.Count; i++)
            switch (node.Components[i])
            {
                case Canvas { Enabled: false }: return;
                // Met on the way down from a parent: the loop over the stage's canvases draws
                // these in their own order.
                case Canvas { OwnOrder: true } when !isTop: return;
                case Group { Enabled: true } group: alpha *= group.Alpha; break;
                case ScrollView view: scroll = view; break;
            }
        if (alpha <= 0) return;

        Placement place = parent.Child(node, _canvasSize);
        SKRect bounds = SKRect.Inflate(place.Bounds, Reach, Reach);
        bool isSeen = bounds.IntersectsWith(clip);
        // Outside a list the walk goes on even if the object is out of sight, since children may
        // lie beyond their parent's box.
        if (inList && !isSeen) return;

        // The whole branch is faded as one picture, so overlapping children don't show through
        // each other. All early returns lie above this line, so an opened layer is always closed
        // below.
        int save = alpha < 1 ? Layer(canvas, alpha, isTop) : -1;
        if (isSeen)
            for (int i = 0; i < node.Components.Count; i++)
                if (node.Components[i] is Visual { Enabled: true, Color.Alpha: > 0 } visual) Draw(canvas, visual, place);

        // Leaving out whole branches reaches two levels: the scroll view's child and that one's
        // children, such as rows. What lies deeper gets false, because its parent there is no
        // scroll view, and is only tested for its own visuals.
        if (scroll == null)
            for (int i = 0; i < node.Children.Count; i++)
                Draw(canvas, node.Children[i], place, clip, false, inList && node.Parent?.Get<ScrollView>() != null);
        else if (isSeen) DrawScrolled(canvas, scroll, place, clip);
        if (save >= 0) canvas.RestoreToCount(save);
    }

    private static void DrawScrolled(SKCanvas canvas, ScrollView scroll, in Placement place, SKRect clip)
    {
        int save = canvas.Save();
        // The area is measured from the pivot, hence this matrix and not the corner's. The clip
        // stays in force when the children set matrices of their own.
        canvas.SetMatrix(_base.PreConcat(place.Matrix));
        canvas.ClipRect(place.Area);
        // The rectangle is a copy, so the narrower clip holds for this branch only.
        clip.Intersect(place.Bounds);
        for (int i = 0; i < scroll.Node.Children.Count; i++) Draw(canvas, scroll.Node.Children[i], place, clip, false, true);
        canvas.RestoreToCount(save);
        // Bars come after the clip is lifted and the content is drawn, so they lie on top; they
        // count from the view's upper left corner.
        if (!scroll.ShowBar) return;
        save = canvas.Save();
        canvas.SetMatrix(_base.PreConcat(place.Corner));
        scroll.DrawBars(canvas);
        canvas.RestoreToCount(save);
    }

    private static void Draw(SKCanvas canvas, Visual visual, in Placement place)
    {
        int save = canvas.Save();
        SKMatrix matrix = _base.PreConcat(place.Corner);
        // Upright and unscaled things stand on whole pixels, so that their lines stay sharp.
        if (matrix.SkewX == 0 && matrix.SkewY == 0 && MathF.Abs(matrix.ScaleX - Scale) < 0.0001f)
            (matrix.TransX, matrix.TransY) = (MathF.Round(matrix.TransX), MathF.Round(matrix.TransY));
        canvas.SetMatrix(matrix);
        Guarded(visual, canvas, new SKSize(place.Size.X, place.Size.Y));
        canvas.RestoreToCount(save);
    }

    /// <param name="seesBehind">What is drawn into the layer finds there what lies behind it: veils blur that.</param>
    private static int Layer(SKCanvas canvas, float alpha, bool seesBehind)
    {
        // A full alpha needs no layer, but still saves, so that the caller can restore by the
        // count either way.
        if (alpha >= 1) return canvas.Save();
        Fade.Color = SKColors.White.WithAlpha((byte)(alpha * 255));
        return canvas.SaveLayer(new SKCanvasSaveLayerRec
        {
            Paint = Fade, Flags = seesBehind ? SKCanvasSaveLayerRecFlags.InitializeWithPrevious : SKCanvasSaveLayerRecFlags.None,
        });
    }

    /// <summary>What fails to draw is logged and switched off: it would fail in every frame.</summary>
    private static void Guarded(Component part, SKCanvas canvas, SKSize size)
    {
        // The callers save the canvas before and restore it by count after, so a part that throws
        // halfway leaves no clip or matrix behind for the next one.
        try
        {
            if (part is Visual visual) visual.Draw(canvas, size);
            else ((WorldView)part).Draw(canvas, size);
        }
        catch (Exception problem)
        {
            Log.Error(problem);
            Log.Error($"{part.Node.Path} can't be drawn and is left out from now on");
            if (part is Visual broken) broken.Enabled = false;
        }
    }
}
