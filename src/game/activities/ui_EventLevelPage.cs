using System.Globalization;

namespace Sandtable.Game;

/// <summary>The event battles of the chosen camp.</summary>
public sealed class ui_EventLevelPage : BaseUI
{
    private Node m_root = null!;
    private Action? mCloseCallback;

    public static ui_EventLevelPage? showDialog(int viewId, uiParam? param) => UIManager.LoadDialg(viewId, param) as ui_EventLevelPage;
    public static ui_EventLevelPage? showView(int viewId) => UIManager.loadView(viewId) as ui_EventLevelPage;

    public override void initView(uiParam? param)
    {
        m_root = Node.Find("Canvas/Panel/bg")!;
        mCloseCallback = param?.GetObjectValue<Action>("closeCallback");
        m_root.onTap("btn_close", close, "click_off");
        (string own, string other) = EventBattle.sidesOf(Global.m_curSelectCamp);
        m_root.Find<Text>("txt_sides").Content = Msg.getMsgByKey("key_eventSides", own, other);
        foreach (EventLevelConfig row in GameConfigData.mEventLevel.Values)
            if (row.mCamp == (int)Global.m_curSelectCamp || row.mCamp == Global.invalid)
                fill(Templates.Make("Prefabs/uiPrefab/eventLevelItem", m_root.Find("scroll_level/Content"))!, row);
        fadeIn(0.2f);
    }

    private void close()
    {
        mCloseCallback?.Invoke();
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REDDOT);
        UIManager.DestoryView(this);
    }

    private void fill(Node cell, EventLevelConfig row)
    {
        cell.Find<Text>("txt_title").Content = row.mTitleName;
        int needed = row.mUnlockConditions.Where(one => one.conditionKey == "level").Select(one => int.Parse(one.conditionValue, CultureInfo.InvariantCulture))
            .FirstOrDefault();
        bool isOpen = row.mCanUnlock != 0 && needed <= PlayerData.getOpenLevel(Global.m_curSelectCamp);
        cell.Find("img_Lock")!.Active = !isOpen;
        Image cover = cell.Find<Image>("cover");
        cover.Picture = isOpen ? row.mCoverPath : row.mLockCoverPath;
        cover.Grey = !isOpen;
        cell.Find("reddot")!.Active = isOpen && (row.isUnseen || isRewardWaiting(row.mViewId));
        cell.Find<Panel>("stars").Count = EventBattle.ofPage(row.mViewId)?.starsOf(Global.m_curSelectCamp) ?? 0;
        cell.Find("stars")!.Active = isOpen;
        string? reason = isOpen ? null
            : row.mCanUnlock == 0 ? Msg.getMsgByKey("key_eventComingSoon")
            : Msg.getMsgByKey("key_unLock_Levelconditions", GameConfigData.mLevelDatas[Global.m_curSelectCamp].ElementAtOrDefault(needed - 1)?.ShowNum);
        cell.Find<Text>("txt_lock").Content = reason ?? "";
        cell.onTap(() =>
        {
            if (reason != null)
            {
                ShowToast(reason, showInTop: true);
                return;
            }
            row.see();
            close();
            UIManager.LoadDialg(row.mViewId);
        });
    }

    /// <summary>A star was earned whose reward the page has not given yet.</summary>
    public static bool isRewardWaiting(int viewId) => EventBattle.ofPage(viewId)?.isRewardWaiting(Global.m_curSelectCamp) ?? false;
}
