using SkiaSharp;

namespace Native;

/// <summary>
/// Finds the font for a letter. First the Latin font of the typeface, then that of the language, then those of other languages, then one of
/// the system. A font file is opened when a letter first needs it.
/// </summary>
/// <param name="report">Is told of damaged font files; other fonts replace them.</param>
sealed class FontSet(string folder, Action<string>? report = null)
{
    static readonly string[] eastern = ["zh-Hans", "zh-Hant", "ja"];

    // Chinese and Japanese letters look larger than Latin ones, so they are drawn a little smaller.
    const float DisplayScale = 0.94f, TextScale = 0.92f;

    // Marks that Latin as well as Chinese and Japanese fonts have. Between Chinese or Japanese letters the wide ones are right.
    const string WideBetweenEastern = "“”‘’…—·";

    readonly Dictionary<string, GameFont?> files = [];
    readonly Dictionary<(Face, int), GameFont?> system = [];

    public static bool IsEastern(string language) => Array.IndexOf(eastern, language) >= 0;

    public GameFont For(int letter, Face face, string language, bool amongEastern)
    {
        var name = face.ToString().ToLowerInvariant();
        var own = IsEastern(language) ? language : null;
        if (own != null && amongEastern && letter <= char.MaxValue && WideBetweenEastern.Contains((char)letter) && File(name, own) is { } wide && wide.Has(letter)) return wide;
        var latin = File(name, "latin");
        if (latin?.Has(letter) == true) return latin;
        // The headline font has neither Greek nor Cyrillic letters.
        if (letter < 0x2E80 && File("strong", "latin") is { } strong && strong.Has(letter)) return strong;
        if (letter >= 0x2000)
        {
            if (own != null && File(name, own) is { } first && first.Has(letter)) return first;
            foreach (var other in eastern)
                if (other != own && File(name, other) is { } font && font.Has(letter)) return font;
        }
        return OfSystem(letter, face, language) ?? latin ?? Any;
    }

    /// <summary>True when the game's own fonts for this language have the letter.</summary>
    public bool HasOwn(int letter, Face face, string language)
    {
        var name = face.ToString().ToLowerInvariant();
        return File(name, "latin")?.Has(letter) == true || IsEastern(language) && File(name, language)?.Has(letter) == true;
    }

    GameFont? File(string face, string script)
    {
        var name = $"{face}.{script}.ttf";
        if (files.TryGetValue(name, out var font)) return font;
        var path = Path.Combine(folder, name);
        font = GameFont.FromFile(path, script == "latin" ? 1 : face == "display" ? DisplayScale : TextScale);
        if (font == null) report?.Invoke($"{path} is missing or no font");
        return files[name] = font;
    }

    GameFont? OfSystem(int letter, Face face, string language)
    {
        if (system.TryGetValue((face, letter), out var font)) return font;
        var style = face == Face.Text ? SKFontStyle.Normal : SKFontStyle.Bold;
        var typeface = SKFontManager.Default.MatchCharacter(null, style, [language], letter);
        if (typeface == null) return system[(face, letter)] = null;
        // Many letters come from the same system font. One object for all of them lets it draw them in one run.
        var known = system.Values.FirstOrDefault(other => other?.Family == typeface.FamilyName);
        return system[(face, letter)] = known ?? new(typeface, 1);
    }

    /// <summary>The system's usual font. Used only when the game's own fonts are missing.</summary>
    GameFont Any => field ??= new(SKTypeface.Default, 1);
}
