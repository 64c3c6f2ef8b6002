namespace Sandtable.Game;

/// <summary>Keeps a copy of the player's game with the backup service, and brings it back.</summary>
public sealed partial class ui_backupView : BaseUI
{
    private Node m_root = null!;
    /// <summary>When the copy that the service keeps was made; none if it has none or has not been asked.</summary>
    private DateTime? m_copyTime;
    /// <summary>The account was made to keep a copy: that follows at once.</summary>
    private bool m_isFirstCopy;

    public static ui_backupView? showDialog(int viewId = (int)View_Id.ui_backupView) => UIManager.LoadDialg(viewId) as ui_backupView;

    public override void initView(uiParam? param)
    {
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_root.onTap("btnClose", () => UIManager.DestoryView(this));
        m_root.onTap("btn_gp", signIn);
        InputField account = m_root.Find<InputField>("input_account");
        account.Hint = Msg.getMsgByKey("key_accountHint");
        account.Confirmed += m_root.Find<Button>("btn_enter").Click;
        m_root.onTap("btn_enter", () =>
        {
            if (Account.enter(account.Content)) askAsSignedIn();
            else tell("key_wrongAccount");
        });
        m_root.onTap("btn_upload", () =>
        {
            if (m_copyTime is { } time) askToReplaceCopy(time);
            else keyUpload();
        });
        m_root.onTap("btn_download", keyDownLoad);
        m_root.onTap("btn_del_account", () =>
        {
            UIManager.DestoryView(this);
            UIManager.LoadDialg(View_Id.ui_ConfirmDeleteAccount);
        });
        m_root.onTap("code/btn_copy", () =>
        {
            mobileMethd.copyTextToClipboar(Account.id);
            tell("key_copysuccess");
        });
        m_root.Find("txt_local")!.Active = !ServerHosts.has("backup");
        m_root.Find<Text>("txt_local").Content = Msg.getMsgByKey("key_backupLocal", shortName(Files.Copies));
        m_root.onTap("txt_local/btn_folder", openFolder);
        showOwn();
        showCopy(null, Account.isBound ? "" : Msg.getMsgByKey("key_noCodeYet"));
        showButtons(canSave: false, canLoad: false);
        if (Account.isBound) ask();
        fadeIn(0.2f);
    }

    private void askToReplaceCopy(DateTime made) =>
        MsgDialog.askToLose(Msg.getMsgByKey("key_replaceCopy", Figures.date(made)), Msg.getMsgByKey("key_replace"), keyUpload, "key_keepCopy");

    /// <summary>The last two folders of a path: enough to find it again.</summary>
    private static string shortName(string path)
    {
        string[] folders = Path.GetFullPath(path).Split(Path.DirectorySeparatorChar, StringSplitOptions.RemoveEmptyEntries);
        return string.Join('/', folders[^2..]);
    }

    /// <summary>Not every machine has something that shows folders, and none tells whether it did.</summary>
    private void openFolder()
    {
        bool isOpen = Host.Current.OpenFolder(Files.Copies);
        mobileMethd.copyTextToClipboar(Path.GetFullPath(Files.Copies));
        if (isOpen) tell("key_folderCopied", shortName(Files.Copies));
        else tell("key_folderRefused");
    }

    private void signIn()
    {
        m_isFirstCopy = !Host.Current.HasAccount;
        Account.signIn(isDone =>
        {
            if (!this.IsAlive()) return;
            if (isDone) askAsSignedIn();
            else ShowToast(GooglePlayGamesUtils.Instance.m_temp, showInTop: true);
        });
    }

    private void askAsSignedIn()
    {
        showButtons(canSave: false, canLoad: false);
        ask();
    }

    private void showButtons(bool canSave, bool canLoad)
    {
        m_root.Find("btn_gp")!.Active = m_root.Find("input_account")!.Active = m_root.Find("btn_enter")!.Active = !Account.isBound;
        m_root.Find<Panel>("btn_gp").Key = Host.Current.HasAccount ? "key_login" : "key_trs_baoucun";
        m_root.Find("btn_upload")!.Active = Account.isBound && canSave;
        m_root.Find("btn_download")!.Active = Account.isBound && canLoad;
        m_root.Find("btn_del_account")!.Active = m_root.Find("code")!.Active = Account.isBound;
        m_root.Find<Text>("code/txt_accountID").Content = Account.id;
    }

    private void showOwn() => show("img_Local", PlayerData.getAllStarNum(CampType.campType_Axis), PlayerData.getAllStarNum(CampType.campType_Ussr),
        PlayerData.Money, PlayerData.Medal, Figures.date(Clock.Now));

    /// <summary>When it was made and, as far as this machine knows it, what it holds; else why there is nothing to show.</summary>
    private void showCopy(DateTime? time, string otherwise)
    {
        m_copyTime = time;
        m_root.Find<Text>("img_GP/txt_time").Content = time is { } saved ? Msg.getMsgByKey("key_trs_finalSave") + Figures.date(saved) : "";
        m_root.Find("img_GP/txt_des")!.Active = otherwise != "";
        m_root.Find<Text>("img_GP/txt_des").Content = otherwise;
        m_root.Find("img_GP/values")!.Active = time != null && PlayerData.gp_deLevel != -1;
        show("img_GP", PlayerData.gp_deStar, PlayerData.gp_meStar, PlayerData.gp_money, PlayerData.gp_medal, null);
    }

    private void show(string side, int axisStars, int ussrStars, int money, int medals, string? time)
    {
        Node values = m_root.Find(side + "/values")!;
        values.Find<Text>("txt_deLevel/num").Content = Figures.number(axisStars);
        values.Find<Text>("txt_suLevel/num").Content = Figures.number(ussrStars);
        values.Find<Text>("txt_money/num").Content = Figures.number(money);
        values.Find<Text>("txt_medal/num").Content = Figures.number(medals);
        if (time != null) m_root.Find<Text>(side + "/txt_time").Content = time;
    }

    private static void rememberCopy()
    {
        PlayerData.gp_deLevel = PlayerData.GetOpenLevelWithoutEventLevel(CampType.campType_Axis);
        PlayerData.gp_meLevel = PlayerData.GetOpenLevelWithoutEventLevel(CampType.campType_Ussr);
        (PlayerData.gp_money, PlayerData.gp_medal) = (PlayerData.Money, PlayerData.Medal);
        PlayerData.gp_deStar = PlayerData.getAllStarNum(CampType.campType_Axis);
        PlayerData.gp_meStar = PlayerData.getAllStarNum(CampType.campType_Ussr);
        PlayerData.saveToFile();
    }
}
