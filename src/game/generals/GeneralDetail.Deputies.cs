namespace Sandtable.Game;

/// <summary>Awakening a general, and the list from which he gets his deputy.</summary>
public sealed partial class GeneralDetail
{
    private const float DropTime = 0.5f, DropHeight = 500;

    /// <summary>The rows of the open list by general.</summary>
    private readonly Dictionary<int, Node> generalItemDic = [];

    private Node awakeningTip => Node.Find("panel_awakeningTip")!;
    private Node deputyPanel => Node.Find("panel_addDeputy")!;

    public void KeyAwakening(int generalId)
    {
        AudioManager.playAudio("general_levelup");
        Node bg = awakeningTip.Find("Bg")!;
        drop(awakeningTip, bg);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, RefreshHonorCount);
        RefreshHonorCount("", null);
        Panel ok = bg.Find<Panel>("btnok");
        ok.Price = GeneralDeals.awaken(m_general!).price.label;
        ok.Caption = Msg.getMsgByKey(awakening.IsGeneralFirstPromote ? "key_firstAwakening" : "key_awaken");
        Button confirm = bg.Find<Button>("btnok"), cancel = bg.Find<Button>("btncancle");
        cancel.setTap(CloseAwakeningTipPanel, "click_off");
        confirm.setTap(() => KeyPromote(generalId));
    }

    public void KeyPromote(int generalId)
    {
        if (!GeneralDeals.awaken(m_general!).close())
        {
            if (Global.HasBoughtHonorGift()) m_screen.tell("key_noenoghbadge");
            else UIManager.LoadDialg(View_Id.ui_honorGift);
            return;
        }
        CloseAwakeningTipPanel();
        updateDeatailPanel(generalId);
        AudioManager.playAudio("levelup_star");
        m_screen.createUIEffect("general_promoted", m_photo.Find("view")!, 1);
        m_screen.tell("key_generalPromoted", GeneralShow.nameOf(generalId));
    }

    public void CloseAwakeningTipPanel()
    {
        BroadcastCenter.removeListener(ConstantData.REFRESH_REFRESH_MONEY, RefreshHonorCount);
        lift(awakeningTip, awakeningTip.Find("Bg")!);
    }

    public void RefreshHonorCount(string name, DataBundle? bundle) =>
        awakeningTip.Find<Text>("Bg/txt_costTip/txt_honorCost").Content = Figures.number(PlayerData.Honor);

    protected override void OnDestroy() => BroadcastCenter.removeListener(ConstantData.REFRESH_REFRESH_MONEY, RefreshHonorCount);

    public void KeyAddDeputy(int generalId)
    {
        List<int> candidates = GetAllCanBeDeputyGeneral(generalId);
        if (candidates.Count == 0)
        {
            m_screen.tell("key_nogeneraltodeputy");
            return;
        }
        Node bg = deputyPanel.Find("bg")!, content = bg.Find("sv_generalItem/Viewport/Content")!;
        drop(deputyPanel, bg);
        bg.setTap("btn_exit", () =>
        {
            CloseAddDeputyPanel();
            updateDeatailPanel(generalId);
            ShowAwakeningSkillEffect(generalId);
        }, "click_off");
        content.DestroyChildren();
        foreach (int candidate in candidates)
        {
            generalItemDic[candidate] = Templates.Make("Prefabs/Item/Item_DeputyGeneral", content)!;
            RefreshDeputyGeneralItem(generalId, candidate);
        }
    }

    /// <summary>His deputy first, then by what they are doing, by quality and by level.</summary>
    public static List<int> GetAllCanBeDeputyGeneral(int generalId)
    {
        int deputy = awakening.GetSupportingGeneralId(generalId);
        return [.. PlayerData.getCampGeneralLsit(Global.m_curSelectCamp, generalId).Where(id => id != 0)
            .OrderBy(id => id != deputy).ThenBy(awakening.GetGeneralState)
            .ThenBy(id => GameConfigData.mGeneralDatas[id].getQuality()).ThenByDescending(id => PlayerData.getGeneralById(id)!.Level)];
    }

    public void RefreshDeputyGeneralItem(int generalId, int candidate)
    {
        if (!generalItemDic.TryGetValue(candidate, out Node? item)) return;
        GeneralData data = GameConfigData.mGeneralDatas[candidate];
        item.Find("chosen")!.Active = awakening.GetSupportingGeneralId(generalId) == candidate;
        GeneralShow.portrait(item.Find<Panel>("img_headIconBg/img_headIcon"), candidate);
        item.Find<Text>("img_headIconBg/txt_genName").Content = data.m_name;
        for (int i = 0; i < Slots; i++) item.Find<Text>($"propAddition/{i}/Text").Content = Figures.change(shareOf(candidate, i));
        if (GameConfigData.mSkillConfig.GetValueOrDefault(data.mDeputySkillId) is { } skill)
        {
            GeneralShow.skill(item.Find<Panel>("skill/img_skillIcon"), skill);
            item.Find<Text>("skill/txt_skillName").Content = skill.m_name;
            item.Find<Text>("skill/txt_skillDes").Content = GeneralShow.describe(skill, 0);
        }
        RefreshCurGeneralState(generalId, candidate, item);
    }

    private void RefreshCurGeneralState(int generalId, int candidate, Node item)
    {
        EGeneralState state = awakening.GetGeneralState(candidate);
        int head = awakening.GetBeSupportGeneralId(candidate);
        item.Find("btn_deploy")!.Active = state == EGeneralState.Free;
        item.Find("btn_remove")!.Active = item.Find("txt_state")!.Active = state is EGeneralState.HasDeployed or EGeneralState.Using;
        item.Find("img_inCombat")!.Active = state == EGeneralState.InCombat;
        Text words = item.Find<Text>("txt_state");
        words.Color = head == generalId ? Engine.Kit.Theme.Good : Engine.Kit.Theme.Warn;
        words.Content = state == EGeneralState.Using ? Msg.getMsgByKey("key_inservice")
            : state == EGeneralState.HasDeployed ? Msg.getMsgByKey("key_assistingto", GameConfigData.mGeneralDatas[head].m_name) : "";

        item.setTap("btn_deploy", () =>
        {
            int replaced = awakening.GetSupportingGeneralId(generalId);
            if (replaced == ConstantData.invalid) KeyDeploy(generalId, candidate);
            else askToRemove(replaced, () => KeyDeploy(generalId, candidate));
        });
        item.setTap("btn_remove", () =>
        {
            if (state == EGeneralState.Using) MsgDialog.askToLose(Msg.getMsgByKey("key_removetroopgeneral", GeneralShow.nameOf(candidate),
                PlayerData.getTroopData(PlayerData.getGeneralBoundTroopId(candidate))?.m_name), Msg.getMsgByKey("key_awakenremove"), () =>
            {
                PlayerData.RemoveGeneralInTroop(candidate);
                RefreshDeputyGeneralItem(generalId, candidate);
            });
            else if (PlayerData.isGeneralInFighting(head)) m_screen.tell("key_awakenincombat");
            else askToRemove(candidate, () => removeDeputyOf(head, generalId));
        });
    }

    /// <summary>A deputy has no deputy himself, and a general only one.</summary>
    public void KeyDeploy(int generalId, int candidate)
    {
        removeDeputyOf(candidate, generalId);
        removeDeputyOf(generalId, generalId);
        awakening.AddSupportingGeneral(generalId, candidate);
        RefreshDeputyGeneralItem(generalId, candidate);
    }

    private void removeDeputyOf(int head, int generalId)
    {
        int deputy = awakening.GetSupportingGeneralId(head);
        if (deputy == ConstantData.invalid) return;
        awakening.RemoveSupportGeneral(head);
        RefreshDeputyGeneralItem(generalId, deputy);
    }

    public void CloseAddDeputyPanel()
    {
        PlayerData.saveToFile();
        generalItemDic.Clear();
        lift(deputyPanel, deputyPanel.Find("bg")!);
    }

    public void ShowAwakeningSkillEffect(int generalId)
    {
        if (awakening.GetAwakeningSkillId(generalId) != ConstantData.invalid)
            m_screen.createUIEffect("ui_skill_unlocker", m_left.Find("ui_generalSkill/img_awakening/img_icon")!, 0.4f);
    }

    private static void drop(Node panel, Node frame)
    {
        panel.Active = true;
        setOpen(frame, true);
        frame.FinishTweens(callback: false);
        frame.Position = frame.Position with { Y = DropHeight };
        frame.MoveYTo(0, DropTime).With(Ease.BackOut);
    }

    private static void lift(Node panel, Node frame)
    {
        setOpen(frame, false);
        frame.MoveYTo(DropHeight, DropTime).With(Ease.BackIn).OnComplete(() => panel.Active = false);
    }
}
