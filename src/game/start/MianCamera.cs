using System.Globalization;

namespace Sandtable.Game;

/// <summary>
/// Stands on the main camera of every scene and wakes before all else: the first one loads the game, each one lends its
/// ear to the sounds and asks for the date.
/// </summary>
public partial class MianCamera : Component
{
    /// <summary>Off for a scene that is not to load the game.</summary>
    public bool needInit = true;
    /// <summary>The machine's date when the server was last asked for its own.</summary>
    private DateTime m_askedOn;

    protected override void Awake()
    {
        if (!Global.m_initRes) Global.CountryOfUserGeoId = RegionInfo.CurrentRegion.GeoId;
        // Saves hold dates and numbers: nothing may depend on where the player lives.
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.GetCultureInfo("en-US");
        if (!Global.m_initRes && needInit) load();
        AudioManager.m_defaultPlayer = SoundDevice.Current;
        askForDate();
    }

    protected override void Start()
    {
        if (!Global.m_initRes) return;
        BroadcastCenter.addListener(ConstantData.GETADJUSTPLAYERPERMISSION, InitAdjustSDK);
        InitFirebase();
        RequestPermissionScript.make();
    }

    protected override void OnDestroy() => BroadcastCenter.removeListener(ConstantData.GETADJUSTPLAYERPERMISSION, InitAdjustSDK);

    private static void load()
    {
        try { GameLoader.initData(); }
        catch (Exception problem)
        {
            StartProblem.show(problem);
            throw;
        }
    }

    protected override void Update()
    {
        PlayerData.m_playTime += Stage.Delta;
        if (Clock.Now.Date != m_askedOn) askForDate();
    }

    /// <summary>The reply is three numbers: year, month counted from 0, day.</summary>
    private void askForDate()
    {
        m_askedOn = Clock.Now.Date;
        long offset = (long)TimeZoneInfo.Local.GetUtcOffset(Clock.Now).TotalMilliseconds;
        string address = ServerHosts.of("time") + StandInServer.TimePath + "?offsetMill=" + offset.ToString(CultureInfo.InvariantCulture) + "&retFormet=YMD";
        StartRoutine(HttpUtils.GET(address, null, Global.timeCallBack));
    }
}
