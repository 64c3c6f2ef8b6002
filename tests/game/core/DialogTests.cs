/*
 * Tests message and purchase dialogs in a running test game, mostly for what happens when a player
 * answers twice, too late or beside the window. A test opens a dialog through message or purchase,
 * sets its callbacks, runs the game for a moment and then clicks, taps or calls the key handlers
 * directly. Time passes only inside game.run, so content set right after opening is there before
 * the dialog's first frame.
 */
using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class DialogTests
{
    [Fact]
    public void The_game_starts_into_its_first_view_and_learns_the_date()
    {
        using var game = new TestGame();
        Assert.Equal((int)View_Id.ui_campSelect, game.view.m_uiId);
        // The date is not expected at once, only after the game has run for a moment.
        game.run(0.1f);
        Assert.Equal(new DateTime(2024, 5, 6), Global.m_serverTime);
    }

    /// <summary>
    /// ChooseChangePos swaps the callbacks of the two buttons: there btnok answers yes and
    /// btncancle answers ok.
    /// </summary>
    [Theory]
    [InlineData(DialogType.Check, "btnok", "ok")]
    [InlineData(DialogType.Choose, "btnok", "ok")]
    [InlineData(DialogType.Choose, "btncancle", "yes")]
    [InlineData(DialogType.ChooseChangePos, "btnok", "yes")]
    [InlineData(DialogType.ChooseChangePos, "btncancle", "ok")]
    [InlineData(DialogType.ChooseCanClose, "btnClose", "close")]
    public void A_message_hears_its_first_button_once(DialogType type, string button, string expected)
    {
        using var game = new TestGame();
        List<string> heard = [];
        MsgDialog dialog = message(type);
        // Switched on by hand for each type, so that the case that clicks btnClose finds it
        // active.
        dialog.m_btnclose.Node.Active = true;
        dialog.m_ClickOk = () => heard.Add("ok");
        dialog.m_ClickYes = () => heard.Add("yes");
        dialog.m_ClickClose = () => heard.Add("close");
        game.run(0.5f);

        game.click("MsgDialog/Canvas/Bg/" + button);
        // A dialog may live on for a while as it closes, but a second click must already be
        // refused. The key handlers below take another way in and must add nothing to the list
        // either.
        if (dialog.IsAlive()) Assert.Throws<InvalidOperationException>(() => game.click("MsgDialog/Canvas/Bg/btnok"));
        dialog.keyOk();
        dialog.keyYes();
        dialog.keyClose();
        game.run(1);
        Assert.Equal([expected], heard);
        Assert.False(dialog.IsAlive());
        Assert.True(game.view.IsFocusView);
    }

    [Fact]
    public void A_message_without_content_closes_itself()
    {
        using var game = new TestGame();
        MsgDialog dialog = MsgDialog.showDialog();
        game.run(0.1f);
        Assert.False(dialog.IsAlive());
    }

    /// <summary>
    /// The price is paid only if the player owns at least that much: 50 of 50 leaves 0, while 49 of
    /// 50 stays 49 and buys nothing.
    /// </summary>
    [Theory]
    [InlineData(RewardType.TYPE_MEDAL, 50, 50, 0, 1)]
    [InlineData(RewardType.TYPE_MEDAL, 49, 50, 49, 0)]
    [InlineData(RewardType.TYPE_MONEY, 500, 50, 450, 1)]
    [InlineData(RewardType.TYPE_MONEY, 10, 50, 10, 0)]
    public void A_purchase_is_paid_once_or_not_at_all(RewardType currency, int owned, int price, int left, int bought)
    {
        using var game = new TestGame();
        PlayerData.Medal = PlayerData.Money = owned;
        int times = 0;
        BuyDialog dialog = purchase(currency, price, () => times++);
        game.run(0.5f);

        game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
        // A second try while the dialog closes must not pay again; with 500 owned it would leave
        // 400 instead of 450.
        dialog.keyBuy();
        game.run(1);
        Assert.Equal(bought, times);
        Assert.Equal(left, currency == RewardType.TYPE_MEDAL ? PlayerData.Medal : PlayerData.Money);
        Assert.False(dialog.IsAlive());
    }

    [Fact]
    public void Who_cancels_can_no_longer_buy()
    {
        using var game = new TestGame();
        PlayerData.Medal = 100;
        // The callback throws, so a purchase that still goes through can't pass unnoticed.
        BuyDialog dialog = purchase(RewardType.TYPE_MEDAL, 50, () => throw new InvalidOperationException("bought"));
        game.run(0.5f);
        game.click("BuyDialog/Canvas/Panel/Bg/btn_cancel");
        dialog.keyBuy();
        game.run(1);
        Assert.Equal(100, PlayerData.Medal);
    }

    [Fact]
    public void A_free_restore_pays_where_it_is_meant_to()
    {
        using var game = new TestGame();
        (PlayerData.Medal, PlayerData.m_isVip, PlayerData.mTroopFreeRecoverNumByWeekly) = (10, true, 1);
        // With 10 medals against a price of 30 only the free restore can succeed, so the medals
        // stay at 10 and the weekly number falls from 1 to 0.
        int bought = 0;
        purchase(RewardType.TYPE_MEDAL, 30, () => bought++);
        BuyDialog.mIsMustCheckVip = true;
        game.run(0.5f);
        game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
        Assert.Equal((10, 0, 1), (PlayerData.Medal, (int)PlayerData.mTroopFreeRecoverNumByWeekly, bought));

        PlayerData.mTroopFreeRecoverNumByWeekly = 1;
        // The flag for the free restore is not set this time. It is static, so this also proves
        // that the first purchase doesn't hand it on: nothing is bought and the free restore is
        // kept.
        purchase(RewardType.TYPE_MEDAL, 30, () => bought++);
        game.run(0.5f);
        game.click("BuyDialog/Canvas/Panel/Bg/btn_buy");
        Assert.Equal((10, 1, 1), (PlayerData.Medal, (int)PlayerData.mTroopFreeRecoverNumByWeekly, bought));
    }

    private static MsgDialog message(DialogType type)
    {
        MsgDialog dialog = MsgDialog.showDialog();
        (dialog.m_showMessage, dialog.m_dialogType) = ("Really?", type);
        return dialog;
    }

    /// <summary>
    /// Text, currency, price and callback are static, shared by all purchase dialogs, so each
    /// purchase sets all four anew.
    /// </summary>
    private static BuyDialog purchase(RewardType currency, int price, Action success)
    {
        BuyDialog dialog = BuyDialog.showDialog();
        (BuyDialog.m_showMessage, BuyDialog.m_rewardType, BuyDialog.m_costNum, BuyDialog.m_buySuccess) = ("Buy?", currency, price, success);
        return dialog;
    }

    /// <summary>The second of two quick taps is not meant for what the first one has opened.</summary>
    [Fact]
    public void A_tap_beside_closes_a_window_and_leaves_a_question()
    {
        using TestGame game = new();
        Clicks.toMap(game);
        game.run(1);
        Vector2 beside = new(30, 300), within = new(640, 60);
        // The second tap falls on the same place 0.1 seconds after the first, when the notice is
        // already opening, and must neither close it nor press anything in it.
        tap(Interface.MiddleOf(game.view.Node.Find("Canvas/Panel/bg/SmallBtnPanel/bg3/btn_Notice")!), twice: true);
        BaseUI notice = Assert.IsType<ui_notice>(game.dialog);
        tap(within);
        Assert.Same(notice, game.dialog);
        // The question lies over the notice. A tap beside leaves both, and only after the question
        // is answered does the same tap close the notice.
        message(DialogType.Choose);
        game.run(1);
        tap(beside);
        Assert.IsType<MsgDialog>(game.dialog);
        game.click("MsgDialog/Canvas/Bg/btncancle");
        game.run(1);
        tap(beside);
        Assert.Null(game.dialog);
        // A message that only informs asks for no decision, so a tap beside may close it.
        MsgDialog.inform("Read.");
        game.run(1);
        tap(beside);
        Assert.Null(game.dialog);

        // Press and release get frames of their own, as with a real finger. The second at the end
        // lets windows finish opening or closing before the test looks.
        void tap(Vector2 place, bool twice = false)
        {
            for (int i = 0; i < (twice ? 2 : 1); i++)
            {
                Touches.Tell(0, TouchPhase.Began, place);
                game.run(0.05f);
                Touches.Tell(0, TouchPhase.Ended, place);
                game.run(0.05f);
            }
            game.run(1);
        }
    }

    [Fact]
    public void Escape_closes_a_message_with_one_button()
    {
        using TestGame game = new();
        int heard = 0;
        MsgDialog dialog = message(DialogType.Check);
        dialog.m_ClickOk = () => heard++;
        game.run(1);
        // Escape must count as pressing the only button: the callback runs once and the dialog
        // closes.
        Touches.Back = true;
        game.run(1);
        Assert.Equal((1, false), (heard, dialog.IsAlive()));
    }
}
