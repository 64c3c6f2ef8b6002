using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>What the user has: materials, population, messages, and medals that cure special troops.</summary>
public sealed partial class GameUI
{
    private static readonly string[] m_stocks = ["UI_Gold", "UI_Wood", "UI_Iron", "UI_Point"];
    private static readonly (string node, string text)[] m_figures =
        [("Money", "key_aboutMoney"), ("Oil", "key_aboutOil"), ("Steel", "key_aboutSteel"), ("Round", "key_aboutRound"), ("Places", "key_aboutPlaces")];

    public int mTmpMoney, mTmpOil, mTmpSteel; // gained since the turn's banner
    public int[] tempAddNum = [0, 0, 0];
    public GameTaskData gameTaskdata;

    private bool hasResourceTask => gameTaskdata.m_taskType == (int)GameMianTask.GameMianTask_resourceReachToNum;

    /// <summary>A click on a figure of the top bar says what it is.</summary>
    private void wireTopBar()
    {
        foreach ((string node, string text) in m_figures)
            mViewRoot.Find<Button>("UI_TopPart/about " + node).OnClick(() =>
            {
                foreach ((_, string other) in m_figures) dropToast(Msg.getMsgByKey(other));
                showMessage(Msg.getMsgByKey(text));
            });
    }

    public void flushMaterial(int[] mts)
    {
        for (int i = 0; i < m_stocks.Length; i++) stock(i).Find<Text>("txt_Number").Content = Figures.number(mts[i]);
        if (mExitTurnBtn.Node.Active) flushUnControlNum();
    }

    public void showAddResAnima(int[] addMaterials)
    {
        mTmpMoney += addMaterials[0];
        mTmpOil += addMaterials[1];
        mTmpSteel += addMaterials[2];
        tempAddNum = [mTmpMoney, mTmpOil, mTmpSteel];
        addNumAnim();
    }

    public void addNumAnim()
    {
        stock(3).Find<Text>("txt_addNum").Content = "";
        for (int i = 0; i < 3; i++) txtAnim(stock(i).Find("txt_addNum")!, tempAddNum[i]);
    }

    public void txtAnim(Node txtTrans, int targetNum)
    {
        Text text = txtTrans.Get<Text>()!;
        txtTrans.StopTweens();
        (text.Content, text.Alpha) = ("+" + Figures.number(targetNum), 1);
        txtTrans.Delay(0.5f, () =>
        {
            mBoardLogic.flushMaterial();
            text.FadeTo(0, 2);
        });
    }

    public void updatePopulationUI(int used, int most) => mViewRoot.Find<Text>("UI_TopPart/UI_Population/txt_num").Content = $"{used}/{most}";

    /// <summary>Over an open panel; else below the top bar, or as little further down as needed to hide nobody.</summary>
    protected override (float rest, float rise) toastPlace(float height, Vector2 size)
    {
        const float OverPanels = 36, Highest = 88, Rise = 30;
        return isCovered ? (height / 2 - OverPanels, 0) : (height / 2 - openPlace(Highest, size), Rise);
    }

    protected override float nextToastPlace(float height, float first, Vector2 size) => isCovered ? first : height / 2 - openPlace(height / 2 - first, size);

    /// <summary>The highest place from there on, from the upper edge, where a toast hides fewest.</summary>
    private float openPlace(float highest, Vector2 size)
    {
        const float Lowest = 340, Step = 12;
        float[] places = [highest, .. Enumerable.Range(1, 20).Select(i => highest + i * Step).Where(static place => place < Lowest)];
        return places.MinBy(place => crowdBelow(SKRect.Create((Stage.CanvasSize.X - size.X) / 2, place - size.Y / 2, size.X, size.Y)));
    }

    /// <summary>Most of these give a reason, and the eye is elsewhere on the board.</summary>
    /// <remarks>What comes while the round's report, a story or a dialog lies over it waits.</remarks>
    public void showMessage(string str)
    {
        if (!IsFocusView || mTrunPanel.Active || GameEventManager.isEventActive()) m_news.Enqueue(str);
        else ShowToast(str, longer: 1);
    }

    public bool isShowMedalCureBtn() => TroopCure.isOffered(mBoardLogic);

