namespace Sandtable.Forge;

/// <summary>
/// Sprites that are baked and cached together, usually all frames of one unit.
/// <paramref name="Fingerprint"/> names everything that the pictures depend on; the same text gives the same pictures.
/// </summary>
public sealed record SpriteJob(string Name, string Fingerprint, Func<IReadOnlyList<Sprite>> Bake);
