namespace Sandtable.Game;

/// <summary>The two stories told in pictures: before the first cover, and before a campaign.</summary>
public sealed partial class ui_campSelect
{
    private const float BeginLength = 14, CampTextTime = 11, CampTypeTime = 5;
    private static readonly string[] m_coverParts = ["bgCover", "bgAnim", "titleImg", "tab"];

    private Image mVideoBg = null!, mVideoMask = null!;
    private StoryFilm mVideoPlayer = null!;
    private Text mIntroduceTxt = null!;
    private Button mSkipBtn = null!;
    private bool skip;

    private void actionDelay(float seconds, Action action) => excuteDelayTime(seconds, action);

    public void playBenginVideo()
    {
        Global.OnEventTDU("background_start_show", "param,1");
        showSkip(() =>
        {
            if (skip) return;
            Global.OnEventTDU("background_start_skip", "param,1");
            skip = true;
            endBeginVideo(0.5f, 0, 1);
        });
        hideCover();
        (m_maskPanel.Alpha, m_maskPanel.TakesTouches) = (0, false);
        mVideoBg.Node.Active = true;
        mVideoBg.FadeTo(1, 0.1f).OnComplete(() =>
        {
            AudioManager.playMusic(AudioManager.m_defaultPlayer, "beginning_bgm");
            introduce("");
            mVideoPlayer.Play(StoryFilm.Begin, BeginLength + 1);
            actionDelay(BeginLength, readyToSelect);
        });
    }

    private void readyToSelect()
    {
        if (!skip) endBeginVideo(0.5f, 1, 1.5f);
    }

    /// <summary>Goes dark, stays so for a moment and shows the cover.</summary>
    private void endBeginVideo(float fadeTime, float delay, float hold)
    {
        mSkipBtn.Node.Active = false;
        mVideoMask.FadeTo(1, fadeTime).After(delay).OnComplete(() =>
        {
            AudioManager.stopMusic(AudioManager.m_defaultPlayer);
            mVideoBg.Node.Active = false;
            actionDelay(hold, () =>
            {
                mVideoMask.FadeTo(0, 0.5f);
                selectCamp();
            });
        });
    }

    /// <summary>Tells where the campaign stands, once, and goes on; also when it has nothing to tell.</summary>
    public void playCampVideo(Action next)
    {
        (int flag, string name, string text) = Global.m_curSelectCamp switch
        {
            CampType.campType_Ussr => (0, "background_sl", "key_plotintro_soviet"),
            CampType.campType_Axis => (1, "background_dj", "key_plotintro_german"),
            _ => (2, "background_teach", "key_plotintro_training"),
        };
        if (PlayerData.isPlayedCampAnim[flag])
        {
            next();
            return;
        }
        bool hasEnded = false;
        void end(float fadeTime)
        {
            if (hasEnded) return;
            hasEnded = true;
            mSkipBtn.Node.Active = false;
            mVideoMask.FadeTo(1, fadeTime).OnComplete(() =>
            {
                mVideoBg.Node.Active = false;
                next();
            });
        }

        Global.OnEventTDU(name + "_show", "param,1");
        mVideoMask.FadeTo(1, 1).OnComplete(() =>
        {
            AudioManager.playMusic(AudioManager.m_defaultPlayer, "Select_bgm");
            hideCover();
            mSmallBtnPanel.Active = false;
            (mVideoBg.Node.Active, mVideoBg.Alpha) = (true, 1);
            introduce("");
            mVideoPlayer.Play(Global.m_curSelectCamp switch
            {
                CampType.campType_Ussr => StoryFilm.Ussr,
                CampType.campType_Axis => StoryFilm.Axis,
                _ => StoryFilm.Exercise,
            }, CampTextTime + 4);
        });
        actionDelay(2, () =>
        {
            showSkip(() =>
            {
                Global.OnEventTDU(name + "_skip", "param,1");
                end(0.5f);
            });
            mVideoMask.FadeTo(0, 1);
            introduce(Msg.getMsgByKey(text));
            mIntroduceTxt.TypeOut(CampTypeTime).OnComplete(() => actionDelay(CampTextTime - CampTypeTime, () => end(1)));
        });
    }

    /// <summary>The dark band lies behind words only.</summary>
    private void introduce(string words)
    {
        mIntroduceTxt.Content = words;
        mVideoPlayer.Node.Find("band")!.Active = words != "";
    }

    private void showSkip(Action action)
    {
        mSkipBtn.Node.Active = true;
        mSkipBtn.RemoveListeners();
        mSkipBtn.OnClick(action);
    }

    private void hideCover()
    {
        foreach (string part in m_coverParts) mRoot.Find(part)!.Active = false;
    }
}
