using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Xml.Linq;
using Xunit;

namespace Sandtable.Engine.Tests;

public class ClipLibraryTests
{
    private static readonly string Content = Path.Combine(Path.GetDirectoryName(here())!, "../../content");
    private static readonly ClipLibrary Clips = ClipLibrary.Load(Path.Combine(Content, "clips.xml"));

    [Fact]
    public void A_clip_faces_where_its_number_says()
    {
        var clips = Clips.For("heavytank_USSR");
        Assert.Equal("units:heavytank/Ussr/3/attack0", clips["attack1"].Frames[0].Picture);
        Assert.Equal("units:heavytank/Ussr/0/standby", clips["standby2"].Frames[0].Picture);
        Assert.Equal("units:heavytank/Wreck/2/died0", clips["died3"].Frames[1].Picture);
        Assert.Equal("units:heavytank/Ussr/4/attack0", ClipLibrary.Mirror(clips["attack1"].Frames[0].Picture));
        Assert.Equal("units:bunker/Axis/2/standby", Clips.For("bunker", "Axis")["standby_ui"].Frames[0].Picture);
    }

    [Fact]
    public void The_muzzle_lies_ahead_of_the_figure()
    {
        Vector2 right = Clips.Muzzle("mediumtank_Axis", 2), left = Clips.Muzzle("mediumtank_Axis", 5);
        Assert.True(right.X > 50 && right.Y < -10);
        Assert.Equal(-right.X, left.X, 3f);
        Assert.True(Clips.Muzzle("mediumtank_Axis", 3).Y > right.Y);
    }

    [Fact]
    public void Every_picture_exists_and_every_attack_tells_of_its_damage()
    {
        XElement source = XElement.Load(Path.Combine(Content, "clips.xml"));
        var sprites = new[] { "units", "props", "effects" }.ToDictionary(atlas => atlas, atlas =>
            JsonDocument.Parse(File.ReadAllText(Path.Combine(Content, "pictures", atlas + ".json"))).RootElement.GetProperty("sprites"));
        foreach (string name in source.Elements().SelectMany(element => element.Attribute("names")!.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries)))
            foreach (string camp in new[] { "Axis", "Allies", "USSR" })
            {
                var clips = Clips.For(name, camp);
                Assert.NotEmpty(clips);
                foreach (ClipFrame frame in clips.Values.SelectMany(clip => clip.Frames))
                    Assert.True(sprites[frame.Picture.Split(':')[0]].TryGetProperty(frame.Picture.Split(':')[1], out _), frame.Picture);
                if (clips.TryGetValue("attack1", out Clip? attack)) Assert.Contains(attack.Keys, key => key.Name == "damage");
            }
    }

    private static string here([CallerFilePath] string file = "") => file;
}
