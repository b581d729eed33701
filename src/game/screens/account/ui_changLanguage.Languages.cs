public sealed partial class ui_changLanguage
{
    const string SeenKey = "HasClickLanguage", ItemTemplate = "Prefabs/Item/btn_languageItem";

    [Control("Canvas/Panel/bg/btn_switchLanguage")] Button mBtnSwitchLanguage = null!;
    [Control("Canvas/Panel/bg/btn_switchLanguage/txt_curLanguage")] Text m_curLanguage = null!;
    [Control("Canvas/Panel/bg/btn_switchLanguage/img_redPoint")] SceneObject m_redPoint = null!;
    [Control("Canvas/Panel/bg/btn_switchLanguage/ScrollView")] SceneObject mLanguageListRoot = null!;
    [Control("Canvas/Panel/bg/btn_switchLanguage/ScrollView/Viewport/Content")] SceneObject mLanguageItemList = null!;

    /// <summary>The languages on offer, in the order of the list.</summary>
    readonly List<SystemLanguage> mShowSlList = [];

    /// <summary>What the player has picked from the list; none until he does.</summary>
    SystemLanguage? curSelectLanguage;

    void StartLanguages()
    {
        mLanguageListRoot.Active = false;
        mBtnSwitchLanguage.Click.Add(ToggleList);
        m_curLanguage.Content = NameOf(PresentLanguage);
        ShowRedPoint();
        collectShowSlList();
        foreach (var _ in mShowSlList) World.Current.Create(ItemTemplate, mLanguageItemList);
    }

    /// <summary>What the player chose before; else what the game speaks now.</summary>
    static SystemLanguage PresentLanguage =>
        PlayerData.mUserSetingSystemLanguage != Global.invalid ? (SystemLanguage)PlayerData.mUserSetingSystemLanguage : Language.CurrentLanguage;

    /// <summary>The present language first, then the others. Two numbers mean Simplified Chinese; the list has it once.</summary>
    void collectShowSlList()
    {
        var present = PresentLanguage;
        mShowSlList.Clear();
        mShowSlList.Add(present);
        mShowSlList.AddRange(Language.getSupportLanguage().Where(language =>
            language != SystemLanguage.ChineseSimplified && Language.getLanguageCode(language) != Language.getLanguageCode(present)));
    }

    void ToggleList()
    {
        if (mLanguageListRoot.Active) mLanguageListRoot.Active = false;
        else showLanguageList();
    }

    void showLanguageList()
    {
        World.Current.Preferences.Set(SeenKey, 1);
        MyEvent.Broadcast(EventId.NotifySmrzSuccess);
        ShowRedPoint();
        mLanguageListRoot.Active = true;
        collectShowSlList();
        foreach (var (item, language) in mLanguageItemList.Children.Zip(mShowSlList))
        {
            item.Get<Text>("txt_language").Content = NameOf(language);
            var click = item.Get<Button>()!.Click;
            click.Clear();
            click.Add(() =>
            {
                mLanguageListRoot.Active = false;
                Select(language);
            });
        }
    }

    void Select(SystemLanguage language)
    {
        curSelectLanguage = language;
        m_curLanguage.Content = NameOf(language);
    }

    void ShowRedPoint() => m_redPoint.Active = World.Current.Preferences.Get(SeenKey, 0) == 0;

    /// <summary>Each language under its own name, so that everybody finds his.</summary>
    static string NameOf(SystemLanguage language) => language switch
    {
        SystemLanguage.Chinese or SystemLanguage.ChineseSimplified => Msg.getMsgByKey("key_simplifiedChinese"),
        SystemLanguage.ChineseTraditional => Msg.getMsgByKey("key_traditionalChinese"),
        SystemLanguage.English => Msg.getMsgByKey("key_english"),
        SystemLanguage.German => Msg.getMsgByKey("key_german"),
        SystemLanguage.Japanese => Msg.getMsgByKey("key_japanese"),
        SystemLanguage.French => Msg.getMsgByKey("key_french"),
        SystemLanguage.Italian => Msg.getMsgByKey("key_italian"),
        SystemLanguage.Spanish => Msg.getMsgByKey("key_spanish"),
        _ => "",
    };
}
