namespace Sandtable.Forge;

/// <summary>Thin paint: a solid that only colours the parts it reaches into.</summary>
/// <param name="On">The surface that takes the paint.</param>
/// <param name="Fade">How far beyond the solid the paint thins out.</param>
public readonly record struct Wash(Surface On, float Fade, float Strength);
