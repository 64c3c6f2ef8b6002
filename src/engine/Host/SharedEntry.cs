namespace Sandtable.Engine;

/// <summary>What a player shows to friends. Whatever is not needed is empty.</summary>
/// <param name="Link">The page that it leads to.</param>
/// <param name="Picture">A picture's address.</param>
public sealed record SharedEntry(string Link, string Title, string Caption, string Text, string Picture);
