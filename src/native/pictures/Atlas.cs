using SkiaSharp;

namespace Native;

/// <summary>
/// All pictures that the build has prepared, by name. Opening the atlas reads only its lists; a page is decoded when something on it is
/// first drawn, or ahead of time on a worker thread by <see cref="Prepare"/>.
/// </summary>
public sealed class Atlas
{
    /// <summary>The sizes in which all pictures are prepared, in pixels for one unit.</summary>
    public static readonly int[] Densities = [1, 2];

    /// <summary>The ending of the name under which the half-sized form of a picture is stored.</summary>
    public const string SmallEnding = ".small";

    /// <summary>The bytes above which pages that were not seen for a while are removed. A whole map in fine pictures takes a third of it.</summary>
    const long MostBytes = 96 << 20;

    /// <summary>Milliseconds after which a page counts as not seen for a while.</summary>
    const int Forgotten = 3_000;

    static Atlas() => FreedMemory.GoesBack();

    /// <summary>The pages of all densities that were ever needed, by file. None is left out, or its memory would never be freed.</summary>
    readonly Dictionary<string, Page> pages = [];

    readonly Dictionary<string, Picture> pictures = new(4096);
    readonly string folder;
    readonly Action<string>? report;

    /// <summary>When the last frame was drawn, in the system's milliseconds.</summary>
    long drawn;

    /// <param name="folder">The folder in which the build puts the lists and pages of pictures.</param>
    /// <param name="scale">How many pixels of the window a unit has.</param>
    /// <param name="report">Is told of damaged files; their pictures are then missing or empty. Without it a damaged file throws.</param>
    public Atlas(string folder, float scale = 1, Action<string>? report = null)
    {
        this.folder = folder;
        this.report = report;
        Density = DensityFor(scale);
        Read();
    }

    public int Density { get; private set; }

    /// <summary>The name of a picture that stays decoded, however long it was not seen; <c>null</c> for none.</summary>
    public string? Kept { get; set; }

    /// <summary>The bytes that all decoded pages take.</summary>
    public long Memory => pages.Values.Sum(static page => page.Bytes);

    public IReadOnlyDictionary<string, Picture> Pictures => pictures;

    public Picture? Find(string name) => pictures.GetValueOrDefault(name);

    /// <summary>Changes to the pages that look best at this scale. Pictures that were found before stay valid and change, too.</summary>
    public void FitTo(float scale)
    {
        var density = DensityFor(scale);
        if (density == Density) return;
        Density = density;
        Read();
    }

    /// <summary>Decodes the pages of these pictures on worker threads, so that the frame which first shows them need not wait.</summary>
    public Task Prepare(params IEnumerable<string> names)
    {
        // Whether a picture or its half-sized form is drawn depends on the size on the screen, so the pages of both are decoded. The small
        // forms share few pages.
        var pages = names.SelectMany(PagesOf).Distinct().ToArray();
        return Task.WhenAll(pages.Select(page => Task.Run(() => page.Image)));
    }

    /// <summary>The pages of a picture and of its half-sized form; none if there is no such picture.</summary>
    IEnumerable<Page> PagesOf(string name) => Find(name) is { } picture ? picture.Small is { } small ? [picture.Page, small.Page] : [picture.Page] : [];

    /// <summary>Removes pages that were not shown for a while, if all pages take too much memory. Call it before each frame is drawn.</summary>
    public void Tidy()
    {
        // The last frame may be minutes old, if nothing has changed since. What it shows is still seen.
        var unseen = Math.Min(drawn, Environment.TickCount64 - Forgotten);
        drawn = Environment.TickCount64;
        if (Memory > MostBytes) Remove(unseen, MostBytes / 2);
    }

    /// <summary>Removes all pages that the last frame did not show. Call it when many other pictures will be needed soon.</summary>
    public void MakeRoom()
    {
        Remove(drawn, 0);
        Task.Run(FreedMemory.PiecesGoBack);
    }

    /// <summary>Removes pages, the oldest first, until all others take no more than so many bytes.</summary>
    /// <param name="unseen">Pages that were shown at this time or later stay.</param>
    void Remove(long unseen, long most)
    {
        var bytes = Memory;
        var kept = Kept == null ? [] : PagesOf(Kept);
        foreach (var page in pages.Values.Except(kept).Where(page => page.Bytes > 0 && page.Asked < unseen).OrderBy(static page => page.Asked))
        {
            if (bytes <= most) break;
            bytes -= page.Bytes;
            page.Renew();
        }
    }

    // Enlarging a picture a little is not noticed, and saves three quarters of the memory.
    static int DensityFor(float scale) => scale <= 1.2f ? 1 : 2;

    void Read()
    {
        if (!Directory.Exists(folder)) return;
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
        var own = index.Pages.Select(PageOf).ToArray();
        foreach (var baked in index.Pictures)
        {
            var picture = Unpack(baked, own[baked.Page]);
            if (pictures.TryGetValue(picture.Name, out var known)) known.MoveTo(picture);
            else pictures.Add(picture.Name, picture);
        }
    }

    Page PageOf(string file)
    {
        if (!pages.TryGetValue(file, out var page)) pages[file] = page = new(() => Decode(Path.Combine(folder, file)));
        return page;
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
