using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class IdentityTests
{
    private const string Root = "ui_campSelect/Canvas/Panel/bg/", Panel = Root + "identity/smrzPanel/";

    [Theory]
    [InlineData("王", false)]
    [InlineData("王小明", true)]
    [InlineData("阿里·木江", true)]
    [InlineData("一二三四五六七", false)]
    [InlineData("王a", false)]
    [InlineData("王1", false)]
    public void Names_are_Chinese(string name, bool isRight) => Assert.Equal(isRight, IdentityRules.checkSmrzName(name));

    [Theory]
    [InlineData("11010519491231002X", true)]
    [InlineData("11010519491231002x", true)]
    [InlineData("440524188001010014", true)]
    [InlineData("11010519491231003X", false)] // one digit changed
    [InlineData("1101051949123100X", false)]
    [InlineData("11010519491231002X1", false)]
    [InlineData("1101051949123X002X", false)]
    [InlineData("", false)]
    public void Numbers_carry_a_check_sign(string number, bool isRight) => Assert.Equal(isRight, IdentityRules.checkSfz(number));

    [Theory]
    [InlineData("11", "19900101", true)]
    [InlineData("91", "19900101", true)]
    [InlineData("10", "19900101", false)]
    [InlineData("16", "19900101", false)]
    [InlineData("92", "19900101", false)]
    [InlineData("99", "19900101", false)]
    [InlineData("11", "19900230", false)]
    public void Numbers_name_a_province_and_a_day(string region, string birth, bool isRight) =>
        Assert.Equal(isRight, IdentityRules.checkSfz(number(region, birth)));

    [Fact]
    public void Only_grown_ups_pass_and_nothing_typed_is_kept()
    {
        const string DeadHost = """{"codes": "https://127.0.0.1:1"}""";
        using var game = new TestGame(Language.Chinese, before: () => File.WriteAllText(Path.Combine(Files.Own, "servers.json"), DeadHost));
        game.run(0.1f);
        PlayerData.isPlayedBenginVideo = true;
        game.open(View_Id.ui_campSelect);
        game.run(3);
        game.click(Root + "btn_smrz");
        game.run(1);
        type("王小明", number("11", $"{Clock.Now.Year - 17}0101"));
        game.click(Panel + "btn_confirm");
        game.run(1);
        Assert.Equal(0, PlayerData.mIsHadSmrz);
        game.view.keyBack(); // the notice for minors
        game.run(1);
        type("王小明", number("11", $"{Clock.Now.Year - 18}1231"));
        game.click(Panel + "btn_confirm");
        game.run(0.1f);
        Assert.Equal(1, PlayerData.mIsHadSmrz);
        Assert.Equal("", Stage.Current.Find<IdentityCheck>()!.Node.Find<InputField>("smrzPanel/InputField_sfz").Content);
        game.restart();
        Assert.Equal(1, PlayerData.mIsHadSmrz);

        static void type(string name, string number)
        {
            Node panel = Stage.Current.Find<IdentityCheck>()!.Node.Find("smrzPanel")!;
            (panel.Find<InputField>("InputField_xm").Content, panel.Find<InputField>("InputField_sfz").Content) = (name, number);
        }
    }

    /// <summary>Completes a number with its check sign, by the weights of the standard.</summary>
    private static string number(string region, string birth)
    {
        string digits = region + "0105" + birth + "002";
        int[] weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
        return digits + "10X98765432"[digits.Select((digit, i) => (digit - '0') * weights[i]).Sum() % 11];
    }
}
