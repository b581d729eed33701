/// <summary>
/// Every text that the player reads, by key, in the present language. A line of the file is "key=value"; lines with "#" annotate the next one.
/// "\n" in a value is a line break, "{0}", "{1}" … stand for arguments. A key without a text shows itself.
/// </summary>
public sealed class Msg
{
    static Msg? mInstance;

    readonly Dictionary<string, string> texts = [], mAnnotations = [];
    string mFileName = "";

    Msg() { }

    /// <summary>True when texts have been loaded.</summary>
    [Outside] public static bool IsInit { get; private set; }

    /// <summary>Reads the texts of a language from a file. They replace all texts that were loaded before.</summary>
    public static void init(string fileName)
    {
        (mInstance ??= new()).reload(fileName);
        IsInit = true;
    }

    public static string getMsgByKey(string key) => Table is { } table ? WithBreaks(table.Value(key) ?? key) : "";

    /// <summary>The text of a key, with the arguments in place of {0}, {1} and so on.</summary>
    public static string getMsgByKey(string key, params IReadOnlyList<object?> args)
    {
        if (Table is not { } table) return "";
        if (table.Value(key) is not { } text) return key;
        for (var i = 0; i < args.Count; i++) text = WithBreaks(Filled(text, $"{{{i}}}", args[i] is int count ? NumberText.Grouped(count) : NumberText.Of(args[i])));
        return WithBreaks(text);
    }

    /// <summary>Puts words into a text in place of a mark such as {0}. If the words end with "…", a full stop behind them is left out.</summary>
    static string Filled(string text, string place, string words) =>
        (words.EndsWith('…') ? text.Replace(place + ".", place).Replace(place + "。", place) : text).Replace(place, words);

    /// <summary>The text of a key with the path of a file or folder in place of {0}. On Windows the path may contain "\n", which is no line break there.</summary>
    public static string WithPath(string key, string path) => getMsgByKey(key).Replace("{0}", path);

    /// <summary>True when the text stands under this key in any language. So a name that the game has given can be told from one that the player has chosen.</summary>
    public static bool IsTextOf(string key, string text) =>
        text.Length == 0 || Language.getSupportLanguage().Select(Language.getLanguageCode).Distinct()
            .Any(code => World.Current.Resources.Text(GameLoader.TextFileOf(code))?.Contains($"\n{key}={text}\n", StringComparison.Ordinal) == true);

    public static bool hasKey(string key) => Table?.texts.ContainsKey(key) == true;

    /// <summary>Adds a text. False when its key already has one.</summary>
    [Outside] public static bool addText(string key, string content)
    {
        if (Table is not { } table) return false;
        if (table.texts.TryAdd(key, content)) return true;
        Log.Warning("msg already has key =" + key);
        return false;
    }

    [Outside] public static void updateText(string key, string value)
    {
        if (Table is not { } table) return;
        if (table.texts.ContainsKey(key)) table.texts[key] = value;
        else Log.Warning("mInstance is not Contains key !" + key);
    }

    [Outside] public static void removeText(string key) => Table?.texts.Remove(key);

    public static IReadOnlyCollection<string> getAllKeys() => Table?.texts.Keys ?? (IReadOnlyCollection<string>)[];

    /// <summary>The path of the file from which the texts were read.</summary>
    [Outside] public static string currentFileName() => Table?.mFileName ?? "";

    /// <summary>The annotation that stands before a text in its file; null if there is none.</summary>
    public static string? getAnnotation(string key) => Table?.mAnnotations.GetValueOrDefault(key);

    void reload(string fileName)
    {
        texts.Clear();
        mAnnotations.Clear();
        load(fileName);
    }

    void load(string fileName)
    {
        mFileName = fileName;
        string? annotation = null;
        foreach (var line in (World.Current.Resources.Text(fileName) ?? "").AsSpan().EnumerateLines())
        {
            if (line.IsEmpty) continue;
            if (line[0] == '#')
            {
                annotation = line.ToString();
                continue;
            }
            var equals = line.IndexOf('=');
            if (equals >= 0) Add(line[..equals].ToString(), line[(equals + 1)..].ToString(), annotation);
            annotation = null;
        }
    }

    void Add(string key, string value, string? annotation)
    {
        if (!texts.TryAdd(key, value)) Log.Warning($"{mFileName}: the key \"{key}\" stands there twice; the first text counts");
        else if (annotation != null) mAnnotations[key] = annotation;
    }

    string? Value(string key)
    {
        if (texts.TryGetValue(key, out var text)) return text;
        Log.WarnOnce($"{mFileName}: there is no text \"{key}\"");
        return null;
    }

    static string WithBreaks(string text) => text.Replace("\\n", "\n");

    static Msg? Table
    {
        get
        {
            if (mInstance == null) Log.Warning("Msg is not init yet!");
            return mInstance;
        }
    }

    static Log Log => World.Current.Log;

    static void Reset()
    {
        mInstance = null;
        IsInit = false;
    }
}
