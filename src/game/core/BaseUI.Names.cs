using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public partial class BaseUI
{
    public int getSortOrder() => m_Canvas?.Order ?? 0;

    /// <summary>Like <see cref="fadeOut(float, Node)"/>; switches off what has nothing to fade but such a component.</summary>
    public void fadeOut<T>(float t, Node trs) where T : Component
    {
        foreach (Node node in visible(trs))
        {
            if (drawn(node) is { } visual) fade(visual, 0, t);
            else if (node.Get<T>() != null) node.Active = false;
        }
    }

    /// <summary>The object at a path below the parent, or the first of a name anywhere below it.</summary>
    public Node? Find(Node parent, string name, bool isConChild = false) =>
        isConChild ? parent.FindDeep(name) : parent.Find(name);

    public T? FindCompontent<T>(Node parent, string name, bool isConChild = false) where T : class => Find<T>(parent, name, isConChild);

    public void registButtonEvent(Node widgetRoot, string widgetName, Action ua) =>
        (Find<Button>(widgetRoot, widgetName, true) ?? throw missing(widgetRoot, widgetName)).OnClick(ua);

    public void registButtonEventByPath(Node widgetRoot, string widgetPath, Action ua) =>
        widgetRoot.Find<Button>(widgetPath).OnClick(ua);

    /// <summary>Text alone, at the game's own speed.</summary>
    public void ShowToast(Node mCanvas, string str, SKColor color, int fontsize)
    {
        float bottom = 200 - mCanvas.UseBox().Actual.Y / 2;
        Text text = makeToastText(mCanvas, str, color, fontsize);
        text.Node.UseBox().Size = new Vector2(text.Preferred.X + 10, fontsize + 10);
        text.Node.Position = new Vector3(0, bottom, 0);
        text.Node.MoveYTo(bottom + 200, 1);
        leave(text.Node, 1.5f, 0.6f);
    }

    /// <summary>Slides in from above the upper edge.</summary>
    public void ShowTopMsg(Node mCanvas, string str, SKColor color, string bgPath, int fontsize)
    {
        float edge = mCanvas.UseBox().Actual.Y / 2;
        (Node strip, Text text) = makeToast(mCanvas, str, color, bgPath, fontsize);
        Vector2 size = text.Preferred + new Vector2(10);
        foreach (Node part in new[] { strip, text.Node })
        {
            part.UseBox().Size = part == strip ? size + ToastMargin : size;
            part.Position = new Vector3(0, edge + size.Y / 2, 0);
            part.MoveYTo(edge - size.Y / 2, 1);
            leave(part, 1.5f, 0.6f);
        }
    }
}
