namespace Sandtable.Game;

/// <summary>
/// What a level's story puts on a tile or a unit. Its template names sprites that play, a sign on the ground, or a sign
/// above it. It shows in the fog as well, except on a unit that the player does not see.
/// </summary>
public sealed class BoardEffect : Component
{
    public string mSprites = "", mGround = "", mAbove = "";

    /// <summary>Text key of what it means. It is written on one tile of a group.</summary>
    public string mWords = "";

    /// <summary>Text key of what a tap there is told.</summary>
    public string mAdvice = "";
    public float mScale = 1;

    internal ClipPlayer? mClips;
    private PiecesLogic? m_unit;
    private GameShow? m_show;

    internal bool isSeen => m_unit is not { mAlpha: 0 };
    internal bool isLively => mClips != null || mAbove != "";

    protected override void Awake()
    {
        m_unit = Node.GetAbove<PiecesLogic>();
        if (mSprites == "") return;
        mClips = Node.Add(new ClipPlayer { Clips = FigureSprites.clips.For(mSprites) });
        mClips.Play(ConstantData.standbyAnimation);
    }

    protected override void OnEnable()
    {
        m_show = Node.GetAbove<BoardLogic>()?.mShow as GameShow;
        m_show?.mEffects.Add(this);
    }

    protected override void OnDisable() => m_show?.mEffects.Remove(this);
}
