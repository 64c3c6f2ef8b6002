/*
 * Drives a whole test game through its campaign screens. The constructor fills the player's
 * profile so that the screens have something to show, reopen leads back to the map and from there
 * to the wanted screen, and open knows which parameters or detours a screen needs. One test taps
 * each reachable button of a screen, and the other measures the texts of the screens in one
 * language after another. Both look at top, the dialog in front or else the current view.
 */
using System.Numerics;

namespace Sandtable.Game.Tests;

/// <summary>
/// Opens every screen that a campaign knows and taps everything on it. A part that a template lacks, a missing picture or
/// a text without words shows up here. Screens of a battle are opened by the battle's own tests.
/// </summary>
public sealed class EveryScreenTests : IDisposable
{
    private const int Troop = 1221, Senior = 112, Pack = 4;

    private static readonly View_Id[] m_ofBattle = [View_Id.GameUI, View_Id.ui_generalSelect, View_Id.ui_deployTroop, View_Id.ui_settlement,
        View_Id.ui_victoryEvent, View_Id.StrategySkillReleasePanel, View_Id.CinemaView, View_Id.ui_teachInstruction];

    /// <summary>
    /// A fixed clock gives the game the same day in each run.
    /// </summary>
    private readonly TestGame m_game = new(now: new DateTime(2026, 12, 25, 12, 0, 0));

    public EveryScreenTests()
    {
        Global.m_curSelectCamp = CampType.campType_Axis;
        PlayerData.openAll();
        // Ids with remainder 2 are left out, so the player owns some generals and lacks others: 3
        // and 4 would be added, 5 not. The general in Senior is not left out, as 112 has remainder
        // 1.
        foreach (int id in GameConfigData.mGeneralDatas.Keys.Where(id => id % 3 != 2)) PlayerData.addGeneral(id);
        // At least one troop has to exist, because open reads the first entry of mTroopDatas.
        foreach (int unit in new[] { Troop, 1101, 1110, 1231 })
            PlayerData.addSpecialTroop(CampType.campType_Axis, GameConfigData.mPiecesConfig[unit].mName, unit, 1).addExp(1000);
        (PlayerData.Money, PlayerData.Medal, PlayerData.Honor) = (1_000_000, 100_000, 10_000);
    }

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// Enum.GetValues repeats a value that has several names, so Distinct keeps a screen from being
    /// tested twice. Negative values are no screens to open.
    /// </summary>
    private static IEnumerable<View_Id> ofCampaign => Enum.GetValues<View_Id>().Where(one => one >= 0).Distinct().Except(m_ofBattle);

    public static TheoryData<View_Id> screens() => [.. ofCampaign];

    [Theory, MemberData(nameof(screens))]
    public void Has_all_its_parts(View_Id id)
    {
        reopen(id);
        Assert.Equal((int)id, top.m_uiId);
        // A text that still contains "key_" shows the name of a message instead of its words.
        Assert.DoesNotContain(top.Node.AllBelow<Text>(alsoInactive: false), text => text.Content.Contains("key_"));
        Assert.Empty(top.Node.AllBelow<Button>(alsoInactive: false).Where(isUnderOtherList).Select(one => one.Node.Path));
        // Paths are collected before the first tap, because a tap may close the screen, and the
        // buttons of a reopened one are other objects. The path finds the matching button again.
        foreach (string path in buttons().Select(one => one.Node.Path).ToArray())
        {
            // The last tap may have closed the screen, covered it with another or left the scene.
            if (!top.IsAlive() || top.m_uiId != (int)id || Stage.Current.Scene != "UIScene") reopen(id);
            // Earlier taps can also disable, cover or remove a button; such a button is skipped.
            if (buttons().Find(one => one.Node.Path == path) is not { } button) continue;
            // Emptied before each tap, so that the check below sees only the sounds of this one.
            SoundDevice.Current.Played.Clear();
            Vector2 place = Interface.MiddleOf(button.Node);
            Touches.Tell(0, TouchPhase.Began, place);
            Touches.Tell(0, TouchPhase.Ended, place);
            m_game.run(0.4f);
            Assert.Distinct(SoundDevice.Current.Played); // one tap is not heard twice
        }
    }

    /// <summary>A long word in one language shows up here, before it is cut off or too small to be read.</summary>
    [Theory, InlineData(Language.English), InlineData(Language.German), InlineData(Language.Spanish), InlineData(Language.Chinese)]
    public void Every_text_fits_its_box_at_a_readable_size(int language)
    {
        const float Readable = 11.5f;
        PlayerData.mUserSetingSystemLanguage = language;
        // Names from the tables are taken in the language chosen at the time of parsing, so this
        // must follow the change of language.
        GameLoader.ParserConfig();
        List<string> tooLong = [];
        foreach (View_Id id in ofCampaign)
        {
            reopen(id);
            foreach (Text text in top.Node.AllBelow<Text>(alsoInactive: false))
            {
                Vector2 room = text.Node.UseBox().Actual;
                // Empty texts, texts with Hug set and boxes without width have no fixed room to be
                // measured against.
                if (text.Content == "" || text.Hug || room.X <= 0) continue;
                // The text is set to the smallest readable size first; if it is too large even
                // then, no readable size fits.
                text.FontSize = Readable;
                // One unit of excess is tolerated. Height counts only in boxes higher than 2 *
                // 11.5 = 23: a preferred height of 42 is too much for a box of 40, while a box of
                // 20 is judged by width alone.
                if (text.Preferred.X > room.X + 1 || room.Y > 2 * Readable && text.Preferred.Y > room.Y + 1) tooLong.Add($"{text.Node.Path}: {text.Content}");
            }
        }
        Assert.Empty(tooLong.Distinct());
    }

