namespace Sandtable.Game;

/// <summary>After a low rating: what was missing? It leads to where the maker listens.</summary>
public sealed class UI_EvaluationMsg : BaseUI
{
    public static UI_EvaluationMsg? showDialog(uiParam? param, int viewId) => UIManager.LoadDialg(viewId, param) as UI_EvaluationMsg;

    public override void initView(uiParam? param)
    {
        Node root = Node.Find("Canvas/Panel/bg")!;
        root.Find<Button>("btnok").OnClick(() =>
        {
            AudioManager.playAudio("click_button");
            PlayerData.hasToRate = true;
            PlayerData.saveToFile();
            Feedback.open(this);
        });
        root.Find<Button>("btncancle").OnClick(() =>
        {
            AudioManager.playAudio("click_off");
            PlayerData.hasToRate = false;
            UIManager.DestoryView(this);
        });
        fadeIn(0.2f);
    }
}
