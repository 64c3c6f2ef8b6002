namespace Sandtable.Forge;

/// <summary>The verbs of the command line.</summary>
public sealed class Commands(Options options)
{
    private static readonly Camp[] PlayableCamps = [Camp.Axis, Camp.Allies, Camp.Ussr];
    /// <summary>The Allies have no campaign: their faces are for the lessons.</summary>
    private const int FacesOfAllies = 2;

    private readonly SpriteBaker baker = new(new SpriteCache(Path.Combine(options.Cache, "sprites")));

    public void Run()
    {
        if (options.Verb != "help")
        {
            IconSet.LoadFrom(In("icons.json"));
            Typeface.LoadFrom(Path.Combine(options.Content, "fonts"));
        }
        switch (options.Verb)
        {
            case "units": Units(); break;
            case "models": Models(); break;
            case "props": Props(); break;
            case "effects": Effects(); break;
            case "portraits": Portraits(); break;
            case "busts": Busts(); break;
            case "backdrops": Backdrops(); break;
            case "rewards": Rewards(); break;
            case "emblems": Emblems(); break;
            case "flags": Flags(); break;
            case "icons": Icons(); break;
            case "plates": Plates(); break;
            case "scenes": Scenes(); break;
            case "sounds": Sounds(); break;
            case "map": Map(); break;
            case "icon": Icon(); break;
            case "all":
                Units();
                Models();
                Props();
                Effects();
                Portraits();
                Busts();
                Backdrops();
                Rewards();
                Emblems();
                Flags();
                Icons();
                Plates();
                Scenes();
                Sounds();
                break;
            default: Console.WriteLine(Help); break;
        }
    }

    private const string Help = """
        forge VERB [options]

          units      miniatures of all camps, facings and frames     units.json
          models     the same large, one picture each                models/
          props      buildings and landscape                         props.json
          effects    explosions, flashes, signs                      effects.json
          portraits  the generals, and --count spare ones a camp     portraits/
          busts      the generals large, for a screen of their own   busts/
          backdrops  what lies behind titles and menus               backdrops/
          rewards    coins, medals, chests                           rewards/
          emblems    badges of special troops                        emblems/
          flags      of camps and countries                          flags/
          icons      white icons to be tinted                        icons/
          plates     surfaces, badges and tiles of the interface     plates/, badges/, land/
          scenes     each level before and after its battle          scenes/
          sounds     effects, fanfares, music                        sounds/
          map        the empty campaign map, --size pixels wide      scenes/map-europe
          icon       the game's own icon and cover                   icon.png, docs/cover.webp
          all        everything but map

          --content DIR    where fonts are read and the results go (content)
          --cache DIR      what need not be baked again (.forge-cache)
          --soundfont SF2  instruments for the music
          --ppu N          pixels per unit; a tile is 2 units wide (64)
          --size N         pixels of a portrait (256), reward or emblem (128),
                           icon (64) or the map (3450)
          --count N        spare portraits for each camp (8)
          --only A,B       only these units, sounds, models, backdrops, or scenes of these levels
        """;

    private string In(string folder) => Path.Combine(options.Content, "pictures", folder);

    /// <summary>One page for each unit and camp, so that a battle loads only what takes part in it.</summary>
    private void Units() => BakeAtlas("units",
        [.. UnitCatalog.All.Where(unit => options.Includes(unit.Name)).Select(unit => SpriteJobs.ForUnit(unit, options.PixelsPerUnit))],
        sprite => "units/" + string.Join('-', sprite.Key.Split('/').Take(2)));

    /// <summary>For screens that show one troop alone. Those of the Allies are never the player's.</summary>
    private void Models()
    {
        const float PixelsPerUnit = 150;
        const int Yaw = 20;
        Unit[] units = [.. UnitCatalog.All.Where(unit => options.Includes(unit.Name))];
        var progress = new Progress("models", units.Length);
        foreach (Unit unit in units)
        {
            foreach ((Camp camp, string name) in new[] { (Camp.Axis, "Axis"), (Camp.Ussr, "USSR") })
            {
                View view = SpriteView.ForUnit(PixelsPerUnit);
                using SKBitmap wide = Renderer.Render(unit.Model(new Pose(), Yaw, camp), CampPalette.Of(camp), view);
                using SKBitmap picture = Square(wide, view.Origin);
                Pictures.SavePhoto(picture, In($"models/{unit.Name}_{name}.webp"));
            }
            progress.Step(unit.Name);
        }
        progress.Finish();
    }

