namespace Sandtable.Game;

/// <summary>Shows what the player owns, and follows it.</summary>
public sealed class OwnPurse : Component
{
    protected override void OnEnable()
    {
        fill(Node);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, refresh);
    }

    protected override void OnDisable() => BroadcastCenter.removeListener(ConstantData.REFRESH_REFRESH_MONEY, refresh);

    public static void fill(Node purses)
    {
        purses.Find<Text>("bg_awakeCoinRes/bg_num/num").Content = Figures.number(PlayerData.Honor);
        purses.Find<Text>("bg_moneyRes/bg_num/num").Content = Figures.number(PlayerData.Money);
        purses.Find<Text>("bg_medalRes/bg_num/num").Content = Figures.number(PlayerData.Medal);
    }

    private void refresh(string name, DataBundle? bundle) => fill(Node);
}
