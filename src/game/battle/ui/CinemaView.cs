using System.Numerics;

namespace Sandtable.Game;

public delegate void CinemaEndCallback(int cinemaId);

/// <summary>A story dialogue over the battle: line after line, each tap shows the next.</summary>
public sealed class CinemaView : BaseUI
{
    private const float Slide = 50, Unfold = 0.2f;

    /// <summary>The dialogue that shows; -1 without any.</summary>
    public static int m_currentActiveCinemaIdx = -1;

    public Cinema mCurCinema = new() { mFrames = [] };
    public int mCinemaFrameIdx;
    public Node mUpRoot = null!, mDownRoot = null!;
    public bool mDoAction; // the line is on its way
    public CinemaEndCallback? mEndCallBack;
    public Node? mActiveObjAfterEnd;

    /// <summary>Of a line and the side that is meant for it, below or not: where it hides nothing that it speaks of.</summary>
    public Func<string, bool, bool>? mSideOf;

    private Text? tweenerText;
    private bool m_hasEnded;

    public static CinemaView? showDialog(int cinemaId, int viewId)
    {
        var view = UIManager.LoadDialg(viewId) as CinemaView;
        view?.setCinemaId(cinemaId);
        return view;
    }

    /// <summary>One that the table does not hold ends as soon as it begins.</summary>
    public void setCinemaId(int id)
    {
        if (GameConfigData.mCiname.TryGetValue(id, out Cinema cinema)) mCurCinema = cinema;
        else
        {
            Log.Warn($"There is no dialogue {id}");
            mCurCinema = new Cinema { mId = id, mFrames = [] };
        }
        mCinemaFrameIdx = 0;
        mDoAction = false;
        m_currentActiveCinemaIdx = id;
    }

    protected override void Start()
    {
        base.Start();
        (mUpRoot, mDownRoot) = (Node.Find("Canvas/Panel/Image_up")!, Node.Find("Canvas/Panel/Image_down")!);
        mUpRoot.Position += new Vector3(0, Slide, 0);
        mDownRoot.Position -= new Vector3(0, Slide, 0);
        Node.Find<Button>("Canvas/touch").OnClick(OnPointerUp);
        AudioManager.playAudio("radio");
        nextCinema();
    }

    protected override void Update()
    {
        base.Update();
        if (Touches.Next && IsFocusView) OnPointerUp();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (!m_hasEnded) m_currentActiveCinemaIdx = -1; // the battle was left
    }

    public override void keyBack() => OnPointerUp();

    public void OnPointerUp()
    {
        nextCinema();
        AudioManager.playAudio("click_button");
    }

    public void nextCinema()
    {
        if (m_hasEnded) return;
        if (mDoAction)
        {
            tweenerText!.Node.FinishTweens(callback: false);
            tweenerText.Content = mCurCinema.mFrames[mCinemaFrameIdx - 1].mContent;
            mDoAction = false;
            return;
        }
        if (mCinemaFrameIdx >= mCurCinema.mFrames.Count)
        {
            end();
            return;
        }
        mDoAction = true;
        show(mCurCinema.mFrames[mCinemaFrameIdx++]);
    }

    public void ActionCompelte() => mDoAction = false;

    private void end()
    {
        m_hasEnded = true;
        mEndCallBack?.Invoke(mCurCinema.mId);
        if (mActiveObjAfterEnd != null) mActiveObjAfterEnd.Active = true;
        if (m_currentActiveCinemaIdx == mCurCinema.mId) m_currentActiveCinemaIdx = -1; // the end may have opened the next one
        UIManager.DestoryView(this);
    }

    private void show(CinameFrame frame)
    {
        bool isBelow = frame.mPos != 0;
        Node panel = mSideOf?.Invoke(frame.mContent, isBelow) ?? isBelow ? mDownRoot : mUpRoot;
        (mUpRoot.Active, mDownRoot.Active) = (panel == mUpRoot, panel == mDownRoot);
        panel.Scale = new Vector3(0, 1, 0);
        panel.ScaleTo(Vector3.One, Unfold);
        int camp = (int)campOf(frame.mHeadIcon);
        if (frame.mHeadIcon != "")
        {
            Panel portrait = panel.Find<Panel>("mask/Image");
            (portrait.Icon, portrait.Count) = (frame.mHeadIcon, camp);
        }
        Panel name = panel.Find<Panel>("Text_name");
        (name.Caption, name.Count) = (frame.mName, frame.mHeadIcon != "" ? camp : name.Count);
        tweenerText = panel.Find<Text>("Text_content");
        tweenerText.Content = "";
        tweenerText.Node.Delay(Unfold, () =>
        {
            tweenerText.Content = frame.mContent;
            ActionCompelte();
        });
    }

    private static Engine.Kit.Camp campOf(string portrait) =>
        GameConfigData.mGeneralDatas.Values.FirstOrDefault(general => general.m_icon == portrait) is { } speaker
            ? PieceState.campOf(speaker.m_campCfgId) : Engine.Kit.Camp.Neutral;
}
