using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Sandtable.Desktop;

/// <summary>Brings the fingers on a touch screen to the game.</summary>
/// <param name="toCanvas">From shares of the window to canvas units.</param>
internal sealed class TouchScreen(Func<float, float, Vector2> toCanvas)
{
    /// <summary>Fingers are numbered in the order in which they came; the number of one that was lifted is free again.</summary>
    private readonly SDL_FingerID?[] _fingers = new SDL_FingerID?[10];

    /// <summary>False for what is none of its business.</summary>
    public bool Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            // The system tells the first finger a second time, as if it were a mouse.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                return happened.button.which == SDL_TOUCH_MOUSEID;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                return happened.motion.which == SDL_TOUCH_MOUSEID;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Tell(happened.tfinger, TouchPhase.Began);
                return true;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Tell(happened.tfinger, TouchPhase.Moved);
                return true;
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Tell(happened.tfinger, TouchPhase.Ended);
                return true;
            default:
                return false;
        }
    }

    private void Tell(in SDL_TouchFingerEvent touch, TouchPhase phase)
    {
        SDL_FingerID id = touch.fingerID;
        int number = Array.IndexOf(_fingers, id);
        if (number < 0 && phase == TouchPhase.Began) number = Array.IndexOf(_fingers, null);
        if (number < 0) return;
        _fingers[number] = phase == TouchPhase.Ended ? null : id;
        Touches.Tell(number, phase, toCanvas(touch.x, touch.y));
    }
}
