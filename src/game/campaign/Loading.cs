using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// The screen between map and battle. It makes the level's object, loads the battle scene behind itself and hands the
/// object over.
/// </summary>
public sealed class Loading : Component
{
    private const float TimedLength = 1.5f, TimedShare = 0.8f;
    private const float BeforeLoad = 1, AfterMade = 1, Fade = 0.3f;
    private const float LongestGroundWait = 8, UsualGroundWait = 3;
    private const int AboveAll = 1000;
    private static readonly Vector2 m_planeWay = new(180, 245);

    private Text m_textProgress = null!;
    private Panel m_bar = null!;
    private Node m_LoadBG = null!, mGeneral1 = null!, mGeneral2 = null!;
    private Node? mMap;
    private SceneLoad? operation;
    private bool mapLoad, isTextFinish, m_isHiding;
    private float targetVal, m_time, m_groundWait;

    /// <summary>A slow machine still paints: better a moving bar than a standing board. But not for ever.</summary>
    private bool isGroundReady => BoardView.isPaintedAhead || (m_groundWait += Stage.Delta) > LongestGroundWait;

    /// <summary>Full only when the battle can begin. While the ground is being painted the bar creeps on, ever more slowly.</summary>
    private float share => operation == null ? targetVal
        : m_isHiding ? 1
        : targetVal + (1 - targetVal) * 0.9f * (1 - MathF.Exp(-m_groundWait / UsualGroundWait));

    private static LevelData? level =>
        GameConfigData.mLevelDatas.GetValueOrDefault(Global.m_curSelectCamp)?.Find(one => one.mId == Global.curFightLevelId);

    protected override void Start()
    {
        findWidgets();
        if (PlayerData.mIsNewPlayer) beginDays();
        Node.Keep();
        Pictures.Forget(); // those of the map are not needed in battle
        if (level is { } next) BoardView.paintAhead(next.mPrefab[(next.mPrefab.LastIndexOf('/') + 1)..]);
        enter();
        ShowTipsView();
        this.Delay(BeforeLoad, Init);
    }

    protected override void Update()
    {
        if (operation == null)
        {
            m_time += Stage.Delta;
            targetVal = MathF.Min(TimedShare, m_time / TimedLength);
            isTextFinish |= targetVal >= TimedShare && !m_isHiding;
            if (mapLoad) LoadAsyneScene();
        }
        else if (operation.Progress >= 0.9f && isTextFinish && !m_isHiding && isGroundReady) HideUI();
        show(share);
    }

    protected override void OnDestroy() => Stage.SceneLoaded -= handOver;

    private void findWidgets()
    {
        Node root = Node.Find("Canvas")!;
        m_LoadBG = root.Find("Load_Bg")!;
        m_textProgress = root.Find<Text>("txt_progress");
        m_bar = root.Find<Panel>("bar");
        (mGeneral1, mGeneral2) = (root.Find("img_g1")!, root.Find("img_g2")!);
        mGeneral1.Active = mGeneral2.Active = false;
        string side = Global.m_curSelectCamp == CampType.campType_Ussr ? "ru" : "ge"; // in the exercise the player leads grey, too
        m_LoadBG.Get<SoftBackdrop>()!.Picture = level?.mIcon ?? $"UI/common/loading/map_{side}_1"; // the ground and season of the battle
        foreach ((Node general, int number) in new[] { (mGeneral1, 3), (mGeneral2, 2) })
        {
            Panel portrait = general.Get<Panel>()!;
            portrait.Icon = $"UI/common/loading/map_{side}_{number}";
            portrait.Count = (int)(side == "ru" ? Engine.Kit.Camp.Ussr : Engine.Kit.Camp.Axis);
        }
        root.Find<Panel>("emblem").Count = Global.m_curSelectCamp switch { CampType.campType_Axis => 0, CampType.campType_Ussr => 2, _ => 3 };
        root.Find<Text>("txt_loading").Content = level?.mName ?? "";
        root.Find<Text>("txt_date").Content = GameConfigData.levelBackgroundInformation.GetValueOrDefault(Global.curFightLevelId)?.year ?? "";
        foreach (Node plane in planes("left").Concat(planes("right")))
        {
            plane.Active = false;
            if (side == "ru") plane.Get<Image>()!.Picture = plane.Get<Image>()!.Picture.Replace("/Axis/", "/Ussr/");
        }
    }

