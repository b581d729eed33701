using System.Collections.Concurrent;
using SkiaSharp;

namespace Native;

public sealed partial class FilmStore
{
    /// <summary>Poses in a second. More is not seen on small figures and fills the memory.</summary>
    public const float PosesPerSecond = 15;

    readonly FilmWorkers workers = new();

    /// <summary>Poses that a worker draws for somebody who is about to be seen.</summary>
    readonly HashSet<Key> expected = [];

    /// <summary>In place of a moment: all that was ordered of this clip has been handed over.</summary>
    const int EndOfOrder = -1;

    /// <summary>Clips that are ordered and not yet taken over, and the last frame that missed one of their poses.</summary>
    readonly ConcurrentDictionary<Key, int> wanted = new();

    /// <summary>Every pose is drawn when it is first asked for, however long that takes: for pictures that must always come out the same.</summary>
    public bool Exact { get; set; }

    /// <summary>
    /// A unit with the middle of its feet on the painter's origin, in figure units: soldiers in formation, or a single large figure.
    /// The soldiers lag behind each other a little; the pose is that of the first.
    /// </summary>
    /// <param name="side">Whose cloth it wears: "red", "blue", "green", "purple", "gold", "white" or "grey".</param>
    /// <param name="tint">0xAARRGGBB, multiplied with the picture.</param>
    /// <param name="alone">One large soldier, for cards and menus.</param>
    public void Draw(Painter painter, Figure figure, string side, in FigurePose pose, uint tint = Painter.White, bool mirror = false, bool alone = false)
    {
        var size = SizeFor(painter);
        if (size == int.MinValue) return;
        if (tint >> 24 == 0)
        {
            if (alone) Expect(KeyOf(figure, Side(side), pose, size), figure, pose.Clip);
            return;
        }
        painter.BeginFigure();
        if (alone) Soldier(painter, figure, Side(side), pose, size, 1, 0, 0, tint, mirror);
        else
            foreach (var soldier in figure.Squad)
                Soldier(painter, figure, Side(side), Lagging(pose, soldier.Late), size + SoldierSteps(figure), figure.SoldierSize, mirror ? -soldier.X : soldier.X, soldier.Y, tint, mirror);
        painter.EndFigure();
    }

    /// <summary>Workers draw a clip that will be played soon.</summary>
    public void Expect(Painter painter, Figure figure, string side, FigureClip clip)
    {
        if (!Exact && SizeFor(painter) is not int.MinValue and var size) Want(figure, Side(side), clip, 0, size);
    }

    /// <summary>Who is not seen yet soon comes to light: a worker draws his pose meanwhile.</summary>
    void Expect(Key key, Figure figure, FigureClip? clip)
    {
        if (Exact || pictures.ContainsKey(key) || !expected.Add(key)) return;
        workers.Add(() => HandOver(key, Shoot(figure, key.Side, clip, key.Moment, key.Size)));
    }

    static Key KeyOf(Figure figure, Palette side, in FigurePose pose, int size) =>
        new(figure, side, pose.Clip?.Index ?? -1, pose.Clip == null ? 0 : (int)(Math.Min(pose.Time, pose.Clip.Length - 0.001f) * PosesPerSecond), size);

    /// <summary>Reads on a worker what figures are put together from, so that the frame which shows the first need not.</summary>
    public void ReadAhead() => Task.Run(() => artist.Value);

    /// <summary>
    /// Draws the first pose of these clips on all cores, for a view whose far edge is seen smaller than its near one. The frames which first
    /// show a clip then need not wait: they begin with this pose until workers have drawn the others.
    /// </summary>
    /// <param name="scale">Pixels of a figure unit in the middle of the view.</param>
    public void Prepare(IEnumerable<(Figure Figure, string Side)> figures, IReadOnlyCollection<string> clips, float scale)
    {
        var middle = SizeFor(scale);
        var shots = from figure in figures from clip in figure.Figure.Clips where clips.Contains(clip.Name) from size in SizesAround(middle + SoldierSteps(figure.Figure))
                    select (figure.Figure, Side: Side(figure.Side), Clip: clip, Size: size);
        Parallel.ForEach(shots, besideFrames, shot => HandOver(new(shot.Figure, shot.Side, shot.Clip.Index, 0, shot.Size), Shoot(shot.Figure, shot.Side, shot.Clip, 0, shot.Size)));
    }

    static IEnumerable<int> SizesAround(int middle) => Enumerable.Range(middle - 2, 5);

    /// <summary>How many sizes a soldier of a formation is smaller than one who stands alone.</summary>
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
            // Who shows one pose of a clip soon shows the others.
            if (pose.Clip is { } clip && !Exact) Want(figure, side, clip, key.Moment, size);
        }
        Show(painter, picture, x, y, scale, tint, mirror);
    }

    /// <summary>The pose before or after this one, until the workers have drawn the right one: a short hop is not seen, a long frame is.</summary>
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
        if (!asked && waitingPixels > MostWaitingPixels) return;
        wanted[key] = frame;
        if (asked) return;
        // The poses that are shown next come first.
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

    /// <summary>A size that the zoom has left behind is given up, and what finds no room now is ordered again when it is missed.</summary>
    void ShootAll(Figure figure, Palette side, FigureClip clip, int[] moments, int size)
    {
        const int patience = 120;
        var key = new Key(figure, side, clip.Index, 0, size);
        foreach (var moment in moments)
        {
            if (!wanted.TryGetValue(key, out var missed) || frame - missed >= patience || Volatile.Read(ref waitingPixels) > MostWaitingPixels) break;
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
