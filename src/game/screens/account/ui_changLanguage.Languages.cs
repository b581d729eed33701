public sealed partial class ui_changLanguage
{
    [Control("Canvas/Panel/bg/btn_switchLanguage")] Button mBtnSwitchLanguage = null!;
    [Control("Canvas/Panel/bg/btn_switchLanguage/txt_curLanguage")] Text m_curLanguage = null!;

    void StartLanguages()
    {
        mBtnSwitchLanguage.Click.Add(showLanguageList);
        m_curLanguage.Content = NameOf(PresentLanguage);
    }

    /// <summary>The language that the player has chosen. If he has not chosen any, the one in which the game is now.</summary>
    static SystemLanguage PresentLanguage =>
        PlayerData.mUserSetingSystemLanguage != Global.invalid ? (SystemLanguage)PlayerData.mUserSetingSystemLanguage : Language.CurrentLanguage;

    /// <summary>The languages that are offered: the present one first, then all others. Simplified Chinese has two numbers, but is listed once.</summary>
    static SystemLanguage[] collectShowSlList()
    {
        var present = PresentLanguage;
        return
        [
            present, .. Language.getSupportLanguage().Where(language =>
                language != SystemLanguage.ChineseSimplified && Language.getLanguageCode(language) != Language.getLanguageCode(present)),
        ];
    }

    void showLanguageList()
    {
        AudioManager.playAudio("click_button");
        var languages = collectShowSlList();
        ChoiceMenu.showDialog(mBtnSwitchLanguage.Object, [.. languages.Select(NameOf)], 0, index =>
        {
            if (index > 0) keyChangeLanguage(languages[index]);
        });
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
