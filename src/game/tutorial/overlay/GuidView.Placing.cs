using System.Numerics;

/// <summary>Places the hole, the hand and the words of a guide: the hole around the control or tile, the hand at the thing itself, and the words beside it where there is room.</summary>
public sealed partial class GuidView
{
    /// <summary>How far the hole reaches beyond a control, in points of the screen.</summary>
    const float AroundControl = 6;

    /// <summary>How far the hole reaches around the middle of a tile, in halves of the tile's width.</summary>
    static readonly (float Side, float Above, float Below) aroundTile = (1.4f, 1.6f, 1.2f);

    /// <summary>How much wider the hole is when the tiles around the target are bright, too. The numbers that an attack shows fit into it on both sides.</summary>
    const float Surroundings = 2.5f;

    const float ControlCorner = 12;

    /// <summary>Free space at the edge of the screen, and between the hole and the words.</summary>
    const float AtEdge = 14, Gap = 26;

    /// <summary>How far the speaker's head and the close button stand out from the panel with the words: the head to the left, the button below.</summary>
    static readonly Vector2 beyond = new(32, 18);

    /// <summary>The tip of the hand's finger, measured from the middle of the picture, and the angle by which the hand leans.</summary>
    static readonly Vector2 fingerTip = new(-7, 44);
    const float Lean = 32;

    /// <summary>How far from the middle of a tile's hole the finger ends, in halves of the hole. There it touches the figures, and no neighbour.</summary>
    const float AtFigures = 0.45f;

    /// <summary>
    /// True for a move, an attack or a place: the way, the tiles around the target and the numbers of an attack are bright, too. Clicks still reach only the
    /// target tile.
    /// </summary>
    public bool ShowsSurroundings { get; set; }

    /// <summary>Places and sizes for which everything was last arranged. While they stay the same, nothing has to be moved.</summary>
    (ScreenArea Hole, ScreenArea Hand, Vector2 Screen, Vector2 Words) seen;
    double nextLook;

    /// <summary>How often hand and words check whether their places are still free, in seconds.</summary>
    const float LookSeconds = 0.1f;

    /// <summary>Something else that the player looks at while he reads, such as the general of whom the words tell.</summary>
    internal SceneObject? KeepsClearOf { get; set; }

    /// <summary>
    /// What the player reads beside the words, such as the strength of the unit that the hand points at, the values of a unit above the button that recruits it,
    /// or the name of a battle. Neither words nor hand cover it.
    /// </summary>
    IEnumerable<Shown> Clear => (mMaskTarget.Alive() && (showsHand || mMaskTarget != mTarget) ? mMaskTarget.GetAllBelow<Text>() : [])
        .Where(static text => text.Object.ActiveInScene && text.Content.Length > 0)
        .Select(static text => text.Object)
        .Concat(KeepsClearOf is { } likeness ? [likeness] : [])
        .Select(ScreenArea.Of)
        .Concat(LocksScreen ? [] : InUse)
        .Concat(mTarget.Alive() && mTarget.Get<BoardTileLogic>() is { PiecesCount: > 0 } ? [ScreenArea.OfBar(mTarget)] : [])
        .Select(static area => new Shown(area, Rank.Reading));

    /// <summary>All buttons and written lines of the screen. They stay free where the player may use the whole screen while he reads.</summary>
    IEnumerable<ScreenArea> InUse =>
    [
        .. OnScreenBelow<Button>().Select(static button => ScreenArea.Of(button.Object)),
        .. OnScreenBelow<Text>().Where(static text => text.Content.Length > 0).Select(ScreenArea.OfLines),
    ];

    IEnumerable<T> OnScreenBelow<T>() where T : Component => Object.Parent!.GetAllBelow<T>().Where(static part => part.Object.ActiveInScene && part.Object.GetUpwards<GuidView>() == null);

