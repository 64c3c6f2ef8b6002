using System.Numerics;

namespace Sandtable.Engine;

/// <summary>Keys that mean something inside a text field.</summary>
public enum EditKey { None, Backspace, Delete, Left, Right, Home, End, Enter, SelectAll, Copy, Cut, Paste }

/// <summary>What the window tells the text field that listens, between two frames.</summary>
public static class Keyboard
{
    /// <summary>
    /// The place of the text field that listens: lower left corner and size in canvas units. The window then takes
    /// text and shows its list of candidates there. None while no field listens; the field sets it.
    /// </summary>
    public static (Vector2 Place, Vector2 Size)? Field { get; set; }

    /// <summary>Finished text, also pasted from an input method.</summary>
    public static Action<string>? Typed { get; set; }
    public static Action<EditKey>? Pressed { get; set; }

    /// <summary>Letters still being put together, to be shown underlined at the cursor; empty when that ends.</summary>
    public static Action<string>? Composing { get; set; }

    public static void Reset() => (Field, Typed, Pressed, Composing) = (null, null, null, null);
}
