using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>
/// Typed text, shown by the <see cref="Text"/> below it; composes Chinese and others. The window sends what is typed
/// to the <see cref="Focused"/> field.
/// </summary>
public sealed class InputField : Visual
{
    private static readonly SKPaint Mark = new() { Color = Kit.Theme.Amber }, Chosen = new() { Color = Kit.Theme.Amber.WithAlpha(70) };
    private string _content = "", _composed = "";
    private int _caret;
    private bool _isAllChosen;

    /// <summary>The one that hears the keys.</summary>
    public static InputField? Focused { get => field.IsAlive() ? field : null; private set; }

    public event Action<string>? Changed;
    public event Action<string>? Ended;

    /// <summary>Return was pressed; comes after <see cref="Ended"/>.</summary>
    public event Action? Confirmed;
    public int Limit { get; set; } = 64;
    public bool Interactable { get; set; } = true;

    /// <summary>Shown while nothing is typed.</summary>
    public string Hint { get; set { field = value; Refresh(); } } = "";

    public string Content
    {
        get => _content;
        set
        {
            value = Cut(value ?? "", Limit);
            if (_content == value) return;
            _content = value;
            _caret = Math.Min(_caret, value.Length);
            Refresh();
            Changed?.Invoke(value);
        }
    }

    /// <summary>Where the caret stands on the canvas, from its upper left corner: input methods open their list there.</summary>
    public SKRect CaretArea
    {
        get
        {
            if (Label is not { } label) return default;
            Placement place = Placement.Of(label.Node, Stage);
            float x = CaretX(label, place.Size.X);
            return place.Corner.MapRect(SKRect.Create(x, place.Size.Y / 2 - label.FontSize * 0.6f, 2, label.FontSize * 1.2f));
        }
    }

    private Text? Label => Node.GetBelow<Text>();

    public void TypeText(string text)
    {
        _composed = "";
        if (_isAllChosen) Empty();
        text = text.Replace("\n", " ").Replace("\r", "");
        int room = Limit - _content.Length;
        text = Cut(text, room);
        int caret = _caret;
        _caret += text.Length;
        Content = _content[..caret] + text + _content[caret..];
        Refresh();
    }

    /// <summary>What an input method shows before it is settled.</summary>
    public void Compose(string text)
    {
        _composed = text;
        Refresh();
    }

    public void Backspace()
    {
        if (_isAllChosen) Empty();
        if (_caret == 0) return;
        int from = Before(_caret), to = _caret;
        _caret = from;
        Content = _content.Remove(from, to - from);
    }

    public void Delete()
    {
        if (_isAllChosen) Empty();
        if (_caret < _content.Length) Content = _content.Remove(_caret, After(_caret) - _caret);
    }

    /// <summary>Moves the caret by one sign, or to an end of the text.</summary>
    public void MoveCaret(int signs, bool toEnd = false)
    {
        _isAllChosen = false;
        _caret = toEnd ? signs < 0 ? 0 : _content.Length : signs < 0 ? Before(_caret) : After(_caret);
        Refresh();
    }

    /// <summary>What is typed next takes the place of everything.</summary>
    public void ChooseAll()
    {
        _caret = _content.Length;
        _isAllChosen = _content != "";
        Refresh();
    }

    public void Paste() => TypeText(Host.Current.Clipboard);
    public void Copy() => Host.Current.Clipboard = _content;

    /// <summary>Takes the keys, as a tap does.</summary>
    public void Enter(Vector2 place = default)
    {
        if (!Interactable || !IsActive) return;
        Focused = this;
        _isAllChosen = false;
        _caret = _content.Length;
        Refresh();
    }

    /// <summary>Gives the keys back: done, or something else was tapped.</summary>
    public void Leave()
    {
        if (Focused != this) return;
        Focused = null;
        _composed = "";
        _isAllChosen = false;
        Refresh();
        Ended?.Invoke(_content);
    }

    /// <summary>Return: what was written is meant to be used.</summary>
    public void Confirm()
    {
        if (Focused != this) return;
        Leave();
        Confirmed?.Invoke();
    }

    protected internal override void Start() => Refresh();

    protected internal override void OnDisable()
    {
        if (Focused == this) Focused = null;
    }

    /// <summary>Draws the caret; the letters are the text's own.</summary>
    protected internal override void Draw(SKCanvas canvas, SKSize size)
    {
        Looks.Draw(canvas, new Look("well"), size, Color.Alpha);
        if (Focused != this || Label == null) return;
        Placement mine = Placement.Of(Node, Stage);
        if (!mine.Corner.TryInvert(out SKMatrix inverse)) return;
        SKRect caret = inverse.MapRect(CaretArea);
        if (_isAllChosen) canvas.DrawRect(caret with { Left = caret.Left - TextFlow.Width(_content, Label.Font, Label.FontSize) }, Chosen);
        canvas.DrawRect(caret, Mark);
    }

    private void Empty()
    {
        _isAllChosen = false;
        _caret = 0;
        Content = "";
    }

    private float CaretX(Text label, float width)
    {
        // The text stands as a whole, without the spaces at its end.
        float all = TextFlow.Width((_content + _composed).TrimEnd(' '), label.Font, label.FontSize),
            before = TextFlow.Width(_content[.._caret] + _composed, label.Font, label.FontSize);
        return before + (width - all) * (label.Align switch { Align.Left => 0, Align.Right => 1, _ => 0.5f });
    }

    private void Refresh()
    {
        if (Node == null || Label is not { } label) return;
        bool isEmpty = _content == "" && _composed == "" && Focused != this;
        label.Tags = false;
        label.Content = isEmpty ? Hint : _content[.._caret] + _composed + _content[_caret..];
        label.Alpha = isEmpty ? 0.5f : 1;
    }

    private int Before(int at) => at == 0 ? 0 : at - (at > 1 && char.IsLowSurrogate(_content[at - 1]) ? 2 : 1);
    private int After(int at) => Math.Min(_content.Length, at + StringInfo.GetNextTextElementLength(_content, at));

    private static string Cut(string text, int length)
    {
        if (text.Length <= length) return text;
        length = Math.Max(0, length);
        return text[..(length > 0 && char.IsHighSurrogate(text[length - 1]) ? length - 1 : length)];
    }
}
