using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;

namespace Native;

/// <summary>
/// Keeps pictures of vector art: figures, buildings, trees. Each pose is drawn once for the size that it is seen at, and copied from then
/// on, which is a hundred times faster. The pictures lie on shared pages; when these fill the memory they may have, the page that was not
/// seen for longest is removed.
/// </summary>
/// <param name="folder">The folder with the game's resources.</param>
/// <param name="memory">The bytes that all pages may take in a window of 1280 x 720. A larger window needs larger pictures, so it may take more.</param>
public sealed partial class FilmStore(string folder, long memory = 64 << 20)
{
    /// <summary>
    /// How many sizes a drawing is kept in between one size and its double. One picture serves sizes that differ by less than nine parts in
    /// a hundred.
    /// </summary>
    const float SizesPerDoubling = 8;

    const int NewPixelsInAFrame = 1 << 18;

    /// <summary>
    /// The most pixels that may wait in finished pictures, in a window of 1280 x 720. Workers draw faster than frames take pictures over, so
    /// they stop here.
    /// </summary>
    const int MostWaitingPixels = 1 << 22;

    /// <summary>Drawing ahead of time uses half of the cores. The others draw the frames that are shown meanwhile.</summary>
    static readonly ParallelOptions besideFrames = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };

    readonly record struct Key(object Art, Palette Side, int Clip, int Moment, int Size);

    readonly Dictionary<Key, Picture> pictures = [];
    readonly List<FilmPage> pages = [];
    readonly ConcurrentQueue<(Key Key, Shot Shot)> fromWorkers = new();
    int waitingPixels;
    readonly Lazy<DrawingBook> board = new(() => OwnFile.Read(Path.Combine(folder, "board", "board.drawings"), DrawingBook.Read));
    readonly Lazy<FigureArtist> artist = new(() => new(OwnFile.Read(Path.Combine(folder, "figures", "parts.drawings"), DrawingBook.Read)));
    readonly Lazy<Dictionary<string, Palette>> sides = new(() => OwnFile.Read(Path.Combine(folder, "figures", "colours.txt"), static file => Palette.Sides(File.ReadAllText(file))));
    float room = 1;
    int frame;

    /// <summary>The bytes that all pages take.</summary>
    public long Memory { get; private set; }

    internal DrawingBook Board => board.Value;

    internal Palette Side(string name) => sides.Value.TryGetValue(name, out var side) ? side : sides.Value["grey"];

    /// <summary>Takes over the pictures that workers have finished. Call it once a frame, before anything is drawn.</summary>
    /// <param name="screen">The screen that the frame will be drawn on.</param>
    public void NextFrame(ScreenSize screen = default)
    {
        frame++;
        room = Math.Clamp(screen.PixelsPerUnit * screen.PixelsPerUnit, 1, 4);
        // Each frame takes over only a few finished pictures, because hundreds arrive together when a battle is made ready.
        for (var left = NewPixelsInAFrame * room; left > 0 && fromWorkers.TryDequeue(out var done); left -= done.Shot.Pixels.Length)
        {
            Interlocked.Add(ref waitingPixels, -done.Shot.Pixels.Length);
            expected.Remove(done.Key);
            if (done.Key.Moment == EndOfOrder) wanted.TryRemove(done.Key with { Moment = 0 }, out _);
            else Keep(done.Key, done.Shot);
        }
    }

    /// <summary>True when so many finished pictures wait for the frames that workers draw no more.</summary>
    bool IsFull => Volatile.Read(ref waitingPixels) > MostWaitingPixels * room;

    void HandOver(in Key key, in Shot shot)
    {
        Interlocked.Add(ref waitingPixels, shot.Pixels.Length);
        fromWorkers.Enqueue((key, shot));
    }

    static int SizeFor(Painter painter) => SizeFor(new Vector2(painter.Transform.M11, painter.Transform.M12).Length() * painter.Screen.PixelsPerUnit);

    /// <param name="scale">How many pixels a unit of the drawing has.</param>
    static int SizeFor(float scale) => scale > 0.01f ? (int)MathF.Ceiling(MathF.Log2(scale) * SizesPerDoubling - 0.01f) : int.MinValue;

    static float ScaleOf(int size) => MathF.Pow(2, size / SizesPerDoubling);

    Picture Keep(in Key key, in Shot shot)
    {
        if (pictures.TryGetValue(key, out var known)) return known;
        var scale = ScaleOf(key.Size);
        var (page, place) = Place(shot);
        return pictures[key] = new Picture
        {
            Name = "",
            Page = page,
            Source = (place.Left, place.Top, shot.Width, shot.Height),
            Density = scale,
            Width = shot.Width / scale,
            Height = shot.Height / scale,
            // The drawing's origin within the picture, as parts of its size from the lower left corner.
            Pivot = shot.Width == 0 ? default : new(-shot.Left / (float)shot.Width, 1 + shot.Top / (float)shot.Height),
        };
    }

    (Page, (int Left, int Top)) Place(in Shot shot)
    {
        if (pages.Count > 0 && pages[^1].Add(shot) is { } found) return (pages[^1].Page, found);
        var side = Math.Max(FilmPage.Side, Math.Max(shot.Width, shot.Height) + 2);
        FilmPage? dropped = null;
        while (Memory + (long)side * side * 4 > memory * room && DropOldest() is { } oldest)
        {
            dropped?.Free();
            dropped = oldest;
        }
        // The last frame did not show the old page, so its memory can be used at once.
        var page = dropped?.Emptied(side);
        if (page == null)
        {
            dropped?.Free();
            page = new(side);
        }
        // A new page counts as seen in this frame. Otherwise it would be the first to be removed, and workers would draw the same poses again
        // and again.
        page.Page.Used = frame;
        pages.Add(page);
        Memory += page.Bytes;
        return (page.Page, page.Add(shot)!.Value);
    }

    FilmPage? DropOldest()
    {
        var oldest = pages.MinBy(page => page.Page.Used);
        // A page that is on the screen must stay, even if all pages together take more memory than they should.
        if (oldest == null || oldest.Page.Used >= frame - 1) return null;
        pages.Remove(oldest);
        Memory -= oldest.Bytes;
        foreach (var (key, picture) in pictures)
            if (picture.Page == oldest.Page) pictures.Remove(key);
        return oldest;
    }
}
