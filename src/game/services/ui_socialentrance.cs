namespace Sandtable.Game;

/// <summary>A field for gift codes, and the way to the news.</summary>
public sealed class ui_socialentrance : BaseUI
{
    /// <summary>Medals for each class of reward that the service knows.</summary>
    private static readonly Dictionary<int, int> m_medals = new() { [3] = 10, [4] = 200, [5] = 500, [6] = 1000, [7] = 2000, [8] = 100 };

    private Node m_root = null!;
    private InputField m_input = null!;
    private bool mRequestData;
    private event Action? closeEvent;

    public static ui_socialentrance? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_socialentrance;

    public override void initView(uiParam? param)
    {
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_input = m_root.Find<InputField>("InputText");
        m_input.Hint = Msg.getMsgByKey("key_giftcode_tups");
        if (param?.haskey("closeEvent") == true) closeEvent += param.GetObjectValue<Action>("closeEvent");
        m_root.Find<Button>("btn_close").OnClick(() =>
        {
            AudioManager.playAudio("click_off");
            UIManager.DestoryView(this);
        });
        m_root.Find<Button>("btn_confirm").OnClick(() =>
        {
            AudioManager.playAudio("click_button");
            getGift(m_input.Content.Trim());
        });
        m_root.Find<Panel>("btn_facebook").Marked = SocialReward.isWaiting;
        m_root.Find<Button>("btn_facebook").OnClick(openNews);
        fadeIn(0.2f);
    }

    /// <summary>The service counts a code as spent when it answers: the answer is waited for.</summary>
    public override void keyBack()
    {
        if (!mobileMethd.isBusy) base.keyBack();
    }

    /// <summary>Codes of the game itself come first; the service is asked about all others.</summary>
    public void getGift(string code)
    {
        if (MatchGiftCode(code) is { } gift && PlayerData.GetGiftCodeCount(gift.mId) < gift.mTimeLimit) redeem(gift);
        else if (code == "") refuse();
        else if (!mRequestData)
        {
            mRequestData = true;
            mobileMethd.showProgress(Msg.getMsgByKey("key_loading"), this);
            StartRoutine(CodeRequest.ask(code, activeCodeBack));
        }
    }

    public static GiftCodeInfo? MatchGiftCode(string code) => GameConfigData.mGiftCodeData.Values.FirstOrDefault(one => one.mCode == code && one.mIsOpen);

    private void redeem(GiftCodeInfo gift)
    {
        PlayerData.GetGiftCode(gift.mId);
        m_input.Content = "";
        Gift.give(gift.mRewardTypes.Select((type, i) => ((RewardType)type, gift.mRewardIds[i].ToString(), gift.mRewardNums[i])));
    }

    private void activeCodeBack(int? kind)
    {
        mobileMethd.DisProgress();
        mRequestData = false;
        if (kind == null || !m_medals.TryGetValue(kind.Value, out int medals))
        {
            refuse();
            return;
        }
        Global.OnEventTDU("tap_into_duihuanma", "param,1");
        PlayerData.Medal += medals;
        PlayerData.saveToFile();
        closeEvent?.Invoke();
        UIManager.DestoryView(this);
        MsgDialog dialog = MsgDialog.showDialog();
        (dialog.m_dialogType, dialog.m_showMessage) = (DialogType.Check, Msg.getMsgByKey("key_getMedal", medals));
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
    }

    private void refuse() => ShowToast(Msg.getMsgByKey("key_trs_inputcode"), showInTop: true);

    /// <summary>The maker's page if the settings name one, else the notice board.</summary>
    private void openNews()
    {
        AudioManager.playAudio("click_button");
        Global.OnEventTDU("tap_jump_fb", "param,1");
        UIManager.DestoryView(this);
        if (ServerHosts.has("page")) mobileMethd.openWeb(ServerHosts.of("page"));
        else UIManager.LoadDialg(View_Id.ui_notice);
        PlayerData.UpdateTaskProgress([PlayerData.task_followed]);
        PlayerData.saveToFile();
        SocialReward.take();
    }
}
