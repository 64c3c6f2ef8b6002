using Theme = Sandtable.Engine.Kit.Theme;

namespace Sandtable.Game;

public enum TaskState { open, done, claimed }

/// <summary>A task on the panels of the first week, of the day and of the season: how far it is, and the button that pays it.</summary>
internal sealed class TaskRow
{
    public readonly Node node;
    private readonly Button m_get;
    /// <summary>The button of a task that is not done yet still answers a tap.</summary>
    public bool answersWhileOpen = true;

    public TaskRow(Node parent, string template, string text, Action<TaskRow> click)
    {
        node = Templates.Make(template, parent)!;
        node.Find<Text>("txt_des").Content = text;
        m_get = node.Find<Button>("btn_get");
        m_get.OnClick(() => click(this));
    }

    public void showReward(RewardType type, string id, int count)
    {
        node.Find<Image>("Iconbg/img_Icon").Picture = RewardShow.picture(type, id, count);
        node.Find<Panel>("Iconbg").Tint = RewardShow.clothOf(type);
        RewardShow.showSign(node.Find<Panel>("img_reward"), type);
        node.Find<Text>("txt_rewardNum").Content = RewardShow.name(type, id, count);
    }

    public void showProgress(int value, int target, TaskState state)
    {
        value = Math.Min(value, target);
        Panel bar = node.Find<Panel>("img_progressbarbg");
        bar.Share = target > 0 ? (float)value / target : 1;
        bar.Tint = state switch { TaskState.open => Theme.Amber, TaskState.done => Theme.Good, _ => Theme.Mute };
        node.Find<Text>("txt_progress").Content = Figures.outOf(value, target);
        bool isClaimed = state == TaskState.claimed;
        Panel button = m_get.Get<Panel>()!;
        button.Style = state == TaskState.done ? "primary" : "quiet";
        button.Key = isClaimed ? "key_Completed" : "key_GetTask";
        button.Icon = isClaimed ? "check-mark" : "";
        m_get.Interactable = state == TaskState.done || state == TaskState.open && answersWhileOpen;
        node.Find<Panel>("card").State = isClaimed ? "disabled" : "";
        node.Find<Text>("txt_des").Color = isClaimed ? Theme.Mute : Theme.Text;
        if (node.Find("Iconbg/img_Icon")?.Get<Image>() is { } picture) picture.Grey = isClaimed;
    }
}
