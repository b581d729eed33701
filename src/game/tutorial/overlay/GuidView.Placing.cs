using System.Numerics;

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

    /// <summary>The head of the speaker stands out to the left of his words, and the way out below them.</summary>
    static readonly Vector2 beyond = new(32, 18);

    /// <summary>The hand's finger tip from its middle, and how far it leans.</summary>
    static readonly Vector2 fingerTip = new(-7, 44);
    const float Lean = 32;

    /// <summary>For a march or a blow: the way, all sides of the enemy and the numbers are bright, too. Clicks still reach only the tile itself.</summary>
    public bool ShowsSurroundings { get; set; }

    /// <summary>What everything was placed for.</summary>
    (Vector2 Middle, Vector2 Half, Vector2 Hand, Vector2 Screen, Vector2 Words) seen;
    double nextLook;

    /// <summary>What else the player will look at while he reads the words. They do not lie on it.</summary>
    internal Func<IEnumerable<ScreenArea>> KeepsClearOf { get; set; } = static () => [];

    /// <summary>Words, head and way out, and the hand: other things go round them.</summary>
    internal IEnumerable<Shown> Shown =>
    [
        .. mTxtPanel.Active ? [new Shown(PlaceOfWords, Rank.Lesson, mTxtPanel)] : (Shown[])[],
        .. mArrow.Active ? [new Shown(ScreenArea.Of(mArrow), Rank.Lesson, mArrow)] : (Shown[])[],
    ];

    /// <summary>The place of the words, also while they still unfold.</summary>
    ScreenArea PlaceOfWords => ScreenArea.Around(World.Current.ToScreen(mTxtPanel) - beyond / 2, SizeOfWords);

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
        var now = (middle, half, hand.Item1, World.Current.Screen.Size, mTxtPanel.Active ? mTxtPanel.Box!.Size : default);
        var hole = ScreenArea.Around(middle, half * 2);
        if (now == seen && !Room.IsTimeToLook(ref nextLook)) return;
        PlaceHand(hand.Item1, hand.Item2, hand.Item3);
        if (now == seen)
        {
            // Where the words are they stay, unless something has come up there.
            if (mTxtPanel.Active && textPlace == null) PlaceWords(hole, [PlaceOfWords]);
            return;
        }
        seen = now;
        mClip.Place.LocalPosition = new(Local(middle), 0);
        mClip.Box!.Size = half * 2;
        mMaskPanel.Corner = isRound ? half.X : ControlCorner;
        mMaskPanel.Mark();
        if (textPlace is { } chosen) mTxtPanel.Place.LocalPosition = new(chosen, 0);
        else if (mTxtPanel.Active) PlaceWords(hole, half == default ? [ScreenArea.Around(middle, SizeOfWords)] : Around(hole, isOnBoard: isRound));
    }

    Vector2 Local(Vector2 point) => World.Current.ScreenToLocal(Object, point);

    /// <summary>The finger ends at the edge of the hole, from below on the right if there is room, and never covers what it shows.</summary>
    void PlaceHand(Vector2 middle, Vector2 half, bool isRound)
    {
        (Vector2 Place, float Turn)[] ways = [Lying(1, -1), Lying(-1, -1), Lying(1, 1), Lying(-1, 1)];
        Shown[] taken = [.. Room.Beyond(isRound ? Room.BetweenBars() : OnScreen), .. RoomHere.Taken(mArrow, Rank.Reading), .. KeepsClearOf().Select(static area => new Shown(area, Rank.Reading))];
        var (place, turn) = ways[Room.Best([.. ways.Select(way => ScreenArea.Around(way.Place, mArrow.Box!.Size))], taken)];
        mArrow.Place.LocalTurn = new(0, 0, turn);
        mArrow.Place.LocalPosition = new(Local(place), 0);

        (Vector2, float) Lying(int right, int above)
        {
            var turn = (above < 0 ? Lean : 180 - Lean) * right;
            var (sine, cosine) = MathF.SinCos(turn * MathF.PI / 180);
            var tip = new Vector2(fingerTip.X * cosine - fingerTip.Y * sine, fingerTip.X * sine + fingerTip.Y * cosine);
            var edge = half * new Vector2(right, above) * (isRound ? 0.72f : 1) - (isRound ? default : new Vector2(12 * right, 6 * above));
            return (middle + edge - tip, turn);
        }
    }

    static ScreenArea OnScreen => new(new(AtEdge), World.Current.Screen.Size - new Vector2(AtEdge));

    Vector2 SizeOfWords => mTxtPanel.Box!.Size + beyond;

    void PlaceWords(ScreenArea hole, IEnumerable<ScreenArea> wishes)
    {
        var place = RoomHere.Find(mTxtPanel, Rank.Lesson, wishes, OnScreen, KeepsClearOf().Append(hole).Select(static area => new Shown(area, Rank.Fight)));
        mTxtPanel.Place.LocalPosition = new(Local(place.Middle + beyond / 2), 0);
    }

    Room RoomHere => Object.GetUpwards<BaseUI>()?.Room ?? Room.Empty;

    /// <summary>Beside the hole, above or below it, or farther out. On the board first above and below: armies stand side by side.</summary>
    IEnumerable<ScreenArea> Around(ScreenArea hole, bool isOnBoard)
    {
        Vector2[] upright = [new(0, 1), new(0, -1)], level = [new(1, 0), new(-1, 0)];
        Vector2[] ways = [.. isOnBoard ? upright : level, .. isOnBoard ? level : upright, new(1, 1), new(-1, 1), new(1, -1), new(-1, -1)];
        var all = KeepsClearOf().Aggregate(hole, static (all, one) => all.With(one));
        return from around in (ScreenArea[])[hole, all] from way in ways select around.Beside(way, SizeOfWords, Gap);
    }
}
