using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>How sprites of a sheet are tinted as a whole.</summary>
public enum SpriteLook { Plain, Spent, Struck }

/// <summary>One picture from which many sprites are cut. It belongs to whoever draws: dispose it with the scene.</summary>
public sealed class SpriteSheet : IDisposable
{
    /// <summary>Pale, as if under dust: it has done its work. Its colour still tells whose it is, and its shape what it is.</summary>
    private static readonly SKColorFilter Pale = SKColorFilter.CreateColorMatrix(Faded(1.2f, 0.66f, 0.17f));

    /// <summary>Glaring for a moment. Its shadow stays dark, so nothing is added, only multiplied.</summary>
    private static readonly SKColorFilter Flash = SKColorFilter.CreateColorMatrix(
        [2.6f, 0, 0, 0, 0, 0, 2.5f, 0, 0, 0, 0, 0, 2.4f, 0, 0, 0, 0, 0, 1, 0]);

    private readonly SKPaint?[] _paints = new SKPaint?[3];
    private readonly SKShader _shader;

    public SpriteSheet(SKImage picture)
    {
        Picture = picture;
        _shader = picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    public SKImage Picture { get; }

    internal SKPaint PaintFor(SpriteLook look) => _paints[(int)look] ??= new SKPaint
    {
        Shader = _shader,
        ColorFilter = look switch { SpriteLook.Spent => Pale, SpriteLook.Struck => Flash, _ => null },
    };

    /// <summary>Frees the paints; the picture stays with its owner.</summary>
    public void Dispose()
    {
        foreach (SKPaint? paint in _paints) paint?.Dispose();
        _shader.Dispose();
    }

    private static float[] Faded(float share, float light, float dust)
    {
        float red = .3f * (1 - share) * light, green = .59f * (1 - share) * light, blue = .11f * (1 - share) * light, own = share * light;
        return [red + own, green, blue, 0, dust, red, green + own, blue, 0, dust, red, green, blue + own, 0, dust, 0, 0, 0, 1, 0];
    }
}
