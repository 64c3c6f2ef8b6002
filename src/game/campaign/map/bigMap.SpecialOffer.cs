namespace Sandtable.Game;

/// <summary>One pack or pair of packs a day, drawn by weight from the camp's list, until it is bought.</summary>
public sealed partial class bigMap
{
    private static readonly string m_version = typeof(bigMap).Assembly.GetName().Version!.ToString(3);

    private static ref List<int> offered(CampType camp) =>
        ref camp == CampType.campType_Axis ? ref PlayerData.curShowAxisGiftIds : ref PlayerData.curShowUssrGiftIds;

    /// <summary>Each camp remembers for itself which groups were looked at, by their first pack.</summary>
    private string offerSeenKey(int shopId) => (isAxis ? "hadClickAxisDdGiftBtn" : "hadClickSuDdGiftBtn") + shopId;

    /// <summary>A group of one or two counts as bought when all of it is; any other always does.</summary>
    public static bool CheckGiftHasBought(List<int>? group) => group is not { Count: 1 or 2 } || group.TrueForAll(PlayerData.hasBoughtShopItem);

    /// <param name="random">From 1 to 100.</param>
    /// <returns>The group that is now on offer, or none when everything is bought.</returns>
    public static List<int>? GetCurShowActivity(CampType camp, int random)
    {
        List<(List<int> group, int weight)> candidates = [];
        ActivityConfig? config = GameConfigData.mActivityConfig.GetValueOrDefault(camp);
        for (int i = 0; i < config?.giftItemIDs.Count; i++)
            if (!CheckGiftHasBought(config.giftItemIDs[i])) candidates.Add((config.giftItemIDs[i], config.giftRate.ElementAtOrDefault(i)));
        if (candidates.Count == 0)
        {
            offered(camp) = [];
            PlayerData.saveToFile();
            return null;
        }
        // What the bought groups leave is shared out evenly.
        int more = candidates.Count < config!.giftRate.Count ? (100 - candidates.Sum(one => one.weight)) / candidates.Count : 0;
        int index = 0;
        for (int sum = 0; PlayerData.curShowShopIndex != 0 && index < candidates.Count - 1; index++)
            if ((sum += candidates[index].weight + more) >= random) break;
        Log.Info($"Special offer: drew {random}, shows group {index}");
        List<int> group = candidates[index].group;
        offered(camp) = [.. group];
        if (index == 0) (PlayerData.curShowAxisGiftIds, PlayerData.curShowUssrGiftIds) = ([.. group], [.. group]);
        PlayerData.saveToFile();
        return group;
    }

    /// <summary>Draws when the offer is bought, and once a day, and after an update.</summary>
    public void CheckSperVor()
    {
        void draw() => GetCurShowActivity(mCurCampType, Dice.Rules.Between(1, 100));
        if (CheckGiftHasBought(offered(mCurCampType))) draw();
        string drawnToday = isAxis ? "RefreshGiftIdx" : "RefreshGiftIdxUssr";
        if (Preferences.Int(drawnToday) == 0)
        {
            draw();
            Preferences.Set(drawnToday, 1);
        }
        if (Preferences.Text("CurShowShopItemIdx") != m_version)
        {
            Preferences.Set("CurShowShopItemIdx", m_version);
            PlayerData.curShowShopIndex = 0;
            draw();
        }
        Preferences.Save();
    }

    private void showSpecialOffer()
    {
        if (offered(mCurCampType) is not [int first, ..] || !GameConfigData.mShopData.TryGetValue(first, out ShopData? item))
        {
            sign("activity", false);
            return;
        }
        sign("activity", true, Preferences.Int(offerSeenKey(first)) == 0);
        m_rightPanel.Find<Text>("activity/text").Content = Msg.getMsgByKey(item.entranceKey);
        m_rightPanel.Find<Panel>("activity/icon").Icon = "UI/common/battle/" + item.entranceIcon;
    }

    private void CheckActivityBtn()
    {
        List<int> group = offered(mCurCampType);
        if (group.Count == 0) return;
        Preferences.Set(offerSeenKey(group[0]), 1);
        Preferences.Save();
        if (CheckGiftHasBought(group)) return;
        Action closed = () =>
        {
            if (!this.IsAlive()) return;
            CheckSperVor();
            refreshSigns();
        };
        Node entry = m_rightPanel.Find("activity")!;
        uiParam param = new uiParam().PutObjectValue("closeEvent", closed);
        if (group.Count == 1)
        {
            UIManager.LoadDialg(View_Id.ui_giftDialog, param.PutIntValue("shopIdx", group[0]).setValue("targetPos", entry.WorldPosition));
            return;
        }
        param.PutIntValue("mainGiftId", group[0]).PutIntValue("slaveGiftId", group[1]);
        if (ui_doubleGift.showDialog(param, (int)View_Id.ui_doubleGift) is { } pair) pair.closePoint = entry;
    }
}
