using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>What is said over the board, and when there is room for it.</summary>
public sealed partial class GameUI
{
    private readonly Queue<string> m_news = []; // for when the player can look at the board

    /// <summary>Over an open panel; else below the top bar, or as little further down as needed to hide nobody.</summary>
    protected override (float rest, float rise) toastPlace(float height, Vector2 size)
    {
        const float OverPanels = 36, Highest = 88, Rise = 30;
        return isCovered ? (height / 2 - OverPanels, 0) : (height / 2 - openPlace(Highest, size), Rise);
    }

    protected override float nextToastPlace(float height, float first, Vector2 size) => isCovered ? first : height / 2 - openPlace(height / 2 - first, size);

    /// <summary>The highest place from there on, from the upper edge, where a toast hides fewest.</summary>
    private float openPlace(float highest, Vector2 size)
    {
        const float Lowest = 340, Step = 12;
        float[] places = [highest, .. Enumerable.Range(1, 20).Select(i => highest + i * Step).Where(static place => place < Lowest)];
        return places.MinBy(place => crowdBelow(SKRect.Create((Stage.CanvasSize.X - size.X) / 2, place - size.Y / 2, size.X, size.Y)));
    }

    /// <summary>Most of these give a reason, and the eye is elsewhere on the board.</summary>
    /// <remarks>What comes while the round's report, a story or a dialog lies over it waits.</remarks>
    public void showMessage(string str)
    {
        if (!IsFocusView || mTrunPanel.Active || GameEventManager.isEventActive()) m_news.Enqueue(str);
        else ShowToast(str, longer: 1);
    }

    public void tellLater(string text) => m_news.Enqueue(text);

    /// <summary>Once nothing lies over the board and nobody speaks.</summary>
    private void tellNews()
    {
        if (isCovered || mBoardLogic.isAiContral() || !mBoardLogic.isTouchEnable() || GameEventManager.isEventActive()) return;
        foreach (string line in GameShow.mCurrent?.takeArrivals() ?? []) m_news.Enqueue(line);
        while (m_news.Count > 0 && hasRoomForToast) ShowToast(m_news.Dequeue(), longer: 3);
    }
}
