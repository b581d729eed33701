using vorn.popup;

namespace vorn.Common;

/// <summary>
/// Loads everything that the game needs before its first screen.
/// </summary>
public static class GameLoader
{
    const string LanguageKey = "mUserSetingSystemLanguage";

    /// <summary>The language that was chosen with a start argument, for this run only; null if there was none.</summary>
    public static SystemLanguage? languageOfThisRun;

    /// <summary>The name of a prepared player that a developer has chosen with a start argument. He replaces the player's own state for this run.</summary>
    public static string? playerOfThisRun;

    /// <summary>True when the computer also plays the user's side, in every battle of this run.</summary>
    public static bool playsForUser;

    /// <summary>The screen with which the game begins.</summary>
    public static View_Id firstView = View_Id.ui_campSelect;

    /// <summary>True when a new player should see the opening story before the title.</summary>
    public static bool tellsTale;

    static void Reset()
    {
        languageOfThisRun = null;
        playerOfThisRun = null;
        tellsTale = playsForUser = false;
        firstView = View_Id.ui_campSelect;
    }

    /// <summary>
    /// Loads languages, tables and the player's file, once per run. Broken tables end the program with a message,
    /// since half a game would damage the player's progress.
    /// </summary>
    public static void initData()
    {
        var world = World.Current;
        chooseLanguage();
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

    /// <summary>Starts the services that report events of the game. They stay until the game ends.</summary>
    static void WakeServices()
    {
        var keeper = World.Current.New("sdk");
        World.Current.Keep(keeper);
        keeper.Add<IOSBrige>();
        FaceBookUtils.FaceBookInstance.FBInit();
        TASDK.Instance.InitSDK();
        keeper.Add<AppEnd>();
        BackupPlace.Open();
    }

    /// <summary>Chooses the language: that of this run, or else the player's choice, that of his system, or English.</summary>
    static void chooseLanguage()
    {
        Language.CurrentLanguage = Language.getSupportLanguage().Contains(Language.OfSystem) ? Language.OfSystem : SystemLanguage.English;
        PlayerData.mUserSetingSystemLanguage = (int?)languageOfThisRun ?? World.Current.Preferences.Get(LanguageKey, Global.invalid);
    }

    /// <summary>Reads only the texts, for screens that developers look at without the rest of the game.</summary>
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

    /// <summary>Reads tables, texts and screen guides in the present language. If a table is broken, nothing changes.</summary>
    /// <exception cref="TableException">A table is missing or broken.</exception>
    public static void parserConfig()
    {
        if (!World.Current.Resources.Has(TextFile)) throw new TableException("texts", TextFile, 0, null, "the file is missing");
        var tables = NewTables.Read();
        readTexts();
        tables.Use();
        GuideManager.init();
    }

    /// <summary>The language code that fonts understand. In Simplified Chinese, Traditional Chinese and Japanese the same character can have different forms.</summary>
    static string Letters(string code) => code switch { "zh_CN" => "zh-Hans", "zh_TW" => "zh-Hant", "jp" => "ja", "sp" => "es", _ => code };

    /// <summary>
    /// Changes the language at once and saves the choice. If files of the new language are damaged, everything stays as it was.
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
