using System.Globalization;

namespace Sandtable.Game;

/// <summary>Prices, order and places of the offers.</summary>
public static class ShopRules
{
    /// <summary>What the offer used to cost, or nothing.</summary>
    public static string formerPrice(ShopData item) =>
        int.TryParse(item.m_pseudoPrice, NumberStyles.Integer, CultureInfo.InvariantCulture, out int former) && former > 0 ? Figures.price(former) : "";

    /// <summary>Percent below the former price; 0 without one.</summary>
    public static int discount(ShopData item) =>
        int.TryParse(item.m_pseudoPrice, NumberStyles.Integer, CultureInfo.InvariantCulture, out int former) && former > item.Price
            ? 100 - item.Price * 100 / former : 0;

    /// <summary>What buying it now brings: the first purchase of some sums brings twice as much.</summary>
    public static IEnumerable<(RewardType type, string id, int count)> goods(ShopData item)
    {
        int times = PlayerData.isDoubleShopItem(item.m_id) ? 2 : 1;
        return RewardShow.of(item).Select(one => one with { count = one.count * times });
    }

    /// <summary>This very offer may not be sold again: not today, not this month, or never.</summary>
    public static bool isSoldOut(ShopData item)
    {
        if (item.m_kind == OfferKind.honour) return item.m_limitBuy && Global.HasBoughtHonorGift();
        if (item.mIsDailyGift) return !DailyGiftManager.Instance.CanBuyGift();
        bool isSoldOnce = item.m_limitBuy || BattlePassGiftManager.Instance.IsBPGiftShopID(item.m_id);
        return isSoldOnce && PlayerData.hasBoughtShopItem(item.m_id);
    }

    /// <summary>A sum is called what it brings now, wherever it is offered, and chests by the medals that come with them, too.</summary>
    public static string nameOf(ShopData item)
    {
        if (!PlayerData.isDoubleShopItem(item.m_id) && item.m_chests == 0 && item.m_kind != OfferKind.freeChest) return item.m_name;
        string brings = Figures.list(goods(item).Select(one => RewardShow.words(one.type, one.id, one.count)));
        return item.m_chests == 0 ? brings : $"{item.m_name} {("+ " + brings).Replace(' ', '\u00a0')}";
    }

    /// <summary>The time left for an offer: "2 DAY", "03:05", and nothing under a minute.</summary>
    public static string timeFormat(TimeSpan time) =>
        time.TotalDays >= 1 ? Msg.getMsgByKey("key_offerDays", (int)time.TotalDays) : time.TotalMinutes >= 1 ? $"{time.Hours:00}:{time.Minutes:00}" : "";

    /// <summary>Whoever has bought nothing for a week is told what passes do about films.</summary>
    public static bool hasAdsTip => Clock.Now > PlayerData.mLastPurchasTime.AddDays(7) && !PlayerData.isBuyMonthlyCard() && !PlayerData.m_isVip;

    /// <summary>Sets cards of one or two columns into rows. A small card may fill a gap that a wide one has left.</summary>
    public static List<(int column, int row)> places(int columns, IEnumerable<int> widths)
    {
        List<bool[]> rows = [];
        List<(int, int)> found = [];
        foreach (int width in widths)
        {
            int wide = Math.Min(width, columns);
            for (int row = 0, column = 0; ; column++)
            {
                if (column + wide > columns) (row, column) = (row + 1, 0);
                if (row == rows.Count) rows.Add(new bool[columns]);
                if (rows[row].AsSpan(column, wide).Contains(true)) continue;
                rows[row].AsSpan(column, wide).Fill(true);
                found.Add((column, row));
                break;
            }
        }
        return found;
    }
}

/// <summary>What can still be bought comes first, then what the table puts first.</summary>
public sealed class CComparerShop : IComparer<int>
{
    public int Compare(int x, int y)
    {
        ShopData left = GameConfigData.mShopData[x], right = GameConfigData.mShopData[y];
        int sold = Global.hasLimitShopItem(left).CompareTo(Global.hasLimitShopItem(right));
        return sold != 0 ? sold : left.m_sort.CompareTo(right.m_sort);
    }
}

public static partial class Global
{
    /// <summary>What ends later than this needs no countdown: nobody has to hurry.</summary>
    internal const int DaysWorthCounting = 100;

    /// <summary>Whether an offer's card shows it as sold out. The cards of a star track, a season and a pair stand for more than one offer.</summary>
    public static bool hasLimitShopItem(ShopData sd)
    {
        if (sd.m_kind == OfferKind.silverTrack && PlayerData.hasBought(OfferKind.goldTrack, sd.m_campType)) return true;
        if (BattlePassGiftManager.Instance.IsBPGiftShopID(sd.m_id)) return false;
        if (sd.m_slaveID == invalid) return ShopRules.isSoldOut(sd);
        return PlayerData.hasBoughtShopItem(sd.m_id) && PlayerData.hasBoughtShopItem(sd.m_slaveID);
    }
}