    /// <summary>
    /// A square of which frames show all but the uppermost fifth: wide wings are drawn smaller, and a long shadow moves its
    /// unit to the left.
    /// </summary>
    private static SKBitmap Square(SKBitmap wide, Vector2 origin)
    {
        const int Margin = 6, Seen = 8, Solid = 200;
        int size = wide.Height, top = 0, right = wide.Width - 1;
        while (!Enumerable.Range(0, wide.Width).Any(x => wide.GetPixel(x, top).Alpha > Solid)) top++;
        while (right > size - Margin && !Enumerable.Range(0, size).Any(y => wide.GetPixel(right, y).Alpha > Seen)) right--;
        float scale = Math.Min(1, (origin.Y - size * .22f) / (origin.Y - top));
        var square = new SKBitmap(size, size);
        using var canvas = new SKCanvas(square);
        canvas.Translate(Math.Min(0, size - Margin - origin.X - (right - origin.X) * scale), 0);
        canvas.Scale(scale, scale, origin.X, origin.Y);
        canvas.DrawBitmap(wide, 0, 0, scale < 1 ? new SKSamplingOptions(SKCubicResampler.Mitchell) : new SKSamplingOptions());
        return square;
    }

    private void Props() => BakeAtlas("props",
        [.. PropCatalog.All.Select(prop => SpriteJobs.ForProp(prop, options.PixelsPerUnit))], _ => "props");

    private void BakeAtlas(string name, IReadOnlyList<SpriteJob> jobs, Func<Sprite, string> pageOf) =>
        AtlasWriter.Write(In(""), name, options.PixelsPerUnit, baker.Bake(name, jobs), pageOf, isPart: options.Only.Count > 0);

    /// <summary>Effects are quick and are drawn by code that has no fingerprint, so they are never cached.</summary>
    private void Effects()
    {
        var sprites = new List<Sprite>();
        var progress = new Progress("effects", EffectCatalog.All.Count);
        foreach (Effect effect in EffectCatalog.All)
        {
            sprites.AddRange(effect.Bake(options.PixelsPerUnit / 64));
            progress.Step(effect.Name);
        }
        progress.Finish();
        AtlasWriter.Write(In(""), "effects", options.PixelsPerUnit, sprites, _ => "effects");
    }

    private void Portraits()
    {
        int size = options.Size > 0 ? options.Size : 256;
        foreach (Sprite portrait in baker.Bake("portraits", [.. AllFaces().Select(one => SpriteJobs.ForFace(one.Face, one.Name, size))]))
            Pictures.SavePng(portrait.Image, Path.Combine(In("portraits"), portrait.Key + ".png"));
    }

    /// <summary>The generals, then the faces among which the player chooses one for his own.</summary>
    private IEnumerable<(Face Face, string Name)> AllFaces() => GeneralCatalog.All.Select(general => (general.Face, $"g{general.Id}")).Concat(
        from camp in PlayableCamps
        from number in Enumerable.Range(0, camp == Camp.Allies ? Math.Min(options.Count, FacesOfAllies) : options.Count)
        select (FaceGenerator.Create(number, camp), $"{NameOf(camp)}-{number:00}"));

    private void Busts()
    {
        const int Size = 480;
        (Face Face, string Name)[] faces = [.. AllFaces().Where(one => options.Includes(one.Name))];
        var progress = new Progress("busts", faces.Length);
        foreach (var (face, name) in faces)
        {
            using SKBitmap picture = Portrait.Render(face, Size);
            Pictures.SavePhoto(picture, In($"busts/{name}.webp"));
            progress.Step(name);
        }
        progress.Finish();
    }

    private void Backdrops()
    {
        var progress = new Progress("backdrops", BackdropCatalog.All.Count);
        foreach (var (name, render) in BackdropCatalog.All.Where(one => options.Includes(one.Name)))
        {
            using SKBitmap picture = render();
            Pictures.SaveWebp(picture, Path.Combine(In("backdrops"), name + ".webp"));
            progress.Step(name);
        }
        progress.Finish();
    }

    private void Rewards()
    {
        int size = options.Size > 0 ? options.Size : 128;
        foreach (Sprite reward in baker.Bake("rewards", [.. RewardCatalog.All.Select(reward => SpriteJobs.ForReward(reward, size))]))
            Pictures.SavePng(reward.Image, Path.Combine(In("rewards"), reward.Key + ".png"));
    }

    private void Emblems()
    {
        int size = options.Size > 0 ? options.Size : 128;
        for (int i = 0; i < EmblemCatalog.All.Count; i++)
            Draw(Path.Combine(In("emblems"), $"emblem_{i:00}.png"), size, size, EmblemCatalog.All[i].Draw);
    }

