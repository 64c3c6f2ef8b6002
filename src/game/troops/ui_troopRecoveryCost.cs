namespace Sandtable.Game;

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
        bg.onTap("btnClose", () => UIManager.DestoryView(this));
        bg.onTap("btn_buy", () => mBuyCallback?.Invoke(), "add_hp");
        bg.onTap("btn_ads", keyFilm);
        EverySecond.run(Node, () => showCost(bg)); // who lacks medals may come back from the shop with a pass
    }

    private static void showCost(Node bg)
    {
        Panel buy = bg.Find<Panel>("btn_buy");
        buy.Key = TroopDeals.hasFreeRestore ? "key_freeRestore" : "key_toReset";
        buy.Price = TroopDeals.hasFreeRestore ? "" : Global.ReCoverMedal.ToString();
        bg.Find<Panel>("btn_ads").Icon = hasPass ? "stopwatch" : "film-projector";
    }

    /// <summary>With a pass the time is shortened without a film.</summary>
    private void keyFilm()
    {
        if (hasPass) shorten();
        else if (AdsScript.canplayVideo())
        {
            AdsScript.mVideoCallback += watched;
            AdsScript.RequestVideo("");
        }
    }

    private void watched(bool success, string network)
    {
        AdsScript.mVideoCallback = null;
        if (!this.IsAlive()) return;
        if (!success)
        {
            tell("key_adsFailed");
            return;
        }
        Preferences.Set("fb_ads", Preferences.Int("fb_ads") + 1);
        Preferences.Save();
        shorten();
    }

    /// <summary>Once in a dialog.</summary>
    private void shorten()
    {
        Action? callback = mAdsCallback;
        mAdsCallback = null;
        callback?.Invoke();
    }
}
