namespace Sandtable.Game;

/// <summary>How generals and skills look wherever they are shown.</summary>
public static class GeneralShow
{
    private const float AsleepAlpha = 0.35f, RoomForPadlock = 30, LeastTag = 84, MostTag = 154, TagLetter = 8, TagEnds = 16;

    /// <summary>Whom the player has not hired is grey.</summary>
    public static void portrait(Panel picture, int generalId, bool greyIfNotOwned = true, bool isLarge = false)
    {
        GeneralPortrait.fill(picture, generalId, isLarge);
        picture.State = greyIfNotOwned && !PlayerData.hasGeneral(generalId) ? "disabled" : "";
    }

    // What a general is doing, with its colour
    public static readonly (string key, uint color) inBattle = ("key_isFighting", 0xffa23a28), withTroop = ("key_withTroop", 0xff3f6f8c),
        deputy = ("key_deputy", 0xff4f6a2b), retreated = ("key_Retreated", 0xff5a5f5c);

    /// <summary>One of a list.</summary>
    /// <param name="leadsToEvent">In this list he is not hired: an event brings him.</param>
    public static void cell(Node cell, int generalId, (string key, uint color)? mark, bool leadsToEvent = false)
    {
        bool isOwned = PlayerData.hasGeneral(generalId);
        portrait(cell.Find<Panel>("bg/icon"), generalId);
        Text name = cell.Find<Text>("bg/txt_name");
        name.Content = nameOf(generalId);
        name.Color = isOwned ? Engine.Kit.Theme.BrassLight : Engine.Kit.Theme.Mute;
        bool isInOffer = leadsToEvent || GameConfigData.mGeneralDatas[generalId].m_Shopid >= 0;
        cell.Find("bg/offer")!.Active = !isOwned && isInOffer;
        cell.Find("bg/hire")!.Active = !isOwned && !isInOffer;
        cell.Find<Text>("bg/hire/price").Content = GeneralDeals.hire(generalId).price.label;
        string? flag = flagOf(generalId);
        cell.Find("bg/img_country")!.Active = flag != null;
        if (flag != null) cell.Find<Image>("bg/img_country").Picture = flag;
        Panel tag = cell.Find<Panel>("bg/mark");
        tag.Node.Active = mark != null;
        if (mark is not { } shown) return;
        if (shown == withTroop) tag.Caption = troopOf(generalId);
        else tag.Key = shown.key;
        tag.Tint = new SkiaSharp.SKColor(shown.color);
        tag.Node.UseBox().Size = tag.Node.UseBox().Size with { X = Math.Clamp(TagEnds + TagLetter * tag.Caption.Length, LeastTag, MostTag) };
    }

    /// <summary>The name of the troop that he leads.</summary>
    public static string troopOf(int generalId) => PlayerData.getTroopData(PlayerData.getGeneralBoundTroopId(generalId))?.m_name ?? "";

    private static readonly string[] m_arms = ["brodie-helmet", "battle-tank", "field-gun", "anchor", "biplane"];

    /// <summary>The arm that a general leads best.</summary>
    public static int armOf(int generalId) => PlayerData.getGeneralById(generalId)?.ownArm ?? GameConfigData.mGeneralDatas[generalId].ownArm;

    public static string iconOfArm(int ability) => m_arms[ability];

    /// <summary>On the page of a unit: by which of his abilities a general leads it. An anti-tank gun is infantry to him.</summary>
    public static void armLed(Node sign, pieces_type unit)
    {
        int arm = Global.armLed(unit);
        sign.Active = arm >= 0;
        if (arm < 0) return;
        sign.Find<Panel>("icon").Icon = iconOfArm(arm);
        sign.Find<Text>("text").Content = Msg.getMsgByKey("key_ledAs", Msg.getMsgByKey(ConstantData.GENERAL_ABILITY_MSG[arm]));
    }

    /// <summary>What a general adds to an arm, in percent; of one for hire, what he begins with.</summary>
    public static float commandOf(int generalId, int ability) => PlayerData.getGeneralById(generalId)?.commandOf(ConstantData.PIECES_TYPE[ability])
        ?? GameConfigData.mGeneralDatas[generalId].getAbilityVal(ability, GameConfigData.mGeneralDatas[generalId].minLevel);

