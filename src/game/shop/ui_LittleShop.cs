using System.Numerics;

namespace Sandtable.Game;

/// <summary>Opens where money or medals are missing, and offers just these.</summary>
public abstract class ShortageShop : BaseUI
{
    /// <summary>0 money, 1 medals.</summary>
    private int m_lackType;
    private bool IsFromGameScene;
    /// <summary>What the player wants to pay, if whoever opens it knows.</summary>
    private Price m_price;
    private Node mRoot = null!;

    /// <summary>Offers that the table meant for this shop, in its order.</summary>
    public List<ShopData> shoplist = [];

    public override void initView(uiParam? param)
    {
        m_lackType = param?.GetIntValue("Lacktype", Global.invalid) ?? Global.invalid;
        IsFromGameScene = param?.GetBoolValue("IsFromGameScene", false) ?? false;
        m_price = param?.getValue("price", m_price) ?? m_price;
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
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, hearPurchase);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, hearMoney);
    }

    protected override void OnDestroy()
    {
        BroadcastCenter.removeListener(ConstantData.SHOWTIPS, showTips);
        BroadcastCenter.removeListener(ConstantData.BUY_SUCCESS, hearPurchase);
        BroadcastCenter.removeListener(ConstantData.REFRESH_REFRESH_MONEY, hearMoney);
        base.OnDestroy();
    }

    /// <summary>An offer was paid with money or medals.</summary>
    protected virtual void onSold(ShopData item) { }

    /// <summary>A first purchase brings double, the next one no more.</summary>
    private void hearPurchase(string name, DataBundle? bundle)
    {
        if (m_lackType != Global.invalid) showOffers();
    }

    private void hearMoney(string name, DataBundle? bundle)
    {
        if (m_lackType != Global.invalid) showMissing();
    }

    /// <summary>Nothing, once the player can pay.</summary>
    private void showMissing()
    {
        string lack = m_price != default ? m_price.shortfall : Msg.getMsgByKey(m_lackType == 1 ? "key_trs_moreMedal" : "key_trs_morefund");
        string free = ShopDialogs.waitingFree;
        mRoot.Find<Text>("txt_des").Content = lack == "" ? ""
            : free == "" ? Msg.getMsgByKey("key_lackOffers", lack) : Msg.getMsgByKey("key_lackFree", lack, free);
    }

    private void showOffers()
    {
        showMissing();
        Node content = mRoot.Find("img_bg/img_mask/content")!;
        content.DestroyChildren();
        ShopPurchase purchase = new(this) { lackOfMedals = reopenForMedals, isQuiet = IsFromGameScene, sold = onSold };
        foreach (ShopData item in shoplist.OrderByDescending(isEnough))
            if (item.m_MiniStoreId == m_lackType + 1 && (!item.mIsDailyGift || item.m_id == DailyGiftManager.Instance.todayGiftId))
                new ShopCell(item, content, purchase).node.UseBox().Pivot = new Vector2(0, 1);
    }

    /// <summary>What covers the shortage stands first.</summary>
    private bool isEnough(ShopData item)
    {
        (RewardType wanted, int amount) =
            m_lackType == 1 ? (RewardType.TYPE_MEDAL, m_price.missing.medals) : (RewardType.TYPE_MONEY, m_price.missing.money);
        return RewardShow.of(item).Where(one => one.type == wanted).Sum(one => one.count) * (PlayerData.isDoubleShopItem(item.m_id) ? 2 : 1) >= amount;
    }

    /// <summary>Paying with medals needs medals: another shop of this kind sells them.</summary>
    private void reopenForMedals(Price price)
    {
        uiParam param = new uiParam().PutIntValue("Lacktype", 1).PutBoolValue("IsFromGameScene", IsFromGameScene).setValue("price", price);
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