    private void Flags()
    {
        foreach (var (name, paint) in FlagCatalog.All)
            Draw(Path.Combine(In("flags"), name + ".png"), Flag.Width, Flag.Height, canvas => Flag.Draw(canvas, paint));
    }

    private void Plates()
    {
        foreach (var (name, draw) in PlateCatalog.All)
            Draw(In($"plates/{name}.png"), PlateCatalog.Size * PlateCatalog.Scale, PlateCatalog.Size * PlateCatalog.Scale, canvas =>
            {
                canvas.Scale(PlateCatalog.Scale);
                draw(canvas);
            });
        foreach (var (name, terrain, hasRoad, hasRiver) in LandTile.All)
            Draw(In($"land/{name}.png"), LandTile.Width, LandTile.Height, canvas => LandTile.Draw(canvas, terrain, hasRoad, hasRiver));

        void Badge(string name, Action<SKCanvas> draw) => Draw(In($"badges/{name}.png"), Badges.Size, Badges.Size, draw);
        for (int level = 1; level <= Badges.Levels; level++)
        {
            int shown = level;
            Badge($"level-{shown}", canvas => Badges.Level(canvas, shown));
        }
        for (int level = 0; level <= 4; level++)
        {
            int shown = level;
            Badge($"medal-{shown}", canvas => Badges.Medal(canvas, shown));
        }
        Badge("star", canvas => StarMedal.Draw(canvas, 32, 34, 28));
        Badge("star-empty", canvas => StarMedal.Draw(canvas, 32, 34, 28, isEarned: false));
        for (int count = 1; count <= 3; count++)
        {
            int shown = count;
            Badge($"star-{shown}", canvas => Badges.Stars(canvas, shown));
        }
    }

    private void Scenes()
    {
        (string File, int Id)[] levels = [.. Directory.GetFiles(Path.Combine(options.Content, "levels"), "Level_*.xml")
            .Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)
            .Select(file => (file, int.TryParse(file.Split('_')[^1], out int id) ? id : 0)).Where(level => options.Includes($"{level.Item2}"))];
        var progress = new Progress("scenes", levels.Length);
        foreach (var (file, id) in levels)
        {
            foreach (bool isAfter in new[] { false, true })
            {
                using SKBitmap picture = new ScenePainter(Battlefield.Load(options.Content, file), id, isAfter).Paint();
                Pictures.SavePhoto(picture, In($"scenes/{(isAfter ? "after" : "level")}-{id}.webp"));
            }
            progress.Step(file);
        }
        progress.Finish();
    }

    private static void Draw(string path, int width, int height, Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(width, height);
        using (var canvas = new SKCanvas(bitmap)) draw(canvas);
        Pictures.SavePng(bitmap, path);
    }

    private static string NameOf(Camp camp) => camp.ToString().ToLowerInvariant();

    private void Icons() => IconBaker.Bake(In("icons"), options.Size > 0 ? options.Size : 64);

    private void Sounds()
    {
        string folder = Path.Combine(options.Content, "sounds"), cache = Path.Combine(options.Cache, "sounds");
        new SoundBaker(folder, cache, options.SoundFont, options.Includes).Bake();
    }

    private void Icon()
    {
        using SKBitmap icon = AppIcon.Render();
        Pictures.SavePng(icon, In("icon.png"));
        AppIcon.SaveIco(icon, Path.Combine("src", "desktop", "icon.ico"));

        using SKBitmap cover = SKBitmap.Decode(In("backdrops/title.webp"));
        using (var canvas = new SKCanvas(cover))
        {
            TextLine.Draw(canvas, "SAND TABLE", cover.Width / 2f, 150, 116, Theme.Text, Typeface.Title, SKTextAlign.Center, tracking: 6);
            TextLine.Draw(canvas, "A war of painted miniatures", cover.Width / 2f, 200, 32, Theme.BrassLight, Typeface.Typewriter, SKTextAlign.Center);
        }
        Directory.CreateDirectory("docs");
        Pictures.SavePhoto(cover, Path.Combine("docs", "cover.webp"));
    }

    private void Map()
    {
        float scale = (options.Size > 0 ? options.Size : 3450) / (float)WarMap.Width;
        using var bitmap = new SKBitmap((int)(WarMap.Width * scale), (int)(WarMap.Height * scale));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(scale);
            WarMap.Draw(canvas);
        }
        Pictures.SavePhoto(bitmap, In("scenes/map-europe.webp"));
    }
}
