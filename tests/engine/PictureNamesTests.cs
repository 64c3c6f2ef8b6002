using System.Runtime.CompilerServices;
using System.Text.Json;
using Xunit;

namespace Sandtable.Engine.Tests;

public class PictureNamesTests
{
    private static readonly PictureNames Names = new(
    [
        "# a comment", "", "box/medal = rewards/medal3", "icon/* = props:*", "icon/*_Axis = units:*/Axis/2/standby",
        "icon/mine = units:mine",
    ]);

    [Theory]
    [InlineData("box/medal", "rewards/medal3")]
    [InlineData("icon/forest1", "props:forest1")]
    [InlineData("icon/heavytank_Axis", "units:heavytank/Axis/2/standby")]
    [InlineData("icon/mine", "units:mine")]
    [InlineData("portraits/g101", "portraits/g101")]
    public void The_closest_line_tells_what_a_name_shows(string name, string target) => Assert.Equal(target, Names.Find(name));

    [Fact]
    public void A_line_that_cannot_be_read_is_named() =>
        Assert.Contains("names.txt(2)", Assert.Throws<FormatException>(() => new PictureNames(["a = b", "c"])).Message);

    [Fact]
    public void Every_shipped_line_leads_to_a_picture()
    {
        string pictures = Path.Combine(Path.GetDirectoryName(here())!, "../../content/pictures");
        var sprites = new[] { "units", "props", "effects" }.ToDictionary(atlas => atlas, atlas =>
            JsonDocument.Parse(File.ReadAllText(Path.Combine(pictures, atlas + ".json"))).RootElement.GetProperty("sprites"));
        var missing = PictureNames.Load(Path.Combine(pictures, "names.txt")).Targets
            .Where(target => !target.Contains('*') && !target.StartsWith("words:") && !isThere(target));
        Assert.Empty(missing);

        bool isThere(string target) => target.Split(':') is [var atlas, var sprite]
            ? sprites[atlas].TryGetProperty(sprite, out _)
            : File.Exists(Path.Combine(pictures, target + ".png")) || File.Exists(Path.Combine(pictures, target + ".webp"));
        static string here([CallerFilePath] string file = "") => file;
    }
}
