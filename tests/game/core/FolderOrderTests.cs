using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Sandtable.Game.Tests;

/// <summary>The folders of the game rest on each other in one direction. What each method uses is read from the compiled game.</summary>
public sealed class FolderOrderTests : IDisposable
{
    private const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    // The same order as in docs/architecture.md. Each folder uses itself and those before it.
    private static readonly string[][] Order =
    [
        ["config"], ["core"], ["profile"], ["battle/board", "battle/units", "battle/skills", "battle/events", "battle/orders"], ["shop"], ["activities"],
        ["services"], ["generals"], ["battle/view", "battle/ui"], ["troops"], ["campaign"], ["start"],
    ];

    private static readonly Dictionary<short, OpCode> Codes = typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    private readonly Module m_game = typeof(GameStart).Module;
    private readonly MetadataReaderProvider m_provider = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(typeof(GameStart).Assembly.Location, ".pdb")));
    private readonly Dictionary<Type, int> m_levels = [];

    public void Dispose() => m_provider.Dispose();

    [Fact]
    public void No_folder_uses_one_that_rests_on_it()
    {
        SortedSet<string> wrong = [];
        int seen = 0;
        foreach (MethodBase user in m_game.GetTypes().SelectMany(type => type.GetMembers(All)).OfType<MethodBase>())
            foreach (MemberInfo used in usedBy(user))
            {
                seen++;
                if (levelOf(used) > levelOf(user)) wrong.Add($"{user.DeclaringType}.{user.Name} uses {used.DeclaringType}.{used.Name}");
            }
        Assert.True(seen > 10_000);
        Assert.Empty(wrong);
    }

    private IEnumerable<MemberInfo> usedBy(MethodBase method)
    {
        byte[] code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (int at = 0; at < code.Length;)
        {
            OpCode operation = Codes[code[at] == 0xFE ? (short)(0xFE00 | code[at + 1]) : code[at]];
            at += operation.Size;
            if (operation.OperandType is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok &&
                m_game.ResolveMember(BitConverter.ToInt32(code, at), method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null)
                    is { } used && used.Module == m_game) yield return used;
            at += operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }

    /// <summary>A method stands where its file does. A type or field stands where the lowest part of the class does.</summary>
    private int levelOf(MemberInfo member) => member is MethodBase { DeclaringType.IsArray: false } method && levelOfFile(method) is { } level ? level
        : levelOfType(member as Type ?? member.DeclaringType!);

    private int levelOfType(Type type)
    {
        if (type.GetElementType() is { } element) return levelOfType(element);
        if (m_levels.TryGetValue(type, out int known)) return known;
        int level = type.GetMembers(All).OfType<MethodBase>().Min(levelOfFile) ??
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
