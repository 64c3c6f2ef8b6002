namespace Sandtable.Game;

/// <summary>The first visit: what there is to see, and how a general takes command of a troop.</summary>
public sealed partial class ui_troopPage
{
    private const float UntilChoiceTips = 0.5f;

    private void beginGuide()
    {
        PlayerData.mIsTeachTroopView = true;
        PlayerData.saveToFile();
        TipsManager.showDialog((int)View_Id.ui_troop, Node).addDestroyListener(() =>
        {
            if (this.IsAlive() && PlayerData.getAllTroopList(false) is [var first, ..]) guideToGeneral(first);
        });
    }

    /// <summary>The choice of generals is only shown: when its tip is read, it closes and names the general with whom the campaign begins.</summary>
    private void guideToGeneral(SpecialTroop troop)
    {
        if (TroopShow.openBinding(troop, showChange, general => appoint(troop, general)) is not { } choice) return;
        choice.excuteDelayTime(UntilChoiceTips, () => TipsManager.showDialog((int)View_Id.ui_troopBindgeneral, choice.Node)
            .addDestroyListener(() => BroadcastCenter.BoradCast(ConstantData.TroopBack_Guide)));

        void showChange()
        {
            if (this.IsAlive()) updateInfoData(troop.m_idx, false);
        }
    }

    /// <summary>Only for a player whom the map has led here, and never against what he has arranged already.</summary>
    private static void appoint(SpecialTroop troop, int general)
    {
        bool isVacant = !troop.boundGeneral.isBound && !PlayerData.isTroopUsed(troop.m_idx);
        bool isFree = AwakeningManager.Instance.GetGeneralState(general) == EGeneralState.Free;
        if (PlayerData.m_isfirstClickAdd && isVacant && isFree) TroopShow.bindGeneral(troop, general);
    }
}
