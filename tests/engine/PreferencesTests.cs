namespace Sandtable.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("preferences").FullName;

    public PreferencesTests() => Files.Own = _folder;

    public void Dispose()
    {
        Files.Finish();
        Files.Reset();
        Preferences.Reset();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Values_come_back_with_their_kind()
    {
        Preferences.Set("whole", 3);
        Preferences.Set("part", 1f);
        Preferences.Set("text", "12");
        Preferences.Save();
        Preferences.Reset();
        Assert.Equal(3, Preferences.Int("whole"));
        Assert.Equal(1f, Preferences.Float("part"));
        Assert.Equal("12", Preferences.Text("text"));
        Assert.Equal(-1, Preferences.Int("text", -1));
        Assert.Equal(7, Preferences.Int("part", 7));
        Assert.Equal("none", Preferences.Text("missing", "none"));
    }

    [Fact]
    public void A_damaged_file_falls_back_to_the_last_good_one()
    {
        Preferences.Set("volume", 1);
        Preferences.Save();
        Files.Finish();
        Preferences.Set("volume", 2);
        Preferences.Save();
        Files.Finish();
        File.WriteAllText(Path.Combine(_folder, "preferences.json"), "{ \"volu");
        Preferences.Reset();
        Assert.Equal(1, Preferences.Int("volume"));
    }
}
