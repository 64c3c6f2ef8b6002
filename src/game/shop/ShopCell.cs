using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>The card of one offer, the same in the shop and in its small sisters.</summary>
internal sealed class ShopCell
{
    private static readonly SKColor m_soldCloth = new(0x44, 0x48, 0x48);
    private const float FormerWidth = 70;

    public readonly Node node;
    /// <summary>What lies behind the offer was open, and perhaps taken.</summary>
    public Action? closed;
    private readonly ShopData m_item;
    private readonly Node m_icon;
    private readonly Panel m_buy;

    public ShopCell(ShopData item, Node parent, ShopPurchase purchase)
    {
        m_item = item;
        node = Templates.Make(item.m_style == ShopStyle.type_big ? "Prefabs/Item/giftBigItem" : "Prefabs/Item/shopItem", parent)!;
        m_icon = node.Find("img_icon")!;
        m_buy = node.Find<Panel>("btn_buy");
        showPicture();
        showSoldOut();
        showWords();
        showPrice();
        m_buy.Get<Button>()!.OnClick(() => purchase.keyBuy(item, tellClosed));
        m_icon.Get<Button>()!.OnClick(() =>
        {
            if (!ShopDialogs.has(item)) return;
            AudioManager.playAudio("click_button");
            ShopDialogs.open(item, tellClosed);
        });
    }

    private bool isBig => m_item.m_style == ShopStyle.type_big;
    private bool isSoldOut => Global.hasLimitShopItem(m_item);

    /// <summary>The season's second row still has its dialog to open when it is bought.</summary>
    private bool isOwnedRow => BattlePassGiftManager.Instance.IsBPGiftShopID(m_item.m_id) && PlayerData.hasBoughtShopItem(m_item.m_id);

    public void showDot(bool isShown)
    {
        if (node.IsAlive()) m_icon.Find("img_red")!.Active = isShown;
    }

    private void tellClosed() => closed?.Invoke();

    private void showPicture()
    {
        RewardType kind = m_item.m_rewardTypes.FirstOrDefault(RewardType.TYPE_NONE);
        Image picture = m_icon.Find<Image>("picture");
        picture.Picture = "UI/common/shop/" + m_item.m_icon;
        picture.Grey = isSoldOut;
        if (isBig)
        {
            bool isUssr = (m_item.m_campType is CampType.campType_Axis or CampType.campType_Ussr
                ? m_item.m_campType : Global.m_curSelectCamp) == CampType.campType_Ussr;
            m_icon.Find<Image>("back").Picture = isUssr ? "backdrops/offer-ussr" : "backdrops/offer-axis";
            m_icon.Find<Image>("back").Grey = isSoldOut;
            m_icon.Find("supplies")!.Active = !isSoldOut && m_item.m_rewardTypes.TrueForAll(one => one is RewardType.TYPE_MONEY or RewardType.TYPE_MEDAL);
            if (!isSoldOut && m_item.m_kind == OfferKind.weeklyPass) node.Find<Panel>("card").State = "selected";
            return;
        }
        m_icon.Find<Panel>("back").Tint = isSoldOut ? m_soldCloth : RewardShow.clothOf(kind);
    }

    /// <summary>The mark covers the picture and takes its tap, except over a track: its rewards are still to be fetched.</summary>
    private void showSoldOut()
    {
        bool isMarked = isSoldOut && m_item.m_kind != OfferKind.honour;
        m_icon.Find("img_soldout")!.Active = isMarked || isOwnedRow;
        m_icon.Find("img_hasbuy")!.Active = isMarked && m_item.m_kind != OfferKind.silverTrack;
    }

    private void showWords()
    {
        Text name = node.FindDeep("txt_name")!.Get<Text>()!, about = node.FindDeep("txt_des")!.Get<Text>()!;
        name.Content = isBig ? m_item.m_name.InCapitals() : ShopRules.nameOf(m_item);
        string instead = isSoldOut ? "" : RewardShow.insteadText(m_item);
        bool tellsContents = !isBig && m_item.m_rewardTypes.Count > 1
            && (!ShopDialogs.hasOwn(m_item) || m_item.mIsDailyGift || m_item.m_slaveID != Global.invalid);
        about.Content = instead != "" ? instead : !tellsContents ? m_item.m_des
            : Figures.list(ShopRules.goods(m_item).Select(one => RewardShow.words(one.type, one.id, one.count)));
        Panel off = m_icon.Find<Panel>("img_off");
        if (PlayerData.isDoubleShopItem(m_item.m_id) && m_item.m_rewardTypes.IndexOf(RewardType.TYPE_MEDAL) is >= 0 and int medals)
            about.Content = Msg.getMsgByKey("key_firstDouble", Figures.number(m_item.m_rewardNums[medals]));
        else if (ShopRules.discount(m_item) is > 0 and int percent) off.Caption = Figures.change(-percent);
        off.Node.Active = off.Caption != "" && !isSoldOut;
        if (!isBig) return;
        Node lines = m_icon.Find("rewards")!;
        for (int i = 0; i < lines.Children.Count; i++)
        {
            Node line = lines.Children[i];
            line.Active = i < m_item.m_rewardTypes.Count;
            if (!line.Active) continue;
            line.Find<Image>("img").Picture = RewardShow.picture(m_item.m_rewardTypes[i], m_item.m_rewardIds[i], m_item.m_rewardNums[i]);
            line.Find<Text>("text").Content = RewardShow.words(m_item.m_rewardTypes[i], m_item.m_rewardIds[i], m_item.m_rewardNums[i]);
        }
        node.Find("txt_note")!.Active = m_item.m_kind == OfferKind.weeklyPass;
        node.Find<Text>("txt_note").Key = PlayerData.m_isVip ? "key_passRuns" : "key_startsToday";
    }

    private void showPrice()
    {
        Node former = node.Find("txt_pseudo")!;
        if (isSoldOut)
        {
            m_buy.Key = "key_purchased";
            m_buy.Get<Button>()!.Interactable = false;
            return;
        }
        if (m_item.m_kind == OfferKind.freeChest)
        {
            (m_buy.Key, m_buy.Style) = ("key_free", "good");
            return;
        }
        if (ShopDialogs.hasOwn(m_item))
        {
            m_buy.Key = "key_MoreInfo";
            if (isOwnedRow || Subscription.of(m_item)?.isActive == true) return;
            string price = Figures.price(m_item.Price);
            (m_buy.Price, m_buy.PriceIcon) = (m_item.m_slaveID == Global.invalid ? price : Msg.getMsgByKey("key_fromPrice", price), "");
            return;
        }
        if (m_item.m_payType != PayType.TYPE_DOLLAR)
        {
            m_buy.Caption = Figures.number(m_item.Price);
            m_buy.Icon = m_item.m_payType == PayType.TYPE_MONEY ? "coins" : "medal";
            return;
        }
        m_buy.Caption = Figures.price(m_item.Price);
        former.Get<Text>()!.Content = ShopRules.formerPrice(m_item);
        former.Active = former.Get<Text>()!.Content != "";
        if (!former.Active || isBig) return;
        m_buy.Node.UseBox().Size -= new Vector2(FormerWidth, 0);
        m_buy.Node.UseBox().Position += new Vector2(FormerWidth / 2, 0);
    }
}
