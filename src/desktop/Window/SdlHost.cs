/*
 * Passes the game's wishes for clipboard, browser and full screen on to SDL and the window, and
 * remembers the full screen choice in Preferences.
 */
using Sandtable.Game;
using static SDL.SDL3;

namespace Sandtable.Desktop;

/// <summary>The real clipboard, browser and screen.</summary>
internal sealed class SdlHost(GameWindow window) : SampleHost
{
    private const string Kept = "fullScreen";

    /// <summary>
    /// Reads the remembered choice, not the window's present state.
    /// </summary>
    public static bool WantsFullScreen => Preferences.Int(Kept) != 0;

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public override bool FullScreen
    {
        get => window.FullScreen;
        set
        {
            window.FullScreen = value;
            Preferences.Set(Kept, value ? 1 : 0);
            Preferences.Save();
        }
    }

    protected override bool Show(string address) => SDL_OpenURL(address);
}
