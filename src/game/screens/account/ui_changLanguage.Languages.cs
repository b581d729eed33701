public sealed partial class ui_changLanguage
{
    const string ItemTemplate = "Prefabs/Item/btn_languageItem";

    [Control("Canvas/Panel/bg/btn_switchLanguage")] Button mBtnSwitchLanguage = null!;
    [Control("Canvas/Panel/bg/btn_switchLanguage/txt_curLanguage")] Text m_curLanguage = null!;
    [Control("Canvas/Panel/bg/btn_switchLanguage/ScrollView")] SceneObject mLanguageListRoot = null!;
    [Control("Canvas/Panel/bg/btn_switchLanguage/ScrollView/Viewport/Content")] SceneObject mLanguageItemList = null!;

    /// <summary>The languages on offer, in the order of the list.</summary>
    readonly List<SystemLanguage> mShowSlList = [];

    void StartLanguages()
    {
        mLanguageListRoot.Active = false;
        mBtnSwitchLanguage.Click.Add(ToggleList);
        m_curLanguage.Content = NameOf(PresentLanguage);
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

    /// <summary>Goes over to another language at once. Title and map are made anew in it, and this panel with them.</summary>
    public void keyChangeLanguage(SystemLanguage language)
    {
        if (GameLoader.changeLanguage(language)) MyEvent.Broadcast(EventId.NotifyFlushCampSelectFromChangeLanguage);
    }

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
