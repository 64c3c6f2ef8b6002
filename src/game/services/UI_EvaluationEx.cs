namespace Sandtable.Game;

/// <summary>Five stars for the game, from the result of a won battle. The first rating is thanked for with medals.</summary>
public sealed class UI_EvaluationEx : BaseUI
{
    private const int Most = 5, Thanks = 10;
    private const float Step = 0.2f, Hold = 0.4f;

    private Node m_stars = null!;
    private bool m_isPresenting = true;

    public static UI_EvaluationEx? showDialog(int viewId) => UIManager.LoadDialg(viewId) as UI_EvaluationEx;

    public override void initView(uiParam? param)
    {
        RatingQuestion.note();
        Node root = Node.Find("Canvas/Panel/bg")!;
        m_stars = root.Find("start")!;
        root.Find<Button>("mbtnclose").OnClick(() =>
        {
            if (m_isPresenting) return;
            AudioManager.playAudio("click_off");
            UIManager.DestoryView(this);
        });
        for (int i = 0; i < Most; i++)
        {
            int stars = i + 1;
            m_stars.Children[i].Get<Button>()!.OnClick(() => rate(stars));
        }
        Preferences.Set("RateRedDotShow", 1);
        Preferences.Save();
        StartRoutine(present());
        fadeIn(0.2f);
    }

    /// <summary>The stars light up one after another, then show the last rating.</summary>
    private IEnumerator<Wait> present()
    {
        for (int stars = 0; stars <= Most; stars++)
        {
            light(stars);
            yield return Wait.Seconds(stars < Most ? Step : Hold);
        }
        m_isPresenting = false;
        light(PlayerData.rateStarCount);
    }

    private void light(int stars)
    {
        for (int i = 0; i < Most; i++)
            m_stars.Children[i].Get<Image>()!.Picture = "UI/common/evaluate&share/" + (i < stars ? "score_star_01" : "score_star_02");
    }

    private void rate(int stars)
    {
        if (m_isPresenting) return;
        AudioManager.playAudio("click_button");
        light(stars);
        PlayerData.rateStarCount = stars;
        UIManager.DestoryView(this);
        if (stars == Most) mobileMethd.Rate();
        else if (!PlayerData.hasToRate && SocialPages.isAnyoneListening) UIManager.LoadDialg(View_Id.UI_EvaluationMsg);
        if (!PlayerData.hasToRate && !PlayerData.hasRewardByEvaluationEx)
        {
            PlayerData.hasRewardByEvaluationEx = true;
            Gift.give((RewardType.TYPE_MEDAL, "-1", Thanks));
        }
        else PlayerData.saveToFile();
    }
}
