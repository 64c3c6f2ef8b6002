namespace Sandtable.Game;

/// <summary>An invitation to the players' group, with a few medals for whoever joins.</summary>
public sealed class GiftCodeView : BaseUI
{
    public static GiftCodeView? showDialog(int viewId) => UIManager.LoadDialg(viewId) as GiftCodeView;

    public override void initView(uiParam? param)
    {
        Node root = Node.Find("Canvas/Panel/bg")!;
        root.Find("txt_reward")!.Active = !PlayerData.m_hasOpenQQ;
        root.Find<Button>("btn_qq").OnClick(QQOnClick);
        wireClose(root);
        fadeIn(0.2f);
    }

    public void QQOnClick()
    {
        AudioManager.playAudio("click_button");
        UIManager.DestoryView(this);
        SocialPages.open("group");
        if (PlayerData.m_hasOpenQQ) return;
        PlayerData.m_hasOpenQQ = true;
        PlayerData.Medal += Global.FB_MEDAL_NUM;
        PlayerData.saveToFile();
        MsgDialog.inform(Msg.getMsgByKey("key_getMedal", Global.FB_MEDAL_NUM));
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
    }
}
