using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine.Tests;

public sealed class InterfaceTests
{
    private readonly Stage _stage = Stage.Reset();
    private readonly List<string> _heard = [];
    private readonly Node _canvas;

    public InterfaceTests()
    {
        Touches.Reset();
        _canvas = _stage.Add(new Node("Canvas"));
        _canvas.Add<Canvas>();
    }

    /// <summary>A button of 100 x 50 at a place seen from the canvas' middle.</summary>
    private Button AddButton(string name, float x, float y, Node? parent = null)
    {
        Node node = new(name, parent ?? _canvas);
        (node.UseBox().Size, node.UseBox().Position) = (new Vector2(100, 50), new Vector2(x, y));
        node.Add(new Panel { Style = "button" });
        Button button = node.Add<Button>();
        button.OnClick(() => _heard.Add(name));
        return button;
    }

    private void Finger(TouchPhase phase, float x, float y)
    {
        Touches.Tell(0, phase, new Vector2(640 + x, 360 + y));
        _stage.Step(0.02f);
    }

    private string[] Tap(float x, float y, bool isHasty = false)
    {
        _heard.Clear();
        for (int i = 0; i < 2 && !isHasty; i++) _stage.Step(0.2f);
        Finger(TouchPhase.Began, x, y);
        Finger(TouchPhase.Ended, x, y);
        return [.. _heard];
    }

    [Fact]
    public void The_uppermost_takes_the_tap_and_canvases_count_by_layer_and_order()
    {
        AddButton("below", 0, 0);
        Button upper = AddButton("upper", 20, 0);
        Assert.Equal(["upper"], Tap(20, 0));
        Assert.Equal(["below"], Tap(-45, 0));
        upper.Interactable = false;
        Assert.Empty(Tap(20, 0));

        Node effects = _stage.Add(new Node("effects")), late = _stage.Add(new Node("late"));
        effects.Add(new Canvas { Layer = "Effect" });
        late.Add(new Canvas { Order = 5 });
        AddButton("effect", 0, 0, effects);
        AddButton("ordered", 0, 0, late);
        Assert.Equal(["effect"], Tap(0, 0));
        effects.Active = false;
        Assert.Equal(["ordered"], Tap(0, 0));
    }

    [Fact]
    public void A_click_needs_the_finger_to_go_down_and_up_on_the_same_button()
    {
        AddButton("a", -100, 0);
        AddButton("b", 100, 0);
        Finger(TouchPhase.Began, -100, 0);
        Assert.True(_canvas.Find<Button>("a").IsHeld);
        Finger(TouchPhase.Moved, 100, 0);
        Finger(TouchPhase.Ended, 100, 0);
        Assert.Empty(_heard);
        Assert.False(_canvas.Find<Button>("a").IsHeld);
    }

    [Fact]
    public void A_double_tap_never_reaches_a_button_that_came_up_under_the_finger()
    {
        Button hire = AddButton("hire", 0, 0), train = AddButton("train", 0, 0);
        train.Node.Active = false;
        hire.OnClick(() => (hire.Node.Active, train.Node.Active) = (false, true));
        Assert.Equal(["hire"], Tap(0, 0));
        Assert.Empty(Tap(3, 2, isHasty: true));
        Assert.Equal(["train"], Tap(3, 2));
        Assert.Equal(["train"], Tap(3, 2, isHasty: true));
    }

    /// <summary>It is left to nobody: neither to a button behind a dialog that has closed, nor to the board.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_double_tap_never_reaches_what_lies_bare_after_the_first(bool isVeil)
    {
        Button below = AddButton("below", 0, 0), upper = AddButton("upper", 0, 0);
        Node veil = new("veil", _canvas);
        veil.UseBox().Size = new Vector2(400);
        veil.Add(new Veil());
        veil.Active = isVeil;
        Tap(0, 0);
        veil.Active = upper.Node.Active = false;
        Assert.Empty(Tap(0, 0, isHasty: true));
        Assert.Equal(["below"], Tap(0, 0));

        below.Node.Active = false;
        Finger(TouchPhase.Began, 0, 0);
        Assert.True(Touches.OverInterface(new Vector2(640, 360)));
        Finger(TouchPhase.Ended, 0, 0);
        for (int i = 0; i < 20; i++) _stage.Step(0.02f);
        Finger(TouchPhase.Began, 0, 0);
        Assert.False(Touches.OverInterface(new Vector2(640, 360)));
    }

