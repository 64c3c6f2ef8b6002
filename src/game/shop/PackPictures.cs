namespace Sandtable.Game;

/// <summary>The picture of a pack with a certain general and his vehicle.</summary>
public abstract class PackOfTwo(int generalId, int unitId, string name) : Component
{
    protected override void Start()
    {
        Node.Find<Image>("tank").Picture = GameConfigData.mPiecesConfig[unitId].largePicture;
        Node.Find<Image>("title").Picture = "UI/" + Language.getUiLanguageCode() + "/shop/" + name;
        Node.Find<Text>("bg/heroName").Content = GameConfigData.mGeneralDatas[generalId].m_name;
        Node.Find<Text>("bg/tankName").Content = GameConfigData.mPiecesConfig[unitId].mName;
    }
}

public sealed class libao_tankhunter() : PackOfTwo(102, 1211, "shop_libao_tankhunter");

public sealed class libao_redstar() : PackOfTwo(304, 3220, "shop_libao_redstar");

/// <summary>The title of packs that are sold for a short time.</summary>
public sealed class libao_Labourday : Component
{
    protected override void Start()
    {
        string folder = "UI/" + Language.getLanguageCode() + "/shop/";
        Node.Find<Image>("img_title").Picture = folder + "shop_infotitle_Labourday_01";
        Node.Find<Image>("img_text").Picture = folder + "shop_infotitle_Labourday_02";
    }
}

/// <summary>The picture of the heavy tank's pack.</summary>
public sealed class ui_maxfirepower : Component
{
    protected override void Start() => Node.Find<Image>("bg_title").Picture = "UI/" + Language.getUiLanguageCode() + "/shop/libao_MaxFirepower";
}

/// <summary>A single troop over the whole width of its dialog.</summary>
public sealed class ShopTroopLiBaoShow : Component
{
    /// <summary>Set by the dialog right after it made the picture.</summary>
    public ShopData? _shopData;

    protected override void Start()
    {
        if (_shopData == null) return;
        int unitId = RewardShow.idOf(_shopData.m_rewardIds[0]);
        Node.Find<Text>("btn0/btn0_name").Content = GameConfigData.mPiecesConfig[unitId].mName;
        Node.Find<Image>("bg").Picture = "UI/common/shop/" + _shopData.m_giftIcon;
        PackUnit.show(Node.Find("panel_ability")!, unitId);
    }
}
