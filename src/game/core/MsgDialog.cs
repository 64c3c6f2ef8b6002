using System.Numerics;

namespace Sandtable.Game;

/// <summary>Which buttons a <see cref="MsgDialog"/> has, and what they do.</summary>
public enum DialogType
{
    No = -1,
    /// <summary>One button: ok.</summary>
    Check = 0,
    /// <summary>Left ok, right yes.</summary>
    Choose = 1,
    /// <summary>Left yes, right ok.</summary>
    ChooseChangePos = 2,
    /// <summary>The same, with a button that closes.</summary>
    ChooseCanClose = 3,
}

/// <summary>
/// A message with one or two buttons. Whoever opens it sets the message, the type and what the buttons do. One of them
/// is heard, once.
/// </summary>
public partial class MsgDialog : BaseUI
{
    private const float Motion = 0.3f;

    public Action? m_ClickYes, m_ClickOk, m_ClickClose;
    public string? m_showMessage;
    public DialogType m_dialogType = DialogType.No;
    /// <summary>Shows money or medals over the message.</summary>
    public RewardType m_rewardType;

    public Text m_Text = null!;
    /// <summary>The labels of the buttons: set their keys.</summary>
    public Panel m_lefttext = null!, m_righttext = null!;
    public Button m_btnOk = null!, m_btnCancle = null!, m_btnclose = null!, m_AgreeBtn = null!, m_RefuseBtn = null!;
    public Node m_bg = null!, img_xunzhang = null!;
    public Image m_imgIcon = null!;
    private Node m_compensateTrans = null!, m_PermissionTrans = null!;
    private bool m_hasChosen;

    public static MsgDialog showDialog(int viewid = (int)View_Id.MsgDialog)
    {
        UIManager.getCurActiveDialog()?.dropToast(null); // no older words lie over its own
        UIManager.GetCurrView()?.dropToast(null);
        return (MsgDialog)UIManager.LoadDialg(viewid)!;
    }

    /// <summary>Words that wait until they are read.</summary>
    public static void inform(string message, Action? read = null)
    {
        MsgDialog dialog = showDialog();
        (dialog.m_dialogType, dialog.m_showMessage, dialog.m_ClickOk) = (DialogType.Check, message, read);
        dialog.m_lefttext.Key = "key_Close";
    }

    /// <summary>A question whose gold button says what it does.</summary>
    public static MsgDialog ask(string question, string doIt, Action yes)
    {
        MsgDialog dialog = showDialog();
        (dialog.m_dialogType, dialog.m_showMessage, dialog.m_ClickOk) = (DialogType.Choose, question, yes);
        dialog.m_lefttext.Key = doIt;
        dialog.m_righttext.Key = "key_cancel";
        return dialog;
    }

    /// <summary>Before something is lost for good: gold keeps it, and the plain button says what goes.</summary>
    public static void askToLose(string question, string lose, Action yes, string keepKey = "key_keepIt")
    {
        MsgDialog dialog = ask(question, "key_confirm", yes);
        Panel go = dialog.m_lefttext, keep = dialog.m_righttext;
        (go.Caption, keep.Key, go.Style, keep.Style) = (lose, keepKey, keep.Style, go.Style);
        (go.Node.Position, keep.Node.Position) = (keep.Node.Position, go.Node.Position);
    }

    /// <summary>Shows an amount of medals in place of the message.</summary>
    public void ShowCompensateTxt(int rewardCount)
    {
        HideOrginText();
        m_compensateTrans.Active = true;
        m_compensateTrans.Find<Text>("txt_num").Content = Figures.times(rewardCount);
    }

    public void HideOrginText() => m_Text.Node.Active = false;

    /// <summary>Agree and refuse in place of the two buttons.</summary>
    public void ShowPermissionDialog()
    {
        m_PermissionTrans.Active = true;
        m_btnOk.Node.Active = m_btnCancle.Node.Active = false;
    }

    protected override void Awake()
    {
        base.Awake();
        m_bg = Node.Find("Canvas/Bg")!;
        m_Text = m_bg.Find<Text>("Text");
        m_btnOk = m_bg.Find<Button>("btnok");
        m_btnCancle = m_bg.Find<Button>("btncancle");
        m_btnclose = m_bg.Find<Button>("btnClose");
        (m_lefttext, m_righttext) = (m_btnOk.Get<Panel>()!, m_btnCancle.Get<Panel>()!);
        img_xunzhang = m_btnOk.Node.Find("img_xunzhang")!;
        m_imgIcon = m_bg.Find<Image>("img_icon");
        m_compensateTrans = m_bg.Find("txt_compensate")!;
        m_PermissionTrans = m_bg.Find("Permissions")!;
        m_AgreeBtn = m_PermissionTrans.Find<Button>("btn_agree");
        m_RefuseBtn = m_PermissionTrans.Find<Button>("btn_refuse");
        m_rewardType = RewardType.TYPE_NONE;
    }

    protected override void Start()
    {
        base.Start();
        if (m_dialogType == DialogType.No && string.IsNullOrEmpty(m_showMessage))
        {
            UIManager.DestoryView(this);
            return;
        }
        wireButtons();
        m_bg.Scale = Vector3.Zero;
        m_bg.ScaleTo(1, Motion);
        m_Text.Content = m_showMessage ?? "";
        showIcon();
    }

    public override void keyBack()
    {
        if (m_dialogType == DialogType.Check) keyOk();
        else base.keyBack();
    }

    public void keyYes()
    {
        if (!choose()) return;
        AudioManager.playAudio("click_off");
        end(m_ClickYes);
    }

    public void keyOk()
    {
        if (!choose()) return;
        AudioManager.playAudio("click_button");
        m_bg.ScaleTo(0, Motion).OnComplete(() => end(m_ClickOk));
    }

    public void keyClose()
    {
        if (choose()) m_bg.ScaleTo(0, Motion).OnComplete(() => end(m_ClickClose));
    }

    /// <summary>Only the first choice counts: the dialog stays visible for a moment.</summary>
    private bool choose()
    {
        if (m_hasChosen) return false;
        swallowTouches();
        return m_hasChosen = true;
    }

    private void end(Action? action)
    {
        m_ClickYes = m_ClickOk = m_ClickClose = null;
        try { action?.Invoke(); }
        finally { UIManager.DestoryView(this); }
    }

    private void wireButtons()
    {
        switch (m_dialogType)
        {
            case DialogType.Check:
                m_btnOk.Node.Position = m_btnOk.Node.Position with { X = 0 };
                m_btnCancle.Node.Active = false;
                m_btnOk.OnClick(keyOk);
                break;
            case DialogType.Choose:
                m_btnOk.OnClick(keyOk);
                m_btnCancle.OnClick(keyYes);
                m_AgreeBtn.OnClick(keyOk);
                m_RefuseBtn.OnClick(keyYes);
                break;
            case DialogType.ChooseChangePos or DialogType.ChooseCanClose:
                m_btnCancle.OnClick(keyOk);
                m_btnOk.OnClick(keyYes);
                m_btnclose.Node.Active = m_dialogType == DialogType.ChooseCanClose;
                m_btnclose.OnClick(keyClose);
                break;
        }
    }

    private void showIcon()
    {
        m_imgIcon.Node.Active = m_rewardType != RewardType.TYPE_NONE;
        if (m_rewardType == RewardType.TYPE_MONEY) m_imgIcon.Picture = "UI/common/battle/resource_silver";
        if (m_rewardType == RewardType.TYPE_MEDAL) m_imgIcon.Picture = "UI/common/battle/resource_cash";
    }
}
