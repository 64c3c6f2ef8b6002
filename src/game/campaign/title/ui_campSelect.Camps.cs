using System.Numerics;

namespace Sandtable.Game;

/// <summary>The list of campaigns.</summary>
public sealed partial class ui_campSelect
{
    private const float CardsTime = 0.8f; // by then the cards stand

    private Vector2 mFirstCampPos;
    private readonly Vector2[] mSrcCampPos = new Vector2[4];

    private void enterSelectView()
    {
        showSelectCampPanel();
        m_bgtfengmian.Interactable = false;
        mSmallBtnPanel.Find("bg2")!.Active = isCanOpenUssr();
        mRoot.Find("btn_smrz")!.Active = false;
        hasEnter = true;
        settleConsent();
        if (PlayerData.mCompleteTeachLevel && PlayerData.getOpenLevel(CampType.campType_Axis) == 0) excuteDelayTime(CardsTime, () =>
        {
            if (curSelectedCampIdx == campItem.campItem_none && !isExist) showTeachNormoalHand();
        });
    }

    private void showSelectCampPanel()
    {
        if (!PlayerData.hadDeleteLevelData) PlayerData.DeleteLevelSave();
        if (!PlayerData.hadTransformLevelData) PlayerData.TransformLevelSave();
        Node title = mRoot.Find("titleImg")!;
        if (hasEnter) title.Active = false;
        else
        {
            title.MoveYTo(title.Position.Y + 123, 0.3f).With(Ease.BackIn);
            title.FadeTo(0, 0.3f).OnComplete(() => title.Active = false);
        }
        mRoot.Find("tab")!.Active = false;
        mFirstCampPos = mCampList.Find("camp1")!.UseBox().Position;
        for (int i = 0; i < mCampList.Children.Count; i++) mSrcCampPos[i] = mCampList.Children[i].UseBox().Position;
        updateCampList();
        playEnterAnimation();
    }

    private void updateCampList()
    {
        for (int i = 0; i < m_items.Length; i++)
        {
            campItem item = getCampTypeFromUiItemIndex(i);
            Node card = cardOf(item);
            card.Find("play")!.Active = false;
            Button button = card.Get<Button>()!;
            button.RemoveListeners();
            button.OnClick(() =>
            {
                keySelectCurCamp(item);
                AudioManager.playAudio("click_button");
            });
            if (item == campItem.campItem_ussr) dealSpecialCampItemShow(card, !isCanOpenUssr());
            tellProgress(card, item);
        }
    }

    private static void dealSpecialCampItemShow(Node card, bool isLocked)
    {
        card.Find("lock")!.Active = isLocked;
        card.Find<Image>("picture").Grey = isLocked;
        card.Find<Text>("name").Color = isLocked ? Sandtable.Engine.Kit.Theme.Mute : Sandtable.Engine.Kit.Theme.Text;
    }

    /// <summary>How far the player has come in a campaign, or what opens it.</summary>
    private static void tellProgress(Node card, campItem item)
    {
        if (item == campItem.campItem_train)
        {
            if (PlayerData.mCompleteTeachLevel) card.Find<Text>("txt_stars").Key = "key_campTrainingDone";
            return;
        }
        Text chapter = card.Find<Text>("txt_chapter"), stars = card.Find<Text>("txt_stars");
        Node star = card.Find("star")!, bar = card.Find("bar")!;
        bool isLocked = item == campItem.campItem_ussr && !isCanOpenUssr();
        star.Active = bar.Active = !isLocked;
        if (isLocked)
        {
            List<LevelData> axis = GameConfigData.mLevelDatas[CampType.campType_Axis];
            chapter.Key = "key_ussr_camp_not_open";
            int won = axis.Take(UssrNeedsLevel + 1)
                .Count(level => Global.IsLevelPass(CampType.campType_Axis, level.mId, game_DiffcultMode.game_DiffcultMode_easy));
            stars.Content = Msg.getMsgByKey("key_missionsWon", won, UssrNeedsLevel + 1);
            stars.Node.UseBox().Position = stars.Node.UseBox().Position with { X = star.UseBox().Position.X };
            return;
        }
        var camp = (CampType)item;
        ChapterData? now = GameConfigData.ChapterDatas.GetValueOrDefault(PlayerData.SelectChapterIdDic.GetValueOrDefault(camp));
        chapter.Content = SavedBattleWords.recent() is { } saved && saved.level.mCampType == camp ? Msg.getMsgByKey("key_battleSaved", saved.name)
            : now == null ? "" : Msg.getMsgByKey("key_chapterName", now.ShowNum, now.Name);
        int got = PlayerData.getAllStarNum(camp), all = PlayerData.getMostStars(camp);
        stars.Content = Figures.outOf(got, all);
        bar.Get<Panel>()!.Share = all == 0 ? 0 : (float)got / all;
    }

    private void playEnterAnimation()
    {
        Visual mask = mRoot.Find<Visual>("mask");
        mask.Node.Active = true;
        mask.Alpha = 0;
        mask.FadeTo(1, 0.8f);
        mCampList.Active = mSmallBtnPanel.Active = true;
        mRoot.Find("heading")!.Active = true;
        for (int i = 0; i < mCampList.Children.Count; i++)
        {
            Node card = mCampList.Children[i];
            card.Active = false;
            card.Delay(i * 0.15f, () =>
            {
                card.Active = true;
                card.GetOrAdd<Group>().Alpha = 0;
                card.FadeTo(1, 0.25f);
                float y = card.Position.Y;
                card.Position -= new Vector3(0, 24, 0);
                card.MoveYTo(y, 0.25f);
            });
        }
    }

    public void keySelectCurCamp(campItem item)
    {
        if (isSelecting || cancel) return;
        if (item == campItem.campItem_Alliance)
        {
            tell("key_comingsoom");
            return;
        }
        if (item == campItem.campItem_ussr && !isCanOpenUssr())
        {
            tell("key_ussr_camp_not_open");
            return;
        }
        if (curSelectedCampIdx == item || isExist) return;
        if (curSelectedCampIdx != campItem.campItem_none) putBack(cardOf(curSelectedCampIdx));
        isSelecting = true;
        curSelectedCampIdx = item;
        showChosen(cardOf(item));
        mBtnCampStart.Node.Find<Text>("txt_offer").Content = offerOf(item);
        mSmallBtnPanel.Active = false;
        if (mTeachPanel.IsAlive()) mTeachPanel.mArrow.Active = false;
        excuteDelayTime(0.5f, () =>
        {
            mBtnCampStart.Node.Active = mBtnExitSelect.Node.Active = true;
            isSelecting = false;
            if (mTeachPanel.IsAlive()) mTeachPanel.pointFreely(mBtnCampStart.Node);
        });
        Global.OnEventTDU(item switch
        {
            campItem.campItem_ussr => "tap_enter_sl",
            campItem.campItem_Axis => "tap_enter_dj",
            _ => "tap_in_teach",
        }, "param,1");
    }
}
