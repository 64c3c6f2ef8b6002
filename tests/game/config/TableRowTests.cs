/*
 * Checks how a table row turns attribute text into numbers, and how its errors read. The helper
 * writes a table with one item into a temporary content folder and reads it back, and the tests
 * then ask the row for an attribute.
 */
namespace Sandtable.Game.Tests;

public class TableRowTests
{
    /// <summary>
    /// The item stands on the second line of the XML, hence the (2) in the messages expected below.
    /// The folder is deleted on return, so the row must hold its values itself.
    /// </summary>
    private static TableRow row(string value)
    {
        using TableFolder folder = new("test", $"<Root>\n<item a=\"{value}\"/>\n</Root>");
        return TableRow.read("xmlData/test", "Root", "item").Single();
    }

    [Theory]
    [InlineData(" +12 ", 12)]
    [InlineData("-3", -3)]
    [InlineData("2147483647", int.MaxValue)]
    public void Whole_numbers_may_have_blanks_and_a_sign(string text, int number) => Assert.Equal(number, row(text).integer("a"));

    /// <summary>
    /// 2147483648 is int.MaxValue plus one and must throw, not wrap around. 1.0 and 1e3 are refused
    /// although their values are whole.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("1.0")]
    [InlineData("1e3")]
    [InlineData("2147483648")]
    public void Anything_else_is_no_whole_number(string text) => Assert.Throws<TableException>(() => row(text).integer("a"));

    [Theory]
    [InlineData("1,000.5", 1000.5f)]
    [InlineData("-2.5e1", -25f)]
    public void Numbers_may_have_groups_and_an_exponent(string text, float number) => Assert.Equal(number, row(text).number("a"));

    [Theory]
    [InlineData("1,,2")]
    [InlineData("")]
    public void An_empty_piece_is_no_number(string text) => Assert.Throws<TableException>(() => row(text).integers("a"));

    [Fact] public void Errors_name_file_line_element_and_attribute()
    {
        TableRow broken = row("many");
        Assert.Equal("xmlData/test.xml(2): error: <item> a: \"many\" is no whole number", Assert.Throws<TableException>(() => broken.integer("a")).Message);
        // Attribute names are case-sensitive: the row has an a, yet A counts as missing.
        Assert.Equal("xmlData/test.xml(2): error: <item> A: is missing", Assert.Throws<TableException>(() => broken.integer("A")).Message);
    }

    [Theory]
    [InlineData("<Root><item></Root>", "xmlData/test.xml(1): error: ")]
    [InlineData("<Other/>", "xmlData/test.xml: error: there is no <Root>")]
    public void A_broken_file_is_named(string xml, string message)
    {
        using TableFolder folder = new("test", xml);
        Assert.StartsWith(message, Assert.Throws<TableException>(() => TableRow.read("xmlData/test", "Root", "item")).Message);
    }
}
