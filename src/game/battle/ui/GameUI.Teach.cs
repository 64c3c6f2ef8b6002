using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>What the tutorial shows on the battle screen.</summary>
public sealed partial class GameUI
{
    private const float LessonTime = 3, MarkTime = 0.35f, MarkDelay = 0.05f, MarkScale = 1;
    /// <summary>Between the orders, if they are few, and the end of the turn the words cover nobody.</summary>
    private static readonly Vector2 m_besideOrders = new(212, 8), m_besideOrdersSize = new(276, 104);
    private static readonly SKColor m_doneColor = new(150, 241, 143);

    /// <summary>The pointer that shows now.</summary>
    public GuidView? mTeachPanel;

    private Node? mHandGuid, mTextPanel;
    private readonly List<Node> mTileTipObject = [];

    private Node canvas => Node.Find("Canvas")!;

    /// <summary>No lesson runs, or it is the one that asks for it.</summary>
    private static bool mayEndTurn => TeachManager.getCurrentStep() is -1 or ChangeTurnStep;

    /// <summary>Points at a part of the screen; the rest is shut until it is used.</summary>
    public void handleTeach(Node targetObj, string? tips)
    {
        closeTeachPanel();
        mTeachPanel = GuidView.create(canvas);
        BackKey.listen(mTeachPanel.Node, pauseLesson);
        mTeachPanel.keepOpen(mViewRoot.Find("UI_TopPart/btn_stop")!, () => pauseLesson());
        mTeachPanel.setTargetObject(targetObj);
        mTeachPanel.insist();
        if (!m_ordersPlate.ActiveInTree || Interface.AreaOf(m_ordersPlate).Right < Stage.CanvasSize.X / 2 + m_besideOrders.X - m_besideOrdersSize.X / 2)
            (mTeachPanel.mTxtPanel.UseBox().Position, mTeachPanel.mTxtPanel.UseBox().Size) = (m_besideOrders, m_besideOrdersSize);
        mTeachPanel.mTxtPanel.Active = !string.IsNullOrEmpty(tips);
        if (!string.IsNullOrEmpty(tips)) mTeachPanel.setDescrib(Msg.getMsgByKey(tips), 0);
        if (mPausePanel.Active) showAboveMenu(false);
    }

    /// <summary>The list of units hides the settings, and is left first.</summary>
    private bool pauseLesson()
    {
        if (mBuildPanel.Active || mPausePanel.Active) return false;
        openPausePanel();
        return true;
    }

    public void handleGameTaregtTeach()
    {
        m_missionPanel.FinishTweens();
        handleTeach(m_missionBtn.Node, "key_gameTaskTeach1");
    }

    public void handleTerrainAbilityTeach()
    {
        handleTeach(mViewRoot.Find("UI_LiftTop/terrain_buf")!, null);
        mTeachPanel!.mArrow.Active = false;
        delayNextTeach(LessonTime);
    }

    public void delayNextTeach(float time) => excuteDelayTime(time, () =>
    {
        closeTeachPanel();
        TeachManager.toNextTeach();
    });

    public void handlerUseSkillTeach(int skillId)
    {
        int place = selectedUnit is { } unit && mSkillPanel.Active ? SkillManager.getMainSkillList(unit).FindIndex(skill => skill.m_id == skillId) : -1;
        if (place < 0)
        {
            TeachManager.toNextTeach();
            return;
        }
        Node slot = mSkillPanel.Find($"skill_{place}/body")!;
        slot.FinishTweens(); // it is sliding in
        handleTeach(slot.Find("skill_bg")!, null);
        mTeachPanel!.mArrow.Active = false;
    }

    /// <summary>False when no pointer shows.</summary>
    internal bool closeTeachPanel()
    {
        if (!mTeachPanel.IsAlive()) return false;
        mTeachPanel.Node.Destroy();
        mTeachPanel = null;
        return true;
    }

    /// <summary>Aims the pointer that shows at the next thing to touch, without words.</summary>
    internal void teachNext(Node target, bool isMoving = false)
    {
        if (!mTeachPanel.IsAlive()) return;
        mTeachPanel.mTxtPanel.Active = false;
        mTeachPanel.setMaskColor(0, 0, 0, 0);
        mTeachPanel.setTargetObject(target, isMoving);
    }

