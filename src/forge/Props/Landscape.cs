using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Trees, rocks and hills.</summary>
public static class Landscape
{
    public static void LeafForest(Model m, Scatter random) => Forest(m, random, 17, (x, z) => Oak(m, random, x, z));

    public static void PineForest(Model m, Scatter random) =>
        Forest(m, random, 17, (x, z) => Pine(m, x, z, random.Between(.85f, 1.2f)));

    public static void MixedForest(Model m, Scatter random) => Forest(m, random, 17, (x, z) =>
    {
        if (random.OneIn(2)) Pine(m, x, z, random.Between(.85f, 1.2f));
        else Oak(m, random, x, z);
    });

    public static void SnowyForest(Model m, Scatter random) =>
        Forest(m, random, 14, (x, z) => Pine(m, x, z, random.Between(.85f, 1.15f), hasSnow: true));

    /// <summary>Three knolls, one behind the other: their edges show that the ground rises.</summary>
    public static void HillWithOaks(Model m, Scatter random)
    {
        Knoll(m, -.12f, -.24f, .84f, .74f, 2.2f);
        Knoll(m, .44f, .10f, .62f, .50f, 5.1f);
        Knoll(m, -.40f, .26f, .60f, .36f, 8.3f);
        Oak(m, -.78f, .10f, .6f, Leaf);
        Oak(m, .12f, .52f, .62f, DarkLeaf);
        Oak(m, .30f, .58f, .5f, Leaf);
    }

    public static void HillWithPine(Model m, Scatter random)
    {
        Knoll(m, .16f, -.24f, .82f, .70f, 6.2f);
        Knoll(m, -.42f, .02f, .64f, .52f, 3.4f);
        Knoll(m, .36f, .30f, .58f, .34f, 7.7f);
        Pine(m, -.10f, .50f, .62f);
        Pine(m, -.28f, .56f, .5f);
        Pine(m, .80f, .12f, .56f);
    }

    private static void Knoll(Model m, float x, float z, float radius, float height, float seed, Surface ground = GreenHill)
    {
        using (m.At(x, 0, z)) m.Mountain(ground, radius, height, seed, isRoundHill: true);
    }

    public static void SnowyHillWithPines(Model m, Scatter random)
    {
        SnowyHill(m, random);
        Pine(m, .72f, .30f, .65f, hasSnow: true);
        Pine(m, .10f, .56f, .55f, hasSnow: true);
        Pine(m, -.74f, .12f, .6f, hasSnow: true);
    }

    public static void SnowyHill(Model m, Scatter random)
    {
        Knoll(m, -.10f, -.24f, .84f, .66f, 7.4f, SnowMountain);
        Knoll(m, .42f, .12f, .62f, .46f, 3.2f, SnowMountain);
        Knoll(m, -.40f, .26f, .60f, .34f, 5.1f, SnowMountain);
    }

    public static void TwinHill(Model m, Surface ground, float height)
    {
        using (m.At(-.3f, 0, -.14f)) m.Mountain(ground, .74f, height, 5.1f, isRoundHill: true);
        using (m.At(.4f, 0, .2f)) m.Mountain(ground, .62f, height * .7f, 8.3f, isRoundHill: true);
    }

    /// <summary>One summit above its shoulders.</summary>
    public static void Peak(Model m, Surface rock, float seed)
    {
        Crag(m, rock, 0, -.06f, .98f, 1.16f, seed);
        Crag(m, rock, -.5f, .26f, .56f, .44f, seed + 1);
        Crag(m, rock, .52f, .2f, .5f, .38f, seed + 2);
    }

    /// <summary>Two summits with a pass between them.</summary>
    public static void Saddle(Model m, Surface rock, float seed)
    {
        Crag(m, rock, -.36f, -.1f, .74f, .94f, seed);
        Crag(m, rock, .44f, .08f, .64f, .68f, seed + 1);
        Crag(m, rock, .02f, .3f, .6f, .36f, seed + 2);
    }

    /// <summary>A long crest that has fallen in at several places.</summary>
    public static void BrokenRidge(Model m, Surface rock, float seed)
    {
        Crag(m, rock, -.58f, .12f, .52f, .5f, seed);
        Crag(m, rock, -.16f, -.08f, .64f, .84f, seed + 1);
        Crag(m, rock, .28f, -.12f, .58f, .64f, seed + 2);
        Crag(m, rock, .6f, .1f, .48f, .44f, seed + 3);
    }

    /// <summary>Low spurs where the mountains begin.</summary>
    public static void Foothills(Model m, Surface rock, float seed)
    {
        Crag(m, rock, -.36f, -.22f, .7f, .58f, seed);
        Crag(m, rock, .38f, -.08f, .62f, .46f, seed + 1);
        Crag(m, rock, -.1f, .34f, .58f, .32f, seed + 2);
    }

    private static void Crag(Model m, Surface rock, float x, float z, float radius, float height, float seed)
    {
        using (m.At(x, 0, z)) m.Mountain(rock, radius, height, seed);
    }

