/*
 * Appends little-endian values to a growing memory stream through a BinaryWriter, whose text
 * format, a length in seven-bit groups before the UTF-8 bytes, is the one ByteReader.Text expects.
 */
using System.Text;

namespace Sandtable.Engine;

/// <summary>Writes what <see cref="ByteReader"/> reads, into memory.</summary>
public sealed class ByteWriter
{
    private readonly MemoryStream _bytes;
    private readonly BinaryWriter _writer;

    public ByteWriter(int capacity = 4096)
    {
        _bytes = new MemoryStream(capacity);
        _writer = new BinaryWriter(_bytes, new UTF8Encoding(false, false));
    }

    public int Length => (int)_bytes.Length;

    public void Byte(byte value) => _writer.Write(value);
    public void Bool(bool value) => _writer.Write(value);
    public void Short(short value) => _writer.Write(value);
    public void Int(int value) => _writer.Write(value);
    public void Long(long value) => _writer.Write(value);
    public void Float(float value) => _writer.Write(value);
    public void Double(double value) => _writer.Write(value);
    /// <summary>
    /// Null is written as an empty text, so a reader cannot tell the two apart.
    /// </summary>
    public void Text(string? value) => _writer.Write(value ?? "");
    public void Bytes(ReadOnlySpan<byte> value) => _writer.Write(value);

    /// <summary>Everything written by <paramref name="write"/>, behind its own length as a 32-bit number.</summary>
    public void Framed(Action<ByteWriter> write)
    {
        int start = Length;
        Int(0);
        write(this);
        int end = Length;
        _bytes.Position = start;
        // Fills in the placeholder: with start 10 and 6 bytes written, end is 20 and 20 - 10 - 4 =
        // 6. The position must then return to the end, or later writes would overwrite the
        // content.
        Int(end - start - 4);
        _bytes.Position = end;
    }

    public byte[] ToArray() => _bytes.ToArray();
}
