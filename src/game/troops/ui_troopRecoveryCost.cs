namespace Sandtable.Game;

#pragma warning disable CS8981 // Lower-case type names that templates know.
/// <summary>How a troop's recovery is to be shortened. Whoever opens it does what was chosen, and closes it.</summary>
public sealed class ui_troopRecoveryCost : BaseUI
{
    private Action? mAdsCallback, mBuyCallback;

    private static bool hasPass => PlayerData.m_isVip || PlayerData.isBuyMonthlyCard();

    public static ui_troopRecoveryCost? showDialog(uiParam? param, int viewId = (int)View_Id.ui_troopRecoveryCost) =>
        UIManager.LoadDialg(viewId, param) as ui_troopRecoveryCost;

    public override void initView(uiParam? param)
    {
        mAdsCallback = param?.GetObjectValue<Action>("adsCallback");
        mBuyCallback = param?.GetObjectValue<Action>("buyCallback");
        Node bg = Node.Find("Canvas/Panel/bg")!;
        bool isFree = PlayerData.m_isVip && PlayerData.mTroopFreeRecoverNumByWeekly > 0
            || PlayerData.isBuyMonthlyCard() && PlayerData.mTroopFreeRecoveryNumByMonthly > 0;
        Panel buy = bg.Find<Panel>("btn_buy");
        buy.Key = isFree ? "key_freeRestore" : "key_toReset";
        buy.Price = isFree ? "" : Global.ReCoverMedal.ToString();
        bg.Find<Button>("btnClose").OnClick(() =>
        {
            AudioManager.playAudio("click_button");
            UIManager.DestoryView(this);
        });
        bg.Find<Button>("btn_buy").OnClick(() =>
        {
            AudioManager.playAudio("add_hp");
            mBuyCallback?.Invoke();
        });
        // Only a pass shortens the time without a film, once; films there are none.
        bg.Find("btn_ads")!.Active = hasPass;
        bg.Find<Button>("btn_ads").OnClick(() =>
        {
            AudioManager.playAudio("click_button");
            Action? callback = mAdsCallback;
            mAdsCallback = null;
            callback?.Invoke();
        });
    }
}
