using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// The real-name check that the law of mainland China asks for. Stands on a part of the screen that has the button. It
/// happens on this machine; of what is typed only the result is kept.
/// </summary>
public sealed class IdentityCheck : Component
{
    private const float SlideTime = 0.5f;

    private Button? mSmrzBtn;
    private Node mSmrzPanel = null!, mSmrzSuccessPanel = null!, m_shade = null!;
    private InputField m_name = null!, m_number = null!;
    private bool mIsInSmrzPanelAnima;

    /// <summary>Where the language is Chinese and real services stand behind the game; testers always see it.</summary>
    public static bool isOffered => Host.Current.IsForTesters || Language.getLanguageCode() == "zh_CN" && ServerHosts.hasAny;

    /// <summary>The screen's button opens the check, or is hidden where there is none.</summary>
    public void bind(Button button)
    {
        mSmrzBtn = button;
        mSmrzBtn.Node.Active = isOffered;
        mSmrzBtn.OnClick(keySmrz);
    }

    /// <summary>Escape closes what is open; false if nothing was.</summary>
    public bool goBack()
    {
        Node? open = mSmrzSuccessPanel.Active ? mSmrzSuccessPanel : mSmrzPanel.Active ? mSmrzPanel : null;
        open?.Find<Button>("btn_close").Click();
        return open != null;
    }

    public void keySmrz()
    {
        if (mIsInSmrzPanelAnima) return;
        AudioManager.playAudio("click_button");
        if (PlayerData.mIsHadSmrz == 0) showSmrzPanel(true);
        else tell("key_SMRZ_hadCross");
    }

    public void keyGoSmrz()
    {
        if (PlayerData.mIsHadSmrz == 1 || mIsInSmrzPanelAnima) return;
        AudioManager.playAudio("click_button");
        if (!IdentityRules.checkSmrzName(m_name.Content) || !IdentityRules.checkSfz(m_number.Content)) tell("key_SMRZ_Error");
        else if (IdentityRules.checkNonage(m_number.Content)) showSmrzNonagePanel(true);
        else
        {
            mSmrzPanel.Active = false;
            forget();
            tell("key_SMRZ_cross");
            PlayerData.mIsHadSmrz = 1;
            PlayerData.saveToFile();
        }
    }

    public void showSmrzPanel(bool isShown) => slide(mSmrzPanel, isShown, () =>
    {
        if (!isShown) forget();
    });

    public void showSmrzNonagePanel(bool isShown) => slide(mSmrzSuccessPanel, isShown, () => { });

    protected override void Awake()
    {
        m_shade = Node.Find("shade")!;
        mSmrzPanel = Node.Find("smrzPanel")!;
        mSmrzSuccessPanel = Node.Find("smrzSuccessPanel")!;
        m_name = mSmrzPanel.Find<InputField>("InputField_xm");
        m_number = mSmrzPanel.Find<InputField>("InputField_sfz");
        mSmrzPanel.Find<Button>("btn_confirm").OnClick(keyGoSmrz);
        mSmrzPanel.onTap("btn_close", () => showSmrzPanel(false), "click_off");
        mSmrzSuccessPanel.onTap("btn_close", () => showSmrzNonagePanel(false), "click_off");
    }

    protected override void Update() => m_shade.Active = mSmrzPanel.Active;

    private void forget() => m_name.Content = m_number.Content = "";

    private void tell(string key) => Node.GetAbove<BaseUI>()?.tell(key);

    /// <summary>In from above, or out there; the panel's place stays the same.</summary>
    private void slide(Node panel, bool isShown, Action done)
    {
        if (mIsInSmrzPanelAnima) return;
        mIsInSmrzPanelAnima = true;
        float height = Stage.Current.CanvasSize.Y * 2 / 3;
        Vector3 place = panel.Position;
        panel.Active = true;
        if (isShown) panel.Position += new Vector3(0, height, 0);
        panel.MoveYTo(isShown ? place.Y : place.Y + height, SlideTime).OnComplete(() =>
        {
            panel.Position = place;
            panel.Active = isShown;
            mIsInSmrzPanelAnima = false;
            done();
        });
    }
}
