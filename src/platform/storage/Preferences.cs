using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Platform;

/// <summary>
/// Small settings by key: whole numbers, numbers and texts. <see cref="Save"/> writes them into a file that begins with the line "checksum=below" and ends with a checksum.
/// The first line says that a checksum must follow. Without it, a file that was cut off would pass for one of an older version of the game, which wrote no checksum.
/// An older version copies the checksum like any other entry and gives it a line end, which the real one does not have. So the copy does not count.
/// </summary>
public sealed class Preferences
{
    const string FileName = "preferences.txt", Sum = "checksum", Head = $"{Sum}=below\n";

    readonly OrderedDictionary<string, string> values = [];
    readonly string path;
    readonly Log log;
    bool changed;

    /// <summary>True when the last attempt to save has failed. The log tells it once, since the game tries again every few seconds.</summary>
    bool isRefused;

    internal Preferences(string folder, Log log)
    {
        path = folder + FileName;
        this.log = log;
        Read();
    }

    /// <summary>The settings file, if it could not be opened because another program held it; otherwise null. While it is set, nothing is written over the file.</summary>
    public string? Held { get; private set; }

    /// <summary>True when neither the settings file nor the one before it could be read, so that all settings begin anew.</summary>
    public bool WereLost { get; private set; }

    public bool Has(string key) => values.ContainsKey(key);

    public int Get(string key, int otherwise = 0) =>
        values.TryGetValue(key, out var text) && int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public float Get(string key, float otherwise) =>
        values.TryGetValue(key, out var text) && float.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public string Get(string key, string otherwise) => values.GetValueOrDefault(key, otherwise);

    public void Set(string key, int value) => Put(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Put(key, value.ToString("R", CultureInfo.InvariantCulture));
    public void Set(string key, string value) => Put(key, value);

    public void Remove(string key) => changed |= values.Remove(key);

    public void Clear()
    {
        values.Clear();
        changed = true;
    }

    /// <returns>True when all settings are on the disk now.</returns>
    public bool Save()
    {
        if (!changed) return true;
        if (Held != null) return false;
        var text = new StringBuilder(Head);
        foreach (var (key, value) in values) text.Append(Escape(key)).Append('=').Append(Escape(value)).Append('\n');
        try
        {
            SafeFile.Write(path, Encoding.UTF8.GetBytes($"{text}{Sum}={SumOf(text.ToString())}"));
            changed = isRefused = false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            if (!isRefused) log.Warning("the preferences could not be saved: " + exception.Message);
            isRefused = true;
        }
        return !changed;
    }

    void Put(string key, string value)
    {
        if (values.TryGetValue(key, out var old) && old == value) return;
        values[key] = value;
        changed = true;
    }

    /// <summary>Reads the settings file. If it is damaged or was just being replaced, the version before it is read.</summary>
    void Read()
    {
        foreach (var file in (ReadOnlySpan<string>)[path, path + SafeFile.PreviousEnding])
        {
            if (!Path.Exists(file)) continue;
            try
            {
                using var reader = new StreamReader(new MemoryStream(HeldFile.Read(file)), new UTF8Encoding(false, throwOnInvalidBytes: true));
                Read(reader.ReadToEnd());
                if (file != path) changed = true;
                WereLost = false;
                return;
            }
            catch (HeldFileException exception)
            {
                Held ??= file;
                log.Warning(exception.Message);
            }
            catch (Exception exception) when (exception is FormatException or ArgumentException or IOException or UnauthorizedAccessException)
            {
                values.Clear();
                WereLost = true;
                log.Warning($"{file}: {exception.Message}. {SetAside(file)}");
            }
        }
    }

    void Read(string text)
    {
        var end = text.LastIndexOf('\n') + 1;
        if (end == text.Length && (end == 0 || text.StartsWith(Head, StringComparison.Ordinal))) throw new FormatException("it ends too early");
        if (end < text.Length && text[end..] != $"{Sum}={SumOf(text[..end])}") throw new FormatException("it is not as it was written");
        text = text[..end];
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            if (line.Length == 0) continue;
            var equals = line.IndexOf('=');
            if (equals < 0) throw new FormatException($"line {number} has no \"=\"");
            // Older versions of the game could store a value without a name. It means nothing.
            if (equals == 0) continue;
            values[Unescape(line[..equals])] = Unescape(line[(equals + 1)..]);
        }
        values.Remove(Sum);
    }

    static string SumOf(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..32];

    static string SetAside(string file)
    {
        try
        {
            return $"It is kept as {SafeFile.SetAside(file)}";
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return "It stays where it is, since nothing can be moved there";
        }
    }

    static string Escape(string text) => text.Replace("\\", "\\\\").Replace("\n", "\\n").Replace("\r", "\\r").Replace("=", "\\e");

    static string Unescape(string text)
    {
        if (!text.Contains('\\')) return text;
        var result = new StringBuilder();
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] != '\\') result.Append(text[i]);
            else if (++i < text.Length) result.Append(Escaped(text[i]));
            else throw new FormatException("a line ends with \"\\\"");
        }
        return result.ToString();
    }

    /// <summary>The character for which a letter after a backslash stands, such as "n" for a new line.</summary>
    static char Escaped(char letter) => letter switch
    {
        'n' => '\n',
        'r' => '\r',
        'e' => '=',
        '\\' => '\\',
        _ => throw new FormatException($"\"\\{letter}\" means nothing"),
    };
}
