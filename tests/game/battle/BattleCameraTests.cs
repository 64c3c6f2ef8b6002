using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>The camera over a board as the player moves it.</summary>
public sealed class BattleCameraTests : IDisposable
{
    private readonly MianCamera m_camera;
    private readonly FingerContral m_finger;

    public BattleCameraTests()
    {
        Stage.Reset();
        Touches.Reset();
        Global.mIsTeaching = false;
        Node node = new("Main Camera") { Position = new(0, 10, 0) };
        node.Add(new WorldCamera());
        m_camera = node.Add(new MianCamera { needInit = false });
        m_finger = node.Add(new FingerContral());
        Stage.Current.Add(node);
        m_camera.setCameraEdge(new(-20, 0, 20), new(20, 0, 20), new(-20, 0, -20), new(20, 0, -20));
        step();
    }

    public void Dispose()
    {
        Touches.Reset();
        Global.mIsTeaching = false;
        Stage.Reset();
    }

    /// <summary>Near the upper edge as well, where the view reaches far and a step is long; and after zooming out.</summary>
    [Theory]
    [InlineData(600, 300, 500, 380, 52)]
    [InlineData(200, 660, 320, 560, 52)]
    [InlineData(600, 100, 640, 260, 70)]
    public void The_board_stays_under_the_finger(float x, float y, float toX, float toY, float view)
    {
        m_camera.selfCamera!.FieldOfView = view;
        Vector2 held = m_camera.selfCamera.GroundBelow(new(x, y));
        drag(new(x, y), new(toX, toY));
        Assert.True(Vector2.Distance(held, m_camera.selfCamera.GroundBelow(new(toX, toY))) < 0.01f);
    }

    [Fact]
    public void The_board_glides_when_it_was_flung_and_lies_when_it_was_laid_down()
    {
        drag(new(600, 300), new(580, 300));
        float held = m_camera.Node.Position.X;
        lift(new(580, 300));
        run(0.6f);
        float rest = m_camera.Node.Position.X;
        Assert.InRange(rest, held + 0.1f, held + 8);
        run(0.5f);
        Assert.Equal(rest, m_camera.Node.Position.X);

        drag(new(600, 300), new(580, 300));
        run(0.1f);
        held = m_camera.Node.Position.X;
        lift(new(580, 300));
        run(0.6f);
        Assert.Equal(held, m_camera.Node.Position.X);
    }

    [Fact]
    public void A_board_let_go_over_a_panel_lies_still_when_the_pointer_has_left_it()
    {
        Node canvas = Stage.Current.Add(new Node("panel"));
        canvas.Add(new Canvas());
        Node panel = new("part", canvas);
        panel.UseBox().Size = new(100, 100);
        panel.Add(new Image());
        step();
        Vector2 over = Interface.MiddleOf(panel);
        drag(over + new Vector2(200, 0), over + new Vector2(100, 0));
        lift(over);
        run(1);
        Vector3 place = m_camera.Node.Position;
        Touches.Pointer = new(100, 100);
        run(0.6f);
        Assert.Equal(place, m_camera.Node.Position);
    }

    [Fact]
    public void A_held_board_waits_for_the_next_touch()
    {
        drag(new(600, 300), new(500, 300));
        FingerContral.setResetOffSet(true);
        Vector3 place = m_camera.Node.Position;
        Touches.Tell(0, TouchPhase.Moved, new(300, 300));
        run(0.1f);
        lift(new(300, 300));
        run(0.6f);
        Assert.Equal(place, m_camera.Node.Position);
        drag(new(600, 300), new(500, 300));
        Assert.NotEqual(place, m_camera.Node.Position);
    }

    [Fact]
    public void Two_fingers_zoom_within_limits_and_slow_the_slide()
    {
        Touches.Tell(0, TouchPhase.Began, new(400, 360));
        Touches.Tell(1, TouchPhase.Began, new(800, 360));
        step();
        Touches.Tell(1, TouchPhase.Moved, new(700, 360));
        step();
        Assert.Equal(52 * 4 / 3f, m_camera.selfCamera!.FieldOfView, 0.01f);
        Assert.True(m_finger.touchScaleVertical < 0.5f);
        Touches.Tell(1, TouchPhase.Moved, new(410, 360));
        step();
        Assert.Equal(77, m_camera.selfCamera!.FieldOfView);
        Touches.Tell(1, TouchPhase.Moved, new(400, 360)); // both on one point
        step();
        Assert.Equal(77, m_camera.selfCamera!.FieldOfView);
        Touches.Tell(1, TouchPhase.Moved, new(1279, 360));
        step();
        Assert.Equal(47, m_camera.selfCamera!.FieldOfView);
    }

    [Fact]
    public void The_wheel_zooms_around_the_pointer()
    {
        Touches.Pointer = new(800, 400);
        Vector2 below = m_camera.selfCamera!.GroundBelow(Touches.Pointer);
        Touches.Wheel = -2;
        step();
        Assert.True(m_camera.selfCamera.FieldOfView > 52);
        Assert.True(Vector2.Distance(below, m_camera.selfCamera.GroundBelow(Touches.Pointer)) < 0.01f);
    }

    [Fact]
    public void A_place_moves_into_the_middle_unless_the_tutorial_holds_the_view()
    {
        bool told = false;
        m_camera.CameraMove(new Vector3(5, 0, 3), true).OnEnd(() => told = true);
        run(0.55f);
        Assert.True(told);
        Vector2 middle = m_camera.selfCamera!.ToScreen(new Vector2(5, 3)).Place;
        Assert.InRange(middle.X, 639, 641);
        Assert.InRange(middle.Y, 200, 520);

        Global.mIsTeaching = true;
        Vector3 place = m_camera.Node.Position;
        told = false;
        m_camera.CameraMove(new Vector3(-5, 0, 3), true).OnEnd(() => told = true);
        run(0.15f);
        Assert.True(told);
        Assert.Equal(place, m_camera.Node.Position);
        m_camera.CameraMove(new Vector3(-5, 0, 3), false);
        run(0.6f);
        Assert.NotEqual(place, m_camera.Node.Position);
    }

    /// <summary>As little as needed, so that fights at two places do not swing the view.</summary>
    [Fact]
    public void Both_sides_of_a_fight_come_into_the_area()
    {
        Vector2 from = new(200, 200), to = new(1000, 520);
        Vector3 attacker = new(7, 0, 0), target = new(8, 0, 1), place = m_camera.Node.Position;
        m_camera.slideTo(m_camera.placeFor(attacker, target, from, to)!.Value);
        run(0.6f);
        Assert.All([attacker, target], point => Assert.InRange(m_camera.selfCamera!.TouchAt(point).X, from.X - 20, to.X + 20));
        Assert.InRange(m_camera.Node.Position.X - place.X, 0.1f, 6);
        Assert.Null(m_camera.placeFor(attacker, attacker, from, to));
    }

    private static void drag(Vector2 from, Vector2 to)
    {
        Touches.Tell(0, TouchPhase.Began, from);
        step();
        Touches.Tell(0, TouchPhase.Moved, to);
        step();
    }

    private static void lift(Vector2 place)
    {
        Touches.Tell(0, TouchPhase.Ended, place);
        step();
    }

    private static void run(float seconds)
    {
        for (; seconds > 0; seconds -= 1 / 60f) step();
    }

    private static void step() => Stage.Current.Step(1 / 60f);
}
