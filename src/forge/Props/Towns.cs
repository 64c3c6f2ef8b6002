using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

public static class Towns
{
    public static void Village(Model m, Scatter random)
    {
        House(m, -.42f, -.30f, .34f, .26f, .22f, Roof, Wall);
        House(m, .30f, -.38f, .30f, .24f, .20f, DarkRoof, SandWall);
        House(m, .42f, .20f, .36f, .26f, .22f, Roof, Wall);
        House(m, -.28f, .34f, .32f, .26f, .20f, Roof, SandWall);
        m.Cylinder(Stone, .04f, .05f, -.02f, .085f, .1f);
        m.Taper(Roof, .04f, .24f, -.02f, .2f, .09f, .2f, .1f, .1f, .004f);
        foreach (float x in new[] { -.04f, .12f }) m.Rod(Wood, x, 0, -.02f, x, .22f, -.02f, .014f);
        Landscape.Oak(m, -.74f, .06f, .55f, Leaf);
        Landscape.Oak(m, .10f, .50f, .5f, DarkLeaf);
        for (int i = 0; i < 5; i++) m.Rod(Wood, -.1f + i * .12f, 0, -.66f, -.1f + i * .12f, .12f, -.66f, .012f);
        m.Box(Wood, .14f, .08f, -.66f, .5f, .02f, .015f, .004f);
    }

    /// <summary>Farms round a mill.</summary>
    public static void MillVillage(Model m, Scatter random)
    {
        House(m, -.44f, -.22f, .38f, .26f, .2f, DarkRoof, SandWall);
        House(m, -.40f, .34f, .34f, .26f, .2f, Roof, Wall);
        House(m, .40f, .34f, .36f, .26f, .2f, Roof, SandWall);
        m.Rod(Wall, .22f, 0, -.3f, .22f, .5f, -.3f, .17f, .11f);
        m.Rod(DarkRoof, .22f, .5f, -.3f, .22f, .64f, -.3f, .14f, .01f);
        foreach (float turn in new[] { 35f, 125f })
        {
            (float sin, float cos) = MathF.SinCos(turn * MathF.PI / 180);
            m.Rod(Wood, .22f - cos * .36f, .48f - sin * .36f, -.14f, .22f + cos * .36f, .48f + sin * .36f, -.14f, .022f);
        }
        Landscape.Oak(m, -.02f, .56f, .5f, Leaf);
        Landscape.Oak(m, .70f, -.06f, .5f, DarkLeaf);
        for (int i = 0; i < 3; i++) m.Ellipsoid(SandWall, -.08f + i * .13f, .06f, .16f, .06f, .09f, .06f); // haycocks
    }

    /// <summary>Houses along a street, a chapel at its end.</summary>
    public static void StreetVillage(Model m, Scatter random)
    {
        for (int i = 0; i < 3; i++)
        {
            House(m, -.56f + i * .42f, .24f, .32f, .24f, .2f, i == 1 ? DarkRoof : Roof, i == 1 ? SandWall : Wall);
            if (i < 2) House(m, -.48f + i * .42f, -.34f, .32f, .24f, .2f, i == 1 ? Roof : DarkRoof, i == 1 ? Wall : SandWall);
        }
        House(m, .44f, -.26f, .24f, .36f, .26f, DarkRoof, White);
        m.Box(White, .44f, .26f, -.02f, .13f, .52f, .13f, .008f);
        m.Taper(DarkRoof, .44f, .62f, -.02f, .16f, .22f, .16f, .05f, .05f, .004f);
        Landscape.Oak(m, .66f, .18f, .5f, Leaf);
        Landscape.Oak(m, -.74f, -.06f, .5f, DarkLeaf);
    }

    /// <summary>Round a market square with its town hall.</summary>
    public static void MarketTown(Model m, Scatter random)
    {
        m.Box(Stone, .02f, .006f, .1f, .74f, .02f, .5f, .005f);
        House(m, 0, -.34f, .52f, .3f, .38f, DarkRoof, SandWall);
        m.Box(SandWall, 0, .42f, -.2f, .15f, .84f, .15f, .008f);
        m.Taper(Roof, 0, .92f, -.2f, .19f, .18f, .19f, .05f, .05f, .004f);
        m.Box(Glow, 0, .72f, -.12f, .08f, .08f, .02f, .003f);
        House(m, -.58f, -.36f, .30f, .26f, .26f, Roof, Wall);
        House(m, .58f, -.36f, .30f, .26f, .24f, Roof, Wall);
        House(m, -.62f, .08f, .28f, .28f, .26f, DarkRoof, Wall);
        House(m, .62f, .08f, .28f, .28f, .22f, Roof, SandWall);
        House(m, -.34f, .50f, .32f, .24f, .2f, Roof, SandWall);
        House(m, .30f, .52f, .32f, .24f, .2f, DarkRoof, Wall);
        m.Cylinder(Stone, .02f, .04f, .14f, .1f, .07f);
        m.Cylinder(Glass, .02f, .08f, .14f, .08f, .01f);
    }

