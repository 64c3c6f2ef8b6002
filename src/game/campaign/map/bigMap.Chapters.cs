using System.Numerics;

namespace Sandtable.Game;

/// <summary>The chapter on show, and the list to choose another.</summary>
public sealed partial class bigMap
{
    private const float ListTime = 0.3f, Dimmed = 0.5f;
    private static readonly Vector2 m_listAway = new(-400, 0);

    // Set by the template
    public Image ChapterSelectBg = null!, CurChapterImg = null!;
    public Node ChapterSelectPanel = null!, ChapterListContent = null!, CurChapterReddot = null!;
    public Button ChapterPanelCloseBtn = null!, ChapterRightCloseBtn = null!;
    public Text CurChapterName = null!, CurChapterNum = null!;

    private static List<ChapterData> campChapters => [.. GameConfigData.ChapterDatas.Values
        .Where(one => one.CampId == (int)Global.m_curSelectCamp && one.Available == 1).OrderBy(one => one.Weight)];

    private void wireChapters()
    {
        m_leftPanel.onTap("ChapterField", OpenChapterList);
        foreach (Button close in new[] { ChapterPanelCloseBtn, ChapterRightCloseBtn })
            close.onTap(CloseChapterList, "click_off");
        RefreshCurChapter();
    }

    public void RefreshCurChapter()
    {
        if (GameConfigData.ChapterDatas.GetValueOrDefault(Global.ChapterId) is not { } chapter) return;
        mCurChapterId = Global.ChapterId;
        CurChapterImg.Picture = chapter.PicLabel;
        CurChapterName.Content = chapter.Name;
        CurChapterNum.Content = chapter.ShowNum;
        CurChapterReddot.Active = campChapters.Exists(ChapterItem.isNew);
    }

    public void OpenChapterList()
    {
        foldModes();
        ChapterSelectBg.Node.Active = true;
        ChapterSelectBg.Alpha = 0;
        ChapterSelectBg.FadeTo(Dimmed, ListTime);
        ChapterSelectPanel.Active = true;
        ChapterRightCloseBtn.Interactable = true;
        ChapterSelectPanel.UseBox().Position = m_listAway;
        ChapterSelectPanel.SlideTo(Vector2.Zero, ListTime);
        SetChapterList();
    }

    public void SetChapterList()
    {
        List<ChapterData> chapters = campChapters;
        for (int k = ChapterListContent.Children.Count - 1; k >= chapters.Count; k--) ChapterListContent.Children[k].Destroy();
        for (int k = 0; k < chapters.Count; k++)
        {
            Node entry = k < ChapterListContent.Children.Count ? ChapterListContent.Children[k]
                : Templates.Make("Prefabs/uiPrefab/parts/chapter", ChapterListContent)!;
            entry.Get<ChapterItem>()!.SetChapterItem(chapters[k], CloseChapterList, OnChangeChapter);
        }
    }

    /// <summary>Both ways of closing are shut at once: a second tap during the slide does nothing.</summary>
    public void CloseChapterList()
    {
        if (!ChapterRightCloseBtn.Interactable) return;
        ChapterRightCloseBtn.Interactable = false;
        ChapterSelectBg.FadeTo(0, ListTime).OnComplete(() => ChapterSelectBg.Node.Active = false);
        ChapterSelectPanel.SlideTo(m_listAway, ListTime).OnComplete(() => ChapterSelectPanel.Active = false);
    }

    public void OnChangeChapter(bool isOpened, ChapterData chapter)
    {
        if (isOpened)
        {
            RefreshCurChapter();
            CheckModle();
            FlushMissionPanel(playMidMissionAnim);
        }
        else if (campLevels.Find(level => level.mId == chapter.UnlockCondition) is { } before)
            tell("key_chaptertip_unlockchapter", before.ShowNum);
    }
}
