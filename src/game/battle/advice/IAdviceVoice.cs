using System.Numerics;

namespace Sandtable.Game;

/// <summary>The ways in which the words of the <see cref="Adviser"/> reach the player.</summary>
public interface IAdviceVoice
{
    /// <summary>A short text on the screen, at once.</summary>
    void showMessage(string text);

    /// <summary>The same, once it is the player's turn and he can look at the board.</summary>
    void tellLater(string text);

    /// <summary>A text that floats up from a unit.</summary>
    void toast(PiecesLogic unit, string text, Vector4 color, float delay, float duration, string icon);
}
