using static Sandtable.Forge.EffectPainter;

namespace Sandtable.Forge;

/// <summary>Every effect. Sizes are pixels at 64 pixels per unit, where a tile is 128 wide; 50 ms a frame.</summary>
public static class EffectCatalog
{
    public static readonly IReadOnlyList<Effect> All =
    [
        new("explosion_small", 12, 130, (c, t) => Explosion(c, t, 40, 5)),
        new("explosion_large", 14, 260, (c, t) => Explosion(c, t, 82, 11)),
        new("explosion_air", 12, 130, (c, t) => DrawCloud(c, t, 100, 3, CloudKind.Flak), AnchorY: .5f),
        new("explosion_water", 12, 190, new Fountain(7, 104, 46, "#5f97a6", "#f4fbfa", IsWater: true).Draw, AnchorY: .72f),
        new("explosion_dirt", 12, 170, new Fountain(4, 92, 50, "#3f2f1e", "#a58456", IsWater: false).Draw, AnchorY: .72f),
        new("smoke", 16, 150, (c, t) => DrawCloud(c, t, 120, 9, CloudKind.Smoke), AnchorY: .66f),
        new("fire", 16, 90, Fire, AnchorY: .72f),
        new("barrage", 20, 230, Barrage),
        new("dust", 8, 70, Dust),
        new("muzzle_flash", 3, 200, (c, t) => Larger(c, 1.8f, t, MuzzleFlash), AnchorY: .5f),
        new("flame_jet", 10, 260, FlameJet, AnchorY: .5f),
        new("hit", 4, 80, Sparks, AnchorY: .5f),
        new("heal", 12, 130, Heal),
        new("supply", 12, 130, Supply),
        new("promote", 14, 150, Promote),
        new("capture_flag/Axis", 12, 150, (c, t) => RaiseFlag(c, t, Camp.Axis), AnchorY: .8f),
        new("capture_flag/Allies", 12, 150, (c, t) => RaiseFlag(c, t, Camp.Allies), AnchorY: .8f),
        new("capture_flag/Ussr", 12, 150, (c, t) => RaiseFlag(c, t, Camp.Ussr), AnchorY: .8f),
        new("parachute", 1, 130, Parachute, AnchorY: .82f),
    ];

    private static readonly Dictionary<string, Effect> ByName = All.ToDictionary(effect => effect.Name);

    private static void Larger(SKCanvas canvas, float scale, float time, Action<SKCanvas, float> draw)
    {
        canvas.Scale(scale);
        draw(canvas, time);
    }

    /// <summary>Draws one moment of an effect with its anchor on a point.</summary>
    public static void Draw(SKCanvas canvas, string name, float x, float y, float time, float scale = 1)
    {
        using var _ = new SKAutoCanvasRestore(canvas, true);
        canvas.Translate(x, y);
        canvas.Scale(scale);
        ByName[name].Draw(canvas, time);
    }
}
