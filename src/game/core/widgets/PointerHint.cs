using System.Numerics;

namespace Sandtable.Game;

/// <summary>The plate beside a pointer that rests on something: it says what that is.</summary>
public sealed class PointerHint : Component
{
    private const float After = 0.4f, Away = 26, Edge = 8, MarginX = 24, MarginY = 12, Widest = 400;

    public static bool isAsked => Touches.Rested > After;

    /// <summary>Whether the pointer is above a part of the screen, covered or not.</summary>
    public static bool isAbove(Node part) => Interface.AreaOf(part).Contains(Touches.Pointer.X, Stage.Current.CanvasSize.Y - Touches.Pointer.Y);

    public bool isOpen => Node.Active;

    public void close() => Node.Active = false;

    /// <summary>Says what the pointer rests on, or nothing.</summary>
    public void show(string? words)
    {
        if (words == null) close();
        else if (!isOpen) tell(words);
    }

    public void tell(string words)
    {
        Node.Active = true;
        Text text = Node.Find<Text>("txt");
        text.Content = words;
        Vector2 pointer = Touches.Pointer, canvas = Stage.CanvasSize;
        Box plate = Node.UseBox();
        plate.Size = new(Widest + MarginX, MarginY);
        plate.Size = text.Preferred + new Vector2(MarginX + 1, MarginY);
        plate.Position = new(Math.Clamp(pointer.X - plate.Size.X / 2, Edge, canvas.X - plate.Size.X - Edge),
            pointer.Y + (pointer.Y > canvas.Y / 2 ? -Away - plate.Size.Y : Away));
    }
}
