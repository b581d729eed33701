using System.Numerics;

namespace vorn.UI;

/// <summary>
/// Darkens a screen except for a hole around the explained thing, and decides which clicks reach the screen. The hole has the size of an element's box, times
/// its scale. To save time, its shape is only made anew when asked for.
/// </summary>
public sealed class GuideHighlightMask : MeshGraphic
{
    const int StepsOfCorner = 10;

    /// <summary>
    /// The width of the bright edge, the distance at which the dark has its full depth, a distance beyond every screen, and how dark it is at the edge of the
    /// hole.
    /// </summary>
    const float Edge = 3, Dusk = 70, FarAway = 4000, HalfDark = 0.55f;

    static readonly Colour edge = Colour.Parse("#F6E3A0");

    bool mNeedUpdate;

    /// <summary>The element whose box is the hole. If it is null or has the scale 0, nothing is darkened.</summary>
    public SceneObject? mrectclip { get; private set; }

    /// <summary>The radius of the hole's corners. Half of its side or more makes a circle.</summary>
    public float Corner { get; set; } = 12;

    public override Colour Colour
    {
        get => base.Colour;
        set
        {
            base.Colour = value;
            Mark();
        }
    }

    /// <summary>True when no click reaches the screen below.</summary>
    public bool disTouch;

    /// <summary>Only clicks on this element reach the screen below. If it is null, all clicks do.</summary>
    public SceneObject? TouchClip { get; set; }

    /// <summary>The part of the hole that lets clicks through: how far it lies from the middle of the hole, and its size. Both are in parts of half the hole.</summary>
    public (Vector2 Away, Vector2 Size) Touchable { get; set; } = WholeHole;

    public static readonly (Vector2 Away, Vector2 Size) WholeHole = (Vector2.Zero, Vector2.One);

    bool IsWider => Touchable != WholeHole;

    /// <param name="update">True when the shape must be made anew in the next frame.</param>
    public void setClip(SceneObject? rectclip, bool update)
    {
        mrectclip = rectclip;
        mNeedUpdate |= update;
        Mark();
    }

    /// <summary>Lets the shape of the hole be made anew in the next frame.</summary>
    public void setUpdateClip() => mNeedUpdate = true;

    /// <summary>True when the pointer rests on the place to click. The ring around that place is hidden then, because it would cross out the numbers of an attack.</summary>
    bool isFound;

    protected override void FrameStep()
    {
        var found = IsWider && Hole is var (middle, half) && IsTouchable(half, World.Current.ScreenToLocal(Object, World.Current.Input.Pointer) - middle);
        mNeedUpdate |= found != isFound;
        isFound = found;
        if (!mNeedUpdate) return;
        mNeedUpdate = false;
        Mark();
    }

    /// <summary>The middle and half the size of the hole, in the coordinates of this element. Null if there is no hole.</summary>
    (Vector2 Middle, Vector2 Half)? Hole
    {
        get
        {
            if (!mrectclip.Alive() || mrectclip.Box is not { } box || mrectclip.Place.LocalScale is var scale && scale.LengthSquared() < 1e-10f) return null;
            var middle = World.Current.ScreenToLocal(Object, World.Current.ToScreen(mrectclip, new(box.Corner + box.Size / 2, 0)));
            return (middle, box.Size / 2 * new Vector2(scale.X, scale.Y));
        }
    }

    protected override void Build(Mesh mesh)
    {
        if (Hole is not var (middle, half)) return;
        // The alpha of the colour is applied to the whole sheet, so the single colours come without it.
        var (dark, dusk) = (Colour.WithAlpha(1), Colour.WithAlpha(HalfDark));
        var ring = Outline(half).ToArray();
        // Rings around the hole, from its edge outwards. The last one ends beyond the screen.
        (float Out, Colour Colour)[] rings = [(0, edge), (Edge, edge), (Edge, dusk), (Dusk, dark), (FarAway, dark)];
        Fill(ring, rings, first: 0);
        // In a hole that is wider than the place to click, a ring shows that place.
        if (IsWider && !isFound) Fill([.. Outline(half * Touchable.Size).Select(at => (at.Point + half * Touchable.Away, at.Way))], [(0, edge), (Edge, edge)], first: ring.Length * rings.Length);

        void Fill((Vector2 Point, Vector2 Way)[] line, (float Out, Colour Colour)[] bands, int first)
        {
            foreach (var (away, colour) in bands)
                foreach (var (point, way) in line) mesh.Corner(middle.X + point.X + way.X * away, middle.Y + point.Y + way.Y * away, colour);
            for (var band = 0; band < bands.Length - 1; band++)
                for (var i = 0; i < line.Length; i++)
                {
                    var (inner, next) = (first + band * line.Length + i, first + band * line.Length + (i + 1) % line.Length);
                    mesh.Triangle(inner, next, inner + line.Length);
                    mesh.Triangle(next, next + line.Length, inner + line.Length);
                }
        }
    }

    /// <summary>The points of the hole's outline, each with the direction that leads away from the hole.</summary>
    IEnumerable<(Vector2 Point, Vector2 Way)> Outline(Vector2 half)
    {
        var round = RoundOf(half);
        for (var corner = 0; corner < 4; corner++)
        {
            var sign = corner switch { 0 => new Vector2(1, 1), 1 => new Vector2(-1, 1), 2 => new Vector2(-1, -1), _ => new Vector2(1, -1) };
            for (var step = 0; step <= StepsOfCorner; step++)
            {
                var (sine, cosine) = MathF.SinCos((corner + step / (float)StepsOfCorner) * MathF.PI / 2);
                var way = new Vector2(cosine, sine);
                yield return ((half - new Vector2(round)) * sign + way * round, way);
            }
        }
    }

    /// <summary>The radius of the hole's corners now. It is scaled, so that a circle stays a circle while the hole closes in.</summary>
    float RoundOf(Vector2 half) => Math.Min(Corner * (mrectclip?.Place.LocalScale.X ?? 1), Math.Min(half.X, half.Y));

    protected override bool IsMine(Vector2 point)
    {
        if (disTouch) return true;
        if (!TouchClip.Alive()) return false;
        if (TouchClip == mrectclip) return Hole is not var (middle, half) || !IsTouchable(half, point - middle);
        return !TouchClip.Box!.Contains(World.Current.ScreenToLocal(TouchClip, World.Current.ToScreen(Object, new(point, 0))));
    }

    bool IsTouchable(Vector2 half, Vector2 point) => Contains(half * Touchable.Size, point - half * Touchable.Away);

    bool Contains(Vector2 half, Vector2 point)
    {
        var round = RoundOf(half);
        var beyond = Vector2.Max(Vector2.Abs(point) - (half - new Vector2(round)), Vector2.Zero);
        return beyond.Length() <= round;
    }
}
