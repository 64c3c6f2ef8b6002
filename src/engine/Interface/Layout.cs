/*
 * Lines up a node's active children as a row, a column or a grid. Arrange lets Measure add up the
 * children, then with Hug changes the node's own box to match, and last walks the children again
 * to set anchors, size and position. Both walks skip the same children, so the measured extent
 * fits the placed run. The setters call Stage.Touch and place nothing themselves. The layout is
 * joined to the stage's screen when enabled and leaves it when disabled.
 */
using System.Numerics;

namespace Sandtable.Engine;

public enum Flow { Row, Column, Grid }

/// <summary>Places the active children one after another at the end of each frame.</summary>
public sealed class Layout : Component, IArranged
{
    public Flow Flow { get; set { field = value; Stage.Touch(); } } = Flow.Column;
    public Vector2 Spacing { get; set { field = value; Stage.Touch(); } }

    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding { get; set { field = value; Stage.Touch(); } }

    /// <summary>Of a grid's cells.</summary>
    public Vector2 Cell { get; set { field = value; Stage.Touch(); } }

    /// <summary>Columns of a grid; as many as fit if 0.</summary>
    public int Columns { get; set { field = value; Stage.Touch(); } }
    /// <summary>
    /// In a row or grid this shifts the content as one block; in a column each child is shifted by
    /// its own leftover width.
    /// </summary>
    public Align Align { get; set { field = value; Stage.Touch(); } } = Align.Left;

    /// <summary>Left is the top, Right the bottom.</summary>
    public Align Upright { get; set { field = value; Stage.Touch(); } } = Align.Left;

    /// <summary>Makes the own box as large as the content along the flow.</summary>
    public bool Hug { get; set { field = value; Stage.Touch(); } }

    /// <summary>Gives the children of a row its height, those of a column its width.</summary>
    public bool Stretch { get; set { field = value; Stage.Touch(); } }

    int IArranged.Depth
    {
        get
        {
            int depth = 0;
            for (Node? above = Node.Parent; above != null; above = above.Parent) depth++;
            return depth;
        }
    }

    /// <summary>Places the children now instead of at the end of the frame.</summary>
    public void Arrange()
    {
        if (!this.IsAlive() || !Enabled) return;
        Box box = Node.UseBox();
        Vector2 room = box.Actual - new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W), whole = Measure(room, out int columns);
        if (Hug)
        {
            // Only the difference is added to Size, as Size and Actual can differ while the
            // anchors lie apart. A column measuring 105 in a room of 80 adds 25, which leaves no
            // slack along the flow.
            Vector2 grow = whole - room;
            if (Flow == Flow.Row) grow.Y = 0;
            else grow.X = 0;
            box.Size += grow;
            room += grow;
        }

        // Across a row or column the start stays at the padding, because each child is aligned
        // there on its own below. Along the flow the slack is shared: room 300 and content 190
        // start 55 further in when centred, 110 when Right.
        Vector2 start = new(Padding.X + (Flow == Flow.Column ? 0 : (room.X - whole.X) * Share(Align)),
            Padding.Y + (Flow == Flow.Row ? 0 : (room.Y - whole.Y) * Share(Upright)));
        Vector2 at = start;
        int index = 0;
        foreach (Node child in Node.Children)
        {
            if (!Counts(child)) continue;
            Box inner = child.Box!;
            // Must come before the anchors are joined: with anchors apart, Size alone isn't the
            // real extent, and the child would change size.
            if (inner.AnchorMin != inner.AnchorMax) inner.Size = inner.Actual;
            (inner.AnchorMin, inner.AnchorMax) = (new Vector2(0, 1), new Vector2(0, 1));
            if (Flow == Flow.Grid) inner.Size = Cell;
            else if (Stretch) inner.Size = Flow == Flow.Row ? inner.Size with { Y = room.Y } : inner.Size with { X = room.X };

            Vector2 size = inner.Size, place = at;
            if (Flow == Flow.Column) place.X += (room.X - size.X) * Share(Align);
            if (Flow == Flow.Row) place.Y += (room.Y - size.Y) * Share(Upright);
            // Places count down from the top, positions count up, hence the minus. A child of 100
            // by 40 with its pivot in the middle, placed at (10, 20), gets (60, -40).
            inner.Position = new Vector2(place.X + inner.Pivot.X * size.X, -place.Y - (1 - inner.Pivot.Y) * size.Y);

            index++;
            if (Flow == Flow.Row) at.X += size.X + Spacing.X;
            else if (Flow == Flow.Column) at.Y += size.Y + Spacing.Y;
            else at = start + new Vector2(index % columns, index / columns) * (Cell + Spacing);
        }
    }

    protected internal override void OnEnable() => Stage.Screen.Join(this);
    protected internal override void OnDisable() => Stage.Screen.Leave(this);

    private static float Share(Align align) => align switch { Align.Left => 0, Align.Right => 1, _ => 0.5f };

    private static bool Counts(Node child) => child.Active && child.Box != null;

    /// <summary>The size of all children together.</summary>
    private Vector2 Measure(Vector2 room, out int columns)
    {
        Vector2 whole = Vector2.Zero;
        int count = 0;
        foreach (Node child in Node.Children)
        {
            if (!Counts(child)) continue;
            count++;
            // Takes the same size that Arrange fixes for a child with spread anchors.
            Vector2 size = child.Box!.AnchorMin == child.Box.AnchorMax ? child.Box.Size : child.Box.Actual;
            if (Flow == Flow.Row) whole = new Vector2(whole.X + size.X + Spacing.X, MathF.Max(whole.Y, size.Y));
            else whole = new Vector2(MathF.Max(whole.X, size.X), whole.Y + size.Y + Spacing.Y);
        }
        // One spacing is added because the last column has none after it: room 320, cells of 100
        // and spacing 10 give 330 / 110 = 3.
        columns = Columns > 0 ? Columns : Math.Max(1, (int)((room.X + Spacing.X) / MathF.Max(1, Cell.X + Spacing.X)));
        if (Flow == Flow.Grid)
        {
            // Rows are rounded up: 7 children in 3 columns need 3. Fewer children than columns
            // make a narrower block, so it can still be aligned.
            int across = Math.Min(columns, count), rows = (count + columns - 1) / columns;
            return new Vector2(across, rows) * (Cell + Spacing) - (count > 0 ? Spacing : Vector2.Zero);
        }
        // Each child added a spacing after itself; the last one is taken back.
        if (count > 0) whole -= Flow == Flow.Row ? new Vector2(Spacing.X, 0) : new Vector2(0, Spacing.Y);
        return whole;
    }
}
