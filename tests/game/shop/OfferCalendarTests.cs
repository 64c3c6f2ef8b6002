using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>How often a player is asked for something.</summary>
public sealed class OfferCalendarTests : IDisposable
{
    private readonly TestGame m_game = new(now: new DateTime(2026, 5, 6, 18, 0, 0), reminders: true);

    public OfferCalendarTests()
    {
        File.WriteAllText(Path.Combine(Files.Own, "servers.json"), """{"rate": "https://rate.invalid"}""");
        ServerHosts.reset();
    }

    public void Dispose() => m_game.Dispose();

    /// <summary>Opens the map and closes what comes up by itself.</summary>
    private List<string> visitMap()
    {
        List<string> seen = [];
        m_game.open(View_Id.bigMap);
        for (int i = 0; i < 12; i++)
        {
            m_game.run(4);
            if (m_game.dialog is not { } dialog) break;
            if (dialog is not (ui_itemGet or ui_dailyReward or ui_sevendays)) seen.Add(dialog.GetType().Name);
            UIManager.DestoryView(dialog);
        }
        return seen;
    }

    private static void finish(int mission, bool win)
    {
        PlayerData.setOpenLevel(CampType.campType_Axis, Math.Max(PlayerData.getOpenLevel(CampType.campType_Axis), mission + (win ? 1 : 0)));
        (Global.LastFinishLevelId, Global.mLastFinishLevelWinState) = (101 + mission, win);
    }

    [Fact] public void Whoever_buys_nothing_meets_one_offer_a_day_at_most_and_many_kinds_in_a_month()
    {
        HashSet<string> kinds = [];
        for (int day = 0; day < 30; day++)
        {
            PlayerData.saveToFile();
            m_game.wait(TimeSpan.FromDays(1));
            m_game.restart();
            List<string> seen = [.. visitMap(), .. visitMap()]; // and once from the generals
            for (int battle = 0; battle < 3; battle++)
            {
                finish(Math.Min(day / 2, 10), win: battle > 0);
                seen.AddRange(visitMap());
            }
            seen.AddRange(visitMap());
            Assert.True(seen.Count <= 1, $"Day {day}: {string.Join(", ", seen)}");
            kinds.UnionWith(seen);
        }
        Assert.Superset(new HashSet<string>(["ui_preEvalution", "ui_weekvipDialog", "ui_Specialgiftdialog", "ui_MonthlyCard", "ui_giftDialog",
            "ui_EasterActicityPoster", "ui_DailyTask", "ui_Roulette"]), kinds);
    }

    [Fact] public void A_mission_is_remembered_until_the_map_and_told_there_once()
    {
        PlayerData.setOpenLevel(CampType.campType_Axis, 9);
        finish(8, win: true);
        m_game.openDialog(View_Id.ui_notice); // stands above the result
        m_game.run(0.5f);
        UIManager.DestoryView(m_game.dialog!);
        m_game.open(View_Id.bigMap, new uiParam().PutIntValue("jumplevel", 0).PutIntValue("jumpViewId", -1));
        m_game.run(2);
        Assert.IsType<ui_missionDetail>(m_game.dialog); // on the way to another battle nobody is stopped
        Assert.NotEqual(Global.invalid, Global.LastFinishLevelId);
        Assert.DoesNotContain("ui_preEvalution", visitMap());
        Assert.Equal(Global.invalid, Global.LastFinishLevelId);
        Assert.Equal(["ui_preEvalution"], [.. visitMap(), .. visitMap(), .. visitMap()]);
    }

    [Fact] public void Nobody_is_asked_for_a_rating_twice_a_day_or_right_after_a_battle()
    {
        PlayerData.setOpenLevel(CampType.campType_Axis, 9);
        Global.mIsStarQuestionDue = true;
        Assert.Empty(visitMap()); // nothing was won since the start
        finish(8, win: true);
        List<string> first = visitMap();
        Assert.Equal(["ui_preEvalution"], [.. first, .. visitMap(), .. visitMap()]); // whatever the day brings comes before it
        Assert.Empty(visitMap());
        m_game.wait(TimeSpan.FromDays(1));
        finish(8, win: true);
        Assert.DoesNotContain(nameof(UI_EvaluationEx), visitMap());
        List<string> seen = visitMap();
        for (int i = 0; i < 3 && !seen.Contains(nameof(UI_EvaluationEx)); i++) seen = visitMap(); // it waits for a visit on which nothing else comes up
        Assert.Equal([nameof(UI_EvaluationEx)], seen);
        Assert.Empty(visitMap());
    }

    [Fact] public void An_empty_troop_row_says_where_troops_come_from()
    {
        PlayerData.addSpecialTroop(CampType.campType_Axis, "Rifles", 1100, 0);
        PlayerData.mIsTeachConscript = true;
        m_game.open(View_Id.ui_troop);
        m_game.run(1);
        m_game.view.Node.AllBelow<ui_troopPage>(alsoInactive: true).First().Node.Tree()
            .Last(node => node.Name.StartsWith("ui_troopCell", StringComparison.Ordinal)).Get<Button>()!.Click();
        m_game.run(0.5f);
        Assert.Null(m_game.dialog);
        Assert.Contains(m_game.view.Node.Tree(), node => node.Name == "toastText" && node.Get<Text>()!.Content == Msg.getMsgByKey("key_whereTroops"));
    }
}
