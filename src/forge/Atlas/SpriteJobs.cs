namespace Sandtable.Forge;

/// <summary>Turns the catalogues into jobs for the <see cref="SpriteBaker"/>.</summary>
public static class SpriteJobs
{
    /// <summary>The game's six directions: 0 up-left, 1 up-right, 2 right, 3 down-right, 4 down-left, 5 left.</summary>
    private static readonly int[] YawOfDirection = [120, 60, 0, 300, 240, 180];

    private static readonly Camp[] Camps = [Camp.Axis, Camp.Allies, Camp.Ussr];

    private static readonly Palette Wrecked = CampPalette.Of(Camp.Neutral).Burnt();

    private sealed record Shot(Model Model, IReadOnlyList<Palette> Palettes, IReadOnlyList<string> Keys);

    public static SpriteJob ForUnit(Unit unit, float pixelsPerUnit)
    {
        View view = SpriteView.ForUnit(pixelsPerUnit);
        List<Shot> shots = [.. ShotsOf(unit)];
        return Job(unit.Name, view, shots);
    }

    public static SpriteJob ForProp(Prop prop, float pixelsPerUnit) => Job(prop.Name,
        SpriteView.ForProp(prop.Kind, pixelsPerUnit),
        [new Shot(prop.Model(), [CampPalette.Of(Camp.Neutral)], [prop.Name])]);

    public static SpriteJob ForReward(Reward reward, int size)
    {
        Palette palette = CampPalette.Of(Camp.Axis);
        View view = Reward.ViewOf(size);
        return new SpriteJob(reward.Name, new Fingerprint().Add(reward.Model()).Add(palette).Add(view).ToString(),
            () => [new Sprite(reward.Name, Renderer.Render(reward.Model(), palette, view), 0, 0)]);
    }

    public static SpriteJob ForFace(Face face, string name, int size) => new(name,
        new Fingerprint().Add(Bust.Build(face)).Add(FacePalette.Of(face)).Add(Portrait.ViewOf(size)).ToString(),
        () => [new Sprite(name, Portrait.Render(face, size), 0, 0)]);

    private static SpriteJob Job(string name, View view, List<Shot> shots)
    {
        var fingerprint = new Fingerprint().Add(view);
        foreach (Shot shot in shots)
        {
            fingerprint.Add(shot.Model);
            foreach (Palette palette in shot.Palettes) fingerprint.Add(palette);
            foreach (string key in shot.Keys) fingerprint.Add(key);
        }
        return new SpriteJob(name, fingerprint.ToString(), () => [.. shots.SelectMany(shot => Render(shot, view))]);
    }

    private static IEnumerable<Sprite> Render(Shot shot, View view) =>
        Renderer.Render(shot.Model, shot.Palettes, view).Zip(shot.Keys, (image, key) => Sprite.Trim(key, image, view.Origin));

    private static IEnumerable<Shot> ShotsOf(Unit unit)
    {
        // A memorial is not burnt; everything else is
        Palette wreck = unit.Kind == UnitKind.Foot ? CampPalette.Of(Camp.Neutral) : Wrecked;
        int directions = unit.Kind == UnitKind.Mine ? 1 : YawOfDirection.Length;
        for (int direction = 0; direction < directions; direction++)
        {
            int yaw = YawOfDirection[direction];
            foreach (var (name, pose) in unit.Frames)
                foreach (var alike in Camps.GroupBy(camp => new Fingerprint().Add(unit.Model(pose, yaw, camp)).ToString()))
                    yield return new Shot(unit.Model(pose, yaw, alike.First()), [.. alike.Select(CampPalette.Of)],
                        [.. alike.Select(camp => $"{unit.Name}/{camp}/{direction}/{name}")]);
            foreach (var (name, pose) in unit.WreckFrames)
                yield return new Shot(unit.Model(pose, yaw, Camp.Neutral), [wreck], [$"{unit.Name}/Wreck/{direction}/{name}"]);
        }
    }
}
