namespace Sandtable.Game;

/// <summary>The file of a general: his face, his dates, and his life in short chapters.</summary>
public sealed class ui_generalLift : BaseUI
{
    private const string LineBreak = "/n";

    private int generlId = 101;
    private Node mRoot = null!, content = null!;

    public static ui_generalLift? showDialog(uiParam? param, int viewId = (int)View_Id.ui_generalLift) => UIManager.LoadDialg(viewId, param) as ui_generalLift;
    public static ui_generalLift? showView(int viewId = (int)View_Id.ui_generalLift) => UIManager.loadView(viewId) as ui_generalLift;

    public override void initView(uiParam? param)
    {
        base.initView(param);
        if (param != null) generlId = param.GetIntValue("generalId", 0);
        mRoot = Node.Find("Canvas/Panel/bg")!;
        content = mRoot.Find("rightPart/ScrollRect/Content")!;
        wireClose(mRoot, "title/btn_close");
        if (GameConfigData.mGeneralDatas.GetValueOrDefault(generlId) is not { } data) return;
        createLife(data);
        setLeftPart(data);
    }

    private void createLife(GeneralData data)
    {
        mRoot.Find("rightPart/none")!.Active = data.desDic is not { Count: > 0 };
        if (data.desDic == null) return;
        foreach ((string title, string body) in data.desDic)
        {
            Templates.Make("Prefabs/Item/item_generalLifeTitle", content)!.Find<Text>("Text").Content = title;
            Templates.Make("Prefabs/Item/item_generalLifeContent", content)!.Get<Text>()!.Content = body.Replace(LineBreak, "\n") + "\n";
        }
    }

    private void setLeftPart(GeneralData data)
    {
        Node left = mRoot.Find("leftPart")!;
        left.Find<Image>("icon").Picture = data.m_icon.Split(',')[0];
        left.Find<Image>("icon_flag").Picture = Global.getCountryFlag(data.m_countryId) ?? "";
        left.Find("icon_flag")!.Active = Global.getCountryFlag(data.m_countryId) != null;
        left.Find<Text>("text_name").Content = data.full_name;
        left.Find<Text>("text_dates").Content = data.liftTime;
    }
}
