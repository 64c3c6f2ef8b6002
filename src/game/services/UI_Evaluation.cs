namespace Sandtable.Game;

/// <summary>Asks for a rating: now, later or not at all. Later means once more, on another day.</summary>
public sealed class UI_Evaluation : BaseUI
{
    private const int Thanks = 20;

    private Node m_root = null!;
    private int m_LaterComClickTimes, m_TodayLaterCom;

    public static UI_Evaluation? showDialog(int viewId) => UIManager.LoadDialg(viewId) as UI_Evaluation;

    public override void initView(uiParam? param)
    {
        RatingQuestion.note();
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_root.Find("madelIcon")!.Active = !PlayerData.m_hasClickCommentNow && !PlayerData.m_hasClickNeverCom;
        m_root.Find<Text>("madelIcon/amount").Content = RewardShow.words(RewardType.TYPE_MEDAL, "-1", Thanks);
        wireClose(m_root, "mbtnclose", () => later("tap_comment_cancel"));
        wireClose(m_root, "mbtnlater", () => later("tap_comment_golater"));
        m_root.onTap("mbtnnow", now);
        fadeIn(0.2f);
    }

    private void later(string report)
    {
        Preferences.Set("LastTime", GameDate.toText(Clock.Now));
        Preferences.Set("LaterCom", ++m_LaterComClickTimes);
        Preferences.Set("TodayLaterCom", ++m_TodayLaterCom);
        Preferences.Set("IsMayBeLater", "true");
        Preferences.Save();
        Global.OnEventTDU(report, "param,1");
    }

    private void now()
    {
        mobileMethd.Rate();
        PlayerData.m_hasClickCommentNow = true;
        Preferences.Set("m_hasClickCommentNow", 1);
        Preferences.Save();
        UIManager.DestoryView(this);
        Gift.give((RewardType.TYPE_MEDAL, "-1", Thanks));
        Global.OnEventTDU("tap_comment_5star", "param,1");
        PopupManager.onGameRate();
    }
}
