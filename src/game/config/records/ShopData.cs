namespace Sandtable.Game;

/// <summary>One item of the shop. Reward lists are parallel.</summary>
public class ShopData
{
    public int m_id;
    public OfferKind m_kind;
    /// <summary>A second gift sold together with this one; -1 none.</summary>
    public int m_slaveID;
    public string m_name = "";
    public string m_des = "";
    /// <summary>1 the quick shop for money, 2 for medals; 0 or less neither.</summary>
    public int m_MiniStoreId;
    public string m_sku = "";
    public PayType m_payType;
    /// <summary>Money, medals, or hundredths of the currency unit, as the pay type says.</summary>
    public int Price { get; set; }
    public int Price2 { get; set; }
    /// <summary>A <see cref="ShopPage"/>; negative keeps it off the pages.</summary>
    public int m_pageIdx;
    public CampType m_campType;
    public string m_pseudoPrice = "";
    public List<RewardType> m_rewardTypes = [];
    public List<string> m_rewardIds = [];
    public List<int> m_rewardNums = [];
    public string m_icon = "";
    public string m_giftIcon = "";
    public string m_offIcon = "";
    public bool m_hotSale;
    public bool m_limitBuy;
    public byte m_sort;
    public ShopStyle m_style;
    public string m_titleIcon = "";
    public string m_giftTitleIcon = "";
    public string m_giftSmallIcon = "";
    public int m_disDialogbg;
    public TroopShowStyle TroopShowStyle;
    public string entranceIcon = "";
    public string entranceKey = "";
    public bool mIsDailyGift;
    /// <summary>Medal chests that come with it.</summary>
    public int m_chests;
    /// <summary>What the analysts call the steps of its sale, by step.</summary>
    public Dictionary<string, string> m_reports = [];
    /// <summary>The price reported as revenue, in hundredths of the currency unit.</summary>
    public int mRealPrice;
}