    /// <summary>The areas of the words and of the hand. Whatever else opens on the screen leaves them free.</summary>
    internal IEnumerable<Shown> Shown =>
    [
        .. mTxtPanel.Active ? [new Shown(PlaceOfWords, Rank.Lesson, mTxtPanel)] : (Shown[])[],
        .. mArrow.Active ? [new Shown(ScreenArea.Of(mArrow), Rank.Lesson, mArrow)] : (Shown[])[],
    ];

    /// <summary>The area of the words, with the head and the button that stand out from their panel.</summary>
    ScreenArea PlaceOfWords => ScreenArea.Around(World.Current.ToScreen(mTxtPanel) - beyond / 2, SizeOfWords);

    /// <summary>A fixed place for the words. If it is null, they look for free room.</summary>
    Vector2? textPlace;

    public void setTextPanelPos(float x, float y) => textPlace = new(x, y);

    /// <summary>The hole around a control, or around a tile of the board.</summary>
    static ScreenArea PlaceOf(SceneObject thing)
    {
        if (IsOnBoard(thing)) return ScreenArea.OnBoard(thing, aroundTile);
        var control = ScreenArea.Of(thing);
        return ScreenArea.Around(control.Middle, control.Size + new Vector2(2 * AroundControl));
    }

    /// <summary>True for a tile of the board. The hole around it is round.</summary>
    static bool IsOnBoard(SceneObject? thing) => thing.Alive() && thing.Box == null;

    /// <summary>Arranges hole, hand and words anew if something has moved.</summary>
    void Follow()
    {
        var bright = mMaskTarget.Alive() ? mMaskTarget : mTarget;
        // Without anything to point at, the words stand in the middle of the screen.
        var place = bright.Alive() ? PlaceOf(bright) : ScreenArea.Around(World.Current.Screen.Size / 2, default);
        var hole = IsOnBoard(bright) ? LightAround(place) : place;
        mMaskPanel.Touchable = hole == place ? GuideHighlightMask.WholeHole : (2 * (place.Middle - hole.Middle) / hole.Size, place.Size / hole.Size);
        var hand = mTarget.Alive() && mTarget != bright ? PlaceOf(mTarget) : place;
        var now = (hole, hand, World.Current.Screen.Size, mTxtPanel.Active ? mTxtPanel.Box!.Size : default);
        // While the dark comes up, the marks around the pointer vanish and make room.
        var hasMoved = now != seen || isTweening;
        if (!hasMoved && World.Current.Clock.RealTime < nextLook) return;
        (seen, nextLook) = (now, World.Current.Clock.RealTime + LookSeconds);
        PlaceHand(hand, IsOnBoard(mTarget.Alive() ? mTarget : bright));
        if (textPlace is { } chosen) mTxtPanel.Place.LocalPosition = new(chosen, 0);
        else if (mTxtPanel.Active)
        {
            var wishes = hole.Size == default ? [ScreenArea.Around(hole.Middle, SizeOfWords)] : Around(hole, IsOnBoard(bright));
            // The words stay where they are, unless something else has opened there.
            PlaceWords(hole, hasMoved ? wishes : [PlaceOfWords]);
        }
        if (!hasMoved) return;
        mClip.Place.LocalPosition = new(Local(hole.Middle), 0);
        mClip.Box!.Size = hole.Size;
        mMaskPanel.Corner = IsOnBoard(bright) ? hole.Size.X / 2 : ControlCorner;
        mMaskPanel.Mark();
    }

    /// <summary>The hole around a place on the board. It ends at the bars of the screen, which have nothing to do with the place.</summary>
    ScreenArea LightAround(ScreenArea place)
    {
        var (hole, free) = (ScreenArea.Around(place.Middle, place.Size * (ShowsSurroundings ? Surroundings : 1)), Room.BetweenBars());
        return new(hole.Low with { Y = Math.Clamp(free.Low.Y, hole.Low.Y, place.Middle.Y) }, hole.High with { Y = Math.Clamp(free.High.Y, place.Middle.Y, hole.High.Y) });
    }

