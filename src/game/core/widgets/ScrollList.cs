using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// A list or grid of equal cells that only makes those in sight, so its length costs nothing. The template names the
/// cell; the screen calls <see cref="show"/> whenever its data changes. Stands on a scroll view whose content is a plain node.
/// </summary>
public sealed class ScrollList : TabviewView
{
    /// <summary>The template of a cell.</summary>
    public string mCellItem = "";
    /// <summary>With the gap to the next one.</summary>
    public Vector2 mCellItemSize;
    public int mCellItemNum;
    /// <summary>Fills a cell. It may have shown another entry before; only its buttons have forgotten that.</summary>
    public Action<Node, int>? mUpdateCell;

    private int m_shownPerLine;

    /// <summary>As many side by side as there is room for.</summary>
    protected override int perLine => Math.Max(1, (int)(isVertical ? room.X / mCellItemSize.X : room.Y / mCellItemSize.Y));

    private Vector2 room => Node.UseBox().Actual + Vector2.One; // forgives rounding

    public void show(int count, Action<Node, int> fill)
    {
        (mCellItemNum, mUpdateCell) = (count, fill);
        m_shownPerLine = perLine;
        reloadData();
    }

    public int cellNumber() => mCellItemNum;
    public Vector2 cellSize(int index) => mCellItemSize;

    public Node tabCellAtIndex(TabviewView list, int index)
    {
        Node? cell = list.dequeueCell();
        foreach (Button button in cell?.AllBelow<Button>(alsoInactive: true) ?? []) button.RemoveListeners();
        cell ??= Templates.Make(mCellItem, mScrollRect.Content)!;
        mUpdateCell?.Invoke(cell, index);
        return cell;
    }

    protected override void Awake()
    {
        base.Awake();
        mShowClickEft = false; // the cells are buttons and show it themselves
        (fCellNumber, fCellSize, fcellAtIndex) = (cellNumber, cellSize, tabCellAtIndex);
    }

    /// <summary>The list may have become wider.</summary>
    protected override void LateUpdate()
    {
        if (mUpdateCell == null || perLine == m_shownPerLine) return;
        m_shownPerLine = perLine;
        reloadData();
    }
}
