namespace Sandtable.Game;

/// <summary>One row of a camp's star track: open to all, or after its pass was bought. Each claim is one bit.</summary>
internal sealed class StarTrack(string name, int shopId)
{
    public static StarTrack[] of(CampType camp) => camp == CampType.campType_Axis
        ? [new("free", Global.invalid), new("pay", ShopRules.StarPassAxis), new("pay2", ShopRules.StarPass2Axis)]
        : [new("free", Global.invalid), new("pay", ShopRules.StarPassUssr), new("pay2", ShopRules.StarPass2Ussr)];

    public string name { get; } = name;
    public int shopId { get; } = shopId;
    public bool isBought => shopId == Global.invalid || PlayerData.hasBoughtShopItem(shopId);

    private ref int mask
    {
        get
        {
            switch (shopId, Global.m_curSelectCamp)
            {
                case (ShopRules.StarPassAxis, _): return ref PlayerData.m_starPayGermen;
                case (ShopRules.StarPass2Axis, _): return ref PlayerData.m_starPay2Germen;
                case (ShopRules.StarPassUssr, _): return ref PlayerData.m_starPayAllies;
                case (ShopRules.StarPass2Ussr, _): return ref PlayerData.m_starPay2Ussr;
                case (_, CampType.campType_Axis): return ref PlayerData.m_starFreeGermen;
                default: return ref PlayerData.m_starFreeAllies;
            }
        }
    }

    public bool isClaimed(int column) => (mask & 1 << column) != 0;
    public void claim(int column) => mask |= 1 << column;

    public (RewardType type, string id, int count) rewardOf(StarGiftConfig entry) => name switch
    {
        "free" => (entry.m_freeType, entry.m_freeId, entry.m_freeNum),
        "pay" => (entry.m_payType, entry.m_payId, entry.m_payNum),
        _ => (entry.m_pay2Type, entry.m_pay2Id, entry.m_pay2Num),
    };
}
