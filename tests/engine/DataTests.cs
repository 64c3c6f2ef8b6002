using Sandtable.Engine;

namespace Sandtable.Engine.Tests;

public sealed class DataTests
{
    [Fact]
    public void What_is_written_is_read_back_and_lengths_never_reach_beyond_the_end()
    {
        ByteWriter writer = new();
        writer.Int(-5);
        writer.Text("Größe 战");
        writer.Framed(inner => inner.Float(1.5f));
        ByteReader reader = new(writer.ToArray());
        Assert.Equal(-5, reader.Int());
        Assert.Equal("Größe 战", reader.Text());
        ByteReader part = reader.Slice(reader.Count());
        Assert.Equal(1.5f, part.Float());
        Assert.True(part.AtEnd && reader.AtEnd);

        Assert.Throws<InvalidDataException>(() => new ByteReader(new byte[] { 0xff, 0xff, 0xff, 0xff, 0x7f, 1 }).Text());
        Assert.Throws<InvalidDataException>(() => new ByteReader(new byte[] { 0, 0, 0, 0x70 }).Count(8));
        Assert.Throws<InvalidDataException>(() => new ByteReader(new byte[] { 0xff, 0xff, 0xff, 0xff }).Count());
        Assert.Throws<InvalidDataException>(() => new ByteReader(new byte[3]).Int());
    }

    [Fact]
    public void A_saved_file_is_replaced_whole_and_the_last_one_kept()
    {
        string path = Path.Combine(Directory.CreateTempSubdirectory().FullName, "own", "a.assets");
        Files.Save(path, [1]);
        Files.Save(path, [2, 2]);
        Assert.Equal([2, 2], File.ReadAllBytes(path));
        Assert.Equal([1], File.ReadAllBytes(path + ".bak"));
        Assert.Equal(2, Directory.GetFiles(Path.GetDirectoryName(path)!).Length);
    }

    [Fact]
    public void WithoutAFolderOfThePlayerNothingIsWritten()
    {
        Files.Reset();
        Assert.Throws<InvalidOperationException>(() => Files.Own);
        Assert.Throws<InvalidOperationException>(Preferences.Save);
    }
}
