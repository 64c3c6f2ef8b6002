/*
 * Take empties SDL's event queue: each event is offered to the touch screen first, and what that
 * leaves becomes calls on Touches, the focused InputField, the window, the stage or the host. Once
 * the queue is empty, text input is switched to match the focus, which those events may have
 * changed. Signals of the operating system come in beside the queue and only raise Closed, which
 * nothing here lowers again.
 */
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Sandtable.Desktop;

/// <summary>Brings what happens to the window to the game: the mouse is one finger, Escape the back button.</summary>
internal sealed unsafe class Events : IDisposable
{
    private readonly GameWindow _window;
    /// <summary>
    /// Kept in a field because a registration that is garbage collected stops handling its signal.
    /// </summary>
    private readonly PosixSignalRegistration[] _signals;
    private readonly TouchScreen _touchScreen;
    private bool _typing;
    private SKRect _caret;

    public Events(GameWindow window)
    {
        _window = window;
        _touchScreen = new TouchScreen(window.FromShare);
        // The system shuts down, or the terminal is closed: like the window, the game ends with a save.
        _signals = [.. new[] { PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP }.Select(signal => PosixSignalRegistration.Create(signal, asked =>
        {
            // Cancels the default handling, which would end the process before whoever reads
            // Closed could act on it.
            asked.Cancel = true;
            Closed = true;
        }))];
    }

    /// <summary>The player wants to close the window.</summary>
    public bool Closed { get; private set; }

    public void Dispose()
    {
        foreach (PosixSignalRegistration signal in _signals) signal.Dispose();
    }

    public void Take()
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened)) Take(in happened);
        ListenToKeys();
    }

    private void Take(in SDL_Event happened)
    {
        // Must come first: SDL repeats a finger as a mouse event, and the switch below would tell
        // that touch again as finger 0.
        if (_touchScreen.Take(happened)) return;
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                Closed = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                // Fit replaces the surface, and nothing of the last picture is on the new one; the
                // stage is told only after the new size is in place.
                _window.Fit();
                Stage.Current.Touch();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                Stage.Current.Touch();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                // While the button is held, motion and release are reported even outside the
                // window, so a drag that leaves it still gets its Ended.
                SDL_CaptureMouse(true);
                Touches.Tell(0, TouchPhase.Began, _window.ToCanvas(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_RIGHT:
                (Touches.Aside, Touches.Pointer) = (true, _window.ToCanvas(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                SDL_CaptureMouse(false);
                Touches.Tell(0, TouchPhase.Ended, _window.ToCanvas(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Touches.Tell(0, TouchPhase.Moved, _window.ToCanvas(happened.motion.x, happened.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Touches.Wheel += happened.wheel.y;
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                InputField.Focused?.TypeText(happened.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                InputField.Focused?.Compose(happened.edit.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                Press(happened.key);
                break;
        }
    }

    private void Press(in SDL_KeyboardEvent pressed)
    {
        // The order decides: F11 and Escape act even while a field has the focus, and Space or
        // Return count as Next only without one. Repeats do reach a field, so a held Backspace
        // goes on deleting, but a held F11 switches only once.
        if (pressed.key == SDL_Keycode.SDLK_F11 && !pressed.repeat) Host.Current.FullScreen = !Host.Current.FullScreen;
        else if (pressed.key is SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK && !pressed.repeat) Touches.Back = true;
        else if (InputField.Focused is { } field) Edit(field, pressed);
        else if (pressed.repeat) return;
        else if (pressed.key is SDL_Keycode.SDLK_SPACE or SDL_Keycode.SDLK_TAB or SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER) Touches.Next = true;
    }

    private static void Edit(InputField field, in SDL_KeyboardEvent pressed)
    {
        // Command on a Mac, Control elsewhere.
        bool command = (pressed.mod & (OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL)) != 0;
        // Letters without the command key match no case: their text arrives separately as
        // SDL_EVENT_TEXT_INPUT.
        switch (pressed.key)
        {
            case SDL_Keycode.SDLK_BACKSPACE: field.Backspace(); break;
            case SDL_Keycode.SDLK_DELETE: field.Delete(); break;
            case SDL_Keycode.SDLK_LEFT: field.MoveCaret(-1); break;
            case SDL_Keycode.SDLK_RIGHT: field.MoveCaret(1); break;
            case SDL_Keycode.SDLK_HOME: field.MoveCaret(-1, toEnd: true); break;
            case SDL_Keycode.SDLK_END: field.MoveCaret(1, toEnd: true); break;
            case SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER: field.Confirm(); break;
            case SDL_Keycode.SDLK_A when command: field.ChooseAll(); break;
            case SDL_Keycode.SDLK_C when command: field.Copy(); break;
            case SDL_Keycode.SDLK_V when command: field.Paste(); break;
        }
    }

    /// <summary>Takes text only while a field listens, and shows the candidates of an input method beside its caret.</summary>
    private void ListenToKeys()
    {
        bool wanted = InputField.Focused != null;
        if (wanted != _typing)
        {
            _typing = wanted;
            // Forgets the old area, so that a field gaining the focus at the same place as the
            // last one still has its area sent.
            _caret = default;
            if (wanted) SDL_StartTextInput(_window.Handle);
            else SDL_StopTextInput(_window.Handle);
        }
        // Sends the area only when it has moved. If the focus jumps straight from one field to
        // another, text input stays on and just this comparison notices.
        if (InputField.Focused is not { } field || field.CaretArea == _caret) return;
        _caret = field.CaretArea;
        SDL_Rect area = _window.FromCanvas(_caret);
        SDL_SetTextInputArea(_window.Handle, &area, 0);
    }
}
