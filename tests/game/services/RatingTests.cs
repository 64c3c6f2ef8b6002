using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>Who doesn't like the game is asked why, and thanked once.</summary>
public sealed class RatingTests : IDisposable
{
    private readonly TestGame m_game = new();

    public RatingTests() => m_game.open(View_Id.bigMap);

    public void Dispose() => m_game.Dispose();

    private void click(string path)
    {
        m_game.click(path);
        m_game.run(0.5f);
    }

    [Fact] public void A_letter_to_the_maker_pays_once_and_holds_nothing_but_address_and_subject()
    {
        File.WriteAllText(Path.Combine(Files.Own, "servers.json"), """{"mail": "staff@sand.invalid"}""");
        ServerHosts.reset();
        m_game.openDialog(View_Id.ui_preEvalution);
        m_game.run(0.5f);
        click("ui_preEvalution/Canvas/Panel/bg/isLikePanel/btn_no");
        click("ui_preEvalution/Canvas/Panel/bg/toURLPanel/btn_gmail");
        Assert.Equal(("mailto:staff@sand.invalid?subject=Sand%20Table", 20), (Host.Current.LastPage, PlayerData.Medal));
        Assert.False(Host.Current.OpenMail("staff@sand.invalid?attach=/etc/passwd", ""));
        m_game.restart();
        Assert.True(PlayerData.m_hasClickCommentNow);
    }

    [Fact] public void A_low_rating_leads_to_where_the_maker_listens()
    {
        File.WriteAllText(Path.Combine(Files.Own, "servers.json"), """{"chat": "https://chat.invalid"}""");
        ServerHosts.reset();
        m_game.openDialog(View_Id.UI_EvaluationEx);
        m_game.run(2);
        click("UI_EvaluationEx/Canvas/Panel/bg/start/" + m_game.dialog!.Node.Find("Canvas/Panel/bg/start")!.Children[2].Name);
        Assert.Equal((10, 3), (PlayerData.Medal, PlayerData.rateStarCount));
        m_game.open(View_Id.bigMap);
        m_game.openDialog(View_Id.UI_EvaluationMsg);
        m_game.run(0.5f);
        click("UI_EvaluationMsg/Canvas/Panel/bg/btnok");
        click("UI_EvaluationMsg/Canvas/Panel/bg/txt_contentCommunity/btn_discord");
        Assert.Equal((true, "https://chat.invalid/"), (PlayerData.hasToRate, Host.Current.LastPage));
    }
}
