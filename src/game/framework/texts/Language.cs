/// <summary>The languages that the game speaks, and the one in which it runs unless the player has chosen another.</summary>
public static class Language
{
    const string Fallback = "en";

    static readonly OrderedDictionary<SystemLanguage, (string Code, string Name)> supported = [];
    static SystemLanguage? mCurrentLanguage;

    static Language() => Reset();

    static void Reset()
    {
        supported.Clear();
        supported.Add(SystemLanguage.Chinese, ("zh_CN", "简体中文"));
        supported.Add(SystemLanguage.ChineseSimplified, ("zh_CN", "简体中文"));
        supported.Add(SystemLanguage.ChineseTraditional, ("zh_TW", "繁体中文"));
        supported.Add(SystemLanguage.English, (Fallback, "英文"));
        supported.Add(SystemLanguage.German, ("de", "德文"));
        supported.Add(SystemLanguage.Japanese, ("jp", "日文"));
        supported.Add(SystemLanguage.French, ("fr", "法文"));
        supported.Add(SystemLanguage.Italian, ("it", "意大利文"));
        supported.Add(SystemLanguage.Spanish, ("sp", "西班牙文"));
        mCurrentLanguage = null;
    }

    /// <summary>The language in which the game runs unless the player has chosen another. Until the game sets it, it is the desktop's language.</summary>
    public static SystemLanguage CurrentLanguage
    {
        get => mCurrentLanguage ??= OfSystem;
        set => mCurrentLanguage = value;
    }

    /// <summary>The language of the player's desktop.</summary>
    public static SystemLanguage OfSystem => FromTag(World.Current.Host.Language);

    [Outside] public static void init(SystemLanguage language) => CurrentLanguage = language;

    public static string getLanguageCode() => getLanguageCode(CurrentLanguage);

    public static string getLanguageCode(SystemLanguage language) => supported.TryGetValue(language, out var entry) ? entry.Code : Fallback;

    /// <summary>The language code for pictures with lettering, which exist only in Simplified Chinese and in English.</summary>
    [Outside] public static string getUILanguageCode() =>
        (SystemLanguage)PlayerData.mUserSetingSystemLanguage is SystemLanguage.Chinese or SystemLanguage.ChineseSimplified ? "zh_CN" : Fallback;

    /// <summary>The name of a language for developers' tools. What players read comes from the texts.</summary>
    [Outside] public static string getLanguageName(SystemLanguage language) =>
        supported.TryGetValue(language, out var entry) ? entry.Name : supported[SystemLanguage.English].Name;

    public static IReadOnlyList<SystemLanguage> getSupportLanguage() => [.. supported.Keys];

    [Outside] public static IReadOnlyList<string> getSupportLanguageName() => [.. supported.Values.Select(static entry => entry.Name)];

    [Outside] public static void removeSupportLang(SystemLanguage language) => supported.Remove(language);

    /// <summary>The language of a tag such as "de", "de-AT" or "zh-Hant-HK".</summary>
    public static SystemLanguage FromTag(string tag)
    {
        var parts = tag.Split('-', '_');
        return parts[0].ToLowerInvariant() switch
        {
            "zh" => parts.Any(static part => part.ToUpperInvariant() is "HANT" or "TW" or "HK" or "MO") ? SystemLanguage.ChineseTraditional : SystemLanguage.ChineseSimplified,
            "en" => SystemLanguage.English,
            "de" => SystemLanguage.German,
            "ja" or "jp" => SystemLanguage.Japanese,
            "fr" => SystemLanguage.French,
            "it" => SystemLanguage.Italian,
            "es" or "sp" => SystemLanguage.Spanish,
            _ => SystemLanguage.Other,
        };
    }
}
