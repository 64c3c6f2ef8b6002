namespace Sandtable.Game.Tests;

public sealed class FromMapTests
{
    [Theory]
    [InlineData("btn1", typeof(ui_general))]
    [InlineData("btn2", typeof(ui_troopPage))]
    [InlineData("btn3", typeof(ui_technology))]
    public void The_map_leads_there_and_Escape_leads_back(string button, Type screen)
    {
        using var game = new TestGame();
        (Global.m_curSelectCamp, Global.ChapterId) = (CampType.campType_Axis, 101);
        PlayerData.mIsTeachTroopView = PlayerData.mIsTeachGeneralView = PlayerData.mIsteachScienceView = true;
        PlayerData.setOpenLevel(CampType.campType_Axis, 3);
        PlayerData.addSpecialTroop(CampType.campType_Axis, "Tanks", 1220, 0);
        game.open(View_Id.bigMap);
        game.run(1.5f);
        while (game.dialog != null) // what the day brings
        {
            game.dialog.keyBack();
            game.run(1.5f);
        }
        game.click("bigMap/Canvas/Panel/bg/bottomPanel/" + button);
        game.run(1.5f);
        Assert.IsType(screen, game.view);
        game.view.keyBack();
        game.run(1.5f);
        Assert.IsType<bigMap>(game.view);
    }
}
