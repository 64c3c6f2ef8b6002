using System.Numerics;

namespace Sandtable.Game;

/// <summary>The row of orders for the selected unit.</summary>
public sealed partial class GameUI
{
    private const float ButtonGap = 5;
    private const float RoomForCommands = 8; // more of them are drawn smaller

    public List<Button> mBottomBtns = [];

    private PiecesLogic? selectedUnit => mBoardLogic.mCurSelectedTile?.getTopPieces();

    private void wireCommands()
    {
        wirePanels();
        foreach (Button button in mBottom.Children.Select(node => node.Get<Button>()).OfType<Button>())
        {
            button.OnClick(() => keyCmd(button));
            mBottomBtns.Add(button);
        }
    }

    /// <summary>Shows a button for each tag, centred; the button's object carries the tag as its name.</summary>
    public void showCmd(IReadOnlyList<string>? tags)
    {
        bool isTaught = TeachManager.getCurrentStep() is not (-1 or (int)teach_step.teach_selectCMD);
        mBottom.Active = !isTaught && tags is { Count: > 0 };
        if (!mBottom.Active) return;
        float width = mBottomBtns[0].Node.UseBox().Size.X + ButtonGap, first = -width * (tags!.Count - 1) / 2;
        Box plate = mBottom.Find("plate")!.UseBox();
        plate.Size = new Vector2(width * tags.Count - ButtonGap + 22 - mBottom.UseBox().Size.X, 0);
        mBottom.Scale = new Vector3(Math.Min(1, RoomForCommands / tags.Count));
        for (int i = 0; i < mBottomBtns.Count; i++)
        {
            Node node = mBottomBtns[i].Node;
            node.Active = i < tags.Count;
            node.Name = node.Active ? tags[i] : "";
            if (!node.Active) continue;
            GameCmd command = GameCmd.mDicCmd[tags[i]];
            node.Find<Text>("txt_cmd").Content = Msg.getMsgByKey(command.cmdName);
            node.Find<Image>("img_cmd").Picture = command.cmdIcon;
            node.UseBox().Position = new Vector2(first + width * i, 0);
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
            case GameCmd.CMD_TAG_TAKE_OFF or GameCmd.CMD_TAG_XIEXIA: showUnloadPanel(); break;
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
        if (mBoardLogic.getMaterialNum(materials.materials_qian) < ConstantData.Cure_Cost)
        {
            healer.showToastText(Msg.getMsgByKey("key_trs_morefund"), 1, 0, 0, 1, 0, 1, "");
            return;
        }
        List<PiecesLogic> wounded = healer.getSurroundFriend(1, false).FindAll(friend => !friend.isPlane()
            && friend.isNavy() == healer.isNavy() && friend.getCurHp() < friend.getMaxHp() && friend.getMoveDistance() > 0);
        wounded.Reverse();
        disCmdPanel();
        if (wounded.Count > 0) healer.showFlagsTiles(wounded, ConstantData.m_addHpFalh, heal);

        void heal(PiecesLogic _, BoardTileLogic tile)
        {
            if (tile.getTopPieces() is not { } patient || !wounded.Contains(patient)) return;
            AudioManager.playAudio("add_hp");
            tile.clearBufffer();
            patient.addHp(ConstantData.Cure_Cost);
            patient.showToastText(" +" + ConstantData.Cure_Cost, 0, 1, 0, 1, 0, 1, "UI/common/battle/battle_supply_hp");
            healer.IsAttack = healer.IsMoved = true;
            mBoardLogic.reselectCurrentTile();
            mBoardLogic.addMaterial(materials.materials_qian, -ConstantData.Cure_Cost);
            mBoardLogic.flushMaterial();
        }
    }

    private void clearMines(PiecesLogic sweeper)
    {
        List<PiecesLogic> mines = sweeper.getSurroundEnemy(1, true).FindAll(enemy => enemy.isDiLei());
        disCmdPanel();
        if (mines.Count > 0) sweeper.showFlagsTiles(mines, ConstantData.m_removeFlag, clear);

        void clear(PiecesLogic _, BoardTileLogic tile)
        {
            if (tile.getTopPieces() is not { } mine || !mines.Remove(mine)) return;
            tile.clearBufffer();
            mine.removeWithoutDie("standby_out");
            sweeper.IsAttack = sweeper.IsMoved = true;
            AudioManager.playAudio("build_dis");
            if (mines.Count == 0) mBoardLogic.reselectCurrentTile();
        }
    }

    private void load(PiecesLogic carrier)
    {
        disCmdPanel();
        bool isFull = false;
        List<PiecesLogic> cargo = carrier.getSurroundFriend(1, false).FindAll(unit =>
        {
            if (!unit.IsAi() && unit.mPiecesData.mBuildData == null && unit.CanLoaded && carrier.loadAble(unit)) return true;
            isFull |= carrier.loadAbleType(unit) && !carrier.checkLoadCapacity(unit);
            return false;
        });
        cargo.Reverse();
        if (cargo.Count > 0) carrier.showFlagsTiles(cargo, ConstantData.m_loadFlag, take);
        else showMessage(Msg.getMsgByKey(isFull ? "key_loadfailed_caplimit" : "key_loadfailed_noloadPiece"));
        if (TeachManager.isInCmdTeach(GameCmd.CMD_TAG_ZHUANGZAI)) closeTeachPanel();
        TeachManager.onPiecesLoad();

        void take(PiecesLogic _, BoardTileLogic tile)
        {
            if (tile.getTopPieces() is not { } unit || !cargo.Remove(unit)) return;
            tile.clearBufffer();
            if (carrier.checkLoadCapacity(unit) && carrier.excuteZhuangzai(tile, unit)) AudioManager.playAudio("vehicle_on");
            else showMessage(Msg.getMsgByKey("key_loadfailed_caplimit"));
            if (cargo.Count == 0) mBoardLogic.reselectCurrentTile();
        }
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
