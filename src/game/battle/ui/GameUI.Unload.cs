namespace Sandtable.Game;

/// <summary>Who is on board of a carrier, and who gets off.</summary>
public sealed partial class GameUI
{
    public PiecesLogic? mCurUnloadUnit, mCurExcuteUnloadPl;
    public int mPreUnloadIndex;

    public void showUnloadPanel()
    {
        if (selectedUnit is not { } carrier) return;
        disSkillDetailPanel();
        Tween arrival = dropIn(mUnloadPanel);
        mCurExcuteUnloadPl = carrier;
        Node panel = mUnloadPanel.Find("bg")!, list = panel.Find("panel_leftPart/ScrollView/Viewport/Content")!;
        panel.Find<Text>("panel_rightPart/bg_capacity/txt_currentCap").Content = UnitNotes.room(carrier);
        list.DestroyChildren();
        for (int i = 0; i < carrier.mLoaded.Count; i++) addCargo(list, carrier.mLoaded[i], i);
        bool isEmpty = carrier.mLoaded.Count == 0;
        panel.Find("panel_leftPart/bg_noUnit")!.Active = panel.Find("panel_rightPart/bg_noUnit")!.Active = isEmpty;
        panel.Find<Button>("panel_rightPart/btn_unload").Interactable = !isEmpty;
        if (isEmpty) return;
        mPreUnloadIndex = 0;
        chooseCargo(0, carrier.mLoaded[0]);
        int room = carrier.getLoadCapacity() - carrier.getCurLoadedCapacity() + carrier.mLoaded.Count;
        while (list.Children.Count < room) addEmptySlot(list);
        if (TeachManager.isInCmdTeach(GameCmd.CMD_TAG_XIEXIA)) arrival.OnComplete(() => teachNext(list.Children[0]));
    }

    public void updateLoadedPanelRightPart(int index, PiecesLogic unit)
    {
        Node panel = mUnloadPanel.Find("bg/panel_rightPart")!, values = panel.Find("panel_ability")!;
        (string attack, string defence) = strengthText(unit, unit.shownStrengthBeside(mCurExcuteUnloadPl!));
        write("txt_attackValue", attack);
        write("txt_defendValue", defence);
        write("txt_ammoValue", ammunitionText(unit));
        values.Find("fuel")!.Active = unit.getAllOil() > 0;
        write("txt_fuelValue", fuelText(unit));
        write("txt_hpValue", hpText(unit));
        write("txt_cap", unit.getCostLoadCap().ToString());
        Button unload = panel.Find<Button>("btn_unload");
        // Planes take off from their airfield
        unload.Get<Panel>()!.Key = mUnloadPanel.Find<Panel>("bg").Key = unit.isPlane() ? "key_take_off" : "key_debus";
        unload.Get<Panel>()!.Icon = unit.isPlane() ? "airplane-departure" : "exit-door";
        unload.setTap(() =>
        {
            mCurUnloadUnit = unit;
            mBoardLogic.handleXiezaiLogic(unit);
            mUnloadPanel.Active = false;
            if (TeachManager.isInCmdTeach(GameCmd.CMD_TAG_XIEXIA)) closeTeachPanel();
            TeachManager.onPiecesUnLoaded();
        });

        void write(string name, string text) => values.FindDeep(name)!.Get<Text>()!.Content = text;
    }

    private void chooseCargo(int index, PiecesLogic unit)
    {
        Node list = mUnloadPanel.Find("bg/panel_leftPart/ScrollView/Viewport/Content")!;
        list.Children[mPreUnloadIndex].Get<Panel>()!.State = "";
        updateLoadedPanelRightPart(index, unit);
        mPreUnloadIndex = index;
        list.Children[index].Get<Panel>()!.State = "selected";
    }

    private void addCargo(Node list, PiecesLogic unit, int index)
    {
        Node row = Templates.Make("Prefabs/uiPrefab/battle/loadItem", list)!;
        row.Find<Image>("img_unit").Picture = pictureOf(unit.ConfigData, unit.PieceCampId);
        row.Find<Text>("txt_unitName").Content = unit.properName;
        string emblem = unit.getTroopData() is not { } troop ? "" : GameConfigData.mMedalData.GetValueOrDefault(troop.m_iconId)?.m_icon ?? "";
        row.Find("aceTroopIcon")!.Active = emblem != "";
        row.Find<Image>("aceTroopIcon").Picture = emblem;
        row.Find("rankIcon")!.Active = unit.Rank >= 1;
        row.Find<Image>("rankIcon").Picture = "UI/common/battle/level_" + (unit.Rank + 1);
        GeneralData? general = GameConfigData.mGeneralDatas.GetValueOrDefault(unit.GeneralIdx);
        row.Find("generalBg")!.Active = general != null;
        if (general != null)
        {
            Panel portrait = row.Find<Panel>("generalBg/generalIcon");
            GeneralPortrait.fill(portrait, general.m_idx);
            portrait.Count = (int)PieceState.campOf(unit.PieceCampId);
        }
        row.onTap(() =>
        {
            chooseCargo(index, unit);
            if (TeachManager.isInCmdTeach(GameCmd.CMD_TAG_XIEXIA)) teachNext(mUnloadPanel.Find("bg/panel_rightPart/btn_unload")!);
        }, "click_select");
    }

    private static void addEmptySlot(Node list)
    {
        Node row = Templates.Make("Prefabs/uiPrefab/battle/loadItem", list)!;
        foreach (Node part in row.Children) part.Active = part.Name == "img_empty";
        row.Find<Image>("img_empty").Picture = emptyPicture;
        row.Get<Button>()!.Interactable = false;
    }
}
