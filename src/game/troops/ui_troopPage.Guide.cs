namespace Sandtable.Game;

/// <summary>The first visit: how a general takes command of a troop.</summary>
public sealed partial class ui_troopPage
{
    private void beginGuide()
    {
        if (PlayerData.mIsTeachTroopView) return;
        PlayerData.mIsTeachTroopView = true;
        PlayerData.addGeneral((int)Global.GetScatterParamValue(Global.m_curSelectCamp == CampType.campType_Axis
            ? ScatterParamType.start_general_axis : ScatterParamType.start_general_soviet)); // there is somebody to choose
        PlayerData.saveToFile();
        ui_tipsView tips = TipsManager.showDialog(TipsManager.FirstTroop, Node);
        tips.addDestroyListener(() =>
        {
            if (tips.isRead && this.IsAlive() && PlayerData.getAllTroopList(false) is [{ boundGeneral.isBound: false } first, ..]) guideToGeneral(first);
        });
    }

    /// <summary>The player chooses, or leaves the troop without a general.</summary>
    private void guideToGeneral(SpecialTroop troop)
    {
        if (bind(troop) is { } choice)
            choice.excuteDelayTime(0.5f, () => TipsManager.showDialog((int)View_Id.ui_troopBindgeneral, choice.Node).pressesLast = true);
    }
}
