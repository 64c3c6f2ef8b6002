using System.Numerics;

namespace Sandtable.Game;

/// <summary>The levels of the chapter as signs on the map.</summary>
public sealed partial class bigMap
{
    private const string mUnlockStarImgRes = "UI/common/mission/mission_star_02", mLockedStarImgRes = "UI/common/mission/mission_star_01";

    private const float PlateMargin = 20;

    private LevelData? targetMission;

    private List<LevelData> chapterLevels => campLevels.FindAll(level => level.ChapterId == mCurChapterId);

    private bool isOpen(LevelData level) => Global.IsLevelOpen(mCurCampType, level.mId, mCurDiffMode);
    private bool isPassed(LevelData level) => Global.IsLevelPass(mCurCampType, level.mId, mCurDiffMode);
    private static Vector2 placeOf(LevelData level) => new(level.mIconPosX, level.mIconPosY);
    private Node? nodeOf(int index) => m_country.Find("level" + index);

    public bool HasMissionFile(LevelData level) => LevelSaveManager.exists(LevelSaveManager.savePath(level, Global.m_diffMode));

    public int FindRecommendLevel() => CampaignRules.recommended(chapterLevels, HasMissionFile, isOpen, isPassed);

    /// <summary>Puts up the signs of the chapter. The callback runs as each of them has landed.</summary>
    public void FlushMissionPanel(Action? callback)
    {
        if (GameConfigData.ChapterDatas.GetValueOrDefault(mCurChapterId) is { } chapter)
        {
            m_country.Get<Image>()!.Picture = chapter.PicMap;
            AudioManager.playMusic(AudioManager.m_defaultPlayer, chapter.Bgm);
        }
        List<LevelData> levels = chapterLevels;
        int recommended = FindRecommendLevel();
        for (int i = 0; i < levels.Count; i++)
        {
            if (levels[i].isEvent) continue;
            Node node = nodeOf(i) ?? copyNode(i);
            fillNode(node, levels[i], i == recommended);
            dropIn(node, levels[i], i == recommended, callback);
        }
        for (int i = levels.Count; i < m_country.Children.Count - 1; i++)
            if (nodeOf(i) is { } surplus) surplus.Active = false;
        targetMission = levels.ElementAtOrDefault(recommended);
    }

    private Node copyNode(int index)
    {
        Node node = Templates.Make("Prefabs/uiPrefab/parts/level", m_country)!;
        node.Name = "level" + index;
        return node;
    }

    private void fillNode(Node node, LevelData level, bool isRecommended)
    {
        bool open = isOpen(level), passed = isPassed(level);
        node.StopTweens();
        node.Active = true;
        node.Scale = new Vector3(mLevelDefaultScale);
        node.Find("line")!.StopTweens();
        node.Find<Visual>("line").Alpha = 0;
        bool isNext = isRecommended && open && !passed;
        nameSign(node, level, isNext);
        node.Find("region")!.StopTweens();
        node.Find<Visual>("region").Alpha = 0;

        LevelSign sign = node.Find<LevelSign>("bg_level");
        sign.Picture = pictureOf(level);
        (sign.Grey, sign.Lit) = (!open, false);
        node.Find("lock")!.Active = !open;

        int stars = PlayerData.GetCurLevelStarNum(mCurCampType, level.mId, mCurDiffMode);
        for (int i = 0; i < 3; i++)
        {
            Image star = node.Find<Image>("star" + i);
            star.Node.Active = passed;
            star.Picture = i < stars ? mUnlockStarImgRes : mLockedStarImgRes;
        }
        node.Find("atkLine")!.Active = false;
        showGift(node.Find("general")!, level);

        Button button = node.Get<Button>()!;
        button.RemoveListeners();
        button.OnClick(() => keyLevel(node, level));
    }

    private static void nameSign(Node node, LevelData level, bool isNext)
    {
        Text label = node.Find<Text>("txt_level");
        label.Content = $"{level.ShowNum}  {level.place}".TrimEnd();
        label.Color = isNext ? Sandtable.Engine.Kit.Theme.DarkOnAmber : Sandtable.Engine.Kit.Theme.Text;
        float width = label.Preferred.X;
        foreach ((string plate, bool isShown) in new[] { ("marked", !isNext), ("next", isNext) })
        {
            widen(node.Find(plate)!);
            node.Find(plate)!.Active = isShown;
        }
        widen(label.Node);

        void widen(Node part) => part.UseBox().Size = part.UseBox().Size with { X = width + PlateMargin };
    }

    /// <summary>The unit that the level is about: the first one recommended for it.</summary>
    private static string pictureOf(LevelData level) =>
        int.TryParse(level.m_RecommendUnit?.Split(',')[0], out int unit) && GameConfigData.mPiecesConfig.TryGetValue(unit, out PiecesConfig piece)
            ? piece.mIcon : "";

    /// <summary>The general who joins after the first easy win.</summary>
    private GeneralData? giftOf(LevelData level) => isPassed(level) || mCurDiffMode != game_DiffcultMode.game_DiffcultMode_easy ? null
        : GameConfigData.mGeneralDatas.GetValueOrDefault(level.mGiftGeneral);

    private void showGift(Node general, LevelData level)
    {
        GeneralData? gift = giftOf(level);
        general.Active = gift != null;
        if (gift != null) GeneralPortrait.fill(general.Find<Panel>("Image"), gift.m_idx);
    }

    private void dropIn(Node node, LevelData level, bool isRecommended, Action? callback)
    {
        Vector2 place = placeOf(level);
        node.UseBox().Position = new Vector2(place.X, 2 * place.Y + 50);
        node.SlideTo(place, 0.5f).OnComplete(() =>
        {
            if ((isRecommended || HasMissionFile(level)) && isOpen(level))
                node.Find<Visual>("region").FadeTo(1, 0.5f).OnComplete(() => node.Find<LevelSign>("bg_level").Lit = true);
            node.Find<Visual>("line").FadeTo(1, 0.5f);
            callback?.Invoke();
        });
    }

    private void keyLevel(Node node, LevelData level)
    {
        if (!m_isAnimaEnd) return;
        AudioManager.playAudio("click_button");
        if (isOpen(level)) KeyShowMissionDetail(node, level);
        else
        {
            ShowToast(lockText(level));
            tellGift(this, level);
        }
    }

    private void tellGift(BaseUI screen, LevelData level)
    {
        if (giftOf(level) is { } gift) screen.tell("key_joinsAfter", level.ShowNum, gift.m_name);
    }

    private string lockText(LevelData level)
    {
        if (campLevels.Find(one => one.mId == level.UnlockCondition) is not { } before) return Msg.getMsgByKey("key_chaptertip_unlockmissionfirst");
        bool isEasy = mCurDiffMode == game_DiffcultMode.game_DiffcultMode_easy;
        return Msg.getMsgByKey(isEasy ? "key_chaptertip_unlockmissioneasy" : "key_chaptertip_unlockmissionelse", before.ShowNum);
    }
}
