using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>Shows the stage: the same in the window, in pictures and in tests.</summary>
public static class Interface
{
    /// <summary>The canvas has at least this size; a wide window shows more at the sides, a tall one above and below.</summary>
    public static readonly Vector2 Least = new(1280, 720);

    /// <summary>Share of the window's pixels across with which the world is drawn, for machines that can't paint them all in time.</summary>
    public static float WorldDetail { get; set; } = 1;

    /// <summary>Fits the canvas to a window; call it when the window's size changes, before the next frame.</summary>
    public static void Resize(float pixelWidth, float pixelHeight)
    {
        Vector2 size = new Vector2(pixelWidth, pixelHeight) / ScaleOf(pixelWidth, pixelHeight);
        if (Vector2.DistanceSquared(size, Stage.Current.CanvasSize) < 0.01f) return;
        Stage.Current.CanvasSize = size;
        Stage.Current.Touch();
        Stage.Current.Screen.Arrange();
    }

    /// <summary>Draws world and interface into a canvas of so many pixels. Nothing of the stage moves.</summary>
    public static void Draw(SKCanvas canvas, float pixelWidth, float pixelHeight)
    {
        Resize(pixelWidth, pixelHeight);
        Fonts.Load();
        Painter.Draw(Stage.Current, canvas, ScaleOf(pixelWidth, pixelHeight));
    }

    /// <summary>Draws only a part, in canvas units, over a picture that is otherwise up to date.</summary>
    public static void DrawPart(SKCanvas canvas, float pixelWidth, float pixelHeight, SKRect part)
    {
        float scale = ScaleOf(pixelWidth, pixelHeight);
        int save = canvas.Save();
        canvas.ClipRect(SKRectI.Ceiling(new SKRect(part.Left * scale, part.Top * scale, part.Right * scale, part.Bottom * scale), outwards: true));
        canvas.Clear(SKColors.Black);
        Draw(canvas, pixelWidth, pixelHeight);
        canvas.RestoreToCount(save);
    }

    /// <summary>Pixels to canvas units from the lower left corner, for touches.</summary>
    public static Vector2 PlaceOf(float pixelX, float pixelY, float pixelWidth, float pixelHeight) =>
        new Vector2(pixelX, pixelHeight - pixelY) / ScaleOf(pixelWidth, pixelHeight);

    /// <summary>Draws the stage into a PNG file, without any display.</summary>
    public static void Shot(string path, int width = 1280, int height = 720)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Black);
        Draw(surface.Canvas, width, height);
        using SKImage picture = surface.Snapshot();
        using SKData data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using FileStream file = File.Create(path);
        data.SaveTo(file);
    }

    /// <summary>The middle of an interface object as a touch sees it.</summary>
    public static Vector2 MiddleOf(Node node)
    {
        SKRect bounds = AreaOf(node);
        return new Vector2(bounds.MidX, Stage.Current.CanvasSize.Y - bounds.MidY);
    }

    /// <summary>An object's bounds on the canvas, from its upper left corner, y down.</summary>
    public static SKRect AreaOf(Node node) => Placement.Of(node, node.Stage ?? Stage.Current).Bounds;

    /// <summary>A touch's place seen from an object's pivot, y up.</summary>
    public static Vector2 ToLocal(Node node, Vector2 place)
    {
        Stage stage = node.Stage ?? Stage.Current;
        SKPoint point = Placement.Of(node, stage).Inside(new SKPoint(place.X, stage.CanvasSize.Y - place.Y)) ?? default;
        return new Vector2(point.X, -point.Y);
    }

    /// <summary>What lies uppermost at a place; none if the world lies open there.</summary>
    public static Node? At(Vector2 place) => HitTest.At(Stage.Current, place).Node;

    /// <summary>The parts of a kind that show, in the order in which they are drawn: the last lies on top.</summary>
    public static List<T> Shown<T>() where T : Component
    {
        List<T> shown = [];
        foreach (Canvas top in Stage.Current.Screen.Canvases)
            if (top.IsTop) visit(top.Node, true);
        return shown;

        void visit(Node node, bool isTop)
        {
            if (!node.Active || !isTop && node.Get<Canvas>() is { OwnOrder: true }) return;
            shown.AddRange(node.GetAll<T>().Where(part => part.Enabled));
            foreach (Node child in node.Children) visit(child, false);
        }
    }

    /// <summary>Taps a button as a finger does: what is hidden, covered or shut can't be tapped.</summary>
    public static void Click(string path)
    {
        Node node = Stage.Current.Find(path) ?? throw new InvalidOperationException($"There is no \"{path}\" to tap");
        Button button = node.GetAbove<Button>() ?? throw new InvalidOperationException($"{node.Path} is no button");
        if (!node.ActiveInTree) throw new InvalidOperationException($"{node.Path} is hidden");
        if (!button.Interactable) throw new InvalidOperationException($"{node.Path} is disabled");
        Stage.Current.Screen.Arrange();
        for (ScrollView? list = node.Parent?.GetAbove<ScrollView>(); list != null; list = list.Node.Parent?.GetAbove<ScrollView>()) list.Show(node);

        Vector2 place = MiddleOf(node);
        HitTest hit = HitTest.At(Stage.Current, place);
        if (hit.Node == null) throw new InvalidOperationException($"{node.Path} can't be hit at {place}: it lies outside the window, or takes no touches");
        if (hit.IsShut) throw new InvalidOperationException($"{node.Path} is shut by {hit.Node.Path}");
        if (hit.Node.GetAbove<Button>() != button) throw new InvalidOperationException($"{node.Path} is covered by {hit.Node.Path}");
        Stage.Current.Screen.Finger.Tap(place);
    }

    private static float ScaleOf(float width, float height) => MathF.Max(0.01f, MathF.Min(width / Least.X, height / Least.Y));
}
