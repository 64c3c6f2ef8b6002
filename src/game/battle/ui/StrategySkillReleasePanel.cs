using System.Numerics;

namespace Sandtable.Game;

/// <summary>A general gives the battle's one strategy: his picture, his country's flag and the skill, for three seconds.</summary>
public sealed class StrategySkillReleasePanel : BaseUI
{
    private const float Slow = 0.9f, Fold = 0.15f, Settle = 0.25f;

    public int mGeneralId = 123, mSkillId = 11, mSkillLevel;
    public Node mRoot = null!;

    public static StrategySkillReleasePanel? showDialog(int skillId, int skillLevel, int generalId, int viewId) =>
        prepared(UIManager.LoadDialg(viewId), skillId, skillLevel, generalId);

    public static StrategySkillReleasePanel? showView(int skillId, int skillLevel, int generalId, int viewId) =>
        prepared(UIManager.loadView(viewId), skillId, skillLevel, generalId);

    protected override void Start()
    {
        mRoot = Node.Find("Canvas/Panel/bg")!; // who and what is known by now
        base.Start();
        write();
        play();
    }

    /// <summary>Nobody waits for the banner; a battle that ended meanwhile keeps its own speed.</summary>
    public override void keyBack() { }

    private static StrategySkillReleasePanel? prepared(BaseUI? view, int skillId, int skillLevel, int generalId)
    {
        if (view is not StrategySkillReleasePanel panel) return null;
        (panel.mSkillId, panel.mSkillLevel, panel.mGeneralId) = (skillId, skillLevel, generalId);
        return panel;
    }

    private void write()
    {
        if (!GameConfigData.mGeneralDatas.TryGetValue(mGeneralId, out GeneralData? general)
            || !GameConfigData.mSkillConfig.TryGetValue(mSkillId, out SkillConfig? skill)) return;
        GeneralShow.portrait(mRoot.Find<Panel>("general"), mGeneralId, greyIfNotOwned: false);
        GeneralShow.portrait(mRoot.Find<Panel>("general_0"), mGeneralId, greyIfNotOwned: false);
        mRoot.Find<Text>("Panel/name_bg/Text").Content = GeneralShow.nameOf(mGeneralId);
        mRoot.Find<Text>("Panel/skillName").Content = skill.m_name;
        GeneralShow.skill(mRoot.Find<Panel>("Panel/skill"), skill);
        if (flagOf(general.m_countryId) is { } flag) mRoot.Find<Image>("RawImage").Picture = "UI/common/active_skill/" + flag;
    }

    private void play()
    {
        Node portrait = mRoot.Find("general")!, ghost = mRoot.Find("general_0")!, strip = mRoot.Find("Panel")!;
        Image flag = mRoot.Find<Image>("RawImage");
        flag.Alpha = 0;
        flag.FadeTo(0.55f, 1.5f);
        ghost.Get<Panel>()!.Alpha = 0.3f;
        ghost.ScaleTo(1.25f, Settle).OnComplete(() => ghost.ScaleTo(1.35f, 2));
        ghost.MoveYTo(ghost.Position.Y + 16, Settle);
        portrait.Scale = new Vector3(1.25f);
        portrait.ScaleTo(1, Settle).OnComplete(() =>
        {
            if (battle is { isOver: false }) Stage.TimeScale = Slow;
        });
        strip.Scale = new Vector3(1, 0, 1);
        excuteDelayTime(0.1f, () => strip.ScaleTo(1, Fold).OnComplete(() => showName(strip.Find("skillName")!)));
        excuteDelayTime(2, () => fadeOut(1, () =>
        {
            if (battle is { isOver: false }) Global.OpenSpeedUp(PlayerData.mSpeedUpNum);
            UIManager.DestoryView(this);
        }));
    }

    /// <summary>The skill's name comes down onto the strip and echoes outward.</summary>
    private static void showName(Node name)
    {
        Text text = name.Get<Text>()!;
        name.Active = true;
        name.Scale = new Vector3(3.5f);
        text.Alpha = 0.3f;
        text.FadeTo(1, Fold);
        name.ScaleTo(1, Fold).OnComplete(() =>
        {
            Node echo = name.Parent!.Find("echo")!;
            Text faint = echo.Get<Text>()!;
            (faint.Content, faint.Alpha, echo.Active) = (text.Content, 0.6f, true);
            faint.FadeTo(0, 1);
            echo.ScaleTo(3, 1).OnComplete(() => echo.Active = false);
        });
    }

    private BoardLogic? battle => SkillManager.Instance?.mBoardLogic;

    private static string? flagOf(int country) => (Global.m_curSelectCamp, country) switch
    {
        (_, 16) => "flag_Hu",
        (CampType.campType_Axis, 14) => "flag_FL",
        (CampType.campType_Axis, 12) => "flag_italy",
        (CampType.campType_Axis, 17) => "flag_Sp",
        (CampType.campType_Axis, _) => "flag_gr",
        (_, 21 or -1) => "flag_usa",
        (_, 22) => "flag_uk",
        (_, 23) => "flag_fr",
        (_, 31) => "flag_ussr",
        (_, 32) => "flag_Yugoslavia",
        (_, 34) => "flag_italy",
        _ => null,
    };
}
