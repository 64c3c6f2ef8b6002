namespace Sandtable.Game;

/// <summary>Tutorials seen, settings, the account and what is done once in a profile's life.</summary>
public static partial class PlayerData
{
    // Tutorials and first times
    public static bool mIsNewPlayer;
    public static bool mIsTeachConscript, mIsTeachTroopView, mIsTeachGeneralView, mIsteachScienceView, mIsteachCustomGeneral;
    public static bool mCompleteTeachLevel, mTroopTeach;
    public static bool isPlayedBenginVideo;
    public static bool m_isfirstClickAdd;

    // Settings
    /// <summary>Battle speed in tenths: 10, 14 or 21.</summary>
    public static int mSpeedUpNum = 10;
    public static bool m_showGrid;
    public static float m_musicVolume = 1, m_soundVolume = 1;
    /// <summary>−1 follows the system.</summary>
    public static ref int mUserSetingSystemLanguage => ref Language.mChosenLanguage;
    /// <summary>Seconds.</summary>
    public static float m_playTime;

    /// <summary>Keeps what two sliders show. A channel that is off stands at 0 and stays off.</summary>
    public static void keepVolumes(float music, float sound)
    {
        (m_musicVolume, m_soundVolume) = (music, sound);
        Preferences.Set("musicVolume", music);
        Preferences.Set("soundVolume", sound);
        Preferences.Save();
    }

    // Being asked for a rating
    public static bool m_hasRateToday, m_rateLater, m_hasClickCommentNow, m_hasClickNeverCom;
    public static int m_winNum;
    public static bool hasShowEvaluationEx, hasRewardByEvaluationEx, hasToRate;
    public static int rateStarCount;

    // Consent
    public static bool hasGetAdjustPermission;
    public static bool allowAdPersonalization = true, allowAdUserData = true;

    // Account, and what the last downloaded copy held
    public static string accountId = "default";
    public static int gp_deLevel = -1, gp_meLevel = -1, gp_money = -1, gp_medal = -1, gp_deStar = -1, gp_meStar = -1;
    public static int mIsHadSmrz;

    // Done once
    public static bool hadDeleteLevelData, hadTransformLevelData;
    public static bool hasGetTroopCompensation, mIsGetMig9Compensate;

    /// <summary>A text that older saves carry. Nobody reads it; it is kept as it is.</summary>
    private static string m_keptText = "";
}
