using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>After the first victory on a level: what became of it, page by page. Then the result.</summary>
public sealed class ui_victoryEvent : BaseUI
{
    private const float BandHeight = 210, Shift = 20;

    public int index; // the next page
    public int levelId;
    public bool isShowing; // the text is being typed

    private Node m_root = null!, m_box = null!;
    private Image imgVictory = null!;
    private Text txtVictory = null!;
    private float m_pictureX;
    private bool m_hasEnded;

    private List<VictoryeventPage> pages => GameConfigData.mVictoryeventConfig.GetValueOrDefault(levelId)?.pageList ?? [];

    public override void initView(uiParam? param)
    {
        levelId = param?.GetIntValue("id", 0) ?? 0;
        BattleReport.story();
    }

    protected override void Start()
    {
        base.Start();
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_box = m_root.Find("box")!;
        imgVictory = m_box.Find<Image>("imgVictory");
        txtVictory = m_box.Find<Text>("txtVictory");
        m_pictureX = imgVictory.Node.UseBox().Position.X;
        m_root.Get<Button>()!.OnClick(nextStep);
        m_root.Find("boxBack")!.SizeTo(new Vector2(Stage.CanvasSize.X, BandHeight), 0.2f).OnComplete(() =>
        {
            if (index == 0) refreshView();
        });
    }

    public override void keyBack() => nextStep();

    protected override void Update()
    {
        if (Touches.Next && IsFocusView) nextStep();
    }

    public void refreshView()
    {
        if (index >= pages.Count) return;
        VictoryeventPage page = pages[index++];
        m_box.Active = true;
        imgVictory.Picture = page.pic;
        imgVictory.Color = SKColors.White.WithAlpha(0);
        imgVictory.FadeTo(1, 1.5f);
        Vector2 place = imgVictory.Node.UseBox().Position with { X = m_pictureX };
        imgVictory.Node.UseBox().Position = place - new Vector2(Shift, 0);
        imgVictory.Node.SlideTo(place, 0.2f);
        txtVictory.Content = page.des;
        isShowing = true;
        txtVictory.TypeOut(4).OnComplete(() =>
        {
            txtVictory.Shown = -1;
            isShowing = false;
        });
    }

    public void nextStep()
    {
        if (m_hasEnded) return;
        AudioManager.playAudio("Click_normal");
        if (isShowing)
        {
            txtVictory.Node.FinishTweens();
            return;
        }
        if (index < pages.Count)
        {
            refreshView();
            return;
        }
        m_hasEnded = true;
        GameUI.showGameEndEft(isWin: true);
        UIManager.DestoryView(this);
        UIManager.LoadDialg(View_Id.ui_settlement, new uiParam().PutBoolValue("isWin", true));
    }
}
