namespace Sandtable.Game;

/// <summary>Base of the dialogs that sell something: they hear of every purchase as long as they live.</summary>
public abstract class OfferDialog : BaseUI
{
    private const float FadeTime = 0.2f;

    /// <summary>What the dialog shows lies below this.</summary>
    protected Node m_root = null!;

    protected override void Awake()
    {
        base.Awake();
        m_root = Node.Find("Canvas/Panel/bg")!;
    }

    protected override void Start()
    {
        base.Start();
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, hearPurchase);
        if (m_root.Find("adsTip") is { } tip) tip.Active = ShopRules.hasAdsTip;
        fadeIn(FadeTime);
    }

    protected override void OnDestroy()
    {
        BroadcastCenter.removeListener(ConstantData.BUY_SUCCESS, hearPurchase);
        base.OnDestroy();
    }

    /// <param name="shopId">−1 when something was given without a purchase.</param>
    protected virtual void onBuySuccess(int shopId) { }

    protected void wireClose(string path = "btn_close", Action? before = null) => wireClose(m_root, path, before);

    /// <summary>Goes to the store; offers for money or medals are not sold in dialogs.</summary>
    protected static void buy(ShopData item)
    {
        if (item.m_payType != PayType.TYPE_DOLLAR) return;
        AudioManager.playAudio("click_button");
        PurchaseHelper.Pay(item.m_id, item.m_sku);
    }

    /// <summary>Shows the price, and the former one if there is any.</summary>
    protected void showPrice(ShopData item, string button = "btn_buy", string former = "txt_pseudo")
    {
        m_root.Find<Panel>(button).Caption = Figures.price(item.Price);
        if (m_root.Find(former) is not { } text) return;
        text.Get<Text>()!.Content = ShopRules.formerPrice(item);
        text.Active = text.Get<Text>()!.Content != "";
    }

    /// <summary>Puts the picture of a pack below everything else in the dialog.</summary>
    protected Node makePack(string giftIcon)
    {
        Node pack = Templates.Make("Prefabs/libao/en/" + giftIcon, m_root) ?? throw new InvalidOperationException($"There is no pack \"{giftIcon}\"");
        pack.Index = 0;
        return pack;
    }

    /// <summary>Shows what a pack holds, each thing in its place. A tap tells more about it.</summary>
    protected static void fillPlaces(Node pack, ShopData item, Action<RewardType, string> tapped, string places = "btn")
    {
        for (int i = 0; pack.Find(places + i) is { } place; i++)
        {
            place.Active = i < item.m_rewardTypes.Count;
            if (!place.Active) continue;
            RewardShow.fill(place, item, i);
            (RewardType type, string id) = (item.m_rewardTypes[i], item.m_rewardIds[i]);
            if (place.Find("name") is { } label) label.Get<Text>()!.Content = RewardShow.words(type, id, item.m_rewardNums[i]);
            place.Get<Button>()!.OnClick(() => tapped(type, id));
        }
    }

    private void hearPurchase(string name, DataBundle? bundle) => onBuySuccess(bundle?.getValue("shopid", Global.invalid) ?? Global.invalid);
}
