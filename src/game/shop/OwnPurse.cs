namespace Sandtable.Game;

/// <summary>Shows what the player owns, and follows it.</summary>
public sealed class OwnPurse : Component
{
    private static readonly (string purse, string text)[] m_uses =
        [("bg_moneyRes", "key_useMoney"), ("bg_medalRes", "key_useMedals"), ("bg_awakeCoinRes", "key_useHonour")];

    protected override void Start() => explain(Node);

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

    /// <summary>A purse says what its currency is for.</summary>
    public static void explain(Node purses)
    {
        foreach ((string purse, string text) in m_uses)
        {
            Node about = purses.Find(purse + "/about")!;
            about.Active = true;
            about.setTap(() => purses.GetAbove<BaseUI>()?.tell(text));
            about.hasHint(text);
        }
    }

    private void refresh(string name, DataBundle? bundle) => fill(Node);
}
