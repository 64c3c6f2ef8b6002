namespace Sandtable.Game;

/// <summary>The battle is decided. Before the result there is a moment to see on the board what has done it; a tap ends it.</summary>
public sealed partial class GameUI
{
    private const float DecisionTime = 2.4f, DecisionFade = 0.3f, FlagSize = 1.8f, FlagFrames = 11, OneLine = 82, TwoLines = 114;

    private bool m_isWon;

    private Node m_decision => field ??= Node.Find("Canvas/decision")!;

    public void showDecision(bool isWin)
    {
        m_isWon = isWin;
        Global.OpenSpeedUp(10);
        mSkipBtn.Node.Active = mTrunPanel.Active = false;
        dropToast(null);
        mBoardLogic.clearSelected();
        showHud(false);
        showGameEndEft(isWin);
        string orders = Msg.getMsgByKey(isWin ? "key_ordersDone" : "key_decidedLost");
        string? place = PlaceNames.of(mBoardLogic.mDecisive?.mBoardTileLogic);
        m_decision.Find<Text>("strip/title").Content = place == null ? orders : Msg.getMsgByKey(isWin ? "key_placeTaken" : "key_placeFallen", place);
        m_decision.Find<Text>("strip/orders").Content = place == null ? "" : orders;
        m_decision.Find("strip")!.UseBox().Size = new(0, place == null ? OneLine : TwoLines);
        if (mBoardLogic.mDecisive is { } building)
        {
            mBoardLogic.mShow.bringIntoSight(building.Node.Position);
            GameShow.mCurrent?.raiseFlag(building, FlagSize, DecisionTime / FlagFrames);
        }
        m_decision.GetOrAdd<Group>().Alpha = 0;
        m_decision.Active = true;
        m_decision.FadeTo(1, DecisionFade);
        m_decision.Get<Button>()!.setTap(endDecision);
        BackKey.closes(m_decision, endDecision);
        m_decision.Delay(DecisionTime, endDecision);
    }

    private void endDecision()
    {
        if (!m_decision.Active) return;
        m_decision.Active = false;
        ShowSettlement(m_isWon);
    }
}
