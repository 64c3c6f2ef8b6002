using System.Numerics;

namespace Sandtable.Engine;

/// <summary>Brings the first finger's touches to buttons, sliders, fields and scrolled lists.</summary>
internal sealed class Finger(Stage stage)
{
    /// <summary>A finger that moves farther drags and no longer taps.</summary>
    private const float Slack = 10;
    /// <summary>Within this time a second tap was meant for what the first one hit, not for what has come up or lies bare in its place.</summary>
    private const float DoubleTap = 0.35f;

    private Vector2 _began, _last;
    private bool _owns;
    private Button? _button;
    private Slider? _slider;
    private ScrollView? _scroll;
    private ScrollView? _dragged;
    private Veil? _veil;
    private Node? _tapped; // a button or a veil
    private Vector2 _tappedAt;
    private float _sinceTap, _sinceFirst; // the last tap, and the last one that was no second

    public bool IsDown { get; private set; }

    public bool Owns(Vector2 place) => _owns && Vector2.DistanceSquared(place, _last) < 1;

    public void Step()
    {
        _sinceTap += stage.RealDelta;
        _sinceFirst += stage.RealDelta;
        if (Touches.Current.Count > 1) LetGo(); // two fingers zoom, they tap nothing
        foreach (Touch touch in Touches.Current)
            if (touch.Finger == 0)
            {
                if (touch.Phase == TouchPhase.Began) Press(touch.Place);
                else if (touch.Phase == TouchPhase.Moved) Move(touch.Place);
                else Lift(touch.Place);
                break;
            }
        if (!IsDown && Touches.Current.Count == 0) _owns = false;
        if (Touches.Wheel != 0) Turn(Touches.Wheel);
    }

    /// <summary>A single tap, however soon after another.</summary>
    public void Tap(Vector2 place)
    {
        _tapped = null;
        Press(place);
        Lift(place);
    }

    private void Press(Vector2 place)
    {
        (_began, _last, IsDown) = (place, place, true);
        HitTest hit = HitTest.At(stage, place);
        bool isForAnother = IsMeantForAnother(hit.Node, place);
        _owns = hit.Node != null || isForAnother;
        InputField? field = hit.IsShut ? null : hit.Node?.GetAbove<InputField>();
        if (InputField.Focused != null && InputField.Focused != field) InputField.Focused.Leave();
        if (hit.Node == null || hit.IsShut || isForAnother) return;

        _slider = hit.Node.GetAbove<Slider>() is { Interactable: true } slider ? slider : null;
        _slider?.Drag(place);
        _scroll = hit.Node.GetAbove<ScrollView>();
        for (ScrollView? view = _scroll; view != null; view = view.Node.Parent?.GetAbove<ScrollView>()) view.Hold(true);
        field?.Enter(place);
        _veil = hit.Node.Get<Veil>();
        _button = hit.Node.GetAbove<Button>();
        _button?.Press();
    }

    private void Move(Vector2 place)
    {
        if (!IsDown) return;
        Vector2 step = place - _last, way = place - _began;
        _last = place;
        if (_slider.IsAlive())
        {
            _slider.Drag(place);
            return;
        }
        if (_dragged == null && way.Length() > Slack && Draggable(way) is { } view)
        {
            _dragged = view;
            view.TellDrag(true);
            LetGo();
            step = way;
        }
        if (_dragged.IsAlive()) _dragged.Drag(step);
    }

    private void Lift(Vector2 place)
    {
        if (!IsDown) return;
        Move(place);
        IsDown = false;
        for (ScrollView? view = _scroll.IsAlive() ? _scroll : null; view != null; view = view.Node.Parent?.GetAbove<ScrollView>()) view.Hold(false);
        if (_dragged.IsAlive()) _dragged.TellDrag(false);
        if (_slider.IsAlive()) _slider.Release();
        Button? pressed = _button;
        Veil? veil = Vector2.Distance(place, _began) <= Slack ? _veil : null;
        LetGo();
        (_scroll, _dragged, _slider) = (null, null, null);

        HitTest hit = HitTest.At(stage, place);
        if (veil.IsAlive() && !hit.IsShut && hit.Node == veil.Node)
        {
            Touches.Beside = veil;
            (_tapped, _tappedAt, _sinceTap) = (veil.Node, place, 0);
        }
        if (!pressed.IsAlive()) return;
        if (hit.IsShut || hit.Node?.GetAbove<Button>() != pressed) return;
        Touches.Twice = pressed.Node == _tapped && _sinceFirst < DoubleTap;
        if (!Touches.Twice) _sinceFirst = 0; // else whoever goes on tapping would never be heard again
        (_tapped, _tappedAt, _sinceTap) = (pressed.Node, place, 0);
        pressed.Click();
    }

    private bool IsMeantForAnother(Node? hit, Vector2 place)
    {
        if (_tapped == null || _sinceTap >= DoubleTap || Vector2.Distance(place, _tappedAt) > Slack) return false;
        return hit == null || (hit.Get<Veil>() != null ? hit : hit.GetAbove<Button>()?.Node) is { } other && other != _tapped;
    }

    private void LetGo()
    {
        Button? pressed = _button;
        (_button, _veil) = (null, null);
        if (pressed.IsAlive()) pressed.Release();
    }

    /// <summary>The innermost list that moves in this direction.</summary>
    private ScrollView? Draggable(Vector2 way)
    {
        for (ScrollView? view = _scroll.IsAlive() ? _scroll : null; view != null; view = view.Node.Parent?.GetAbove<ScrollView>())
            if (view.CanMove(way)) return view;
        return null;
    }

    private void Turn(float notches)
    {
        HitTest hit = HitTest.At(stage, Touches.Pointer);
        if (hit.Node == null || hit.IsShut) return;
        for (ScrollView? view = hit.Node.GetAbove<ScrollView>(); view != null; view = view.Node.Parent?.GetAbove<ScrollView>())
        {
            if (!view.ByWheel) return;
            if (view.Turn(notches)) break;
        }
        Touches.Wheel = 0;
    }
}
