namespace Sandtable.Game;

/// <summary>The banner at the start of each of the user's turns. Closing it is what starts the turn.</summary>
public sealed partial class GameUI
{
    private const int TroopLoss = 10000; // a loss with such a number is a special troop, named by its own id
    private const int LostCells = 4;
    private const float LostAlpha = 0.6f, StarStrikes = 2.4f, StarTime = 0.5f;

    /// <summary>The mark of the camp on whose side the battle is fought.</summary>
    private static int campMark => Global.m_curSelectCamp switch { CampType.campType_Axis or CampType.campType_teach => 0,
        CampType.campType_Allies => 1, _ => 2 };

    /// <summary>What stands in a place that stays empty.</summary>
    internal static string emptyPicture => "UI/common/turn/turn_empty_" + (campMark == 0 ? "axis" : campMark == 1 ? "allies" : "ussr");

    /// <summary>Which stars the player knows to be earned or lost. What stands so when the battle begins is no news.</summary>
    private readonly HashSet<(int star, bool isDone)> m_knownStars = [];
    private bool m_tellsStars;

    public void showTurnPanel(int[] addMaterials, int allLost, int killAllNum, IReadOnlyDictionary<int, int> lost)
    {
        if (mIsBlackEdgeOpened) closeBlackEdge(null);
        (mTmpMoney, mTmpOil, mTmpSteel, tempAddNum) = (0, 0, 0, addMaterials);
        mViewRoot.Active = true;
        m_visited.Clear();
        setTurnBtnVisiable(true);
        setFindLeftUnitBtnVisiable(true);
        setMedalCureBtnVisible(isShowMedalCureBtn());
        mSkipBtn.Node.Active = false;
        ShowOrHideSkipTip(false);

        write("box_kill/bg/gold", killAllNum.ToString());
        write("box_kill/bg/oil", allLost.ToString());
        write("box_revenue/bg/gold", "+" + addMaterials[0]);
        write("box_revenue/bg/oil", "+" + addMaterials[1]);
        write("box_revenue/bg/steel", "+" + addMaterials[2]);
        string round = $"{mBoardLogic.RoundCount:00}/{mBoardLogic.lastRound}";
        mTrunPanel.Find<Text>("bg/boxBase/title_bg/Text").Content = mViewRoot.Find<Text>("UI_TopPart/UI_Round/txt_round").Content = round;
        mTrunPanel.Find<Panel>("bg/boxBase/title_bg/emblem").Count = campMark;
        mTrunPanel.Find("bg/boxOther/txt_anew")!.Active = Global.mIsLoadLevelRecord;
        tellCostOfLeaving();
        mBoardLogic.updatePopulationUI();
        colorResourceTask();
        listLosses(lost);
        flushUnControlNum();
        FlushTask();
        m_tellsStars = true;
        m_turnPanelWaits = mPausePanel.Active;
        if (!m_turnPanelWaits) openTurnPanel();

        void write(string box, string text) => mTrunPanel.Find<Text>($"bg/boxOther/{box}/Text").Content = text;
    }

    /// <summary>The orders, then the three star tasks of the chosen difficulty, and what of them is done as things stand.</summary>
    public void FlushTask()
    {
        UpdateMainTaskMsg();
        bool isOpen = false;
        for (int i = 0; i < 3; i++)
        {
            if (starGoal(i) is not var (text, kind, done, lost)) return;
            isOpen |= !done && !lost && kind is not (level_task.level_task_round or level_task.level_task_lost); // these two only want an early end
            Node row = mTrunPanel.Find("bg/boxOther/box_objective/bg/objective" + i)!;
            writeTask(row.Find<Text>("Text"), text, lost);
            showStar(row.Find<Image>("star"), done, lost);
            Node sign = m_missionBtn.Node.Find("stars/star " + i)!;
            sign.Get<Panel>()!.Tint = SkiaSharp.SKColor.Parse(done ? "#b8862c" : lost ? "#4d4433" : "#9c8a66");
            row.Active = sign.Active = i < shownStars;
            if (i < shownStars && (done || lost) && m_knownStars.Add((i, done)) && m_tellsStars) tellStar(sign, text, done);
        }
        mTrunPanel.Find("bg/boxOther/box_objective/bg/txt_starsFirst")!.Active = isOpen && shownStars > 1;
    }

    private void tellStar(Node star, string goal, bool isDone)
    {
        tellLater(Msg.getMsgByKey(isDone ? "key_starEarned" : "key_starLost", goal));
        if (!isDone) return;
        AudioManager.playAudio("flip_star");
        star.Scale = new(StarStrikes);
        star.ScaleTo(1, StarTime);
    }

    /// <summary>The exercise has one.</summary>
    private static int shownStars => Global.m_curSelectCamp == CampType.campType_teach ? 1 : 3;

    private (string text, level_task kind, bool done, bool lost)? starGoal(int place)
    {
        if (Global.mCurGameMode == GameMode.GAME_MODE_CONQUER || BoardLogic.levelData() is not { } level) return null;
        int id = level.mTaskIds.ElementAtOrDefault((int)Global.m_diffMode * 3 + place);
        bool done = mBoardLogic.checkTaskCompt(id, false);
        var kind = (level_task)GameConfigData.mLevelTasks.GetValueOrDefault(id).mType;
        return (MissionWords.star(mBoardLogic, id), kind, done, !done && mBoardLogic.isTaskLost(id));
    }