    /// <summary>The first of them may have come too early to be of use.</summary>
    [Fact]
    public void Whoever_goes_on_tapping_a_button_taps_it_anew_and_not_twice_for_ever()
    {
        List<bool> isSecond = [];
        AddButton("button", 0, 0).OnClick(() => isSecond.Add(Touches.Twice));
        for (int i = 0; i < 4; i++)
        {
            Tap(0, 0, isHasty: true);
            _stage.Step(0.16f);
        }
        Assert.Equal([false, true, false, true], isSecond);
    }

    [Fact]
    public void A_closing_screen_swallows_taps_also_beside_its_plates()
    {
        AddButton("below", 0, 0);
        Node view = _stage.Add(new Node("view")), inner = new("Canvas", view);
        Group group = view.Add<Group>();
        inner.Add(new Canvas { Order = 1 });
        AddButton("close", 200, 0, inner);
        Assert.Equal(["close"], Tap(200, 0));
        Assert.Equal(["below"], Tap(0, 0));
        group.Interactable = false;
        Assert.Empty(Tap(200, 0));
        Assert.Empty(Tap(0, 0));
        Assert.True(Touches.OverInterface(new Vector2(10, 10)));
        group.TakesTouches = false;
        Assert.Equal(["below"], Tap(0, 0));
    }

    [Fact]
    public void A_touch_that_closed_what_it_hit_still_belongs_to_the_interface()
    {
        Button button = AddButton("a", 0, 0);
        button.OnClick(() => button.Node.Destroy());
        Vector2 place = new(640, 360);
        Finger(TouchPhase.Began, 0, 0);
        Finger(TouchPhase.Ended, 0, 0);
        Assert.Equal(TouchPhase.Ended, Touches.Now[0].Phase);
        Assert.True(Touches.OverInterface(place));
        _stage.Step(0.02f);
        Assert.False(Touches.OverInterface(place));
    }

    [Fact]
    public void A_quick_tap_within_one_frame_is_heard_as_beginning_and_end()
    {
        AddButton("a", 0, 0);
        Touches.Tell(0, TouchPhase.Began, new Vector2(640, 360));
        Touches.Tell(0, TouchPhase.Ended, new Vector2(640, 360));
        _stage.Step(0.02f);
        Assert.Equal(TouchPhase.Began, Assert.Single(Touches.Now).Phase);
        _stage.Step(0.02f);
        Assert.Equal(TouchPhase.Ended, Assert.Single(Touches.Now).Phase);
        _stage.Step(0.02f);
        Assert.Empty(Touches.Now);
        Assert.Equal(["a"], _heard);
    }

    [Fact]
    public void Small_buttons_hear_close_touches_unless_another_lies_there()
    {
        AddButton("small", 0, 0).Node.UseBox().Size = new Vector2(20);
        Assert.Equal(["small"], Tap(0, 18));
        AddButton("other", 0, 40);
        Assert.Equal(["other"], Tap(0, 18));
    }

