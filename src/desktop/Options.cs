/*
 * Turns the words of the command line into a record that doesn't change afterwards. Read starts
 * from the defaults and goes from left to right, putting a changed copy in place of the record for
 * each option, so the last of a repeated option wins. SizeFrom and NumberFrom check the values.
 * Whatever can't be understood ends in a FormatException whose message names the word at fault.
 */
using System.Globalization;
using System.Numerics;

namespace Sandtable.Desktop;

/// <summary>What was asked for on the command line.</summary>
internal sealed record Options
{
    /// <summary>
    /// Written by hand, so an option added to Read or a changed default has to be entered here too.
    /// </summary>
    public const string Help = """
        sandtable                     plays the game
          --size 1280x720             size of the window or picture
          --lang en|de|sp|zh_CN       language
          --data FOLDER               where saves and settings are kept
        For those who work on it:
          --tester                    shows what players don't see: services that can fail, shortcuts on the title screen
          --open NAME                 begins with this screen
          --shot FILE.png             draws into a picture instead of a window, and ends
          --at SECONDS                how long the screen has been open by then
          --walk FOLDER               plays from the title through a battle by itself, and keeps pictures there
          --bench [NAME]              measures 600 frames
        """;

    /// <summary>
    /// Null when not asked for: Launch then decides on full screen, or takes Interface.Least for a
    /// picture.
    /// </summary>
    public Vector2? Size { get; private init; }
    public string? Language { get; private init; }
    public string? Open { get; private init; }
    public string? Shot { get; private init; }
    public string? Walk { get; private init; }
    /// <summary>
    /// Null means no benchmark. Launch acts on "interface" and "battle".
    /// </summary>
    public string? Bench { get; private init; }
    public float At { get; private init; } = 2;
    public string? Data { get; private init; }
    public bool IsForTesters { get; private init; }
    public bool WantsHelp { get; private init; }

    /// <exception cref="FormatException">Says what is wrong with them.</exception>
    public static Options Read(string[] words)
    {
        var options = new Options();
        for (int i = 0; i < words.Length; i++)
        {
            string word = words[i];
            // Moves i on, so the loop doesn't read the value as an option. It takes the next word
            // whatever it is: "--open --shot" asks for a screen named "--shot". At the end of the
            // line it throws.
            string Next() => i + 1 < words.Length ? words[++i] : throw new FormatException($"{word} needs a value");
            // Paths to folders are made absolute at once, so they hold if the current folder
            // changes later. The name after "--bench" may be left out: in "--bench --lang en" the
            // next word starts with a dash and stays an option, and "interface" is measured.
            options = word switch
            {
                "--size" => options with { Size = SizeFrom(Next()) },
                "--lang" => options with { Language = Next() },
                "--tester" => options with { IsForTesters = true },
                "--open" => options with { Open = Next() },
                "--shot" => options with { Shot = Next() },
                "--walk" => options with { Walk = Path.GetFullPath(Next()) },
                "--at" => options with { At = NumberFrom(Next()) },
                "--data" => options with { Data = Path.GetFullPath(Next()) },
                "--bench" => options with { Bench = i + 1 < words.Length && !words[i + 1].StartsWith('-') ? Next() : "interface" },
                "--help" or "-h" => options with { WantsHelp = true },
                _ => throw new FormatException($"There is no option {word}"),
            };
        }
        return options;
    }

    /// <summary>
    /// Needs two parts around a small "x", with both limits included: "160x90" is the least, and
    /// "100x720" is refused for its width.
    /// </summary>
    private static Vector2 SizeFrom(string text) =>
        text.Split('x') is [string width, string height] && NumberFrom(width) is >= 160 and <= 16384 and var w
            && NumberFrom(height) is >= 90 and <= 16384 and var h
            ? new Vector2(w, h) : throw new FormatException($"{text} is no size such as 1280x720");

    /// <summary>
    /// Read the same way whatever the system's language: "2.5" is a number and "2,5" is not.
    /// Negative numbers are refused, and so is NaN, because its comparison with 0 is false.
    /// </summary>
    private static float NumberFrom(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && number >= 0 ? number
        : throw new FormatException($"{text} is no number");
}
