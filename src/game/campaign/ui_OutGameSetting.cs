using System.Numerics;

namespace Sandtable.Game;

/// <summary>Settings outside of battles: volumes, language, and whether the enemy's turn is watched.</summary>
public sealed class ui_OutGameSetting : BaseUI
{
    private const float TurnTime = 0.2f;
    private static readonly Vector2 m_besideContact = new(138, 0);

    private Node mRoot = null!, mEmpLanguage = null!, mLanContent = null!, mArrow = null!;
    private IdentityCheck m_identity = null!;
    private Slider m_sound = null!, m_music = null!;
    private Button mChangeLanBtn = null!, mAutoSkipBtn = null!;
    private readonly List<int> mShowSlList = [];
    private bool mIsShowLanList;
    private int curSelectLanguage = Language.English;

    public static BaseUI? showDialog(int viewId) => UIManager.LoadDialg(viewId);
    public static BaseUI? showView(int viewId) => UIManager.loadView(viewId);

    public static string GetShowLanguageText(int language) => language switch
    {
        Language.Chinese => Msg.getMsgByKey("key_Chinese"),
        Language.English => Msg.getMsgByKey("key_english"),
        Language.German => Msg.getMsgByKey("key_german"),
        Language.Spanish => Msg.getMsgByKey("key_spanish"),
        _ => "",
    };

    public override void keyBack()
    {
        if (m_identity.goBack()) return;
        if (mIsShowLanList) toggleList();
        else m_Canvas!.Node.Find<Button>("Panel/bg/btn_close").Click();
    }

    protected override void Start()
    {
        base.Start();
        mRoot = m_Canvas!.Node.Find("Panel/bg/bg")!;
        mRoot.onTap("group_confirm/btn_continue", () =>
        {
            disPausePanel();
            confirm();
        });
        wireClose(m_Canvas.Node.Find("Panel/bg")!, "btn_close", () =>
        {
            disPausePanel();
            PlayerData.saveToFile();
        });
        if (ui_contactus.hasAnyPage) offerContact();
        m_identity = m_Canvas.Node.Find<IdentityCheck>("identity");
        m_identity.bind(mRoot.Find<Button>("group_confirm/btn_smrz"));
        wireSliders();
        wireLanguage();
        mAutoSkipBtn = mRoot.Find<Button>("btn_skip");
        mAutoSkipBtn.onTap(KeyAutoSkip);
        showAutoSkip();
        mRoot.onTap("btn_full", () =>
        {
            bool isWanted = !Host.Current.FullScreen;
            Host.Current.FullScreen = isWanted;
            showSwitch("btn_full", Host.Current.FullScreen);
            if (Host.Current.FullScreen != isWanted) tell("key_fullScreenRefused");
        });
        showSwitch("btn_full", Host.Current.FullScreen);
    }

    private void offerContact()
    {
        mRoot.Find("group_confirm/btn_contact")!.Active = true;
        mRoot.Find("group_confirm/btn_continue")!.UseBox().Position += m_besideContact;
        mRoot.onTap("group_confirm/btn_contact", () => UIManager.LoadDialg(View_Id.ui_contactus));
    }

    private void wireSliders()
    {
        m_sound = mRoot.Find<Slider>("img_sound_bg/slider_sound");
        m_music = mRoot.Find<Slider>("img_music_bg/slider_music");
        m_sound.Value = PlayerData.m_soundVolume;
        m_music.Value = PlayerData.m_musicVolume;
        foreach (Slider slider in new[] { m_sound, m_music }) slider.Released += () => AudioManager.playAudio("click_button");
        m_sound.Changed += value =>
        {
            AudioManager.m_soundVolume = value;
            if (value > 0) AudioManager.m_soundEnable = true;
        };
        m_music.Changed += value =>
        {
            AudioManager.m_musicVolume = value;
            AudioManager.m_musicEnable = value > 0;
            if (value > 0) AudioManager.resumeMusic(AudioManager.m_defaultPlayer);
            else AudioManager.pauseMusic(AudioManager.m_defaultPlayer);
        };
    }

    private void disPausePanel() => PlayerData.keepVolumes(m_music.Value, m_sound.Value);

    private void confirm()
    {
        if (curSelectLanguage != PlayerData.mUserSetingSystemLanguage)
        {
            Global.mResetLanguage = true;
            PlayerData.mUserSetingSystemLanguage = curSelectLanguage;
            Preferences.Set("mUserSetingSystemLanguage", curSelectLanguage);
            Preferences.Save();
            GameLoader.ParserConfig();
            MyEvent.Broadcast(MyEventId.NotifyFlushCampSelectFromChangeLanguage);
        }
        PlayerData.saveToFile();
        UIManager.DestoryView(this);
    }

    private void wireLanguage()
    {
        mEmpLanguage = mRoot.Find("emp_language")!;
        mChangeLanBtn = mEmpLanguage.Find<Button>("btn_change");
        mArrow = mChangeLanBtn.Node.Find("img_arrows/Image")!;
        mLanContent = mEmpLanguage.Find("sc_lanList/Viewport/Content")!;
        curSelectLanguage = current;
        CollectShowSlList();
        foreach (int _ in mShowSlList) Templates.Make("Prefabs/Item/languageItem", mLanContent);
        mEmpLanguage.Find("sc_lanList")!.Active = false;
        showChosen();
        mChangeLanBtn.OnClick(toggleList);
    }

    private static int current => PlayerData.mUserSetingSystemLanguage == -1 ? Language.CurrentLanguage : PlayerData.mUserSetingSystemLanguage;

    /// <summary>In the same order whichever is spoken. The variants of Chinese are one.</summary>
    private void CollectShowSlList() =>
        mShowSlList.AddRange(Language.getSupportLanguage().Where(one => one is not (Language.SimplifiedChinese or Language.TraditionalChinese)));

    private void toggleList()
    {
        AudioManager.playAudio("click_button");
        mIsShowLanList = !mIsShowLanList;
        mArrow.TurnTo(new Vector3(0, 0, mIsShowLanList ? 90 : -90), TurnTime);
        mEmpLanguage.Find("sc_lanList")!.Active = mIsShowLanList;
        if (mIsShowLanList) ShowLanguageList();
    }

    private void ShowLanguageList()
    {
        for (int i = 0; i < mShowSlList.Count; i++)
        {
            int language = mShowSlList[i];
            Node item = mLanContent.Children[i];
            item.Get<Panel>()!.Caption = GetShowLanguageText(language);
            Button button = item.Get<Button>()!;
            button.RemoveListeners();
            button.OnClick(() =>
            {
                curSelectLanguage = language;
                toggleList();
                showChosen();
            });
        }
    }

    private void showChosen()
    {
        string language = GetShowLanguageText(curSelectLanguage);
        mChangeLanBtn.Node.Find<Text>("Text").Content = language;
        Panel confirm = mRoot.Find<Panel>("group_confirm/btn_continue");
        if (curSelectLanguage == current) confirm.Key = "key_Close";
        else confirm.Caption = Msg.getMsgByKey("key_switchLanguage", language);
    }

    private void KeyAutoSkip()
    {
        Preferences.Set("AutoSkip", Preferences.Int("AutoSkip") == 1 ? 0 : 1);
        Preferences.Save();
        showAutoSkip();
    }

    private void showAutoSkip() => showSwitch("btn_skip", Preferences.Int("AutoSkip") == 1);

    private void showSwitch(string name, bool isOn)
    {
        Node button = mRoot.Find(name)!;
        button.Find<Text>("Text").Key = isOn ? "key_on" : "key_off";
        button.Find<Panel>("switch").Marked = isOn;
    }
}
