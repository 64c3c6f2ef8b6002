using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Ending the turn, finding who can still act, stepping back.</summary>
public sealed partial class GameUI
{
    private const int ChangeTurnStep = (int)teach_step.teach_changeTurn;
    private const float BesideButton = 18; // the arrow's middle

    private readonly HashSet<PiecesLogic> m_visited = []; // of those who can still act
    private bool m_knowsKey;

    /// <summary>The user's turn has begun, and nothing is under way on the board.</summary>
    private bool takesOrders => mBoardLogic.isTouchEnable() && !mBoardLogic.isAiContral() && mExitTurnBtn.Node.ActiveInTree;

    private void wireTurn()
    {
        mBtnBack.OnClick(keyStepBack);
        mBtnMedalCure.OnClick(keyMedalCure);
        mExitTurnBtn.OnClick(keyExitContral);
        mFindLeftUnitBtn.OnClick(clickNextUnit);
        mViewRoot.Find<Button>("UI_LiftTop/img_SurplusUnit").OnClick(clickNextUnit);
        mTrunPanel.Find<Button>("btn_close").OnClick(keyExitTurnPanel);
        mTrunPanel.GetOrAdd<Button>().OnClick(keyPastReport);
        wireCommunity();
        mSkipBtn.onTap(() =>
        {
            SkipTurn();
            mSkipBtn.Node.Active = false;
        });
    }

    public void setTurnBtnVisiable(bool visible) => mExitTurnBtn.Node.Active = visible;
    public void setFindLeftUnitBtnVisiable(bool visible) =>
        mFindLeftUnitBtn.Node.Active = mViewRoot.Find("UI_LiftTop/img_SurplusUnit")!.Active = visible && mayEndTurn;

    /// <summary>No lesson lets a player step back.</summary>
    public void setBackBtnVisiable(bool visible) => mBtnBack.Node.Active = visible && !TeachManager.isActive();

    public void flushUnControlNum()
    {
        int left = mBoardLogic.getPlayerUnControlNum(), factories = left > 0 || TeachManager.isActive() ? 0 : mBoardLogic.readyFactories().Count;
        mFindLeftUnitBtn.Node.Find<Text>("txt_left_unit").Content = Msg.getMsgByKey(left > 0 ? "key_unitsCanAct" : "key_canStillProduce", left);
        mViewRoot.Find<Text>("UI_LiftTop/img_SurplusUnit/number").Content = (left + factories).ToString();
        setFindLeftUnitBtnVisiable(left + factories != 0 && mExitTurnBtn.Node.Active);
    }

    public void keyExitContral()
    {
        if (!mayEndTurn)
        {
            showMessage(Msg.getMsgByKey("key_lessonFirst"));
            TeachManager.showTarget();
            return;
        }
        disSkillDetailPanel();
        AudioManager.playAudio("click_button");
        if (TeachManager.getCurrentStep() == ChangeTurnStep)
        {
            closeTeachPanel();
            mSkipBtn.Node.Active = true;
            unselectMainSkill();
            mBoardLogic.setNextPlayerTurn();
            return;
        }
        if (mBoardLogic.mIsPrepareMedalCure)
        {
            mBoardLogic.clearTroopMedalCureFlag();
            mBoardLogic.reselectCurrentTile(); // the cure had hidden its commands
        }
        if (mBoardLogic.getPlayerUnControlNum() > 0) askToEndTurn();
        else endTurn();
        cancelSelectTips();
    }

    /// <summary>Says what would be left undone.</summary>
    private void askToEndTurn()
    {
        MsgDialog dialog = MsgDialog.showDialog();
        dialog.m_showMessage = TurnWarnings.beforeEnd(mBoardLogic);
        dialog.m_dialogType = DialogType.ChooseChangePos;
        dialog.m_lefttext.Key = "key_endTurn";
        dialog.m_ClickYes = endTurn;
    }

