using System.Numerics;

namespace Sandtable.Game;

/// <summary>Opens where money or medals are missing, and offers just these.</summary>
public abstract class ShortageShop : BaseUI
{
    /// <summary>0 money, 1 medals.</summary>
    private int m_lackType;
    private bool IsFromGameScene;
    /// <summary>"543 medals missing", if whoever opens it knows.</summary>
    private string m_missing = "";
    private int m_amount;
    private Node mRoot = null!;

    /// <summary>Offers that the table meant for this shop, in its order.</summary>
    public List<ShopData> shoplist = [];

    public override void initView(uiParam? param)
    {
        m_lackType = param?.GetIntValue("Lacktype", Global.invalid) ?? Global.invalid;
        IsFromGameScene = param?.GetBoolValue("IsFromGameScene", false) ?? false;
        m_missing = param?.GetStringValue("missing", "") ?? "";
        m_amount = param?.GetIntValue("amount", 0) ?? 0;
        mRoot = Node.Find("Canvas/Panel/bg")!;
        wireClose(mRoot, "btn_exit");
        if (IsFromGameScene) (m_Canvas!.Layer, m_Canvas.Order) = ("Effect", 2);
        shoplist = [.. GameConfigData.mShopData.Values.Where(item => item.m_MiniStoreId > 0)];
        if (m_lackType != Global.invalid) showOffers();
        fadeIn(0.2f);
        Global.OnEventTDU("minishop_tc", "param,1");
    }

    protected override void Start()
    {
        base.Start();
        BroadcastCenter.addListener(ConstantData.SHOWTIPS, showTips);
    }

    protected override void OnDestroy()
    {
        BroadcastCenter.removeListener(ConstantData.SHOWTIPS, showTips);
        base.OnDestroy();
    }

    /// <summary>An offer was paid with money or medals.</summary>
    protected virtual void onSold(ShopData item) { }

    private void showOffers()
    {
        string lack = m_missing != "" ? m_missing : Msg.getMsgByKey(m_lackType == 1 ? "key_trs_moreMedal" : "key_trs_morefund"), free = ShopDialogs.waitingFree;
        mRoot.Find<Text>("txt_des").Content = free == "" ? Msg.getMsgByKey("key_lackOffers", lack) : Msg.getMsgByKey("key_lackFree", lack, free);
        Node content = mRoot.Find("img_bg/img_mask/content")!;
        ShopPurchase purchase = new(this) { lackOfMedals = reopenForMedals, isQuiet = IsFromGameScene, sold = onSold };
        foreach (ShopData item in shoplist.OrderByDescending(isEnough))
            if (item.m_MiniStoreId == m_lackType + 1 && (!item.mIsDailyGift || item.m_id == DailyGiftManager.Instance.todayGiftId))
                new ShopCell(item, content, purchase).node.UseBox().Pivot = new Vector2(0, 1);
    }

    /// <summary>What covers the shortage stands first.</summary>
    private bool isEnough(ShopData item)
    {
        RewardType wanted = m_lackType == 1 ? RewardType.TYPE_MEDAL : RewardType.TYPE_MONEY;
        return RewardShow.of(item).Where(one => one.type == wanted).Sum(one => one.count) * (PlayerData.isDoubleShopItem(item.m_id) ? 2 : 1) >= m_amount;
    }

    /// <summary>Paying with medals needs medals: another shop of this kind sells them.</summary>
    private void reopenForMedals()
    {
        uiParam param = new uiParam().PutIntValue("Lacktype", 1).PutBoolValue("IsFromGameScene", IsFromGameScene);
        int view = m_uiId;
        UIManager.DestoryView(this);
        UIManager.LoadDialg(view, param);
    }

    private void showTips(string name, DataBundle? bundle) => ShowToast(Msg.getMsgByKey(Msg_Key.key_buySuccess));
}

/// <summary>Opens from the troops, the technologies, the result and the battle.</summary>
public sealed class ui_LittleShop : ShortageShop
{
    public static ui_LittleShop? showDialog(uiParam param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_LittleShop;

    /// <summary>Each of its rewards is reported.</summary>
    protected override void onSold(ShopData item) => item.m_rewardTypes.ForEach(_ => GiftReports.tell(item, "littleShop"));
}

/// <summary>Opens where generals are hired.</summary>
public sealed class ui_GameMinishop : ShortageShop
{
    public static ui_GameMinishop? showDialog(uiParam param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_GameMinishop;
}
