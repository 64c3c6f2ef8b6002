namespace Sandtable.Game;

/// <summary>The list of special troops: one row each.</summary>
public sealed partial class ui_missionDetail
{
    private const string selectedColor = "#FFBB5B", unselectedColor = "#F5CA92";
    private const int LeastRows = 4;

    private int m_curSelectTroopId = -1;

    private ScrollList m_troopList => m_leftPanel.Find<ScrollList>("ScrollView");

    public static bool isCanAddTroop(LevelData level, PiecesConfig piece) =>
        TroopRules.isAdmitted(level, piece)
        && WeatherManager.weathEffetAddTroop(level, piece);

    public void UpdateLeftPanel()
    {
        List<SpecialTroop> troops = ScreenAndAutoSorting();
        m_leftPanel.Find<Text>("note").Content = TroopShow.whereTheyServe;
        m_troopList.show(Math.Max(LeastRows, troops.Count), (cell, i) =>
        {
            if (i < troops.Count) fillCell(cell, troops[i]);
            else fillEmptyCell(cell, isFirst: i == troops.Count);
        });
    }

    private void fillEmptyCell(Node cell, bool isFirst)
    {
        foreach (Node part in cell.Children) part.Active = part.Name is "lock" or "bg" || isFirst && part.Name == "sources";
        if (isFirst) cell.Find<Text>("sources").Content = MapDoors.nextTroop;
        cell.Find("lock")!.UseBox().Position = new(isFirst ? -138 : 0, 0);
        cell.setTap(() => ShowToast(MapDoors.whereTroops));
    }

    private void fillCell(Node cell, SpecialTroop troop)
    {
        PiecesConfig piece = GameConfigData.mPiecesConfig.GetValueOrDefault(troop.m_piecesId);
        bool isHeld = PlayerData.isTroopUsed(troop.m_idx), isAssist = AwakeningManager.Instance.IsFollowTroop(troop.m_idx);
        foreach (Node part in cell.Children) part.Active = true;
        cell.Find("lock")!.Active = cell.Find("sources")!.Active = cell.Find("panel_ability")!.Active = cell.Find("sp_select")!.Active = false;
        cell.Find<Image>("img_level").Picture = "UI/common/battle/level_" + (troop.getLevel() + 1);
        cell.Find<Image>("img_unit").Picture = piece.mIcon ?? "";
        cell.Find<Image>("img_medal").Picture = GameConfigData.mMedalData.GetValueOrDefault(troop.m_iconId)?.m_icon ?? "";

        TroopRecovery.endIfOver(troop);
        showGeneral(cell, troop);
        cell.Find("hp_bar")!.Active = !isHeld;
        cell.Find("state/img_using")!.Active = isHeld;
        cell.Find("state/img_needRestore")!.Active = !isHeld && isOutOfAction(troop);
        cell.Find("Text_IsSupporting")!.Active = isAssist;
        if (isHeld || isAssist)
            foreach (string part in m_generalParts) cell.Find(part)!.Active = false;
        showHealth(cell, troop);
        showOrder(cell, getTroopPosIdInSlot(troop.m_idx));
        highlight(cell, troop, troop.m_idx == m_curSelectTroopId);

        Node mask = cell.Find("mask")!;
        mask.Active = !isCanAddTroop(level, piece);
        if (mask.Active)
        {
            mask.Find<Text>("Text").Content = refusal(piece);
            cell.Find("hp_bar")!.Active = cell.Find("state")!.Active = false;
            cell.Get<Button>()!.OnClick(() => ShowToast(whoMayJoin));
        }
        else cell.Get<Button>()!.OnClick(() => keyTroop(cell, troop));
    }

    private string refusal(PiecesConfig piece) =>
        GameConfigData.isPieceTypeOf(pieces_type.pieces_type_air, piece) ? Msg.getMsgByKey("key_navyOnlyTips3")
        : GameConfigData.isPieceTypeOf(pieces_type.pieces_type_navy, piece) ? Msg.getMsgByKey("key_navyOnlyTips") : whoMayJoin;

