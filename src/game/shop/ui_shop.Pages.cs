using System.Numerics;

namespace Sandtable.Game;

public partial class ui_shop
{
    private static readonly Vector2 m_cell = new(241, 300), m_gap = new(14, 16);

    public readonly Dictionary<ShopPage, List<int>> m_pageDataDic = [];
    /// <summary>They waited when the shop was opened and stand first: nobody searches for a gift, nor for where it was.</summary>
    private readonly HashSet<int> m_gifts = [];
    /// <summary>Runs on the card of a newcomers' offer.</summary>
    private Panel? freshtimetxt;

    private void initPages()
    {
        if (GameDate.tryParse(PlayerData.SevenDaystime, out DateTime end) && end <= Clock.Now) PlayerData.IsShowStarGiftIcon = true;
        m_pageDataDic.Clear();
        foreach (ShopData item in GameConfigData.mShopData.Values)
        {
            if (item.m_pageIdx < 0) continue;
            if (!m_pageDataDic.TryGetValue((ShopPage)item.m_pageIdx, out List<int>? page)) m_pageDataDic[(ShopPage)item.m_pageIdx] = page = [];
            if ((int)item.m_campType == Global.invalid || item.m_campType == Global.m_curSelectCamp) page.Add(item.m_id);
        }
        foreach ((ShopPage page, List<int> ids) in m_pageDataDic) m_pageDataDic[page] = [.. ids.Order(new CComparerShop())];
    }

    private void updateRightPanel()
    {
        Node content = m_rightPanel.Find("Content")!;
        content.DestroyChildren();
        freshtimetxt = null;
        List<ShopData> items = [.. (m_pageDataDic.GetValueOrDefault((ShopPage)curSelectPageIdx) ?? []).Where(isOffered)
            .Select(id => GameConfigData.mShopData[id]).OrderByDescending(item => m_gifts.Contains(item.m_id))];
        ShopPurchase purchase = new(this) { lackOfMedals = _ => keyPage((int)ShopPage.page_medal) };
        int columns = Math.Max(2, (int)((content.UseBox().Actual.X + m_gap.X) / (m_cell.X + m_gap.X)));
        List<(int column, int row)> places = ShopRules.places(columns, items.Select(item => item.m_style == ShopStyle.type_big ? 2 : 1));
        for (int i = 0; i < items.Count; i++)
        {
            ShopCell cell = new(items[i], content, purchase);
            Box box = cell.node.UseBox();
            box.AnchorMin = box.AnchorMax = box.Pivot = new Vector2(0, 1);
            box.Position = new Vector2(places[i].column, -places[i].row) * (m_cell + m_gap) + new Vector2(2, -2);
            keepDot(cell, items[i]);
            if (items[i].m_kind == OfferKind.firstWeek) freshtimetxt = cell.node.Find<Panel>("img_icon/img_limitBg");
        }
        int rows = places.Count == 0 ? 0 : places.Max(place => place.row) + 1;
        content.UseBox().Size = new Vector2(0, rows * (m_cell.Y + m_gap.Y) - m_gap.Y + 4);
        showTimeLeft();
    }

    private void keepDot(ShopCell cell, ShopData item)
    {
        cell.showDot(hasDot(item));
        cell.closed = () =>
        {
            cell.showDot(hasDot(item));
            refreshDots();
        };
    }

    /// <summary>Something can be taken for nothing, or the daily gift has not been looked at.</summary>
    private static bool hasDot(ShopData item) => item.mIsDailyGift ? DailyGiftManager.Instance.isGiftNew : ShopDialogs.isWaiting(item);

    private static bool isOffered(int id)
    {
        if (Offers.kindOf(id) == OfferKind.freeChest) return ShopDialogs.isWaiting(GameConfigData.mShopData[id]);
        if (Offers.kindOf(id) == OfferKind.firstWeek) return !PlayerData.IsShowStarGiftIcon;
        if (BattlePassGiftManager.Instance.IsBPGiftShopID(id)) return !BattlePassGiftManager.Instance.IsBPOverTime(id);
        return !GameConfigData.mShopData[id].mIsDailyGift || id == DailyGiftManager.Instance.todayGiftId;
    }

    private void showTimeLeft()
    {
        if (PlayerData.IsShowStarGiftIcon || !freshtimetxt.IsAlive()) return;
        string text = GameDate.tryParse(PlayerData.SevenDaystime, out DateTime end) ? ShopRules.timeFormat(end - Clock.Now) : "";
        freshtimetxt.Caption = text;
        freshtimetxt.Node.Active = text != "";
    }
}
