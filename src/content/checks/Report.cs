/*
 * Gathers mistakes as finished lines of text in the order of the calls; a table row supplies its
 * own file, line and element name.
 */
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>The mistakes found, each with its place.</summary>
public sealed class Report
{
    public List<string> Mistakes { get; } = [];

    public void Add(string file, int line, string text) => Mistakes.Add($"{file}({line}): error: {text}");

    public void Add(TableRow row, string text) => Add(row.m_file, row.m_line, $"<{row.m_name}> {text}");
}
