using System.Numerics;

namespace Sandtable.Game;

/// <summary>A troop's name and emblem, and what one of its skills does.</summary>
public sealed partial class ui_troopPage
{
    private const float PopTime = 0.2f;

    private int m_curSelectIconId;

    private Node mChangeTroopInfo => m_root.Find("mChangeTroopInfo")!;
    private Node skillPanel => m_root.Find("skillPanel")!;

    private void wireTroopInfo()
    {
        Node bg = mChangeTroopInfo.Find("bg")!;
        bg.setTap("btn_save", saveTroopInfo);
        bg.Find<Button>("btn_close").OnClick(() => hide(mChangeTroopInfo));
        skillPanel.Find<Button>("outside").OnClick(() => hide(skillPanel));
        skillPanel.Find<Button>("bg/btn_close").OnClick(() => hide(skillPanel));
    }

    /// <summary>Closes what lies over the page; false if nothing does.</summary>
    private bool closePopup()
    {
        foreach (Node popup in new[] { skillPanel, mChangeTroopInfo, recoverPanel, awakeningPanel, followPanel })
            if (popup.Active)
            {
                popup.Find<Button>("bg/btn_close").Click();
                return true;
            }
        if (!m_filter.Node.Active) return false;
        m_filter.Node.Active = false;
        return true;
    }

    private static void pop(Node popup)
    {
        popup.Active = true;
        Node bg = popup.Find("bg")!;
        bg.GetOrAdd<Group>().Interactable = true;
        bg.FinishTweens(callback: false);
        bg.Scale = Vector3.Zero;
        bg.ScaleTo(1, PopTime).With(Ease.BackOut);
    }

    /// <summary>On its way out it takes no tap: the second one of a double click would find the deal done.</summary>
    private static void hide(Node popup)
    {
        AudioManager.playAudio("click_off");
        popup.Find("bg")!.GetOrAdd<Group>().Interactable = false;
        popup.Find("bg")!.ScaleTo(0, PopTime).With(Ease.BackIn).OnComplete(() => popup.Active = false);
    }

    private void openTroopInfo()
    {
        SpecialTroop troop = shown!;
        if (isRecycled(troop)) return;
        pop(mChangeTroopInfo);
        m_curSelectIconId = troop.m_iconId;
        InputField name = mChangeTroopInfo.Find<InputField>("bg/InputField");
        name.Content = troop.m_name;
        name.Enter();
        name.ChooseAll();
        Node grid = mChangeTroopInfo.Find("bg/iconPanel/Content")!;
        grid.DestroyChildren();
        foreach (MedalData medal in GameConfigData.mMedalData.Values)
        {
            Node cell = Templates.Make("Prefabs/Item/troopSign", grid)!;
            cell.Find<Image>("icon").Picture = medal.m_icon;
            cell.Find("Select")!.Active = medal.m_id == m_curSelectIconId;
            cell.onTap(() =>
            {
                m_curSelectIconId = medal.m_id;
                foreach (Node one in grid.Children) one.Find("Select")!.Active = one == cell;
            }, "click_select");
        }
    }

    /// <summary>Without a new name the old one stays.</summary>
    private void saveTroopInfo()
    {
        SpecialTroop troop = shown!;
        string name = mChangeTroopInfo.Find<InputField>("bg/InputField").Content.Trim();
        if (name != "") troop.setTroopName(name);
        troop.setTroopmIcon(m_curSelectIconId);
        PlayerData.saveToFile();
        updateInfoData(m_curSelectTroopId, false);
        hide(mChangeTroopInfo);
    }

    private void showSkillInfo(int skillId)
    {
        SkillConfig skill = GameConfigData.mSkillConfig[skillId];
        pop(skillPanel);
        Node bg = skillPanel.Find("bg")!;
        GeneralShow.skill(bg.Find<Panel>("skill_icon"), skill);
        bg.Find<Text>("skill_name").Content = skill.m_name;
        bg.Find<Text>("txt").Content = GeneralShow.describe(skill, 0);
    }
}
