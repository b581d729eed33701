using System.Numerics;
using Area = ScreenArea;

/// <summary>Where hole, hand and words lie: around the thing, at its edge, and beside it where there is room.</summary>
public sealed partial class GuidView
{
    /// <summary>How far the hole goes beyond a control, and how large it is around a tile, in parts of the tile's half width.</summary>
    const float AroundControl = 6, AroundTile = 1.4f, RaisedTile = 0.2f;

    /// <summary>How much wider the hole is when the tiles around the one are bright, too. The numbers of a blow have room in it on each side.</summary>
    const float Surroundings = 2.5f;

    /// <summary>In the world.</summary>
    const float HalfTile = 0.8f;

    const float ControlCorner = 12;

    /// <summary>Free space at the edge of the screen, and between the hole and the words.</summary>
    const float AtEdge = 14, Gap = 26;

    /// <summary>The head of the speaker stands out to the left of his words.</summary>
    const float HeadBeyond = 32;

    /// <summary>The hand's finger tip from its middle, and how far it leans.</summary>
    static readonly Vector2 fingerTip = new(-7, 44);
    const float Lean = 32;

    /// <summary>How far a unit and the numbers of a blow reach to the side of its place on the board, above and below it, in parts of the tile's half width.</summary>
    static readonly (float Side, float Above, float Below) figures = (0.95f, 1.4f, 0.95f), numbers = (1.25f, 2.6f, 1.6f);

    /// <summary>For a march or a blow: the way, all sides of the enemy and the numbers are bright, too. Clicks still reach only the tile itself.</summary>
    public bool ShowsSurroundings { get; set; }

    /// <summary>What everything was placed for.</summary>
    (Vector2 Middle, Vector2 Half, Vector2 Hand, Vector2 Screen, Vector2 Words, int Clear) seen;

    /// <summary>What else is looked at while the words are read: controls, and places on the board where somebody stands, with numbers over him or without. The words lie on none of them.</summary>
    public Func<IEnumerable<(SceneObject Thing, bool HasNumbers)>>? KeepsClearOf { get; set; }

    /// <summary>A place for the words that somebody has chosen; none, and they look for room.</summary>
    Vector2? textPlace;

    public void setTextPanelPos(float x, float y) => textPlace = new(x, y);

    /// <summary>The box of a control, or the surroundings of a place on the board, on the screen.</summary>
    static (Vector2 Middle, Vector2 Half, bool IsRound) PlaceOf(SceneObject thing)
    {
        if (thing.Box is { } box)
        {
            var (low, high) = (World.Current.ToScreen(thing, new(box.Corner, 0)), World.Current.ToScreen(thing, new(box.Corner + box.Size, 0)));
            return ((low + high) / 2, Vector2.Abs(high - low) / 2 + new Vector2(AroundControl), false);
        }
        var place = thing.Place.Position;
        var (middle, side) = World.Current.MainCamera is { } camera ? (camera.ToScreen(place), camera.ToScreen(place + new Vector3(HalfTile, 0, 0))) : default;
        var half = side.X - middle.X;
        return (new(middle.X, middle.Y + half * RaisedTile), new(half * AroundTile), true);
    }

    /// <summary>Puts everything where it belongs, if anything has moved.</summary>
    void Follow()
    {
        var bright = mMaskTarget.Alive() ? mMaskTarget : mTarget;
        // Words alone stand in the middle.
        var (middle, half, isRound) = bright.Alive() ? PlaceOf(bright) : (World.Current.Screen.Size / 2, Vector2.Zero, false);
        mMaskPanel.Touchable = ShowsSurroundings && isRound ? 1 / Surroundings : 1;
        half /= mMaskPanel.Touchable;
        var hand = mTarget.Alive() && mTarget != bright ? PlaceOf(mTarget) : (middle, half, isRound);
        Area[] clear = [.. KeepsClearOf?.Invoke().Select(static seen => AreaOf(seen.Thing, seen.HasNumbers)) ?? []];
        var now = (middle, half, hand.Item1, World.Current.Screen.Size, mTxtPanel.Active ? mTxtPanel.Box!.Size : default, clear.Aggregate(0, HashCode.Combine));
        if (now == seen) return;
        seen = now;
        mClip.Place.LocalPosition = new(Local(middle), 0);
        mClip.Box!.Size = half * 2;
        mMaskPanel.Corner = isRound ? half.X : ControlCorner;
        mMaskPanel.Mark();
        PlaceHand(hand.Item1, hand.Item2, hand.Item3);
        if (mTxtPanel.Active) PlaceWords(middle, half, isOnBoard: isRound, clear);
    }

