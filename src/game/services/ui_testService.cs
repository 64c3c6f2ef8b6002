namespace Sandtable.Game;

/// <summary>Takes the place of an outside service and says so. Testers can let it fail, too.</summary>
public sealed class ui_testService : BaseUI
{
    private Node m_root = null!;
    private Action<Answer> m_answer = null!;
    private Answer m_result = new(Ending.Cancelled);

    /// <param name="done">What the service says when it succeeds.</param>
    /// <param name="item">What is bought.</param>
    public static void open(string title, string text, string yes, Action<Answer> answer, string done = "", ShopData? item = null, string name = "")
    {
        uiParam param = new uiParam().PutStringValue("title", title).PutStringValue("text", text).PutStringValue("yes", yes)
            .PutObjectValue("answer", answer).PutObjectValue("success", new Answer(Ending.Done, done, name)).PutObjectValue("item", item);
        if (UIManager.LoadDialg(View_Id.ui_testService, param) == null) answer(new Answer(Ending.Refused));
    }

    public override void initView(uiParam? param)
    {
        m_answer = param!.GetObjectValue<Action<Answer>>("answer")!;
        ShopData? item = param.GetObjectValue<ShopData>("item");
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_root.Get<Panel>()!.Key = param.GetStringValue("title", "")!;
        string what = item != null ? ShopRules.nameOf(item) : param.GetObjectValue<Answer>("success")!.Name;
        m_root.Find("well")!.Active = what != "";
        m_root.Find<Text>("txt_name").Content = what;
        m_root.Find<Text>("txt_price").Content = item == null ? "" : Figures.price(item.Price);
        m_root.Find<Text>("txt_des").Key = param.GetStringValue("text", "")!;
        m_root.Find<Panel>("btn_buy").Key = param.GetStringValue("yes", "")!;
        wireClose(m_root, "btn_buy", () => m_result = param.GetObjectValue<Answer>("success")!);
        m_root.Find("btn_fail")!.Active = Host.Current.IsForTesters;
        m_root.onTap("btn_fail", fail, "Click_negative");
        wireClose(m_root);
        (m_Canvas!.Layer, m_Canvas.Order) = ("Effect", 98); // over a battle, too
        fadeIn(0.2f);
    }

    /// <summary>However it ends, the service answers.</summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        m_answer(m_result);
    }

    private void fail()
    {
        m_result = new Answer(Ending.Refused, Msg.getMsgByKey("key_testStoreFailed"));
        m_root.Find<Text>("txt_des").Key = "key_testStoreFailed";
        m_root.Find("btn_buy")!.Active = m_root.Find("btn_fail")!.Active = false;
        m_root.Find<Panel>("btn_close").Key = "key_Close";
    }
}