    /// <summary>
    /// Leads to planes that must turn back, to the nearest unit that can still act, then to the next, then to where something can be produced, and begins
    /// anew when all were seen. With none left it points at what ends the turn.
    /// </summary>
    public void keySelectedUnControl()
    {
        if (TeachManager.getCurrentStep() != -1) return;
        AudioManager.playAudio("click_button");
        PiecesLogic? chosen = mBoardLogic.mCurSelectedTile?.getTopPieces();
        if (chosen != null) m_visited.Add(chosen);
        List<PiecesLogic> left = toVisit();
        if (left.Count == 0)
        {
            m_visited.Clear();
            left = toVisit();
            if (left.Count > 1) left.Remove(chosen!);
        }
        if (left.Count == 0)
        {
            showSelectTips();
            return;
        }
        Vector2 from = chosen == null ? Stage.Find<MianCamera>()!.selfCamera!.GroundBelow(Stage.CanvasSize / 2) : groundOf(chosen);
        PiecesLogic next = left.OrderByDescending(static unit => unit.mustFlyHome).ThenBy(unit => Vector2.DistanceSquared(groundOf(unit), from)).First();
        m_visited.Add(next);
        mBoardLogic.selectAndShow(next);

        List<PiecesLogic> toVisit()
        {
            List<PiecesLogic> units = mBoardLogic.mPlayerUnUsedPieces.FindAll(unit => !m_visited.Contains(unit));
            return units.Count > 0 ? units : mBoardLogic.readyFactories().FindAll(unit => !m_visited.Contains(unit));
        }

        static Vector2 groundOf(PiecesLogic unit) => new(unit.Node.Position.X, unit.Node.Position.Z);
    }

    private void clickNextUnit()
    {
        keySelectedUnControl();
        if (m_knowsKey || TeachManager.isActive()) return;
        m_knowsKey = true;
        showMessage(Msg.getMsgByKey("key_spaceLeadsOn"));
    }

    /// <summary>The space bar reads on, then leads from unit to unit.</summary>
    private void keyNext()
    {
        if (m_decision.Active) endDecision();
        else if (mTrunPanel.Active) keyPastReport();
        else if (!isCovered && takesOrders)
        {
            m_knowsKey = true;
            keySelectedUnControl();
        }
    }

    /// <summary>Escape with nothing open over the board: steps back, else asks about the battle itself.</summary>
    public override void keyBack()
    {
        if (!mBoardLogic.isTouchEnable())
        {
            if (mBoardLogic.isPlayedByComputer && !GameEventManager.isEventActive()) openPausePanel();
        }
        else if (mBtnBack.Node.ActiveInTree) keyStepBack();
        else if (!mBoardLogic.isOver && mViewRoot.Find("UI_TopPart")!.ActiveInTree) openPausePanel();
    }

    /// <summary>The right mouse button gives no order: it looks at whom it meets, or else steps back.</summary>
    private void lookAside()
    {
        if (!takesOrders || TeachManager.isActive() || Touches.OverInterface(Touches.Pointer)) return;
        if (mBoardLogic.tileBelow(Touches.Pointer, out _) is { } tile && tile != mBoardLogic.mCurSelectedTile && tile.getSeenPieces()?.isMapData() == false)
        {
            mBoardLogic.clearTroopMedalCureFlag();
            mBoardLogic.clearSelected();
            mBoardLogic.setCurSelectTile(tile);
        }
        else if (mBtnBack.Node.ActiveInTree) keyStepBack();
    }

    private void keyStepBack()
    {
        if (TeachManager.getCurrentStep() != -1) return;
        AudioManager.playAudio("click_off");
        mSkillPanel.Active = false;
        mBoardLogic.cmdBack();
        mBoardLogic.clearTroopMedalCureFlag();
    }

    public void showSelectTips()
    {
        if (isCovered || CinemaView.m_currentActiveCinemaIdx >= 0)
        {
            mBoardLogic.resetSelectTipTime();
            return;
        }
        Button target = mBoardLogic.getPlayerUnControlNum() > 0 ? mFindLeftUnitBtn : mExitTurnBtn;
        SKRect button = Interface.AreaOf(target.Node);
        mTipSelectHand.Position = new Vector3(button.Left - BesideButton - Stage.CanvasSize.X / 2, Stage.CanvasSize.Y / 2 - button.MidY, 0);
        mTipSelectHand.Active = true;
    }

    public void cancelSelectTips() => mTipSelectHand.Active = false;

    /// <summary>A computer player's turn begins.</summary>
    public void computerTurn()
    {
        setTurnBtnVisiable(false);
        setFindLeftUnitBtnVisiable(false);
        setBackBtnVisiable(false);
        setMedalCureBtnVisible(false);
    }

    private void endTurn()
    {
        unselectMainSkill();
        mBoardLogic.setNextPlayerTurn();
        if (mBoardLogic.isOver || !mBoardLogic.isAiContral()) return;
        ShowOrHideSkipTip(true);
        if (Preferences.Int("AutoSkip") == 1) SkipTurn();
        else mSkipBtn.Node.Active = true;
    }
}
