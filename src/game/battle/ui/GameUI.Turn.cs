namespace Sandtable.Game;

/// <summary>Ending the turn, finding who can still act, stepping back.</summary>
public sealed partial class GameUI
{
    private const int ChangeTurnStep = (int)teach_step.teach_changeTurn;

    private const float Listening = 1.5f; // seconds in which a tap was still meant for the last line of a story, which lay over the button

    public int mSelectUnControlIndex;

    private double m_storyLeft = double.MinValue;

    private void wireTurn()
    {
        mBtnBack.OnClick(keyStepBack);
        mBtnMedalCure.OnClick(keyMedalCure);
        mExitTurnBtn.OnClick(() =>
        {
            if (TeachManager.isActive() || Stage.Time - m_storyLeft >= Listening * Stage.TimeScale) keyExitContral();
        });
        mFindLeftUnitBtn.OnClick(keySelectedUnControl);
        mViewRoot.Find<Button>("UI_LiftTop/img_SurplusUnit").OnClick(keySelectedUnControl);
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
        mFindLeftUnitBtn.Node.Active = mViewRoot.Find("UI_LiftTop/img_SurplusUnit")!.Active = visible;
    public void setBackBtnVisiable(bool visible) => mBtnBack.Node.Active = visible;

    public void flushUnControlNum()
    {
        int left = mBoardLogic.getPlayerUnControlNum(), factories = left > 0 || TeachManager.isActive() ? 0 : mBoardLogic.readyFactories().Count;
        mFindLeftUnitBtn.Node.Find<Text>("txt_left_unit").Content = Msg.getMsgByKey(left > 0 ? "key_unitsCanAct" : "key_canStillProduce", left);
        setFindLeftUnitBtnVisiable(left + factories != 0 && mExitTurnBtn.Node.Active);
    }

    public void keyExitContral()
    {
        if (TeachManager.getCurrentStep() is not (-1 or ChangeTurnStep)) return;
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
        int left = mBoardLogic.getPlayerUnControlNum();
        if (left >= 1)
        {
            MsgDialog dialog = MsgDialog.showDialog();
            dialog.m_showMessage = Msg.getMsgByKey("key_exitTurnTips", left);
            dialog.m_dialogType = DialogType.ChooseChangePos;
            dialog.m_ClickYes = endTurn;
        }
        else endTurn();
        cancelSelectTips();
        mBoardLogic.clearTroopMedalCureFlag();
    }

    /// <summary>Taps lead from one unit that can still act to the next, then to where something can be produced, and back to the first.</summary>
    public void keySelectedUnControl()
    {
        if (TeachManager.getCurrentStep() != -1) return;
        AudioManager.playAudio("click_button");
        List<PiecesLogic> factories = mBoardLogic.readyFactories();
        int left = mBoardLogic.getPlayerUnControlNum();
        if (mSelectUnControlIndex >= left + factories.Count) mSelectUnControlIndex = 0;
        if (!mBoardLogic.selectPlayerUnControlPiecebyIndex(mSelectUnControlIndex) && factories.ElementAtOrDefault(mSelectUnControlIndex - left) is { } factory)
            mBoardLogic.selectAndShow(factory);
        mSelectUnControlIndex++;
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
        mTipSelectHand.WorldPosition = target.Node.WorldPosition;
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
