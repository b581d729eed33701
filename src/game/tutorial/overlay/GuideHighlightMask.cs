using System.Numerics;

namespace vorn.UI;

/// <summary>
/// Lays the dark over a screen, except for a hole around the thing that is taught, and decides which touches go through.
/// The hole is the box of an element, times its scale. The shape is made anew only when somebody asks.
/// </summary>
public sealed class GuideHighlightMask : MeshGraphic
{
    const int StepsOfCorner = 10;

    /// <summary>The bright edge, and how far out the dark reaches its full depth.</summary>
    const float Edge = 3, Dusk = 70, FarAway = 4000, HalfDark = 0.55f;

    static readonly Colour edge = Colour.Parse("#F6E3A0");

    bool mNeedUpdate;

    /// <summary>The hole; none, or one of scale 0, covers nothing and darkens nothing.</summary>
    public SceneObject? mrectclip { get; private set; }

    /// <summary>How round its corners are; at least half of its side makes a circle.</summary>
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

    /// <summary>The sheet takes every touch.</summary>
    public bool disTouch;

    /// <summary>Only touches on this element go through. None, and all do.</summary>
    public SceneObject? TouchClip { get; set; }

    /// <summary>The part of the hole that lets touches through, from its middle; 1 is all of it.</summary>
    public float Touchable { get; set; } = 1;

    /// <param name="update">Goes on until the next shape is made.</param>
    public void setClip(SceneObject? rectclip, bool update)
    {
        mrectclip = rectclip;
        mNeedUpdate |= update;
        Mark();
    }

    public void setUpdateClip() => mNeedUpdate = true;

    protected override void FrameStep()
    {
        if (!mNeedUpdate) return;
        mNeedUpdate = false;
        Mark();
    }

    /// <summary>The hole in the sheet's own coordinates.</summary>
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
        // The alpha of the colour is that of the whole sheet.
        var (dark, dusk) = (Colour.WithAlpha(1), Colour.WithAlpha(HalfDark));
        var ring = Outline(half).ToArray();
        // From the edge of the hole outwards; what lies beyond the screen is not drawn.
        (float Out, Colour Colour)[] rings = [(0, edge), (Edge, edge), (Edge, dusk), (Dusk, dark), (FarAway, dark)];
        Fill(ring, rings, first: 0);
        // In a wide hole a ring shows where the click belongs.
        if (Touchable < 1) Fill([.. Outline(half * Touchable)], [(0, edge), (Edge, edge)], first: ring.Length * rings.Length);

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

    /// <summary>Points around the hole, each with the way out.</summary>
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

    /// <summary>A circle stays one while the hole closes in.</summary>
    float RoundOf(Vector2 half) => Math.Min(Corner * (mrectclip?.Place.LocalScale.X ?? 1), Math.Min(half.X, half.Y));

    protected override bool IsMine(Vector2 point)
    {
        if (disTouch) return true;
        if (!TouchClip.Alive()) return false;
        if (TouchClip == mrectclip) return Hole is not var (middle, half) || !Contains(half * Touchable, point - middle);
        return !TouchClip.Box!.Contains(World.Current.ScreenToLocal(TouchClip, World.Current.ToScreen(Object, new(point, 0))));
    }

    bool Contains(Vector2 half, Vector2 point)
    {
        var round = RoundOf(half);
        var beyond = Vector2.Max(Vector2.Abs(point) - (half - new Vector2(round)), Vector2.Zero);
        return beyond.Length() <= round;
    }
}
