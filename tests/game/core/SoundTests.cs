using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class SoundTests
{
    [Fact]
    public void Sounds_and_music_are_heard_and_muted()
    {
        using var game = new TestGame();
        SoundDevice device = SoundDevice.Current;
        AudioManager.playAudio("click_button");
        AudioManager.m_soundEnable = false;
        AudioManager.playAudio("click_off");
        Assert.Equal(["click_button"], device.Played);

        AudioManager.playMusic(AudioManager.m_defaultPlayer, "title_bgm");
        Assert.Equal(("title_bgm", false), (device.Music, device.MusicPaused));
        AudioManager.isCloseAudio(false);
        Assert.True(device.MusicPaused);
        AudioManager.m_musicEnable = false;
        AudioManager.playMusic(AudioManager.m_defaultPlayer, "battle_bgm");
        Assert.Equal(("battle_bgm", true), (device.Music, device.MusicPaused));
    }

    [Fact]
    public void A_stored_volume_of_none_means_off_and_comes_back_full()
    {
        using var game = new TestGame(before: () => Preferences.Set("soundVolume", 0f));
        Assert.Equal((false, 1f), (AudioManager.m_soundEnable, AudioManager.m_soundVolume));
        Assert.True(AudioManager.m_musicEnable);
    }

    [Fact]
    public void Troops_answer_to_orders_and_what_happens_to_them_is_heard()
    {
        using var game = new TestGame();
        BattleClicks battle = BattleClicks.open(game, "Level_Ger_101");
        List<string> played = SoundDevice.Current.Played;
        PiecesLogic unit = battle.own(one => one.getMoveDistance() > 0 && one.canBattleAble());
        played.Clear();
        battle.tap(unit.mBoardTileLogic!);
        Assert.Contains(played, unit.ConfigData.mSelectedVoice!.Contains);

        unit.addExp(unit, 100000, false);
        Assert.Contains("unit_levelup2", played);

        GameShow.mCurrent!.commandMedal(unit, pieces_type.pieces_type_infantry);
        Assert.Equal("medal_get", played[^1]);
        game.run(1);
        Assert.Equal("medal_levelup", played[^1]);
    }

    [Fact]
    public void Who_gets_off_and_who_takes_off_is_heard()
    {
        var heard = new Ear();
        using var battle = new TestBoard(6, 5);
        battle.begin(show: heard);
        PiecesLogic truck = battle.add(TestBoard.Truck, TestBoard.User, 2002), rifle = battle.add(TestBoard.Rifle, TestBoard.User, 2003);
        Assert.True(truck.excuteZhuangzai(battle.tile(2003), rifle));
        battle.board.setCurSelectTile(truck.mBoardTileLogic!);
        battle.board.handleXiezaiLogic(rifle);
        battle.board.excuteTouchedTile(battle.tile(2003));
        Assert.Equal(battle.tile(2003), rifle.mBoardTileLogic);
        Assert.Contains("vehicle_off", heard.Sounds);
    }

    [Fact]
    public void Planes_are_heard_on_their_way()
    {
        var heard = new Ear();
        using var battle = new TestBoard(8, 5, content: true);
        battle.begin(fast: false, heard);
        PiecesLogic fighter = battle.add(1400, TestBoard.User, 2001);
        fighter.IsMoved = false;
        heard.Sounds.Clear();
        battle.move(fighter, 2004);
        Assert.Equal(["move_air"], heard.Sounds);
    }

    [Fact]
    public void Everybody_who_moves_has_voices()
    {
        using var game = new TestGame();
        Assert.All(GameConfigData.mPiecesConfig.Values.Where(type => type.mMoveDistance > 0), type =>
        {
            Assert.NotNull(type.mSelectedVoice);
            Assert.NotNull(type.mMoveVoice);
            Assert.True(type.m_atkAudio == "" || type.mAtkVoice != null, type.mName);
        });
    }

    private sealed class Ear : BattleShow
    {
        public readonly List<string> Sounds = [];

        public override void sound(string name) => Sounds.Add(name);
    }
}
