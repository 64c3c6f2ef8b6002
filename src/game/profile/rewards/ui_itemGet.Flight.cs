using System.Numerics;

namespace Sandtable.Game;

/// <summary>The icons fly into the player's purses, and the numbers there run up.</summary>
public partial class ui_itemGet
{
    private const int Copies = 10;

    private int curAddMoney, curAddMedal, curAddHonor;
    private int startMoneyValue, startMedalValue, startHonorValue;

    private Node moneyPurse => m_root.Find("ui_topComp/bg_moneyRes")!;
    private Node medalPurse => m_root.Find("ui_topComp/bg_medalRes")!;
    private Node honorPurse => m_root.Find("ui_topComp/bg_awakeCoinRes")!;

    private void showStartValues()
    {
        (curAddMoney, curAddMedal, curAddHonor) = (sum(RewardType.TYPE_MONEY), sum(RewardType.TYPE_MEDAL), sum(RewardType.TYPE_Honor));
        startMoneyValue = PlayerData.Money - curAddMoney;
        startMedalValue = PlayerData.Medal - curAddMedal;
        startHonorValue = PlayerData.Honor - curAddHonor;
        showNumber(moneyPurse, startMoneyValue);
        showNumber(medalPurse, startMedalValue);
        showNumber(honorPurse, startHonorValue);
    }

    private int sum(RewardType type) => m_rewardItemList.Where(one => one.m_rewardType == type).Sum(one => one.m_rewardNum);

    private void keyGet()
    {
        if (m_isChanging || m_isLeaving) return;
        m_btnGet.Node.Active = false;
        m_flyRow.Active = true;
        int lines = Math.Min(m_rewardItemList.Count, m_flyRow.Children.Count);
        int[] flying = [.. Enumerable.Range(0, lines).Where(i => flies(m_rewardItemList[i]))];
        if (first.m_rewardType == RewardType.TYPE_Egg || flying.Length == 0)
        {
            keyReturn();
            return;
        }
        if (!m_isCard && !isWaitedFor)
        {
            letTouchesThrough();
            fadeOut(FadeTime, m_itemArea);
        }
        foreach (int i in flying) showItemEffect(i, m_flyRow.Children[i], isFirst: i == flying[0]);
    }

    private static bool flies(RewardItemData line) => line is { isCurrency: true, m_rewardType: not RewardType.TYPE_Chest };

    private void showItemEffect(int index, Node from, bool isFirst)
    {
        (Node purse, string picture) = m_rewardItemList[index].m_rewardType switch
        {
            RewardType.TYPE_MONEY => (moneyPurse, "UI/common/box/box_money"),
            RewardType.TYPE_Honor => (honorPurse, "UI/common/awakening/icon_honor"),
            _ => (medalPurse, ""),
        };
        float firstFlight = 0;
        for (int i = 0; i < Copies; i++)
        {
            Node copy = Templates.Make("Prefabs/uiEffect/itemGetSkel", from)!;
            if (picture != "") copy.Get<Image>()!.Picture = picture;
            copy.Position = copy.Scale = Vector3.Zero;
            float burst = 0.1f + 0.03f * i, flight = 0.35f + 0.1f * Dice.Show.Unit();
            if (i == 0) firstFlight = flight;
            bool isLast = i == Copies - 1;
            copy.MoveTo(new Vector3(150 * Dice.Show.Unit() - 75, 150 * Dice.Show.Unit() - 75, 0), burst);
            copy.ScaleTo(0.5f, burst).With(Ease.BackOut);
            copy.ScaleTo(0.3f, flight).After(burst);
            copy.MoveInWorldTo(purse.Find("icon")!.WorldPosition, flight).After(burst).With(Ease.BackIn).OnComplete(() =>
            {
                copy.Destroy();
                if (isLast) keyReturn();
            });
        }
        if (isFirst) StartRoutine(countUp(firstFlight));
    }

    private IEnumerator<Wait> countUp(float time)
    {
        yield return Wait.Seconds(time);
        if (curAddMedal != 0) run(medalPurse, startMedalValue, PlayerData.Medal, time);
        if (curAddMoney != 0) run(moneyPurse, startMoneyValue, PlayerData.Money, time);
        if (curAddHonor != 0) run(honorPurse, startHonorValue, PlayerData.Honor, time);
    }

    private void run(Node purse, int from, int to, float time)
    {
        // Whole steps between the two numbers: a fraction of large sums would be too coarse.
        purse.Value(time, () => 0, 1, share => showNumber(purse, from + (int)((double)share * ((long)to - from))));
        StartRoutine(bounce(purse.Find("icon")!));
    }

    private static IEnumerator<Wait> bounce(Node icon)
    {
        float rest = icon.Position.Y;
        for (int i = 0; i < 5; i++)
        {
            icon.MoveYTo(rest + 2, 0.05f);
            icon.MoveYTo(rest, 0.05f).After(0.05f);
            yield return Wait.Seconds(0.1f);
        }
    }

    private static void showNumber(Node purse, int number) =>
        purse.Find<Text>("bg_num/num").Content = Figures.number(number);

    /// <summary>A chest that jumps open.</summary>
    private void playBigAnimation(Action then)
    {
        m_itemArea.Active = false;
        m_bigAnimation.Active = true;
        Node closed = m_bigAnimation.Find("chest")!, open = m_bigAnimation.Find("open")!, content = m_bigAnimation.Find("content")!;
        content.Get<Image>()!.Picture = first.m_rewardType == RewardType.TYPE_MONEY ? "rewards/coins3" : "rewards/medal3";
        open.Active = false;
        closed.Scale = content.Scale = Vector3.Zero;
        closed.ScaleTo(1, 0.3f).With(Ease.BackOut);
        m_bigAnimation.Delay(0.7f, () => (closed.Active, open.Active) = (false, true));
        content.ScaleTo(1, 0.4f).After(0.7f).With(Ease.BackOut);
        m_bigAnimation.Delay(1.5f, () =>
        {
            m_bigAnimation.Active = false;
            then();
        });
    }
}
