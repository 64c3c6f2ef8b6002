using System.Numerics;

namespace Sandtable.Game;

/// <summary>The weather with what it does, the change to come, and what the ground under a selected unit is worth.</summary>
public sealed partial class GameUI
{
    private const float WeatherClear = 82, WeatherBad = 153, WeatherNext = 150, TerrainRow = 20, TerrainWidth = 300;

    public bool mWeatherPanelOpen;

    /// <summary>A change of the weather is announced.</summary>
    public bool isAlarmBgActive;

    private static readonly pieces_type[] m_terrainClasses =
        [pieces_type.pieces_type_infantry, pieces_type.pieces_type_armor, pieces_type.pieces_type_Artillery, pieces_type.pieces_type_air,
            pieces_type.pieces_type_navy];

    private Node m_weatherPanel => mViewRoot.Find("UI_weather")!;
    private Node m_weatherWarning => mViewRoot.Find("UI_TopPart/img_weather")!;

    private void wireWeather()
    {
        mWeatherBtn = mViewRoot.Find<Button>("UI_LiftTop/btn_weather");
        mWeatherBtn.onTap(unfold);
        m_weatherWarning.Get<Button>()!.onTap(unfold);
        updateWeatherUI();
        updateWeatherPanel(true);
        flushTerrainBuffInfo(null);

        void unfold()
        {
            updateWeatherPanel(false);
            closeMissionPanel();
        }
    }

    /// <summary>A round begins: its weather shows, and a warning of the next.</summary>
    public void judgeChangeWeather()
    {
        Node strip = m_weatherWarning, more = m_weatherPanel.Find("bg/next")!;
        (Weather weather, int rounds)? warning = WeatherManager.warningFor(mBoardLogic.RoundCount + 1);
        isAlarmBgActive = warning != null;
        showWarning();
        strip.Find<Text>("txt_alarm").Content = more.Find<Text>("title").Content = warning is var (next, left) ? string.Format(next.alarmDesc, left) : "";
        more.Active = isAlarmBgActive;
        tellEffects(more, warning?.weather);
        strip.Find("img_warn")!.Active = warning?.weather.weatherType != WeatherType.wt_none;
        updateWeatherUI();
        updateWeatherPanel(true);
    }

    /// <summary>Not beside the open panel, which says it, too, nor in the enemy's turn.</summary>
    private void showWarning() => m_weatherWarning.Active = isAlarmBgActive && !mWeatherPanelOpen && !mSkipTipTrans.Active;

    public void updateWeatherUI()
    {
        Weather? weather = GameConfigData.mWeatherConfig.GetValueOrDefault(PlayerData.CurWeatherType);
        mWeatherBtn.Node.Find<Image>("img").Picture = weather?.mIcon ?? "";
        mWeatherBtn.Node.Find<Text>("txt").Content = weather?.mName ?? "";
        Node panel = m_weatherPanel.Find("bg")!;
        panel.Find<Text>("title").Content = weather?.mName ?? "";
        tellEffects(panel, weather);
    }

    private static void tellEffects(Node panel, Weather? weather)
    {
        List<string> lines = weather?.weatherType == WeatherType.wt_none ? [Msg.getMsgByKey("key_weather_Normal_Effect")]
            : [.. (weather?.mWeatherEffects ?? []).Select(effect => effect.mDes).Where(text => text != "").Take(3)];
        for (int i = 0; i < 3; i++)
        {
            Node line = panel.Find("des" + i)!;
            line.Active = i < lines.Count;
            if (line.Active) line.Find<Text>("txt_des").Content = lines[i];
        }
    }

