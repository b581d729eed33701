using System.Collections.Concurrent;
using System.Text;

namespace Platform;

/// <summary>
/// All files that ship with the game, found by their path without extension. Upper and lower case count on every system.
/// A missing file gives null, with one line in the log.
/// </summary>
public sealed class ResourceStore
{
    readonly string folder;
    readonly Log log;
    readonly ConcurrentDictionary<string, ObjectTemplate?> templates = [];
    readonly ConcurrentDictionary<string, Task> loading = [];
    readonly Dictionary<string, Sprite?> sprites = [];
    Native.Atlas? pictures;
    Dictionary<string, string> files;

    internal ResourceStore(string folder, Log log)
    {
        this.folder = folder;
        this.log = log;
        files = Index(folder);
    }

    public bool Has(string path) => files.ContainsKey(path);

    /// <summary>The file that belongs to a path, for messages and for readers that need the file itself. Null if there is none.</summary>
    public string? FileOf(string path) => files.GetValueOrDefault(path);

    public Stream? Open(string path)
    {
        if (files.TryGetValue(path, out var file)) return File.OpenRead(file);
        if (path.Length > 0) log.WarnOnce($"there is no resource \"{path}\"");
        return null;
    }

    public byte[]? Bytes(string path)
    {
        using var stream = Open(path);
        if (stream == null) return null;
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    public string? Text(string path) => Bytes(path) is { } bytes ? Encoding.UTF8.GetString(bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? bytes.AsSpan(3) : bytes) : null;

    /// <summary>All paths that begin with a folder such as "audios/".</summary>
    public IEnumerable<string> Below(string start) => files.Keys.Where(path => path.StartsWith(start, StringComparison.Ordinal)).Order(StringComparer.Ordinal);

    /// <summary>The template at this path; null if there is none. A broken template is reported with file and line, and counts as missing.</summary>
    public ObjectTemplate? Template(string path)
    {
        if (loading.TryRemove(path, out var task)) task.Wait();
        return templates.GetOrAdd(path, ReadTemplate);
    }

    internal void LoadTemplateInBackground(string path) => loading[path] = Task.Run(() => templates.GetOrAdd(path, ReadTemplate));

    /// <summary>Reads templates on a worker thread, before they are needed. One that is needed sooner is read at once by its user.</summary>
    internal void ReadAhead(IEnumerable<string> paths) => Task.Run(() =>
    {
        foreach (var path in paths) templates.GetOrAdd(path, ReadTemplate);
    });

    internal bool TemplateIsReady(string path) => templates.ContainsKey(path);

    /// <summary>The picture at this path; null if there is none. An empty path means "no picture", so it is not reported as missing.</summary>
    public Sprite? Sprite(string path)
    {
        if (path.Length == 0) return null;
        if (sprites.TryGetValue(path, out var known)) return known;
        var picture = Pictures.Find(path);
        if (picture == null) log.WarnOnce($"there is no picture \"{path}\"");
        return sprites[path] = picture == null ? null : new Sprite(path, picture);
    }

    /// <summary>The paths of all pictures that begin like this, in alphabetical order. A picture with several names is listed once.</summary>
    public IEnumerable<string> SpritesBelow(string start) => Pictures.Pictures
        .Where(pair => pair.Key.StartsWith(start, StringComparison.Ordinal)).OrderBy(static pair => pair.Key, StringComparer.Ordinal)
        .DistinctBy(static pair => pair.Value).Select(static pair => pair.Key);

    /// <summary>The look of a picture in a state of its button, such as pressed. Pictures without a look for this state keep their usual one.</summary>
    internal Native.Picture WithState(Sprite sprite, ControlState state) =>
        state == ControlState.Normal ? sprite.Picture : Pictures.Find($"{sprite.Picture.Name}.{stateNames[(int)state]}") ?? sprite.Picture;

    static readonly string[] stateNames = ["normal", "hover", "pressed", "disabled", "selected"];

    internal Native.Atlas Pictures => pictures ??= new Native.Atlas(folder + "pictures", report: log.Error);

    /// <summary>Forgets one template, so that its file is read again at the next use. Living objects made from it stay as they are.</summary>
    public void Release(string path) => templates.TryRemove(path, out _);

    /// <summary>Forgets all templates, to free their memory. Called between two scenes; what is needed later is read again.</summary>
    public void ReleaseUnused()
    {
        templates.Clear();
        GC.Collect(2, GCCollectionMode.Optimized, blocking: false);
    }

    /// <summary>Forgets what was read, so that developers see their changes without a restart.</summary>
    public void Reload()
    {
        files = Index(folder);
        templates.Clear();
        sprites.Clear();
        pictures = null;
    }

    ObjectTemplate? ReadTemplate(string path) => ReadTemplate(path, []);

    /// <param name="around">The templates that are being read now and contain this one. None of them may be used inside it, since that would never end.</param>
    ObjectTemplate? ReadTemplate(string path, string[] around)
    {
        using var stream = Open(path);
        if (stream == null) return null;
        try
        {
            around = [.. around, path];
            return TemplateReader.Read(path, files[path], stream, name => around.Contains(name) ? null : templates.GetOrAdd(name, inner => ReadTemplate(inner, around)));
        }
        catch (TemplateException exception)
        {
            log.Error(exception.Message);
            return null;
        }
    }

    static Dictionary<string, string> Index(string folder)
    {
        var found = new Dictionary<string, string>(StringComparer.Ordinal);
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            var path = file[folder.Length..].Replace('\\', '/');
            if (path[0] == '.') continue;
            var dot = path.LastIndexOf('.');
            found[dot > path.LastIndexOf('/') ? path[..dot] : path] = file;
        }
        return found;
    }
}
