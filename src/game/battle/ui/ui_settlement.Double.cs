namespace Sandtable.Game;

/// <summary>Who has a pass may watch a film and gets the reward a second time.</summary>
public sealed partial class ui_settlement
{
    private Button m_double => mCurSettle.Find<Button>("bg_reward/btn_doubleadv");

    private void offerDouble()
    {
        m_double.Node.Active = (PlayerData.isBuyMonthlyCard() || PlayerData.m_isVip) && Global.m_currentChannel != channel.channel_amazon;
        m_double.Get<Panel>()!.Caption = Figures.times(2); // the same once more
        m_double.onTap(() =>
        {
            if (!AdsScript.canplayVideo()) return;
            AdsScript.mVideoCallback = adsCallBack;
            AdsScript.RequestVideo("");
        }, "Click_normal");
    }

    private void adsCallBack(bool success, string network)
    {
        AdsScript.mVideoCallback = null;
        if (!this.IsAlive()) return;
        if (!success)
        {
            tell("key_adsFailed");
            return;
        }
        m_double.Node.Active = false;
        Gift.grant((RewardType.TYPE_MEDAL, "-1", m_outcome.AddMedal), (RewardType.TYPE_MONEY, "-1", m_outcome.AddMoney));
        MsgDialog.inform(Msg.getMsgByKey("key_get") + "\n" + RewardShow.words(RewardType.TYPE_MONEY, "-1", m_outcome.AddMoney)
            + (m_outcome.AddMedal > 0 ? "\n" + RewardShow.words(RewardType.TYPE_MEDAL, "-1", m_outcome.AddMedal) : ""));
        Preferences.Set("fb_ads", Preferences.Int("fb_ads") + 1);
        Preferences.Save();
    }
}
