namespace Sandtable.Game;

/// <summary>Kinds of reward. Four was given up and is not used again: saves know the numbers.</summary>
public enum RewardType
{
    TYPE_NONE = -1,
    TYPE_MONEY = 0,
    TYPE_MEDAL = 1,
    TYPE_GENERAL = 2,
    TYPE_TROOP = 3,
    TYPE_Egg = 5,
    TYPE_ShopId = 6,
    TYPE_Honor = 7,
    TYPE_MAX = 8,
    /// <summary>Only shown: whoever sells chests adds them.</summary>
    TYPE_Chest = 9,
}

/// <summary>How an item is paid.</summary>
public enum PayType
{
    TYPE_NONE = -1,
    TYPE_MONEY = 0,
    TYPE_MEDAL = 1,
    TYPE_DOLLAR = 2,
    TYPE_MIX = 3,
    TYPE_MAX = 4,
}

/// <summary>Pages of the shop.</summary>
public enum ShopPage
{
    page_none = -1,
    page_sale = 0,
    page_troop = 1,
    page_medal = 2,
    page_coin = 3,
    page_general = 4,
}

/// <summary>Card layouts of the shop.</summary>
public enum ShopStyle
{
    type_none = -1,
    type_normal = 0,
    type_small = 1,
    type_big = 2,
    type_double = 3,
}

/// <summary>How a gift shows its troop.</summary>
public enum TroopShowStyle
{
    type_none = -1,
    type_normal = 0,
    type_bigPicture = 1,
    type_max = 2,
}

/// <summary>Rank of an honour medal.</summary>
public enum E_HonorQuality
{
    GOLDEN = 0,
    BLUE = 1,
    WHITE = 2,
}
