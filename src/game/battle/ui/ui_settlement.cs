namespace Sandtable.Game;

/// <summary>Closes every battle and shows its outcome, which is in the profile already.</summary>
public sealed partial class ui_settlement : BaseUI
{
    public BoardLogic mBoardLogic = null!;
    public bool isWin;
    public Node mRoot = null!, mCurSettle = null!;
    public CampType mCurCampType;
    public int curFightLevelId;
    public game_DiffcultMode mCurDiffMode;
    public bool teachTroop; // the first troop has not been looked at yet

    private GuidView? mTeachPanel; // leads to the free troop, and shuts all else

    private BattleOutcome m_outcome = null!;
    private bool m_isLeaving;

    private bool isTutorial => mCurCampType == CampType.campType_teach;
    private Node wayOn => mRoot.Find(isWin ? "btnOK" : "btnBack")!;
    private LevelData level => GameConfigData.mLevelDatas[mCurCampType].Find(one => one.mId == curFightLevelId)!;
    private int levelIndex => GameConfigData.mLevelDatas[mCurCampType].IndexOf(level);

    protected override void Start()
    {
        base.Start();
        mBoardLogic = Stage.Find<BoardLogic>()!;
        isWin = m_paramSession?.GetBoolValue("isWin", false) ?? false;
        (mCurCampType, curFightLevelId, mCurDiffMode) = (Global.m_curSelectCamp, Global.curFightLevelId, Global.m_diffMode);
        mRoot = Node.Find("Canvas/Panel")!;
        m_outcome = mBoardLogic.settle(isWin)!;
        teachTroop = m_outcome.freeTroop != ConstantData.invalid;
        showTitleEffect();
        mCurSettle = mRoot.Find(isWin ? "bg_settleVictory" : "bg_settleDefeat")!;
        if (isTutorial)
        {
            showTutorialResult();
            return;
        }
        wayOn.Get<Button>()!.OnClick(keyReturn);
        wireShare();
        if (!isWin) wireShortcuts();
        if (m_outcome.general != ConstantData.invalid) showReward(RewardType.TYPE_GENERAL, m_outcome.general);
        GeneralShow.tellLearnt(mBoardLogic);
        fillRecord();
        showStars();
        if (isWin)
        {
            showRewards();
            flushEliteTroop();
        }
        refreshMoney("", null);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, refreshMoney);
        if (!Global.isChina()) InitSharePanel();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        BroadcastCenter.removeListener(ConstantData.REFRESH_REFRESH_MONEY, refreshMoney);
    }

    public void refreshMoney(string name, DataBundle? bundle) =>
        mRoot.Find<Text>("bg_settleVictory/bg_troop/Img_bg/Text").Content = Figures.number(PlayerData.Medal);

    /// <summary>Escape: on as soon as the way on shows.</summary>
    public override void keyBack()
    {
        Node links = mRoot.Find("shareLinkPanel")!;
        if (mTeachPanel.IsAlive()) return;
        if (links.Active) links.Find<Button>("bg/btn_close").Click();
        else if (!isTutorial && wayOn.Active) keyReturn();
    }

    public void keyReturn() => leave(isTutorial ? View_Id.ui_campSelect : View_Id.bigMap);

    public void keyTroop() => leave(View_Id.ui_troop);
    public void keyGeneral()
    {
        Global.uiGeneralFromViewId = (int)View_Id.bigMap; // the battle is over: there is no way back into it
        leave(View_Id.ui_general);
    }

    public void keyTech() => leave(View_Id.ui_technology);
    public void keyShop() => leave(View_Id.ui_shop);

    /// <summary>Ends the battle and opens a screen in the menus, once.</summary>
    private void leave(View_Id next)
    {
        if (m_isLeaving) return;
        m_isLeaving = true;
        swallowTouches();
        AudioManager.playAudio("click_button");
        if (isTutorial) Global.IsReturnFromTech = true;
        else if (isWin) letMapAskForRating();
        mBoardLogic.Node.Destroy();
        UIManager.next_PrefabView = (int)next;
        Stage.LoadScene("UIScene");
    }

    private void fillRecord()
    {
        Node record = mCurSettle.Find("bg_record")!;
        record.Find<Text>("level").Content = level.mName;
        record.Find<Text>("record0/num").Content = mBoardLogic.CurKillNum.ToString();
        record.Find<Text>("record1/num").Content = mBoardLogic.AllLost.ToString();
        record.Find<Text>("record2/num").Content = mBoardLogic.roundsPlayed.ToString();
        record.Find<Text>("returning").Content = string.Join('\n', fateOfOwnPeople());
        record.Find<Panel>("stamp").Caption = Msg.getMsgByKey(isWin ? "key_won" : "key_lostBattle").InCapitals();
    }

    /// <summary>A line each for the generals who have learnt, the troops that recover and the generals who got away.</summary>
    private IEnumerable<string> fateOfOwnPeople()
    {
        (SpecialTroop[] troops, General[] generals) = mBoardLogic.whoReturns();
        if (mBoardLogic.mTaught.Count > 0) yield return line("key_reportTaught", mBoardLogic.mTaught.Select(one => learnt(one.Key, one.Value)));
        if (troops.Length > 0) yield return line("key_reportRecovers", troops.Select(recovers));
        if (generals.Length > 0) yield return line("key_reportSafe", generals.Select(static general => general.getGeneralName()));

        static string line(string key, IEnumerable<string> names) => Msg.getMsgByKey(key, Figures.list(names));
        static string recovers(SpecialTroop troop) => $"{troop.m_name} ({SpecialTroopRecover.words(troop.m_RecoverTime)})";
        string learnt(int general, int exp) => $"{GeneralShow.nameOf(general)} +{Figures.number(exp)}"
            + (mBoardLogic.mRisen.TryGetValue(general, out int level) ? $" ({Msg.getMsgByKey("key_reachedLevel", level)})" : "");
    }

    /// <summary>After a defeat: why it came to that, and where the player can grow stronger.</summary>
    private void wireShortcuts()
    {
        mCurSettle.Find<Text>("reason").Content = $"{MissionWords.defeat(mBoardLogic.defeatCause())}\n{MissionWords.orders(mBoardLogic)}";
        Node choice = mCurSettle.Find("bg_upgradeSelect/content")!;
        Action[] actions = [keyTroop, keyGeneral, keyTech, keyShop];
        for (int i = 0; i < actions.Length; i++) choice.Children[i].Get<Button>()!.OnClick(actions[i]);
        choice.Children[0].Active = PlayerData.getTroopCountByCamp(mCurCampType) > 0;
        choice.Children[2].Active = PlayerData.getOpenLevel(mCurCampType) > 1;
        bool[] isWorthwhile = [canTrainTroop, canTrainGeneral, canResearch];
        for (int i = 0; i < isWorthwhile.Length; i++) choice.Children[i].Get<Panel>()!.Marked = isWorthwhile[i];
    }

    // What the player could pay for now

    private bool canTrainTroop => PlayerData.mTroopDatas.Exists(troop => troop.m_campType == mCurCampType && TroopDeals.level(troop).isPossible);

    private bool canTrainGeneral => PlayerData.mGeneralDatas.Values.Any(general =>
        PlayerData.isOfCamp(general.m_idx, mCurCampType) && GeneralDeals.level(general).isPossible);

    private bool canResearch => GameConfigData.mScienceGroup.Values.Any(group =>
        group.m_camp == (int)mCurCampType && TechnologyRules.isOpen(group) && TechnologyRules.ready(group, mCurCampType) > 0);

    private void showTutorialResult()
    {
        Node panel = mRoot.Find("bg_teach")!;
        panel.Active = true;
        int star = level.mTaskIds[(int)mCurDiffMode * 3]; // the exercise has one
        panel.Find<Text>("star/Text").Content = GameConfigData.mLevelTasks.GetValueOrDefault(star).mDescrib ?? "";
        panel.Find<Image>("star/star").Picture = "UI/common/settle/set_ratingstar_0" + (isWin && mBoardLogic.checkTaskCompt(star, true) ? 1 : 2);
        panel.Find("reward")!.Active = m_outcome.AddMedal > 0;
        panel.Find<Text>("reward/num").Content = RewardShow.words(RewardType.TYPE_MEDAL, "-1", m_outcome.AddMedal);
        if (!isWin) panel.Find<Text>("txt").Key = "key_trainingLost";
        Button next = panel.Find<Button>("btn");
        next.Interactable = false;
        next.OnClick(keyReturn);
    }
}
