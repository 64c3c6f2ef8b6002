namespace Sandtable.Game;

/// <summary>What brings players to the maker's other games, on several screens: a poster, and a shelf of four.</summary>
internal static class Promotion
{
    private const int Thanks = 10, LevelsForPoster = 8, LevelsForShelf = 10, NotOnIos = 3;

    private static int openLevel => Global.m_curSelectCamp is CampType.campType_Axis or CampType.campType_Ussr
        ? PlayerData.getOpenLevel(Global.m_curSelectCamp) : 0;

    private static bool hasStore => mobileMethd.hasPage("store");

    /// <summary>Whoever has most of the campaign behind them may look for more.</summary>
    public static bool hasPoster => hasStore && openLevel > LevelsForPoster;
    public static bool hasShelf => hasStore && openLevel >= LevelsForShelf && !Global.isChina();

    /// <summary>A game of the shelf still brings medals.</summary>
    public static bool isWaiting => PlayerData.moreGamesReward.Where((isTaken, i) => !isTaken && !(i == NotOnIos && Host.Current.IsIos)).Any();

    public static void wirePoster(Node poster)
    {
        Node medal = poster.Find("btn_go/img_medal")!;
        medal.Active = !PlayerData.hasClickDownIA;
        poster.onTap("btn_go", () =>
        {
            medal.Active = false;
            PromotedGame.Ironvale.openStore();
            pay(ref PlayerData.hasClickDownIA);
        });
    }

    /// <summary>The medals belong to a place of the shelf, whichever game stands there.</summary>
    public static void wireShelf(Node shelf, PromotedGame[] games, Action<PromotedGame>? visited = null)
    {
        for (int i = 0; i < games.Length; i++)
        {
            int place = i;
            PromotedGame game = games[i];
            Node card = shelf.Children[i];
            card.Find<Panel>("icon").Icon = game.icon;
            card.Find<Text>("txt_name").Content = game.name;
            Node medal = card.Find("RewardIcon")!;
            medal.Active = !PlayerData.moreGamesReward[i];
            card.onTap("btn", () =>
            {
                medal.Active = false;
                game.openStore();
                pay(ref PlayerData.moreGamesReward[place]);
                visited?.Invoke(game);
            }, "click_off");
        }
    }

    /// <summary>A store's page is paid for once, on whichever screen it is opened.</summary>
    private static void pay(ref bool isTaken)
    {
        if (isTaken) return;
        isTaken = true;
        Gift.give((RewardType.TYPE_MEDAL, "-1", Thanks));
    }
}
