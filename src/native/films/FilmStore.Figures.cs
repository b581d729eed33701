using System.Collections.Concurrent;
using SkiaSharp;

namespace Native;

public sealed partial class FilmStore
{
    /// <summary>How many poses are drawn for one second of an animation. More would not be noticed on small figures, but fill the memory.</summary>
    public const float PosesPerSecond = 15;

    readonly FilmWorkers workers = new();

    /// <summary>Poses that worker threads draw for figures which are still invisible and about to appear.</summary>
    readonly HashSet<Key> expected = [];

    /// <summary>
    /// Marks the end of an order in the list of finished pictures: a worker has handed over all poses of a clip. Stands in place of the
    /// number of a pose.
    /// </summary>
    const int EndOfOrder = -1;

    /// <summary>Clips that workers have been asked to draw, each with the number of the last frame that lacked one of its poses.</summary>
    readonly ConcurrentDictionary<Key, int> wanted = new();

    /// <summary>
    /// True when every pose is drawn as soon as it is needed, however long that takes: for pictures that must always come out the same.
    /// </summary>
    public bool Exact { get; set; }

    /// <summary>
    /// Draws a unit with the middle of its feet on the painter's origin, in figure units: soldiers in formation, or a single large figure.
    /// The soldiers lag behind each other a little; the pose is that of the first.
    /// </summary>
    /// <param name="side">The colour of the unit's clothes: "red", "blue", "green", "purple", "gold", "white" or "grey".</param>
    /// <param name="tint">The colour that the picture is multiplied with, as 0xAARRGGBB.</param>
    /// <param name="alone">True to draw one large soldier instead of his formation, for cards and menus.</param>
    public void Draw(Painter painter, Figure figure, string side, in FigurePose pose, uint tint = Painter.White, bool mirror = false, bool alone = false)
    {
        var size = SizeFor(painter);
        if (size == int.MinValue) return;
        if (tint >> 24 == 0)
        {
            if (alone) Expect(KeyOf(figure, Side(side), pose, size), figure, pose.Clip);
            return;
        }
        var around = painter.BeginFigure();
        if (alone) Soldier(painter, figure, Side(side), pose, size, 1, 0, 0, tint, mirror);
        else
            foreach (var soldier in figure.Squad)
                Soldier(painter, figure, Side(side), Lagging(pose, soldier.Late), size + SoldierSteps(figure), figure.SoldierSize, mirror ? -soldier.X : soldier.X, soldier.Y, tint, mirror);
        painter.EndFigure(around);
    }

    /// <summary>Lets worker threads draw a clip that will be played soon.</summary>
    public void Expect(Painter painter, Figure figure, string side, FigureClip clip)
    {
        if (!Exact && SizeFor(painter) is not int.MinValue and var size) Want(figure, Side(side), clip, 0, size);
    }

    /// <summary>Lets a worker thread draw the pose of a figure that is still invisible, so that it is ready when the figure appears.</summary>
    void Expect(Key key, Figure figure, FigureClip? clip)
    {
        if (Exact || pictures.ContainsKey(key) || !expected.Add(key)) return;
        workers.Add(() => HandOver(key, Shoot(figure, key.Side, clip, key.Moment, key.Size)));
    }

    static Key KeyOf(Figure figure, Palette side, in FigurePose pose, int size) =>
        new(figure, side, pose.Clip?.Index ?? -1, pose.Clip == null ? 0 : (int)(Math.Min(pose.Time, pose.Clip.Length - 0.001f) * PosesPerSecond), size);

    /// <summary>Reads the drawings for all figures on a worker thread, so that the first frame with a figure need not wait for them.</summary>
    public void ReadAhead() => Task.Run(() => artist.Value);

    /// <summary>
    /// Draws the first pose of these clips on all cores, in all sizes that a slanted view needs. The frames that first show a clip need not
    /// wait: they show this pose until workers have drawn the others.
    /// </summary>
    /// <param name="scale">How many pixels a figure unit has in the middle of the view.</param>
    public void Prepare(IEnumerable<(Figure Figure, string Side)> figures, IReadOnlyCollection<string> clips, float scale)
    {
        var middle = SizeFor(scale);
        var shots = from figure in figures from clip in figure.Figure.Clips where clips.Contains(clip.Name) from size in SizesAround(middle + SoldierSteps(figure.Figure))
                    select (figure.Figure, Side: Side(figure.Side), Clip: clip, Size: size);
        Parallel.ForEach(shots, besideFrames, shot => HandOver(new(shot.Figure, shot.Side, shot.Clip.Index, 0, shot.Size), Shoot(shot.Figure, shot.Side, shot.Clip, 0, shot.Size)));
    }

