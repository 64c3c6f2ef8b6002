using System.Globalization;
using System.Numerics;

namespace Sandtable.Engine;

/// <summary>The names of places in a parent's box.</summary>
internal static class Anchors
{
    /// <summary>"center", an edge, a corner such as "top-left", "fill", or "fill-top" for a strip along an edge.</summary>
    public static void Set(Box box, string name)
    {
        if (name.Contains(' '))
        {
            Vector4 edges = (Vector4)TemplateValues.Read(name, typeof(Vector4))!;
            (box.AnchorMin, box.AnchorMax) = (new Vector2(edges.X, edges.Y), new Vector2(edges.Z, edges.W));
            return;
        }
        Vector2 min = new(0.5f), max = new(0.5f), pivot = new(0.5f);
        bool fills = false;
        foreach (string part in name.Split('-'))
            switch (part)
            {
                case "fill": (min, max, fills) = (Vector2.Zero, Vector2.One, true); break;
                case "left": (min.X, max.X, pivot.X) = (0, 0, 0); break;
                case "right": (min.X, max.X, pivot.X) = (1, 1, 1); break;
                case "top": (min.Y, max.Y, pivot.Y) = (1, 1, 1); break;
                case "bottom": (min.Y, max.Y, pivot.Y) = (0, 0, 0); break;
                case "center" when !fills: break;
                default: throw new FormatException($"there is no anchor \"{name}\"");
            }
        (box.AnchorMin, box.AnchorMax, box.Pivot) = (min, max, pivot);
    }

    /// <summary>Distances from the edges that the box hangs on: left, top, right, bottom, or one for all.</summary>
    public static void Margin(Box box, string text)
    {
        float[] n = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
        if (n.Length == 1) n = [n[0], n[0], n[0], n[0]];
        if (n.Length != 4) throw new FormatException($"a margin has one or four numbers, not \"{text}\"");
        Vector2 size = box.Size, place = box.Position;
        if (box.AnchorMin.X != box.AnchorMax.X) (size.X, place.X) = (-n[0] - n[2], n[0] * (1 - box.Pivot.X) - n[2] * box.Pivot.X);
        if (box.AnchorMin.Y != box.AnchorMax.Y) (size.Y, place.Y) = (-n[1] - n[3], n[3] * (1 - box.Pivot.Y) - n[1] * box.Pivot.Y);
        (box.Size, box.Position) = (size, place);
    }
}
