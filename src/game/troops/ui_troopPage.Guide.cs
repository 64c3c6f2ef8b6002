namespace Sandtable.Game;

/// <summary>The first visit: what there is to see, and how a general takes command of a troop.</summary>
public sealed partial class ui_troopPage
{
    private void beginGuide()
    {
        if (PlayerData.mIsTeachTroopView) return;
        PlayerData.mIsTeachTroopView = true;
        PlayerData.saveToFile();
        TipsManager.showDialog(TipsManager.FirstTroop, Node).addDestroyListener(() =>
        {
            if (this.IsAlive() && PlayerData.getAllTroopList(false) is [var first, ..]) guideToGeneral(first);
        });
    }

    /// <summary>The list of generals is only shown: when it has been explained, the campaign's first general is chosen.</summary>
    private void guideToGeneral(SpecialTroop troop)
    {
        uiParam param = new uiParam().PutIntValue("CurSelectTroopGeneralId", ConstantData.invalid).PutObjectValue<Action<int>>("generalUpCallback", general =>
        {
            // Whoever has come here late may have chosen by himself.
            if (PlayerData.m_isfirstClickAdd && !troop.boundGeneral.isBound && !PlayerData.isGeneralBoundTroop(general)) TroopShow.bindGeneral(troop, general);
            PlayerData.saveToFile();
            if (this.IsAlive()) refresh();
        });
        if (openDialog(View_Id.ui_troopBindgeneral, param) is not { } choice) return;
        choice.excuteDelayTime(0.5f, () => TipsManager.showDialog((int)View_Id.ui_troopBindgeneral, choice.Node)
            .addDestroyListener(() => BroadcastCenter.BoradCast(ConstantData.TroopBack_Guide)));
    }
}
