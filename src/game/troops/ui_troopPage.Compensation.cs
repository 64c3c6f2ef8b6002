namespace Sandtable.Game;

/// <summary>Some kinds of units were withdrawn. Whoever had one is paid for it once.</summary>
public sealed partial class ui_troopPage
{
    private const int WithdrawnUnit = 1409, MedalsForUnit = 255;
    private static readonly int[] m_unitsPaidInMedals = [3415, 3416, 3417];

    private List<SpecialTroop> withoutWithdrawn(List<SpecialTroop> troops)
    {
        List<SpecialTroop> withdrawn = troops.FindAll(one => one.m_piecesId == WithdrawnUnit);
        foreach (SpecialTroop troop in withdrawn) (troop.m_IsBindingGeneral, troop.m_BindingGerId) = (false, ConstantData.invalid);
        GetTroopCompensation(withdrawn.Count);
        return [.. troops.Except(withdrawn)];
    }

    private void GetTroopCompensation(int count)
    {
        if (count == 0 || PlayerData.hasGetTroopCompensation) return;
        PlayerData.hasGetTroopCompensation = true;
        Gift.give((RewardType.TYPE_MONEY, "-1", count * Global.troopCompensation));
    }

    private void RepairMig9()
    {
        if (PlayerData.mIsGetMig9Compensate) return;
        int count = PlayerData.getAllTroopList(false).Sum(troop => troop.m_useablePiecesData.Keys.Count(m_unitsPaidInMedals.Contains));
        if (count == 0) return;
        MsgDialog dialog = MsgDialog.showDialog();
        dialog.m_dialogType = DialogType.Check;
        dialog.ShowCompensateTxt(MedalsForUnit * count);
        dialog.m_ClickOk = () =>
        {
            PlayerData.mIsGetMig9Compensate = true;
            Gift.give((RewardType.TYPE_MEDAL, "-1", MedalsForUnit * count));
        };
    }
}
