namespace Sandtable.Game;

/// <summary>Medals that cure special troops: a cure is bought, then its patient is chosen.</summary>
public sealed partial class GameUI
{
    public bool isShowMedalCureBtn() => TroopCure.isOffered(mBoardLogic);

    public void setMedalCureBtnVisible(bool visible)
    {
        mBtnMedalCure.Node.Active = visible;
        if (visible) showMedalCurePropCount();
    }

    public void showMedalCurePropCount()
    {
        int held = TroopCure.held(mBoardLogic);
        mBtnMedalCure.Node.Find<Text>("txt_prop_count").Content = held > 0 ? held.ToString() : "";
        mBtnMedalCure.Node.Find("img_hd")!.Active = held > 0;
    }

    public void keyMedalCure()
    {
        AudioManager.playAudio("click_button");
        if (TroopCure.held(mBoardLogic) > 0)
        {
            showMedalCureFlag();
            return;
        }
        Price price = TroopDeals.cure().price;
        MsgDialog dialog = MsgDialog.showDialog();
        dialog.m_showMessage = Msg.getMsgByKey("key_MedalCureBuyTips", TroopCure.left(mBoardLogic), price.words, OrderWords.useOfCure(mBoardLogic));
        dialog.m_dialogType = DialogType.ChooseChangePos;
        dialog.m_ClickYes = price.isAffordable ? buyCure : () => openMiniShop(price);
    }

    public void showMedalCureFlag()
    {
        List<PiecesLogic> wounded = TroopCure.patients(mBoardLogic);
        if (wounded.Count == 0)
        {
            showMessage(Msg.getMsgByKey("key_MedalCureNotNeed"));
            return;
        }
        mBoardLogic.mCurSelectedTile?.tileUnSelected();
        unselectMainSkill();
        disCmdPanel();
        foreach (PiecesLogic unit in wounded) unit.showMedalCureFlagTile(unit.mBoardTileLogic!, ConstantData.m_addHpWithMedalProp, cureWithMedals);
        mBoardLogic.mIsPrepareMedalCure = true;
        mBoardLogic.mShow.bringIntoSight(wounded[0].Node.Position);
        setBackBtnVisiable(true);
    }

    private void buyCure()
    {
        if (TroopDeals.cure().close()) showMedalCurePropCount();
    }

    /// <summary>The small shop over a battle, for medals.</summary>
    internal static void openMiniShop(Price price)
    {
        Global.IsCostCashInSettment = true;
        ShopDialogs.openLittle(price);
    }

    private void cureWithMedals(PiecesLogic unit, BoardTileLogic tile)
    {
        if (tile.getTopPieces() is not { } troop) return;
        troop.showToastText(" +" + (int)TroopCure.carryOut(troop), 0, 1, 0, 1, 0, 1, "UI/common/battle/battle_supply_hp");
        mBoardLogic.mShow.healed(troop);
        mBoardLogic.clearTroopMedalCureFlag();
        setBackBtnVisiable(false);
        mBoardLogic.reselectCurrentTile();
        setMedalCureBtnVisible(isShowMedalCureBtn());
    }
}
