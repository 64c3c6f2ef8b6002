using SkiaSharp;

namespace Sandtable.Game;

/// <summary>What the user has: materials and population.</summary>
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
