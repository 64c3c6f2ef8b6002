namespace Sandtable.Game;

/// <summary>The first screen: the cover, and behind it the campaigns to choose from.</summary>
public sealed partial class ui_campSelect : BaseUI
{
    public enum campItem
    {
        campItem_none = -1,
        campItem_Axis = 1,
        campItem_Alliance = 2,
        campItem_ussr = 3,
        campItem_train = 4,
        campItem_max = 5,
    }

    /// <summary>The Axis campaign must have come further than this before the USSR's opens.</summary>
    private const int UssrNeedsLevel = 2;
    /// <summary>Before a new player is asked anything, the campaigns are seen.</summary>
    private const float FirstLook = 0.8f;

    /// <summary>The cover waits for a tap only once in a run.</summary>
    private static bool hasEnter;

    public bool isFromOpening;
    private campItem curSelectedCampIdx = campItem.campItem_none;
    private bool isSelecting, cancel, isExist;

    private Node mRoot = null!, mCampList = null!, mSmallBtnPanel = null!;
    private Button m_bgtfengmian = null!, mBtnCampStart = null!, mBtnExitSelect = null!;
    private Image m_maskPanel = null!;
    /// <summary>Leads a new player to the first campaign, after the training or without it.</summary>
    private GuidView? mTeachPanel;

    private static readonly campItem[] m_items = [campItem.campItem_Axis, campItem.campItem_ussr, campItem.campItem_train];

    public static ui_campSelect? showView(bool isFromOpening, int viewId)
    {
        if (UIManager.loadView(viewId) is not ui_campSelect view) return null;
        view.isFromOpening = isFromOpening;
        return view;
    }

    public static void reset() => hasEnter = false;

    public static campItem getCampTypeFromUiItemIndex(int index) => (uint)index < (uint)m_items.Length ? m_items[index] : campItem.campItem_none;

    public static int getUiItemIndexFromUiCampType(campItem item) => Array.IndexOf(m_items, item);

    public static bool isCanOpenUssr() => PlayerData.getOpenLevel(CampType.campType_Axis) > UssrNeedsLevel;

    /// <summary>Escape undoes the choice of a campaign; behind that lies only the way out.</summary>
    public override void keyBack()
    {
        if (mRoot.Find<IdentityCheck>("identity").goBack()) return;
        if (mSkipBtn.IsActive) mSkipBtn.Click();
        else if (mBtnExitSelect.IsActive) mBtnExitSelect.Click();
        else if (!isSelecting && !isExist && !mVideoBg.Node.Active) askToLeave();
    }

    private static void askToLeave()
    {
        MsgDialog dialog = MsgDialog.ask(Msg.getMsgByKey("key_exitGame"), "key_quitGame", () => { });
        (dialog.m_dialogType, dialog.m_ClickYes) = (DialogType.ChooseChangePos, Host.Current.Quit); // at once
    }

    protected override void OnEnable() => excuteDelayTime(0.2f, JumpLevel);

    protected override void Start()
    {
        base.Start();
        findWidgets();
        Global.IsReturnFromBigmap = Global.IsReturnFromTech = false;
        MyEvent.AddListener(MyEventId.NotifyFlushCampSelectFromChangeLanguage, showWithLanguage);
        wireSmallButtons();
        Pictures.Expect("UI/common/bigmap/map_europe"); // large, and most likely next
        wireTesters();
        if (PlayerData.isPlayedBenginVideo)
        {
            selectCamp();
            return;
        }
        PlayerData.isPlayedBenginVideo = true;
        playBenginVideo();
        PlayerData.saveToFile();
    }

    protected override void OnDestroy()
    {
        MyEvent.RemoveListener(MyEventId.NotifyFlushCampSelectFromChangeLanguage, showWithLanguage);
        base.OnDestroy();
    }

    private void findWidgets()
    {
        mRoot = Node.Find("Canvas/Panel/bg")!;
        mCampList = mRoot.Find("campList")!;
        mSmallBtnPanel = mRoot.Find("SmallBtnPanel")!;
        m_bgtfengmian = mRoot.Find<Button>("bg");
        mBtnCampStart = mRoot.Find<Button>("btn_campStart");
        mBtnExitSelect = mRoot.Find<Button>("exitSelectPanel");
        m_maskPanel = mRoot.Find<Image>("maskPanel");
        mVideoBg = mRoot.Find<Image>("img_videoBg");
        mVideoPlayer = mRoot.Find<StoryFilm>("img_videoBg/rawImg_video");
        mIntroduceTxt = mRoot.Find<Text>("img_videoBg/rawImg_video/txt_introduce");
        mVideoMask = mRoot.Find<Image>("img_videoMask");
        mSkipBtn = mRoot.Find<Button>("btn_skip");
    }

    private void wireSmallButtons()
    {
        wire("bg1/btn_Setting", View_Id.ui_OutGameSetting);
        wire("bg2/btn_ContactUs", View_Id.ui_socialentrance, "tap_into_duihuanma");
        wire("bg4/btn_YunSaveFile", View_Id.ui_backupView);
        mSmallBtnPanel.setTap("bg5/btn_quit", askToLeave);
        if (Global.m_currentChannel == channel.channel_amazon)
            mSmallBtnPanel.Find("bg2")!.Active = mSmallBtnPanel.Find("bg4")!.Active = false;
    }

    private void wire(string path, View_Id dialog, string analyticsName = "")
    {
        mSmallBtnPanel.setTap(path, () =>
        {
            if (analyticsName != "") Global.OnEventTDU(analyticsName, "param,1");
            UIManager.LoadDialg(dialog);
        });
    }

    /// <summary>The cover. It opens by itself when the player has been here before in this run.</summary>
    private void selectCamp()
    {
        AudioManager.playMusic(AudioManager.m_defaultPlayer, "title_bgm");
        showCover(true);
        mRoot.Find<IdentityCheck>("identity").bind(mRoot.Find<Button>("btn_smrz"));
        if (hasEnter) enterSelectView();
        else
        {
            excuteDelayTime(0.6f, () => AudioManager.playAudio("gun_cover"));
            m_bgtfengmian.setTap(() =>
            {
                enterSelectView();
                if (PlayerData.mIsNewPlayer) excuteDelayTime(FirstLook, () => whenStill(offerTraining));
            });
        }
        if (isFromOpening)
        {
            m_maskPanel.FadeTo(0, 2);
            excuteDelayTime(0.5f, () => m_maskPanel.TakesTouches = false);
        }
        else (m_maskPanel.Alpha, m_maskPanel.TakesTouches) = (0, false);
        mBtnCampStart.OnClick(keyStart);
        mBtnExitSelect.OnClick(keyCancelSelectCamp);
        SpecialTroopRecover.InitReCoverConfig();
    }

    /// <summary>Whoever has chosen by then needs no question: the training is one of the cards.</summary>
    private void offerTraining()
    {
        if (curSelectedCampIdx != campItem.campItem_none || UIManager.getCurActiveDialog() != null) return;
        ui_newPlayer.showDialog(keyToTutorial, showTeachNormoalHand, (int)View_Id.ui_newPlayer);
    }

    private void showTeachNormoalHand()
    {
        mTeachPanel = GuidView.create(m_Canvas!.Node);
        mTeachPanel.setMaskColor(0, 0, 0, 0);
        mTeachPanel.pointFreely(cardOf(campItem.campItem_Axis).Find("handpos")!, fromAbove: true);
    }

    private void showCover(bool isShown)
    {
        foreach (string part in new[] { "bgAnim", "bgCover", "titleImg", "tab" }) mRoot.Find(part)!.Active = isShown;
    }
}
