namespace Sandtable.Game;

/// <summary>Brings the game up, once in a run.</summary>
public static partial class GameLoader
{
    // Order matters: the profile counts its stars by the level table, and its repairs look records up.
    public static void initData()
    {
        Global.m_initRes = true;
        Language.init(Language.ofSystem());
        PlayerData.readLanguage();
        GameXmlLoader.initPTypechian(GameConfigData.mTypechian);
        ParserConfig();
        PlayerData.loadFromFile();
        PlayerData.readLanguage(); // the tables are read in it already
        AudioManager.useVolumes(PlayerData.m_musicVolume, PlayerData.m_soundVolume);
        foreach (string name in m_broadcasts) BroadcastCenter.registerBroadcast(name);
        startServices();
        PurchaseHelper.init(GameConfigData.mShopData);
        Global.bindPopups();
        UIManager.next_PrefabView = (int)View_Id.ui_campSelect;
        Global.FirstEnterGame = true;
        BattlePassGiftManager.Instance.InitCurOpenBattlePass();
        RechargeActivityManager.Instance.InitRechargeActivityData();
        PurchaseHelper.fulfilWaiting();
    }

    private static void startServices()
    {
        SaveNotices.listen();
        LateRewards.listen();
        Host.Current.Quitting += PlayerData.saveToFile;
        Node sdk = new("sdk");
        sdk.Add<TalkingDataUtils>();
        sdk.Add<IOSBrige>();
        Stage.Current.Add(sdk);
        sdk.Keep();
        FaceBookUtils.FaceBookInstance.FBInit();
    }

    private static readonly string[] m_broadcasts =
    [
        ConstantData.REFRESH_REFRESH_MONEY,
        ConstantData.BUY_SUCCESS,
        ConstantData.ADD_SPECIAL_TROOP,
        ConstantData.LOGIN_SUCCESS,
        ConstantData.SHOW_TOAST,
        ConstantData.REFRESH_BIGMAP,
        ConstantData.REFRESH_REDDOT,
        ConstantData.REFRESH_GFITICON,
        ConstantData.TECH_HELP,
        ConstantData.SHOWTASKREDPOINT,
        ConstantData.HIDETASKREDPOINT,
        ConstantData.Troop_Guide,
        ConstantData.TroopBack_Guide,
        ConstantData.REFRESH_FIRSTCHARGEDOT,
        ConstantData.REFRESH_ROULETTEREWARD,
        ConstantData.CLOSE_ROULETTE,
        ConstantData.SHOWTIPS,
        ConstantData.REFRESH_SHOPID_TEST,
        ConstantData.CANWATCHADS,
        ConstantData.CHANGELANGUAGE,
        ConstantData.BPLEVELUP,
        ConstantData.NEW_DAY,
        ConstantData.MOREGAMES_REFRESHREDPOINT,
        ConstantData.GETADJUSTPLAYERPERMISSION,
        ConstantData.TRIGGERUPDATEMIWU,
        ConstantData.DELETELEVELSAVE,
    ];
}
