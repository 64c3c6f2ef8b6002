namespace Sandtable.Game;

/// <summary>A dialog with one or two passes.</summary>
public abstract class PassDialog : OfferDialog
{
    private readonly List<(Subscription pass, SubscriptionBlock block)> m_blocks = [];

    private protected void addBlock(string path, Subscription pass, Action<List<RewardItemData>>? claimed = null) =>
        m_blocks.Add((pass, new SubscriptionBlock(m_root.Find(path)!, pass, () => buy(pass.item), claimed)));

    protected override void onBuySuccess(int shopId)
    {
        foreach ((Subscription pass, SubscriptionBlock block) in m_blocks)
            if (pass.item.m_id == shopId) block.refresh();
    }
}

/// <summary>The weekly pass and the monthly card beside each other.</summary>
public sealed class ui_vipsvipDialog : PassDialog
{
    public static ui_vipsvipDialog? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_vipsvipDialog;

    public override void initView(uiParam? param)
    {
        addBlock("vip", Subscription.weekly);
        addBlock("svip", Subscription.monthly);
        wireClose();
    }
}

/// <summary>The monthly card alone. It stays open until today's reward is taken.</summary>
public sealed class ui_MonthlyCard : PassDialog
{
    public static ui_MonthlyCard? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_MonthlyCard;

    public override void initView(uiParam? param)
    {
        addBlock("card", Subscription.monthly);
        m_root.Find<Button>("btn_close").OnClick(() =>
        {
            if (Subscription.monthly.isClaimable) return;
            AudioManager.playAudio("click_off");
            UIManager.DestoryView(this);
        });
    }
}

/// <summary>The pass that doubles experience in battle.</summary>
public sealed class ui_LevelVipDialog : PassDialog
{
    public static ui_LevelVipDialog? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_LevelVipDialog;

    public override void initView(uiParam? param)
    {
        bool isAxis = Global.m_curSelectCamp == CampType.campType_Axis;
        Panel general = m_root.Find<Panel>("Img_general");
        general.Icon = "UI/common/shop/" + (isAxis ? "libao_levelvip_de" : "libao_levelvip_su");
        general.Count = isAxis ? 0 : 2;
        addBlock("card", Subscription.level);
        wireClose("btn_exit", () => BroadcastCenter.BoradCast(ConstantData.REFRESH_REDDOT));
    }
}

/// <summary>The weekly pass alone; it closes with the purchase or the claim.</summary>
public sealed class ui_weekvipDialog : PassDialog
{
    private Action? m_closeEvent, m_isShow, m_refreshRedDot;

    public static ui_weekvipDialog? showDialog(uiParam? param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_weekvipDialog;

    public override void initView(uiParam? param)
    {
        m_closeEvent = param?.GetObjectValue<Action>("closeEvent");
        m_isShow = param?.GetObjectValue<Action>("isShow");
        m_refreshRedDot = param?.GetObjectValue<Action>("RefreshRedDot");
        m_Canvas!.Layer = "Effect";
        addBlock("card", Subscription.weekly, claimed);
        wireClose();
    }

    protected override void onBuySuccess(int shopId)
    {
        m_closeEvent?.Invoke();
        UIManager.DestoryView(this);
    }

    protected override void OnDestroy()
    {
        m_isShow?.Invoke();
        m_refreshRedDot?.Invoke();
        base.OnDestroy();
    }

    private void claimed(List<RewardItemData> rewards)
    {
        UIManager.DestoryView(this);
        RewardShow.popup(rewards, m_closeEvent);
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
    }
}
