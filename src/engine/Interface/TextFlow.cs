using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Sandtable.Engine;

internal readonly record struct TextStyle(string Font, float Size, float LineHeight, Align Align, Align Upright, bool Wrap, int Shown)
{
    public bool Tags { get; init; } = true;
}

/// <summary>Letters of one line that share typeface and colour, ready to draw.</summary>
internal readonly record struct TextRun(SKTextBlob Blob, float X, float Y, float Width, float Size, SKColor? Color);

/// <summary>A text cut into lines and put into a box.</summary>
internal sealed partial class TextFlow
{
    private const float Smallest = 11;
    private readonly string _text;
    private readonly SKColor?[] _colors;
    private readonly SKTypeface[] _faces;
    private readonly float[] _widths;
    private readonly List<(int From, int To, float Width)> _lines = [];

    /// <param name="room">The box; a side of 0 does not limit.</param>
    public TextFlow(string content, TextStyle style, Vector2 room, bool fits)
    {
        (_text, _colors) = style.Tags ? Read(content) : (content, new SKColor?[content.Length]);
        _faces = new SKTypeface[_text.Length];
        _widths = new float[_text.Length];
        Measure(Fonts.Role(style.Font));

        // Chinese signs fill their square: a little smaller they look as large as the others.
        float size = Fonts.IsChinese ? MathF.Max(Smallest, style.Size - 2) : style.Size;
        while (true)
        {
            Break(style.Wrap && room.X > 0 ? room.X / size : float.MaxValue);
            float line = LineHeight(style, size), width = _lines.Max(one => one.Width) * size;
            Size = new Vector2(width, line * _lines.Count);
            bool isTooLarge = room.X > 0 && width > room.X + 0.5f || room.Y > 0 && Size.Y > room.Y + 0.5f && (_lines.Count > 1 || style.Size * 0.8f > room.Y);
            if (!fits || !isTooLarge || size <= Smallest) break;
            size = MathF.Max(Smallest, size - 0.5f);
        }
        Place(style, size, room);
    }

    public List<TextRun> Runs { get; } = [];
    public Vector2 Size { get; private set; }

    public static string Plain(string content) => content.Contains('<') ? Tags().Replace(content, "") : content;

    /// <summary>Of one line as it is, spaces at its end included.</summary>
    public static float Width(string text, string font, float size)
    {
        SKTypeface wanted = Fonts.Role(font);
        float width = 0;
        foreach (Rune letter in text.EnumerateRunes()) width += Fonts.Width(letter, Fonts.For(letter, wanted));
        return width * size;
    }

    private static float LineHeight(TextStyle style, float size) => style.LineHeight > 0 ? style.LineHeight * size / style.Size : size * 1.3f;

    [GeneratedRegex("<(?:color=([^>]*)|/color|/?b|/?i|size=[^>]*|/size)>", RegexOptions.IgnoreCase)]
    private static partial Regex Tags();

    /// <summary>Takes the tags out and notes the colour of every sign.</summary>
    private static (string, SKColor?[]) Read(string content)
    {
        content = content.Replace("\r", "").Replace("\\n", "\n");
        if (!content.Contains('<')) return (content, new SKColor?[content.Length]);
        var text = new StringBuilder();
        var colors = new List<SKColor?>();
        var open = new Stack<SKColor?>();
        int at = 0;
        foreach (Match tag in Tags().Matches(content))
        {
            Take(tag.Index);
            at = tag.Index + tag.Length;
            if (tag.Groups[1].Success) open.Push(Colors.TryRead(tag.Groups[1].Value, out SKColor color) ? color : null);
            else if (tag.Value.StartsWith("</c", StringComparison.OrdinalIgnoreCase)) open.TryPop(out _);
        }
        Take(content.Length);
        return (text.ToString(), [.. colors]);

        void Take(int to)
        {
            text.Append(content, at, to - at);
            for (; at < to; at++) colors.Add(open.TryPeek(out SKColor? color) ? color : null);
        }
    }

