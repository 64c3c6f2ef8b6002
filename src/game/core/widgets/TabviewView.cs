using System.Numerics;

namespace Sandtable.Game;

public enum Arrangement
{
    Horizontal = 0,
    Vertical = 1,
}

/// <summary>
/// A list that only makes the cells that are seen. Stands on a scroll view. Its owner says how many cells there are, how
/// large each is, and makes one for a number, from <see cref="dequeueCell"/> if that has one; then it calls
/// <see cref="reloadData"/>, and again whenever its data changes. <see cref="ScrollList"/> does all this for equal cells.
/// </summary>
public class TabviewView : Component
{
    private static readonly Vector3 OutOfSight = new(100000, 100000, 0);

    public Arrangement arrangement = Arrangement.Vertical;
    public Func<int>? fCellNumber;
    public Func<int, Vector2>? fCellSize;
    public Func<TabviewView, int, Node>? fcellAtIndex;
    /// <summary>A tap: pressed and lifted without scrolling.</summary>
    public Action<Node, int>? fcellTouched;
    /// <summary>A press on a cell: where on the canvas, where from the cell's middle, and which.</summary>
    public Action<Vector2, Vector2, Node, int>? fCellStartTouch;
    /// <summary>The finger moves, having been put down on the list.</summary>
    public Action<Vector2>? fCellDrag;
    /// <summary>The finger is lifted: where, and the place and the cell of the press, if it met one that is still shown.</summary>
    public Action<Vector2, Vector2, Node?>? fCellEndTouch;
    /// <summary>A pressed cell shrinks a little.</summary>
    public bool mShowClickEft = true;

    private readonly Dictionary<int, Node> mCellList = [];
    private readonly Queue<Node> unUseItem = [];
    private int mCellNum;
    private int mPointDownIdx = -1;
    private Node? mTouchedRect;
    private Vector3 mScrcScale;
    private Vector2 m_inside;
    private bool m_isHeld;

    protected ScrollView mScrollRect => Get<ScrollView>()!;
    protected bool isVertical => arrangement == Arrangement.Vertical;
    private Box content => mScrollRect.Content!.UseBox();

    /// <summary>Cells side by side. The next line begins after the last of them.</summary>
    protected virtual int perLine => 1;

    /// <summary>Counts and builds everything anew. The place in the list stays, as far as there still are cells.</summary>
    public void reloadData()
    {
        mCellNum = fCellNumber?.Invoke() ?? 0;
        release();
        mScrollRect.Content!.DestroyChildren();
        mCellList.Clear();
        unUseItem.Clear();
        if (mCellNum <= 0) return;
        float length = 0;
        for (int i = 0; i < mCellNum; i += perLine) length += along(fCellSize!(i));
        content.Size = isVertical ? content.Size with { Y = length } : content.Size with { X = length };
        float most = MathF.Max(0, length - along(Node.UseBox().Actual));
        content.Position = isVertical ? content.Position with { Y = Math.Clamp(content.Position.Y, 0, most) }
            : content.Position with { X = Math.Clamp(content.Position.X, -most, 0) };
        showCells();
    }

    /// <summary>A cell that scrolled away, to be filled again.</summary>
    public Node? dequeueCell() => unUseItem.TryDequeue(out Node? cell) ? cell : null;

    public Node? getCellAtIdx(int index) => mCellList.GetValueOrDefault(index);

    /// <summary>The cells in sight, from the first on.</summary>
    public IEnumerable<Node> shown => mCellList.OrderBy(one => one.Key).Select(one => one.Value);

    /// <summary>Scrolls to a distance from the beginning.</summary>
    public void setOffSet(float offset)
    {
        content.Position = isVertical ? content.Position with { Y = offset } : content.Position with { X = -offset };
        showCells();
    }

    public void activeScroll() => mScrollRect.Enabled = true;

    protected override void Awake()
    {
        (mScrollRect.Horizontal, mScrollRect.Vertical) = (!isVertical, isVertical);
        content.Pivot = isVertical ? new Vector2(0.5f, 1) : new Vector2(0, 0.5f);
        content.AnchorMin = isVertical ? new Vector2(0, 1) : Vector2.Zero;
        content.AnchorMax = isVertical ? Vector2.One : new Vector2(0, 1);
        content.Position = Vector2.Zero;
        mScrollRect.Moved += () =>
        {
            mPointDownIdx = -1;
            showCells();
        };
    }

    protected override void Update()
    {
        foreach (Touch touch in Touches.Now)
        {
            if (touch.Phase == TouchPhase.Began) press(touch.Place);
            else if (m_isHeld && touch.Phase == TouchPhase.Moved) fCellDrag?.Invoke(touch.Place);
            else if (m_isHeld && touch.Phase == TouchPhase.Ended) lift(touch.Place);
        }
    }

    private void press(Vector2 place)
    {
        release();
        if (Interface.At(place) is not { } hit || !Node.Tree().Contains(hit)) return;
        m_isHeld = true;
        foreach ((int index, Node cell) in mCellList)
        {
            if (!cell.Tree().Contains(hit)) continue;
            (mPointDownIdx, mTouchedRect, mScrcScale) = (index, cell, cell.Scale);
            m_inside = place - Interface.MiddleOf(cell);
            if (mShowClickEft) cell.Scale *= 0.9f;
            fCellStartTouch?.Invoke(place, m_inside, cell, index);
            return;
        }
    }

    private void lift(Vector2 place)
    {
        (int index, Node? cell, Vector2 inside) = (mPointDownIdx, mTouchedRect, m_inside);
        release();
        if (!mScrollRect.Enabled) activeScroll();
        fCellEndTouch?.Invoke(place, inside, cell.IsAlive() ? cell : null);
        if (index >= 0 && getCellAtIdx(index) is { } tapped) fcellTouched?.Invoke(tapped, index);
    }

    private void release()
    {
        if (mTouchedRect.IsAlive()) mTouchedRect.Scale = mScrcScale;
        (mPointDownIdx, mTouchedRect, m_isHeld, m_inside) = (-1, null, false, default);
    }

    private void showCells()
    {
        float from = isVertical ? content.Position.Y : -content.Position.X;
        float to = from + along(Node.UseBox().Actual);
        float start = 0;
        List<(int index, float start, Vector2 size)> appearing = [];
        for (int i = 0; i < mCellNum; i++)
        {
            Vector2 size = fCellSize!(i);
            bool isSeen = start + along(size) >= from && start <= to;
            if (isSeen && !mCellList.ContainsKey(i)) appearing.Add((i, start, size));
            else if (!isSeen && mCellList.Remove(i, out Node? gone))
            {
                gone.Position = OutOfSight;
                unUseItem.Enqueue(gone);
            }
            if (i % perLine == perLine - 1) start += along(size);
        }
        foreach ((int index, float at, Vector2 size) in appearing) place(mCellList[index] = fcellAtIndex!(this, index), index, at, size);
    }

    private void place(Node cell, int index, float start, Vector2 size)
    {
        cell.SetParent(mScrollRect.Content);
        Box box = cell.UseBox();
        float across = index % perLine - (perLine - 1) / 2f; // from the middle
        box.AnchorMin = box.AnchorMax = isVertical ? new Vector2(0.5f, 1) : new Vector2(0, 0.5f);
        box.Position = isVertical ? new Vector2(across * size.X, -start - size.Y * (1 - box.Pivot.Y))
            : new Vector2(start + size.X * box.Pivot.X, -across * size.Y);
    }

    private float along(Vector2 size) => isVertical ? size.Y : size.X;
}
