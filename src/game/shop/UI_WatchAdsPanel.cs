using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Medals for films, up to fifteen a day with a minute between them. Passes give them without the films.</summary>
public sealed class UI_WatchAdsPanel : BaseUI
{
    private const int PerDay = 15;
    private static readonly SKColor m_watched = new(232, 232, 113);

    private Node m_root = null!;
    private Button m_watch = null!;

    private static bool hasPass => PlayerData.m_isVip || PlayerData.isBuyMonthlyCard();
    private static double sinceLast => (Clock.Now - PlayerData.m_preWatchAdTime).TotalSeconds;
    private static bool mustWait => !hasPass && sinceLast is >= 0 and <= ConstantData.Ads_Time;

    public static UI_WatchAdsPanel? showDialog(int viewId) => UIManager.LoadDialg(viewId) as UI_WatchAdsPanel;

    public override void initView(uiParam? param)
    {
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_watch = m_root.Find<Button>("btn_watch");
        m_watch.OnClick(keyWatch);
        wireClose(m_root, "btn_close", () => param?.GetObjectValue<Action>("closeCallback")?.Invoke());
        refresh();
        EverySecond.run(Node, showTimeLeft);
        fadeIn(0.2f);
    }

    private void showTimeLeft()
    {
        bool waits = mustWait && PlayerData.mAdsCount < PerDay && !Global.mIsAdsPlaying;
        m_root.Find<Text>("txt_time").Content = waits ? Global.TimeFormat(ConstantData.Ads_Time - (int)sinceLast) : "";
        m_watch.Interactable = !mustWait;
    }

    private void refresh()
    {
        showTimeLeft();
        Node steps = m_root.Find("img_bg/progressBar")!, numbers = m_root.Find("numList")!;
        for (int i = 0; i < numbers.Children.Count; i++) numbers.Children[i].Get<Text>()!.Content = Figures.outOf(PlayerData.mAdsCount, 5 * (i + 1));
        for (int i = 0; i < steps.Children.Count && i < PlayerData.mAdsCount; i++) steps.Children[i].Get<Panel>()!.Tint = m_watched;
        m_watch.Get<Panel>()!.Key = hasPass ? "key_receive" : "key_adPageButton";
    }

    private void keyWatch()
    {
        Global.OnEventTDU("click_ads", "param,1");
        AdsScript.addVideoClickNum(ui_sampleAd.Network);
        if (!AdsScript.canplayVideo()) return;
        if (PlayerData.mAdsCount >= PerDay)
        {
            MsgDialog.inform(Msg.getMsgByKey("key_adsCount", PerDay));
            return;
        }
        Global.mCanSendMessage = true;
        if (hasPass)
        {
            pay();
            return;
        }
        AudioManager.playAudio("Click_normal");
        Global.OnEventTDU("tap_advertise", "param,1");
        Global.mIsAdsPlaying = true;
        AdsScript.mVideoCallback += watched;
        AdsScript.RequestVideo("");
    }

    private void watched(bool success, string network)
    {
        Global.mIsAdsPlaying = false;
        AdsScript.mVideoCallback = null;
        if (success)
        {
            pay();
            Global.OnEventTDU("ads_getreward", "param,1");
        }
        else if (this.IsAlive()) tell("key_adsFailed");
    }

    /// <summary>Every fifth film of the day pays double.</summary>
    private void pay()
    {
        PlayerData.mAdsCount++;
        PlayerData.m_preWatchAdTime = Clock.Now;
        PlayerData.UpdateTaskProgress([PlayerData.TaskAdvertisement]);
        Preferences.Set("preWatchAdTime", GameDate.toText(Clock.Now));
        Preferences.Save();
        Gift.give((RewardType.TYPE_MEDAL, "-1", PlayerData.mAdsCount % 5 == 0 ? 10 : 5));
        if (this.IsAlive()) refresh();
    }
}
