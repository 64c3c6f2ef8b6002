namespace Sandtable.Game;

/// <summary>Shortcuts for testers. Nobody else sees them, and no tap of a player sets them off.</summary>
public sealed partial class ui_campSelect
{
    private const int TapsToUnlock = 7;

    private int mClickTitleCount;

    private void wireTesters()
    {
        bool isShown = Host.Current.IsForTesters;
        mRoot.Find("titleImg/tap")!.Active = mRoot.Find("testers")!.Active = isShown;
        if (!isShown) return;
        mRoot.Find<Button>("titleImg/tap").OnClick(() =>
        {
            if (++mClickTitleCount == TapsToUnlock) run(openall);
        });
        mRoot.Find<Button>("testers/btn_oneStar").OnClick(() => run(OpenOneStar));
        mRoot.Find<Button>("testers/btn_twoStar").OnClick(() => run(OpenTwoStar));
        mRoot.Find<Button>("testers/btn_films").OnClick(() => run(ResetAdsCount));

        void run(Action shortcut)
        {
            shortcut();
            AudioManager.playAudio("click_button");
            tell("key_done");
        }
    }

    /// <summary>The whole game: campaigns, stars, event levels and technologies. The next save keeps it.</summary>
    public void openall()
    {
        PlayerData.openAll();
        foreach (int star in new[] { 0, 1, 2 }) giveEventStar(star);
        foreach (ScienceData science in GameConfigData.mScienceData.Values)
            if (science.m_campType is var camp and (CampType.campType_Axis or CampType.campType_Ussr) && !PlayerData.IsPlayerHasScience(science.m_id, camp))
                PlayerData.addScienceByCamp(science.m_id, camp);
    }

    public void OpenOneStar() => giveEventStar(0);

    /// <summary>The first and the last.</summary>
    public void OpenTwoStar()
    {
        giveEventStar(0);
        giveEventStar(2);
    }

    public void ResetAdsCount()
    {
        PlayerData.mAdsCount = 0;
        PlayerData.saveToFile();
    }

    private static void giveEventStar(int star)
    {
        foreach ((_, int axis, int ussr) in EventBattle.all)
            foreach (CampType camp in new[] { CampType.campType_Axis, CampType.campType_Ussr })
            {
                PlayerData.GetStarCount(camp, axis, ussr); // makes the entry
                PlayerData.SetStarCount(camp, star, axis, ussr);
            }
    }
}
