using System.Numerics;
using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Explosions, shots and words: all that lasts only a moment.</summary>
public sealed partial class BoardView
{
    private const float FrameSeconds = 0.05f, NumberSeconds = 0.7f, NumberRise = 26;

    private readonly record struct Moment(FigureSprite[] Frames, Vector3 Place, Vector2 Shift, float From, float Frame, float Scale, float Angle)
    {
        public float Falls { get; init; }
    }
    private readonly record struct Shot(Vector3 Start, Vector3 End, Vector2 Shift, float From, float Seconds, float Arc, string Sign);

    private sealed record Words(string Text, Vector3 Place, float From, float Seconds, float Size, SKColor Color, float Rise, bool IsNumber)
    {
        public string Sign { get; init; } = "";
        public string Icon { get; init; } = "";
    }

    private readonly List<Moment> mAir = [];
    private readonly List<Shot> mShots = [];
    private readonly List<Words> mTexts = [];

    /// <summary>Nothing is in the air.</summary>
    public bool isQuiet => mAir.Count + mShots.Count + mTexts.Count == 0;

    /// <param name="effect">Name of its frames, such as "explosion_small".</param>
    /// <param name="shift">From the place on the ground, in pixels of the sprites.</param>
    /// <param name="angle">Turned with the clock.</param>
    public void burst(string effect, Vector3 place, float delay = 0, float scale = 1, Vector2 shift = default, float angle = 0, float frame = FrameSeconds)
    {
        if (isOutOfSight(place)) return;
        FigureSprite[] frames = mSprites.strip(effect);
        if (frames.Length == 0) return;
        mAir.Add(new Moment(frames, place, shift, mTime + delay, frame, scale, angle));
    }

    /// <param name="arc">How high it flies, in tiles; 0 is straight.</param>
    public void shoot(string sign, Vector3 from, Vector2 muzzle, Vector3 to, float delay, float seconds, float arc)
    {
        if (!isOutOfSight(from) || !isOutOfSight(to)) mShots.Add(new Shot(from, to, muzzle, mTime + delay, seconds, arc, sign));
    }

    public void number(int value, Vector3 place, float size, SKColor color)
    {
        if (!isOutOfSight(place)) mTexts.Add(new Words((value > 0 ? "+" : "") + value, place, mTime, NumberSeconds, size, color, NumberRise, true));
    }

    /// <summary>A sign of the sheet floats up.</summary>
    public void rise(string sign, Vector3 place, float seconds = 0.9f)
    {
        // Signs for the same place follow each other.
        float from = mTime;
        foreach (Words other in mTexts)
            if (other.Sign != "" && other.Place == place) from = Math.Max(from, other.From + 0.5f);
        if (!isOutOfSight(place)) mTexts.Add(new Words("", place, from, seconds, 1, SKColors.White, 18, true) { Sign = sign });
    }

    /// <param name="icon">Stands before the text.</param>
    public void words(string text, Vector3 place, SKColor color, float delay = 0, float seconds = 1, float size = 1, string icon = "")
    {
        if (text == "" || isOutOfSight(place)) return;
        // Words for the same place follow each other.
        float from = mTime + delay;
        foreach (Words other in mTexts)
            if (!other.IsNumber && other.Place == place) from = Math.Max(from, other.From + 0.35f);
        mTexts.Add(new Words(text, place, from, seconds, 17 * size, color, 34, false) { Icon = icon });
    }

    /// <summary>Vehicles leave dust behind them.</summary>
    private void raiseDust(PieceState state)
    {
        PiecesLogic unit = state.mPl;
        if (unit.mState != (int)pieces_state.move || !state.mRaisesDust || state.mAlpha < 0.5f || mTime < state.mNextDust) return;
        state.mNextDust = mTime + 0.09f;
        burst("dust", state.Node.Position, 0, 1.1f, new(0, 8));
    }

    /// <summary>Something comes down by parachute.</summary>
    public void drop(Vector3 place, float seconds)
    {
        FigureSprite[] frames = mSprites.strip("parachute");
        if (frames.Length > 0) mAir.Add(new Moment([frames[0]], place + new Vector3(0, 2.4f, 0), default, mTime, seconds, 1, 0) { Falls = 2.4f });
    }

    private bool isOutOfSight(Vector3 place) => mBoard.tileAt(new(place.X, place.Z)) is { } tile && tile.isInFog();

    private void advanceAir()
    {
        mAir.RemoveAll(moment => mTime > moment.From + moment.Frames.Length * moment.Frame);
        mShots.RemoveAll(shot => mTime > shot.From + shot.Seconds);
        mTexts.RemoveAll(text => mTime > text.From + text.Seconds);
    }

    private void drawAir()
    {
        if (mShots.Count > 0) mBatch.Use(mSignSheet);
        foreach (Shot shot in mShots)
            if (mTime >= shot.From) drawShot(shot);
        foreach (Moment moment in mAir)
            if (mTime >= moment.From) drawMoment(moment);
        foreach (Words text in mTexts)
            if (text.IsNumber && mTime >= text.From) drawNumber(text);
    }