    [Fact]
    public void A_list_is_dragged_glides_and_comes_back_and_a_drag_is_no_click()
    {
        Node list = new("list", _canvas), content = new("Content", list);
        list.UseBox().Size = new Vector2(200, 200);
        ScrollView view = list.Add<ScrollView>();
        Box box = content.UseBox();
        (box.AnchorMin, box.AnchorMax, box.Pivot, box.Size) = (new Vector2(0, 1), new Vector2(1, 1), new Vector2(0.5f, 1), new Vector2(0, 1000));
        AddButton("row", 0, 450, content);
        _stage.Step(0.02f);

        Finger(TouchPhase.Began, 0, 50);
        for (int y = 60; y <= 100; y += 10) Finger(TouchPhase.Moved, 0, y);
        Finger(TouchPhase.Ended, 0, 100);
        Assert.Empty(_heard);
        Assert.InRange(box.Position.Y, 49, 80);
        float at = box.Position.Y;
        _stage.Step(0.1f);
        Assert.True(box.Position.Y > at);

        box.Position = new Vector2(0, -80);
        view.Velocity = Vector2.Zero;
        for (int i = 0; i < 60; i++) _stage.Step(0.02f);
        Assert.Equal(0, box.Position.Y, 0.01f);

        Touches.Pointer = new Vector2(640, 360);
        Touches.Wheel = -100;
        _stage.Step(0.02f);
        Assert.Equal(800, box.Position.Y, 0.01f);
        Interface.Click("Canvas/list/Content/row"); // comes into sight first
        Assert.Equal(["row"], _heard);
    }

    [Fact]
    public void What_is_scrolled_out_of_sight_can_not_be_hit()
    {
        Node list = new("list", _canvas), content = new("Content", list);
        list.UseBox().Size = new Vector2(200, 200);
        list.Add<ScrollView>();
        content.UseBox().Fill();
        AddButton("outside", 0, 150, content);
        Assert.Empty(Tap(0, 150));
    }

    [Fact]
    public void Clicking_by_path_tells_why_it_fails()
    {
        AddButton("a", 0, 0);
        Node cover = new("cover", _canvas);
        cover.UseBox().Fill();
        cover.Add<Image>();
        Assert.Contains("covered by Canvas/cover", Assert.Throws<InvalidOperationException>(() => Interface.Click("Canvas/a")).Message);
        cover.Active = false;
        Interface.Click("Canvas/a");
        Assert.Equal(["a"], _heard);
        _canvas.Find<Button>("a").Interactable = false;
        Assert.Contains("disabled", Assert.Throws<InvalidOperationException>(() => Interface.Click("Canvas/a")).Message);
    }

    [Fact]
    public void Of_a_group_the_old_choice_is_told_before_the_new_one()
    {
        _canvas.Add<ToggleGroup>();
        Toggle[] toggles = [.. new[] { "a", "b" }.Select((name, i) =>
        {
            Node node = new(name, _canvas);
            (node.UseBox().Size, node.UseBox().Position) = (new Vector2(50), new Vector2(i * 100, 0));
            Toggle toggle = node.Add<Toggle>();
            toggle.Changed += on => _heard.Add(name + on);
            return toggle;
        })];
        toggles[0].On = true;
        Assert.Equal(["aFalse", "bTrue"], Tap(100, 0));
        Assert.Empty(Tap(100, 0));
    }

    [Fact]
    public void A_slider_follows_the_finger()
    {
        Node node = new("volume", _canvas);
        node.UseBox().Size = new Vector2(224, 44);
        Slider slider = node.Add<Slider>();
        Finger(TouchPhase.Began, 50, 0);
        Assert.Equal(0.75f, slider.Value, 0.001f);
        Finger(TouchPhase.Moved, 500, 300);
        Assert.Equal(1, slider.Value);
    }

    [Fact]
    public void A_field_takes_letters_composition_and_corrections()
    {
        Node node = new("name", _canvas), label = new("Text", node);
        node.UseBox().Size = new Vector2(224, 44);
        Text text = label.Add<Text>();
        InputField field = node.Add(new InputField { Limit = 8 });
        Tap(0, 0);
        Assert.Same(field, InputField.Focused);
        field.TypeText("Größe");
        field.Backspace();
        field.MoveCaret(-1);
        field.Compose("zhong");
        Assert.Equal(("Größ", "Grözhongß"), (field.Content, text.Content));
        field.TypeText("中🙂中中");
        Assert.Equal("Grö中🙂中ß", field.Content);
        field.MoveCaret(-1);
        field.Backspace();
        Assert.Equal("Grö中中ß", field.Content);
        field.ChooseAll();
        field.TypeText("neu");
        field.TypeText("er");
        Assert.Equal("neuer", field.Content);
        field.ChooseAll();
        field.Backspace();
        Assert.Equal("", field.Content);
        Tap(300, 300);
        Assert.Null(InputField.Focused);
    }

