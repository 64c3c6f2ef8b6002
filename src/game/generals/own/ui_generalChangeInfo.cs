namespace Sandtable.Game;

/// <summary>Name and face of the player's own general. The Allies have faces of their own.</summary>
public sealed class ui_generalChangeInfo : BaseUI
{
    private const int FacesOfAllies = 2;

    public CustomGeneral cg = null!;
    private Action? mSave;
    private Node m_root = null!;
    private InputField mInputField = null!;

    private static bool isAllies => Global.m_curSelectCamp == CampType.campType_Allies;

    public static ui_generalChangeInfo? showDialog(CustomGeneral general, uiParam? param, int viewId = (int)View_Id.ui_generalChangeInfo)
    {
        if (UIManager.LoadDialg(viewId, param) is not ui_generalChangeInfo dialog) return null;
        dialog.cg = general;
        return dialog;
    }

    public override void initView(uiParam? param)
    {
        base.initView(param);
        mSave = param?.GetObjectValue<Action>("closeCallback");
    }

    protected override void Start()
    {
        base.Start();
        m_root = Node.Find("Canvas/Panel/bg")!;
        mInputField = m_root.Find<InputField>("InputField");
        mInputField.Content = cg.getGeneralName();
        m_root.onTap("btn_save", keySave);
        wireClose(m_root);
        flushSelectedIcon();
    }

    private void flushSelectedIcon()
    {
        string[] icons = GameConfigData.mGeneralDatas[cg.m_idx].m_icon.Split(',');
        Node row = m_root.Find("iconPanel")!;
        for (int j = 0; j < row.Children.Count; j++)
        {
            int face = j;
            Node cell = row.Children[j];
            cell.Active = j < icons.Length && isAllies == j < FacesOfAllies;
            if (!cell.Active) continue;
            cell.Find<Panel>("img_icon").Icon = icons[j];
            cell.Find("select")!.Active = j == cg.face;
            cell.setTap(() =>
            {
                if (isAllies) cg.mIconIdx = face;
                else cg.mIconIdx1 = face;
                PlayerData.saveToFile();
                flushSelectedIcon();
            }, "click_select");
        }
    }

    private void keySave()
    {
        if (mInputField.Content != cg.getGeneralName()) SevenDayActivityManager.onCustomGeneralChangeName();
        cg.setGeneralName(mInputField.Content);
        PlayerData.saveToFile();
        mSave?.Invoke();
        UIManager.DestoryView(this);
    }
}