    /// <summary>Tall gables side by side, and the stump of a wall.</summary>
    public static void OldTown(Model m, Scatter random)
    {
        for (int i = 0; i < 5; i++)
        {
            House(m, -.6f + i * .28f, -.36f, .25f, .34f, .30f + i * 3 % 4 * .05f, i % 2 == 0 ? Roof : DarkRoof, i % 3 == 0 ? SandWall : Wall);
            if (i != 2) House(m, -.58f + i * .28f, .16f, .25f, .28f, .22f + i % 2 * .05f, i % 2 == 0 ? DarkRoof : Roof, i % 3 == 1 ? SandWall : Wall);
        }
        m.Cylinder(Stone, -.5f, .24f, .54f, .12f, .48f);
        m.Rod(Roof, -.5f, .48f, .54f, -.5f, .72f, .54f, .15f, .01f);
        m.Box(Stone, -.1f, .09f, .56f, .66f, .18f, .08f, .01f);
        for (int i = 0; i < 5; i++) m.Box(Stone, -.36f + i * .13f, .2f, .56f, .07f, .07f, .08f, .005f);
        Landscape.Oak(m, .48f, .52f, .5f, Leaf);
    }

    public static void Town(Model m, Scatter random)
    {
        House(m, -.50f, -.42f, .36f, .26f, .24f, Roof, Wall);
        House(m, .10f, -.52f, .34f, .26f, .28f, DarkRoof, SandWall);
        House(m, .56f, -.26f, .30f, .26f, .22f, Roof, Wall);
        House(m, -.56f, .12f, .30f, .28f, .22f, Roof, SandWall);
        House(m, .50f, .24f, .34f, .28f, .26f, Roof, Wall);
        House(m, -.22f, .50f, .38f, .26f, .22f, DarkRoof, Wall);
        m.Box(Wall, -.02f, .36f, -.02f, .2f, .72f, .2f, .01f); // church tower
        m.Taper(DarkRoof, -.02f, .90f, -.02f, .25f, .38f, .25f, .05f, .05f, .005f);
        m.Box(Glow, -.02f, .6f, .085f, .07f, .1f, .02f, .003f);
        House(m, .15f, -.04f, .26f, .24f, .3f, Roof, Wall);
        Landscape.Oak(m, .18f, .46f, .55f, Leaf);
        Landscape.Oak(m, -.76f, -.12f, .5f, DarkLeaf);
    }

    public static void City(Model m, Scatter random)
    {
        Block(m, -.42f, -.36f, .42f, .34f, .62f, Wall);
        Block(m, .12f, -.46f, .36f, .3f, .86f, SandWall);
        Block(m, .56f, -.2f, .32f, .34f, .5f, Wall);
        Block(m, -.60f, .16f, .30f, .3f, .4f, SandWall);
        Block(m, .16f, .10f, .34f, .28f, .52f, Concrete);
        House(m, .55f, .34f, .30f, .26f, .24f, Roof, Wall);
        House(m, -.2f, .52f, .38f, .26f, .24f, Roof, Wall);
        Landscape.Oak(m, .2f, .52f, .5f, Leaf);
    }

    /// <summary>A cathedral with two towers among the blocks.</summary>
    public static void CathedralCity(Model m, Scatter random)
    {
        House(m, .04f, -.2f, .36f, .56f, .44f, DarkRoof, Stone);
        foreach (float side in Parts.Sides)
        {
            m.Box(Stone, .04f + side * .13f, .4f, .14f, .13f, .8f, .13f, .008f);
            m.Taper(DarkRoof, .04f + side * .13f, .92f, .14f, .15f, .26f, .15f, .04f, .04f, .004f);
        }
        m.Cylinder(Glow, .04f, .34f, .13f, .05f, .05f);
        Block(m, -.52f, -.4f, .36f, .3f, .56f, Wall);
        Block(m, .58f, -.38f, .34f, .3f, .64f, SandWall);
        Block(m, -.58f, .1f, .3f, .3f, .42f, SandWall);
        Block(m, .60f, .14f, .3f, .28f, .38f, Wall);
        House(m, -.34f, .5f, .36f, .26f, .24f, Roof, Wall);
        House(m, .38f, .52f, .34f, .24f, .22f, Roof, SandWall);
    }

