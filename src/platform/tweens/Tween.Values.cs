using System.Numerics;

namespace Platform;

/// <summary>A component whose transparency can be changed by a tween.</summary>
public interface IHasAlpha { float Alpha { get; set; } }

/// <summary>The values that a tween can change. Methods whose names end with "By" add to the value at the start.</summary>
public sealed partial class Tween
{
    public Tween Position(Vector3 goal) => Vector(() => Target.Place.Position, value => Target.Place.Position = value, _ => goal);
    public Tween PositionBy(Vector3 way) => Vector(() => Target.Place.Position, value => Target.Place.Position = value, start => start + way);
    public Tween LocalPosition(Vector3 goal) => Vector(() => Target.Place.LocalPosition, value => Target.Place.LocalPosition = value, _ => goal);
    public Tween LocalPositionBy(Vector3 way) => Vector(() => Target.Place.LocalPosition, value => Target.Place.LocalPosition = value, start => start + way);
    public Tween LocalX(float goal) => Axis(0, _ => goal);
    public Tween LocalY(float goal) => Axis(1, _ => goal);
    public Tween LocalXBy(float way) => Axis(0, start => start + way);
    public Tween LocalYBy(float way) => Axis(1, start => start + way);
    public Tween LocalZBy(float way) => Axis(2, start => start + way);

    public Tween Scale(float goal) => Scale(new Vector3(goal));
    public Tween Scale(Vector3 goal) => Vector(() => Target.Place.LocalScale, value => Target.Place.LocalScale = value, _ => goal);
    public Tween ScaleX(float goal) => Number(() => Target.Place.LocalScale.X, value => Target.Place.LocalScale = Target.Place.LocalScale with { X = value }, _ => goal);

    /// <summary>Turns the object to this angle in degrees, about the axis that points into the screen.</summary>
    public Tween Turn(float degrees) => Number(() => Target.Place.LocalTurn.Z, value => Target.Place.LocalTurn = Target.Place.LocalTurn with { Z = value }, _ => degrees);

    /// <summary>Changes how opaque the object is: the alpha of its fade group, or else of its picture, text, sprite or figure.</summary>
    public Tween Alpha(float goal)
    {
        var faded = Target.Get<FadeGroup>() ?? Target.Get<IHasAlpha>() ?? throw new InvalidOperationException($"nothing on \"{Target.FullPath}\" can fade");
        return Number(() => faded.Alpha, value => faded.Alpha = value, _ => goal);
    }

    public Tween AnchoredX(float goal) => Number(() => BoxOf.Position.X, value => BoxOf.Position = BoxOf.Position with { X = value }, _ => goal);
    public Tween AnchoredY(float goal) => Number(() => BoxOf.Position.Y, value => BoxOf.Position = BoxOf.Position with { Y = value }, _ => goal);
    public Tween Width(float goal) => Number(() => BoxOf.Width, value => BoxOf.Width = value, _ => goal);
    public Tween Height(float goal) => Number(() => BoxOf.Height, value => BoxOf.Height = value, _ => goal);

    /// <summary>Changes any number through a function that sets it, such as a counter, a bar or a volume.</summary>
    public Tween Number(float from, float to, Action<float> set) => Add(static () => { }, part => set(Mix(from, to, part)));

    /// <summary>Writes a text letter by letter. Colour tags take no time and are never cut in half.</summary>
    public Tween Write(string text)
    {
        var target = Target.Get<Text>() ?? throw new InvalidOperationException($"\"{Target.FullPath}\" has no text");
        return Add(static () => { }, part => target.Content = Native.ColourTags.Begin(text, part));
    }

    Box BoxOf => Target.Box ?? throw new InvalidOperationException($"\"{Target.FullPath}\" lies on no canvas");

    Tween Axis(int axis, Func<float, float> goal) => Number(
        () => Target.Place.LocalPosition[axis],
        value => { var position = Target.Place.LocalPosition; position[axis] = value; Target.Place.LocalPosition = position; },
        goal);

    Tween Vector(Func<Vector3> get, Action<Vector3> set, Func<Vector3, Vector3> goal)
    {
        Vector3 from = default, to = default;
        return Add(() => to = goal(from = get()), part => set(part == 1 ? to : Vector3.Lerp(from, to, part)));
    }

    Tween Number(Func<float> get, Action<float> set, Func<float, float> goal)
    {
        float from = 0, to = 0;
        return Add(() => to = goal(from = get()), part => set(Mix(from, to, part)));
    }

    Tween Add(Action begin, Action<float> show)
    {
        tracks.Add(new(begin, show));
        return this;
    }

    /// <summary>A value between two others. At the end it must be exactly the goal, because rules compare alpha with 0.</summary>
    static float Mix(float from, float to, float part) => part == 1 ? to : from + (to - from) * part;

    readonly record struct Track(Action Begin, Action<float> Show);
}
