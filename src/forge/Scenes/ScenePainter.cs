using static Sandtable.Forge.Staging;

namespace Sandtable.Forge;

/// <summary>
/// Looks over the shoulders of the player's own at the place for which a level is fought. After the battle the enemy is
/// beaten, the player's flag flies there, and the field looks as the closing text tells.
/// </summary>
public sealed class ScenePainter(Battlefield board, int level, bool isAfter)
{
    private readonly Ending ending = Endings.Of(level);
    private readonly Battlefield field = isAfter && Endings.Of(level) == Ending.Snow ? board.UnderSnow : board;

    private bool HasBurnt => ending is Ending.Fire or Ending.BurntHarbour;

    public SKBitmap Paint()
    {
        var staging = new Staging(field, isAfter ? 60 : 0, isAfter && ending == Ending.BurntHarbour);
        Daylight light = isAfter ? Daylight.After(ending) : Daylight.Morning;
        var table = new Panorama(field.Ground, staging.Camera, light);
        AddLand(table, staging, isAfter && HasBurnt);
        if (isAfter) AddOutcome(table, staging);
        else AddBattle(table, staging);

        SKBitmap picture = table.Render();
        Diorama.Focus(picture, .3f, .86f, 3);
        using var canvas = new SKCanvas(picture);
        light.Tone(canvas);
        if (isAfter) DrawWeather(canvas, ending);
        return picture;
    }

    private void AddLand(Panorama table, Staging staging, bool isBurnt)
    {
        var buildings = field.Buildings.DistinctBy(building => building.Tile).ToDictionary(building => building.Tile);
        foreach (int tile in field.Terrain.Keys.Where(tile => staging.Camera.Sees(PlaceOf(tile), -200)))
            if (buildings.TryGetValue(tile, out var building))
                table.Prop(Game.SceneryRules.buildingOf(building.Name, tile), PlaceOf(tile), building.Camp, isBurnt && tile == staging.Prize);
            else if (Game.SceneryRules.propOf(tile, field.Terrain) is { } prop)
            {
                if (staging.IsOpen(tile) || Game.SceneryRules.isBridge(prop)) table.Prop(prop, PlaceOf(tile));
            }
            else if (isBurnt && staging.Camera.Remoteness(PlaceOf(tile)) < .12f && staging.CanStand("infantry", tile) && Noise.Hash(tile, level, 3) > .35f)
            {
                float radius = 12 + 12 * Noise.Hash(tile, level, 4);
                table.Effect(PlaceOf(tile) + new Vector2(.4f, .2f), canvas => EffectPainter.Crater(canvas, radius), isBehind: true);
            }
    }

    /// <summary>Shells fall behind the foremost of the enemy.</summary>
    private void AddBattle(Panorama table, Staging staging)
    {
        var sides = staging.Figures.ToLookup(figure => figure.Camp == field.Player);
        Vector2 own = Middle(sides[true]), enemies = Middle(sides[false]);
        foreach (var figure in staging.Figures)
            table.Unit(figure.Name, figure.Camp, PlaceOf(figure.Tile), Yaw(figure, figure.Camp == field.Player ? enemies : own));
        foreach (var target in sides[false].OrderBy(figure => Vector2.Distance(PlaceOf(figure.Tile), own)).Take(2))
        {
            string name = UnitCatalog.Get(target.Name).Kind == UnitKind.Ship ? "explosion_water" : "explosion_large";
            table.Effect(PlaceOf(target.Tile), canvas => EffectCatalog.Draw(canvas, name, 36, -10, .3f, .62f), isBehind: true);
        }
    }

    private void AddOutcome(Panorama table, Staging staging)
    {
        Vector2 prize = PlaceOf(staging.Prize);
        foreach (var figure in staging.Figures)
        {
            Vector2 place = PlaceOf(figure.Tile);
            if (figure.Camp == field.Player)
            {
                table.Unit(figure.Name, figure.Camp, place, Yaw(figure, prize));
                continue;
            }
            bool isFoot = UnitCatalog.Get(figure.Name).Kind == UnitKind.Foot;
            table.Unit(figure.Name, Camp.Neutral, place, Yaw(figure, prize), new Pose(Wreck: 1), isFoot ? .55f : 1);
            if (!isFoot && HasBurnt) Burn(table, place, 120 + 110 * Noise.Hash(figure.Tile, level, 9), figure.Tile);
        }
        if (HasBurnt) Burn(table, prize, 420, level);
        if (ending == Ending.BurntHarbour) AddSunkShips(table, staging);
        table.Effect(prize, canvas =>
        {
            canvas.Translate(-34, 6);
            canvas.Scale(.9f);
            EffectPainter.RaiseFlag(canvas, .8f, field.Player);
        });
    }

    private static void AddSunkShips(Panorama table, Staging staging)
    {
        string[] ships = ["freighter", "destroyer", "freighter", "patrolboat"];
        foreach (var (tile, i) in staging.FindWater().Take(ships.Length).Select((tile, i) => (tile, i)))
        {
            table.Unit(ships[i], Camp.Neutral, PlaceOf(tile), 30 + 150 * i, new Pose(Wreck: 1 + i % 2));
            if (i % 2 == 0) Burn(table, PlaceOf(tile), 130, tile);
        }
    }

    /// <summary>The direction to a place, in steps of 30 degrees: like miniatures are rendered only once.</summary>
    private static int Yaw(Battlefield.Figure figure, Vector2 to)
    {
        Vector2 way = to - PlaceOf(figure.Tile);
        return (int)MathF.Round(MathF.Atan2(-way.Y, way.X) * 6 / MathF.PI) * 30;
    }

    private static void Burn(Panorama table, Vector2 place, float height, int seed)
    {
        table.Effect(place, canvas => EffectPainter.Plume(canvas, height, seed), isBehind: true);
        table.Effect(place, canvas =>
        {
            canvas.Scale(.6f);
            for (int i = 0; i < height / 140; i++)
            {
                EffectPainter.Fire(canvas, (seed + 3 * i) % 10 / 10f);
                canvas.Translate(i % 2 == 0 ? 52 : -96, -18);
            }
        });
    }

    private static void DrawWeather(SKCanvas canvas, Ending ending)
    {
        if (ending is not (Ending.Rain or Ending.Snow)) return;
        var random = new Scatter((int)ending);
        for (int i = 0; i < 700; i++)
        {
            float x = random.Between(0, Camera.Width), y = random.Between(0, Camera.Height), near = random.Between(.3f, 1);
            if (ending == Ending.Snow) canvas.DrawCircle(x, y, 4.5f * near * near, Paints.Blurred(new SKColor(250, 252, 255, (byte)(230 * near)), near));
            else canvas.DrawLine(x, y, x - 12 * near, y + 46 * near, Paints.Line(new SKColor(214, 226, 236, (byte)(90 * near)), 1.6f * near));
        }
    }
}