    static IEnumerable<int> SizesAround(int middle) => Enumerable.Range(middle - 2, 5);

    /// <summary>The steps of size from a figure that stands alone to a soldier in formation; below 0 if the soldier is smaller.</summary>
    static int SoldierSteps(Figure figure) => (int)MathF.Round(MathF.Log2(figure.SoldierSize) * SizesPerDoubling);

    static FigurePose Lagging(in FigurePose pose, float late)
    {
        if (pose.Clip == null || late == 0) return pose;
        var length = pose.Clip.Length;
        return pose with { Time = pose.Loop ? (pose.Time + late * length) % length : Math.Max(0, pose.Time - late * length) };
    }

    void Soldier(Painter painter, Figure figure, Palette side, in FigurePose pose, int size, float scale, float x, float y, uint tint, bool mirror)
    {
        var key = KeyOf(figure, side, pose, size);
        if (!pictures.TryGetValue(key, out var picture))
        {
            picture = Exact ? null : Nearest(key);
            picture ??= Keep(key, Shoot(figure, side, pose.Clip, key.Moment, size));
            // A figure that shows one pose of a clip will soon show the others.
            if (pose.Clip is { } clip && !Exact) Want(figure, side, clip, key.Moment, size);
        }
        Show(painter, picture, x, y, scale, tint, mirror);
    }

    /// <summary>
    /// The nearest pose of the clip that is drawn already; <c>null</c> if there is none. It stands in until workers have drawn the right
    /// one: a short hop is not noticed, a long frame is.
    /// </summary>
    Picture? Nearest(in Key key)
    {
        for (var away = 1; away < 40; away++)
            if (pictures.TryGetValue(key with { Moment = key.Moment - away }, out var known) || pictures.TryGetValue(key with { Moment = key.Moment + away }, out known)) return known;
        return null;
    }

    void Want(Figure figure, Palette side, FigureClip clip, int moment, int size)
    {
        var key = new Key(figure, side, clip.Index, 0, size);
        var asked = wanted.ContainsKey(key);
        if (!asked && IsFull) return;
        wanted[key] = frame;
        if (asked) return;
        // The poses that are shown next are drawn first.
        var count = (int)MathF.Ceiling(clip.Length * PosesPerSecond);
        var missing = Enumerable.Range(moment, count).Select(at => at % count).Where(at => !pictures.ContainsKey(key with { Moment = at })).ToArray();
        workers.Add(() => ShootAll(figure, side, clip, missing, size));
    }

    void Show(Painter painter, Picture picture, float x, float y, float scale, uint tint, bool mirror)
    {
        if (picture.Source.Width == 0) return;
        picture.Page.Used = frame;
        var (width, height) = (picture.Width * scale, picture.Height * scale);
        painter.Picture(picture, x - (mirror ? 1 - picture.Pivot.X : picture.Pivot.X) * width, y + (picture.Pivot.Y - 1) * height, width, height, tint, whole: true, mirror: mirror);
    }

    /// <summary>
    /// Draws poses of a clip on a worker thread. Stops when the zoom has left this size, or when too many pictures wait for the frames; a
    /// pose that is missed later is ordered again.
    /// </summary>
    void ShootAll(Figure figure, Palette side, FigureClip clip, int[] moments, int size)
    {
        const int patience = 120;
        var key = new Key(figure, side, clip.Index, 0, size);
        foreach (var moment in moments)
        {
            if (!wanted.TryGetValue(key, out var missed) || frame - missed >= patience || IsFull) break;
            HandOver(key with { Moment = moment }, Shoot(figure, side, clip, moment, size));
        }
        HandOver(key with { Moment = EndOfOrder }, new([], 0, 0, 0, 0));
    }

    Shot Shoot(Figure figure, Palette side, FigureClip? clip, int moment, int size)
    {
        var (scale, time) = (ScaleOf(size), moment / PosesPerSecond);
        return Darkroom.Shoot(canvas => artist.Value.Draw(canvas, figure, side, clip, time, scale), scale, SKRect.Inflate(artist.Value.Room(figure, clip, time), 2 / scale, 2 / scale));
    }
}
