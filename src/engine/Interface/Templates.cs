namespace Sandtable.Engine;

/// <summary>Object trees written down in XML, by path without extension.</summary>
public static class Templates
{
    public static bool Exists(string path) => throw new NotImplementedException();

    /// <summary>
    /// A copy named template + "(Clone)". With a parent on the stage it wakes inside this call, after the whole tree
    /// stands and <paramref name="prepare"/> has set what must be known by then. None if there is no such template.
    /// </summary>
    public static Node? Make(string path, Node? parent = null, Action<Node>? prepare = null) => throw new NotImplementedException();
}