    private void Measure(SKTypeface wanted)
    {
        for (int i = 0; i < _text.Length;)
        {
            Rune letter = Rune.TryGetRuneAt(_text, i, out Rune found) ? found : Rune.ReplacementChar;
            _faces[i] = Fonts.For(letter, wanted);
            _widths[i] = letter.Value == '\n' ? 0 : Fonts.Width(letter, _faces[i]);
            if (letter.Utf16SequenceLength == 2 && i + 1 < _text.Length) _faces[i + 1] = _faces[i];
            i += letter.Utf16SequenceLength;
        }
    }

    /// <param name="room">Width of a line at size 1.</param>
    private void Break(float room)
    {
        _lines.Clear();
        int paragraph = 0, start = 0, chance = -1;
        float width = 0;
        for (int i = 0; i < _text.Length; i++)
        {
            if (_text[i] == '\n')
            {
                AddLast(paragraph, start, i, room);
                (paragraph, start, chance, width) = (i + 1, i + 1, -1, 0);
                continue;
            }
            if (i > start && MayBreak(_text[i - 1], _text[i])) chance = i;
            width += _widths[i];
            if (width <= room || _text[i] == ' ' || i == start) continue;
            if (chance <= start) continue; // one word wider than the line: shrinking helps, cutting would not
            Add(start, chance);
            (start, width) = (chance, 0);
            for (int k = start; k <= i; k++) width += _widths[k];
            chance = -1;
        }
        AddLast(paragraph, start, _text.Length, room);
    }

    /// <summary>A single Chinese sign would look lost on a paragraph's last line: the one before it comes along.</summary>
    private void AddLast(int paragraph, int start, int to, float room)
    {
        if (start > paragraph && IsChinese(_text[start]) && (to == start + 1 || !MayBreak(_text[start], _text[start + 1]) && to == start + 2))
        {
            int from = _lines[^1].From, earlier = start - 1;
            while (earlier > from && !MayBreak(_text[earlier - 1], _text[earlier])) earlier--;
            if (earlier > from && start - earlier <= 3 && _widths[earlier..to].Sum() <= room)
            {
                _lines.RemoveAt(_lines.Count - 1);
                Add(from, earlier);
                start = earlier;
            }
        }
        Add(start, to);
    }

    private void Add(int from, int to)
    {
        while (to > from && _text[to - 1] == ' ') to--;
        float width = 0;
        for (int i = from; i < to; i++) width += _widths[i];
        _lines.Add((from, to, width));
    }

    /// <summary>After a space or a hyphen, and beside Chinese signs unless punctuation would be torn off.</summary>
    private static bool MayBreak(char before, char after)
    {
        if (after == ' ') return false;
        if (before == ' ') return true;
        if (before is '-' or '–' or '/') return char.IsLetter(after);
        if (!IsChinese(before) && !IsChinese(after)) return false;
        return !"，。、；：？！）》」』】〕”’…—·,.;:?!)%]".Contains(after) && !"（《「『【〔“‘([".Contains(before);
    }

    private static bool IsChinese(char letter) => letter is >= '\u2e80' and < '\ua000' or >= '\uff00' and < '\uffef' or >= '\uf900' and < '\ufb00';

    private void Place(TextStyle style, float size, Vector2 room)
    {
        float line = LineHeight(style, size), left = style.Shown < 0 ? int.MaxValue : style.Shown;
        float y = (room.Y - line * _lines.Count) * Share(style.Upright) + line / 2 + size * 0.35f;
        foreach ((int from, int to, float width) in _lines)
        {
            float x = (room.X - width * size) * Share(style.Align);
            for (int i = from; i < to && i < left;)
            {
                int end = i + 1;
                float wide = _widths[i];
                while (end < to && end < left && _faces[end] == _faces[i] && _colors[end] == _colors[i]) wide += _widths[end++];
                SKTextBlob? blob = SKTextBlob.Create(_text.AsSpan(i, end - i), Fonts.Of(_faces[i], size));
                if (blob != null) Runs.Add(new TextRun(blob, x, y, wide * size, size, _colors[i]));
                x += wide * size;
                i = end;
            }
            y += line;
        }
    }

    private static float Share(Align align) => align switch { Align.Left => 0, Align.Right => 1, _ => 0.5f };
}
