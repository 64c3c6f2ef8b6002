/*
 * Reads what the player can buy or be given: shop offers, medals, daily and monthly rewards, star
 * gifts, medal chests and gift codes. The readers share one pattern: clear the table, walk the
 * rows of one file, build a record and store it through TableRow.add, which throws on a repeated
 * key. Because clearing comes first, a reading that fails leaves the rows before the bad one in
 * the table. ParserShopData leaves the record itself to readShopItem, as its price depends on the
 * kind of payment. ParserMedalData also feeds the shared list GameConfigData.mMedalIds.
 */
namespace Sandtable.Game;

public static partial class GameXmlLoader
{
    public static void ParserShopData(OrderedDictionary<int, ShopData> table)
    {
        table.Clear();
        foreach (TableRow row in translatedRows("shop", "Shop", "Info"))
        {
            // The offer is read in full before it is stored, so a row with a bad value never
            // reaches the table.
            ShopData item = readShopItem(row);
            row.add(table, item.m_id, item);
        }
    }

    /// <summary>The list of emblems to draw from is only added to: a reading that fails leaves it whole.</summary>
    public static void ParserMedalData(OrderedDictionary<int, MedalData> table)
    {
        table.Clear();
        foreach (TableRow row in rows("medal", "Medal", "Item"))
        {
            MedalData medal = new()
            {
                m_id = row.integer("id"),
                m_des = row.text("des"),
                m_type = row.integer("type"),
                m_icon = row.text("icon"),
            };
            row.add(table, medal.m_id, medal);
            // Only medals of type 1 join the list. The list is not cleared with the table, so
            // without the Contains test a second reading would enter each id twice; an id that has
            // left the file stays in the list until something else removes it.
            if (medal.m_type == 1 && !GameConfigData.mMedalIds.Contains(medal.m_id)) GameConfigData.mMedalIds.Add(medal.m_id);
        }
    }

    public static void ParserDailyRewardData(OrderedDictionary<int, DailyRewardGroupData> table)
    {
        table.Clear();
        foreach (TableRow row in rows("dailyReward", "Reward", "Group"))
        {
            DailyRewardGroupData group = new() { m_groupId = row.integer("groupId"), m_groupName = row.text("groupName") };
            // Rewards keep the order of the file and go into a plain list, so unlike group ids
            // their ids may repeat without an error.
            foreach (TableRow day in row.children("Item"))
                group.m_itemList.Add(new DailyRewardItemData
                {
                    m_id = day.integer("id"),
                    m_name = day.text("name"),
                    m_rewardType = (RewardType)day.integer("rewardType"),
                    m_rewardId = day.text("rewardId"),
                    m_rewardNum = day.integer("rewardNum"),
                    m_icon = day.text("icon"),
                    m_quality = day.integer("quality"),
                });
            row.add(table, group.m_groupId, group);
        }
    }

    public static void ParserMonthlyCardRewardData(OrderedDictionary<int, MonthlyCardRewardItemData> table)
    {
        table.Clear();
        // Type, id and amount of the reward are kept as text and may be empty; a wrong number in
        // them does not show up here, while a bad id or quality stops the reading.
        foreach (TableRow row in translatedRows("MonthReward", "month", "Item"))
            row.add(table, row.integer("id"), new MonthlyCardRewardItemData
            {
                m_id = row.integer("id"),
                m_name = row.text("name"),
                m_rewardType = row.text("rewardType"),
                m_rewardid = row.text("rewardId"),
                m_rewardnum = row.text("rewardNum"),
                m_IconPath = row.text("icon"),
                m_quality = row.integer("quality"),
            });
    }

    public static void ParserStarGift(OrderedDictionary<int, StarGiftConfig> table)
    {
        table.Clear();
        // Each row carries one free and two paid rewards. The types and amounts must be whole
        // numbers even for a reward that is not wanted, because an empty value fails; only ids and
        // the icon may be empty text.
        foreach (TableRow row in rows("starGift", "starGift", "Info"))
            row.add(table, row.integer("ID"), new StarGiftConfig
            {
                m_id = row.integer("ID"),
                m_camp = row.integer("camp"),
                m_needStarNum = row.integer("starNum"),
                m_freeType = (RewardType)row.integer("freeRewardType"),
                m_freeId = row.text("freeRewardId"),
                m_freeNum = row.integer("freeRewardNum"),
                m_freeIcon = row.text("freeRewardIcon"),
                m_payType = (RewardType)row.integer("payRewardType"),
                m_payId = row.text("payRewardId"),
                m_payNum = row.integer("payRewardNum"),
                m_pay2Type = (RewardType)row.integer("payRewardType2"),
                m_pay2Id = row.text("payRewardId2"),
                m_pay2Num = row.integer("payRewardNum2"),
            });
    }

