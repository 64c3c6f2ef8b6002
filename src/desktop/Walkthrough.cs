using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game;

/// <summary>
/// A new player's first evening, tapped as a player does. The same steps run in the tests and, with --walk, in a real
/// window. What does not happen in time ends the walk with an exception.
/// </summary>
/// <param name="tap">Touches a place of the canvas for a moment.</param>
/// <param name="look">Keeps a picture under a name.</param>
public sealed class Walkthrough(Action<Vector2> tap, Action<string> look)
{
    private const float Longest = 20;

    public IEnumerator<Wait> Walk()
    {
        foreach (Wait step in Until(() => Shows(View_Id.ui_campSelect), "the title")) yield return step;
        yield return Wait.Seconds(1.5f);
        look("title");
    }

    private static bool Shows(View_Id view) => UIManager.GetCurrView() ?.m_uiId == (int)view;

    /// <summary>Waits for a button that a finger can reach, then taps it.</summary>
    private IEnumerable<Wait> Tap(string path)
    {
        Node? node = null;
        foreach (Wait step in Until(() => (node = Stage.Current.Find(path)) is { ActiveInTree: true } && Reaches(node), path)) yield return step;
        tap(Interface.MiddleOf(node!));
        yield return Wait.Seconds(0.2f);
    }

    private static bool Reaches(Node node)
    {
        Button? button = node.GetAbove<Button>();
        return button is { Interactable: true } && Interface.At(Interface.MiddleOf(node))?.GetAbove<Button>() == button;
    }

    private static IEnumerable<Wait> Until(Func<bool> condition, string what)
    {
        double end = Stage.Current.Time + Longest;
        while (!condition())
        {
            if (Stage.Current.Time > end) throw new TimeoutException($"The walk has come to a halt: {what} does not appear");
            yield return Wait.Frame;
        }
    }
}
