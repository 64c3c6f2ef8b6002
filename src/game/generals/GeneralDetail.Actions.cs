namespace Sandtable.Game;

/// <summary>The buttons below his level, and what becomes of a general whom a saved battle or a troop has.</summary>
public sealed partial class GeneralDetail
{
    private static readonly string[] m_buttonLists = ["stateList", "usingBtnList", "buyBtnList"];

    private void showActions()
    {
        bool isManaged = m_use == GeneralPanelUse.manage, isHeld = isManaged && PlayerData.isGeneralInFighting(id);
        m_left.Find("stateList")!.Active = isManaged && m_general != null && !isHeld;
        m_left.Find("usingBtnList")!.Active = m_general != null && isHeld;
        m_left.Find("buyBtnList")!.Active = m_use != GeneralPanelUse.look && m_general == null;
        m_left.Find("btn_generalUp")!.Active = m_use == GeneralPanelUse.choose && m_general != null;
        if (m_use == GeneralPanelUse.look)
        {
            m_left.Find("txt_taken")!.Active = true;
            m_left.Find<Text>("txt_taken").Content = $"{m_data.full_name}, {m_data.liftTime}";
        }
        if (m_general == null) showBuyButtons();
        else if (isHeld) showBattleButtons();
        else if (isManaged) showStateButtons(m_general);
        foreach (string list in m_buttonLists) spread(m_left.Find(list)!);
    }

    /// <summary>One button takes the whole width, two share it.</summary>
    private static void spread(Node list)
    {
        const float Width = 612, Gap = 16;
        Node[] shown = [.. list.Children.Where(one => one.Active)];
        foreach (Node button in shown) button.UseBox().Size = button.UseBox().Size with { X = (Width - Gap * (shown.Length - 1)) / shown.Length };
    }

    private void showStateButtons(General general)
    {
        Button upgrade = m_left.Find<Button>("stateList/btn_generalUpgrade");
        bool isHighest = general.Level >= ConstantData.m_generalMaxLv;
        int price = GeneralDeals.level(general).price.medals;
        Panel look = upgrade.Get<Panel>()!;
        look.Key = isHighest ? "key_levelMax" : price == 0 ? "key_levelUpFree" : "key_levelUp"; // so little is missing that it is worth no medal
        look.Price = isHighest || price == 0 ? "" : Figures.number(price);
        upgrade.Interactable = !isHighest;
        upgrade.Node.Find("gain")!.Active = upgrade.Node.Find("opens")!.Active = !isHighest;
        if (!isHighest) showGain(upgrade.Node);
        upgrade.RemoveListeners();
        upgrade.OnClick(() => keyGeneralUpGrade(id));

        Button release = m_left.Find<Button>("stateList/btn_uesing");
        release.Node.Active = PlayerData.isGeneralBoundTroop(id);
        if (!release.Node.Active) return;
        release.Get<Panel>()!.Caption = Msg.getMsgByKey("key_releaseFrom", PlayerData.getTroopData(PlayerData.getGeneralBoundTroopId(id))?.m_name);
        release.setTap(() =>
        {
            PlayerData.removeGeneralBoundTroop(id);
            PlayerData.saveToFile();
            updateDeatailPanel(id);
        });
    }

    private void showBattleButtons()
    {
        UseGeneral held = PlayerData.getUsedGeneral(id)!;
        m_left.setTap("usingBtnList/bt_go", () => HeldLevel.askToGo(m_screen, held.m_campType, held.levelIndexInCamp, held.m_levelMode));
        m_left.setTap("usingBtnList/bt_out", () =>
        {
            if (PlayerData.getUsedGeneral(id) == null) return;
            UIManager.LoadDialg(View_Id.ui_cancelFight, new uiParam().PutIntValue("generalId", id).PutObjectValue<Action>("closeCallback", () =>
            {
                deleteSavedFile(held.m_campType, held.levelIndexInCamp, held.m_levelMode);
                updateDeatailPanel(id);
            }));
        });
    }

    public static void deleteSavedFile(CampType camp, int levelIndex, game_DiffcultMode mode)
    {
        SavedBattle.giveUp(camp, levelIndex, mode);
        PlayerData.CurWeatherType = WeatherType.wt_none;
        PlayerData.saveToFile();
    }
}
