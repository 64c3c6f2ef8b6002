/*
 * Tests the help from its markup up to its dialog. HelpMarkup.lines turns a page's body into
 * content items, textHeight sizes a text, and the dialog opened from the map shows one tab for
 * each group of pages. The last test walks the page table itself, so a page naming a missing
 * picture or figure fails there.
 */
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class HelpTests
{
    [Theory]
    [InlineData("\\n\n\nOne\\n line", 0, "One line", -1, -1)]
    [InlineData("<img src=\"forest1\"/>and words", 1, "forest1", -1, -1)]
    [InlineData("words first <img src=\"forest1\" height=\"80\"/>", 1, "forest1", 80, -1)]
    [InlineData("<spine src=\"tank|move\" height=\"120\" width=\"200\"/><img src=\"other\"/>", 2, "tank|move", 120, 200)]
    public void A_line_shows_its_first_thing(string body, int type, string content, int height, int width)
    {
        // Assert.Single also demands that whatever follows or precedes the picture yields no item
        // of its own, so "and words" is dropped. A size that the tag doesn't give stays -1.
        ui_help.ContentItem item = Assert.Single(HelpMarkup.lines(body));
        Assert.Equal((type, content, height, width), (item.m_type, item.m_content, item.m_height, item.m_width));
    }

    /// <summary>
    /// The step comes at 560 itself, not after it: 559 is one line of 26, 560 already two of 31,
    /// 1120 three of 31.
    /// </summary>
    [Theory]
    [InlineData(559, 26)]
    [InlineData(560, 62)]
    [InlineData(1120, 93)]
    public void Lines_are_counted_by_the_length_of_the_text(float length, float height) => Assert.Equal(height, ui_help.textHeight(length));

    [Fact]
    public void The_map_opens_the_help_and_every_tab_has_its_pages()
    {
        using var game = new TestGame();
        Clicks.toMap(game);
        game.click(Clicks.Map + "bottomPanel/btn5");
        game.run(1);
        Node panel = game.dialog!.Node.Find("Canvas/Panel/bg")!, tabs = panel.Find("leftPanel/Content")!;
        int[] groups = [.. GameConfigData.mHelpData.Values.Select(page => page.m_groupId).Distinct()];
        Assert.Equal(groups.Length, tabs.Children.Count);
        for (int i = groups.Length - 1; i >= 0; i--)
        {
            // Path is read before the name is assigned, so the old name in it is replaced by the
            // new one, which gives each tab a path of its own to click.
            Interface.Click(tabs.Children[i].Path.Replace(tabs.Children[i].Name, tabs.Children[i].Name = "tab" + i));
            game.run(0.1f);
            Assert.Equal(GameConfigData.mHelpData.Values.Where(page => page.m_groupId == groups[i]).Select(page => page.m_title),
                panel.Find("rightPanel/Content")!.Children.Select(page => page.Find<Text>("img_title/txt_title").Content));
        }
        game.click("ui_help/Canvas/Panel/bg/ui_title/btn_close");
        game.run(1);
        Assert.Null(game.dialog);
    }

    [Fact]
    public void Every_picture_and_figure_of_the_pages_exists()
    {
        TestBattle.readTables();
        // A figure's content is split at the bar: "tank|move" looks for the clip "move" of "tank".
        foreach (ui_help.ContentItem item in GameConfigData.mHelpData.Values.SelectMany(page => HelpMarkup.lines(page.m_des)))
            if (item.m_type == 1) Assert.True(Pictures.Exists("UI/common/help/" + item.m_content), item.m_content);
            else if (item.m_type == 2)
                Assert.True(FigureSprites.clips.For(item.m_content.Split('|')[0]).ContainsKey(item.m_content.Split('|')[1]), item.m_content);
    }
}
