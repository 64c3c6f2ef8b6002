using System.Numerics;

namespace Sandtable.Game;

/// <summary>One pack before it is bought: what is in it, or how strong its troop is.</summary>
public class ui_giftDialog : OfferDialog
{
    private const float GAP_OFFSET = 130;

    private ShopData? m_item;
    private Vector3 targetPos;
    private bool isPopManagerPop;
    private event Action? closeEvent;

    public static ui_giftDialog? showDialog(uiParam param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_giftDialog;

    public override void initView(uiParam? param)
    {
        param ??= new uiParam();
        if (!GameConfigData.mShopData.TryGetValue(param.GetIntValue("shopIdx", Global.invalid), out m_item))
        {
            UIManager.DestoryView(this);
            return;
        }
        targetPos = param.getValue("targetPos", Vector3.Zero);
        isPopManagerPop = param.GetBoolValue("isPopMangerPop", false);
        closeEvent += param.GetObjectValue<Action>("closeEvent");
        m_root.onTap("btn_close", keyExit, "click_off");
        m_root.Find<Button>("btn_buy").OnClick(keyBuy);
        string instead = RewardShow.insteadText(m_item);
        m_root.Find<Text>("txt_des").Content = instead == "" ? m_item.m_des : instead;
        showPrice(m_item);
        placeButtons(param.GetBoolValue("showAddTroop", false));
        showContent(param.GetBoolValue("isTroop", false) ? param.GetIntValue("troopId", Global.invalid) : null);
        if (m_item.m_kind == OfferKind.weeklyPass && PlayerData.m_isVip) m_root.Find("txt_pseudo")!.Active = m_root.Find("btn_buy")!.Active = false;
        GiftReports.opened(m_item, isPopManagerPop);
    }

    protected override void onBuySuccess(int shopId)
    {
        closeEvent?.Invoke();
        UIManager.DestoryView(this);
    }

    protected override void OnDestroy()
    {
        if (m_item != null) GiftReports.closed(m_item, isPopManagerPop);
        base.OnDestroy();
    }

    private void keyBuy()
    {
        GiftReports.bought(m_item!, isPopManagerPop);
        buy(m_item!);
    }

    private void keyExit()
    {
        swallowTouches();
        bool isFlying = targetPos != Vector3.Zero;
        if (isFlying) m_root.MoveInWorldTo(targetPos, 0.5f);
        m_root.ScaleTo(0, isFlying ? 0.5f : 0.3f).OnComplete(() =>
        {
            closeEvent?.Invoke();
            UIManager.DestoryView(this);
        });
    }

    /// <summary>A second button leads to troops that can be had in exchange for others.</summary>
    private void placeButtons(bool showsAddTroop)
    {
        Node add = m_root.Find("btn_getTroop")!, buy = m_root.Find("btn_buy")!;
        add.Active = showsAddTroop;
        if (!showsAddTroop) return;
        buy.Position = buy.Position with { X = -GAP_OFFSET };
        add.Position = add.Position with { X = GAP_OFFSET };
        add.Get<Button>()!.OnClick(() =>
        {
            m_root.ScaleTo(0, 0.3f).OnComplete(() => UIManager.DestoryView(this));
            UIManager.LoadDialg(View_Id.ui_changeTroop, new uiParam().PutIntValue("troopId", Global.invalid));
        });
    }

    private void showContent(int? previewedTroop)
    {
        ShopData item = m_item!;
        Node card = m_root.Find("troopPanel")!;
        m_root.Get<Panel>()!.Caption = item.m_name;
        bool isOneTroop = item.m_rewardTypes is [RewardType.TYPE_TROOP];
        card.Active = previewedTroop != null || isOneTroop && item.TroopShowStyle != TroopShowStyle.type_bigPicture;
        if (card.Active)
        {
            showTroop(card, previewedTroop ?? RewardShow.idOf(item.m_rewardIds[0]));
            if (previewedTroop == null) return;
            m_root.Find("txt_pseudo")!.Active = m_root.Find("btn_buy")!.Active = m_root.Find("txt_des")!.Active = false;
        }
        else if (isOneTroop) makePack(item.m_giftIcon).GetBelow<ShopTroopLiBaoShow>()!._shopData = item;
        else fillPlaces(makePack(item.m_giftIcon), item, (type, id) => preview(item, type, id));
    }

    private void showTroop(Node card, int unitId)
    {
        PiecesConfig unit = GameConfigData.mPiecesConfig[unitId];
        m_root.Get<Panel>()!.Caption = unit.mName;
        card.Find<Image>("img_icon_b").Picture = unit.largePicture;
        bool flies = GameConfigData.isPieceTypeOf(unit.mType, pieces_type.pieces_type_air);
        card.Find<Image>("bg1").Picture = "UI/common/shop/troopinfo_" + (flies ? "sky_bg" : "ground_bg");
        PackUnit.show(card.Find("panel_ability")!, unitId);
    }

    private static void preview(ShopData item, RewardType type, string id)
    {
        if (type != RewardType.TYPE_TROOP)
        {
            RewardShow.showDetail(type, id);
            return;
        }
        AudioManager.playAudio("click_button");
        showDialog(new uiParam().PutIntValue("shopIdx", item.m_id).PutBoolValue("isTroop", true).PutIntValue("troopId", RewardShow.idOf(id)),
            (int)View_Id.ui_giftDialog);
    }
}