    Vector2 Local(Vector2 point) => World.Current.ScreenToLocal(Object, point);

    /// <summary>Places the hand with its finger at the thing: from below on the right if there is room, and straight from the side where texts lie above and below.</summary>
    void PlaceHand(ScreenArea target, bool isRound)
    {
        (ScreenArea Place, float Turn)[] ways = [Lying(1, -1), Lying(-1, -1), Lying(1, 1), Lying(-1, 1), Lying(1, 0), Lying(-1, 0)];
        var free = isRound ? Room.BetweenBars() : new(default, World.Current.Screen.Size);
        if (Array.FindAll(ways, way => way.Place == way.Place.Within(free)) is { Length: > 0 } whole) ways = whole;
        // What the hand points at does not count: otherwise the hand would jump when the pointer reaches it.
        var own = isRound ? ScreenArea.OfUnit((mTarget.Alive() ? mTarget : mMaskTarget)!) : default;
        var taken = Room.Taken(mArrow, Rank.Reading).Where(shown => shown.Area != own).Concat(Clear);
        var (place, turn) = ways[Room.Best(Array.ConvertAll(ways, static way => way.Place), taken)];
        mArrow.Place.LocalTurn = new(0, 0, turn);
        mArrow.Place.LocalPosition = new(Local(place.Middle), 0);

        (ScreenArea, float) Lying(int right, int above)
        {
            var turn = (90 + above * (90 - Lean)) * right;
            var (sine, cosine) = MathF.SinCos(turn * MathF.PI / 180);
            var tip = new Vector2(fingerTip.X * cosine - fingerTip.Y * sine, fingerTip.X * sine + fingerTip.Y * cosine);
            var edge = target.Size / 2 * new Vector2(right, above) * (isRound ? AtFigures : 1) - (isRound ? default : new Vector2(12 * right, 6 * above));
            var size = mArrow.Box!.Size;
            return (ScreenArea.Around(target.Middle + edge - tip, above == 0 ? new(size.Y, size.X) : size), turn);
        }
    }

    static ScreenArea OnScreen => new(new(AtEdge), World.Current.Screen.Size - new Vector2(AtEdge));

    /// <summary>How often the words look for a better place before they are shown.</summary>
    const int MostMoves = 8;

    Vector2 SizeOfWords => mTxtPanel.Box!.Size + beyond;

    void PlaceWords(ScreenArea hole, IEnumerable<ScreenArea> wishes)
    {
        Shown[] others = [new(hole, Rank.Fight), .. Clear];
        var place = Room.Find(mTxtPanel, Rank.Units, wishes, OnScreen, others);
        // Near a better place there may be a still better one. Otherwise the words would wander there before the player's eyes.
        for (var (i, before) = (0, default(ScreenArea)); i < MostMoves && place != before; i++) (before, place) = (place, Room.Find(mTxtPanel, Rank.Units, [place], OnScreen, others));
        mTxtPanel.Place.LocalPosition = new(Local(place.Middle + beyond / 2), 0);
    }

    /// <summary>Places for the words beside the hole, the best first. On the board these are above and below, because armies stand side by side.</summary>
    IEnumerable<ScreenArea> Around(ScreenArea hole, bool isOnBoard)
    {
        Vector2[] upright = [new(0, 1), new(0, -1)], level = [new(1, 0), new(-1, 0)];
        Vector2[] ways = [.. isOnBoard ? upright : level, .. isOnBoard ? level : upright, new(1, 1), new(-1, 1), new(1, -1), new(-1, -1)];
        // Beside a button at the edge of the screen the words would have to shift, and cover its neighbours.
        var places = ways.Select(way => hole.Beside(way, SizeOfWords, Gap)).OrderBy(static place => place != place.Within(OnScreen));
        return isOnBoard ? places.Select(static place => place.Within(Room.BetweenBars(AtEdge))) : places;
    }
}
