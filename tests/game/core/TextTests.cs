using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class TextTests : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("sandtable-texts").FullName;

    public TextTests() => Files.Content = m_folder;

    public void Dispose()
    {
        Msg.reset();
        Files.Reset();
        Directory.Delete(m_folder, recursive: true);
    }

    private void read(params string[] lines)
    {
        File.WriteAllLines(Path.Combine(m_folder, "t.txt"), lines);
        Msg.init("t");
    }

    [Fact]
    public void Lines_notes_and_signs()
    {
        read("#old", "# note", "", "k=a=b", "empty=", "=x", "no entry", @"line=one\ntwo");
        Assert.Equal("a=b", Msg.getMsgByKey("k"));
        Assert.Equal("", Msg.getMsgByKey("empty"));
        Assert.Equal("x", Msg.getMsgByKey(""));
        Assert.Equal("one\ntwo", Msg.getMsgByKey("line"));
        Assert.Equal(@"one\ntwo", Msg.getMsgByKey("line", 1));
        Assert.Equal("missing", Msg.getMsgByKey("missing"));
        Assert.False(Msg.hasKey("no entry"));
    }

    [Theory]
    [InlineData("a{0}b{1}{0}", "a5bx5")]
    [InlineData("{2}", "{2}")]
    public void Values_are_put_in(string text, string expected)
    {
        read("k=" + text);
        Assert.Equal(expected, Msg.getMsgByKey("k", 5, "x"));
        Assert.Equal("z", readAnd("k={0}", "{1}", "z"));
    }

    private string readAnd(string line, params object[] values)
    {
        read(line);
        return Msg.getMsgByKey("k", values);
    }

    [Fact]
    public void A_broken_file_leaves_the_texts_as_they_were()
    {
        read("k=old");
        Assert.Throws<InvalidDataException>(() => read("k=new", "k=again"));
        Assert.Equal("old", Msg.getMsgByKey("k"));
    }

    [Theory]
    [InlineData(-1, Language.German, "de")]
    [InlineData(-1, 99, "en")]
    [InlineData(Language.Spanish, Language.German, "sp")]
    [InlineData(Language.TraditionalChinese, Language.German, "zh_CN")]
    [InlineData(99, Language.German, "en")]
    public void The_players_choice_comes_before_the_systems_language(int chosen, int system, string code)
    {
        (int oldChoice, int oldSystem) = (PlayerData.mUserSetingSystemLanguage, Language.mCurrentLanguage);
        (PlayerData.mUserSetingSystemLanguage, Language.mCurrentLanguage) = (chosen, system);
        Assert.Equal(code, Language.getLanguageCode());
        (PlayerData.mUserSetingSystemLanguage, Language.mCurrentLanguage) = (oldChoice, oldSystem);
    }
}