    public static void ParserMedalPackChest(OrderedDictionary<int, MedalPackChestItem> table)
    {
        table.Clear();
        // An empty rewardID becomes -1, but the attribute itself must be there. The other numbers
        // have no such default and fail when empty.
        foreach (TableRow row in translatedRows("MedalPackChest", "MedalPackChest", "FirstNode"))
            row.add(table, row.integer("ID"), new MedalPackChestItem
            {
                mId = row.integer("ID"),
                mRank = row.integer("rank"),
                mName = row.text("name"),
                mType = (RewardType)row.integer("type"),
                mRewardId = row.integer("rewardID", whenEmpty: -1),
                mRewardNum = row.integer("num"),
                mRewardWeight = row.integer("weight"),
                mIcon = row.text("pic"),
            });
    }

    public static void ParserGiftCodeData(OrderedDictionary<int, GiftCodeInfo> table)
    {
        table.Clear();
        // The three reward lists need at least one number each: splitting an empty value gives one
        // empty piece, which is no whole number. A code is open only when its attribute is exactly
        // "1"; any other text, even an empty one, means closed.
        foreach (TableRow row in rows("GiftCode", "GiftCode", "Info"))
            row.add(table, row.integer("id"), new GiftCodeInfo
            {
                mId = row.integer("id"),
                mCode = row.text("code"),
                mRewardTypes = row.integers("rewardType"),
                mRewardIds = row.integers("rewardID"),
                mRewardNums = row.integers("rewardNum"),
                mTimeLimit = row.integer("timesLimit"),
                mIsOpen = row.text("open") == "1",
            });
    }

    /// <summary>There is no table of honour medals yet.</summary>
    public static void ParserHonorConfig(OrderedDictionary<int, HonorConfig> table) => table.Clear();

    /// <summary>
    /// Turns one row into an offer, first the attributes that are alike for all offers, then the
    /// price, whose form follows from m_payType. A failure names the attribute and the line of the
    /// row.
    /// </summary>
    private static ShopData readShopItem(TableRow row)
    {
        // The kind must be a declared name in its exact case, so a number such as "1" fails, while
        // no attribute means plain. The sort value is tested before it is cast, since a plain cast
        // to byte would turn 256 into 0 and move the offer without notice. The reports attribute
        // may be missing, which gives no pairs, but if present it needs at least one key=value
        // piece, as an empty value fails in pairs.
        ShopData item = new()
        {
            m_id = row.integer("ID"),
            m_kind = row.optionalName("kind", OfferKind.plain),
            m_slaveID = row.integer("slaveID"),
            m_MiniStoreId = row.integer("MineStore"),
            m_name = row.text("name"),
            m_des = row.text("describe"),
            m_sku = row.text("sku"),
            m_payType = (PayType)row.integer("payType"),
            m_pageIdx = row.integer("pageIdx"),
            m_campType = (CampType)row.integer("camp"),
            m_pseudoPrice = row.text("pseudoPrice"),
            m_rewardTypes = [.. (row.integersOrNone("rewardTypes") ?? []).Cast<RewardType>()],
            m_rewardIds = row.texts("rewardIds"),
            m_rewardNums = row.integersOrNone("rewardNums") ?? [],
            m_icon = row.text("icon"),
            m_giftIcon = row.text("giftIcon"),
            m_offIcon = row.text("offIcon"),
            m_hotSale = row.integer("hotSale") == 1,
            m_limitBuy = row.integer("buyLimit") == 1,
            m_sort = row.integer("sort") is var sort and >= 0 and <= 255 ? (byte)sort : throw row.fail("sort", "must lie between 0 and 255"),
            m_style = (ShopStyle)row.integer("style"),
            m_titleIcon = row.text("titleIcon"),
            m_giftTitleIcon = row.text("giftTitleIcon"),
            m_giftSmallIcon = row.text("giftSmallIcon"),
            m_disDialogbg = row.integer("disdialogBg"),
            TroopShowStyle = (TroopShowStyle)row.integer("TroopShowStyle"),
            entranceIcon = row.text("entranceIcon"),
            entranceKey = row.text("entranceKey"),
            mIsDailyGift = row.text("isDailyGift") == "1",
            m_chests = row.optionalInteger("chests", 0),
            m_reports = row.optional("reports") is { } reports ? row.pairs("reports", reports, name => name) : [],
            mRealPrice = row.integer("truePrice", whenEmpty: 0),
        };
        // This must come after the initializer, which sets m_payType. A mixed payment has two
        // amounts in one attribute: "100,20" gives Price 100 and Price2 20, and "100" alone fails.
        if (item.m_payType == PayType.TYPE_MIX)
        {
            string[] prices = row.parts("price", row.text("price"), ',', 2);
            (item.Price, item.Price2) = (row.toInteger("price", prices[0]), row.toInteger("price", prices[1]));
        }
        else item.Price = row.integer("price");
        // For other payments the price is one whole number, so "100,20" would have failed above,
        // and Price2 keeps the value it was created with.
        return item;
    }
}
