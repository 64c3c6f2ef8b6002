using System.Numerics;

namespace Sandtable.Game;

/// <summary>The active skills of the selected unit's general, and their release.</summary>
public sealed partial class GameUI
{
    private const int SkillSlots = 5;
    private const float SkillDimmed = 0.47f, DetailY = 81, DetailFrom = 300, SecondRow = 78;

    public Node? mCurSelectedSkillEffect;
    public SkillConfig? curSelectedSkill;

    /// <summary>Shows what the selected unit can use now; those that recover say how long.</summary>
    public void flushSkillPanel()
    {
        closeSkillDetail();
        mSkillPanel.Active = false;
        if (Global.m_curSelectCamp == CampType.campType_teach || selectedUnit is not { } unit || unit.IsAi() || unit.PieceCampId != mBoardLogic.getUserCamp())
            return;
        List<SkillConfig> skills = SkillManager.getMainSkillList(unit);
        if (skills.Count == 0) return;
        mSkillPanel.Active = true;
        for (int i = 0; i < SkillSlots; i++)
        {
            Node slot = mSkillPanel.Find("skill_" + i)!;
            slot.Active = i < skills.Count;
            if (slot.Active) fillSkill(slot, unit, skills[i], 0.05f * i);
        }
    }

    public void disSkillPanel()
    {
        closeSkillDetail();
        mSkillPanel.Active = false;
    }

    public void disSkillDetailPanel() => closeSkillDetail();

    /// <summary>Hides the panel and drops a skill that is prepared but not used.</summary>
    public void unselectMainSkill()
    {
        disSkillPanel();
        SkillManager.MainSkillUnSelect();
    }

    /// <summary>Opens the description of a skill, fills it with another, or closes it at the second tap.</summary>
    public void showSkillDetail(SkillConfig skill)
    {
        AudioManager.playAudio("click_button");
        Node detail = mSkillPanel.Find("release_bg")!;
        if (detail.Active && skill == curSelectedSkill)
        {
            if (!mTeachPanel.IsAlive()) closeSkillDetail(); // a lesson waits for its release
            return;
        }
        if (selectedUnit is not { } unit) return;
        if (!detail.Active)
        {
            detail.Active = true;
            detail.StopTweens();
            detail.UseBox().Position = detail.UseBox().Position with { Y = DetailFrom };
            detail.SlideTo(detail.UseBox().Position with { Y = mSkillPanel.Find("skill_3")!.Active ? DetailY + SecondRow : DetailY }, 0.3f).With(Ease.BackOut)
                .OnComplete(() => teachNext(detail.Find("btn_release")!));
        }
        curSelectedSkill = skill;
        int level = levelOf(unit, skill);
        detail.Find<Text>("skill_content/txt").Content = skill.getDescrib(level);
        detail.Find<Text>("bg_title/txt_title").Content = skill.m_name;
        Button release = detail.Find<Button>("btn_release");
        release.RemoveListeners();
        release.OnClick(() => releaseSkill(unit, skill, level));
    }

    private void closeSkillDetail()
    {
        mSkillPanel.Find("release_bg")!.Active = false;
        if (mCurSelectedSkillEffect.IsAlive()) mCurSelectedSkillEffect.Active = false;
        (mCurSelectedSkillEffect, curSelectedSkill) = (null, null);
    }

    private void fillSkill(Node slot, PiecesLogic unit, SkillConfig skill, float delay)
    {
        Node body = slot.Find("body")!, glow = body.Find("eff")!;
        body.StopTweens();
        body.UseBox().Position = new Vector2(100, 0);
        body.SlideTo(Vector2.Zero, 0.2f).After(delay).With(Ease.BackOut);
        body.Find("selected")!.Active = SkillManager.preparedBy(unit) == skill;

        int used = unit.mPiecesData.getMianSkillUsedTurn(skill.m_id), left = used < 0 ? 0 : skill.m_coolDown + used - mBoardLogic.RoundCount;
        bool isReady = left <= 0;
        Panel icon = body.Find<Panel>("skill_bg/Image");
        GeneralShow.skill(icon, skill);
        icon.Alpha = isReady ? 1 : SkillDimmed;
        glow.Active = isReady;
        glow.StopTweens();
        if (isReady && glow.Get<Panel>() is { } light)
        {
            light.Alpha = 0.9f;
            light.FadeTo(0.3f, 0.8f).Loop(swing: true);
        }
        Text cooldown = body.Find<Text>("txt_cooldown");
        cooldown.Node.Active = !isReady;
        cooldown.Content = left.ToString();

        Button button = body.Find<Button>("skill_bg");
        button.RemoveListeners();
        button.OnClick(() =>
        {
            if (isReady) selectSkill(body, skill);
            else showMessage(SkillManager.getMianSkillErrorMessage(MianSkillCheckResult.MianSkillCheckResult_failedAsInCd));
        });
    }

    private void selectSkill(Node slot, SkillConfig skill)
    {
        if (mCurSelectedSkillEffect.IsAlive()) mCurSelectedSkillEffect.Active = false;
        mCurSelectedSkillEffect = slot.Find("selected")!;
        mCurSelectedSkillEffect.Active = true;
        showSkillDetail(skill);
    }

    /// <summary>The level that the player has trained; others use the first.</summary>
    private static int levelOf(PiecesLogic unit, SkillConfig skill)
    {
        if (PlayerData.getGeneralById(unit.GeneralIdx) is not { } general) return 0;
        return AwakeningManager.Instance.GetAwakeningSkillId(unit.GeneralIdx) == skill.m_id
            ? AwakeningManager.Instance.GetAwakeningSkillLevel(unit.GeneralIdx) : general.getSkillLevelBySkillId(skill.m_id);
    }

    private void releaseSkill(PiecesLogic unit, SkillConfig skill, int level)
    {
        bool hadPrepared = SkillManager.preparedBy(unit) != null;
        MianSkillCheckResult result = SkillManager.handlerMainSkillSelected(unit, skill, level);
        mBoardLogic.refreshCommands();
        AudioManager.playAudio("skill_on");
        if (result != MianSkillCheckResult.MianSkillCheckResult_success)
        {
            showMessage(SkillManager.getMianSkillErrorMessage(result));
            if (hadPrepared) flushSkillPanel(); // that one was dropped for it
            if (closeTeachPanel()) TeachManager.toNextTeach();
            return;
        }
        unit.dealMainSkillReleasSuccess();
        disSkillPanel();
        if (unit.mState == (int)pieces_state.flag_choose) disCmdPanel(); // it waits for a tile
        if (skill.m_useCondition == 0)
        {
            StrategySkillReleasePanel.showDialog(skill.m_id, level, unit.GeneralIdx, (int)View_Id.StrategySkillReleasePanel);
            AudioManager.playAudio("skill_release");
        }
        else
        {
            GameShow.mCurrent?.skillReleased(unit, skill);
            AudioManager.playAudio("skill_release2");
        }
        if (closeTeachPanel()) TeachManager.toNextTeach();
    }
}