    [Fact]
    public void Layouts_place_what_is_active_and_grow_with_it()
    {
        Node column = new("column", _canvas);
        column.UseBox().Size = new Vector2(200, 0);
        column.Add(new Layout { Hug = true, Spacing = new Vector2(0, 10), Padding = new Vector4(5, 20, 5, 5) });
        Node[] rows = [.. Enumerable.Range(0, 3).Select(i => AddButton($"{i}", 0, 0, column).Node)];
        rows[1].Active = false;
        _stage.Step(0.02f);
        Assert.Equal(20 + 50 + 10 + 50 + 5, column.Box!.Actual.Y);
        Assert.Equal(60, rows[0].Position.Y - rows[2].Position.Y, 0.001f);
        rows[0].Destroy();
        rows[1].Active = true;
        column.Get<Layout>()!.Arrange();
        Assert.Equal(60, rows[1].Position.Y - rows[2].Position.Y, 0.001f);
    }

    [Fact]
    public void Wide_and_tall_windows_show_more_and_never_less()
    {
        Node corner = new("corner", _canvas);
        (corner.UseBox().AnchorMin, corner.UseBox().AnchorMax) = (Vector2.One, Vector2.One);
        foreach ((float width, float height, Vector2 size) in new[] { (2560f, 1080f, new Vector2(1706.667f, 720)), (1280, 960, new Vector2(1280, 960)) })
        {
            Interface.Resize(width, height);
            Assert.True(Vector2.Distance(size, _stage.CanvasSize) < 0.01f);
            Assert.True(Vector2.Distance(_stage.CanvasSize, Interface.MiddleOf(corner)) < 0.01f);
        }
    }

    [Fact]
    public void A_full_screen_draws_without_garbage_and_rests_when_nothing_moves()
    {
        Node kit = _stage.Add(Templates.Make("kit")!);
        using SKSurface surface = SKSurface.Create(new SKImageInfo(1280, 720));
        for (int i = 0; i < 5; i++) Frame();
        Assert.All(kit.AllBelow<Visual>(), visual => Assert.True(visual.Enabled));

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++) Frame();
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 10, 0, 16 << 10);

        _stage.Seen();
        for (int i = 0; i < 10; i++) _stage.Step(0.02f);
        Assert.False(_stage.Changed);

        void Frame()
        {
            _stage.Touch();
            _stage.Step(0.02f);
            Interface.Draw(surface.Canvas, 1280, 720);
        }
    }

    [Fact]
    public void An_endless_movement_asks_only_for_its_own_place()
    {
        Node canvas = _stage.Add(new Node("canvas"));
        canvas.Add(new Canvas());
        Node arrow = new("arrow", canvas);
        arrow.UseBox().Size = new Vector2(40, 40);
        arrow.Add(new Image());
        arrow.MoveXTo(100, 1).Loop(swing: true);
        _stage.Step(0.1f);
        using SKSurface part = SKSurface.Create(new SKImageInfo(1280, 720)), whole = SKSurface.Create(new SKImageInfo(1280, 720));
        part.Canvas.Clear(SKColors.Black);
        Interface.Draw(part.Canvas, 1280, 720);
        for (int i = 0; i < 5; i++)
        {
            _stage.Seen();
            _stage.Step(0.1f);
            Assert.False(_stage.Changed);
            Assert.InRange(_stage.Stirred.Width, 40, 200);
            Interface.DrawPart(part.Canvas, 1280, 720, _stage.Stirred);
        }
        whole.Canvas.Clear(SKColors.Black);
        Interface.Draw(whole.Canvas, 1280, 720);
        using SKImage one = part.Snapshot(new SKRectI(500, 300, 900, 420)), other = whole.Snapshot(new SKRectI(500, 300, 900, 420));
        using SKPixmap a = one.PeekPixels(), b = other.PeekPixels();
        Assert.True(a.GetPixelSpan().SequenceEqual(b.GetPixelSpan()));
        arrow.Destroy();
        _stage.Step(0.1f);
        Assert.True(_stage.Changed);
    }
}
