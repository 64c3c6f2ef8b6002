namespace Sandtable.Game;

/// <summary>Some kinds of units were withdrawn. Whoever had one is paid for it once.</summary>
public sealed partial class ui_troopPage
{
    private const int m_withdrawnUnit = 1409, m_medalsForUnit = 255;
    private static readonly int[] m_unitsPaidInMedals = [3415, 3416, 3417];

    private List<SpecialTroop> withoutWithdrawn(List<SpecialTroop> troops)
    {
        List<SpecialTroop> withdrawn = troops.FindAll(one => one.m_piecesId == m_withdrawnUnit);
        foreach (SpecialTroop troop in withdrawn) (troop.m_IsBindingGeneral, troop.m_BindingGerId) = (false, ConstantData.invalid);
        GetTroopCompensation(withdrawn.Count);
        return [.. troops.Except(withdrawn)];
    }

    private void GetTroopCompensation(int count)
    {
        if (count == 0 || PlayerData.hasGetTroopCompensation) return;
        int money = count * Global.troopCompensation;
        PlayerData.hasGetTroopCompensation = true;
        PlayerData.Money += money;
        PlayerData.saveToFile();
        showReward(RewardType.TYPE_MONEY, money);
    }

    private void RepairMig9()
    {
        if (PlayerData.mIsGetMig9Compensate) return;
        int count = PlayerData.getAllTroopList(false).Sum(troop => troop.m_useablePiecesData.Keys.Count(m_unitsPaidInMedals.Contains));
        if (count == 0) return;
        MsgDialog dialog = MsgDialog.showDialog();
        dialog.m_dialogType = DialogType.Check;
        dialog.ShowCompensateTxt(m_medalsForUnit * count);
        dialog.m_ClickOk = () =>
        {
            PlayerData.Medal += m_medalsForUnit * count;
            PlayerData.mIsGetMig9Compensate = true;
            PlayerData.saveToFile();
            showReward(RewardType.TYPE_MEDAL, m_medalsForUnit * count);
        };
    }

    private void showReward(RewardType type, int amount) => openDialog(View_Id.ui_itemGet,
        new uiParam().PutObjectValue("rewardItems", new List<RewardItemData> { new(type, "-1", amount) }));
}
