using System.Numerics;

namespace Sandtable.Game;

/// <summary>The chosen campaign, and the way into it.</summary>
public sealed partial class ui_campSelect
{
    private Node cardOf(campItem item) => mCampList.Children.First(one => one.Name == "camp" + (getUiItemIndexFromUiCampType(item) + 1));

    /// <summary>What awaits the player behind the start button.</summary>
    private static string offerOf(campItem item)
    {
        if (item == campItem.campItem_train) return Msg.getMsgByKey("key_offerTraining");
        int missions = GameConfigData.mLevelDatas[(CampType)item].Count(level => !level.isEvent);
        return item == campItem.campItem_ussr ? Msg.getMsgByKey("key_offerUssr", missions) : Msg.getMsgByKey("key_offerAxis", missions);
    }

    /// <summary>The chosen card rises where it stands; the others step back.</summary>
    private void showChosen(Node card)
    {
        card.Index = mCampList.Children.Count - 1;
        card.SlideTo(mSrcCampPos[nameIndex(card)] + new Vector2(0, 16), 0.3f);
        Node play = card.Find("play")!;
        play.Active = true;
        play.GetOrAdd<Group>().Alpha = 0;
        play.FadeTo(1, 0.4f);
        foreach (Node other in mCampList.Children)
            other.Find<Visual>("shade").FadeTo(other == card ? 0 : 0.75f, 0.3f);
    }

    private void putBack(Node card)
    {
        card.Find("play")!.Active = false;
        card.SlideTo(mSrcCampPos[nameIndex(card)], 0.3f);
        foreach (Node other in mCampList.Children) other.Find<Visual>("shade").FadeTo(0, 0.3f);
    }

    /// <summary>Cards change their order when one is drawn above the others; their names stay.</summary>
    private static int nameIndex(Node card) => card.Name[^1] - '1';

    public void keyCancelSelectCamp()
    {
        if (cancel || curSelectedCampIdx == campItem.campItem_none) return;
        AudioManager.playAudio("click_off");
        cancel = true;
        mBtnCampStart.Node.Active = mBtnExitSelect.Node.Active = false;
        mSmallBtnPanel.Active = true;
        endPointer();
        putBack(cardOf(curSelectedCampIdx));
        excuteDelayTime(0.4f, () =>
        {
            cancel = false;
            curSelectedCampIdx = campItem.campItem_none;
        });
    }

    public void keyStart()
    {
        if (curSelectedCampIdx == campItem.campItem_none || cancel) return;
        AudioManager.playAudio("click_button");
        mBtnCampStart.Node.Active = mBtnExitSelect.Node.Active = false;
        keyJumpToBigMap(curSelectedCampIdx);
    }

    private void keyJumpToBigMap(campItem item, uiParam? jump = null)
    {
        if (isExist) return;
        isExist = true;
        report(item, "tap_start");
        endPointer();
        playExistAnimation(() =>
        {
            setCamp(item);
            playCampVideo(() => arrive(item, jump));
        });
    }

    private void endPointer()
    {
        if (mTeachPanel.IsAlive()) mTeachPanel.Node.Destroy();
    }

    private static void setCamp(campItem item)
    {
        if (item == campItem.campItem_train)
        {
            Global.m_curSelectCamp = CampType.campType_teach;
            return;
        }
        Global.chooseCamp((CampType)item);
        Global.m_diffMode = PlayerData.SelectDiffModeDic[Global.m_curSelectCamp];
        Global.ChapterId = PlayerData.SelectChapterIdDic[Global.m_curSelectCamp];
    }

    private void arrive(campItem item, uiParam? jump)
    {
        ref bool isToldBefore = ref PlayerData.isPlayedCampAnim[item switch { campItem.campItem_ussr => 0, campItem.campItem_Axis => 1, _ => 2 }];
        // The hand may still be on its way to the film's "Skip".
        float deaf = isToldBefore ? 0.4f : 1.5f;
        isToldBefore = true;
        report(item, "tap_in");
        if (item == campItem.campItem_train) keyToTutorial();
        else UIManager.loadViewWithFade((int)View_Id.bigMap, (int)View_Id.ui_opening, this, 0, jump, deaf);
    }

    private static void report(campItem item, string step) => Global.OnEventTDU(item switch
    {
        campItem.campItem_ussr => step + "_sl",
        campItem.campItem_Axis => step + "_dj",
        _ => "tap_in_teach",
    }, "param,1");

    private void playExistAnimation(Action done)
    {
        Tween? last = null;
        foreach (Node card in mCampList.Children.OrderBy(card => card.UseBox().Position.X))
        {
            float delay = (int)((card.UseBox().Position.X - mFirstCampPos.X) / 150) * 0.1f;
            card.Find("play")!.Active = false;
            card.FadeTo(0, 0.3f).After(delay);
            last = card.MoveXTo(card.Position.X - 150, 0.3f).After(delay);
        }
        mRoot.Find("heading")!.FadeTo(0, 0.3f);
        last?.OnComplete(done);
    }

    /// <summary>Whoever opened this screen may ask it to go on to a level at once.</summary>
    private void JumpLevel()
    {
        if (m_paramSession is not { } asked) return;
        int camp = asked.GetIntValue("jumplevelcamp", 0), level = asked.GetIntValue("jumplevel", 0);
        if (camp == -1) return;
        isExist = false;
        if (camp is 1 or 2)
            keyJumpToBigMap(camp == 1 ? campItem.campItem_Axis : campItem.campItem_ussr,
                new uiParam().PutIntValue("jumplevel", level).PutIntValue("jumplevelcamp", camp));
    }

    private void keyToTutorial()
    {
        AudioManager.playAudio("click_button");
        EnterTeachLoadingScene();
    }

    private void EnterTeachLoadingScene()
    {
        Global.mIsLoadLevelRecord = false;
        Global.m_curSelectCamp = CampType.campType_teach;
        Global.m_diffMode = PlayerData.SelectDiffModeDic[CampType.campType_teach];
        Global.ChapterId = PlayerData.SelectChapterIdDic[CampType.campType_teach];
        Global.curFightLevelId = 0;
        PlayerData.ClearWeather();
        swallowTouches();
        fadeOut(0.5f);
        excuteDelayTime(0.5f, () => Stage.Current.LoadScene("LoadingScene"));
    }

    private void showWithLanguage()
    {
        if (mCampList.Active) updateCampList();
    }
}
