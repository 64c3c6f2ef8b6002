using Sandtable.Game;
using static SDL.SDL3;

namespace Sandtable.Desktop;

/// <summary>The real clipboard and browser.</summary>
internal sealed class SdlHost : SampleHost
{
    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    protected override bool Show(string address) => SDL_OpenURL(address);
}
