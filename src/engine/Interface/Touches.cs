using System.Numerics;

namespace Sandtable.Engine;

public enum TouchPhase { Began = 0, Moved = 1, Ended = 3 }

/// <summary>A finger on the screen, in canvas units from the lower left corner. The mouse is one finger.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Place);

/// <summary>What the player does: touches of this frame, the wheel, the back button.</summary>
public static class Touches
{
    /// <summary>A held finger is here in every frame.</summary>
    public static IReadOnlyList<Touch> Now => Current;

    /// <summary>Wheel notches of this frame, up is positive.</summary>
    public static float Wheel { get; set; }

    /// <summary>Where the pointer is, also without a button held.</summary>
    public static Vector2 Pointer { get; set; }

    /// <summary>The Escape key or the back button went down in this frame; whoever acts on it sets it to false.</summary>
    public static bool Back { get; set; }

    internal static List<Touch> Current { get; } = [];

    /// <summary>Whether the interface lies below this place; the board then leaves the touch alone.</summary>
    public static bool OverInterface(Vector2 place) => throw new NotImplementedException();
}
