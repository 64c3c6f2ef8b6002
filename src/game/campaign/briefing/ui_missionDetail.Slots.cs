namespace Sandtable.Game;

/// <summary>The places for special troops in this battle.</summary>
public sealed partial class ui_missionDetail
{
    /// <summary>So many fit side by side; more are scrolled.</summary>
    private const int SlotsInRow = 3;

    /// <summary>The troop in each place, -1 for an empty one. Nobody moves up when one is taken out.</summary>
    private readonly List<int> selectedTroopIdx = [];
    private Node mTroopList = null!;

    public int getLevelTroopNum() => level.mTroopNum;

    public int getTroopPosIdInSlot(int troopId) => selectedTroopIdx.IndexOf(troopId);

    /// <summary>The first empty place, or -1.</summary>
    public int getEmptySlotPosIdx() => selectedTroopIdx.IndexOf(ConstantData.invalid);

    /// <summary>How many places are taken.</summary>
    public int getEmptySlotNum() => selectedTroopIdx.Count(troop => troop != ConstantData.invalid);

    private void initSlots()
    {
        selectedTroopIdx.Clear();
        selectedTroopIdx.AddRange(Enumerable.Repeat(ConstantData.invalid, getLevelTroopNum()));
    }

    public void updateUnitSlot()
    {
        Node panel = m_rightPanel.Find("panel_unitSlot")!, bg = panel.Find("bg")!;
        int count = getLevelTroopNum();
        bool isSaved = LevelSaveManager.exists(GetLevelRecodeFilePath()), isScrolled = count > SlotsInRow;
        panel.Find<Text>("img_title/num").Content = Figures.outOf(getEmptySlotNum(), count);
        bg.Find("leftAndRight")!.Active = isScrolled && !isSaved;
        bg.Find("troopList")!.Active = !isScrolled && !isSaved;
        bg.Find("ScrollTroop")!.Active = isScrolled && !isSaved;
        bg.Find("saved")!.Active = isSaved;
        bg.Find("hint")!.Active = panel.Find("img_title")!.Active = !isSaved;
        bg.Find<Text>("hint").Content = noTroops ?? (!hasTroopFor(level) ? whoMayJoin
            : getEmptySlotPosIdx() < 0 ? Msg.getMsgByKey("key_generalsInBattle")
            : m_leftPanel.Active ? Msg.getMsgByKey("key_pickTroops") : Msg.getMsgByKey("key_tapSlot", admitted));
        string? waiting = isSaved ? null : SavedBattleWords.recent()?.name;
        bg.Find("otherBattle")!.Active = waiting != null;
        if (waiting != null) (bg.Find("hint")!.Active, bg.Find<Text>("otherBattle").Content) = (false, Msg.getMsgByKey("key_waitsSaved", waiting));
        Button area = bg.Find<Button>("missonPanelClickArea");
        area.Node.Active = !isScrolled && !isSaved;
        area.setTap(toggleTroops);

        mTroopList = isScrolled ? bg.Find("ScrollTroop/Viewport/Content")! : bg.Find("troopList")!;
        for (int k = mTroopList.Children.Count; isScrolled && k < count; k++)
            Templates.Make("Prefabs/uiPrefab/parts/troopSlot", mTroopList);
        if (isSaved) return;
        for (int k = 0; k < mTroopList.Children.Count; k++)
        {
            Node slot = mTroopList.Children[k];
            slot.Active = k < count;
            if (slot.Active) fillSlot(slot, k);
        }
    }

    private void fillSlot(Node slot, int index)
    {
        SpecialTroop? troop = PlayerData.getTroopData(selectedTroopIdx[index]);
        slot.Find("sp")!.Active = troop == null;
        slot.Find("filled")!.Active = troop != null;
        slot.Find<Text>("name").Content = troop?.m_name ?? Msg.getMsgByKey(Msg_Key.key_empty);
        if (troop != null)
        {
            slot.Find<Image>("filled/unit").Picture = GameConfigData.mPiecesConfig.GetValueOrDefault(troop.m_piecesId).mIcon ?? "";
            slot.Find<Image>("filled/emblem").Picture = GameConfigData.mMedalData.GetValueOrDefault(troop.m_iconId)?.m_icon ?? "";
            slot.Find<Text>("filled/order").Content = (index + 1).ToString();
        }
        slot.setTap(toggleTroops);
    }

    private void put(int troopId, int place)
    {
        selectedTroopIdx[place] = troopId;
        updateUnitSlot();
    }

    /// <summary>Why there is nobody to choose from; none if there is.</summary>
    private static string? noTroops => PlayerData.getAllTroopCount(false) > 0 ? null : MapDoors.whereTroops;

    private static bool hasTroopFor(LevelData level) => PlayerData.getAllTroopList(false).Exists(troop =>
        isCanAddTroop(level, GameConfigData.mPiecesConfig.GetValueOrDefault(troop.m_piecesId)));

    private void toggleTroops() => troopPanelAnime(!m_leftPanel.Active);
}
