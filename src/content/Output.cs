using System.Text;

namespace Sandtable.Content;

/// <summary>The folder of results. A file that did not change is not touched, so nothing copies it again.</summary>
public sealed class Output(string folder)
{
    private readonly HashSet<string> _made = [];

    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public void Write(string path, ReadOnlySpan<byte> bytes)
    {
        string file = Path.GetFullPath(Path.Combine(folder, path));
        _made.Add(file);
        if (File.Exists(file) && bytes.SequenceEqual(File.ReadAllBytes(file))) return;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // A new file, as the old one may be shared with the folders that it was copied to.
        File.Delete(file);
        File.WriteAllBytes(file, bytes);
    }

    /// <summary>Removes what an earlier build made and this one did not.</summary>
    public void RemoveOthers()
    {
        Directory.CreateDirectory(folder);
        foreach (string file in Directory.EnumerateFiles(Path.GetFullPath(folder), "*", SearchOption.AllDirectories))
            if (!_made.Contains(file)) File.Delete(file);
    }
}