    /// <summary>The first battle begins the player's seven days.</summary>
    private static void beginDays()
    {
        PlayerData.FirstInGameTime = GameDate.toText(Clock.Now);
        PlayerData.SevenDaystime = GameDate.toText(Clock.Now.AddDays(7));
        PlayerData.mIsNewPlayer = false;
        PlayerData.saveToFile();
    }

    private void enter()
    {
        float y = m_LoadBG.Position.Y;
        m_LoadBG.Position -= new Vector3(0, 40, 0);
        m_LoadBG.MoveYTo(y, 0.6f);
        m_LoadBG.Scale = new Vector3(1.3f, 1.3f, 1);
        m_LoadBG.ScaleTo(1, 0.6f).OnComplete(() =>
        {
            flyIn(mGeneral1, new Vector3(-150, -60, 0));
            flyIn(mGeneral2, new Vector3(150, -60, 0));
        });
    }

    private static void flyIn(Node picture, Vector3 from)
    {
        Vector3 place = picture.Position;
        picture.Active = true;
        picture.Position = place + from;
        picture.MoveTo(place, 0.3f).With(Ease.Linear);
    }

    private void ShowTipsView()
    {
        if (GameConfigData.TipsDatas.Count == 0) return;
        int drawn = new Dice(Clock.Now.GetHashCode()).Index(GameConfigData.TipsDatas.Count);
        if (GameConfigData.TipsDatas.TryGetValue(drawn, out TipsData? tip))
            Node.Find<Text>("Canvas/TipsView/text_tips").Content = tip.text;
    }

    private void Init()
    {
        if (level is not { } found)
        {
            giveUp();
            return;
        }
        Stage.SceneLoaded += handOver;
        InstantdMap(found.mPrefab[(found.mPrefab.LastIndexOf('/') + 1)..]);
    }

    /// <summary>The board wakes with its object, in the battle scene.</summary>
    private void InstantdMap(string levelObject)
    {
        mMap = GameShow.createLevel(levelObject);
        mMap.Active = false;
        mMap.SetParent(Node);
        showPlane();
        this.Delay(AfterMade, () => mapLoad = true);
    }

    private void LoadAsyneScene() => operation = Stage.PrepareScene("GameScene");

    /// <summary>The board takes a while to wake: this screen stays in sight until it shows.</summary>
    private void HideUI()
    {
        (m_isHiding, isTextFinish) = (true, false);
        this.Delay(0.05f, () => operation!.MayActivate = true); // a picture with the full bar comes first
    }

    private void handOver(string scene)
    {
        if (scene != "GameScene" || mMap == null) return;
        Stage.SceneLoaded -= handOver;
        mMap.SetParent(null); // from here on it belongs to the battle scene, and goes with it
        mMap.Active = true;
        Node canvas = Node.Find("Canvas")!;
        canvas.Get<Canvas>()!.Order = AboveAll;
        canvas.FadeTo(0, Fade).OnComplete(Node.Destroy);
    }

    /// <summary>Without a level there is nothing to wait for: says so, and goes back to the map.</summary>
    private void giveUp()
    {
        Log.Warn($"Camp {Global.m_curSelectCamp} has no level {Global.curFightLevelId}");
        Node.Find<Text>("Canvas/TipsView/text_tips").Content = Msg.getMsgByKey("key_levelMissing");
        this.Delay(AfterMade, () =>
        {
            SavedBattle.toMap();
            Node.Destroy();
        });
    }

    private void show(float share)
    {
        m_textProgress.Content = Figures.percent((int)(share * 100));
        m_bar.Share = share;
    }

    private IEnumerable<Node> planes(string side) => Node.Find("Canvas/planes/" + side)!.Children;

    /// <summary>Each side flies in formation, in the direction of its noses: so none crosses another's way.</summary>
    private void showPlane()
    {
        fly("left", new Vector3(-m_planeWay.X, m_planeWay.Y, 0), 0);
        fly("right", new Vector3(m_planeWay.X, m_planeWay.Y, 0), 0.3f);

        void fly(string side, Vector3 from, float delay)
        {
            foreach (Node plane in planes(side))
            {
                Vector3 place = plane.Position;
                plane.Position += from;
                plane.Active = true;
                plane.GetOrAdd<Group>().Alpha = 0;
                plane.FadeTo(1, 0.3f).After(delay);
                plane.MoveTo(place, 0.6f).With(Ease.Linear).After(delay);
            }
        }
    }
}
