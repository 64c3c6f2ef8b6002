using Sandtable.Engine.Kit;

namespace Sandtable.Game;

/// <summary>
/// What a unit shows beyond its rules: figure, shaking under a hit, hit points that drain. The plate under the unit is
/// drawn from here and from the unit itself, so nothing has to be refreshed.
/// </summary>
public sealed class PieceState : Component
{
    private const float DrainSeconds = 0.3f, FlashSeconds = 0.05f, ShakeSeconds = 0.18f, ShakeWidth = 3, FadeSeconds = 0.25f;

    public PiecesLogic mPl = null!;
    public ClipPlayer mFigure = null!;

    /// <summary>Share of the hit points that the bar still shows.</summary>
    public float mHpShown = -1;

    /// <summary>Stands on no ring and is drawn with the landscape. A garrison changes its picture, not this.</summary>
    public bool mIsProp;

    public bool mRaisesDust;
    internal float mNextDust;

    private float mDrainFrom, mDrainTo, mDrained, mHit = -1;
    private float mCampOf = float.NaN;
    private bool mIsLaden;
    private (string of, string picture) mBuilding;

    /// <summary>The marks for its moves spread from here on.</summary>
    internal object? mMarks;
    internal float mMarksSince;

    /// <summary>Name of the figure, without its camp.</summary>
    public string mName = "";

    /// <summary>Figures of one kind and camp have the same number; others are drawn from another sheet.</summary>
    public int mKind;

    private static readonly Dictionary<string, int> m_kinds = [];
    public Camp mCamp;

    /// <summary>Follows the unit's own visibility softly.</summary>
    public float mAlpha = -1;

    public bool isPontoon => mName == BridgeRules.Pontoon;

    public bool isStruck => mHit is >= 0 and < FlashSeconds;

    /// <summary>Pixels to the side.</summary>
    public float shake => mHit is < 0 or > ShakeSeconds ? 0 : MathF.Sin(mHit * 90) * ShakeWidth * (1 - mHit / ShakeSeconds);

    /// <summary>Something about it still moves.</summary>
    public bool isLively => mHit >= 0 || mAlpha != mPl.mAlpha || mDrained < DrainSeconds;

    public static PieceState attach(PiecesLogic unit)
    {
        string prefab = unit.ConfigData.mPrefabPath;
        ClipPlayer figure = unit.Node.Add(new ClipPlayer { Clips = FigureClips.of(prefab, campOf(unit.PieceCampId)) }); // it may march at once
        unit.m_spineAnimation = figure;
        if (!m_kinds.TryGetValue(prefab, out int kind)) m_kinds[prefab] = kind = m_kinds.Count;
        return unit.Node.Add(new PieceState { mPl = unit, mFigure = figure, mName = prefab.Split('_')[0], mKind = kind });
    }

    /// <summary>What a frame shows where the unit stands: not all towns are alike.</summary>
    internal string pictureOf(ClipFrame frame)
    {
        if (mBuilding.of != frame.Picture) mBuilding = (frame.Picture, SceneryRules.pictureOf(frame.Picture, mPl.getTileId()));
        return mBuilding.picture;
    }

    public void hit() => mHit = 0;

    public void advance(float seconds)
    {
        followCamp();
        followCargo();
        mAlpha = mAlpha < 0 ? mPl.mAlpha : mAlpha + Math.Clamp(mPl.mAlpha - mAlpha, -seconds / FadeSeconds, seconds / FadeSeconds);
        if (mHit >= 0 && (mHit += seconds) > ShakeSeconds) mHit = -1;
        float hp = mPl.mPiecesData.m_allHp > 0 ? Math.Clamp(mPl.mPiecesData.m_curHp / mPl.mPiecesData.m_allHp, 0, 1) : 0;
        if (mHpShown < 0) (mHpShown, mDrainTo, mDrained) = (hp, hp, DrainSeconds);
        if (hp != mDrainTo) (mDrainFrom, mDrainTo, mDrained) = (mHpShown, hp, 0);
        if (mDrained >= DrainSeconds) return;
        mDrained += seconds;
        mHpShown = mDrained >= DrainSeconds ? hp : float.Lerp(mDrainFrom, mDrainTo, mDrained / DrainSeconds);
    }

    /// <summary>A new owner paints his figures in his colours.</summary>
    private void followCamp()
    {
        if (mCampOf == mPl.PieceCampId) return;
        mCampOf = mPl.PieceCampId;
        mCamp = campOf(mPl.PieceCampId);
        mRaisesDust = mPl.typeOf(pieces_type.pieces_type_armor) || mPl.typeOf(pieces_type.pieces_type_cavalry) || mPl.isPao();
        mFigure.Clips = FigureClips.of(figure, mCamp);
        Clip? standing = FigureClips.of(mPl.ConfigData.mPrefabPath, mCamp).GetValueOrDefault(ConstantData.standbyAnimation);
        mIsProp = standing is { Frames: [var first, ..] } && first.Picture.StartsWith("props:");
        mFigure.Clear(); // else it keeps the clip of that name from before
        mPl.flushDirectionRender();
        if (mFigure.PlayingName == "") mFigure.Play(ConstantData.standbyAnimation, true); // what looks the same from everywhere
    }

    /// <summary>Some carriers show whether they carry anybody.</summary>
    private void followCargo()
    {
        if (mIsLaden == mPl.getLoadedList().Count > 0) return;
        mIsLaden = !mIsLaden;
        if (!FigureSprites.clips.Has("laden" + mPl.ConfigData.mPrefabPath)) return;
        mFigure.Clips = FigureClips.of(figure, mCamp);
        if (mFigure.PlayingName.StartsWith(ConstantData.standbyAnimation)) mFigure.Play(mFigure.PlayingName, true);
    }

    private string figure =>
        mIsLaden && FigureSprites.clips.Has("laden" + mPl.ConfigData.mPrefabPath) ? "laden" + mPl.ConfigData.mPrefabPath : mPl.ConfigData.mPrefabPath;

    public static Camp campOf(int id) => id switch { 1 or 999 => Camp.Axis, 2 => Camp.Allies, 3 => Camp.Ussr, _ => Camp.Neutral };
}

/// <summary>Clips by figure and camp; units of a kind share them.</summary>
public static class FigureClips
{
    private static readonly Dictionary<(string, Camp), IReadOnlyDictionary<string, Clip>> m_known = [];

    public static IReadOnlyDictionary<string, Clip> of(string prefab, Camp camp)
    {
        if (camp == Camp.Neutral) camp = Camp.Allies; // there are no neutral miniatures
        if (m_known.TryGetValue((prefab, camp), out var clips)) return clips;
        clips = FigureSprites.clips.For(prefab.Split('_')[0], camp.ToString()); // whoever it was built for: it wears the colours of its owner
        if (clips.Count == 0) Log.Warn($"The figure \"{prefab}\" has no clips");
        return m_known[(prefab, camp)] = clips;
    }
}
