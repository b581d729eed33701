public sealed partial class ui_changLanguage
{
    const string ItemTemplate = "Prefabs/Item/btn_languageItem";

    [Control("Canvas/Panel/bg/btn_switchLanguage")] Button mBtnSwitchLanguage = null!;
    [Control("Canvas/Panel/bg/btn_switchLanguage/txt_curLanguage")] Text m_curLanguage = null!;
    [Control("Canvas/Panel/bg/btn_switchLanguage/ScrollView")] SceneObject mLanguageListRoot = null!;
    [Control("Canvas/Panel/bg/btn_switchLanguage/ScrollView/Viewport/Content")] SceneObject mLanguageItemList = null!;

    /// <summary>The languages that are offered, in the order of the list.</summary>
    readonly List<SystemLanguage> mShowSlList = [];

    void StartLanguages()
    {
        mLanguageListRoot.Active = false;
        mBtnSwitchLanguage.Click.Add(ToggleList);
        m_curLanguage.Content = NameOf(PresentLanguage);
    }

    /// <summary>The language that the player has chosen. If he has not chosen any, the one in which the game is now.</summary>
    static SystemLanguage PresentLanguage =>
        PlayerData.mUserSetingSystemLanguage != Global.invalid ? (SystemLanguage)PlayerData.mUserSetingSystemLanguage : Language.CurrentLanguage;

    /// <summary>Lists the present language first, then all others. Simplified Chinese has two numbers, but is listed once.</summary>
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
        AudioManager.playAudio("click_button");
        if (mLanguageListRoot.Active) mLanguageListRoot.Active = false;
        else showLanguageList();
    }

    void showLanguageList()
    {
        mLanguageListRoot.Active = true;
        if (mShowSlList.Count > 0) return;
        collectShowSlList();
        foreach (var language in mShowSlList)
        {
            var item = World.Current.Create(ItemTemplate, mLanguageItemList)!;
            item.Get<Text>("txt_language").Content = NameOf(language);
            item.Get<Button>()!.Click.Add(() =>
            {
                mLanguageListRoot.Active = false;
                AudioManager.playAudio("click_select");
                if (language != PresentLanguage) keyChangeLanguage(language);
            });
        }
    }

    /// <summary>Changes the language at once. Title screen, map and this panel are made anew in it.</summary>
    public void keyChangeLanguage(SystemLanguage language)
    {
        if (GameLoader.changeLanguage(language)) MyEvent.Broadcast(EventId.NotifyFlushCampSelectFromChangeLanguage);
    }

    /// <summary>The name of a language in that language, so that everybody can find his own.</summary>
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