    private static BaseUI top => UIManager.getCurActiveDialog() ?? UIManager.GetCurrView()!;

    /// <summary>What a finger can reach on the top screen.</summary>
    private static List<Button> buttons() => [.. top.Node.AllBelow<Button>(alsoInactive: false)
        .Where(one => one.Interactable && Interface.At(Interface.MiddleOf(one.Node))?.GetAbove<Button>() == one)];

    /// <summary>A list takes touches also where it is empty: what it lies over can be seen, but not tapped.</summary>
    private static bool isUnderOtherList(Button button) =>
        Interface.At(Interface.MiddleOf(button.Node))?.Get<ScrollView>() is { } list && button.Node.GetAbove<ScrollView>() != list;

    /// <summary>
    /// Works from whatever state the last tap left: it waits until the UI scene is back, goes to
    /// the map and only then opens the screen. The map itself needs no second step, and the camp
    /// selection is opened by the test game instead of as a dialog.
    /// </summary>
    private void reopen(View_Id id)
    {
        m_game.runUntil(() => Stage.Current.Scene == "UIScene" && UIManager.instance != null);
        m_game.open(View_Id.bigMap);
        m_game.run(0.6f);
        if (id == View_Id.ui_campSelect) m_game.open(id);
        else if (id != View_Id.bigMap)
        {
            BaseUI? screen = open(id);
            Assert.NotNull(screen);
            screen.pressBack(); // Escape in the frame of its opening changes nothing
        }
        m_game.run(1);
    }

    /// <summary>
    /// Cases that return have opened their screen in its own way; those that break only fill in
    /// parameters for LoadDialg at the end.
    /// </summary>
    private static BaseUI? open(View_Id id)
    {
        int troop = PlayerData.mTroopDatas[0].m_idx;
        uiParam param = new();
        switch (id)
        {
            case View_Id.MsgDialog:
                // The text is set before the next frame, because a message without content closes
                // itself.
                var message = MsgDialog.showDialog();
                (message.m_showMessage, message.m_dialogType) = ("?", DialogType.Choose);
                return message;
            case View_Id.BuyDialog:
                var price = BuyDialog.showDialog();
                (BuyDialog.m_showMessage, BuyDialog.m_costNum, BuyDialog.m_rewardType) = ("?", 5, RewardType.TYPE_MEDAL);
                return price;
            case View_Id.ui_selectSkill: return ui_selectSkill.showDialog(own, param.PutIntValue("slot", 1));
            case View_Id.ui_generalChangeInfo: return ui_generalChangeInfo.showDialog(own, param);
            case View_Id.ui_generalAddPoint: return ui_generalAddPoint.showDialog(own, 1);
            case View_Id.ui_testService:
                // This window can't be asked for directly: the host shows it when something is
                // bought, as it shows the sample ad for a film. What it opened is then the active
                // dialog.
                Host.Current.Buy(GameConfigData.mShopData[Pack].m_sku, _ => { });
                return UIManager.getCurActiveDialog();
            case View_Id.ui_sampleAd:
                Host.Current.ShowFilm(isRewarded: true, _ => { });
                return UIManager.getCurActiveDialog();
            case View_Id.ui_itemGet:
                return ui_itemGet.showDialog(param.setValue("rewardItems", new List<RewardItemData> { new(RewardType.TYPE_MONEY, "-1", 5) }));
            case View_Id.ui_doubleGift:
                // Needs a shop entry that is tied to a second one; First throws if the tables have
                // none.
                ShopData both = GameConfigData.mShopData.Values.First(one => one.m_slaveID > 0);
                param.PutIntValue("mainGiftId", both.m_id).PutIntValue("slaveGiftId", both.m_slaveID);
                break;
            case View_Id.UI_DailyGift: param.PutIntValue("shopIdx", DailyGiftManager.Instance.todayGiftId); break;
            case View_Id.ui_generalTroopGet: param.PutIntValue("rewardType", (int)RewardType.TYPE_TROOP).PutIntValue("rewardId", Troop); break;
            // Here the reward id is passed as a string, while the two neighbouring cases pass the
            // same id as an int.
            case View_Id.ui_troopgeneralDetail: param.PutIntValue("rewardType", (int)RewardType.TYPE_TROOP).PutStringValue("rewardId", Troop.ToString()); break;
            case View_Id.ui_troopDetail: param.PutIntValue("rewardId", Troop); break;
            default:
                // One set of parameters serves the other screens, each of which may read just some
                // of them. The troop goes in by its index in the player's list, not by its kind.
                param.PutIntValue("shopIdx", Pack).PutIntValue("selectLevel", 1).PutIntValue("generalId", Senior).PutIntValue("troopId", troop)
                    .PutIntValue("troopindex", troop).PutIntValue("Lacktype", 1).PutIntValue("slotIdx", 0);
                break;
        }
        return UIManager.LoadDialg(id, param);
    }

    /// <summary>
    /// Built anew at each use, so changes made on one screen don't reach the next.
    /// </summary>
    private static CustomGeneral own => new(GameConfigData.mGeneralDatas[0]);
}
