namespace Sandtable.Game;

/// <summary>
/// One pass over the player save or a record of a battle. The order of its content is written down once and serves three ways: writing,
/// reading into the profile, and walking past without touching anything.
/// </summary>
public sealed class ProfileStream
{
    private readonly ByteWriter? m_writer;
    private readonly ByteReader? m_reader;

    public delegate void Pass<T>(ref T value);

    public ProfileStream(ByteWriter writer) => m_writer = writer;

    public ProfileStream(ByteReader reader, bool walksPast)
    {
        m_reader = reader;
        isReading = !walksPast;
    }

    public bool isWriting => m_writer != null;

    /// <summary>What is read goes into the profile.</summary>
    public bool isReading { get; }

    /// <summary>Older saves end early: a group is read only while bytes remain.</summary>
    public bool hasMore => isWriting || !m_reader!.AtEnd;

    public ByteReader reader => m_reader!;
    public ByteWriter writer => m_writer!;

    public void item(ref int value)
    {
        if (isWriting) m_writer!.Int(value);
        else set(ref value, m_reader!.Int());
    }

    public void item(ref long value)
    {
        if (isWriting) m_writer!.Long(value);
        else set(ref value, m_reader!.Long());
    }

    public void item(ref byte value)
    {
        if (isWriting) m_writer!.Byte(value);
        else set(ref value, m_reader!.Byte());
    }

    public void item(ref bool value)
    {
        if (isWriting) m_writer!.Bool(value);
        else set(ref value, m_reader!.Bool());
    }

    public void item(ref float value)
    {
        if (isWriting) m_writer!.Float(value);
        else set(ref value, m_reader!.Float());
    }

    public void item(ref string value)
    {
        if (isWriting) m_writer!.Text(value);
        else set(ref value, m_reader!.Text());
    }

    /// <summary>A text that may be missing; the file holds an empty one then.</summary>
    public void optional(ref string? value)
    {
        if (isWriting) m_writer!.Text(value);
        else set(ref value, m_reader!.Text());
    }

    public void item(ref DateTime value)
    {
        if (isWriting) m_writer!.date(value);
        else set(ref value, m_reader!.date());
    }

    /// <summary>A date whose text may be empty: the value then stays.</summary>
    public void optionalDate(ref DateTime value)
    {
        if (isWriting) m_writer!.date(value);
        else if (m_reader!.Text() is not "" and string text)
            set(ref value, GameDate.tryParse(text, out DateTime date) ? date : throw m_reader.Damaged("a date cannot be read"));
    }

    /// <summary>A number that takes one byte in the file.</summary>
    public void small(ref int value)
    {
        if (isWriting) m_writer!.Byte((byte)value);
        else set(ref value, m_reader!.Byte());
    }

    /// <summary>Whether a part is there that may be missing.</summary>
    public bool has(object? part)
    {
        bool isThere = part != null;
        if (isWriting) m_writer!.Bool(isThere);
        else isThere = m_reader!.Bool();
        return isThere;
    }

    /// <summary>
    /// Entries behind their count, each at least <paramref name="leastSize"/> bytes long; they replace what was there. For
    /// reading, <paramref name="pass"/> gets a default value: it makes the object itself.
    /// </summary>
    public void array<T>(ref T[]? values, int leastSize, Pass<T> pass)
    {
        T[] entries = isWriting ? values ?? [] : new T[m_reader!.Count(leastSize)];
        if (isWriting) m_writer!.Int(entries.Length);
        for (int i = 0; i < entries.Length; i++) pass(ref entries[i]);
        set(ref values, entries);
    }

    public void list<T>(List<T> values, int leastSize, Pass<T> pass)
    {
        T[]? entries = isWriting ? [.. values] : null;
        array(ref entries, leastSize, pass);
        if (!isReading) return;
        values.Clear();
        values.AddRange(entries!);
    }

    /// <summary>A part behind its own length: what a newer version adds at its end is left out.</summary>
    public void framed(Action<ProfileStream> pass)
    {
        if (isWriting) m_writer!.Framed(_ => pass(this));
        else pass(new ProfileStream(m_reader!.Slice(m_reader.Int()), !isReading));
    }

    /// <summary>A count and its numbers; they replace what the list held.</summary>
    public void list(List<int> values)
    {
        if (isWriting) m_writer!.ints(values);
        else
        {
            if (isReading) values.Clear();
            for (int n = m_reader!.Count(4); n > 0; n--)
            {
                int value = m_reader.Int();
                if (isReading) values.Add(value);
            }
        }
    }

    /// <summary>As <see cref="list"/>, into a list or array that keeps its length: what does not fit is dropped.</summary>
    public void fixedList(IList<int> values)
    {
        if (isWriting) m_writer!.ints(values);
        else
            for (int i = 0, n = m_reader!.Count(4); i < n; i++)
            {
                int value = m_reader.Int();
                if (isReading && i < values.Count) values[i] = value;
            }
    }

    public void fixedList(bool[] values)
    {
        if (isWriting)
        {
            m_writer!.Int(values.Length);
            foreach (bool value in values) m_writer.Bool(value);
        }
        else
            for (int i = 0, n = m_reader!.Count(); i < n; i++)
            {
                bool value = m_reader.Bool();
                if (isReading && i < values.Length) values[i] = value;
            }
    }

    public void map(OrderedDictionary<int, int> values)
    {
        if (isWriting) m_writer!.pairs(values);
        else if (isReading) m_reader!.pairs(values);
        else m_reader!.pairs([]);
    }

    /// <summary>A map whose keys are an enumeration.</summary>
    public void map<TKey, TValue>(OrderedDictionary<TKey, TValue> values, Func<int, TKey> key, Func<int, TValue> value)
        where TKey : notnull where TValue : notnull
    {
        OrderedDictionary<int, int> plain = [];
        if (isWriting)
            foreach ((TKey k, TValue v) in values) plain[Convert.ToInt32(k)] = Convert.ToInt32(v);
        map(plain);
        if (!isReading) return;
        values.Clear();
        foreach ((int k, int v) in plain) values[key(k)] = value(v);
    }

    /// <summary>As <see cref="list{T}"/>, each entry behind its number.</summary>
    public void map<T>(OrderedDictionary<int, T> values, int leastSize, Pass<T> pass)
    {
        KeyValuePair<int, T>[]? entries = isWriting ? [.. values] : null;
        array(ref entries, leastSize, (ref entry) =>
        {
            (int id, T value) = entry;
            item(ref id);
            pass(ref value);
            entry = KeyValuePair.Create(id, value);
        });
        if (!isReading) return;
        values.Clear();
        foreach ((int id, T value) in entries!) values[id] = value;
    }

    /// <summary>Records behind their count, each at least <paramref name="leastSize"/> bytes long.</summary>
    public void records<T>(IReadOnlyCollection<T> values, int leastSize, Action<T, ByteWriter> write, Func<ByteReader, T> read, Action<T> keep)
    {
        if (isWriting)
        {
            m_writer!.Int(values.Count);
            foreach (T value in values) write(value, m_writer);
            return;
        }
        for (int n = m_reader!.Count(leastSize); n > 0; n--)
        {
            T value = read(m_reader);
            if (isReading) keep(value);
        }
    }

    /// <summary>A part of the save that its owner writes and reads.</summary>
    public void block(Action<ByteWriter> write, Action<ByteReader> read, Action<ByteReader>? walkPast = null)
    {
        if (isWriting) write(m_writer!);
        else if (isReading) read(m_reader!);
        else (walkPast ?? read)(m_reader!);
    }

    private void set<T>(ref T field, T value)
    {
        if (isReading) field = value;
    }
}
