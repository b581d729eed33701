using System.Numerics;

/// <summary>Places the hole, the hand and the words of a guide: the hole around the control or tile, the hand at its edge, and the words beside it where there is room.</summary>
public sealed partial class GuidView
{
    /// <summary>How far the hole reaches beyond a control, in points of the screen. Around a tile: its size and how far it is raised, in parts of the tile's half width.</summary>
    const float AroundControl = 6, AroundTile = 1.4f, RaisedTile = 0.2f;

    /// <summary>How much wider the hole is when the tiles around the target are bright, too. The numbers that an attack shows fit into it on both sides.</summary>
    const float Surroundings = 2.5f;

    /// <summary>Half the width of a tile, in units of the board.</summary>
    const float HalfTile = 0.8f;

    const float ControlCorner = 12;

    /// <summary>Free space at the edge of the screen, and between the hole and the words.</summary>
    const float AtEdge = 14, Gap = 26;

    /// <summary>How far the speaker's head and the close button stand out from the panel with the words: the head to the left, the button below.</summary>
    static readonly Vector2 beyond = new(32, 18);

    /// <summary>The tip of the hand's finger, measured from the middle of the picture, and the angle by which the hand leans.</summary>
    static readonly Vector2 fingerTip = new(-7, 44);
    const float Lean = 32;

    /// <summary>True for a move or an attack: the way, the tiles around the enemy and the numbers are bright, too. Clicks still reach only the target tile.</summary>
    public bool ShowsSurroundings { get; set; }

    /// <summary>Places and sizes for which everything was last arranged. While they stay the same, nothing has to be moved.</summary>
    (Vector2 Middle, Vector2 Half, Vector2 Hand, Vector2 Screen, Vector2 Words) seen;
    double nextLook;

    /// <summary>Returns further areas that the player looks at while he reads. The words never cover them.</summary>
    internal Func<IEnumerable<ScreenArea>> KeepsClearOf { get; set; } = static () => [];

    /// <summary>The areas of the words and of the hand. Whatever else opens on the screen leaves them free.</summary>
    internal IEnumerable<Shown> Shown =>
    [
        .. mTxtPanel.Active ? [new Shown(PlaceOfWords, Rank.Lesson, mTxtPanel)] : (Shown[])[],
        .. mArrow.Active ? [new Shown(ScreenArea.Of(mArrow), Rank.Lesson, mArrow)] : (Shown[])[],
    ];

    /// <summary>The area of the words at their full size, also while the panel still unfolds.</summary>
    ScreenArea PlaceOfWords => ScreenArea.Around(World.Current.ToScreen(mTxtPanel) - beyond / 2, SizeOfWords);

    /// <summary>A fixed place for the words. If it is null, they look for free room.</summary>
    Vector2? textPlace;

    public void setTextPanelPos(float x, float y) => textPlace = new(x, y);

    /// <summary>Where a control lies on the screen, or the surroundings of a thing on the board, which are round.</summary>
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

    /// <summary>Arranges hole, hand and words anew if something has moved.</summary>
    void Follow()
    {
        var bright = mMaskTarget.Alive() ? mMaskTarget : mTarget;
        // Without anything to point at, the words stand in the middle of the screen.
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
            // The words stay where they are, unless something else has opened there.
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

    /// <summary>Places the hand with its finger at the edge of the hole: from below on the right if there is room. The hand never covers what it points at.</summary>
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

    /// <summary>Places for the words beside the hole, the best first. On the board these are above and below, because armies stand side by side.</summary>
    IEnumerable<ScreenArea> Around(ScreenArea hole, bool isOnBoard)
    {
        Vector2[] upright = [new(0, 1), new(0, -1)], level = [new(1, 0), new(-1, 0)];
        Vector2[] ways = [.. isOnBoard ? upright : level, .. isOnBoard ? level : upright, new(1, 1), new(-1, 1), new(1, -1), new(-1, -1)];
        var all = KeepsClearOf().Aggregate(hole, static (all, one) => all.With(one));
        return from around in (ScreenArea[])[hole, all] from way in ways select around.Beside(way, SizeOfWords, Gap);
    }
}
