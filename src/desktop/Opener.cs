/*
 * Opens a screen or a battle by name, without the way through the menus. Open sends "battle:..."
 * to OpenBattle, which sets the globals and then adds the level to the game scene; other names
 * form a chain of screens that UIManager opens one after another. The game must have begun, so
 * Launch calls Open last, while LanguageNumber is used before that. Names that aren't known end in
 * a FormatException.
 */
using Sandtable.Game;

namespace Sandtable.Desktop;

/// <summary>Goes straight to a screen, for those who work on it.</summary>
internal static class Opener
{
    /// <param name="name">Such as "ui_shop", or with dialogs over it "bigMap+ui_giftDialog,shopIdx=4".</param>
    /// <exception cref="FormatException">There is no such screen.</exception>
    public static void Open(string name)
    {
        // "battle:Level_Ger_101:2" gives level and difficulty; without the last part the
        // difficulty is 1. "battle" alone doesn't match and is looked up as a screen.
        if (name.Split(':') is ["battle", var level, .. var rest])
        {
            OpenBattle(level, rest.Length > 0 ? rest[0] : "1");
            return;
        }
        string[] screens = name.Split('+');
        for (int i = 0; i < screens.Length; i++)
        {
            string[] words = screens[i].Split(',');
            if (!Enum.TryParse(words[0], out View_Id view)) throw new FormatException($"There is no screen {words[0]}");
            uiParam? param = words.Length > 1 ? ParametersFrom(words[1..]) : null;
            // The first name replaces the view, later ones are dialogs over it.
            if ((i == 0 ? UIManager.loadView(view, param) : UIManager.LoadDialg(view, param)) == null)
                throw new FormatException($"The screen {words[0]} can't be opened");
            // One second of game time, so that a screen has settled before the next opens over it.
            for (int frame = 0; frame < 60; frame++) Stage.Current.Step(1 / 60f);
        }
    }

    /// <summary>Numbers, "true" and "false", and texts.</summary>
    private static uiParam ParametersFrom(string[] words)
    {
        uiParam param = new();
        foreach (string word in words)
        {
            // Exactly one "=" is allowed, so a value can't contain another.
            if (word.Split('=') is not [var key, var value]) throw new FormatException($"{word} is not key=value");
            // The order decides the type: "1" is a number, "true" a truth value, and the rest
            // stays text.
            if (int.TryParse(value, out int number)) param.PutIntValue(key, number);
            else if (bool.TryParse(value, out bool truth)) param.PutBoolValue(key, truth);
            else param.PutStringValue(key, value);
        }
        return param;
    }

    /// <summary>The battle of a level, such as "Level_Ger_101", at difficulty 1 to 3.</summary>
    private static void OpenBattle(string levelObject, string difficulty)
    {
        // The slash makes the whole last part of the path match, not just its ending.
        LevelData? level = GameConfigData.mLevelDatas.Values.SelectMany(levels => levels).FirstOrDefault(one => one.mPrefab.EndsWith("/" + levelObject));
        // The tutorial may be missing from the tables; it then gets the teaching camp and level id
        // 0 below.
        if (level == null && levelObject != "Level_Tutorial") throw new FormatException($"There is no level {levelObject}");
        Global.m_curSelectCamp = level?.mCampType ?? CampType.campType_teach;
        Global.curFightLevelId = level?.mId ?? 0;
        // Counted from 1 on the command line, from 0 in the game: "3" becomes 2.
        Global.m_diffMode = (game_DiffcultMode)(int.Parse(difficulty) - 1);
        Stage.Current.LoadScene("GameScene");
        Stage.Current.Step(0);
        Stage.Current.Add(GameShow.createLevel(levelObject));
    }

    /// <summary>
    /// Find gives 0 when nothing matches, and the pattern turns that into the exception.
    /// </summary>
    public static int LanguageNumber(string code) =>
        Language.getSupportLanguage().Find(number => Language.getLanguageCode(number) == code) is not 0 and int found ? found
        : throw new FormatException($"There is no language {code}");
}