    /// <summary>A hint along the lower edge; with an action it waits to be tapped.</summary>
    public void showTips(string key, Action? tapped)
    {
        mTextPanel ??= Templates.Make("Prefabs/uiPrefab/ui_teachTextPanel", canvas)!;
        mTextPanel.Active = true;
        mTextPanel.Find<Text>("Text").Content = Msg.getMsgByKey(key);
        mTextPanel.StopTweens();
        mTextPanel.Scale = new Vector3(1, 0, 1);
        mTextPanel.ScaleTo(1, 0.4f);
        Button button = mTextPanel.Find<Button>("Panel");
        button.RemoveListeners();
        mTextPanel.Find<Panel>("Panel").TakesTouches = button.Interactable = tapped != null;
        if (tapped != null) button.OnClick(tapped);
        if (mPausePanel.Active) showAboveMenu(false);
    }

    public void hideTips()
    {
        if (mTextPanel != null) mTextPanel.Active = false;
    }

    public void showHandTarget(Node target)
    {
        bool isFirst = mHandGuid == null;
        mHandGuid ??= Templates.Make("Prefabs/game_teach_hand", mTipsRoot)!;
        mHandGuid.Active = true;
        mHandGuid.Get<BoardPointer>()!.aim(target, slides: !isFirst);
    }

    public void hideHand()
    {
        if (mHandGuid != null) mHandGuid.Active = false;
    }

    /// <summary>Marks spread over the tiles around one, ring by ring.</summary>
    public void showTileTips(BoardTileLogic tile, string template, int range)
    {
        if (range < 0 || template == "") return;
        foreach (BoardTileLogic near in mBoardLogic.mDicBoard.Values)
        {
            int distance = HexRules.distance(tile.mTile.mIdx, near.mTile.mIdx);
            if (distance > range || Templates.Make(template, mTipsRoot) is not { } mark) continue;
            mark.GetOrAdd<BoardPointer>().aim(near.Node);
            mark.Scale = Vector3.Zero;
            mark.ScaleTo(MarkScale, MarkTime).With(Ease.Linear).After(MathF.Max(0, (distance - 1) * MarkDelay));
            mTileTipObject.Add(mark);
        }
    }

    public void clearTileTips()
    {
        foreach (Node mark in mTileTipObject) mark.Destroy();
        mTileTipObject.Clear();
    }

    /// <summary>A sign over a target that the camera visits.</summary>
    public void showTargetTileTip(Node target)
    {
        Node sign = Templates.Make("Prefabs/game_target_tip", mTipsRoot)!;
        sign.Get<BoardPointer>()!.aim(target);
        sign.Scale = new Vector3(2);
        sign.ScaleTo(1, 0.4f).With(Ease.BackOut);
        sign.Delay(2.2f, () => sign.FadeTo(0, 0.3f).OnComplete(sign.Destroy));
    }

    /// <summary>The lessons of the tutorial, ticked off one by one. Most of them shut the end of the turn.</summary>
    public void RefreshTeachTaskPanel()
    {
        mExitTurnBtn.Get<Panel>()!.State = mayEndTurn ? "" : "disabled"; // a tap says why
        flushUnControlNum();
        if (BoardLogic.levelData()?.m_GameTeachTask is not { Count: > 0 } lessons) return;
        mTeachTaskPanel.Active = true;
        Node list = mTeachTaskPanel.Find("list")!;
        foreach (int id in lessons)
        {
            if (!GameConfigData.mLevelTasks.TryGetValue(id, out levelStarTast task)) continue;
            Node row = list.Find("task_" + task.mId) ?? Templates.Make("Prefabs/uiPrefab/battle/lesson", list)!;
            row.Name = "task_" + task.mId;
            bool done = task.mValue is [var index, ..] && TeachManager.getTeachIndex() >= index;
            Text text = row.Find<Text>("TextTmp");
            text.Content = done ? task.mDescrib + Msg.getMsgByKey("key_teachtask_cmpt") : task.mDescrib;
            Node tick = row.Find("tick")!;
            if (!done || tick.Active) continue;
            text.Color = m_doneColor;
            tick.Active = true;
            tick.Scale = new Vector3(2);
            tick.ScaleTo(1, 0.3f).With(Ease.BackOut);
        }
    }
}
