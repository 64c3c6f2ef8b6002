using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Sandtable.Desktop;

/// <summary>Brings what happens to the window to the game: the mouse is one finger, Escape the back button.</summary>
internal sealed unsafe class Events(GameWindow window)
{
    private bool _typing;
    private Vector2 _fieldPlace;

    /// <summary>The player wants to close the window.</summary>
    public bool Closed { get; private set; }

    public void Take()
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened)) Take(in happened);
        ListenToKeys();
    }

    private void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                Closed = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                window.Fit();
                Stage.Current.Touch();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                Stage.Current.Touch();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                SDL_CaptureMouse(true);
                Touches.Tell(0, TouchPhase.Began, window.ToCanvas(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                SDL_CaptureMouse(false);
                Touches.Tell(0, TouchPhase.Ended, window.ToCanvas(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Touches.Tell(0, TouchPhase.Moved, window.ToCanvas(happened.motion.x, happened.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Touches.Wheel += happened.wheel.y;
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Keyboard.Composing?.Invoke("");
                Keyboard.Typed?.Invoke(happened.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Keyboard.Composing?.Invoke(happened.edit.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                Press(happened.key);
                break;
        }
    }

    private void Press(in SDL_KeyboardEvent pressed)
    {
        if (pressed.key == SDL_Keycode.SDLK_F11 && !pressed.repeat) window.SwitchFullScreen();
        else if (pressed.key is SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK && !pressed.repeat) Touches.Back = true;
        else if (_typing && KeyOf(pressed) is not EditKey.None and var key) Keyboard.Pressed?.Invoke(key);
    }

    private static EditKey KeyOf(in SDL_KeyboardEvent pressed)
    {
        // Command on a Mac, Control elsewhere.
        bool command = (pressed.mod & (OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL)) != 0;
        return pressed.key switch
        {
            SDL_Keycode.SDLK_BACKSPACE => EditKey.Backspace,
            SDL_Keycode.SDLK_DELETE => EditKey.Delete,
            SDL_Keycode.SDLK_LEFT => EditKey.Left,
            SDL_Keycode.SDLK_RIGHT => EditKey.Right,
            SDL_Keycode.SDLK_HOME => EditKey.Home,
            SDL_Keycode.SDLK_END => EditKey.End,
            SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => EditKey.Enter,
            SDL_Keycode.SDLK_A when command => EditKey.SelectAll,
            SDL_Keycode.SDLK_C when command => EditKey.Copy,
            SDL_Keycode.SDLK_X when command => EditKey.Cut,
            SDL_Keycode.SDLK_V when command => EditKey.Paste,
            _ => EditKey.None,
        };
    }

    /// <summary>Takes text only while a field listens, and shows the candidates of an input method beside it.</summary>
    private void ListenToKeys()
    {
        bool wanted = Keyboard.Field != null;
        if (wanted != _typing)
        {
            _typing = wanted;
            _fieldPlace = new Vector2(float.NaN);
            if (wanted) SDL_StartTextInput(window.Handle);
            else SDL_StopTextInput(window.Handle);
        }
        if (Keyboard.Field is not var (place, size) || place == _fieldPlace) return;
        _fieldPlace = place;
        SDL_Rect area = window.FromCanvas(place, size);
        SDL_SetTextInputArea(window.Handle, &area, 0);
    }
}
