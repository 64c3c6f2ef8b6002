using System.Numerics;

namespace Sandtable.Game;

/// <summary>A small sum asks for no answer: it shows near the top for a moment, and the player goes on meanwhile.</summary>
public partial class ui_itemGet
{
    private const float CardTime = 1.2f, CardScale = 0.7f;
    private static readonly Vector3 m_cardPlace = new(0, 232, 0);

    private Tween? m_untilFlight;

    /// <summary>Closes by itself and takes no touches.</summary>
    private bool m_isCard;

    private bool m_isOnlySeen;

    protected override bool isOnlySeen => m_isOnlySeen;

    /// <summary>Whoever waits for the end of the popup gets one that waits for the player.</summary>
    private bool isWaitedFor => m_joinedClosed != null || m_paramSession?.GetObjectValue<Action>("closeEvent") != null;

    /// <summary>What comes while the card still shows is added to it.</summary>
    /// <returns>False if the lines need a popup of their own.</returns>
    public bool takesMore(List<RewardItemData> lines)
    {
        if (!m_isCard || m_isLeaving || m_flyRow.Active || !lines.TrueForAll(RewardShow.isSmall)) return false;
        m_rewardItemList = RewardShow.sums([.. m_rewardItemList, .. lines]);
        showStartValues();
        showLines();
        waitForFlight();
        return true;
    }

    private void beginCard()
    {
        m_isCard = true;
        letTouchesThrough();
        m_itemArea.Find("heading")!.Active = m_btnGet.Node.Active = false;
        m_lineRow.Position = m_flyRow.Position = m_cardPlace;
        m_lineRow.Scale = m_flyRow.Scale = new Vector3(CardScale);
        waitForFlight();
    }

    private void waitForFlight()
    {
        m_untilFlight?.Stop();
        m_untilFlight = Node.Delay(CardTime, keyGet);
    }

    /// <summary>From here on the popup is only seen: what lies below is in the player's hand again.</summary>
    private void letTouchesThrough()
    {
        m_isOnlySeen = true;
        m_Canvas!.Node.GetOrAdd<Group>().TakesTouches = false;
        m_Canvas.Node.Find<Veil>("Panel").Enabled = false;
        m_root.Find("light")!.Active = false;
    }
}