    /// <summary>On a card: his level, the arm that he leads best or by which the list is sorted, and his skills.</summary>
    public static void strengths(Node card, int generalId, int sortIndex)
    {
        int ability = GeneralRules.armOfSort(sortIndex) is { } arm ? Array.IndexOf(ConstantData.PIECES_TYPE, arm) : armOf(generalId);
        showLevel(card, generalId);
        card.Find<Panel>("bg/arm").Icon = iconOfArm(ability);
        card.Find<Text>("bg/command").Content = Figures.change((double)commandOf(generalId, ability));
        showSkills(card.Find("bg/skills")!, generalId);
    }

    /// <summary>
    /// In a row: what he adds to every arm, that of the unit he is to lead lit, and his skills, those that would sleep there grey.
    /// Of those to come the next is named. Returns what the skills do.
    /// </summary>
    public static IEnumerable<(Node sign, string text)> row(Node row, int generalId, pieces_type led)
    {
        int wanted = Global.armLed(led);
        showLevel(row, generalId);
        Node arms = row.Find("bg/arms")!;
        for (int i = 0; i < arms.Children.Count; i++)
        {
            Text command = arms.Children[i].Find<Text>("Text");
            command.Content = Figures.change((double)commandOf(generalId, i));
            command.Color = i == wanted ? Engine.Kit.Theme.Amber : Engine.Kit.Theme.Text;
            arms.Children[i].Find<Panel>("icon").Tint = i == wanted ? Engine.Kit.Theme.Amber : Engine.Kit.Theme.Mute;
        }
        (SkillConfig skill, int from)[] skills = showSkills(row.Find("bg/skills")!, generalId, led);
        IEnumerable<string> names = skills.Where(one => one.from == 0).Select(one => sleeps(one.skill, led) ? faint(one.skill.m_name) : one.skill.m_name);
        IEnumerable<string> next = skills.Where(one => one.from > 0).Take(1).Select(one => faint($"{Figures.level(one.from)}: {one.skill.m_name}"));
        row.Find<Text>("bg/skillNames").Content = string.Join("  ·  ", names.Concat(next));
        return row.Find("bg/skills")!.Children.Zip(skills, (sign, one) => (sign, lead(one.skill, one.from) + "\n"
            + one.skill.getDescrib(PlayerData.getGeneralById(generalId)?.getSkillLevelBySkillId(one.skill.m_id) ?? 0)));

        static string lead(SkillConfig skill, int from) => from > 0 ? $"{skill.m_name}  ·  {Msg.getMsgByKey("key_fromLevel", from)}" : skill.m_name;

        static string faint(string text) => $"<color=#7d7f76>{text}</color>";
    }

    /// <summary>What changes for the unit that he leads.</summary>
    public static string gain(string unit, (int attack, int defence) before, (int attack, int defence) after) =>
        Msg.getMsgByKey("key_strengthChange", unit, before.attack, after.attack, before.defence, after.defence);

    /// <summary>For the percentage that stands beside them: above six they turn red one by one.</summary>
    public static void stars(Panel row, float percent) => (row.Count, row.Share) = GeneralData.starsOf(percent);

    /// <summary>Red stars need a word, gold ones have the percentage beside them.</summary>
    public static void explainStars(Text words, Node rows) =>
        words.Node.Active = rows.Children.Any(row => row.Find<Panel>("star_bg") is { } stars && stars.Count > stars.Total);

    /// <summary>Names of his skills that do nothing for a unit of that kind.</summary>
    public static string asleep(int generalId, pieces_type led)
    {
        bool isForHire = !PlayerData.hasGeneral(generalId); // those that he will learn count, too
        IEnumerable<SkillConfig> skills = skillsOf(generalId).Where(one => one.from == 0 || isForHire).Select(one => one.skill);
        return Figures.list(skills.Where(skill => sleeps(skill, led)).Select(skill => skill.m_name));
    }

