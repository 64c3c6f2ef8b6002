namespace Sandtable.Desktop;

/// <summary>
/// The recordings of one sound. What is heard often has more than one, "gun_mg-2.ogg" beside "gun_mg.ogg"; they take turns,
/// each time a little higher or lower, so that the ear does not tire.
/// </summary>
internal sealed class Takes(string path)
{
    private static readonly float[] Pitches = [1, .97f, 1.025f, .985f, 1.04f];

    private readonly string[] _paths = [path, .. Enumerable.Range(2, 8).Select(number => $"{path[..^4]}-{number}.ogg").TakeWhile(File.Exists)];
    private int _played;

    public (string Path, float Pitch) Next()
    {
        int number = _played++;
        return _paths.Length == 1 ? (path, 1) : (_paths[number % _paths.Length], Pitches[number % Pitches.Length]);
    }
}
