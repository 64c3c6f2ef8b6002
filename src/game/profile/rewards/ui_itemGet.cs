using System.Globalization;
using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// Shows what the player was given: troops and generals one per tap, then the rest in one picture. The rewards are in the
/// profile before it opens.
/// </summary>
public partial class ui_itemGet : BaseUI
{
    private const float GAP_OFFSET = 200, FadeTime = 0.25f, OpenTime = 0.25f;
    /// <summary>Lines that stand beside each other before they move together.</summary>
    private const int WideLines = 5;
    /// <summary>More lines than these begin a new row.</summary>
    private const int PerRow = 8;
    private const float RowHeight = 150;
    /// <summary>One line after the other lands on the table.</summary>
    private const float GapTime = 0.07f;

    public List<RewardItemData> m_rewardItemList = [];
    public bool isFromMedalGiftDialog, isBigReward;
    private Node m_root = null!, m_itemArea = null!, m_lineRow = null!, m_flyRow = null!;
    private Node m_bigAnimation = null!;
    private Button m_btnGet = null!;
    private ObtainedCard m_card = null!;
    private bool m_isChanging, m_isLeaving;
    /// <summary>All sums of the moment are added up, and a small one is only a card.</summary>
    private bool m_isPassing;
    private readonly List<RewardItemData> m_joined = [];
    private Action? m_joinedClosed;

    private RewardItemData first => m_rewardItemList[0];

    /// <summary>Its content stands: nothing more can join.</summary>
    public bool hasBegun { get; private set; }

    /// <summary>More that was given in the same moment.</summary>
    public void join(List<RewardItemData> lines, Action? closed)
    {
        m_joined.AddRange(lines);
        m_joinedClosed += closed;
    }

    public static ui_itemGet? showDialog(uiParam? param, int viewId = (int)View_Id.ui_itemGet) => UIManager.LoadDialg(viewId, param) as ui_itemGet;

    public static ui_itemGet? showView(int viewId = (int)View_Id.ui_itemGet) => UIManager.loadView(viewId) as ui_itemGet;

    public override void initView(uiParam? param)
    {
        hasBegun = true;
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_itemArea = m_root.Find("none")!;
        m_lineRow = m_itemArea.Find("normalPanel")!;
        m_flyRow = m_root.Find("RewardPanel")!;
        m_btnGet = m_itemArea.Find<Button>("btn_get");
        m_root.Find<Button>("anywhere").OnClick(keyBack);
        m_bigAnimation = Node.Find("Canvas/Panel/bg/sp_big")!;
        m_card = new ObtainedCard(m_itemArea);
        if (param != null)
        {
            m_rewardItemList = [.. param.getValue<List<RewardItemData>?>("rewardItems", null) ?? [], .. m_joined];
            m_isPassing = param.GetBoolValue("passing", false);
            if (m_isPassing) m_rewardItemList = RewardShow.sums(m_rewardItemList);
            if (param.haskey("fromMedalGiftDialog")) isFromMedalGiftDialog = param.GetBoolValue("fromMedalGiftDialog", false);
        }
        m_bigAnimation.Active = m_flyRow.Active = m_root.Find("light")!.Active = false;
        if (m_rewardItemList.Count == 0) keyReturn();
    }

    protected override void Start()
    {
        base.Start();
        (m_Canvas!.Layer, m_Canvas.Order) = ("Effect", 99);
        showStartValues();
        if (m_rewardItemList.Count == 0)
        {
            m_itemArea.Active = false;
            return;
        }
        isBigReward = isFromMedalGiftDialog ? m_rewardItemList.Count == 5 : isBigSum();
        if (isFromMedalGiftDialog) m_rewardItemList = [.. m_rewardItemList.OrderBy(one => one.m_rewardType != RewardType.TYPE_TROOP)];
        AudioManager.playAudio(has(RewardType.TYPE_MEDAL) ? "medal_get" : has(RewardType.TYPE_MONEY) ? "cash_get" : "item_get");
        if (isBigReward) playBigAnimation(showItems);
        else showItems();
        if (m_isPassing && m_rewardItemList is [var only] && RewardShow.isSmall(only) && !isWaitedFor) beginCard();
    }

    protected override void Update()
    {
        if (Touches.Next && IsFocusView && !m_isCard) keyBack();
    }

