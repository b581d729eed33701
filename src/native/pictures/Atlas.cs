using SkiaSharp;

namespace Native;

/// <summary>
/// All baked pictures by name. Opening it reads the lists alone; a page is decoded when something on it is first drawn,
/// or ahead of time on a worker by <see cref="Prepare"/>.
/// </summary>
public sealed class Atlas
{
    /// <summary>The densities that pictures are baked for: pixels for one unit.</summary>
    public static readonly int[] Densities = [1, 2];

    /// <summary>What the name of a picture's smaller baking ends with.</summary>
    public const string SmallEnding = ".small";

    /// <summary>Above this, pages that nobody has seen for a while are let go. A map in the fine density takes a tenth of it.</summary>
    const long MostBytes = 320 << 20;

    static readonly TimeSpan forgotten = TimeSpan.FromSeconds(10);

    readonly List<(Page Page, string File)> pages = [];
    readonly Dictionary<string, Picture> pictures = new(4096);
    readonly string folder;
    readonly Action<string>? report;

    /// <param name="folder">Where the baker put lists and pages.</param>
    /// <param name="scale">Pixels of the window for one unit.</param>
    /// <param name="report">Told of damaged files; their pictures are then missing or empty. Without it they are faults.</param>
    public Atlas(string folder, float scale = 1, Action<string>? report = null)
    {
        this.folder = folder;
        this.report = report;
        Density = DensityFor(scale);
        Read();
    }

    public int Density { get; private set; }

    /// <summary>Bytes of the pages that are decoded.</summary>
    public long Memory => pages.Sum(static page => page.Page.Bytes);

    public IReadOnlyDictionary<string, Picture> Pictures => pictures;

    public Picture? Find(string name) => pictures.GetValueOrDefault(name);

    /// <summary>Takes the pages that look best at this scale. Pictures that were found before stay valid and change with them.</summary>
    public void FitTo(float scale)
    {
        var density = DensityFor(scale);
        if (density == Density) return;
        Density = density;
        Read();
    }

    /// <summary>Decodes the pages of these pictures on workers, so that the frame which first shows them need not wait.</summary>
    public Task Prepare(params IEnumerable<string> names)
    {
        // Which form is shown depends on the size; the small ones share few pages.
        var pages = names.Select(Find).OfType<Picture>().SelectMany(static picture => picture.Small == null ? [picture.Page] : new[] { picture.Page, picture.Small.Page }).Distinct().ToArray();
        return Task.WhenAll(pages.Select(page => Task.Run(() => page.Image)));
    }

    /// <summary>Lets go of what was shown long ago, when it has become much. Called between two frames.</summary>
    public void Tidy()
    {
        var bytes = Memory;
        if (bytes <= MostBytes) return;
        var unseen = pages.Where(static page => page.Page.Bytes > 0 && page.Page.Idle > forgotten).OrderByDescending(static page => page.Page.Idle).ToArray();
        if (unseen.Length == 0) return;
        foreach (var (page, file) in unseen)
        {
            if (bytes <= MostBytes / 2) break;
            bytes -= page.Bytes;
            page.Renew(() => Decode(file));
        }
        // The pixels go with the objects that hold them, which are too few and too small to call the collector by themselves.
        GC.Collect(2, GCCollectionMode.Forced, blocking: false);
    }

    // A little enlargement is not seen and saves three quarters of the memory.
    static int DensityFor(float scale) => scale <= 1.2f ? 1 : 2;

    void Read()
    {
        if (!Directory.Exists(folder)) return;
        pages.Clear();
        var lists = Directory.GetFiles(folder, $"*@{Density}.atlas").Select(file => Read(file, AtlasIndex.Read, static () => new([], []))).ToArray();
        foreach (var list in lists) Add(list);
        foreach (var picture in pictures.Values)
            if (picture.Name.EndsWith(SmallEnding, StringComparison.Ordinal) && Find(picture.Name[..^SmallEnding.Length]) is { } large) large.Small = picture;
        foreach (var (name, picture) in lists.SelectMany(list => list.Names))
            if (pictures.TryGetValue(picture, out var known)) pictures[name] = known;
    }

    SKImage Decode(string file) => Read(file, PageFile.Read, static () => SKImage.FromBitmap(new SKBitmap(1, 1)));

    T Read<T>(string file, Func<string, T> read, Func<T> empty)
    {
        try
        {
            return OwnFile.Read(file, read);
        }
        catch (InvalidDataException exception) when (report != null)
        {
            report(exception.Message);
            return empty();
        }
    }

    void Add(AtlasIndex index)
    {
        var files = index.Pages.Select(name => Path.Combine(folder, name)).ToArray();
        var own = files.Select(file => new Page(() => Decode(file))).ToArray();
        pages.AddRange(own.Zip(files));
        foreach (var baked in index.Pictures)
        {
            var picture = Unpack(baked, own[baked.Page]);
            if (pictures.TryGetValue(picture.Name, out var known)) known.MoveTo(picture);
            else pictures.Add(picture.Name, picture);
        }
    }

    static Picture Unpack(BakedPicture baked, Page page) => new()
    {
        Name = baked.Name,
        Page = page,
        Source = (baked.Left, baked.Top, baked.Width, baked.Height),
        Density = baked.Density,
        Width = baked.Width / baked.Density - baked.Bleed.Left - baked.Bleed.Right,
        Height = baked.Height / baked.Density - baked.Bleed.Top - baked.Bleed.Bottom,
        Slice = baked.Slice,
        Bleed = baked.Bleed,
        Pivot = baked.Pivot,
    };
}
