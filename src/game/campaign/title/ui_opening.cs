namespace Sandtable.Game;

/// <summary>The opening story on a screen of its own; it ends at the title.</summary>
public sealed class ui_opening : BaseUI
{
    private const float Length = 20;

    private Visual m_root = null!;
    private bool m_hasEnded;

    public static BaseUI? showView(int viewId) => UIManager.loadView(viewId);
    public static BaseUI? showDialog(int viewId) => UIManager.LoadDialg(viewId);

    public override void keyBack() => m_root.Node.Find<Button>("skeleskip/btn").Click();

    protected override void Start()
    {
        base.Start();
        m_root = m_Canvas!.Node.Find<Visual>("Panel/bg");
        AudioManager.playMusic(AudioManager.m_defaultPlayer, "open_bgm");
        m_root.Node.Find<StoryFilm>("RawImage").Play(StoryFilm.Begin, Length);
        m_root.Node.setTap("skeleskip/btn", () =>
        {
            m_root.Node.Find("maskPanel")!.Active = true;
            enterMainView();
        });
        excuteDelayTime(Length, enterMainView);
    }

    private void enterMainView()
    {
        if (m_hasEnded) return;
        m_hasEnded = true;
        ui_campSelect.showView(true, (int)View_Id.ui_campSelect);
    }
}
