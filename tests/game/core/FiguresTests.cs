/*
 * Tests how numbers, dates, prices, names and letters appear in each language. The language is a
 * static setting that the tables and messages take up when GameLoader.ParserConfig runs, so a test
 * first sets it, then parses, then compares. Each test case gets a test game of its own, which is
 * disposed afterwards.
 */
namespace Sandtable.Game.Tests;

public sealed class FiguresTests : IDisposable
{
    private readonly TestGame m_game = new();

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// Spanish groups digits only from five on, so 9999 stays whole while 25.000 has its point.
    /// German and Spanish use the true minus sign, not the hyphen.
    /// </summary>
    [Theory]
    [InlineData(Language.English, "9,999 25,000", "+10% -5% 0.3%", "$4.99 $1", "5 Dec 2026 09:07", "2d 3h 4m|3h 4m", "1 parcel, 2 parcels")]
    [InlineData(Language.German, "9.999 25.000", "+10 % −5 % 0,3 %", "4,99 $ 1 $", "05.12.2026 09:07",
        "2 T. 3 Std. 4 Min.|3 Std. 4 Min.", "1 Päckchen, 2 Päckchen")]
    [InlineData(Language.Spanish, "9999 25.000", "+10 % −5 % 0,3 %", "4,99 $ 1 $", "05/12/2026 09:07", "2 d 3 h 4 min|3 h 4 min", "1 obsequio, 2 obsequios")]
    [InlineData(Language.Chinese, "9,999 25,000", "+10% -5% 0.3%", "¥4.99 ¥1", "2026年12月5日 09:07", "2天3时4分|3时4分", "1个包裹、2个包裹")]
    public void Each_language_has_its_forms(int language, string numbers, string shares, string prices, string date, string spans, string plurals)
    {
        Language.mChosenLanguage = language;
        GameLoader.ParserConfig();
        // Prices are given in hundredths, and whole amounts drop their decimals: 499 becomes 4.99,
        // but 100 becomes 1. The second span is 3 hours and 4 minutes, as three arguments start
        // with hours, so no days are shown. The plural must work for a number and for a string of
        // digits.
        string[] shown =
        [
            $"{Figures.number(9999)} {Figures.number(25000)}", $"{Figures.change(10)} {Figures.change(-5)} {Figures.percent(0.3)}",
            $"{Figures.price(499)} {Figures.price(100)}", Figures.date(new DateTime(2026, 12, 5, 9, 7, 0)),
            $"{Figures.span(new TimeSpan(2, 3, 4, 0))}|{Figures.span(new TimeSpan(3, 4, 0))}",
            Figures.list(Msg.getMsgByKey("key_amountEggs", 1), Msg.getMsgByKey("key_amountEggs", "2")),
        ];
        // Non-breaking spaces are turned into plain ones, so the expected texts above can be
        // written with ordinary blanks.
        Assert.Equal([numbers, shares, prices, date, spans, plurals], shown.Select(text => text.Replace('\u00a0', ' ')));
        Assert.Equal("WINTERSTRASSE", "Winterstraße".InCapitals());
    }

    [Fact]
    public void Decimals_of_tables_and_of_sentences_follow_the_language()
    {
        Language.mChosenLanguage = Language.German;
        GameLoader.ParserConfig();
        Assert.Contains("17,5", GameConfigData.mSkillConfig[1015].getDescrib(1));
        Assert.DoesNotContain("17.5", GameConfigData.mSkillConfig[1015].getDescrib(0, allData: true));
        Assert.Contains("+2,5", Msg.getMsgByKey("key_generalMedalTip", "", 2.5f));
        Assert.Equal("1.234,5", Figures.number(1234.5));
    }

    [Fact]
    public void Chinese_borrows_the_letters_that_it_lacks()
    {
        // The choice of font is global, so the finally block must reset it even if a letter is
        // missing; otherwise later tests would run with the Chinese fonts.
        Engine.Fonts.Use(isChinese: true);
        try
        {
            foreach (System.Text.Rune letter in "1891–1969é".EnumerateRunes())
                Assert.True(Engine.Fonts.Of(Engine.Fonts.For(letter, Engine.Fonts.Role("body")), 20).ContainsGlyph(letter.Value), letter.ToString());
        }
        finally
        {
            Engine.Fonts.Use(isChinese: false);
        }
    }

    [Fact]
    public void A_troop_speaks_the_players_language_until_it_is_named()
    {
        // Read before the language changes, since parsing again replaces the name.
        string english = GameConfigData.mPiecesConfig[1101].mName;
        // The first troop bears the name of its kind and has to follow the language; Fox is a name
        // of its own and must stay.
        SpecialTroop troop = PlayerData.addSpecialTroop(CampType.campType_Axis, english, 1101, 0),
            named = PlayerData.addSpecialTroop(CampType.campType_Axis, "Fox", 1101, 0);
        Language.mChosenLanguage = Language.German;
        GameLoader.ParserConfig();
        string german = GameConfigData.mPiecesConfig[1101].mName;
        Assert.NotEqual(english, german);
        Assert.Equal((german, "Fox"), (troop.m_name, named.m_name));

        troop.m_name = english; // as an older save holds it
        // The stored name is English while the game already runs in German, so a kind's name must
        // be recognised in a language other than the current one.
        SpecialTroop.forgetKindNames(PlayerData.mTroopDatas);
        Assert.Equal((german, "Fox"), (troop.m_name, named.m_name));
    }
}
