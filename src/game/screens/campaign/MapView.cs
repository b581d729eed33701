/// <summary>Shows the map of a chapter. It is moved and zoomed like the board of a battle: it follows the pointer and glides on.</summary>
public sealed class MapView : Component, IDragged, IScrolled
{
    public const float Farthest = 1, Nearest = 2;

    const float GlideSeconds = 0.5f, KeySpeed = 900;

    /// <summary>How much of the table is visible beyond the left and right end of the map.</summary>
    const float Ends = 64;

    /// <summary>The width of the edges that lists and buttons cover: above, below, left and right. The map can be moved so far that nothing stays hidden there.</summary>
    const float UpperBar = 60, LowerBar = 72, Rolls = 332, Buttons = 80;

    Vector2 speed;
    double pulledAt;
    float glideTime = GlideSeconds;
    bool isDragging;

    /// <summary>The size of the view for which the map was laid out.</summary>
    Vector2 laidFor;

    /// <summary>The map that is shown.</summary>
    public SceneObject? Content { get; private set; }

    /// <summary>The table below the map. It is not drawn while the map fills the whole view, which saves half of the work.</summary>
    public Image? Table { get; set; }

    /// <summary>True while a battle is prepared: the map shows it from near, and the player cannot move it.</summary>
    bool isHeld;

    /// <summary>The position to which the map is just moving back.</summary>
    (Vector2 Middle, float Zoom)? goal;

    /// <summary>The position and zoom of the map. While it moves back from a battle, those that it will have in the end.</summary>
    public (Vector2 Middle, float Zoom) Pose => goal ?? (Middle, Zoom);

    /// <summary>Tells whether the keys move the map now. Wheel and pointer need no such question, because a page above the map stops them.</summary>
    public Func<bool> HearsKeys { get; set; } = static () => true;

    public float Zoom => Content?.Place.LocalScale.X ?? Farthest;

    /// <summary>The point of the map that lies in the middle of the view.</summary>
    public Vector2 Middle => Content is { } map ? -Flat(map.Place.LocalPosition) / Zoom : Vector2.Zero;

    /// <summary>Battles: the places of all battles on the map. Covers: the lists and buttons above it, measured from the view's upper left corner.</summary>
    public Func<IEnumerable<Vector2>> Battles { get; set; } = static () => [];
    public Func<IReadOnlyList<Cover>> Covers { get; set; } = static () => [];

    /// <summary>The point of the map that must lie in the middle of the view, so that a battle is seen well and lists and buttons hide no other one.</summary>
    /// <param name="before">The battle that was won last. It should be visible, too; null if there is none.</param>
    /// <param name="wish">The point that would lie in the middle if nothing were covered; null for the battle itself.</param>
    public Vector2 Beside(Vector2 battle, Vector2? before = null, Vector2? wish = null)
    {
        var (zoom, half) = (Zoom, Object.Box!.Size / 2);
        Vector2[] battles = [battle * zoom, .. Battles().Where(other => other != battle).OrderBy(other => other == before ? 0 : 1).Select(other => other * zoom)];
        var map = Content!.Box!.Size * zoom / 2;
        return -ClearView.Find(-(wish ?? battle) * zoom, 2 * half, Inside, BareTable, battles, Covers(), wanted: before == null || before == battle ? 1 : 2) / zoom;

        float BareTable(Vector2 place) => Math.Max(0, Math.Abs(place.X) + half.X - map.X) + Math.Max(0, Math.Abs(place.Y) + half.Y - map.Y - LowerBar);
    }

    public bool Shows(Vector2 battle) => ClearView.Shows((battle - Middle) * Zoom, Object.Box!.Size, Covers());

    /// <summary>The smallest zoom. A very wide window needs a larger one, or the map would not fill it.</summary>
    float Least => Content?.Box is { } map ? Math.Max(Farthest, Math.Max(Object.Box!.Width / (map.Width + 2 * Ends), Object.Box.Height / map.Height)) : Farthest;

    public void Show(SceneObject map)
    {
        Content = map;
        Stop();
    }

    /// <summary>Moves a point of the map to the middle at once, as far as the edges of the map allow.</summary>
    public void LookAt(Vector2 point, float zoom)
    {
        if (Content is not { } map) return;
        laidFor = Object.Box!.Size;
        zoom = Math.Clamp(zoom, Least, Math.Max(Least, Nearest));
        map.Place.LocalScale = new(zoom, zoom, 1);
        MoveTo(-point * zoom);
    }

    /// <summary>Moves a point of the map slowly to the middle.</summary>
    public Tween? GoTo(Vector2 point, float seconds)
    {
        Stop();
        if (Content is not { } map) return null;
        var (from, to) = (Flat(map.Place.LocalPosition), Inside(-point * Zoom));
        return map.Tween(seconds, Ease.SineInOut).Number(0, 1, part => MoveTo(Vector2.Lerp(from, to, part)));
    }

    /// <summary>Shows a battle from near, at the given point of the view. For this the map may also be moved beyond its edge.</summary>
    public void GoNear(Vector2 point, Vector2 seenAt, float seconds)
    {
        Stop();
        isHeld = true;
        var near = Nearest * Math.Max(1, Least);
        Content?.Tween(seconds, Ease.SineInOut).Scale(new Vector3(near, near, 1)).LocalPosition(new(seenAt - point * near, 0));
    }

