using System.Buffers.Binary;
using System.Text;

namespace Sandtable.Engine;

/// <summary>
/// Reads little-endian data that nobody vouches for: every length and count is held against the bytes that remain
/// before anything is allocated. Throws <see cref="InvalidDataException"/> and never reads past its end.
/// </summary>
public sealed class ByteReader(ReadOnlyMemory<byte> data)
{
    private static readonly UTF8Encoding Utf8 = new(false, false);

    public int Position { get; private set; }
    public int Length => data.Length;
    public int Remaining => data.Length - Position;
    public bool AtEnd => Remaining <= 0;

    /// <summary>Whether this number comes next; reads nothing.</summary>
    public bool NextIs(int value) => Remaining >= 4 && BinaryPrimitives.ReadInt32LittleEndian(data.Span[Position..]) == value;

    public byte Byte() => Take(1)[0];
    public bool Bool() => Take(1)[0] != 0;
    public short Short() => BinaryPrimitives.ReadInt16LittleEndian(Take(2));
    public int Int() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));
    public long Long() => BinaryPrimitives.ReadInt64LittleEndian(Take(8));
    public float Float() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));
    public double Double() => BinaryPrimitives.ReadDoubleLittleEndian(Take(8));

    /// <summary>A text: its length in bytes, seven bits at a time, then UTF-8.</summary>
    public string Text()
    {
        long length = 0;
        for (int shift = 0; ; shift += 7)
        {
            byte part = Byte();
            length |= (long)(part & 0x7f) << shift;
            if (part < 0x80) break;
            if (shift == 28) throw Damaged("a text length has more than five bytes");
        }
        if (length > Remaining) throw Damaged($"a text of {length} bytes where {Remaining} remain");
        return Utf8.GetString(Take((int)length));
    }

    /// <summary>A number of entries that follow, each of at least <paramref name="leastSize"/> bytes.</summary>
    public int Count(int leastSize = 1)
    {
        int count = Int();
        if (count < 0 || (long)count * leastSize > Remaining) throw Damaged($"{count} entries where {Remaining} bytes remain");
        return count;
    }

    public byte[] Bytes(int length) => Take(length).ToArray();

    /// <summary>A reader for the next <paramref name="length"/> bytes alone; this one goes on behind them.</summary>
    public ByteReader Slice(int length)
    {
        int start = Position;
        Take(length);
        return new ByteReader(data.Slice(start, length));
    }

    public InvalidDataException Damaged(string what) => new($"Byte {Position}: {what}");

    private ReadOnlySpan<byte> Take(int length)
    {
        if (length < 0 || length > Remaining) throw Damaged($"{length} bytes wanted, {Remaining} remain");
        ReadOnlySpan<byte> taken = data.Span.Slice(Position, length);
        Position += length;
        return taken;
    }
}
