using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class DialogTests
{
    [Fact]
    public void The_game_starts_into_its_first_view()
    {
        using var game = new TestGame();
        Assert.Equal((int)View_Id.ui_campSelect, game.view.m_uiId);
        Assert.True(GameConfigData.mPiecesConfig.Count > 0);
        game.run(0.1f);
        Assert.Equal(new DateTime(2024, 5, 6), Global.m_serverTime);
    }
}
