namespace Sandtable.Forge;

public sealed class UsageException(string message) : Exception(message);
