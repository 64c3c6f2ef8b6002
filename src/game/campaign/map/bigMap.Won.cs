namespace Sandtable.Game;

/// <summary>Where the player goes on when he has won every mission of the campaign at his difficulty.</summary>
public sealed partial class bigMap
{
    /// <summary>The next difficulty on which something is left to win.</summary>
    private game_DiffcultMode? harderMode => mCurDiffMode < game_DiffcultMode.game_DiffcultMode_hard && !Global.isCampaignWon(mCurCampType, mCurDiffMode + 1) ? mCurDiffMode + 1 : null;

    private static string nameOf(game_DiffcultMode mode) => Msg.getMsgByKey(getModeStr(mode));

    /// <summary>Stands below the orders once the difficulty is won: they can only repeat a mission.</summary>
    private string? whatIsLeft
    {
        get
        {
            int most = PlayerData.getMostStars(mCurCampType);
            if (PlayerData.getAllStarNum(mCurCampType) >= most) return Msg.getMsgByKey("key_allStars", most);
            return harderMode is { } harder && Global.isCampaignWon(mCurCampType, mCurDiffMode)
                ? Msg.getMsgByKey("key_goOnHarder", nameOf(mCurDiffMode), nameOf(harder)) : null;
        }
    }

    /// <summary>Asked once for each campaign and difficulty: new missions come first, then the same ones against a stronger enemy.</summary>
    private void offerNextCampaign()
    {
        string asked = $"campaignWon{(int)mCurCampType}-{(int)mCurDiffMode}";
        if (saved.hasSave || Preferences.Int(asked) == 1 || !Global.isCampaignWon(mCurCampType, mCurDiffMode)) return;
        List<(string name, Action go)> ways = [];
        CampType other = mCurCampType == CampType.campType_Axis ? CampType.campType_Ussr : CampType.campType_Axis;
        if (!Global.isCampaignWon(other, mCurDiffMode))
            ways.Add((Msg.getMsgByKey("key_toCampaign", GameConfigData.mCampConfig[(int)other].mName), () => leaveToCard((ui_campSelect.campItem)other)));
        if (harderMode is { } harder) ways.Add((Msg.getMsgByKey("key_playOn", nameOf(harder)), () => changeDiffMode(harder, true)));
        if (ways.Count == 0) return;
        ways.Add((Msg.getMsgByKey("key_later"), static () => { }));
        whenStill(() =>
        {
            Preferences.Set(asked, 1);
            Preferences.Save();
            MsgDialog.askWhich(Msg.getMsgByKey("key_campaignWon", nameOf(mCurDiffMode)), ways[0], ways[1]);
        });
    }
}