    private void drawMoment(in Moment moment)
    {
        FigureSprite sprite = moment.Frames[Math.Min((int)((mTime - moment.From) / moment.Frame), moment.Frames.Length - 1)];
        float fallen = moment.Falls * (mTime - moment.From) / (moment.Frame * moment.Frames.Length);
        var (place, scale) = mCamera!.ToScreen(moment.Place - new Vector3(0, fallen, 0));
        scale *= mTileW / SpriteTile;
        place += moment.Shift * scale;
        scale *= moment.Scale;
        mBatch.Use(sprite.Sheet);
        (float sin, float cos) = MathF.SinCos(moment.Angle);
        Vector2 corner(float x, float y) => place + new Vector2(x * cos - y * sin, x * sin + y * cos) * scale;
        Vector2 low = -sprite.Anchor, high = low + new Vector2(sprite.Cut.Width, sprite.Cut.Height);
        mBatch.Lay(sprite.Cut, corner(low.X, low.Y), corner(high.X, low.Y), corner(high.X, high.Y), corner(low.X, high.Y), SKColors.White);
    }

    private void drawShot(in Shot shot)
    {
        float share = Math.Clamp((mTime - shot.From) / shot.Seconds, 0, 1);
        Vector2 at = pointOf(shot, share), before = pointOf(shot, MathF.Max(0, share - 0.12f)), way = at - before;
        Sign sign = this.sign(shot.Sign);
        if (shot.Arc > 0) upright(sign, at, 1.5f, SKColors.White);
        if (way.Length() < 1) return;
        Sign trail = this.sign("tracer");
        float length = shot.Arc > 0 ? Math.Min(way.Length(), 26) : Math.Clamp(way.Length() * 3, 20, 90);
        Vector2 ahead = Vector2.Normalize(way), side = new Vector2(-ahead.Y, ahead.X) * 3, end = at - ahead * length;
        mBatch.Lay(trail.Cut, end - side, at - side, at + side, end + side, faded(shot.Arc > 0 ? 0.5f : 1));
    }

    private Vector2 pointOf(in Shot shot, float share)
    {
        var (start, scale) = mCamera!.ToScreen(shot.Start);
        var (end, endScale) = mCamera.ToScreen(shot.End);
        start += shot.Shift * scale * mTileW / SpriteTile;
        end.Y -= 14 * endScale * mTileW / SpriteTile;
        return Vector2.Lerp(start, end, share) - new Vector2(0, MathF.Sin(share * MathF.PI) * shot.Arc * scale * mTileW);
    }

    private void drawNumber(Words number)
    {
        float share = (mTime - number.From) / number.Seconds, grow = share < 0.15f ? 0.6f + 0.6f * share / 0.15f : MathF.Max(1, 1.2f - (share - 0.15f));
        var (place, scale) = mCamera!.ToScreen(number.Place);
        float size = plateScale(scale) * number.Size * grow, step = 13 * size;
        place.Y -= 40 * scale * mTileW / 100 + number.Rise * (1 - (1 - share) * (1 - share));
        place.X -= step * Math.Max(number.Text.Length - 1, 0) / 2;
        SKColor color = number.Color.WithAlpha((byte)(255 * Math.Clamp((1 - share) * 4, 0, 1)));
        mBatch.Use(mSignSheet);
        if (number.Sign != "") upright(sign(number.Sign), place, size, color);
        foreach (char letter in number.Text)
        {
            upright(mSigns[m_letters[letter]], place, size, color);
            place.X += step;
        }
    }

    private static readonly Dictionary<char, string> m_letters = BoardSigns.Letters.ToDictionary(letter => letter, letter => "letter/" + letter);

    private void drawTexts(SKCanvas canvas)
    {
        foreach (Words text in mTexts)
        {
            if (text.IsNumber || mTime < text.From) continue;
            float share = (mTime - text.From) / text.Seconds;
            var (place, scale) = mCamera!.ToScreen(text.Place);
            place.Y -= 46 * scale * mTileW / 100 + text.Rise * (1 - (1 - share) * (1 - share));
            float grow = Math.Min(1, share * text.Seconds / 0.15f), alpha = Math.Clamp((1 - share) * 4, 0, 1);
            float size = text.Size * grow;
            SKColor color = text.Color.WithAlpha((byte)(255 * alpha));
            TextLine.Outlined(canvas, text.Text, place.X, place.Y, size, color);
            if (text.Icon == "" || size <= 0) continue;
            float left = place.X - TextLine.Measure(text.Text, size, Typeface.Strong) / 2 - size * 0.7f;
            IconSet.Draw(canvas, text.Icon, left, place.Y - size * 0.36f, size * 1.15f, SKColors.White.WithAlpha(color.Alpha));
        }
    }
}
