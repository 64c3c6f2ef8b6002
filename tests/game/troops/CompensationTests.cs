namespace Sandtable.Game.Tests;

public sealed class CompensationTests
{
    [Fact]
    public void Withdrawn_units_are_paid_once_and_never_listed()
    {
        const int Withdrawn = 1409, Paid = 3415;
        using var game = new TestGame();
        (PlayerData.mIsTeachTroopView, PlayerData.Money, PlayerData.Medal) = (true, 0, 0);
        Preferences.Set("OpenFilterPanel", 1);
        GameConfigData.mPiecesConfig[Withdrawn] = GameConfigData.mPiecesConfig[Paid] = GameConfigData.mPiecesConfig[1400];
        try
        {
            PlayerData.mTroopDatas.Clear();
            SpecialTroop kept = PlayerData.addSpecialTroop(CampType.campType_Axis, "Kept", 1400, 0);
            kept.addTroopItem(Paid);
            for (int i = 0; i < 2; i++) PlayerData.addSpecialTroop(CampType.campType_Axis, "Gone", Withdrawn, 0);
            for (int visit = 0; visit < 2; visit++)
            {
                game.open(View_Id.ui_troop);
                game.run(1);
                Assert.DoesNotContain(game.view.Node.AllBelow<Text>(), one => one.Content.Contains("Gone"));
                while (game.dialog != null)
                {
                    // Rewards lie above all other dialogs.
                    if (Stage.Current.Find<ui_itemGet>() is { } reward) reward.keyBack();
                    else game.click("MsgDialog/Canvas/Bg/btnok");
                    game.run(1.5f);
                }
            }
            Assert.Equal((8000, 255), (PlayerData.Money, PlayerData.Medal));
        }
        finally
        {
            GameConfigData.mPiecesConfig.Remove(Withdrawn);
            GameConfigData.mPiecesConfig.Remove(Paid);
        }
    }
}
