using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>Backups, codes and invitations against the stand-in of the services.</summary>
public sealed class AccountTests : IDisposable
{
    private const string Backup = "ui_backupView/Canvas/Panel/bg/";
    private readonly TestGame m_game = new();

    public AccountTests() => m_game.open(View_Id.bigMap);

    public void Dispose() => m_game.Dispose();

    private void open(View_Id view)
    {
        m_game.openDialog(view);
        m_game.run(1);
    }

    private void click(string path)
    {
        m_game.click(path);
        m_game.run(1);
    }

    [Fact] public void A_backup_is_framed_and_nothing_else_is_taken_for_one()
    {
        byte[] save = new byte[1234], body = BackupFile.pack(save);
        Assert.Equal(1251, body.Length);
        Assert.Equal(save, BackupFile.unpack(body));
        Assert.Null(BackupFile.unpack(body[..900]));
        Assert.Null(BackupFile.unpack("<html>Not found</html>"u8.ToArray()));
        Assert.Null(BackupFile.unpack([]));
    }

    [Fact] public void A_game_comes_back_from_its_copy_and_today_begins()
    {
        PlayerData.Money = 4321;
        PlayerData.takeSignIn();
        PlayerData.saveToFile();
        open(View_Id.ui_backupView);
        click(Backup + "btn_gp");
        Assert.Equal(4321, PlayerData.gp_money);
        PlayerData.Money = 1;
        PlayerData.saveToFile();
        m_game.wait(TimeSpan.FromDays(1));
        click(Backup + "btn_download");
        click("MsgDialog/Canvas/Bg/btnok");
        m_game.run(1);
        Assert.Equal((4321, typeof(ui_campSelect), false), (PlayerData.Money, m_game.view.GetType(), PlayerData.isGetDailySignRew));
        m_game.restart();
        Assert.Equal(4321, PlayerData.Money);
    }

    [Fact] public void The_only_copy_is_replaced_after_a_question()
    {
        open(View_Id.ui_backupView);
        click(Backup + "btn_gp");
        PlayerData.Money = 99;
        click(Backup + "btn_upload");
        Assert.NotEqual(99, PlayerData.gp_money);
        click("MsgDialog/Canvas/Bg/btnok");
        Assert.Equal(99, PlayerData.gp_money);
        PlayerData.gp_deLevel = -1; // as on another machine
        UIManager.DestoryView(m_game.dialog!);
        open(View_Id.ui_backupView);
        Node side = m_game.dialog!.Node.Find("Canvas/Panel/bg/img_GP")!;
        Assert.False(side.Find("txt_des")!.Active);
        Assert.NotEqual("", side.Find<Text>("txt_time").Content);
    }

    [Fact] public void A_forgotten_code_comes_back_only_by_hand()
    {
        open(View_Id.ui_backupView);
        click(Backup + "btn_gp");
        string forgotten = Account.id;
        Account.forget();
        UIManager.DestoryView(m_game.dialog!);
        open(View_Id.ui_backupView);
        click(Backup + "btn_gp");
        Assert.True(Account.isBound);
        Assert.NotEqual(forgotten, Account.id);
    }

    [Fact] public void A_damaged_copy_changes_nothing()
    {
        open(View_Id.ui_backupView);
        click(Backup + "btn_gp");
        string copy = Directory.GetFiles(Files.Copies).Single(path => !path.Contains('.'));
        File.WriteAllBytes(copy, File.ReadAllBytes(copy)[..^300]);
        PlayerData.Money = 77;
        click(Backup + "btn_download");
        click("MsgDialog/Canvas/Bg/btnok");
        Assert.Equal((77, typeof(ui_backupView)), (PlayerData.Money, m_game.dialog!.GetType()));
    }

    [Fact] public void A_service_that_does_not_answer_is_not_taken_for_one_without_a_copy()
    {
        File.WriteAllText(Path.Combine(Files.Own, "servers.json"), """{"allowHttp": "true", "backup": "http://127.0.0.1:9"}""");
        ServerHosts.reset();
        m_game.expect("httpError");
        open(View_Id.ui_backupView);
        click(Backup + "btn_gp");
        Text side = m_game.dialog!.Node.Find<Text>("Canvas/Panel/bg/img_GP/txt_des");
        TestGame.waitFor(() =>
        {
            m_game.run(0.1f);
            return side.Content != Msg.getMsgByKey("key_noCodeYet");
        });
        Assert.Equal(Msg.getMsgByKey("key_netError"), side.Content);
    }

    [Fact] public void Codes_of_the_game_count_as_often_as_they_may_and_the_service_is_asked_about_others()
    {
        open(View_Id.ui_socialentrance);
        var codes = (ui_socialentrance)m_game.dialog!;
        codes.getGift("FIELDPOST");
        Assert.Equal(30, PlayerData.Medal);
        codes.getGift("FIELDPOST");
        m_game.run(1);
        Assert.Equal(30, PlayerData.Medal);
        codes.getGift("SANDTABLE");
        codes.getGift("SANDTABLE"); // spent here, but the service knows it, too
        m_game.run(1);
        Assert.Equal((1000, 60), (PlayerData.Money, PlayerData.Medal));
    }

