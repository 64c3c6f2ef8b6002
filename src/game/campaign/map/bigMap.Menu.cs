namespace Sandtable.Game;

/// <summary>The menus around the map.</summary>
public sealed partial class bigMap
{

    private int progress => PlayerData.getOpenLevel(mCurCampType);
    private static bool hasAnyProgress => PlayerData.getOpenLevel(CampType.campType_Axis) > 0 || PlayerData.getOpenLevel(CampType.campType_Ussr) > 0;

    /// <summary>Escape folds what is unfolded, and else is the arrow back to the campaigns.</summary>
    public override void keyBack()
    {
        if (MainModleSeleck) OnPointerClick();
        else if (ChapterSelectPanel.Active) ChapterPanelCloseBtn.Click();
        else if (m_topBar.Active) m_topBar.Find<Button>("btn_close").Click();
    }

    private void wireMenu()
    {
        m_root.onTap("bottomPanel/btn1", () =>
        {
            Global.uiGeneralFromViewId = (int)View_Id.bigMap;
            leaveTo(View_Id.ui_general);
        });
        m_root.onTap("bottomPanel/btn2", () => enter(View_Id.ui_troop, 0.3f));
        m_root.onTap("bottomPanel/btn3", () => enter(View_Id.ui_technology, 0.1f));
        m_root.onTap("bottomPanel/btn4", () =>
        {
            Global.OnEventTDU("tap_shop", "param,1");
            leaveTo(View_Id.ui_shop);
            Global.isShowCoin = true;
        });
        m_root.onTap("bottomPanel/btn5", () =>
        {
            Global.OnEventTDU("click_help", "param,1");
            UIManager.LoadDialg(View_Id.ui_help);
        });
        m_root.onTap("bottomPanel/btn6", openTasks);
        m_root.onTap("btn_EventLevel", openEvents);
        m_root.onTap("SmallBtnPanel/bg1/btn_Setting", () => UIManager.LoadDialg(View_Id.ui_OutGameSetting));
        m_root.onTap("SmallBtnPanel/bg4/btn_YunSaveFile", () => UIManager.LoadDialg(View_Id.ui_backupView));
        small("bg2", "btn_ContactUs", View_Id.ui_socialentrance, "tap_into_duihuanma");
        small("bg3", "btn_Notice", View_Id.ui_notice);
        m_leftPanel.Find("dif_Field")!.Children[0].Get<Button>()!.OnClick(SetMainModelbtnOnClickPosition);
        m_root.Find<Button>("otherArea").OnClick(OnPointerClick);
        m_topBar.onTap("btn_close", leaveToCampaigns, "click_off");
        m_topBar.onTap("txt_title/btn_help", () => TipsManager.showDialog((int)View_Id.bigMap, Node));

        wireOffers();
        showLocks();
    }

    private void leaveToCampaigns()
    {
        Global.IsReturnFromBigmap = true;
        UIManager.loadViewWithFade((int)View_Id.ui_campSelect, (int)View_Id.bigMap, this, 0.3f);
    }

    private void showLocks()
    {
        m_bottomPanel.Find("btn2/lock")!.Active = MapDoors.lockOf(View_Id.ui_troop) != null;
        m_bottomPanel.Find("btn3/lock")!.Active = MapDoors.lockOf(View_Id.ui_technology) != null;
    }

    private void small(string place, string button, View_Id view, string analyticsName = "")
    {
        m_root.onTap($"SmallBtnPanel/{place}/{button}", () =>
        {
            if (analyticsName != "") Global.OnEventTDU(analyticsName, "param,1");
            UIManager.LoadDialg(view);
        });
    }

    private void enter(View_Id view, float time)
    {
        if (MapDoors.lockOf(view) is { } reason) ShowToast(reason, showInTop: true);
        else leaveTo(view, time);
    }

    private void openTasks()
    {
        SevenDayActivityManager.flushTime();
        if (SevenDayActivityManager.mIsBan) tell("key_TimeBan");
        else UIManager.LoadDialg(View_Id.ui_sevendays, new uiParam().PutBoolValue("showMask", true));
    }

    private void openEvents()
    {
        if (PlayerData.getOpenLevel(CampType.campType_Axis) > 2) Preferences.Set("hasClickELPage" + mCurCampType, 1);
        pointOnce();
        UIManager.LoadDialg(View_Id.ui_EventLevelPage);
    }

    /// <summary>Goes over to another full screen. Nothing is touched while it fades.</summary>
    private void leaveTo(View_Id view, float time = 0.3f) => UIManager.loadViewWithFade((int)view, (int)View_Id.bigMap, this, time);
}
