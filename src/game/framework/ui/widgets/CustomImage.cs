/// <summary>
/// A picture with lettering. One part of its path names the language of the letters: "zh_CN" or "en".
/// Every language except Simplified Chinese takes the English picture.
/// </summary>
[Outside]
public sealed class CustomImage : Component
{
    const string Chinese = "zh_CN", English = "en";

    [Control("")] Image image = null!;

    /// <summary>The language for which the path is written in the template.</summary>
    public SystemLanguage m_defaultanguage = SystemLanguage.English;

    public string m_defaultImgpath = "";

    /// <summary>True when the picture changes with the player's language.</summary>
    public bool m_isLocationSprite;

    /// <summary>True when the box gets the size of the picture.</summary>
    public bool m_defaultSetNative = true;

    public Image Image => image;

    protected override void WakeStep() => cheackLocationSprite();

    /// <summary>Shows the picture for the present language. It has to be called again when the language changes.</summary>
    public void cheackLocationSprite()
    {
        if (m_isLocationSprite) Show(segment => segment is Chinese or English, changeLanguageCode(Global.getLanguageCode()));
        if (m_defaultSetNative) image.SetOwnSize();
    }

    /// <summary>Shows the picture for a certain language.</summary>
    public void loadSprite(SystemLanguage language)
    {
        var written = getCurSpriteLanuageCode(m_defaultanguage);
        Show(segment => segment == written, getCurSpriteLanuageCode(language));
    }

    public static string changeLanguageCode(string code) => code == Chinese ? Chinese : English;

    public static string getCurSpriteLanuageCode(SystemLanguage language) => changeLanguageCode(Language.getLanguageCode(language));

    void Show(Func<string, bool> isLanguage, string language)
    {
        if (m_defaultImgpath.Length == 0) return;
        image.Sprite = string.Join('/', m_defaultImgpath.Split('/').Select(segment => isLanguage(segment) ? language : segment));
        if (m_defaultSetNative) image.SetOwnSize();
    }
}
