namespace Sandtable.Forge;

/// <summary>What the command line asks for.</summary>
public sealed record Options
{
    public string Verb { get; private init; } = "help";
    public string Content { get; private init; } = "content";
    public string Cache { get; private init; } = ".forge-cache";
    public string SoundFont { get; private init; } = "/usr/share/sounds/sf2/FluidR3_GM.sf2";
    public float PixelsPerUnit { get; private init; } = 64;
    public int Size { get; private init; }
    public int Count { get; private init; } = 8;

    /// <summary>Restricts a run to what it names; the atlas of props is always whole.</summary>
    public IReadOnlyList<string> Only { get; private init; } = [];

    public bool Includes(string name) => Only.Count == 0 || Only.Contains(name);

    public static Options Parse(string[] arguments)
    {
        var options = new Options();
        if (arguments.Length > 0) options = options with { Verb = arguments[0] };
        for (int i = 1; i < arguments.Length; i += 2)
        {
            string value = i + 1 < arguments.Length ? arguments[i + 1]
                : throw new UsageException($"{arguments[i]} needs a value.");
            options = arguments[i] switch
            {
                "--content" => options with { Content = value },
                "--cache" => options with { Cache = value },
                "--soundfont" => options with { SoundFont = value },
                "--ppu" => options with { PixelsPerUnit = float.Parse(value) },
                "--size" => options with { Size = int.Parse(value) },
                "--count" => options with { Count = int.Parse(value) },
                "--only" => options with { Only = value.Split(',') },
                _ => throw new UsageException($"Unknown option {arguments[i]}."),
            };
        }
        return options;
    }
}