    public override void keyBack()
    {
        if (m_isCard || m_flyRow.Active) keyReturn();
        else m_btnGet.Click();
    }

    /// <summary>Goes on to the next troop or general, or to the rest.</summary>
    public void keyNext()
    {
        if (m_isChanging || m_isLeaving) return;
        m_rewardItemList.RemoveAt(0);
        if (m_rewardItemList.Count > 0) animChange();
        else keyReturn();
    }

    /// <summary>Closes the popup, once: every line's last flying icon asks for it.</summary>
    public void keyReturn()
    {
        if (m_isLeaving) return;
        m_isLeaving = true;
        m_root.Find("light")!.Active = false;
        fadeOut(FadeTime, m_itemArea);
        excuteDelayTime(FadeTime, () =>
        {
            m_paramSession?.GetObjectValue<Action>("closeEvent")?.Invoke();
            m_joinedClosed?.Invoke();
            UIManager.DestoryView(this);
            BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        });
    }

    private void showItems()
    {
        m_root.Find("light")!.Active = true;
        m_itemArea.Active = true;
        nextItem();
        fadeIn(OpenTime, m_itemArea);
    }

    private void nextItem()
    {
        m_btnGet.RemoveListeners();
        bool isCard = !first.isCurrency;
        m_card.setActive(isCard);
        m_lineRow.Active = !isCard;
        if (isCard && first.m_rewardType == RewardType.TYPE_TROOP) m_card.showTroop(first.m_rewardId);
        else if (isCard) m_card.showGeneral(first.m_rewardId);
        else showLines();
        m_btnGet.OnClick(isCard ? keyNext : keyGet);
    }

    private void showLines()
    {
        int count = Math.Min(m_rewardItemList.Count, m_lineRow.Children.Count), rows = (count + PerRow - 1) / PerRow;
        int perRow = (count + rows - 1) / rows;
        float gap = GAP_OFFSET * Math.Min(1, (WideLines - 1f) / Math.Max(1, perRow - 1));
        for (int i = 0; i < m_lineRow.Children.Count; i++)
        {
            Node line = m_lineRow.Children[i], fly = m_flyRow.Children[i];
            line.Active = fly.Active = i < count;
            if (i >= count) continue;
            int inRow = Math.Min(perRow, count - i / perRow * perRow);
            Vector3 place = new((i % perRow - (inRow - 1) / 2f) * gap, ((rows - 1) / 2f - i / perRow) * RowHeight, 0);
            (line.Position, fly.Position) = (place with { Y = place.Y + 20 }, place with { Y = place.Y + 40 });
            line.Scale = Vector3.Zero;
            line.ScaleTo(rows > 1 ? RowHeight / 216 : 1, OpenTime).After(Math.Min(i, PerRow) * GapTime).With(Ease.BackOut);
            RewardItemData reward = m_rewardItemList[i];
            string id = reward.m_rewardId.ToString(CultureInfo.InvariantCulture);
            line.Find<Panel>("cloth").Tint = RewardShow.clothOf(reward.m_rewardType);
            line.Find<Image>("img_icon").Picture = RewardShow.picture(reward.m_rewardType, id, reward.m_rewardNum);
            line.Find<Text>("txt_num").Content = RewardShow.name(reward.m_rewardType, id, reward.m_rewardNum);
        }
    }

    private void animChange()
    {
        m_isChanging = true;
        foreach (Visual part in m_card.parts) fade(part, 0, FadeTime);
        excuteDelayTime(FadeTime, () =>
        {
            nextItem();
            IEnumerable<Visual> lines = m_lineRow.Tree().SelectMany(node => node.GetAll<Visual>());
            foreach (Visual part in m_card.parts.Concat(lines))
            {
                part.Alpha = 0;
                fade(part, 1, FadeTime);
            }
            excuteDelayTime(FadeTime, () => m_isChanging = false);
        });
    }

    private bool has(RewardType type) => m_rewardItemList.Exists(one => one.m_rewardType == type);

    private bool isBigSum() => m_rewardItemList.Count == 1 && Offers.of(OfferKind.largeSum)
        .Any(offer => offer.m_rewardTypes[0] == first.m_rewardType && first.m_rewardNum >= offer.m_rewardNums[0]);
}
