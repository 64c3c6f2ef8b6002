namespace Sandtable.Game;

/// <summary>After 25 taps on a hidden place, the last problems of the battle can be read.</summary>
public sealed partial class GameUI
{
    private const int TapsForLog = 25, LogLines = 50;

    public int mClickForTestCount;
    public bool mIsShowLogView;

    private void wireLog()
    {
        Global.mIsOpenInLevelTextLog = false;
        mViewRoot.Find<Button>("UI_LiftTop/UI_map/btnLog").OnClick(keyLog);
        MyEvent.AddListener<string>(MyEventId.NotifyInLevelExceptLog, showExceptLog);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        MyEvent.RemoveListener<string>(MyEventId.NotifyInLevelExceptLog, showExceptLog);
    }

    public void showExceptLog(string log)
    {
        Node view = mViewRoot.Find("ScrollViewLog")!, content = view.Find("Viewport/Content")!;
        Node line;
        if (content.Children.Count >= LogLines)
        {
            line = content.Children[0];
            line.SetParent(null);
            line.SetParent(content);
        }
        else line = Templates.Make("Prefabs/uiPrefab/battle/logLine", content)!;
        DateTime now = Clock.Now;
        line.Get<Text>()!.Content = $"{now.Hour}:{now.Minute}:{now.Second} {log}";
    }

    private void keyLog()
    {
        if (Global.mIsOpenInLevelTextLog) mViewRoot.Find("ScrollViewLog")!.Active = mIsShowLogView = !mIsShowLogView;
        else if (++mClickForTestCount >= TapsForLog) Global.mIsOpenInLevelTextLog = true;
    }
}
