using System.Numerics;

namespace Sandtable.Engine.Tests;

public sealed class InputTests : IDisposable
{
    public InputTests() => Input.Reset();
    public void Dispose() => Input.Reset();

    [Fact]
    public void A_quick_click_takes_two_frames_and_a_held_finger_is_there_in_every_one()
    {
        Input.Point(TouchPhase.Began, new(1, 1));
        Input.Point(TouchPhase.Moved, new(2, 2));
        Input.Point(TouchPhase.Ended, new(3, 3));
        Assert.Equal([(TouchPhase.Began, 1f), (TouchPhase.Ended, 3f)], [Frame(), Frame()]);
        Assert.Null(Frame());

        Input.Point(TouchPhase.Began, new(4, 4));
        Assert.Equal([(TouchPhase.Began, 4f), (TouchPhase.Moved, 4f)], [Frame(), Frame()]);
        Input.Point(TouchPhase.Moved, new(5, 5));
        Input.Point(TouchPhase.Moved, new(6, 6));
        Assert.Equal((TouchPhase.Moved, 6f), Frame());
    }

    [Fact]
    public void A_release_without_a_press_is_not_told()
    {
        Input.Point(TouchPhase.Ended, Vector2.One);
        Assert.Null(Frame());
    }

    [Fact]
    public void Wheel_back_and_letters_last_one_frame()
    {
        Input.Wheel(1);
        Input.Wheel(2);
        Input.Back();
        Input.Type(new Stroke("战"));
        Frame();
        Assert.Equal((3f, true, "战"), (Touches.Wheel, Touches.Back, Input.Strokes.Single().Text));
        Frame();
        Assert.Equal((0f, false, 0), (Touches.Wheel, Touches.Back, Input.Strokes.Count));
    }

    private static (TouchPhase, float)? Frame()
    {
        Input.BeginFrame();
        return Touches.Now.Count == 0 ? null : (Touches.Now.Single().Phase, Touches.Now[0].Place.X);
    }
}
