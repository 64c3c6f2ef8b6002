using System.Numerics;

namespace Sandtable.Game;

/// <summary>Asks whether to give up the saved battle that holds a troop or a general. Whoever opens it does so.</summary>
public sealed class ui_cancelFight : BaseUI
{
    private const float Motion = 0.3f;

    private Action? m_okEvent;
    private Node m_panel = null!;

    public static ui_cancelFight? showDialog(uiParam param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_cancelFight;

    protected override void Start()
    {
        base.Start();
        m_okEvent = m_paramSession?.GetObjectValue<Action>("closeCallback");
        int troop = m_paramSession?.GetIntValue("troopId", -1) ?? -1, general = m_paramSession?.GetIntValue("generalId", -1) ?? -1;
        m_panel = m_Canvas!.Node.Find("Panel/bg")!;
        m_panel.Scale = Vector3.Zero;
        m_panel.ScaleTo(1, Motion);
        m_panel.onTap("btn_confirm", keyConfirm);
        m_panel.onTap("btn_cancel", keyCancel, "click_off");
        nameBattle(troop, general);
        showTroops(troop, troop == -1 && general != -1);
    }

    private void nameBattle(int troop, int general)
    {
        SavedBattleWords? saved = PlayerData.getUseTroopData(troop) is { } held ? SavedBattleWords.of(held.m_campType, held.levelIndexInCamp, held.m_levelMode)
            : PlayerData.getUsedGeneral(general) is { } led ? SavedBattleWords.of(led.m_campType, led.levelIndexInCamp, led.m_levelMode) : null;
        m_panel.Find<Text>("textList/txt_name").Content = saved?.name ?? "";
        m_panel.Find<Text>("textList/txt_mission").Content = $"{(troop < 0 ? saved?.troops : "")}\n{Msg.getMsgByKey("key_cancelFight")}".Trim();
        if (saved != null) m_panel.Find<Panel>("btn_confirm").Caption = saved.giveUp;
    }

    /// <summary>Everybody who comes home with the troop.</summary>
    private void showTroops(int troopId, bool isGeneral)
    {
        Node icons = m_panel.Find("textList/troopPanel")!;
        icons.Active = !isGeneral;
        if (PlayerData.getUseTroopData(troopId) == null) return;
        List<int> together = PlayerData.GetUseTroopDataList(troopId);
        for (int k = 0; k < 3; k++)
        {
            Image icon = icons.Find<Image>("img_troop" + k);
            icon.Node.Active = k < together.Count;
            if (k >= together.Count || PlayerData.getTroopData(together[k]) is not { } troop) continue;
            icon.Picture = GameConfigData.mMedalData.GetValueOrDefault(troop.m_iconId)?.m_icon ?? "";
            icon.Node.Find<Text>("name").Content = troop.m_name;
        }
    }

    private void keyConfirm()
    {
        Action? ok = m_okEvent;
        m_okEvent = null;
        try { ok?.Invoke(); }
        finally { UIManager.DestoryView(this); }
    }

    private void keyCancel()
    {
        swallowTouches();
        m_panel.ScaleTo(0, Motion).OnComplete(() => UIManager.DestoryView(this));
    }
}
