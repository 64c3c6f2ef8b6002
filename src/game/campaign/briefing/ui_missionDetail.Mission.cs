namespace Sandtable.Game;

/// <summary>What is told about the mission: goals, weather, story, recommended units.</summary>
public sealed partial class ui_missionDetail
{
    private const int StarTasks = 3, WeatherLines = 3;

    private void updateMission()
    {
        Node panel = m_rightPanel.Find("panel_missionInfo")!;
        panel.Find<Text>("txt_mainMission").Content = MissionGoal.of(level, Global.m_diffMode);
        for (int i = 0; i < StarTasks; i++)
        {
            Node row = panel.Find("list_passiveMission/mission" + i)!;
            bool isDone = PlayerData.hasStar(level, i, Global.m_diffMode);
            levelStarTast task = GameConfigData.mLevelTasks.GetValueOrDefault(level.mTaskIds.ElementAtOrDefault(i + StarTasks * (int)Global.m_diffMode));
            row.Find<Text>("txt_mission").Content = task.mDescrib ?? "";
            row.Find<Image>("star").Picture = isDone ? "UI/common/mission/mission_star_02" : "UI/common/mission/mission_star_01";
            row.Find("done")!.Active = isDone;
        }
    }

    private void updateWeather()
    {
        Node panel = m_rightPanel.Find("panel_weatherInfo")!, lines = panel.Find("weatherDesList")!;
        Button icon = panel.Find<Button>("weatherIcon"), close = panel.Find<Button>("weatherClose");
        Weather? weather = level.mWeatherType == WeatherType.wt_none ? null : GameConfigData.mWeatherConfig.GetValueOrDefault(level.mWeatherType);
        string name = weather?.mName ?? Msg.getMsgByKey("key_weather_Normal");
        if (weather != null) icon.Node.Find<Image>("picture").Picture = weather.mIcon;
        icon.Node.Find<Text>("name").Content = panel.Find<Text>("weatherName").Content = name;

        string[] effects = weather == null ? [Msg.getMsgByKey("key_weather_Normal_Effect")]
            : [.. weather.mWeatherEffects.Select(one => one.mDes).Where(text => !string.IsNullOrEmpty(text))];
        for (int i = 0; i < WeatherLines; i++)
        {
            Node line = lines.Find("des" + i)!;
            line.Active = i < effects.Length;
            if (line.Active) line.Find<Text>("txt_des").Content = effects[i];
        }
        show(false);
        icon.RemoveListeners();
        icon.OnClick(() => turn(true));
        close.RemoveListeners();
        close.OnClick(() => turn(false));
        BackKey.closes(lines, () => turn(false));

        void turn(bool isWeather)
        {
            AudioManager.playAudio(isWeather ? "click_button" : "click_off");
            show(isWeather);
        }
        void show(bool isWeather)
        {
            foreach (string part in new[] { "weatherBg", "weatherName", "weatherDesList", "weatherClose" }) panel.Find(part)!.Active = isWeather;
            m_rightPanel.Find<Panel>("plate").Key = isWeather ? "key_weather" : "key_MissionGoal";
            m_rightPanel.Find("panel_missionInfo")!.Active = icon.Node.Active = !isWeather;
        }
    }

    private void tellStory()
    {
        Node content = trs_backgroundInfomation.Find("content")!;
        LevelBackgroundInformation? story = GameConfigData.levelBackgroundInformation.GetValueOrDefault(level.mId);
        content.Find<Text>("title").Content = story?.name ?? level.mName;
        content.Find<Text>("year").Content = story?.year ?? "";
        content.Find<Text>("text").Content = string.Concat((story?.content ?? []).Select(line => line + "\n"));
        content.Find<Panel>("stamp").Key = bigMap.getModeStr(Global.m_diffMode);
        trs_backgroundInfomation.Find<Image>("photo/picture").Picture = level.mIcon;
    }

    private void SetRecommendIcon()
    {
        string[] units = level.m_RecommendUnit?.Split(',', StringSplitOptions.RemoveEmptyEntries) ?? [];
        bool isShown = PlayerData.getOpenLevel(Global.m_curSelectCamp) >= 2 && units.Length > 0;
        m_RecommendBg.Active = isShown;
        foreach (string icon in new[] { "left", "middle", "right" }) m_RecommendBg.Find("icon_" + icon)!.Active = false;
        if (!isShown) return;
        if (units.Length == 1) showUnit("middle", units[0]);
        else
        {
            showUnit("left", units[0]);
            showUnit("right", units[1]);
        }
    }

    private void showUnit(string side, string unit)
    {
        if (!int.TryParse(unit, out int id) || !GameConfigData.mPiecesConfig.TryGetValue(id, out PiecesConfig piece)) return;
        Node icon = m_RecommendBg.Find("icon_" + side)!;
        icon.Active = true;
        icon.Find<Image>("sp_" + side).Picture = piece.mIcon;
        icon.Find<Text>("name_" + side).Content = piece.mName;
        (ScienceGroup group, ScienceData science)? source = TechnologyRules.bringing(id, m_curCampType);
        bool isToResearch = source is var (group, science) && !PlayerData.IsPlayerHasScience(science.m_id, m_curCampType) && TechnologyRules.isOpen(group);
        Text from = icon.Find<Text>("source");
        from.Content = isToResearch ? Msg.getMsgByKey("key_research") : makerOf(id) is { } maker ? Msg.getMsgByKey("key_madeIn", maker) : "";
        from.Color = isToResearch ? Engine.Kit.Theme.Amber : Engine.Kit.Theme.Mute;
        icon.setTap("btn_" + side, () =>
        {
            if (isToResearch) keyJumpToTech(id);
            else UIManager.LoadDialg(View_Id.ui_troopDetail, new uiParam().PutIntValue("rewardId", id).PutBoolValue(ui_troopDetail.Produced, true));
        });
    }

    /// <summary>The building that makes a unit in most battles.</summary>
    private static string? makerOf(int unit) => GameConfigData.mProductConfig.Values.SelectMany(one => one.productList)
        .Where(one => one.Value.Contains(unit)).GroupBy(one => one.Key).MaxBy(one => one.Count()) is { } made
        ? GameConfigData.mPiecesConfig.Values.FirstOrDefault(one => one.mType == made.Key).mName : null;

    private void keyJumpToTech(int unit)
    {
        Global.IsClickRecommend = true;
        UIManager.LoadDialg(View_Id.ui_technology, new uiParam().PutIntValue("unit", unit))?.addExitListener(_ =>
        {
            if (this.IsAlive()) SetRecommendIcon(); // it may be researched now
        });
    }
}
