using System.Numerics;

namespace Sandtable.Game;

/// <summary>The sheet with the mission's goal and side tasks, which unfolds below its heading; the camera can visit the targets of each.</summary>
public sealed partial class GameUI
{
    private const float MissionHeight = 340, SheetMargin = 12, GoalLow = 44;

    private const float LastLook = 1.5f; // seconds, beyond the pause at each target
    private const float HandAtRest = 40; // canvas units

    public bool m_missionPanelOpen;

    private Tour? m_tour; // the camera is on its way

    private sealed class Tour(Vector3 from, bool opensPanel, Vector2 hand)
    {
        public readonly Vector3 from = from;
        public readonly bool opensPanel = opensPanel;
        public readonly Vector2 hand = hand;
    }

    private Node m_missionPanel => mViewRoot.Find("UI_leftPart")!;

    private static bool isGoalLesson => TeachManager.getCurrentStep() == (int)teach_step.teach_showGameTarget;

    private void wireMission()
    {
        m_missionBtn = mViewRoot.Find<Button>("UI_LiftTop/btn_mission");
        m_missionBtn.Node.Active = Global.mCurGameMode != GameMode.GAME_MODE_CONQUER;
        m_missionBtn.OnClick(() =>
        {
            if (isGoalLesson && m_missionPanel.UseBox().Size.Y > 0) return; // a second tap would shut what the lesson points into
            AudioManager.playAudio("click_button");
            updateMissionPanel(false);
            closeWeatherPanel();
        });
        mMainTaskCheckBtn = m_missionPanel.Find<Button>("UI_missionWindows/UI_MissionGoal/btn_check");
        mMainTaskCheckBtn.onTap(() =>
        {
            showMainTaskTarget();
            disSkillDetailPanel();
        });
        updateMissionPanel(true);
    }

    public void UpdateMainTaskMsg()
    {
        string goal = MissionWords.orders(mBoardLogic);
        Node sheet = m_missionPanel.Find("UI_missionWindows")!;
        Text text = sheet.Find<Text>("UI_MissionGoal/txt_MissionGoalDetail");
        text.Content = goal;
        float height = MathF.Max(GoalLow, text.Preferred.Y), below = height + 2 * SheetMargin;
        resize("UI_MissionGoal", SheetMargin, height);
        resize("UI_SubGoalWindows", below, MissionHeight - below - SheetMargin);
        mTrunPanel.Find<Text>("bg/boxOther/box_missionGoal/bg/img_mission_bg/Text").Content = goal;

        void resize(string part, float top, float height)
        {
            Box box = sheet.Find(part)!.UseBox();
            (box.Position, box.Size) = (box.Position with { Y = -top }, box.Size with { Y = height });
        }
    }

    public void updateMissionPanel(bool isInit)
    {
        if (isInit)
        {
            m_missionPanel.UseBox().Size = m_missionPanel.UseBox().Size with { Y = m_missionPanelOpen ? MissionHeight : 0 };
            return;
        }
        m_missionPanel.FinishTweens();
        moveMissionPanel(!m_missionPanelOpen);
    }

    public void closeMissionPanel()
    {
        if (!m_missionPanelOpen || isGoalLesson) return;
        m_missionPanel.FinishTweens();
        if (m_missionPanelOpen) moveMissionPanel(false);
    }

    public void showMainTaskTarget()
    {
        closeTeachPanel();
        visitTargets(done => mBoardLogic.CameraMoveMainTaskPoint(0, 0, done));
    }

    public void checkBranchTask(int idx)
    {
        disSkillDetailPanel();
        visitTargets(done => mBoardLogic.checkBranchTask(idx, 0, done));
    }

    /// <summary>One row for each star goal. Those that are earned at a place lead there.</summary>
    public void UpdateTaskPanel()
    {
        Node content = m_missionPanel.Find("UI_missionWindows/UI_SubGoalWindows/list_branchTask/Content")!;
        for (int i = 0; i < shownStars; i++)
        {
            if (starGoal(i) is not var (text, _, done, lost)) return;
            Node cell = i < content.Children.Count ? content.Children[i] : Templates.Make("Prefabs/uiPrefab/branchTask_cell", content)!;
            writeTask(cell.Find<Text>("txt_detail"), text, lost);
            showStar(cell.Find<Image>("star"), done, lost);
            int task = i - 1; // the first star has none
            Button check = cell.Find<Button>("btn_check");
            check.Node.Active = !done && !lost && mBoardLogic.hasTargets(task);
            check.setTap(() => checkBranchTask(task));
        }
    }

    private void moveMissionPanel(bool opens)
    {
        m_missionBtn.Node.Find("fold")!.Rotation = new(0, 0, opens ? 180 : 0);
        Vector2 size = m_missionPanel.UseBox().Size with { Y = opens ? MissionHeight : 0 };
        m_missionPanel.SizeTo(size, 0.5f).With(opens ? Ease.BackOut : Ease.BackIn).OnComplete(() =>
        {
            m_missionPanelOpen = opens;
            if (opens && isGoalLesson) teachNext(mMainTaskCheckBtn.Node);
        });
    }

    /// <summary>Leads the camera over some targets and back to where it was, unless the player takes it over meanwhile.</summary>
    private void visitTargets(Action<Action> tour)
    {
        bool wasOpen = m_missionPanelOpen || m_tour?.opensPanel == true;
        if (m_missionPanelOpen) updateMissionPanel(false);
        if (Stage.Find<MianCamera>() is not { } camera) return;
        camera.stopMoving();
        var mine = m_tour = new Tour(m_tour?.from ?? camera.Node.Position, wasOpen, Touches.Pointer);
        mMainTaskCheckBtn.Interactable = false;
        tour(() => mBoardLogic.after(LastLook, () =>
        {
            if (m_tour == mine) camera.slideTo(mine.from).OnComplete(() => endTour(mine));
        }));
    }

    /// <summary>Whoever touches the board or chooses a unit wants to stay there.</summary>
    private void watchTour()
    {
        if (Touches.Now.Count == 0 && Touches.Wheel == 0) return;
        if (!Touches.Now.Any(touch => Touches.OverInterface(touch.Place))) leaveTour();
    }

    internal void leaveTour()
    {
        if (m_tour == null || isGoalLesson) return;
        mBoardLogic.endTour();
        m_tour = null;
        mMainTaskCheckBtn.Interactable = true;
    }

    /// <summary>No panel opens under a hand that has gone on to something else.</summary>
    private static bool isAtRest(Tour tour) => Vector2.Distance(tour.hand, Touches.Pointer) <= HandAtRest;

    private void endTour(Tour tour)
    {
        if (m_tour != tour) return;
        m_tour = null;
        mMainTaskCheckBtn.Interactable = true;
        if (isGoalLesson) TeachManager.toNextTeach();
        else if (tour.opensPanel && !m_missionPanelOpen && isAtRest(tour)) updateMissionPanel(false);
    }
}