    private static bool sleeps(SkillConfig skill, pieces_type led) => led != pieces_type.pieces_type_none && !skill.canPiecesUseAble((int)led);

    private static void showLevel(Node cell, int generalId)
    {
        Panel level = cell.Find<Panel>("bg/level");
        level.Node.Active = PlayerData.hasGeneral(generalId);
        level.Caption = PlayerData.getGeneralById(generalId) is { } general ? Figures.level(general.Level) : "";
    }

    /// <summary>Those that he has, then those that he will learn, with the level that brings them.</summary>
    private static (SkillConfig skill, int from)[] skillsOf(int generalId)
    {
        GeneralData data = GameConfigData.mGeneralDatas[generalId];
        General general = PlayerData.getGeneralById(generalId) ?? new General(generalId);
        int[] has = [.. general.getSkillIndex().Where(GameConfigData.mSkillConfig.ContainsKey)];
        IEnumerable<(int id, int from)> will = general is CustomGeneral ? []
            : (data.m_skillIds ?? []).Zip(data.m_skillUnlockLevel ?? []).Where(one => one.Second > general.Level && !has.Contains(one.First));
        return [.. has.Select(id => (id, from: 0)).Concat(will).Where(one => GameConfigData.mSkillConfig.ContainsKey(one.id))
            .Select(one => (GameConfigData.mSkillConfig[one.id], one.from))];
    }

    private static (SkillConfig skill, int from)[] showSkills(Node list, int generalId, pieces_type led = pieces_type.pieces_type_none)
    {
        (SkillConfig skill, int from)[] skills = skillsOf(generalId);
        for (int i = 0; i < list.Children.Count; i++)
        {
            list.Children[i].Active = i < skills.Length;
            if (i >= skills.Length) continue;
            Panel picture = list.Children[i].Get<Panel>()!;
            bool isSmall = picture.Node.UseBox().Size.X < RoomForPadlock, isLocked = skills[i].from > 0;
            skill(picture, skills[i].skill, isLocked && !isSmall);
            picture.Alpha = sleeps(skills[i].skill, led) || isLocked && isSmall ? AsleepAlpha : 1;
        }
        return skills;
    }

    /// <summary>Says which skills the battle has just taught the player's generals.</summary>
    public static void tellLearnt(BoardLogic board)
    {
        if (board.mLearnt.Count == 0) return;
        string message = string.Join("\n", board.mLearnt.Select(one => Msg.getMsgByKey("key_generalLearnt", nameOf(one.general),
            PlayerData.getGeneralById(one.general)?.Level, $"<color=#e7cd92>{GameConfigData.mSkillConfig[one.skill].m_name}</color>")));
        if (board.mLearnt is [var only]) message += "\n" + GameConfigData.mSkillConfig[only.skill].getDescrib(0);
        board.mLearnt.Clear();
        AudioManager.playAudio("skill_get");
        MsgDialog.inform(message);
    }

    /// <summary>That of his country; who has none serves the side that is played, or in training the first.</summary>
    public static string? flagOf(int generalId) => Global.getCountryFlag(GameConfigData.mGeneralDatas[generalId].m_countryId)
        ?? flagOf(Global.m_curSelectCamp) ?? flagOf(CampType.campType_Axis);

    private static string? flagOf(CampType camp) => GameConfigData.mCampConfig.GetValueOrDefault((int)camp)?.mFlagTexture;

    public static string nameOf(int generalId) =>
        PlayerData.getGeneralById(generalId)?.getGeneralName() ?? GameConfigData.mGeneralDatas[generalId].m_name;

    public static void skill(Panel picture, SkillConfig skill, bool isLocked = false)
    {
        picture.Icon = skill.getIcon();
        picture.Count = skill.m_useCondition switch { -1 => 0, 0 => 1, _ => 2 };
        picture.State = isLocked ? "disabled" : "";
    }

    /// <summary>With the values of all levels. Those that do not count now are written for paper: too dark on steel.</summary>
    public static string describe(SkillConfig skill, int level) => skill.getDescrib(level, true).Replace("#5A5A5A", "#9a9a8c");
}
