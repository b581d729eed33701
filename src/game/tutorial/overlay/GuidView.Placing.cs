using System.Numerics;

/// <summary>Where hole, hand and words lie: around the thing, at its edge, and beside it where there is room.</summary>
public sealed partial class GuidView
{
    /// <summary>How far the hole goes beyond a control, and how large it is around a tile, in parts of the tile's half width.</summary>
    const float AroundControl = 6, AroundTile = 1.4f, RaisedTile = 0.2f;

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

    /// <summary>What everything was placed for.</summary>
    (Vector2 Middle, Vector2 Half, Vector2 Hand, Vector2 Screen, Vector2 Words) seen;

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
        var hand = mTarget.Alive() && mTarget != bright ? PlaceOf(mTarget) : (middle, half, isRound);
        var now = (middle, half, hand.Item1, World.Current.Screen.Size, mTxtPanel.Active ? mTxtPanel.Box!.Size : default);
        if (now == seen) return;
        seen = now;
        mClip.Place.LocalPosition = new(Local(middle), 0);
        mClip.Box!.Size = half * 2;
        mMaskPanel.Corner = isRound ? half.X : ControlCorner;
        mMaskPanel.Mark();
        PlaceHand(hand.Item1, hand.Item2, hand.Item3);
        if (mTxtPanel.Active) PlaceWords(middle, half, isOnBoard: isRound);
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
    /// Beside the hole, above or below it: where they cover the least of it and of the hand. On the board first above and below: armies stand side by side.
    /// </summary>
    void PlaceWords(Vector2 middle, Vector2 half, bool isOnBoard)
    {
        var (screen, size) = (World.Current.Screen.Size, mTxtPanel.Box!.Size / 2);
        // With the head they are wider than their sheet.
        var (whole, shift) = (size + new Vector2(HeadBeyond / 2, 8), new Vector2(HeadBeyond / 2, 0));
        if (textPlace is { } chosen)
        {
            mTxtPanel.Place.LocalPosition = new(chosen, 0);
            return;
        }
        var (beside, over) = (half.X + whole.X + Gap, half.Y + whole.Y + Gap);
        Vector2[] ways = [new(beside, 0), new(-beside, 0), new(0, over), new(0, -over), new(beside, over), new(-beside, over), new(beside, -over), new(-beside, -over)];
        var handAt = World.Current.ToScreen(mArrow);
        if (isOnBoard) ways = [ways[2], ways[3], .. ways];
        if (half == Vector2.Zero) ways = [Vector2.Zero];
        var best = ways.Select(way => Vector2.Clamp(middle + way, whole + new Vector2(AtEdge), Vector2.Max(whole + new Vector2(AtEdge), screen - whole - new Vector2(AtEdge))))
            .MinBy(place => Covers(place, middle, half) * 4 + (mArrow.Active ? Covers(place, handAt, mArrow.Box!.Size / 2) : 0));
        mTxtPanel.Place.LocalPosition = new(Local(best + shift), 0);

        float Covers(Vector2 place, Vector2 other, Vector2 otherHalf)
        {
            var common = Vector2.Min(place + whole, other + otherHalf) - Vector2.Max(place - whole, other - otherHalf);
            return common.X > 0 && common.Y > 0 ? common.X * common.Y : 0;
        }
    }
}
