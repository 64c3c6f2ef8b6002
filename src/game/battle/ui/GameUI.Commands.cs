using System.Numerics;

namespace Sandtable.Game;

/// <summary>The row of orders for the selected unit.</summary>
public sealed partial class GameUI
{
    private const float ButtonGap = 5;

    public List<Button> mBottomBtns = [];

    private PiecesLogic? selectedUnit => mBoardLogic.mCurSelectedTile?.getSeenPieces();

    private void wireCommands()
    {
        wirePanels();
        foreach (Button button in mBottom.Children.Select(node => node.Get<Button>()).OfType<Button>())
        {
            button.OnClick(() => keyCmd(button));
            mBottomBtns.Add(button);
        }
    }

    /// <summary>Shows a button for each tag, always in the same place; the button's object carries the tag as its name.</summary>
    public void showCmd(IReadOnlyList<string>? tags)
    {
        bool isTaught = TeachManager.getCurrentStep() is not (-1 or (int)teach_step.teach_selectCMD);
        mBottom.Active = !isTaught && tags is { Count: > 0 };
        if (!mBottom.Active) return;
        for (int i = 0; i < mBottomBtns.Count; i++)
        {
            Node node = mBottomBtns[i].Node;
            node.Active = i < tags!.Count;
            node.Name = node.Active ? tags[i] : "";
            if (!node.Active) continue;
            GameCmd command = GameCmd.mDicCmd[tags[i]];
            node.Find<Text>("txt_cmd").Content = Msg.getMsgByKey(command.cmdName);
            node.Find<Image>("img_cmd").Picture = command.cmdIcon;
            node.UseBox().Position = new Vector2(placeInBar(BattleOrders.placeOf(tags[i])), 0);
        }
        showWells(tags!.Min(BattleOrders.placeOf), tags!.Max(BattleOrders.placeOf));
    }

    private float placeInBar(float place) => (mBottomBtns[0].Node.UseBox().Size.X + ButtonGap) * (place - (BattleOrders.places - 1) / 2f);

    /// <summary>The plate reaches from the first order to the last; what the unit can't do now leaves its place empty.</summary>
    private void showWells(int first, int last)
    {
        Node plate = mBottom.Find("plate")!;
        float middle = placeInBar((first + last) / 2f);
        plate.UseBox().Position = new Vector2(middle, 0);
        plate.UseBox().Size = plate.UseBox().Size with { X = placeInBar(last) - placeInBar(first) + mBottomBtns[0].Node.UseBox().Size.X + 22 };
        for (int i = 0; i < plate.Children.Count; i++)
        {
            plate.Children[i].Active = i >= first && i <= last;
            plate.Children[i].UseBox().Position = new Vector2(placeInBar(i) - middle, 0);
        }
    }

    public void disCmdPanel() => showCmd([]);

    public Button? getCmdObj(string tag) => mBottomBtns.Find(button => button.Node.Name == tag);

    public Button getChangeTurnObj() => mExitTurnBtn;

    public void selectedTile(BoardTile tile) => AudioManager.playAudio("click_button");

    public void keyCmd(Button button)
    {
        AudioManager.playAudio("click_button");
        if (selectedUnit is not { } unit) return;
        if (button.Node.Name != GameCmd.CMD_TAG_INFO) disSkillDetailPanel();
        if (button.Node.Name is not (GameCmd.CMD_TAG_INFO or GameCmd.CMD_TAG_GENERAL) && unit.mState == (int)pieces_state.flag_choose
            && SkillManager.preparedBy(unit) != null) mBoardLogic.cmdBack(); // another order takes the place of a skill that waits for its tile
        switch (button.Node.Name)
        {
            case GameCmd.CMD_TAG_PRODUCT: showProductView(true); break;
            case GameCmd.CMD_TAG_BUILD: showProductView(false); break;
            case GameCmd.CMD_TAG_STANDBY: mBoardLogic.setCurSelectedTileStandby(); break;
            case GameCmd.CMD_TAG_INFO:
                if (unit.isBuildPiece()) showBuildInfoPanel();
                else showInfoPanel();
                break;
            case GameCmd.CMD_TAG_CURE: cure(unit); break;
            case GameCmd.CMD_TAG_LAND:
                unit.showLandingTiles();
                if (closeTeachPanel()) TeachManager.toNextTeach();
                break;
            case GameCmd.CMD_TAG_TAKE_OFF or GameCmd.CMD_TAG_XIEXIA:
                if (BattleOrders.byTag(button.Node.Name)!.refusal(unit) is { } reason) showMessage(Msg.getMsgByKey(reason));
                showUnloadPanel();
                break;
            case GameCmd.CMD_TAG_CHAILEI: clearMines(unit); break;
            case GameCmd.CMD_TAG_ZHUANGZAI: load(unit); break;
            case GameCmd.CMD_TAG_HELP_BUILD:
                mBoardLogic.visiableHelpTiles(true);
                closeTeachPanel();
                TeachManager.onPieceHelpBuild();
                break;
            case GameCmd.CMD_TAG_BUJI:
                mBoardLogic.visiableBujiTiles(true);
                disCmdPanel();
                closeTeachPanel();
                TeachManager.onPiecesSupply();
                break;
            case GameCmd.CMD_TAG_GENERAL: keyGeneral(unit); break;
        }
    }