    /// <summary>Folds the panel out or in; at the start of a round it only takes its size.</summary>
    public void updateWeatherPanel(bool isInit)
    {
        Node panel = m_weatherPanel;
        float height = PlayerData.CurWeatherType == WeatherType.wt_none ? WeatherClear : WeatherBad;
        if (isAlarmBgActive) height += WeatherNext;
        panel.Find("bg")!.UseBox().Size = new Vector2(0, height);
        Vector2 sized(float to) => panel.UseBox().Size with { Y = to };
        panel.FinishTweens();
        if (isInit)
        {
            panel.UseBox().Size = sized(mWeatherPanelOpen ? height : 0);
            return;
        }
        Node arrow = mViewRoot.Find("UI_LiftTop/weatherArrow")!;
        bool opens = !mWeatherPanelOpen;
        if (opens)
        {
            (arrow.Active, m_weatherWarning.Active) = (true, false); // the panel says it, too
            dropToast(null); // no older words lie over its title
        }
        panel.SizeTo(sized(opens ? height : 0), 0.5f).With(opens ? Ease.BackOut : Ease.BackIn).OnComplete(() =>
        {
            mWeatherPanelOpen = opens;
            arrow.Active = opens;
            showWarning();
        });
    }

    public void closeWeatherPanel()
    {
        if (mWeatherPanelOpen) updateWeatherPanel(false);
    }

    /// <summary>
    /// The life of the building below a unit, or the name of free ground and what a step onto it costs; then what a tile's
    /// building or ground gives to the unit, or to each class that could stand there.
    /// </summary>
    public void flushTerrainBuffInfo(BoardTileLogic? tile)
    {
        Node panel = mViewRoot.Find("UI_LiftTop/terrain_buf")!;
        pieces_type? standing = shownOf(tile) is { } unit && !unit.isBuildPiece() && !unit.isMapData() ? Global.getMainPieceType(unit.getPieceType()) : null;
        int shown = 0;
        Node below = panel.Find("below")!;
        static bool isTown(PiecesLogic one) => one.isBuildPiece() && one.canOccupied() && one.getMaxHp() > 0;
        PiecesLogic? town = standing == null || tile!.isInFog() ? null : tile.mPiecesLogic.Find(isTown);
        below.Active = town != null;
        if (town != null)
        {
            below.Find<Text>("txt_terrain_buf").Content = $"{PlaceNames.of(town)}   {hpText(town)}";
            place(below);
        }
        Node ground = panel.Find("ground")!;
        ground.Active = tile != null && shownOf(tile)?.isMapData() != false;
        if (ground.Active)
        {
            ground.Find<Text>("txt_terrain_buf").Content = nameOfGround(tile!);
            place(ground);
        }
        for (int i = 0; i < m_terrainClasses.Length; i++)
        {
            Node row = panel.Find("row" + i)!;
            int attack = tile?.groundWorth(m_terrainClasses[i], true) ?? 0, defence = tile?.groundWorth(m_terrainClasses[i], false) ?? 0;
            row.Active = (attack != 0 || defence != 0) && (standing ?? m_terrainClasses[i]) == m_terrainClasses[i];
            if (!row.Active) continue;
            row.Find<Text>("txt_terrain_buf").Content = standing != null ? worth(Msg.getMsgByKey("key_groundHere"), attack, defence)
                : worth(attack, defence);
            place(row);
        }
        panel.Active = shown > 0;
        panel.UseBox().Size = shown > 0 ? new Vector2(TerrainWidth, TerrainRow * shown + 2 * TerrainMargin) : Vector2.Zero;

        void place(Node row) => row.UseBox().Position = new Vector2(0, -TerrainRow * shown++ - TerrainMargin);
    }

    private static string nameOfGround(BoardTileLogic tile)
    {
        if (tile.mTile.mPieces is not [.., var ground] || !ground.isTerrain()) return Msg.getMsgByKey("key_groundHere");
        int price = ground.config.mCostMove;
        return price < BoardTileLogic.Blocked ? Msg.getMsgByKey("key_groundPrice", ground.config.mName, Figures.tiles(price)) : ground.config.mName;
    }

    private const float TerrainMargin = 6;
}
