using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>Plays a battle with nothing but taps on its screen and its board.</summary>
internal sealed class BattleClicks(TestGame game)
{
    public const string Screen = "GameUI/Canvas/Panel/";

    public BoardLogic board => Stage.Current.Find<BoardLogic>()!;
    public GameUI screen => ((GameShow)board.mShow).screen!;

    public int ownCount => PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Count;

    public PiecesLogic own(Predicate<PiecesLogic> which) => PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Find(which)!;

    /// <summary>Begins the battle of a level without the way there.</summary>
    public static BattleClicks open(TestGame game, string levelObject, game_DiffcultMode difficulty = game_DiffcultMode.game_DiffcultMode_easy)
    {
        load(game, levelObject, difficulty);
        var clicks = new BattleClicks(game);
        clicks.waitForTurn();
        return clicks;
    }

    public static BoardLogic load(TestGame game, string levelObject, game_DiffcultMode difficulty = game_DiffcultMode.game_DiffcultMode_easy)
    {
        LevelData level = GameConfigData.mLevelDatas.Values.SelectMany(levels => levels).First(one => one.mPrefab.EndsWith("/" + levelObject));
        (Global.m_curSelectCamp, Global.curFightLevelId, Global.m_diffMode) = (level.mCampType, level.mId, difficulty);
        Stage.Current.LoadScene("GameScene");
        game.run(0.1f);
        Node battle = Stage.Current.Add(GameShow.createLevel(levelObject));
        game.run(0.1f);
        return battle.Get<BoardLogic>()!;
    }

    /// <summary>Until the user has the turn, or the battle is over; reads the banner and closes it.</summary>
    public void waitForTurn()
    {
        do
        {
            game.runUntil(() => board.isOver || game.dialog is CinemaView || Reaches("turnpanel/btn_close"), longest: 600);
            if (!board.isOver && game.dialog is CinemaView) listen(); // the story goes on in the enemy's turn
        }
        while (!board.isOver && !Reaches("turnpanel/btn_close"));
        game.run(0.6f);
        if (board.isOver) return;
        game.click(Screen + "turnpanel/btn_close");
        game.run(1f);
        listen();
    }

    /// <summary>Lets the story have its say.</summary>
    public void listen()
    {
        while (GameEventManager.isEventActive())
        {
            if (game.dialog is CinemaView) game.click("CinemaView/Canvas/touch");
            game.run(0.5f);
        }
        game.run(1); // until the parts of the screen that made room are back
    }

    /// <summary>Taps through the moment of the decision, and the pages that follow a first victory.</summary>
    public void readStory()
    {
        listen();
        if (Stage.Current.Find("GameUI(Clone)/Canvas/decision") is { Active: true }) game.click("GameUI/Canvas/decision");
        while (game.dialog is ui_victoryEvent)
        {
            game.click("ui_victoryEvent/Canvas/Panel/bg");
            game.run(0.2f);
        }
    }

    /// <summary>Takes the troop that the first victory brings: until then nothing else on the result can be touched.</summary>
    public void takeFreeTroop()
    {
        game.run(2);
        if (game.dialog is not ui_settlement { isWin: true, teachTroop: true }) return;
        Assert.Throws<InvalidOperationException>(() => game.click("ui_settlement/Canvas/Panel/btnOK"));
        game.click("ui_settlement/Canvas/Panel/bg_settleVictory/bg_troop/ScrollView/Viewport/Content/settleTroopCell0/btnGetTroop");
        game.run(1.5f);
        game.click("ui_itemGet/Canvas/Panel/bg/none/btn_get");
        game.run(2);
    }

    /// <summary>Looks at a tile and taps it.</summary>
    public void tap(BoardTileLogic tile)
    {
        MianCamera camera = Stage.Current.Find<MianCamera>()!;
        camera.setCameraPos(tile.Node.Position);
        Vector2 place = camera.selfCamera!.TouchAt(tile.Node.Position);
        Touches.Tell(0, TouchPhase.Began, place);
        Touches.Tell(0, TouchPhase.Ended, place);
        game.run(0.1f);
    }

    public void command(string tag) => game.click(Screen + "UI_UnderPart/" + tag);

    /// <summary>Ends the turn, also if some could still act, and waits for the next.</summary>
    public void endTurn()
    {
        game.click(Screen + "btn_next");
        game.run(0.4f);
        if (game.dialog is MsgDialog) game.click("MsgDialog/Canvas/Bg/btnok");
        game.run(0.5f);
        if (screen.mSkipBtn.Node.Active) game.click("GameUI/Canvas/btnskip");
        waitForTurn();
    }

    private bool Reaches(string path) => screen.mViewRoot.Find(path) is { ActiveInTree: true };
}
