namespace Sandtable.Game;

/// <summary>The entries to the maker's other games.</summary>
public sealed partial class bigMap
{
    private const string CodeState = "isUseQmPushIaCDKEY";

    private void wirePromotion()
    {
        m_root.onTap("otherGames/btn_PushQM", () => UIManager.LoadDialg(View_Id.ui_pushQM));
        m_root.onTap("otherGames/MoreGamesBtn", () => UIManager.LoadDialg(View_Id.ui_MoreGames));
        m_root.Find("otherGames/MoreGamesBtn")!.Active = Promotion.hasShelf;
        BroadcastCenter.addListener(ConstantData.MOREGAMES_REFRESHREDPOINT, RefreshMoreGamesReward);
        RefreshMoreGamesReward("", null);
        CheckPushIA();
    }

    private void RefreshMoreGamesReward(string name, DataBundle? bundle) => dot("otherGames/MoreGamesBtn", Promotion.isWaiting);

    /// <summary>Whoever has bought something can get a code for another game, until that code is used.</summary>
    public void CheckPushIA()
    {
        string state = Preferences.Text(CodeState);
        bool isOffered = mobileMethd.hasPage("store") && PlayerData.getOpenLevel(CampType.campType_Axis) > 1 && PlayerData.m_payCount > 0 && state != "YES";
        m_root.Find("otherGames/btn_PushQM")!.Active = isOffered;
        if (!isOffered || ui_pushQM.code == "" || state != "") return;
        Dictionary<string, string> param = new()
        {
            ["platom"] = ui_pushQM.platform, ["rewardGame"] = PromotedGame.Ironvale.package, ["rewardCode"] = ui_pushQM.code,
        };
        StartRoutine(HttpUtils.GET(Global.getMutualPushRewarCodeState(), param, getMutualPushRewarCodeStateCallBack));
    }

    private void getMutualPushRewarCodeStateCallBack(bool success, string data)
    {
        if (!success) return;
        Preferences.Set(CodeState, data.Trim() == "1" ? "YES" : "NO");
        Preferences.Save();
        CheckPushIA();
    }
}
