using vorn.popup;

namespace vorn.Common;

/// <summary>
/// The boot: everything that the game needs before its first screen. Phones' services (push messages, permissions, attribution) have no part on the desktop.
/// </summary>
public static class GameLoader
{
    const string LanguageKey = "mUserSetingSystemLanguage";

    /// <summary>Chosen at the start of the program, for this run only.</summary>
    public static SystemLanguage? languageOfThisRun;

    /// <summary>For developers: a prepared player takes the place of the one in the file.</summary>
    public static string? playerOfThisRun;

    /// <summary>The screen with which the game begins.</summary>
    public static View_Id firstView = View_Id.ui_campSelect;

    /// <summary>A new player sees the opening tale before the title.</summary>
    public static bool tellsTale;

    static void Reset()
    {
        languageOfThisRun = null;
        playerOfThisRun = null;
        tellsTale = false;
        firstView = View_Id.ui_campSelect;
    }

    /// <summary>
    /// Once per run; also for a battle that is entered directly. A fault in the game's own content ends the program with a sentence,
    /// since half a game would damage what the player has.
    /// </summary>
    public static void initData()
    {
        var world = World.Current;
        chooseLanguage();
        Global.mWritePath = world.Folders.Data;
        try
        {
            parserConfig();
            PopupManager.init();
        }
        catch (TableException exception)
        {
            world.Fail(exception.Message);
            return;
        }
        Global.BindPopups();
        if (world.Host.Payment is NoPayment) world.Host.Payment = new PatronPayment();
        if (world.Host.Ads is NoAds) world.Host.Ads = new StorytellerAds();
        PlayerData.registerGuideDelegate();
        PlayerData.loadFromFile();
        WayOut.Open();
        if (playerOfThisRun is { } player) PreparedPlayer.Become(player);
        LegionManager.Instance.InitSchemeData();
        WakeServices();
        foreach (var name in ConstantData.Broadcasts) BroadcastCenter.registerBroadcast(name);
        ChapterOpening.TellsTales = tellsTale;
        UIManager.next_PrefabView = tellsTale && firstView == View_Id.ui_campSelect && ui_opening.IsDue ? View_Id.ui_opening : firstView;
        Global.m_initRes = true;
    }

    /// <summary>What tells others of the game lives as long as it does.</summary>
    static void WakeServices()
    {
        var keeper = World.Current.New("sdk");
        World.Current.Keep(keeper);
        keeper.Add<IOSBrige>();
        FaceBookUtils.FaceBookInstance.FBInit();
        TASDK.Instance.InitSDK();
        BackupPlace.Open();
    }

    /// <summary>The language of this run, else the one that the player chose, else that of his system, else English.</summary>
    static void chooseLanguage()
    {
        Language.CurrentLanguage = Language.getSupportLanguage().Contains(Language.OfSystem) ? Language.OfSystem : SystemLanguage.English;
        PlayerData.mUserSetingSystemLanguage = (int?)languageOfThisRun ?? World.Current.Preferences.Get(LanguageKey, Global.invalid);
    }

    /// <summary>The texts alone, for what is looked at without the game.</summary>
    public static void initTexts()
    {
        chooseLanguage();
        readTexts();
    }

    static string TextFile => TextFileOf(Global.getLanguageCode());

    internal static string TextFileOf(string language) => "xmlData/msg_" + language;

    static void readTexts()
    {
        Msg.init(TextFile);
        World.Current.TextLanguage = Letters(Global.getLanguageCode());
    }

    /// <summary>The tables, the texts and the screen guides, in the present language. Nothing has changed when a table is broken.</summary>
    /// <exception cref="TableException">A table is missing or broken.</exception>
    public static void parserConfig()
    {
        if (!World.Current.Resources.Has(TextFile)) throw new TableException("texts", TextFile, 0, null, "the file is missing");
        var tables = NewTables.Read();
        readTexts();
        tables.Use();
        GuideManager.init();
    }

    /// <summary>The language as fonts know it: the same letter has another form in each of three of them.</summary>
    static string Letters(string code) => code switch { "zh_CN" => "zh-Hans", "zh_TW" => "zh-Hant", "jp" => "ja", "sp" => "es", _ => code };

    /// <summary>
    /// Goes over to another language on the spot and remembers the choice. If its files are damaged everything stays as it was, the stored choice too.
    /// </summary>
    public static bool changeLanguage(SystemLanguage language)
    {
        var (before, present) = (PlayerData.mUserSetingSystemLanguage, Global.getLanguageCode());
        PlayerData.mUserSetingSystemLanguage = (int)language;
        try
        {
            if (Global.getLanguageCode() != present) parserConfig();
        }
        catch (TableException exception)
        {
            World.Current.Log.Error("the language could not be changed", exception);
            PlayerData.mUserSetingSystemLanguage = before;
            return false;
        }
        World.Current.Preferences.Set(LanguageKey, (int)language);
        World.Current.Preferences.Save();
        return true;
    }
}
