/*
 * Walks through the bytecode of the game's methods and reports what the instructions refer to.
 * Methods lists the methods and constructors of the game's module, and NamedBy decodes one of them
 * lazily, instruction by instruction. Leftovers uses both to learn which names the code mentions.
 */
using System.Reflection;
using System.Reflection.Emit;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>What the compiled game does, read step by step: the members, texts and numbers that its methods name.</summary>
public static class GameCode
{
    /// <summary>
    /// DeclaredOnly lists a method just at the type that declares it, not again at each type that
    /// inherits it.
    /// </summary>
    public const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<short, OpCode> Codes =
        typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    public static Module Game => typeof(GameStart).Module;

    public static IEnumerable<MethodBase> Methods => Game.GetTypes().SelectMany(type => type.GetMembers(All)).OfType<MethodBase>();

    /// <summary>A member, a text or a number for each step that names one, in the order of the steps.</summary>
    public static IEnumerable<object> NamedBy(MethodBase method)
    {
        byte[] code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        // Asked only of generic methods, because constructors come through here too and throw on
        // GetGenericArguments.
        Type[]? ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (int at = 0; at < code.Length;)
        {
            // 0xFE begins a two-byte instruction. Both bytes are joined into a short, the form in
            // which OpCode.Value holds them and the dictionary has its keys.
            OpCode step = Codes[code[at] == 0xFE ? (short)(0xFE00 | code[at + 1]) : code[at]];
            at += step.Size;
            // The operand's size must be exact, or the next operand byte is taken for an
            // instruction. A switch has a count and then four bytes for each target: three targets
            // take 4 + 12 = 16 bytes.
            int size = step.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
            // Small numbers have no operand: ldc.i4.5 is told by its code alone, 0x1B - 0x16 = 5.
            // The one-byte form is signed, so 0xFF is -1.
            object? named = step.OperandType switch
            {
                OperandType.InlineString => method.Module.ResolveString(BitConverter.ToInt32(code, at)),
                OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok =>
                    method.Module.ResolveMember(BitConverter.ToInt32(code, at), method.DeclaringType!.GetGenericArguments(), ofMethod),
                OperandType.InlineI => BitConverter.ToInt32(code, at),
                OperandType.ShortInlineI => (int)(sbyte)code[at],
                _ when step.Value >= OpCodes.Ldc_I4_0.Value && step.Value <= OpCodes.Ldc_I4_8.Value => step.Value - OpCodes.Ldc_I4_0.Value,
                _ => null,
            };
            if (named != null) yield return named;
            at += size;
        }
    }
}
