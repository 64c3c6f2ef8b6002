using Sandtable.Game;

namespace Sandtable.Desktop;

/// <summary>Goes straight to a screen, for those who work on it.</summary>
internal static class Opener
{
    /// <param name="name">Such as "ui_shop".</param>
    /// <exception cref="FormatException">There is no such screen.</exception>
    public static void Open(string name)
    {
        if (name.Split(':') is ["battle", var level, .. var rest])
        {
            OpenBattle(level, rest.Length > 0 ? rest[0] : "1");
            return;
        }
        if (!Enum.TryParse(name, out View_Id view)) throw new FormatException($"There is no screen {name}");
        if (UIManager.loadView(view) == null) throw new FormatException($"The screen {name} can't be opened");
    }

    /// <summary>The battle of a level, such as "Level_Ger_101", at difficulty 1 to 3.</summary>
    private static void OpenBattle(string levelObject, string difficulty)
    {
        LevelData? level = GameConfigData.mLevelDatas.Values.SelectMany(levels => levels).FirstOrDefault(one => one.mPrefab.EndsWith("/" + levelObject));
        if (level == null && levelObject != "Level_Tutorial") throw new FormatException($"There is no level {levelObject}");
        Global.m_curSelectCamp = level?.mCampType ?? CampType.campType_teach;
        Global.curFightLevelId = level?.mId ?? 0;
        Global.m_diffMode = (game_DiffcultMode)(int.Parse(difficulty) - 1);
        Stage.Current.LoadScene("GameScene");
        Stage.Current.Step(0);
        Stage.Current.Add(GameShow.createLevel(levelObject));
    }

    public static int LanguageNumber(string code) =>
        Language.getSupportLanguage().Find(number => Language.getLanguageCode(number) == code) is not 0 and int found ? found
        : throw new FormatException($"There is no language {code}");
}
