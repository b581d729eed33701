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

    /// <summary>Whether texts have been loaded.</summary>
    [Outside] public static bool IsInit { get; private set; }

    /// <summary>Reads a language's texts into the one table, in place of what it held.</summary>
    public static void init(string fileName)
    {
        (mInstance ??= new()).reload(fileName);
        IsInit = true;
    }

    public static string getMsgByKey(string key) => Table is { } table ? WithBreaks(table.Value(key) ?? key) : "";

    /// <summary>The text with its numbered places filled, one argument after the other.</summary>
    public static string getMsgByKey(string key, params IReadOnlyList<object?> args)
    {
        if (Table is not { } table) return "";
        if (table.Value(key) is not { } text) return key;
        for (var i = 0; i < args.Count; i++) text = WithBreaks(Filled(text, $"{{{i}}}", args[i] is int count ? NumberText.Grouped(count) : NumberText.Of(args[i])));
        return WithBreaks(text);
    }

    /// <summary>A list that breaks off ends its sentence with its own dots.</summary>
    static string Filled(string text, string place, string words) =>
        (words.EndsWith('…') ? text.Replace(place + ".", place).Replace(place + "。", place) : text).Replace(place, words);

    /// <summary>The text with a file or folder in place of {0}. On Windows the path may hold "\n", which breaks no line.</summary>
    public static string WithPath(string key, string path) => getMsgByKey(key).Replace("{0}", path);

    /// <summary>Whether any language has this text under the key. What was named by itself can be told from what the player named.</summary>
    public static bool IsTextOf(string key, string text) =>
        text.Length == 0 || Language.getSupportLanguage().Select(Language.getLanguageCode).Distinct()
            .Any(code => World.Current.Resources.Text(GameLoader.TextFileOf(code))?.Contains($"\n{key}={text}\n", StringComparison.Ordinal) == true);

    public static bool hasKey(string key) => Table?.texts.ContainsKey(key) == true;

    /// <summary>Adds a text that is not there yet.</summary>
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

    /// <summary>The resource from which the texts came.</summary>
    [Outside] public static string currentFileName() => Table?.mFileName ?? "";

    /// <summary>The annotation that stands before an entry in its file.</summary>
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
