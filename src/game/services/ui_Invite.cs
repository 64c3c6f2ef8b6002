namespace Sandtable.Game;

/// <summary>The player's invitation code, a field for a friend's, and what both bring.</summary>
public sealed partial class ui_Invite : BaseUI
{
    private const string NoCode = "null";
    private const int CodeLength = 6, FriendsMedals = 80;

    private Node m_root = null!;

    private static bool hasCode => PlayerData.mMyInviteCode != NoCode;

    public static ui_Invite? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_Invite;

    public override void initView(uiParam? param)
    {
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_root.Find<InputField>("InputField").Limit = CodeLength;
        m_root.Find("txt_local")!.Active = !ServerHosts.has("invites");
        m_root.Find<Text>("txt_local").Content = Msg.getMsgByKey("key_inviteLocal", StandInAnswers.FriendsCode);
        m_root.onTap("btn_exit", () => UIManager.DestoryView(this));
        m_root.onTap("btn_invite", keyInvite);
        m_root.onTap("txt_mycode", () =>
        {
            if (!hasCode) return;
            mobileMethd.copyTextToClipboar(PlayerData.mMyInviteCode);
            tell("key_copysuccess");
        });
        for (int i = 0; i < Invitations.rewards.Length; i++)
        {
            inviteReward tier = Invitations.rewards[i];
            m_root.Find("Content")!.Children[i].Find<Button>("btn").OnClick(() => keyGetReward(tier));
        }
        flush();
        if (hasCode) askFriends();
        else ask(["action", "requestCode", "Platom", "android", "game", Account.Game], onRequestCodeCallback);
        fadeIn(0.2f);
    }

    private void flush()
    {
        m_root.Find<Text>("txt_mycode/Text").Content = hasCode ? PlayerData.mMyInviteCode : "...";
        m_root.Find("copytip")!.Active = hasCode;
        int friends = Invitations.friends;
        m_root.Find<Text>("txt_NUM").Content = Msg.getMsgByKey(friends == 1 ? "key_SuccessInvite" : "key_SuccessInvites", friends);
        m_root.Find<Button>("btn_invite").Interactable = hasCode && !PlayerData.mInviteAccepted;
        m_root.Find<Panel>("btn_invite").Key = PlayerData.mInviteAccepted ? "Key_FINSHED" : "key_accept";
        for (int i = 0; i < Invitations.rewards.Length; i++)
        {
            inviteReward tier = Invitations.rewards[i];
            Node row = m_root.Find("Content")!.Children[i];
            bool isTaken = PlayerData.isGetInviteReward(tier.id), isWaiting = Invitations.isWaiting(tier);
            row.Find<Text>("txt_num").Content = Figures.times(tier.rewardNum);
            row.Find<Text>("Text").Content = Msg.getMsgByKey("key_inviteGoal", tier.needNum);
            row.Find<Button>("btn").Interactable = isWaiting;
            Panel face = row.Find<Panel>("btn");
            face.Style = isWaiting ? "primary" : "quiet";
            if (isTaken || isWaiting) face.Key = isTaken ? "Key_FINSHED" : "key_Receive";
            else face.Caption = Figures.outOf(friends, tier.needNum);
        }
    }

    private void keyGetReward(inviteReward tier)
    {
        if (!Invitations.isWaiting(tier)) return;
        AudioManager.playAudio("click_button");
        PlayerData.addReceivedInviteReward(tier.id);
        give([(tier.rewardType, "-1", tier.rewardNum)]);
        Global.OnEventTDU("invite_player" + tier.id, "param,1");
    }

    private void give(List<(RewardType, string, int)> rewards)
    {
        flush();
        Gift.give(rewards);
    }
}
