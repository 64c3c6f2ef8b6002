using System.Numerics;

namespace Sandtable.Game;

/// <summary>How the result appears, the units that can be kept, and sharing.</summary>
public sealed partial class ui_settlement
{
    private const float PanelHeight = 385, TitleTime = 0.5f;

    private static readonly string[] m_aside = ["btn_share", "btn_evaluation", "sharePanel"]; // stand on the panel, and come with it

    public void showTitleEffect()
    {
        foreach (string aside in m_aside) mRoot.Find(aside)!.GetOrAdd<Group>().Alpha = 0;
        Node title = mRoot.Find("bg_title")!;
        Panel ribbon = title.Find<Panel>("settleAnime");
        ribbon.Caption = Msg.getMsgByKey(isWin ? "key_victory" : "key_defeat");
        ribbon.State = isWin ? "" : "disabled";
        Node rays = mRoot.Find("rays")!;
        rays.Active = isWin;
        rays.TurnTo(new Vector3(0, 0, -40), 12).With(Ease.SineOut); // comes to rest, so that a page left open costs nothing
        if (!isWin) title.UseBox().Position -= new Vector2(0, 56); // no stars below it
        if (!AudioManager.m_musicEnable) AudioManager.playAudio(isWin ? "fanfare_vic" : "fanfare_def"); // else there is music
        ribbon.Node.Scale = Vector3.Zero;
        ribbon.Node.ScaleTo(1, TitleTime).With(Ease.BackOut).OnComplete(() =>
        {
            if (isTutorial)
            {
                mRoot.Find<Button>("bg_teach/btn").Interactable = true;
                if (isWin) m_sparks.rain(2);
                return;
            }
            if (isWin) StartRoutine(playStarAnime());
            settlePanelFlow();
        });
    }

    public void settlePanelFlow()
    {
        mCurSettle.Active = true;
        mCurSettle.Find("bg_record/stamp")!.Active = false;
        Vector2 size = mCurSettle.UseBox().Size;
        mCurSettle.UseBox().Size = size with { Y = 0 };
        mCurSettle.SizeTo(size with { Y = PanelHeight }, 0.8f).After(0.1f).OnComplete(() =>
        {
            stampReport();
            if (isWin) countRewards();
            wayOn.Active = true;
            wayOn.GetOrAdd<Group>().Alpha = 0;
            wayOn.FadeTo(1, 0.2f);
            foreach (string aside in m_aside) mRoot.Find(aside)!.FadeTo(1, 0.4f);
            if (isWin && teachTroop) pointAtFreeTroop();
        });
    }

    private void pointAtFreeTroop()
    {
        mTeachPanel = GuidView.create(m_Canvas!.Node);
        mTeachPanel.setMaskColor(0, 0, 0, 0);
        mTeachPanel.mTxtPanel.Active = false;
        mTeachPanel.setTargetObject(mCurSettle.Find("bg_troop/ScrollView/Viewport/Content")!.Children[0].Find("btnGetTroop")!);
        mTeachPanel.insist();
    }

    /// <summary>Lets the map ask for a rating, once in a profile's life.</summary>
    private void letMapAskForRating() =>
        Global.mIsStarQuestionDue = !PlayerData.hasShowEvaluationEx && PlayerData.getOpenLevel(mCurCampType) >= 5;

    /// <summary>Offers the two ordinary units that fought best as special troops.</summary>
    public void flushEliteTroop()
    {
        int[] best = mBoardLogic.getMaxKillPieces();
        Node list = mCurSettle.Find("bg_troop/ScrollView")!, cells = list.Find("Viewport/Content")!;
        int[] offers = [teachTroop ? m_outcome.freeTroop : best[0], best[1]];
        bool hasCard = PlayerData.isBuyMonthlyCard();
        for (int i = 0; i < 2; i++)
        {
            bool offered = offers[0] != -1 && offers[i] != -1;
            cells.Children[i].Active = offered;
            list.Find($"img_off{i + 1}")!.Active = offered && hasCard;
            if (offered) loadTroopSlot(cells.Children[i], offers[i], best[i + 2], isFree: teachTroop && i == 0);
        }
    }