    [Fact] public void A_friends_code_pays_both_sides_once()
    {
        open(View_Id.ui_Invite);
        Assert.Equal(6, PlayerData.mMyInviteCode.Length);
        m_game.dialog!.Node.Find<InputField>("Canvas/Panel/bg/InputField").Content = StandInAnswers.FriendsCode;
        click("ui_Invite/Canvas/Panel/bg/btn_invite");
        Assert.Equal((80, true), (PlayerData.Medal, PlayerData.mInviteAccepted));
        m_game.run(1);
        Assert.True(Invitations.isAnyWaiting && ShopDialogs.isAnyWaiting);
        UIManager.DestoryView(m_game.dialog); // the medals
        m_game.run(1);
        click("ui_Invite/Canvas/Panel/bg/Content/tier 0/btn");
        Assert.Equal((130, true, false), (PlayerData.Medal, PlayerData.isGetInviteReward(1), Invitations.isAnyWaiting));
    }

    /// <summary>The friend brings another each day: in the end every reward can be had.</summary>
    [Theory, InlineData(0, 1), InlineData(1, 2), InlineData(30, 5)]
    public void Friends_of_the_stand_in_bring_friends(int days, int friends)
    {
        open(View_Id.ui_Invite);
        m_game.dialog!.Node.Find<InputField>("Canvas/Panel/bg/InputField").Content = StandInAnswers.FriendsCode;
        click("ui_Invite/Canvas/Panel/bg/btn_invite");
        DateTime later = Clock.Now.AddDays(days);
        Clock.Use(() => later);
        m_game.open(View_Id.bigMap);
        open(View_Id.ui_Invite);
        Assert.Equal(Invitations.rewards.Count(one => one.needNum <= friends),
            m_game.dialog!.Node.Find("Canvas/Panel/bg/Content")!.AllBelow<Button>().Count(one => one.Interactable));
    }

    [Fact] public void Nobody_is_asked_about_data_that_goes_nowhere()
    {
        Global.CountryOfUserGeoId = 94;
        m_game.restart();
        m_game.run(1);
        Assert.Null(m_game.dialog);
        Assert.False(PlayerData.hasGetAdjustPermission);
        File.WriteAllText(Path.Combine(Files.Own, "servers.json"), """{"attribution": "https://reports.invalid"}""");
        ServerHosts.reset();
        Global.CountryOfUserGeoId = 94;
        Stage.Current.Find("PermissionHelper")!.Get<RequestPermissionScript>()!.ShowAdPersonalizationDialog();
        m_game.run(1);
        Assert.Null(Stage.Current.Find(SDKSendEventManager.Service));
        m_game.click("MsgDialog/Canvas/Bg/Permissions/btn_refuse");
        m_game.run(1);
        Assert.Equal((true, false, false), (PlayerData.hasGetAdjustPermission, PlayerData.allowAdPersonalization, PlayerData.allowAdUserData));
        Assert.NotNull(Stage.Current.Find(SDKSendEventManager.Service));
    }

    /// <summary>The account is entered on another machine, to which the copies were brought.</summary>
    [Fact] public void A_game_moves_to_another_machine_and_speaks_its_language()
    {
        PlayerData.Money = 4321;
        PlayerData.mUserSetingSystemLanguage = Language.German;
        PlayerData.setOpenLevel(CampType.campType_Axis, 2);
        PlayerData.setOpenLevel(CampType.campType_Ussr, 3);
        (PlayerData.getStarNum(CampType.campType_Axis)![0][0], PlayerData.getStarNum(CampType.campType_Axis)![1][2]) = (7, 5);
        open(View_Id.ui_backupView);
        click(Backup + "btn_gp");
        string account = Account.id, copies = Directory.CreateTempSubdirectory("copies").FullName;
        foreach (string file in Directory.GetFiles(Files.Copies)) File.Copy(file, Path.Combine(copies, Path.GetFileName(file)));
        using (TestGame other = new())
        {
            Files.Copies = copies;
            other.open(View_Id.bigMap);
            other.openDialog(View_Id.ui_backupView);
            other.run(1);
            void enter(string typed)
            {
                other.dialog!.Node.Find<InputField>("Canvas/Panel/bg/input_account").Content = typed;
                other.click(Backup + "btn_enter");
                other.run(1);
            }
            enter("nonsense");
            Assert.False(Account.isBound);
            enter(account[..6].ToLowerInvariant() + " " + account[6..]);
            Node copy = other.dialog!.Node.Find("Canvas/Panel/bg/img_GP/values")!;
            (string money, string stars) = (copy.Find<Text>("txt_money/num").Content, copy.Find<Text>("txt_deLevel/num").Content);
            Assert.Equal((true, Figures.number(4321), Figures.number(5)), (copy.Active, money, stars));
            Assert.Equal((2, 3), (PlayerData.gp_deLevel, PlayerData.gp_meLevel));
            Assert.NotEqual(4321, PlayerData.Money);
            other.click(Backup + "btn_download");
            other.run(1);
            other.click("MsgDialog/Canvas/Bg/btnok");
            other.run(1);
            Assert.Equal((4321, Language.English), (PlayerData.Money, PlayerData.mUserSetingSystemLanguage));
        }
        Directory.Delete(copies, recursive: true);
    }

    /// <summary>A host that never answers.</summary>
    [Fact] public void Escape_during_a_request_takes_the_cover_away()
    {
        using System.Net.Sockets.TcpListener silent = new(System.Net.IPAddress.Loopback, 0);
        silent.Start();
        File.WriteAllText(Path.Combine(Files.Own, "servers.json"), $$"""{"backup": "http://{{silent.LocalEndpoint}}"}""");
        ServerHosts.reset();
        open(View_Id.ui_backupView);
        click(Backup + "btn_gp");
        Assert.True(mobileMethd.isBusy);
        Touches.Back = true;
        m_game.run(1);
        Assert.Equal((false, typeof(bigMap)), (mobileMethd.isBusy, (m_game.dialog ?? m_game.view).GetType()));
    }
}
