using System.Numerics;

namespace Sandtable.Engine.Tests;

public sealed class TextTests
{
    private readonly Stage _stage = Stage.Reset();

    private Text Add(string content, float width)
    {
        Node node = _stage.Add(new Node("text"));
        node.UseBox().Size = new Vector2(width, 0);
        return node.Add(new Text { Content = content, FontSize = 20, LineHeight = 20 });
    }

    [Theory]
    [InlineData("one line", 300, 1)]
    [InlineData("two\nlines", 300, 2)]
    [InlineData("words that wrap at their spaces", 90, 3)]
    [InlineData("<color=#ff0000>tags</color> take <color=red>no</color> room", 200, 1)]
    [InlineData("一二三四五六七八九十", 105, 2)]
    [InlineData("一二三四五，六七八九", 105, 3)] // the comma may not begin a line, so it takes a sign along
    [InlineData("一二三四（五六七八）", 105, 3)] // nor may the bracket end one
    public void Lines_break_where_the_language_allows(string content, float width, int lines) =>
        Assert.Equal(lines * 20, Add(content, width).Preferred.Y);

    [Theory]
    [InlineData("一二三四五六", 4)]
    [InlineData("一二三四五六。", 4)]
    [InlineData("一二三四五六七", 5)]
    [InlineData("一二三四五\n六", 5)] // a paragraph of its own
    public void The_last_line_keeps_two_chinese_signs(string content, int signsInFirst) =>
        Assert.Equal(signsInFirst * 20, Add(content, 105).Preferred.X, 1f);

    [Fact]
    public void A_text_follows_its_key_and_the_language()
    {
        string language = "en";
        Words.Translate = key => $"{key} {language}";
        Text text = Add("", 0);
        text.Key = "key_a";
        Assert.Equal("key_a en", text.Content);
        language = "de";
        Words.Flush();
        Assert.Equal("key_a de", text.Content);
        Words.Translate = key => key;
    }

    [Fact]
    public void Typing_shows_one_sign_after_another_and_fading_takes_all_below_along()
    {
        Text text = Add("<color=red>abcd</color>efgh", 0);
        text.TypeOut(0.8f);
        Assert.Equal(0, text.Shown);
        for (int i = 0; i < 5; i++) _stage.Step(0.1f);
        Assert.InRange(text.Shown, 4, 5);
        for (int i = 0; i < 4; i++) _stage.Step(0.1f);
        Assert.Equal(-1, text.Shown);

        text.Node.FadeTo(0, 0.2f);
        for (int i = 0; i < 3; i++) _stage.Step(0.1f);
        Assert.Equal(0, text.Get<Group>()!.Alpha);
    }
}
