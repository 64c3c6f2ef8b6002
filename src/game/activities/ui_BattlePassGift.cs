using SkiaSharp;

namespace Sandtable.Game;

/// <summary>The season's battle pass: a track of rewards, and the missions that lead along it.</summary>
public partial class ui_BattlePassGift : OfferDialog
{
    private const float BarTime = 0.3f;
    private static readonly SKColor m_lastDays = new(0xcf, 0x4a, 0x34);

    private Node m_pass = null!, m_gifts = null!, m_missions = null!;

    private static BattlePassGiftManager model => BattlePassGiftManager.Instance;
    private static bool hasPack => PlayerData.hasBoughtShopItem(model.GetCurBPGiftShopID());

    public static ui_BattlePassGift? showDialog(uiParam? param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_BattlePassGift;

    public override void initView(uiParam? param)
    {
        wireClose();
        model.InitBPGift();
        if (model.currentPass is not { } season)
        {
            UIManager.DestoryView(this);
            return;
        }
        m_root.Get<Panel>()!.Caption = Msg.getMsgByKey("key_seasonTitle", season.mName);
        m_pass = Templates.Make(season.mGiftPrefabPath, m_root)!;
        m_pass.Index = 0;
        m_gifts = m_pass.Find("giftBg")!;
        m_missions = m_pass.Find("missionBg")!;
        m_root.onTap("btn_Gift", () => keyTab(toMissions: false));
        m_root.onTap("btn_Mission", () => keyTab(toMissions: true));
        m_root.Find<Button>("btn_buy").OnClick(keyBuy);
        showCountDown(season);
        showDetails(season);
        buildTrack(season);
        buildMissions();
        EverySecond.run(Node, showTimeLeft);
        refresh();
        showTab(toMissions: false);
        BroadcastCenter.addListener(ConstantData.BPLEVELUP, onLevelUp);
        this.closeAtMidnight(() => UIManager.DestoryView(this));
        StartRoutine(moveToLevelSoon());
    }

    protected override void OnDestroy()
    {
        BroadcastCenter.removeListener(ConstantData.BPLEVELUP, onLevelUp);
        base.OnDestroy();
        m_paramSession?.GetObjectValue<Action>("CloseAction")?.Invoke();
    }

    protected override void onBuySuccess(int shopId)
    {
        if (shopId == model.GetCurBPGiftLeveUpShopID()) buildMissions();
        refresh();
    }

    private void onLevelUp(string name, DataBundle? bundle)
    {
        refresh();
        if (model.CurIsMaxLevel()) buildMissions();
    }

    private void keyTab(bool toMissions)
    {
        showTab(toMissions);
        if (!toMissions) moveToLevel();
    }

    private void showTab(bool toMissions)
    {
        m_gifts.Active = !toMissions;
        m_missions.Active = toMissions;
        m_root.Find<Panel>("btn_Gift").State = toMissions ? "" : "selected";
        m_root.Find<Panel>("btn_Mission").State = toMissions ? "selected" : "";
        showTip();
    }

    private void keyBuy()
    {
        if (!hasPack) buy(GameConfigData.mShopData[model.GetCurBPGiftShopID()]);
        else if (!model.CurIsMaxLevel()) buy(GameConfigData.mShopData[model.GetCurBPGiftLeveUpShopID()]);
    }

    /// <summary>Everything that follows from the level, the experience and the pack.</summary>
    private void refresh()
    {
        showExperience();
        showTrack();
        showDots();
        Node buyButton = m_root.Find("btn_buy")!, cost = m_root.Find("txt_cost")!;
        buyButton.Active = cost.Active = !(hasPack && model.CurIsMaxLevel());
        Panel face = buyButton.Get<Panel>()!;
        face.Key = hasPack ? "key_missiongiftbuy2" : "key_missiongiftbuy1";
        face.Icon = hasPack ? "upgrade" : "padlock";
        cost.Get<Text>()!.Content = Figures.price(GameConfigData.mShopData[hasPack ? model.GetCurBPGiftLeveUpShopID() : model.GetCurBPGiftShopID()].Price);
    }

    private void showDots()
    {
        m_root.Find<Panel>("btn_Gift").Marked = model.isGiftWaiting;
        m_root.Find<Panel>("btn_Mission").Marked = model.isMissionWaiting;
    }

    private void showExperience()
    {
        int level = model.GetCurLeve(), last = model.GetBattlePassMaxLeve();
        bool isFull = model.CurIsMaxLevel();
        int need = model.GetLastLevelNeedEXP(isFull ? level - 1 : level), experience = isFull ? need : model.GetCurExp();
        m_pass.Find<Text>("img_giftLevel/txt_recentLevel").Content = level.ToString();
        m_pass.Find<Text>("txt_level").Content = Msg.getMsgByKey("key_levelOf", level, last);
        showTip();
        m_pass.Find<Text>("txt_exp").Content = Msg.getMsgByKey("key_missiongiftexp", experience, need);
        Panel bar = m_pass.Find<Panel>("img_progress");
        bar.Node.StopTweens();
        bar.Node.Value(BarTime, () => bar.Share, need > 0 ? (float)experience / need : 1, share => bar.Share = share);
    }

    private void showTip() => m_pass.Find<Text>("txt_tip").Key =
        model.CurIsMaxLevel() ? "key_max" : m_missions.Active ? "key_afterBattle" : "key_missiongiftexptip";

    private void showCountDown(BattlePassData season)
    {
        DateTime now = Global.calendarTime;
        int days = (season.mEndTime - now).Days;
        Text text = m_root.Find<Text>("txt_countDown");
        string lastDay = Figures.day(season.mEndTime.AddTicks(-1));
        text.Content = days < Global.DaysWorthCounting ? Msg.getMsgByKey("key_missiongiftwillend", days) : Msg.getMsgByKey("key_seasonUntil", lastDay);
        if (days <= 7) text.Color = m_lastDays;
    }

    /// <summary>The best of the season, to be looked at.</summary>
    private void showDetails(BattlePassData season)
    {
        Node row = m_pass.Find("showDetail")!;
        for (int i = 0; i < row.Children.Count; i++)
        {
            Node slot = row.Children[i];
            slot.Active = i < season.mDetailInfo.Count;
            if (!slot.Active) continue;
            (int type, int id) = season.mDetailInfo.GetAt(i);
            RewardShow.fill(slot, (RewardType)type, id.ToString(), 1);
            int level = model.mCommonBPGiftItemDataList.Concat(model.mAdvancedBPGiftItemDataList)
                .Where(item => item.mRewardType.Zip(item.mRewardId).Contains((type, id))).Select(item => item.mLevel).FirstOrDefault();
            m_pass.Find<Text>("showLevel/level " + i).Content = level > 0 ? Msg.getMsgByKey("key_levelNumber", level) : "";
            slot.Get<Button>()!.OnClick(() => RewardShow.showDetail((RewardType)type, id.ToString()));
        }
    }
}
