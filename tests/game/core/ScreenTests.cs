using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>How screens lie on each other, come in and go out.</summary>
public sealed class ScreenTests : IDisposable
{
    private const int First = 1001, Second = 1002;

    private readonly TestGame m_game = new();
    private readonly List<string> m_heard = [];

    public ScreenTests() => UIManager.addViewLoader(id => id is First or Second ? make(id) : null);

    public void Dispose() => m_game.Dispose();

    private sealed class Probe : BaseUI
    {
        public List<string> heard = null!;
        public string name = "";

        public override void initView(uiParam? param) => heard.Add($"{name} init {param?.GetIntValue("n", 0)}");
        public override void onReAppear() => heard.Add(name + " in");
        public override void onDisAppear() => heard.Add(name + " out");
    }

    /// <summary>A dialog that grows and shrinks, with one button.</summary>
    private Node make(int id)
    {
        Node root = new("screen" + id), canvas = new("Canvas", root), panel = new("Panel", canvas), body = new("body", canvas);
        canvas.Add<Canvas>();
        panel.UseBox().Fill();
        panel.Add<Image>();
        body.UseBox();
        body.Add(new Panel { Style = "button" });
        body.Add<Button>().OnClick(() => m_heard.Add("tap"));
        root.Add(new Probe { heard = m_heard, name = id == First ? "A" : "B", m_tweenTransform = body, m_tweenType = tweenType.tweenType_sale,
            m_exitWithTweener = true });
        return Stage.Current.Add(root);
    }

    private string[] heard()
    {
        string[] all = [.. m_heard];
        m_heard.Clear();
        return all;
    }

    [Fact]
    public void Focus_follows_the_top_of_the_stack()
    {
        BaseUI view = UIManager.loadView(First, new uiParam().PutIntValue("n", 7))!;
        Assert.Equal(["A in"], heard());
        m_game.run(0.1f);
        Assert.Equal(["A init 7"], heard());

        BaseUI dialog = UIManager.LoadDialg(Second)!;
        Assert.Equal(["A out", "B in"], heard());
        Assert.Equal((0, 1), (view.getSortOrder(), dialog.getSortOrder()));
        Assert.Same(dialog, UIManager.getCurActiveDialog());
        Assert.Same(view, UIManager.GetCurrView());

        m_game.run(1);
        heard();
        UIManager.DestoryView(dialog);
        Assert.Equal(["B out"], heard());
        Assert.False(view.IsFocusView);
        m_game.run(0.6f);
        Assert.Equal(["A in"], heard());
        Assert.False(dialog.IsAlive());
        Assert.Equal(1, UIManager.m_maxCanvasSortLayer);
    }

    [Fact]
    public void A_closing_screen_hears_nothing_and_lets_nothing_through()
    {
        UIManager.loadView(First);
        BaseUI dialog = UIManager.LoadDialg(Second)!;
        m_game.run(1);
        m_game.click("screen1002/Canvas/body");
        Assert.Equal("tap", m_heard[^1]);

        UIManager.DestoryView(dialog);
        m_game.run(0.1f);
        heard();
        Assert.Throws<InvalidOperationException>(() => m_game.click("screen1002/Canvas/body"));
        Assert.Throws<InvalidOperationException>(() => m_game.click("screen1001/Canvas/body"));
        UIManager.DestoryView(dialog);
        Assert.True(dialog.IsAlive());
        m_game.run(0.6f);
        m_game.click("screen1001/Canvas/body");
        Assert.Equal(["A in", "tap"], heard());
    }

    [Fact]
    public void A_screen_below_another_closes_at_once_and_leaves_the_focus()
    {
        BaseUI lower = UIManager.LoadDialg(First)!, upper = UIManager.LoadDialg(Second)!;
        UIManager.DestoryView(lower);
        Assert.False(lower.IsAlive());
        Assert.True(upper.IsFocusView);
        UIManager.DestoryAllByType(Second);
        Assert.False(upper.IsAlive());
        Assert.True(UIManager.GetCurrView()!.IsFocusView);
    }

    [Fact]
    public void Fading_to_another_view_takes_no_second_tap()
    {
        BaseUI view = UIManager.loadView(First)!;
        m_game.run(1);
        UIManager.loadViewWithFade(Second, 5, view, 0.3f);
        m_game.run(0.1f);
        Assert.Throws<InvalidOperationException>(() => m_game.click("screen1001/Canvas/body"));
        m_game.run(1);
        Assert.Equal(Second, m_game.view.m_uiId);
        Assert.Equal(5, UIManager.instance!.NextView);
    }

    [Fact]
    public void A_screen_grows_in_while_the_sheet_behind_it_darkens()
    {
        BaseUI screen = UIManager.loadView(First)!;
        m_game.run(0.01f);
        Assert.Equal(0, screen.m_tweenTransform!.Scale.X);
        m_game.run(0.7f);
        Assert.Equal(1, screen.m_tweenTransform.Scale.X);
        Assert.Equal(0.8f, screen.Node.Find<Image>("Canvas/Panel").Alpha, 2);
    }

    [Fact]
    public void Notices_never_lie_over_each_other_or_over_a_question()
    {
        BaseUI screen = UIManager.loadView(First)!;
        m_game.run(1);
        for (int i = 0; i < 9; i++)
        {
            string notice = "Notice " + i % 5 + (i % 2 == 0 ? "" : "\nwith more to say");
            screen.ShowToast(notice);
            screen.ShowToast(notice);
            m_game.run(i * 0.11f);
            Node[] strips = [.. screen.Node.Tree().Where(node => node.Name == "toastbg").OrderBy(node => node.Position.Y)];
            Assert.NotEmpty(strips);
            float highestText = screen.Node.Tree().Where(node => node.Name == "toastText").Max(node => node.Get<Text>()!.Preferred.Y);
            Assert.True(strips.Max(strip => strip.UseBox().Size.Y) > highestText);
            for (int k = 1; k < strips.Length; k++)
            {
                (Node lower, Node upper) = (strips[k - 1], strips[k]);
                float needed = (upper.UseBox().Size.Y + lower.UseBox().Size.Y) / 2;
                Assert.True(upper.Position.Y - lower.Position.Y >= needed, $"{i}: {lower.Position.Y} {upper.Position.Y}");
            }
        }
        MsgDialog.ask("?", "key_confirm", () => { });
        m_game.run(0.1f);
        Assert.DoesNotContain(screen.Node.Tree(), node => node.Name == "toastbg");
    }

    [Fact]
    public void A_new_language_reaches_labels_that_are_showing()
    {
        MsgDialog dialog = MsgDialog.showDialog();
        (dialog.m_showMessage, dialog.m_dialogType) = ("?", DialogType.Choose);
        m_game.run(0.5f);
        string english = dialog.m_lefttext.Caption;
        PlayerData.mUserSetingSystemLanguage = Language.German;
        GameLoader.ParserConfig();
        Assert.NotEqual(english, dialog.m_lefttext.Caption);
        Assert.Equal(Msg.getMsgByKey(Msg_Key.key_confirm), dialog.m_lefttext.Caption);
    }
}
