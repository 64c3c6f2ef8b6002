namespace Sandtable.Game;

/// <summary>Do you like the game? A yes leads to the rating, a no to where it can be said why.</summary>
public sealed class ui_preEvalution : BaseUI
{
    private const int Thanks = 20;

    private Node m_root = null!;

    public static ui_preEvalution? showDialog(uiParam? param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_preEvalution;

    public override void initView(uiParam? param)
    {
        RatingQuestion.note();
        m_root = Node.Find("Canvas/Panel/bg")!;
        Action? closeAction = param?.GetObjectValue<Action>("CloseAction");
        m_root.onTap("isLikePanel/btn_ok", () =>
        {
            addExitListener(_ => closeAction?.Invoke());
            UIManager.DestoryView(this);
        });
        m_root.onTap("isLikePanel/btn_no", dislike);
        feedback("btn_qq", "group", Global.isChina(), () => SocialPages.open("group"));
        feedback("btn_facebook", "page", !Global.isChina(), () => SocialPages.open("page"));
        feedback("btn_gmail", "mail", true, SocialPages.write);
        wireClose(m_root, "btn_close", () =>
        {
            if (m_root.Find("toURLPanel")!.Active) PlayerData.m_hasClickCommentNow = true;
            PlayerData.saveToFile();
        });
        fadeIn(0.2f);
    }

    private void dislike()
    {
        PlayerData.m_hasClickNeverCom = true;
        PlayerData.saveToFile();
        Preferences.Set("m_hasClickCommentNow", 1);
        Preferences.Save();
        if (!SocialPages.isAnyoneListening)
        {
            UIManager.DestoryView(this);
            return;
        }
        m_root.Find("isLikePanel")!.Active = false;
        m_root.Find("toURLPanel")!.Active = true;
        m_root.Find<Text>("toURLPanel/txt_reward").Node.Active = !PlayerData.m_hasClickCommentNow;
    }

    private void feedback(string button, string service, bool isShown, Action open)
    {
        m_root.Find("toURLPanel/" + button)!.Active = isShown && mobileMethd.hasPage(service);
        m_root.onTap("toURLPanel/" + button, () =>
        {
            UIManager.DestoryView(this);
            open();
            thank();
        });
    }

    private static void thank()
    {
        if (PlayerData.m_hasClickCommentNow) return;
        PlayerData.m_hasClickCommentNow = true;
        Gift.give((RewardType.TYPE_MEDAL, "-1", Thanks));
    }
}
