namespace Sandtable.Game;

/// <summary>Asks a new player whether to play the training first.</summary>
public sealed class ui_newPlayer : BaseUI
{
    public Action? mTutorialCallback, calcelAction;

    public static ui_newPlayer? showDialog(Action tutorialCallback, Action? cancelAction, int viewId)
    {
        if (UIManager.LoadDialg(viewId) is not ui_newPlayer dialog) return null;
        (dialog.mTutorialCallback, dialog.calcelAction) = (tutorialCallback, cancelAction);
        return dialog;
    }

    public static ui_newPlayer? showView(Action tutorialCallback, int viewId)
    {
        if (UIManager.loadView(viewId) is not ui_newPlayer view) return null;
        view.mTutorialCallback = tutorialCallback;
        return view;
    }

    public override void initView(uiParam? param)
    {
        base.initView(param);
        Node root = m_Canvas!.Node.Find("Panel/bg")!;
        root.onTap("btnok", () =>
        {
            swallowTouches();
            mTutorialCallback?.Invoke();
        });
        root.onTap("btncancle", () =>
        {
            calcelAction?.Invoke();
            UIManager.DestoryView(this);
        });
    }
}