    private void cure(PiecesLogic healer)
    {
        if (BattleOrders.cure.refusal(healer) is { } reason)
        {
            healer.showToastText(Msg.getMsgByKey(reason), 1, 0, 0, 1, 0, 1, "");
            return;
        }
        List<PiecesLogic> patients = BattleOrders.cure.patients(healer);
        useOn(healer, patients, ConstantData.m_addHpFalh, patient =>
        {
            BattleOrders.cure.carryOut(healer, patient);
            patient.showToastText(" +" + CureOrder.Price, 0, 1, 0, 1, 0, 1, "UI/common/battle/battle_supply_hp");
            mBoardLogic.mShow.healed(patient);
            mBoardLogic.flushMaterial();
            patients.Clear(); // one a turn
        });
    }

    private void clearMines(PiecesLogic sweeper) => useOn(sweeper, BattleOrders.clearMine.mines(sweeper), ConstantData.m_removeFlag, mine =>
    {
        BattleOrders.clearMine.carryOut(sweeper, mine);
        mBoardLogic.mShow.mineCleared(mine);
    });

    private void load(PiecesLogic carrier)
    {
        if (BattleOrders.load.refusal(carrier) is { } reason) showMessage(Msg.getMsgByKey(reason));
        useOn(carrier, BattleOrders.load.cargo(carrier), ConstantData.m_loadFlag, cargo =>
        {
            if (BattleOrders.load.carryOut(carrier, cargo.mBoardTileLogic!, cargo)) AudioManager.playAudio("vehicle_on");
            else showMessage(Msg.getMsgByKey(LoadOrder.NoRoom));
        }, carrier.loadAble);
        if (TeachManager.isInCmdTeach(GameCmd.CMD_TAG_ZHUANGZAI)) closeTeachPanel();
        TeachManager.onPiecesLoad();
    }

    /// <summary>Marks those on whom an order can be used. Each tap uses it on one of them, until none is left.</summary>
    /// <param name="isLeft">Whether it can still be used on another one; else his mark goes.</param>
    private void useOn(PiecesLogic unit, List<PiecesLogic> targets, string marker, Action<PiecesLogic> use, Predicate<PiecesLogic>? isLeft = null)
    {
        disCmdPanel();
        if (targets.Count > 0) unit.showFlagsTiles(targets, marker, (_, tile) =>
        {
            if (tile.getTopPieces() is not { } target || !targets.Remove(target)) return;
            tile.clearBufffer();
            use(target);
            foreach (PiecesLogic lost in targets.Where(other => isLeft?.Invoke(other) == false).ToArray())
            {
                targets.Remove(lost);
                lost.mBoardTileLogic?.clearBufffer();
            }
            if (targets.Count == 0) mBoardLogic.reselectCurrentTile();
        });
    }

    /// <summary>A unit with a general shows him; another one gets one.</summary>
    private void keyGeneral(PiecesLogic unit)
    {
        if (unit.GeneralIdx < 0)
        {
            keyAddGeneral(unit);
            closeTeachPanel();
            return;
        }
        uiParam param = new uiParam().PutIntValue("generalId", unit.GeneralIdx);
        if (PlayerData.getGeneralById(unit.GeneralIdx) == null) param.PutIntValue("generalLevel", unit.GeneralLevel);
        UIManager.LoadDialg(View_Id.ui_generalDetail, param);
    }
}
