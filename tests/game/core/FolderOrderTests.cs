using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using Sandtable.Content;

namespace Sandtable.Game.Tests;

/// <summary>The folders of the game rest on each other in one direction. What each method uses is read from the compiled game.</summary>
public sealed class FolderOrderTests : IDisposable
{
    // The same order as in docs/architecture.md. Each folder uses itself and those before it.
    private static readonly string[][] Order =
    [
        ["config"], ["core"], ["profile"], ["battle/board", "battle/units", "battle/skills", "battle/events", "battle/orders"], ["shop"], ["activities"],
        ["services"], ["generals"], ["battle/advice"], ["battle/view", "battle/ui"], ["troops"], ["campaign"], ["start"],
    ];

    private readonly MetadataReaderProvider m_provider =
        MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(typeof(GameStart).Assembly.Location, ".pdb")));
    private readonly Dictionary<Type, int> m_levels = [];

    public void Dispose() => m_provider.Dispose();

    [Fact]
    public void No_folder_uses_one_that_rests_on_it()
    {
        SortedSet<string> wrong = [];
        int seen = 0;
        foreach (MethodBase user in GameCode.Methods)
            foreach (MemberInfo used in GameCode.NamedBy(user).OfType<MemberInfo>().Where(one => one.Module == GameCode.Game))
            {
                seen++;
                if (levelOf(used) > levelOf(user)) wrong.Add($"{user.DeclaringType}.{user.Name} uses {used.DeclaringType}.{used.Name}");
            }
        Assert.True(seen > 10_000);
        Assert.Empty(wrong);
    }

    /// <summary>A method stands where its file does. A type or field stands where the lowest part of the class does.</summary>
    private int levelOf(MemberInfo member) => member is MethodBase { DeclaringType.IsArray: false } method && levelOfFile(method) is { } level ? level
        : levelOfType(member as Type ?? member.DeclaringType!);

    private int levelOfType(Type type)
    {
        if (type.GetElementType() is { } element) return levelOfType(element);
        if (m_levels.TryGetValue(type, out int known)) return known;
        int level = type.GetMembers(GameCode.All).OfType<MethodBase>().Min(levelOfFile) ??
            (type.DeclaringType is { } outer ? levelOfType(outer) : 0); // plain records may be used by all
        return m_levels[type] = level;
    }

    private int? levelOfFile(MethodBase method)
    {
        MetadataReader symbols = m_provider.GetMetadataReader();
        DocumentHandle file = symbols.GetMethodDebugInformation(MetadataTokens.MethodDefinitionHandle(method.MetadataToken & 0xFFFFFF)).Document;
        if (file.IsNil) return null;
        string path = symbols.GetString(symbols.GetDocument(file).Name).Replace('\\', '/').Split("src/game/")[^1];
        int level = Array.FindIndex(Order, folders => folders.Any(folder => path.StartsWith(folder + "/")));
        return level >= 0 || path.StartsWith("obj/") ? Math.Max(level, 0) : throw new InvalidDataException($"{path} is in no folder of the order");
    }
}
