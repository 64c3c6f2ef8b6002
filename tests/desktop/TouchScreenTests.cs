using System.Numerics;
using SDL;

namespace Sandtable.Desktop.Tests;

public sealed class TouchScreenTests
{
    [Fact]
    public void Two_fingers_arrive_as_two_and_the_mouse_that_copies_them_is_not_heard()
    {
        Touches.Reset();
        var screen = new TouchScreen((x, y) => new Vector2(x * 1280, 720 - y * 720));
        SDL_Event copy = new() { type = (uint)SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN };
        Assert.False(screen.Take(copy));
        copy.button.which = SDL3.SDL_TOUCH_MOUSEID;
        Assert.True(screen.Take(copy));
        finger(70, SDL_EventType.SDL_EVENT_FINGER_DOWN, 0.25f);
        finger(71, SDL_EventType.SDL_EVENT_FINGER_DOWN, 0.5f);
        Assert.Equal([(0, 320f), (1, 640f)], now());
        finger(70, SDL_EventType.SDL_EVENT_FINGER_UP, 0.25f);
        now();
        finger(72, SDL_EventType.SDL_EVENT_FINGER_DOWN, 0.75f);
        Assert.Equal([(0, 960f), (1, 640f)], now());

        void finger(ulong id, SDL_EventType type, float x)
        {
            SDL_Event happened = new() { type = (uint)type };
            (happened.tfinger.fingerID, happened.tfinger.x) = ((SDL_FingerID)id, x);
            Assert.True(screen.Take(happened));
        }
        static (int, float)[] now()
        {
            Stage.Current.Step(1 / 60f);
            return [.. Touches.Now.OrderBy(touch => touch.Finger).Select(touch => (touch.Finger, touch.Place.X))];
        }
    }
}