    /// <summary>The branches of which this battle takes troops in its weather.</summary>
    private string admitted => Figures.list(ConstantData.PIECES_TYPE.Zip(ConstantData.GENERAL_ABILITY_MSG)
        .Where(arm => isCanAddTroop(level, new PiecesConfig { mType = arm.First }))
        .Select(arm => Msg.getMsgByKey(arm.First == pieces_type.pieces_type_infantry ? "key_infantryAndGuns" : arm.Second)));

    private string whoMayJoin => admitted is { Length: > 0 } arms ? Msg.getMsgByKey("key_troopsHere", arms) : Msg.getMsgByKey("key_noTroopsHere");

    private static bool isOutOfAction(SpecialTroop troop) => troop.m_IsReCoverState || troop.getHpPercent() <= 0;

    private void showHealth(Node cell, SpecialTroop troop)
    {
        Node bar = cell.Find("hp_bar")!;
        TroopShow.health(bar, troop);
        Button restore = bar.Find<Button>("btn_restore");
        restore.Node.Active = troop.getHpPercent() != 1;
        restore.onTap(() => keyRestore(troop.m_idx));
    }

    private static void showOrder(Node cell, int place)
    {
        cell.Find("img_order")!.Active = place >= 0;
        cell.Find<Text>("img_order/Text").Content = place >= 0 ? (place + 1).ToString() : "";
    }

    private static void highlight(Node cell, SpecialTroop troop, bool isChosen)
    {
        cell.Find("select")!.Active = isChosen;
        cell.Find("bg")!.Active = !isChosen;
        cell.Find<Text>("txt_unitName").Content = $"<color={(isChosen ? selectedColor : unselectedColor)}>{troop.m_name}</color>";
    }

    private void keyTroop(Node cell, SpecialTroop troop)
    {
        if (Touches.Twice) return; // a double click doesn't take back what it has just chosen
        if (AwakeningManager.Instance.IsFollowTroop(troop.m_idx))
        {
            tell("key_assistancedeployedtip");
            return;
        }
        int free = getEmptySlotPosIdx(), place = getTroopPosIdInSlot(troop.m_idx);
        if (free < 0 && place < 0)
        {
            tell("key_placesTaken");
            return;
        }
        if (isOutOfAction(troop))
        {
            keyRestore(troop.m_idx);
            return;
        }
        AudioManager.playAudio("click_button");
        choose(cell, troop);
        if (PlayerData.isTroopUsed(troop.m_idx))
        {
            ShowIncombatDialog();
            return;
        }
        if (place >= 0) put(ConstantData.invalid, place);
        else
        {
            put(troop.m_idx, free);
            flash(cell.Find("sp_select")!);
        }
        showOrder(cell, getTroopPosIdInSlot(troop.m_idx));
    }

    private void choose(Node cell, SpecialTroop troop)
    {
        List<SpecialTroop> shown = ScreenAndAutoSorting();
        int old = shown.FindIndex(one => one.m_idx == m_curSelectTroopId);
        if (m_troopList.getCellAtIdx(old) is { } last) highlight(last, shown[old], false);
        m_curSelectTroopId = troop.m_idx;
        highlight(cell, troop, true);
    }

    private static void flash(Node light)
    {
        light.Active = true;
        light.GetOrAdd<Group>().Alpha = 0.8f;
        light.FadeTo(0, 0.4f).OnComplete(() => light.Active = false);
    }

    private void ShowIncombatDialog()
    {
        if (PlayerData.getUseTroopData(m_curSelectTroopId) is not { } held) return;
        UIManager.LoadDialg(View_Id.ui_cancelFight, new uiParam().PutIntValue("troopId", m_curSelectTroopId).PutObjectValue<Action>("closeCallback", () =>
        {
            DeleteSavedFile(held.m_campType, held.levelIndexInCamp, held.m_levelMode);
            UpdateLeftPanel();
        }));
    }

    public void DeleteSavedFile(CampType camp, int levelIndex, game_DiffcultMode mode)
    {
        SavedBattle.giveUp(camp, levelIndex, mode);
        PlayerData.saveToFile();
        BroadcastCenter.BoradCast(ConstantData.DELETELEVELSAVE);
    }
}
