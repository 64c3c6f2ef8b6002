using System.Numerics;
using Theme = Sandtable.Engine.Kit.Theme;

namespace Sandtable.Game;

/// <summary>The star track of a camp: stars earned in its battles open rewards, in a free row and two bought ones.</summary>
public sealed class ui_starGift : OfferDialog
{
    private const float Width = 120;

    private readonly List<Node> m_columns = [];
    private StarTrack[] m_rows = [];
    private List<StarGiftConfig> frameList = [];
    private CampType m_camp;

    private int stars => PlayerData.getAllStarNum(m_camp);

    public static ui_starGift? showDialog(uiParam? param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_starGift;

    public override void initView(uiParam? param)
    {
        wireClose();
        ShopData? offer = GameConfigData.mShopData.GetValueOrDefault(param?.GetIntValue("shopIdx", Global.invalid) ?? Global.invalid);
        m_camp = offer?.m_campType ?? Global.m_curSelectCamp; // a general of the other side leads to that side's track
        if (m_camp is not (CampType.campType_Axis or CampType.campType_Ussr))
        {
            UIManager.DestoryView(this);
            return;
        }
        m_rows = StarTrack.of(m_camp);
        frameList = StarTrack.entriesOf(m_camp);
        m_root.Get<Panel>()!.Key = m_camp == CampType.campType_Axis ? "key_starGiftGerman" : "key_starGiftAllies";
        int last = frameList.Count > 0 ? frameList[^1].m_needStarNum : 0;
        m_root.Find<Text>("txt_star").Content = Figures.outOf(stars, last);
        m_root.Find<Panel>("img_progress").Share = stars < last ? (float)stars / last : 1;
        foreach (StarTrack row in m_rows.Skip(1)) initBuy(row);
        Node content = m_root.Find("scroll/Content")!;
        for (int i = 0; i < frameList.Count; i++) m_columns.Add(makeColumn(content, i));
        content.UseBox().Size = content.UseBox().Size with { X = Width * frameList.Count };
        refresh();
    }

    protected override void onBuySuccess(int shopId) => refresh();

    protected override void OnDestroy()
    {
        base.OnDestroy();
        m_paramSession?.GetObjectValue<Action>("CloseAction")?.Invoke();
    }

    private void initBuy(StarTrack row)
    {
        ShopData item = row.pass!;
        Node button = m_root.Find("buy_content/" + row.name)!;
        button.Get<Panel>()!.Caption = Figures.price(item.Price);
        button.Get<Button>()!.OnClick(() => buy(item));
    }

    private Node makeColumn(Node content, int index)
    {
        Node column = Templates.Make("Prefabs/Item/starGiftItem", content)!;
        column.UseBox().Position = new Vector2(Width * index, 0);
        column.Find<Text>("txt_starnum").Content = frameList[index].m_needStarNum.ToString();
        foreach (StarTrack row in m_rows)
        {
            (RewardType type, string id, int count) = row.rewardOf(frameList[index]);
            RewardShow.fill(column.Find(row.name + "/reward")!, type, id, count);
            column.Find<Button>(row.name).OnClick(() => keyNode(row, index));
        }
        return column;
    }

    private void refresh()
    {
        foreach (StarTrack row in m_rows.Skip(1)) m_root.Find("buy_content/" + row.name)!.Active = !row.isBought;
        for (int i = 0; i < m_columns.Count; i++)
        {
            bool isReached = stars >= frameList[i].m_needStarNum;
            m_columns[i].Find<Panel>("mark").State = isReached ? "selected" : "";
            m_columns[i].Find<Text>("txt_starnum").Color = isReached ? Theme.DarkOnAmber : Theme.Text;
            foreach (StarTrack row in m_rows)
            {
                Node cell = m_columns[i].Find(row.name)!;
                bool isClaimed = row.isClaimed(i), isLocked = !isReached || !row.isBought;
                cell.Find<Panel>("card").State = isClaimed ? "disabled" : isLocked ? "" : "selected";
                cell.Find("img_get")!.Active = isClaimed;
                cell.Find("img_lock")!.Active = isLocked && !isClaimed;
                cell.Get<Button>()!.Interactable = !isClaimed;
                RewardShow.grey(cell.Find("reward")!, isClaimed);
            }
        }
    }

    private void keyNode(StarTrack row, int column)
    {
        StarGiftConfig entry = frameList[column];
        (RewardType type, string id, int count) reward = row.rewardOf(entry);
        bool isReached = stars >= entry.m_needStarNum;
        if (row.isClaimed(column)) return;
        if (isReached && row.isBought)
        {
            row.claim(column);
            refresh();
            Gift.give([reward]);
            BroadcastCenter.BoradCast(ConstantData.REFRESH_REDDOT);
        }
        else if (!RewardShow.showDetail(reward.type, reward.id))
        {
            if (isReached) tell("key_activeGiftFirst");
            else tell("key_starUnlockTip", entry.m_needStarNum);
        }
    }
}
