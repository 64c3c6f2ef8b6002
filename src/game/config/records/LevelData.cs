namespace Sandtable.Game;

/// <summary>One mission. Lists by difficulty follow <see cref="game_DiffcultMode"/>.</summary>
public class LevelData
{
    public int mId;
    public CampType mCampType;
    public string mMusic = "";
    public string mDescrib = "";
    public string mName = "";
    public bool isEvent;
    public List<int>? mMoney;
    /// <summary>Medals for completing the tutorial.</summary>
    public int Xunzhang { get; set; }
    /// <summary>Medals for star task t at difficulty d stand at t + 3 × d.</summary>
    public List<int> XunzhangBonus = [];
    public int mPlayerUnitInitDir;
    public int mEnemyUnitInitDir;
    public int mEndCinema;
    public int m_maxUnit;
    /// <summary>Star task t of difficulty d stands at t + 3 × d.</summary>
    public List<int> mTaskIds = [];
    public string mPrefab = "";
    /// <summary>Negative for levels that count toward the camp's maximum level.</summary>
    public int m_lastId;
    /// <summary>Position in the camp's campaign.</summary>
    public int m_realLevel;
    public List<int> mAddTroopType = [];
    public string mIcon = "";
    public int mOpenCountry;
    public int m_startInsetIdx;
    public int m_endInsetIdx;
    public int[] m_population = new int[3];
    public string? m_RecommendUnit;
    public List<int>? m_GameTeachTask;
    public WeatherType mWeatherType = WeatherType.wt_none;
    /// <summary>Planned weathers, with their first and last rounds at the same positions.</summary>
    public List<WeatherType> mWeatherList = [];
    public List<int> mTurnMin = [];
    public List<int> mTurnMax = [];
    public int mTroopNum;
    public int mIconPosX;
    public int mIconPosY;
    public int mGiftGeneral;
    public int mIconType;
    public int ChapterId;
    public string ShowNum = "";
    /// <summary>Where it is fought, for the sign on the map.</summary>
    public string place = "";
    /// <summary>Event missions have no number.</summary>
    public string numberOrName => ShowNum != "" ? ShowNum : mName;
    public int UnlockCondition;
    public int IndexInChapter;

    public int getMoney(game_DiffcultMode difmode) =>
        mMoney != null && (uint)difmode < (uint)mMoney.Count ? mMoney[(int)difmode] : 0;
}

/// <summary>One star task of a mission.</summary>
public struct levelStarTast
{
    public int mId;
    public string mDescrib;
    public int mType;
    public int[] mValue;
}