    private void loadTroopSlot(Node cell, int piecesId, int exp, bool isFree)
    {
        PiecesConfig config = GameConfigData.mPiecesConfig[piecesId];
        cell.Find<Text>("bg_troopInfo/txt_name").Content = config.mName;
        cell.Find<Image>("bg_troopInfo/img_unit").Picture = config.mIcon;
        Button hire = cell.Find<Button>("btnGetTroop");
        hire.Node.Find<Text>("num").Content = TroopDeals.recruitPrice(config).ToString();
        if (isFree) hire.Get<Panel>()!.Style = "good";
        hire.Node.Find("free")!.Active = isFree;
        hire.Node.Find("icon")!.Active = hire.Node.Find("num")!.Active = !isFree;
        hire.setTap(() =>
        {
            if (isFree) takeFreeTroop(cell, piecesId);
            else keyConscript(cell, piecesId, exp);
        });
    }

    /// <summary>It belongs to the player since the battle ended; the tap only shows it.</summary>
    private void takeFreeTroop(Node cell, int piecesId)
    {
        teachTroop = false;
        if (mTeachPanel.IsAlive()) mTeachPanel.Node.Destroy();
        showRecruited(cell, piecesId);
    }

    private void showRecruited(Node cell, int piecesId)
    {
        (cell.Find("btnGetTroop")!.Active, cell.Find("taken")!.Active) = (false, true);
        AudioManager.playAudio("unit_rec");
        showReward(RewardType.TYPE_TROOP, piecesId);
    }

    public void keyConscript(Node cell, int piecesId, int exp)
    {
        PiecesConfig config = GameConfigData.mPiecesConfig[piecesId];
        Deal deal = TroopDeals.recruit(config, TroopDeals.recruitPrice(config), emblem: 2);
        if (!deal.price.isAffordable)
        {
            AudioManager.playAudio("click_off");
            GameUI.openMiniShop(deal.price);
            return;
        }
        BuyDialog.ask(deal, Msg.getMsgByKey("key_recruitAsk", config.mName), "key_recruit", () =>
        {
            if (!level.isEvent) Global.OnEventTDU("tro_buy_win", "id," + (levelIndex + 1));
            showRecruited(cell, piecesId);
        });
    }

    /// <summary>Tells others how the battle went.</summary>
    private void wireShare()
    {
        Node panel = mRoot.Find("sharePanel")!;
        panel.Active = true;
        panel.onTap("btn", () =>
        {
            uiParam battle = new uiParam().PutIntValue("ShareType", 0).PutStringValue("sharegdName", "").PutBoolValue("isWin", isWin)
                .PutStringValue("battle", level.mName).PutIntValue("rounds", mBoardLogic.roundsPlayed);
            ui_share.showDialog(battle, (int)View_Id.ui_share);
        });
    }

    private void InitSharePanel()
    {
        Panel share = mRoot.Find<Panel>("btn_share");
        Node links = mRoot.Find("shareLinkPanel")!, rate = mRoot.Find("btn_evaluation")!;
        share.Node.Active = ServerHosts.has("fans") || ServerHosts.has("chat");
        share.Key = isWin ? "key_share" : "key_help";
        share.Node.onTap(() =>
        {
            links.Active = true;
            PopupWindowsAnimation(links.Find("bg")!, true);
        });
        wireLink("btn_fb", "fans");
        wireLink("btn_discord", "chat");
        links.onTap("bg/btn_close", () => PopupWindowsAnimation(links.Find("bg")!, false, () => links.Active = false), "click_off");
        rate.Active = isWin && mobileMethd.hasPage("rate");
        rate.Find("reddot")!.Active = Preferences.Int("RateRedDotShow") == 0;
        rate.onTap(() =>
        {
            rate.Find("reddot")!.Active = false;
            UIManager.LoadDialg(View_Id.UI_EvaluationEx);
        });

        void wireLink(string button, string service)
        {
            Button link = links.Find<Button>("bg/" + button);
            link.Interactable = ServerHosts.has(service);
            link.onTap(() =>
            {
                mobileMethd.openWeb(ServerHosts.of(service));
                if (service == "chat") Global.OnEventTDU("social_settlementtodiscord", "param,1");
            });
        }
    }
}
