namespace Sandtable.Game;

/// <summary>A field for gift codes, and the way to the maker's pages.</summary>
public sealed class ui_socialentrance : BaseUI
{
    /// <summary>Medals for each class of reward that the service knows.</summary>
    private static readonly Dictionary<int, int> m_medals = new() { [3] = 10, [4] = 200, [5] = 500, [6] = 1000, [7] = 2000, [8] = 100 };

    private static readonly string[] m_aboutPages = ["rule", "news", "txt_reward", "pages"];
    private const float LowHeight = 240;

    private InputField m_input = null!;
    private CodeDesk m_desk = null!;

    public static ui_socialentrance? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_socialentrance;

    public override void initView(uiParam? param)
    {
        Node root = Node.Find("Canvas/Panel/bg")!;
        m_desk = new CodeDesk(this, m_medals) { closeEvent = param?.GetObjectValue<Action>("closeEvent") };
        m_input = root.Find<InputField>("InputText");
        m_input.Hint = Msg.getMsgByKey("key_giftcode_tups");
        wireClose(root);
        root.onTap("btn_confirm", () => getGift(m_input.Content.Trim()));
        m_input.Confirmed += root.Find<Button>("btn_confirm").Click;
        page(root, "pages/btn_facebook", "page", "tap_jump_fb");
        page(root, "pages/btn_instagram", "pictures", "tap_jump_ins");
        page(root, "pages/btn_site", "site", "tap_jump_site");
        page(root, "pages/btn_group", "group", "shequn_qq_tap", isForChina: true);
        if (root.Find("pages")!.Children.Any(button => button.Active)) showReward(root);
        else
        {
            foreach (string part in m_aboutPages) root.Find(part)!.Active = false;
            root.UseBox().Size = root.UseBox().Size with { Y = LowHeight };
        }
        SocialReward.see();
        fadeIn(0.2f);
    }

    /// <summary>It waits for a code: what is typed goes there at once.</summary>
    protected override void Start()
    {
        base.Start();
        m_input.Enter();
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
        else m_desk.redeem(code);
    }

    public static GiftCodeInfo? MatchGiftCode(string code) => GameConfigData.mGiftCodeData.Values.FirstOrDefault(one => one.mCode == code && one.mIsOpen);

    private void redeem(GiftCodeInfo gift)
    {
        PlayerData.GetGiftCode(gift.mId);
        m_input.Content = "";
        Gift.give(gift.mRewardTypes.Select((type, i) => ((RewardType)type, gift.mRewardIds[i].ToString(), gift.mRewardNums[i])));
    }

    /// <summary>One visit a day is paid, whichever page it is: the dot stands at the sentence that says so.</summary>
    private static void showReward(Node root) => root.Find("txt_reward")!.Active = SocialReward.isWaiting;

    private void page(Node root, string button, string service, string report, bool isForChina = false)
    {
        root.Find(button)!.Active = Global.isChina() == isForChina && mobileMethd.hasPage(service);
        root.onTap(button, () =>
        {
            Global.OnEventTDU(report, "param,1");
            SocialPages.follow(service, counts: service is "page" or "group");
            showReward(root);
        });
    }
}