    Vector2 Local(Vector2 point) => World.Current.ScreenToLocal(Object, point);

    /// <summary>The finger ends at the edge of the hole, from below on the right if there is room, and never covers what it shows.</summary>
    void PlaceHand(Vector2 middle, Vector2 half, bool isRound)
    {
        var screen = World.Current.Screen;
        var size = mArrow.Box!.Size;
        var right = middle.X + half.X + size.X < screen.Width - AtEdge;
        var below = middle.Y - half.Y - size.Y > AtEdge;
        var turn = (below ? Lean : 180 - Lean) * (right ? 1 : -1);
        var (sine, cosine) = MathF.SinCos(turn * MathF.PI / 180);
        var tip = new Vector2(fingerTip.X * cosine - fingerTip.Y * sine, fingerTip.X * sine + fingerTip.Y * cosine);
        var edge = half * new Vector2(right ? 1 : -1, below ? -1 : 1) * (isRound ? 0.72f : 1) - (isRound ? default : new Vector2(right ? 12 : -12, below ? -6 : 6));
        mArrow.Place.LocalTurn = new(0, 0, turn);
        mArrow.Place.LocalPosition = new(Local(middle + edge - tip), 0);
    }

    /// <summary>
    /// Beside the hole, above or below it, or farther out: where they cover the least of it, of the hand and of whoever must be seen. On the board first above and below: armies stand side by side.
    /// </summary>
    void PlaceWords(Vector2 middle, Vector2 half, bool isOnBoard, Area[] clear)
    {
        var (screen, size) = (World.Current.Screen.Size, mTxtPanel.Box!.Size / 2);
        // With the head they are wider than their sheet.
        var (whole, shift) = (size + new Vector2(HeadBeyond / 2, 8), new Vector2(HeadBeyond / 2, 0));
        if (textPlace is { } chosen)
        {
            mTxtPanel.Place.LocalPosition = new(chosen, 0);
            return;
        }
        var hole = new Area(middle - half, middle + half);
        IEnumerable<Vector2> places = half == Vector2.Zero ? [middle] : [.. Around(hole), .. clear.Length == 0 ? [] : Around(clear.Aggregate(hole, static (all, one) => all.With(one)))];
        var hand = World.Current.ToScreen(mArrow);
        var handHalf = mArrow.Active ? mArrow.Box!.Size / 2 : default;
        var edge = whole + new Vector2(AtEdge);
        var best = places.Select(place => Vector2.Clamp(place, edge, Vector2.Max(edge, screen - edge))).MinBy(place =>
        {
            var words = new Area(place - whole, place + whole);
            return words.Covers(hole) * 4 + clear.Sum(words.Covers) * 2 + words.Covers(new(hand - handHalf, hand + handHalf));
        });
        mTxtPanel.Place.LocalPosition = new(Local(best + shift), 0);

        IEnumerable<Vector2> Around(Area thing)
        {
            var (at, away) = ((thing.Low + thing.High) / 2, (thing.High - thing.Low) / 2 + whole + new Vector2(Gap));
            Vector2[] upright = [new(0, away.Y), new(0, -away.Y)], level = [new(away.X, 0), new(-away.X, 0)];
            return [.. from way in (Vector2[])[.. isOnBoard ? upright : level, .. isOnBoard ? level : upright, away, new(-away.X, away.Y), new(away.X, -away.Y), -away] select at + way];
        }
    }

    static Area AreaOf(SceneObject thing, bool hasNumbers)
    {
        var (middle, around, isRound) = PlaceOf(thing);
        if (!isRound) return new(middle - around, middle + around);
        var half = around.X / AroundTile;
        var (place, reach) = (middle - new Vector2(0, half * RaisedTile), hasNumbers ? numbers : figures);
        return new(new(place.X - reach.Side * half, place.Y - reach.Below * half), new(place.X + reach.Side * half, place.Y + reach.Above * half));
    }
}
