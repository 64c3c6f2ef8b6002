using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>
/// Draws many sprites with few calls: as long as sheet and look stay the same, they gather in one mesh. Nothing is
/// allocated for each sprite.
/// </summary>
public sealed class SpriteBatch
{
    /// <summary>Meshes have fixed sizes, so their arrays are made once; what is left over stays empty.</summary>
    private static readonly int[] Sizes = [1, 4, 16, 64, 256, 1024, 4096];

    private readonly Mesh[] _meshes = Array.ConvertAll(Sizes, size => new Mesh(size));
    private readonly SKPoint[] _places = new SKPoint[Sizes[^1] * 4], _cuts = new SKPoint[Sizes[^1] * 4];
    private readonly SKColor[] _colors = new SKColor[Sizes[^1] * 4];
    private int _count;
    private SKCanvas _canvas = null!;
    private SpriteSheet? _sheet;
    private SpriteLook _look;

    /// <summary>How many meshes the last picture took.</summary>
    public int Calls { get; private set; }

    public void Begin(SKCanvas canvas) => (_canvas, _count, _sheet, Calls) = (canvas, 0, null, 0);

    /// <summary>What comes next is cut from this sheet.</summary>
    public void Use(SpriteSheet sheet, SpriteLook look = SpriteLook.Plain)
    {
        if (_sheet == sheet && _look == look) return;
        Flush();
        (_sheet, _look) = (sheet, look);
    }

    /// <summary>A part of the sheet between four corners, clockwise from the upper left.</summary>
    public void Lay(in SKRect cut, Vector2 a, Vector2 b, Vector2 c, Vector2 d, SKColor color)
    {
        if (_count + 4 > _places.Length) Flush();
        Put(a, cut.Left, cut.Top, color);
        Put(b, cut.Right, cut.Top, color);
        Put(c, cut.Right, cut.Bottom, color);
        Put(d, cut.Left, cut.Bottom, color);
    }

    /// <summary>A part of the sheet in an upright rectangle.</summary>
    public void Add(in SKRect cut, float left, float top, float width, float height, SKColor color) =>
        Lay(cut, new Vector2(left, top), new(left + width, top), new(left + width, top + height), new(left, top + height), color);

    public void Flush()
    {
        if (_count == 0) return;
        int quads = _count / 4;
        int fitting = 0;
        while (Sizes[fitting] < quads) fitting++;
        Mesh mesh = _meshes[fitting];
        mesh.Fill(_places, _cuts, _colors, _count);
        using SKVertices vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, mesh.Places, mesh.Cuts, mesh.Colors, mesh.Corners);
        _canvas.DrawVertices(vertices, SKBlendMode.Modulate, _sheet!.PaintFor(_look));
        _count = 0;
        Calls++;
    }

    private void Put(Vector2 place, float x, float y, SKColor color)
    {
        _places[_count] = new SKPoint(place.X, place.Y);
        _cuts[_count] = new SKPoint(x, y);
        _colors[_count++] = color;
    }

    private sealed class Mesh
    {
        public readonly SKPoint[] Places, Cuts;
        public readonly SKColor[] Colors;
        public readonly ushort[] Corners;
        private int _used;

        public Mesh(int quads)
        {
            (Places, Cuts, Colors, Corners) = (new SKPoint[quads * 4], new SKPoint[quads * 4], new SKColor[quads * 4], new ushort[quads * 6]);
            for (int quad = 0; quad < quads; quad++)
                for (int i = 0; i < 6; i++) Corners[quad * 6 + i] = (ushort)(quad * 4 + (i < 3 ? i : i == 3 ? 0 : i - 2));
        }

        public void Fill(SKPoint[] places, SKPoint[] cuts, SKColor[] colors, int count)
        {
            Array.Copy(places, Places, count);
            Array.Copy(cuts, Cuts, count);
            Array.Copy(colors, Colors, count);
            // All corners in one place: what the last picture left behind does not show.
            if (count < _used) Array.Fill(Places, places[0], count, _used - count);
            _used = count;
        }
    }
}
