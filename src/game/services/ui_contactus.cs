using System.Numerics;

namespace Sandtable.Game;

/// <summary>The ways to reach the maker. The first visit is thanked for with medals.</summary>
public sealed class ui_contactus : BaseUI
{
    private const int Thanks = 50;
    /// <summary>What the dialog grows by for each page, and for the field of the code.</summary>
    private const float RowHeight = 64, CodeHeight = 108;
    /// <summary>Medals for each class of reward that the service knows; other screens pay others.</summary>
    private static readonly Dictionary<int, int> m_medals = new() { [3] = 20, [4] = 50, [5] = 100, [6] = 500, [7] = 3000 };

    private Node m_root = null!;

    private static string[] pages => Global.isChina() ? ["group", "forum"] : ["page", "pictures", "site"];

    public static bool hasAnyPage => pages.Any(mobileMethd.hasPage);

    public static ui_contactus? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_contactus;

    public override void initView(uiParam? param)
    {
        m_root = Node.Find("Canvas/Panel/bg")!;
        wireClose(m_root);
        bool isChina = Global.isChina();
        m_root.Find("mPanelContactUs_zh")!.Active = isChina;
        m_root.Find("mPanelContactUs_en")!.Active = !isChina;
        m_root.UseBox().Size += new Vector2(0, pages.Count(mobileMethd.hasPage) * RowHeight + (isChina ? 0 : CodeHeight));
        link("mPanelContactUs_zh/offQQ", "group", () => thank(ref PlayerData.m_hasOpenQQ, "mPanelContactUs_zh/offQQ"));
        link("mPanelContactUs_zh/offTieBa", "forum");
        link("mPanelContactUs_en/pages/mFacebook", "page", () => thank(ref PlayerData.m_hasOpenFB, "mPanelContactUs_en/pages/mFacebook"));
        link("mPanelContactUs_en/pages/mInstagram", "pictures");
        link("mPanelContactUs_en/pages/mWebsite", "site");
        m_root.Find("mPanelContactUs_zh/offQQ/madelIcon")!.Active = !PlayerData.m_hasOpenQQ;
        m_root.Find("mPanelContactUs_en/pages/mFacebook/madelIcon")!.Active = !PlayerData.m_hasOpenFB;
        wireCode();
        fadeIn(0.2f);
    }

    /// <summary>The service counts a code as spent when it answers: the answer is waited for.</summary>
    public override void keyBack()
    {
        if (!mobileMethd.isBusy) base.keyBack();
    }

    private void wireCode()
    {
        CodeDesk desk = new(this, m_medals);
        InputField input = m_root.Find<InputField>("mPanelContactUs_en/InputField");
        input.Hint = Msg.getMsgByKey("key_giftcode_tups");
        m_root.onTap("mPanelContactUs_en/confirmbtn", () => desk.redeem(input.Content.Trim()));
    }

    /// <summary>A page without an address has no row.</summary>
    private void link(string path, string service, Action? visited = null)
    {
        m_root.Find(path)!.Active = mobileMethd.hasPage(service);
        m_root.onTap(path + "/btn", () =>
        {
            SocialPages.open(service);
            visited?.Invoke();
        });
    }

    private void thank(ref bool isTaken, string path)
    {
        if (!isTaken)
        {
            isTaken = true;
            m_root.Find(path + "/madelIcon")!.Active = false;
            Gift.give((RewardType.TYPE_MEDAL, "-1", Thanks));
        }
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REDDOT);
    }
}