    /// <summary>Long blocks round courts, a gasholder behind them.</summary>
    public static void WorkersCity(Model m, Scatter random)
    {
        Block(m, -.36f, -.46f, .74f, .22f, .58f, SandWall);
        Block(m, -.62f, -.08f, .22f, .44f, .5f, Wall);
        Block(m, -.1f, .0f, .24f, .4f, .66f, Concrete);
        m.Cylinder(Steel, .46f, .2f, -.36f, .24f, .4f, .02f);
        for (int i = 0; i < 6; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / 3);
            m.Rod(DarkRoof, .46f + cos * .26f, 0, -.36f + sin * .26f, .46f + cos * .26f, .56f, -.36f + sin * .26f, .014f);
        }
        Block(m, .5f, .16f, .44f, .24f, .46f, Wall);
        Block(m, -.3f, .48f, .6f, .2f, .32f, SandWall);
        House(m, .42f, .52f, .32f, .22f, .2f, Roof, Wall);
    }

    public static void Capital(Model m, Scatter random)
    {
        Block(m, -.58f, -.38f, .36f, .34f, .56f, SandWall);
        Block(m, .58f, -.38f, .36f, .34f, .6f, SandWall);
        m.Box(Wall, 0, .24f, -.08f, .9f, .48f, .42f, .01f);
        m.Taper(DarkRoof, 0, .53f, -.08f, .94f, .1f, .46f, .9f, .8f, .004f);
        for (int i = 0; i < 6; i++) m.Cylinder(White, -.28f + i * .11f, .2f, .2f, .026f, .4f);
        m.Taper(White, 0, .47f, .17f, .68f, .16f, .12f, .05f, .9f, .004f);
        m.Box(White, 0, .03f, .26f, .74f, .06f, .2f, .01f);
        m.Cylinder(Wall, 0, .64f, -.1f, .2f, .16f);
        m.Ball(Brass, 0, .72f, -.1f, .2f);
        m.Cylinder(White, 0, .94f, -.1f, .05f, .1f);
        House(m, -.56f, .32f, .30f, .26f, .24f, Roof, Wall);
        House(m, .56f, .32f, .30f, .26f, .24f, Roof, Wall);
    }

    public static void Ruins(Model m, Scatter random)
    {
        for (int i = 0; i < 5; i++)
        {
            float x = random.Between(-.55f, .55f), z = random.Between(-.5f, .5f), height = random.Between(.15f, .45f);
            m.Box(SandWall, x, height / 2, z, .3f, height, .05f, .01f);
            m.Box(SandWall, x - .13f, height * .35f, z + .13f, .05f, height * .7f, .26f, .01f);
        }
        for (int i = 0; i < 22; i++)
            m.Box(i % 3 == 0 ? Soot : Stone, random.Between(-.7f, .7f), .03f, random.Between(-.6f, .6f),
                random.Between(.06f, .16f), random.Between(.06f, .12f), random.Between(.06f, .14f), .01f);
    }

    /// <summary>A small house with a pitched roof, a chimney and some lit windows.</summary>
    public static void House(Model m, float x, float z, float width, float depth, float height, Surface roof, Surface wall)
    {
        using var _ = m.At(x, 0, z);
        m.Box(wall, 0, height / 2, 0, width, height, depth, .006f);
        m.Taper(roof, 0, height + depth * .19f, 0, width * 1.1f, depth * .42f, depth * 1.14f, .80f, .04f, .004f);
        m.Box(DarkRoof, width * .28f, height + depth * .34f, -depth * .1f, .05f, .14f, .06f, .004f);
        Windows(m, width, depth, height, .13f, .16f, litEvery: 4, phase: (int)(x * 31));
    }

    /// <summary>A flat-roofed block of flats.</summary>
    private static void Block(Model m, float x, float z, float width, float depth, float height, Surface wall)
    {
        using var _ = m.At(x, 0, z);
        m.Box(wall, 0, height / 2, 0, width, height, depth, .008f);
        m.Box(Concrete, 0, height, 0, width * 1.05f, .035f, depth * 1.05f, .006f);
        m.Box(DarkRoof, 0, height + .02f, 0, width * .9f, .03f, depth * .88f, .004f);
        m.Box(Concrete, width * .2f, height + .06f, -depth * .1f, width * .25f, .09f, depth * .3f, .005f);
        Windows(m, width, depth, height, .10f, .14f, litEvery: 5, phase: (int)(x * 17 + 9));
    }

    private static void Windows(Model m, float width, float depth, float height,
        float spacing, float floorHeight, int litEvery, int phase)
    {
        int columns = Math.Max(1, (int)(width / spacing)), floors = Math.Max(1, (int)(height / floorHeight));
        for (int floor = 0; floor < floors; floor++)
            for (int column = 0; column < columns; column++)
            {
                bool isLit = (column * 7 + floor * 3 + phase) % litEvery == 0;
                m.Box(isLit ? Glow : Soot, (column - (columns - 1) / 2f) * width / columns, (floor + .5f) * height / floors,
                    depth / 2, .05f, .07f, .012f, .002f);
            }
    }
}