    public void setMedalCureBtnVisible(bool visible)
    {
        mBtnMedalCure.Node.Active = visible;
        if (visible) showMedalCurePropCount();
    }

    public void showMedalCurePropCount()
    {
        int held = TroopCure.held(mBoardLogic);
        mBtnMedalCure.Node.Find<Text>("txt_prop_count").Content = held > 0 ? held.ToString() : "";
        mBtnMedalCure.Node.Find("img_hd")!.Active = held > 0;
    }

    public void keyMedalCure()
    {
        AudioManager.playAudio("click_button");
        if (TroopCure.held(mBoardLogic) > 0)
        {
            showMedalCureFlag();
            return;
        }
        Price price = TroopDeals.cure().price;
        MsgDialog dialog = MsgDialog.showDialog();
        dialog.m_showMessage = Msg.getMsgByKey("key_MedalCureBuyTips", TroopCure.left(mBoardLogic), price.words, OrderWords.useOfCure(mBoardLogic));
        dialog.m_dialogType = DialogType.ChooseChangePos;
        dialog.m_ClickYes = price.isAffordable ? buyCure : openMiniShop;
    }

    public void showMedalCureFlag()
    {
        List<PiecesLogic> wounded = TroopCure.patients(mBoardLogic);
        if (wounded.Count == 0)
        {
            showMessage(Msg.getMsgByKey("key_MedalCureNotNeed"));
            return;
        }
        mBoardLogic.mCurSelectedTile?.tileUnSelected();
        unselectMainSkill();
        disCmdPanel();
        foreach (PiecesLogic unit in wounded) unit.showMedalCureFlagTile(unit.mBoardTileLogic!, ConstantData.m_addHpWithMedalProp, cureWithMedals);
        mBoardLogic.mIsPrepareMedalCure = true;
        mBoardLogic.mShow.bringIntoSight(wounded[0].Node.Position);
        setBackBtnVisiable(true);
    }

    private void buyCure()
    {
        if (TroopDeals.cure().close()) showMedalCurePropCount();
    }

    /// <summary>The small shop over a battle, for medals.</summary>
    internal static void openMiniShop()
    {
        Global.IsCostCashInSettment = true;
        UIManager.LoadDialg(View_Id.ui_LittleShop, new uiParam().PutIntValue("Lacktype", 1));
    }

    private void cureWithMedals(PiecesLogic unit, BoardTileLogic tile)
    {
        if (tile.getTopPieces() is not { } troop) return;
        troop.showToastText(" +" + (int)TroopCure.carryOut(troop), 0, 1, 0, 1, 0, 1, "UI/common/battle/battle_supply_hp");
        mBoardLogic.mShow.healed(troop);
        mBoardLogic.clearTroopMedalCureFlag();
        setBackBtnVisiable(false);
        mBoardLogic.reselectCurrentTile();
        setMedalCureBtnVisible(isShowMedalCureBtn());
    }

    private Node stock(int material) => mViewRoot.Find("UI_TopPart/" + m_stocks[material])!;

    /// <summary>Where the mission is to gather materials, the top bar says how much of each.</summary>
    private void findResourceTask()
    {
        GameTaskData[] tasks = mBoardLogic.mBoardData.m_GameTask ?? [];
        gameTaskdata = Array.Find(tasks, task => task.m_taskType == (int)GameMianTask.GameMianTask_resourceReachToNum);
        if (!hasResourceTask) return;
        int[] wanted = [gameTaskdata.mGoldResource, gameTaskdata.mOilResource, gameTaskdata.mIronResource];
        for (int i = 0; i < 3; i++)
        {
            Text mark = stock(i).Find<Text>("txt_addUpNum");
            mark.Node.Active = true;
            mark.Content = "/" + Figures.number(wanted[i]);
        }
    }

    private void colorResourceTask()
    {
        if (!hasResourceTask) return;
        int[] wanted = [gameTaskdata.mGoldResource, gameTaskdata.mOilResource, gameTaskdata.mIronResource];
        for (int i = 0; i < 3; i++)
            stock(i).Find<Text>("txt_addUpNum").Color = mBoardLogic.getMaterialNum((materials)i) >= wanted[i] ? new SKColor(0, 255, 0) : new SKColor(255, 0, 0);
    }
}