    public static void Palms(Model m, Scatter random) => Forest(m, random, 6, (x, z) =>
    {
        float height = random.Between(.5f, .75f), lean = random.Between(-.12f, .12f);
        m.Rod(Trunk, x, 0, z, x + lean, height, z, .045f, .03f);
        for (int i = 0; i < 7; i++)
            using (m.At(x + lean, height, z, yaw: i * 51 + 20))
            {
                m.Rod(i % 2 == 0 ? Leaf : DarkLeaf, 0, 0, 0, .17f, .06f, 0, .035f, .045f);
                m.Rod(i % 2 == 0 ? Leaf : DarkLeaf, .17f, .06f, 0, .33f, -.08f, 0, .045f, .01f);
            }
    }, spacing: .45f);

    public static void Cacti(Model m, Scatter random)
    {
        for (int i = 0; i < 3; i++)
        {
            float x = random.Between(-.6f, .6f), z = random.Between(-.5f, .5f);
            m.Rod(Cactus, x, 0, z, x, .36f, z, .055f);
            m.Rod(Cactus, x, .16f, z, x + .12f, .18f, z, .035f);
            m.Rod(Cactus, x + .12f, .18f, z, x + .12f, .30f, z, .035f);
        }
        for (int i = 0; i < 4; i++)
            m.Ellipsoid(Stone, random.Between(-.7f, .7f), .02f, random.Between(-.6f, .6f), random.Between(.05f, .13f),
                .07f, .08f);
    }

    public static void Rocks(Model m, Scatter random)
    {
        for (int i = 0; i < 7; i++)
            m.Ellipsoid(Stone, random.Between(-.7f, .7f), .03f, random.Between(-.6f, .6f),
                random.Between(.06f, .18f), random.Between(.07f, .16f), random.Between(.07f, .15f));
    }

    public static void Reeds(Model m, Scatter random)
    {
        for (int i = 0; i < 26; i++)
        {
            float x = random.Between(-.75f, .75f), z = random.Between(-.7f, .7f);
            m.Rod(i % 3 == 0 ? Canvas : Leaf, x, 0, z, x + random.Between(-.05f, .05f), random.Between(.14f, .28f), z,
                .016f, .006f);
        }
    }

    /// <summary>Rows of ripe corn, with some sheaves in the mown corner.</summary>
    public static void Wheat(Model m, Scatter random)
    {
        for (int row = 0; row < 12; row++)
            for (int i = 0; i < 24; i++)
            {
                float x = -.80f + i * .07f, z = -.68f + row * .12f;
                if (MathF.Sqrt(x * x + z * z) > .84f || x > .1f && z > .12f) continue;
                float height = random.Between(.13f, .19f), lean = random.Between(-.03f, .05f);
                m.Rod(random.OneIn(3) ? SandWall : Brass, x, 0, z, x + lean, height, z, .024f, .040f);
            }
        foreach (var (x, z) in new[] { (.34f, .28f), (.60f, .24f), (.42f, .56f) })
        {
            m.Rod(SandWall, x, 0, z, x, .13f, z, .085f, .05f);
            m.Rod(Brass, x, .13f, z, x, .24f, z, .045f, .09f);
        }
    }

    public static void Floes(Model m, Scatter random)
    {
        for (int i = 0; i < 6; i++)
            m.Ellipsoid(Snow, random.Between(-.6f, .6f), -.02f, random.Between(-.5f, .5f), random.Between(.12f, .28f),
                .07f, random.Between(.1f, .2f));
    }

    public static void Oak(Model m, float x, float z, float scale, Surface leaves)
    {
        using var _ = m.At(x, 0, z, scale: scale);
        m.Rod(Trunk, 0, 0, 0, 0, .25f, 0, .04f);
        m.Ellipsoid(leaves, 0, .36f, 0, .20f, .17f, .19f);
        m.Ellipsoid(leaves, .09f, .42f, .05f, .13f, .12f, .12f);
        m.Ellipsoid(leaves, -.09f, .40f, -.04f, .14f, .13f, .12f);
        m.Ellipsoid(leaves, 0, .50f, -.02f, .12f, .10f, .11f);
    }

    private static void Oak(Model m, Scatter random, float x, float z) =>
        Oak(m, x, z, random.Between(.85f, 1.15f), random.OneIn(3) ? DarkLeaf : Leaf);

    private static void Pine(Model m, float x, float z, float scale, bool hasSnow = false)
    {
        using var _ = m.At(x, 0, z, scale: scale);
        m.Rod(Trunk, 0, 0, 0, 0, .2f, 0, .04f);
        for (int tier = 0; tier < 3; tier++)
        {
            float y = .2f + tier * .17f, radius = .22f - tier * .055f;
            m.Rod(DarkLeaf, 0, y, 0, 0, y + .24f, 0, radius * .82f, .015f);
            if (hasSnow) m.Rod(Snow, 0, y + .07f, 0, 0, y + .26f, 0, radius * .66f, .02f);
        }
    }

    /// <summary>Plants trees over the tile, none too close to another, back row first.</summary>
    private static void Forest(Model m, Scatter random, int trees, Action<float, float> plant, float spacing = .26f)
    {
        var places = new List<Vector2>();
        for (int attempt = 0; attempt < 900 && places.Count < trees; attempt++)
        {
            var place = new Vector2(random.Between(-.78f, .78f), random.Between(-.80f, .74f));
            if (place.Length() <= .86f && places.All(other => (other - place).Length() >= spacing)) places.Add(place);
        }
        foreach (Vector2 place in places.OrderBy(place => place.Y)) plant(place.X, place.Y);
    }
}
