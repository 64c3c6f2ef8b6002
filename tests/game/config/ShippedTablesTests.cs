using Sandtable.Content;

namespace Sandtable.Game.Tests;

/// <summary>The tables that ship with the game, read as the game reads them.</summary>
public class ShippedTablesTests
{
    private static void load(string language)
    {
        TestBattle.forgetTables();
        GameLoader.readTables(language, () => Msg.init("xmlData/msg_" + language));
    }

    [Fact] public void Every_language_has_its_own_words_for_the_same_units()
    {
        GameXmlLoader.initPTypechian(GameConfigData.mTypechian);
        Dictionary<string, string> names = [];
        foreach (string language in Sources.Languages)
        {
            load(language);
            names[language] = GameConfigData.mPiecesConfig[1221].m_typeName;
        }
        Assert.Equal(4, names.Values.Distinct().Count());
        Assert.All(names.Values, name => Assert.DoesNotContain('@', name));
    }

    [Fact] public void A_broken_table_leaves_everything_as_it_was()
    {
        load("en");
        string name = GameConfigData.mPiecesConfig[1100].mName;
        (int pieces, int[] levels, int milestones) = (GameConfigData.mPiecesConfig.Count, Global.m_levelCount, SevenDayActivityManager.mRewardConfig.Count);
        using (TableFolder folder = new("de/pieces", "<Pieces/>"))
        {
            folder.write("de/level", "<Levels/>");
            Assert.Contains("there are no levels", Assert.Throws<TableException>(() => load("de")).Message);
        }
        Assert.Equal(name, GameConfigData.mPiecesConfig[1100].mName);
        Assert.Equal((pieces, levels, milestones), (GameConfigData.mPiecesConfig.Count, Global.m_levelCount, SevenDayActivityManager.mRewardConfig.Count));
        Assert.Equal("en", GameXmlLoader.m_languageCode);
    }

    [Fact] public void Kinds_know_what_stands_above_them()
    {
        GameXmlLoader.initPTypechian(GameConfigData.mTypechian);
        load("en");
        PiecesConfig tank = GameConfigData.mPiecesConfig[1221];
        Assert.True(GameConfigData.isPieceTypeOf(pieces_type.pieces_type_armor, tank));
        Assert.True(GameConfigData.isPieceTypeOf(pieces_type.pieces_type_land, tank));
        Assert.False(GameConfigData.isPieceTypeOf(pieces_type.pieces_type_infantry, tank));
        Assert.True(GameConfigData.isPieceTypeOf((pieces_type)12345, (pieces_type)12345));
        Assert.False(GameConfigData.isPieceTypeOf((pieces_type)12345, pieces_type.pieces_type_land));
        Assert.True(GameConfigData.mPiecesConfig[650].isDiLei());
        Assert.False(tank.isDiLei());
    }

    [Fact] public void Anti_tank_guns_are_at_their_best_against_tanks()
    {
        GameXmlLoader.initPTypechian(GameConfigData.mTypechian);
        load("en");
        SupressData.reset();
        SupressData.init();
        pieces_type gun = GameConfigData.mPiecesConfig[1142].mType;
        Assert.True(SupressData.factor(gun, GameConfigData.mPiecesConfig[3220].mType) > 1);
        Assert.True(SupressData.factor(gun, GameConfigData.mPiecesConfig[3101].mType) < 1);
    }
}