    public void GoBackTo(Vector2 middle, float zoom, float seconds)
    {
        Stop();
        (isHeld, goal) = (true, (middle, zoom));
        Content?.Tween(seconds, Ease.SineInOut).Scale(new Vector3(zoom, zoom, 1)).LocalPosition(new(-middle * zoom, 0)).Then(Stop);
    }

    void Stop()
    {
        (isHeld, goal) = (false, null);
        Content?.StopTweens();
        glideTime = GlideSeconds;
    }

    bool FillsView
    {
        get
        {
            var over = Content!.Box!.Size * Zoom / 2 - Object.Box!.Size / 2 - Vector2.Abs(Flat(Content.Place.LocalPosition));
            return over.X >= 0 && over.Y >= 0;
        }
    }

    protected override void FrameStep()
    {
        if (Table != null && Content.Alive()) Table.Enabled = !FillsView;
        if (isHeld || !Content.Alive()) return;
        // In a window of another size, lists and buttons may cover other battles.
        if (laidFor != Object.Box!.Size) LookAt(Beside(Battles().DefaultIfEmpty(Middle).MinBy(battle => Vector2.Distance(battle, Middle)), wish: Middle), Zoom);
        var input = World.Current.Input;
        if (input.Touches is [var one, var other, ..]) Pinch(one, other);
        if (HearsKeys()) MoveByKeys(input);
        if (isDragging || glideTime >= GlideSeconds) return;
        var seconds = World.Current.Clock.FrameSeconds;
        glideTime += seconds;
        Move(speed * (seconds * Math.Max(0, 1 - glideTime / GlideSeconds)));
    }

    void IDragged.DragBegun(PointerAt pointer)
    {
        if (isHeld || !Content.Alive()) return;
        isDragging = true;
        Stop();
        speed = Vector2.Zero;
    }

    void IDragged.Dragged(PointerAt pointer)
    {
        if (!isDragging || World.Current.Input.Touches.Count > 1) return;
        Move(pointer.Movement);
        speed = Vector2.Lerp(speed, pointer.Movement / Math.Max(0.004f, World.Current.Clock.RealFrameSeconds), 0.5f);
        pulledAt = World.Current.Clock.RealTime;
    }

    void IDragged.DragEnded(PointerAt pointer)
    {
        if (!isDragging) return;
        isDragging = false;
        if (World.Current.Clock.RealTime - pulledAt <= ScrollView.HeldStill) glideTime = 0;
    }

    void IScrolled.Scrolled(float notches) => ZoomAt(World.Current.Input.Pointer, 1 + notches);

    void Pinch(Touch one, Touch other)
    {
        var (now, before) = (Vector2.Distance(one.Position, other.Position), Vector2.Distance(one.Position - one.Movement, other.Position - other.Movement));
        if (now > 1 && before > 1 && before != now) ZoomAt((one.Position + other.Position) / 2, now / before);
    }

    /// <summary>Zooms the map. The point of the map below the pointer stays where it is.</summary>
    void ZoomAt(Vector2 screen, float factor)
    {
        if (isHeld || Content is not { } map || factor <= 0) return;
        Stop();
        var at = World.Current.ScreenToLocal(Object, screen);
        var under = (at - Flat(map.Place.LocalPosition)) / Zoom;
        var zoom = Math.Clamp(Zoom * factor, Least, Math.Max(Least, Nearest));
        map.Place.LocalScale = new(zoom, zoom, 1);
        MoveTo(at - under * zoom);
    }

    void MoveByKeys(Input input)
    {
        var way = new Vector2(Held(Key.Left) - Held(Key.Right), Held(Key.Down) - Held(Key.Up));
        if (way == Vector2.Zero) return;
        Stop();
        Move(way * (KeySpeed * World.Current.Clock.FrameSeconds));

        int Held(Key key) => input.KeyHeld(key) ? 1 : 0;
    }

    void Move(Vector2 way)
    {
        if (way != Vector2.Zero) MoveTo(Flat(Content!.Place.LocalPosition) + way);
    }

    void MoveTo(Vector2 position)
    {
        if (Inside(position) is var inside && inside != Flat(Content!.Place.LocalPosition)) Content.Place.LocalPosition = new(inside, 0);
    }

    /// <summary>How far the map can be moved from the middle before its end is reached.</summary>
    Vector2 FreeWay => Vector2.Max(Vector2.Zero, ((Content!.Box!.Size + new Vector2(2 * Ends, 0)) * Zoom - Object.Box!.Size) / 2);

    Vector2 Inside(Vector2 position)
    {
        var free = FreeWay;
        // The picture is sharp only if the corner of the map, not its middle, lies exactly on a pixel.
        var corner = (Object.Box!.Size - Content!.Box!.Size * Zoom) / 2;
        return World.Current.Screen.Sharp(Vector2.Clamp(position, -free - new Vector2(Buttons, UpperBar), free + new Vector2(Rolls, LowerBar)) + corner) - corner;
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Y);
}
