/*
 * Lists the content that no use can be found for. Words first collects every text that code,
 * tables, levels and templates mention; sounds, texts and pictures are then checked against that
 * set by name. Views are checked against the screens that can be opened, and things with ids
 * against the ids found in code, levels and tables. The matching leans towards "used": a chance
 * match hides a leftover, so the list may be incomplete.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Sandtable.Engine;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Finds sounds, texts, pictures, table rows and screens that nothing in the game asks for.</summary>
public static partial class Leftovers
{
    private static readonly string[] SourceFolders = ["tables", "levels", "templates"];
    private static readonly char[] Digits = [.. "0123456789"];

    /// <summary>The rest of the folders are sets of which the kit takes what it needs.</summary>
    private static readonly string[] PictureFolders = ["backdrops", "badges", "busts", "emblems", "flags", "models", "portraits", "rewards", "scenes"];

    /// <summary>Each as "kind name".</summary>
    public static IEnumerable<string> Of(Sources sources)
    {
        HashSet<string> words = [.. Words(sources)];
        // "voice_" in the code begins the name of a sound that is put together there.
        string[] starts = [.. words.Where(word => word.Length > 4 && word != "key_" && word[^1] is '_' or '/' or '-')];
        // A name counts as used if it is mentioned whole or begins with a mentioned start, as
        // "voice_" covers "voice_north". Starts of four letters or fewer are not accepted, as they
        // would cover too much.
        bool IsNamed(string name) => words.Contains(name) || Array.Exists(starts, start => name.StartsWith(start, StringComparison.Ordinal));

        // Tips and notices leave "key_" out.
        bool IsTip(string name) => name.StartsWith("key_") && (name.LastIndexOf('_') > 4 && IsNamed(name[4..]) || Enum.TryParse<SaveNotice>(name[4..], out _));

        // Variants such as "shot-1" and "shot-2" are one sound, "shot", and are reported once.
        foreach (string sound in sources.Files("sounds", "*.ogg").Select(file => Variant().Replace(Path.GetFileNameWithoutExtension(file), "")).Distinct())
            if (!IsNamed(sound)) yield return $"sound {sound}";

        // Names with a dot are not checked. Digits at the end may be added by the code, so
        // "hint12" is also in use if "hint" is mentioned.
        foreach (string text in sources.Texts(Sources.Languages[0]).Names)
            if (!text.Contains('.') && !IsNamed(text) && !IsNamed(text.TrimEnd(Digits)) && !IsTip(text)) yield return $"text {text}";

        string nameFile = sources.PathOf("pictures/names.txt"), folder = sources.PathOf("pictures");
        PictureNames names = PictureNames.Load(nameFile);
        HashSet<string> shown = [.. words.Select(names.Find)];
        // The code puts some names together; whatever begins like them may show.
        string[] mayShow = [.. File.ReadLines(nameFile).Select(line => line.Split(" = ")).Where(sides => sides.Length == 2 && starts.Any(sides[0].StartsWith))
            .Select(sides => sides[1].Split('*')[0])];
        foreach (string file in PictureFolders.SelectMany(name => Directory.EnumerateFiles(Path.Combine(folder, name))))
        {
            // The path is brought to the form in which names are written, without extension and
            // with forward slashes on any system: "flags/red.png" becomes "flags/red".
            string picture = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
            if (!shown.Contains(picture) && !IsNamed(picture) && !mayShow.Any(picture.StartsWith)) yield return $"picture {picture}";
        }

        HashSet<int> opened = new Ways(sources).Views;
        foreach (TableRow view in sources.Rows("view", "view"))
        {
            // A view without a template is reported as "view"; one that has a template but that
            // nothing opens is reported as "screen".
            string template = sources.PathOf($"templates/{Ways.TemplateOf(view.text("path"))}.xml");
            if (!File.Exists(template)) yield return $"view {view.text("name")}";
            else if (!opened.Contains(view.integer("id"))) yield return $"screen {view.text("name")}";
        }

        foreach (string kind in new[] { "skill", "dialogue", "star task", "unit", "shop item" })
        {
            // An id is in use if any of these sources has it. Kinds without a case of their own
            // rely on the three common sources.
            HashSet<int> used =
            [
                .. KnownIds.Named(sources, kind), .. NeededIds.Of(kind), .. InLevels(sources, kind),
                .. kind switch
                {
                    "unit" => Troops(sources).Concat(KnownRewards.Units(sources)),
                    "skill" => ForOwnGeneral(sources),
                    "shop item" => OnShopPages(sources),
                    _ => [],
                },
            ];
            foreach (int id in Ids.Of(sources, kind))
                if (!used.Contains(id)) yield return $"{kind} {id}";
        }
    }

    /// <summary>Every text in the code, and every value in tables, levels and templates, whole and in its parts.</summary>
    private static IEnumerable<string> Words(Sources sources)
    {
        foreach (MethodBase method in GameCode.Methods)
        {
            // An enum constant is a bare number in bytecode, so a message key can be recognised
            // only by the call that takes it. Numbers are gathered until a method with a Msg_Key
            // parameter is called.
            List<int> numbers = [];
            foreach (object named in GameCode.NamedBy(method))
                switch (named)
                {
                    case string text: yield return text; break;
                    case int number: numbers.Add(number); break;
                    case MethodBase called when called.GetParameters().Any(one => one.ParameterType == typeof(Msg_Key)):
                        // Any of the gathered numbers may be the key, so each is tried. One that
                        // is no key gives an empty text, and one that happens to match only adds a
                        // word too many.
                        foreach (int key in numbers) yield return Enum.GetName((Msg_Key)key) ?? "";
                        // Numbers before this call must not count again for the next one.
                        numbers.Clear();
                        break;
                }
        }
        foreach (string file in SourceFolders.SelectMany(folder => Directory.EnumerateFiles(sources.PathOf(folder), "*.xml", SearchOption.AllDirectories)))
            foreach (XAttribute value in XDocument.Load(file).Descendants().Attributes())
            {
                yield return value.Value;
                foreach (string part in Separator().Split(value.Value)) yield return part;
            }
        // These targets point to words instead of a picture, so the name after "words:" is in use
        // as well.
        foreach (string target in PictureNames.Load(sources.PathOf("pictures/names.txt")).Targets)
            if (target.StartsWith("words:")) yield return target["words:".Length..];
    }

    /// <summary>Units that the player can recruit or be given.</summary>
    private static IEnumerable<int> Troops(Sources sources) => sources.Rows("pieces", "Item")
        .Where(row => row.integer("canShowInTroop") != -1).Select(row => row.integer("id"));

    /// <summary>Skills that the player's own general can learn.</summary>
    private static IEnumerable<int> ForOwnGeneral(Sources sources) => sources.Rows("skill", "Info")
        .Where(row => row.optional("CustomSkillSlot") is not (null or "")).Select(row => row.integer("ID"));

    /// <summary>
    /// An item counts as on sale if it has a page, numbered from 0, or if its row has "kind" or
    /// "chests".
    /// </summary>
    private static IEnumerable<int> OnShopPages(Sources sources) => sources.Rows("shop", "Info")
        .Where(row => row.integer("pageIdx") >= 0 || row.optional("kind") != null || row.optional("chests") != null).Select(row => row.integer("ID"));

    private static IEnumerable<int> InLevels(Sources sources, string kind)
    {
        // The attributes that can hold an id of this kind; for other kinds the list is empty and
        // the levels add nothing.
        string[] attributes = kind switch
        {
            "dialogue" => ["cinemaIdx", "int"],
            "unit" => ["type", "PiecesId", "terrain", "productId", "target_configId", "unit"],
            _ => [],
        };
        // Attributes are taken from any element, and a list is split into its parts. Parts that
        // are no number, such as unit names, are passed over.
        return sources.Files("levels", "*.xml").SelectMany(file => XDocument.Load(file).Descendants().Attributes())
            .Where(value => attributes.Contains(value.Name.LocalName))
            .SelectMany(value => Separator().Split(value.Value)).Where(part => int.TryParse(part, out _)).Select(int.Parse);
    }

    /// <summary>
    /// Matches one digit after a hyphen at the very end: "shot-1" loses it, "shot-12" stays whole.
    /// </summary>
    [GeneratedRegex(@"-\d$")]
    private static partial Regex Variant();

    [GeneratedRegex(@"[,;|# ]")]
    private static partial Regex Separator();
}
