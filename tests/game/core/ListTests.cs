using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class ListTests : IDisposable
{
    private readonly TestGame m_game = new();
    private readonly List<int> m_tapped = [];
    private readonly TabviewView m_list;
    private int m_made;

    public ListTests()
    {
        Node canvas = new("canvas"), list = new("list", canvas), content = new("Content", list);
        canvas.Add(new Canvas { Order = 50 });
        list.UseBox().Size = new Vector2(300, 400);
        content.UseBox();
        list.Add<ScrollView>();
        m_list = list.Add(new TabviewView { fCellNumber = () => 100, fCellSize = _ => new Vector2(300, 80) });
        m_list.fcellTouched = (_, index) => m_tapped.Add(index);
        m_list.fcellAtIndex = (view, index) =>
        {
            Node cell = view.dequeueCell() ?? make();
            cell.Name = "cell" + index;
            return cell;
        };
        Stage.Current.Add(canvas);
        m_list.reloadData();
    }

    public void Dispose() => m_game.Dispose();

    private Node make()
    {
        m_made++;
        Node cell = new("cell");
        cell.UseBox().Size = new Vector2(300, 80);
        cell.Add(new Panel { Style = "cell" });
        return cell;
    }

    private void touch(TouchPhase phase, float x, float y)
    {
        Touches.Tell(0, phase, new Vector2(x, y));
        m_game.run(0.02f);
    }

    [Fact]
    public void Only_cells_in_sight_exist_and_they_are_used_again()
    {
        Assert.Equal(6, m_made);
        for (int i = 0; i < 50; i++) m_list.setOffSet(i * 80);
        Assert.InRange(m_made, 6, 7);
        Assert.Null(m_list.getCellAtIdx(0));
        Assert.Equal("cell50", m_list.getCellAtIdx(50)!.Name);
        Assert.Equal(-50 * 80 - 40, m_list.getCellAtIdx(50)!.UseBox().Position.Y);
    }

    [Fact]
    public void A_tap_is_told_and_a_scroll_is_not()
    {
        m_game.run(0.02f);
        touch(TouchPhase.Began, 640, 430); // 130 below the upper edge: the second cell
        Assert.Equal(0.9f, m_list.getCellAtIdx(1)!.Scale.X, 3);
        touch(TouchPhase.Ended, 640, 430);
        Assert.Equal([1], m_tapped);
        Assert.Equal(1, m_list.getCellAtIdx(1)!.Scale.X);

        touch(TouchPhase.Began, 640, 300);
        touch(TouchPhase.Moved, 640, 380);
        touch(TouchPhase.Moved, 640, 460);
        touch(TouchPhase.Ended, 640, 460);
        Assert.Equal([1], m_tapped);
    }
}
