namespace Sandtable.Forge;

/// <summary>What a part is made of. The colours behind it come from a <see cref="Palette"/>.</summary>
public enum Surface
{
    // Miniatures: the camp decides the first group's colours
    Paint, DarkPaint, Uniform, Accent, Helmet, ShipPaint, PlanePaint, Hull,
    Rubber, Steel, Wood, Skin, Canvas, Deck, Concrete, Brass, Glass, Soot, White, Red, Glow, Horse, Leather,

    // Buildings and landscape
    Roof, DarkRoof, Wall, SandWall, Leaf, DarkLeaf, Trunk, Stone, Snow, Tar, Cactus,
    Mountain, SnowMountain, DesertMountain, GreenHill,

    // Portraits
    Hair, Coat, CoatTrim, Cap, CapBand, Visor, Brow, Iris, Lip, Shirt, Tie, Gold, Fur, Pipe, Scarf, Plume,
    EyeWhite, EyeShadow, Lash, Pupil, Stubble, Blush, ScarTissue, Mouth,
}