    private static void showStar(Image star, bool done, bool lost) =>
        (star.Picture, star.Alpha) = ("UI/common/turn/turn_missionstar_0" + (done ? 1 : 2), lost ? LostAlpha : 1);

    /// <summary>What can't be reached any more is crossed out.</summary>
    private static void writeTask(Text line, string text, bool lost) => (line.Content, line.Struck, line.Alpha) = (text, lost, lost ? LostAlpha : 1);

    /// <summary>Once for each banner: it stays visible for a moment after the tap.</summary>
    public void keyExitTurnPanel()
    {
        if (!m_turnPanelOpen) return;
        m_turnPanelOpen = false;
        disTrunPanel();
        mBoardLogic.mShow.showDieMark(mBoardLogic.m_turnDieObjList);
        mBoardLogic.m_turnDieObjList.Clear();
        mBoardLogic.onTurnPanelClosed();
    }

    /// <summary>A tap beside the button, or the space bar. While the banner still falls it was meant for the enemy's turn.</summary>
    private void keyPastReport()
    {
        if (!mTrunPanel.Find("bg")!.IsTweening()) keyExitTurnPanel();
    }

    public void disTrunPanel()
    {
        AudioManager.playAudio("click_off");
        mTrunPanel.GetOrAdd<Group>().Interactable = false;
        mTrunPanel.FadeTo(0, 0.3f);
        mTrunPanel.Find("btn_close")!.MoveYTo(DropHeight - BannerHeight, 0.3f);
        mTrunPanel.Find("bg")!.MoveYTo(DropHeight, 0.3f).OnComplete(() =>
        {
            mTrunPanel.Active = false;
            addNumAnim();
        });
        TeachManager.onTurnPanelClosed();
    }

    private const float BannerHeight = 270;

    private bool m_turnPanelOpen;

    /// <summary>The round has begun behind the menu: its report comes when the menu is closed.</summary>
    private bool m_turnPanelWaits;

    private void openTurnPanel()
    {
        (m_turnPanelOpen, m_turnPanelWaits) = (true, false);
        AudioManager.playAudio("ovk_trun_begin");
        AudioManager.playAudio("result_round");
        Group all = mTrunPanel.GetOrAdd<Group>();
        mTrunPanel.StopTweens();
        (all.Alpha, all.Interactable) = (1, true);
        dropIn(mTrunPanel);
        Node button = mTrunPanel.Find("btn_close")!;
        button.StopTweens();
        button.Position = button.Position with { Y = DropHeight - BannerHeight };
        button.MoveYTo(-BannerHeight, 0.5f).With(Ease.BackOut);
        GeneralShow.tellLearnt(mBoardLogic);
    }

    private void listLosses(IReadOnlyDictionary<int, int> lost)
    {
        Node content = mTrunPanel.Find("bg/boxOther/box_unitLost/ScrollView/Viewport/Content")!;
        content.DestroyChildren();
        mTrunPanel.Find("bg/boxOther/box_unitLost/txt_noLoss")!.Active = false;
        foreach (int place in mBoardLogic.mLostPlaces)
            if (mBoardLogic.getTileDataByIdx(place)?.mPiecesLogic.Find(unit => unit.canOccupied()) is { } building)
                addLoss(content, PlaceNames.of(building), building.ConfigData.mIcon);
        foreach ((int id, int count) in lost)
        {
            SpecialTroop? troop = count >= TroopLoss ? PlayerData.getTroopData(id) : null;
            if (!GameConfigData.mPiecesConfig.TryGetValue(troop?.m_piecesId ?? id, out PiecesConfig config)) continue;
            string[] by = [.. mBoardLogic.mLosses.Where(loss => loss.Unit == id).Select(loss => MissionWords.loss(loss.Cause, mBoardLogic.userCountry))];
            string name = troop?.m_name ?? UnitNames.of(mBoardLogic.userCountry, config), picture = pictureOf(config, mBoardLogic.getUserCamp());
            for (int i = 0; i < (troop == null ? count : 1); i++) addLoss(content, name, picture, by.ElementAtOrDefault(i) ?? "");
        }
        while (content.Children.Count < LostCells) addLoss(content, "", "");
        content.UseBox().Size = content.UseBox().Size with { X = content.Children.Count * 107 - 8 };
    }

    private static void addLoss(Node content, string name, string picture, string killer = "")
    {
        Node cell = Templates.Make("Prefabs/uiPrefab/lost_cell", content)!;
        cell.Find("txt_level")!.Active = cell.Find("img_troopMedal")!.Active = false;
        cell.Find<Text>("txt_name").Content = name;
        cell.Find<Text>("txt_killer").Content = killer;
        cell.Find("felt")!.Active = picture != "";
        Image figure = cell.Find<Image>("img_unit");
        figure.Picture = picture != "" ? picture : emptyPicture;
        if (picture == "") figure.Alpha = 0.1f;
    }

    private void wireCommunity()
    {
        Button chat = mTrunPanel.Find<Button>("bg/boxOther/box_kill/bg/steel/icon");
        chat.Node.Active = ServerHosts.has("chat");
        chat.OnClick(() => mobileMethd.openWeb(ServerHosts.of("chat")));
        Button medal = mTrunPanel.Find<Button>("bg/boxOther/box_objective/bg/img_title_bg/bg_medal");
        medal.opensNote(medal.Node.Find("tips")!);
    }
}
