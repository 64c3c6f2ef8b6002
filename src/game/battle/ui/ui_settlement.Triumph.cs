using System.Numerics;

namespace Sandtable.Game;

/// <summary>Stars strike, the report is stamped, and the reward is counted out.</summary>
public sealed partial class ui_settlement
{
    private const float StarFall = 0.24f, StarPause = 0.2f, CountTime = 0.9f;

    private Sparks m_sparks => mRoot.Find<Sparks>("sparks");

    public IEnumerator<Wait> playStarAnime()
    {
        yield return Wait.Frame;
        Node stars = mRoot.Find("bg_title/bg_stars")!;
        foreach (Node star in stars.Children)
        {
            star.Scale = Vector3.Zero;
            star.Get<Panel>()!.State = "disabled";
            star.ScaleTo(1, 0.15f);
        }
        stars.Active = true;
        yield return Wait.Seconds(StarPause);
        for (int i = 0; i < m_outcome.mStarNum; i++)
        {
            Node star = stars.Children[i];
            star.Get<Panel>()!.State = "";
            star.Scale = new Vector3(2.4f);
            star.ScaleTo(1, StarFall).With(Ease.QuadIn).OnComplete(() => strike(star));
            yield return Wait.Seconds(StarFall + StarPause);
        }
        if (m_outcome.mStarNum == 3) m_sparks.rain(3);
    }

    private void strike(Node star)
    {
        AudioManager.playAudio("flip_star");
        Vector2 place = mRoot.Find("bg_title")!.UseBox().Position + star.UseBox().Position;
        m_sparks.strike(place, star.UseBox().Size.X);
        Node ribbon = mRoot.Find("bg_title/settleAnime")!;
        ribbon.Scale = new Vector3(1.03f);
        ribbon.ScaleTo(1, 0.2f);
    }

    private void stampReport()
    {
        Node stamp = mCurSettle.Find("bg_record/stamp")!;
        stamp.Active = true;
        stamp.Scale = new Vector3(2.2f);
        stamp.ScaleTo(1, 0.18f).With(Ease.QuadIn).OnComplete(() => AudioManager.playAudio("stamp"));
    }

    private void countRewards()
    {
        count("bg_money", m_outcome.AddMoney, 0);
        count("bg_medal", m_outcome.AddMedal, CountTime * 0.8f);

        void count(string cell, int amount, float delay)
        {
            if (amount <= 0) return;
            Text number = mCurSettle.Find<Text>($"bg_reward/content/{cell}/num");
            Node icon = number.Node.Parent!.Find("icon")!;
            number.Content = Figures.times(0);
            number.Node.Value(CountTime, () => 0, amount, now => number.Content = Figures.times((int)MathF.Round(now))).After(delay).OnComplete(() =>
            {
                icon.Scale = new Vector3(1.4f);
                icon.ScaleTo(1, 0.25f);
            });
            number.Node.Delay(delay, () => AudioManager.playAudio("cash_get"));
        }
    }
}
