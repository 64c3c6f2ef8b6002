using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>A picture on a sheet; the anchor is its place on the ground, seen from its upper left corner.</summary>
public sealed record FigureSprite(SpriteSheet Sheet, SKRect Cut, Vector2 Anchor);

/// <summary>The miniatures, landscape and effects that one battle shows. Pages load when something on them first shows.</summary>
public sealed class FigureSprites : IDisposable
{
    private static ClipLibrary? m_clips;
    private static string m_clipsFrom = "";

    private readonly Dictionary<SKImage, SpriteSheet> mSheets = [];
    private readonly Dictionary<string, FigureSprite?> mSprites = [], mMirrored = [];
    private readonly Dictionary<string, FigureSprite[]> mStrips = [];

    private readonly HashSet<object> mMet = [];
    private readonly HashSet<string> mPages = [];
    private readonly Queue<string> mUnsent = [];

    /// <summary>How every figure and effect moves.</summary>
    public static ClipLibrary clips
    {
        get
        {
            if (m_clips != null && m_clipsFrom == Files.Content) return m_clips;
            m_clipsFrom = Files.Content;
            return m_clips = ClipLibrary.Load(Path.Combine(Files.Content, "clips.xml"));
        }
    }

    /// <summary>Reads all that a figure will show before it does: a new page in the middle of a movement makes a picture late.</summary>
    public void meet(IReadOnlyDictionary<string, Clip> figure)
    {
        if (!mMet.Add(figure)) return;
        foreach (Clip clip in figure.Values)
            foreach (ClipFrame frame in clip.Frames)
                if (mPages.Add(Pictures.Expect(frame.Picture))) mUnsent.Enqueue(frame.Picture);
    }

    /// <summary>Sends new pages to the graphics card, by drawing a speck of each where the ground will cover it.</summary>
    public void sendPages(SpriteBatch batch)
    {
        while (mUnsent.TryDequeue(out string? picture))
        {
            if (get(picture) is not { } sprite) continue;
            batch.Use(sprite.Sheet);
            batch.Add(sprite.Cut, 0, 0, 1, 1, SKColors.White);
        }
    }

    /// <param name="picture">Such as "units:infantry/Axis/3/standby".</param>
    /// <param name="mirrored">Clips are written for three facings; the other three have pictures of their own.</param>
    public FigureSprite? get(string picture, bool mirrored = false)
    {
        Dictionary<string, FigureSprite?> known = mirrored ? mMirrored : mSprites;
        if (known.TryGetValue(picture, out FigureSprite? sprite)) return sprite;
        string other = mirrored ? ClipLibrary.Mirror(picture) : picture; // a mine looks the same from everywhere
        return known[picture] = load(Pictures.Exists(other) ? other : picture);
    }

    /// <summary>The frames of an effect, by the name of its pictures or of its clip; none for an unknown one.</summary>
    public FigureSprite[] strip(string effect)
    {
        if (mStrips.TryGetValue(effect, out FigureSprite[]? frames)) return frames;
        List<FigureSprite> found = [];
        if (clips.For(effect).GetValueOrDefault("standby") is { } clip)
            foreach (ClipFrame frame in clip.Frames)
                if (get(frame.Picture) is { } one) found.Add(one);
        while (clips.Has(effect) is false && Pictures.Exists($"effects:{effect}/{found.Count}") && get($"effects:{effect}/{found.Count}") is { } next)
            found.Add(next);
        return mStrips[effect] = [.. found];
    }

    public void Dispose()
    {
        foreach (SpriteSheet sheet in mSheets.Values) sheet.Dispose();
        mSheets.Clear();
        mSprites.Clear();
        mMirrored.Clear();
        mStrips.Clear();
    }

    private FigureSprite? load(string picture)
    {
        if (Pictures.Sprite(picture) is not { } sprite)
        {
            Log.Warn($"There is no sprite \"{picture}\"");
            return null;
        }
        if (!mSheets.TryGetValue(sprite.Page, out SpriteSheet? sheet)) mSheets[sprite.Page] = sheet = new SpriteSheet(sprite.Page);
        return new FigureSprite(sheet, sprite.Area, new(sprite.Anchor.X, sprite.Anchor.Y));
    }
}
