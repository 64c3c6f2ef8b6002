namespace Sandtable.Game;

/// <summary>Changes of the player's own people in the middle of a battle.</summary>
public sealed partial class GameUI
{
    /// <summary>Lets the player choose who leads a unit.</summary>
    public void keyAddGeneral(PiecesLogic? unit)
    {
        if (unit == null || selectedUnit is not { GeneralIdx: < 0 } selected || !BattleOrders.appoint.isKnownTo(selected)) return;
        if (BattleOrders.appoint.refuses(selected)) return;
        uiParam param = new uiParam().PutObjectValue<Action<int>>("generalUpCallback", general => appoint(unit, general)).PutObjectValue("board", mBoardLogic)
            .PutIntValue("arm", (int)unit.getPieceType()).PutObjectValue("unit", unit)
            .PutIntValue("showTeach", mTeachPanel.IsAlive() ? 1 : 0);
        mBoardLogic.resetSelectTipTime();
        UIManager.LoadDialg(View_Id.ui_generalSelect, param);
    }

    private void appoint(PiecesLogic unit, int general)
    {
        (int, int) before = unit.shownStrength;
        BattleOrders.appoint.carryOut(unit, general);
        if (!unit.IsAlive() || unit.isDead()) return;
        if (!mTeachPanel.IsAlive()) showMessage(GeneralShow.gain(GeneralShow.nameOf(general), before, unit.shownStrength));
        mBoardLogic.reselectCurrentTile();
        TeachManager.onGeneralAdd();
        AudioManager.playAudio("general_use");
    }
}
