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

    /// <summary>The chapter with which the map begins: one that the last victory opened, else the player's choice if his difficulty has come so far.</summary>
    public static ChapterData? first(CampType camp)
    {
        game_DiffcultMode mode = PlayerData.SelectDiffModeDic.GetValueOrDefault(camp);
        ChapterData? last = Global.lastChapter(camp, mode);
        ChapterData? chosen = GameConfigData.ChapterDatas.GetValueOrDefault(PlayerData.SelectChapterIdDic.GetValueOrDefault(camp));
        return last != null && (isNew(last) || chosen != null && !Global.IsChapterOpenByDiff(chosen, mode)) ? last : chosen;
    }

    public static void choose(ChapterData chapter)
    {
        PlayerData.SelectChapterIdDic[Global.m_curSelectCamp] = Global.ChapterId = chapter.ChapterId;
        if (!PlayerData.HasEnterChapterIdList.Contains(chapter.ChapterId)) PlayerData.HasEnterChapterIdList.Add(chapter.ChapterId);
        PlayerData.saveToFile();
    }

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
        choose(chapter);
        curItemClickAct?.Invoke(true, chapter);
        curCloseAct?.Invoke();
    }
}
