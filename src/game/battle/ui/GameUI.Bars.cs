using System.Numerics;

namespace Sandtable.Game;

/// <summary>What the story shows over the battle, and how the battle leads over to its result.</summary>
public sealed partial class GameUI
{
    private const float BarHeight = 80, BarTime = 0.5f, HintHeight = 200;

    /// <summary>From the start of an opening until the end of a closing.</summary>
    public bool mIsBlackEdgeOpened;

    private bool m_isEdgeClosing;
    private Action? mEdgeEvent;

    public void openBlackEdge(Action? ua)
    {
        if (mIsBlackEdgeOpened && !m_isEdgeClosing)
        {
            ua?.Invoke();
            return;
        }
        (mIsBlackEdgeOpened, m_isEdgeClosing) = (true, false);
        showHud(false);
        mEdgeEvent += ua; // whoever still waits is called together with the new one
        moveBars(m_bottomBanner.Active ? m_bottomBanner.UseBox().Size.Y : 0, BarHeight, null); // the last story may still be leaving
    }

    public void closeBlackEdge(Action? ua)
    {
        mEdgeEvent += ua;
        if (!mIsBlackEdgeOpened)
        {
            tellEdge();
            return;
        }
        m_isEdgeClosing = true;
        Global.OpenSpeedUp(PlayerData.mSpeedUpNum);
        showHud(true);
        moveBars(BarHeight, 0, () =>
        {
            mIsBlackEdgeOpened = m_isEdgeClosing = false;
            m_topBanner.Active = m_bottomBanner.Active = false;
        });
    }

    private void moveBars(float from, float to, Action? done)
    {
        foreach (Node bar in new[] { m_topBanner, m_bottomBanner })
        {
            bar.StopTweens();
            bar.Active = true;
            bar.UseBox().Size = new Vector2(0, from);
            Tween move = bar.SizeTo(new Vector2(0, to), BarTime);
            if (bar == m_bottomBanner) move.OnComplete(() =>
            {
                done?.Invoke();
                tellEdge();
            });
        }
    }

    /// <summary>While the story is told, nothing else shows and nothing can be tapped.</summary>
    private void showHud(bool shown)
    {
        mViewRoot.GetOrAdd<Group>().TakesTouches = shown;
        mViewRoot.FadeTo(shown ? 1 : 0, BarTime);
        showAboveMenu(shown && !mPausePanel.Active);
    }

    private void tellEdge()
    {
        Action? waiting = mEdgeEvent;
        mEdgeEvent = null;
        waiting?.Invoke();
    }

    /// <summary>A titled text that stays until it is tapped.</summary>
    public void OpenHitTextPanel(string hitTitleKey, string hitTextKey, Action? closeAction)
    {
        Node panel = Node.Find("Canvas/HitTextPanel")!, content = panel.Find("Content")!;
        content.Find<Text>("HitText").Key = hitTextKey;
        content.Find<Text>("TopTitle/HitTitle").Key = hitTitleKey;
        panel.GetOrAdd<Group>().Alpha = 0;
        panel.Active = true;
        panel.FadeTo(1, 0.7f);
        content.UseBox().Size = content.UseBox().Size with { Y = 0 };
        content.SizeTo(content.UseBox().Size with { Y = HintHeight }, 0.7f);
        Button tap = panel.Get<Button>()!;
        tap.RemoveListeners();
        tap.OnClick(() =>
        {
            tap.RemoveListeners();
            CloseHitTextPanel(closeAction);
        });
    }

    public void CloseHitTextPanel(Action? ua)
    {
        Node panel = Node.Find("Canvas/HitTextPanel")!;
        panel.FadeTo(0, 0.4f).OnComplete(() =>
        {
            panel.Active = false;
            ua?.Invoke();
        });
    }

    /// <summary>The battle is over: the story of the victory, if there is a new one, then the result.</summary>
    public void ShowSettlement(bool isWin)
    {
        Global.OpenSpeedUp(10);
        mSkipBtn.Node.Active = mTrunPanel.Active = false;
        if (mBoardLogic.settle(isWin)?.isFirstVictory == true && GameConfigData.mVictoryeventConfig.ContainsKey(Global.curFightLevelId))
        {
            UIManager.LoadDialg(View_Id.ui_victoryEvent, new uiParam().PutIntValue("id", Global.curFightLevelId));
            return;
        }
        ShowOrHideSkipTip(false);
        showGameEndEft(isWin);
        UIManager.LoadDialg(View_Id.ui_settlement, new uiParam().PutBoolValue("isWin", isWin));
    }

    public static void showGameEndEft(bool isWin) =>
        AudioManager.playMusic(AudioManager.m_defaultPlayer, isWin ? "result_vic" : "result_def", false);
}
