using System.Numerics;

namespace Sandtable.Engine;

/// <summary>Keys that mean something inside a text field.</summary>
public enum EditKey { None, Backspace, Delete, Left, Right, Home, End, Enter, SelectAll, Copy, Cut, Paste }

/// <summary>One press: text, or a key of the field.</summary>
public readonly record struct Stroke(string Text, EditKey Key = EditKey.None);

/// <summary>
/// Takes what mouse and keyboard do from the window, or from a test, and hands it over frame by frame:
/// <see cref="BeginFrame"/> fills <see cref="Touches"/> and <see cref="Strokes"/> before each step of the stage.
/// </summary>
public static class Input
{
    private static readonly Queue<(TouchPhase Phase, Vector2 Place)> Mouse = [];
    private static readonly List<Stroke> Typing = [];
    private static float _wheel;
    private static bool _back, _held;

    /// <summary>What was typed in this frame.</summary>
    public static IReadOnlyList<Stroke> Strokes { get; private set; } = [];

    /// <summary>Letters still being put together, to be shown underlined at the cursor.</summary>
    public static string Composing { get; set; } = "";

    /// <summary>
    /// The place of the text field that listens: lower left corner and size in canvas units. The window then takes
    /// text and shows its list of candidates there. None while no field listens.
    /// </summary>
    public static (Vector2 Place, Vector2 Size)? Field { get; set; }

    public static void Point(TouchPhase phase, Vector2 place) => Mouse.Enqueue((phase, place));
    public static void Wheel(float notches) => _wheel += notches;
    public static void Back() => _back = true;
    public static void Type(Stroke stroke) => Typing.Add(stroke);

    public static void BeginFrame()
    {
        Touches.Current.Clear();
        bool told = false;
        while (Mouse.TryPeek(out var next))
        {
            // Press and release of one quick click belong into two frames; movements in between count as one.
            if (told && next.Phase != TouchPhase.Moved) break;
            Mouse.Dequeue();
            Touches.Pointer = next.Place;
            if (next.Phase == TouchPhase.Moved) continue;
            if (_held == (next.Phase == TouchPhase.Began)) continue;
            _held = next.Phase == TouchPhase.Began;
            Touches.Current.Add(new Touch(0, next.Phase, next.Place));
            told = true;
        }
        if (_held && !told) Touches.Current.Add(new Touch(0, TouchPhase.Moved, Touches.Pointer));

        (Touches.Wheel, _wheel) = (_wheel, 0);
        (Touches.Back, _back) = (_back, false);
        Strokes = Typing.Count == 0 ? [] : [.. Typing];
        Typing.Clear();
    }

    public static void Reset()
    {
        Mouse.Clear();
        Typing.Clear();
        Touches.Current.Clear();
        (_wheel, _back, _held, Strokes, Composing, Field) = (0, false, false, [], "", null);
    }
}
