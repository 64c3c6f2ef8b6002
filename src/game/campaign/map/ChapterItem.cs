namespace Sandtable.Game;

/// <summary>One chapter in the campaign map's list.</summary>
public sealed class ChapterItem : Component
{
    // Set by the template
    public Button itemBtn = null!;
    public Node choosedIcon = null!, lockedIcon = null!, starStatics = null!, starAllComplete = null!, reddot = null!;
    public Text chapterName = null!, chapterNum = null!, starNum = null!, completeStarNum = null!;
    public Image chapterItemIcon = null!;

    private ChapterData? curChapterData;
    private Action? curCloseAct;
    private Action<bool, ChapterData>? curItemClickAct;

    /// <summary>Open, and never chosen yet.</summary>
    public static bool isNew(ChapterData chapter) => Global.IsChapterOpen(chapter) && !PlayerData.HasEnterChapterIdList.Contains(chapter.ChapterId);

    public void SetChapterItem(ChapterData? chapter, Action closeAct, Action<bool, ChapterData> itemClickAct)
    {
        if (chapter == null) return;
        (curChapterData, curCloseAct, curItemClickAct) = (chapter, closeAct, itemClickAct);
        bool isOpen = Global.IsChapterOpen(chapter), isChosen = isOpen && chapter.ChapterId == Global.ChapterId;
        chapterItemIcon.Picture = chapter.PicLabel;
        chapterItemIcon.Grey = !isOpen;
        Get<Panel>()!.State = isChosen ? "selected" : isOpen ? "" : "disabled";
        (choosedIcon.Active, lockedIcon.Active) = (isChosen, !isOpen);
        chapterName.Content = chapter.Name;
        chapterNum.Content = chapter.ShowNum;

        List<LevelData> levels = GameConfigData.mLevelDatas[Global.m_curSelectCamp].FindAll(level => level.ChapterId == chapter.ChapterId);
        int got = bigMap.starsOf(levels, Global.m_diffMode), all = 3 * levels.Count;
        starNum.Content = completeStarNum.Content = bigMap.starsOn(Global.m_diffMode, got, all);
        (starStatics.Active, starAllComplete.Active) = (isOpen && got != all, isOpen && got == all);
        reddot.Active = isNew(chapter);
    }

    protected override void Start() => itemBtn.OnClick(OnItemClick);

    private void OnItemClick()
    {
        if (curChapterData is not { } chapter) return;
        if (!Global.IsChapterOpen(chapter))
        {
            AudioManager.playAudio("click_off");
            curItemClickAct?.Invoke(false, chapter);
            return;
        }
        AudioManager.playAudio("click_button");
        PlayerData.SelectChapterIdDic[Global.m_curSelectCamp] = Global.ChapterId = chapter.ChapterId;
        if (isNew(chapter)) PlayerData.HasEnterChapterIdList.Add(chapter.ChapterId);
        PlayerData.saveToFile();
        curItemClickAct?.Invoke(true, chapter);
        curCloseAct?.Invoke();
    }
}
