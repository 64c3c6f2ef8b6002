using System.Numerics;

namespace Sandtable.Engine;

public enum TouchPhase { Began = 0, Moved = 1, Ended = 3 }

/// <summary>A finger on the screen, in canvas units from the lower left corner. The mouse is one finger.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Place);

/// <summary>What the player does: touches of this frame, the wheel, the back button.</summary>
public static class Touches
{
    private static readonly List<Touch> Waiting = [];
    private static Vector2 _restsAt;

    /// <summary>A held finger is here in every frame.</summary>
    public static IReadOnlyList<Touch> Now => Current;

    /// <summary>Wheel notches of this frame, up is positive.</summary>
    public static float Wheel { get; set; }

    /// <summary>Where the pointer is, also without a button held.</summary>
    public static Vector2 Pointer { get; set; }

    /// <summary>Seconds for which the pointer has lain still, without a finger down.</summary>
    public static float Rested { get; private set; }

    /// <summary>The Escape key or the back button went down in this frame; whoever acts on it sets it to false.</summary>
    public static bool Back { get; set; }

    /// <summary>The right mouse button went down in this frame, at <see cref="Pointer"/>.</summary>
    public static bool Aside { get; set; }

    /// <summary>Enter, Tab or the space bar went down in this frame while no text was being written.</summary>
    public static bool Next { get; set; }

    /// <summary>The tap of this frame is the second of a double click: the first was heard by the same button.</summary>
    public static bool Twice { get; internal set; }

    /// <summary>Tapped in this frame, beside all that lies on it.</summary>
    public static Veil? Beside { get; set; }

    internal static List<Touch> Current { get; } = [];

    /// <summary>
    /// Whether the interface lies below this place; the board then leaves the touch alone. A touch that the interface
    /// took belongs to it until the finger is lifted, also if what was touched has closed meanwhile.
    /// </summary>
    public static bool OverInterface(Vector2 place)
    {
        Stage stage = Stage.Current;
        return stage.Screen.Finger.Owns(place) || HitTest.At(stage, place).Node != null;
    }

    /// <summary>Told by the window as it happens; reaches the game in the next frame.</summary>
    public static void Tell(int finger, TouchPhase phase, Vector2 place)
    {
        if (finger == 0) Pointer = place;
        Waiting.Add(new Touch(finger, phase, place));
    }

    public static void Reset()
    {
        Waiting.Clear();
        Current.Clear();
        (Wheel, Back, Aside, Next, Twice, Beside, Pointer, Rested) = (0, false, false, false, false, null, Vector2.Zero, 0);
    }

    /// <summary>One phase of each finger a frame: a quick tap takes two, so that nobody misses its beginning.</summary>
    internal static void BeginFrame()
    {
        Current.RemoveAll(touch => touch.Phase == TouchPhase.Ended);
        for (int i = 0; i < Current.Count; i++) Current[i] = Current[i] with { Phase = TouchPhase.Moved };
        int held = Current.Count;
        for (int i = 0; i < Waiting.Count; i++)
        {
            Touch next = Waiting[i];
            int at = Current.FindIndex(touch => touch.Finger == next.Finger);
            if (next.Phase == TouchPhase.Began)
            {
                if (at >= 0) break;
                Current.Add(next);
            }
            else if (at >= 0)
            {
                if (Current[at].Phase == TouchPhase.Ended || at >= held) break;
                Current[at] = next;
            }
            Waiting.RemoveAt(i--);
        }
        Rested = Current.Count > 0 || Pointer != _restsAt ? 0 : Rested + Stage.Current.RealDelta;
        _restsAt = Pointer;
    }

    internal static void EndFrame() => (Wheel, Back, Aside, Next, Twice, Beside) = (0, false, false, false, false, null);
}
