using System.Globalization;

namespace Sandtable.Game;

/// <summary>Chests to buy and to open, with a list of what may be in them and how likely that is.</summary>
public sealed class ui_MedalGiftDialog : OfferDialog
{
    private const float PackGap = 12;

    private Text m_number = null!;
    private int mOldChestNum;

    private static ShopData free => Offers.the(OfferKind.freeChest);
    private static int chests => PlayerData.mMedalGifts.Count;

    public static ui_MedalGiftDialog? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_MedalGiftDialog;

    public override void initView(uiParam? param)
    {
        m_number = m_root.Find<Text>("Tex_chestNum");
        wireClose();
        foreach (ShopData offer in GameConfigData.mShopData.Values.Where(one => one.m_chests > 0))
        {
            Node pack = m_root.Find("packs/pack" + offer.m_chests)!;
            pack.Find<Text>("txt_name").Content = ShopRules.nameOf(offer);
            pack.Find<Panel>("Btn_buy").Caption = Figures.price(offer.Price);
            pack.Find<Button>("Btn_buy").OnClick(() => buy(offer));
        }
        m_root.Find<Text>("packs/free/txt_name").Content = RewardShow.words(free.m_rewardTypes[0], "-1", free.m_rewardNums[0]);
        m_root.onTap("packs/free/Btn_buy", takeFree);
        m_root.onTap("Btn_openchestx1", () => open(1));
        m_root.onTap("Btn_openchestx5", () => open(5));
        showPrizes();
        refresh();
    }

    protected override void onBuySuccess(int shopId) => refresh();

    protected override void OnDestroy()
    {
        Global.isShowCoin = false;
        base.OnDestroy();
        m_paramSession?.GetObjectValue<Action>("CloseAction")?.Invoke();
    }

    private void refresh()
    {
        Node packs = m_root.Find("packs")!;
        packs.Find("free")!.Active = PlayerData.mIsHadBuyFreeMedalGift == 0;
        float height = packs.UseBox().Actual.Y, count = packs.Children.Count(one => one.Active);
        foreach (Node pack in packs.Children) pack.UseBox().Size = pack.UseBox().Size with { Y = (height + PackGap) / count - PackGap };
        m_root.Find<Button>("Btn_openchestx1").Interactable = chests >= 1;
        m_root.Find<Button>("Btn_openchestx5").Interactable = chests >= 5;
        m_number.Node.StopTweens();
        if (chests > mOldChestNum && mOldChestNum >= 0)
        {
            float shown = mOldChestNum;
            m_number.Node.Value((chests - mOldChestNum) * 0.05f, () => shown, chests, value => m_number.Content = Figures.times((int)(shown = value)));
        }
        else m_number.Content = Figures.times(chests);
        mOldChestNum = chests;
    }

    private void takeFree()
    {
        ShopPurchase.takeFree(free);
        refresh();
    }

    private void open(int count)
    {
        if (chests < count) return;
        AudioManager.playAudio(count > 1 ? "openbox2" : "openbox");
        List<(RewardType, string, int)> prizes = [];
        for (; count > 0; count--)
        {
            MedalPackChestItem prize = GameConfigData.mMedalPackChest[PlayerData.mMedalGifts.Dequeue()];
            string id = prize.mType switch { RewardType.TYPE_GENERAL => $"{prize.mRewardId}", RewardType.TYPE_TROOP => $"{prize.mRewardId}|{prize.mRewardId}",
                _ => "-1" };
            prizes.Add((prize.mType, id, prize.mType is RewardType.TYPE_GENERAL or RewardType.TYPE_TROOP ? 1 : prize.mRewardNum));
        }
        List<RewardItemData> rewards = Gift.grant(prizes);
        refresh();
        ui_itemGet.showDialog(new uiParam().setValue("rewardItems", rewards).PutBoolValue("fromMedalGiftDialog", true));
    }

    private void showPrizes()
    {
        Node list = m_root.Find("Emp_rewardshow/Content")!;
        foreach (MedalPackChestItem prize in GameConfigData.mMedalPackChest.Values.OrderBy(one => one.mRank))
        {
            Node row = Templates.Make("Prefabs/Item/chestPrize", list)!;
            string id = prize.mRewardId.ToString(CultureInfo.InvariantCulture);
            RewardShow.fill(row.Find("reward")!, prize.mType, id, prize.mRewardNum);
            row.Find<Text>("Tex_name").Content = prize.mName;
            row.Find<Text>("txt_rate").Content = Figures.percent(MedalChests.chanceOf(prize));
            row.Find<Panel>("card").State = prize.mRank == 1 ? "selected" : "";
            row.Get<Button>()!.OnClick(() => RewardShow.showDetail(prize.mType, id));
        }
    }
}
