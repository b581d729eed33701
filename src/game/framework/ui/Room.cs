/// <summary>What matters more comes first. Whatever comes up on a screen goes round all that matters as much as itself, or more.</summary>
enum Rank
{
    /// <summary>What a blow would cost both.</summary>
    Numbers,

    /// <summary>The chosen unit, its target and its way there.</summary>
    Fight,

    /// <summary>What the player reads, such as a report or the explanation of a skill.</summary>
    Reading,

    /// <summary>Words and hand of a lesson.</summary>
    Lesson,

    /// <summary>Everybody else on the board.</summary>
    Units,

    /// <summary>The pointer's card, hints and short messages.</summary>
    Passing,
}

/// <summary>Something that a screen shows now.</summary>
/// <param name="Thing">The control that lies there; null on the board.</param>
readonly record struct Shown(ScreenArea Area, Rank Rank, SceneObject? Thing = null);

/// <summary>Finds a place for whatever comes up on a screen, so that it covers nothing that matters more.</summary>
static class Room
{
    /// <summary>So many square units may be covered: nobody misses them.</summary>
    const float Trifle = 40;

    /// <summary>Where to look when all wishes are taken: so many places to each side, close together at first, and the last one this far away, in units of the screen.</summary>
    const int Steps = 9, Farthest = 650;

    /// <summary>So often whoever has a place looks whether something has come up there.</summary>
    const float LookSeconds = 0.1f;

    /// <summary>Ways from the best wish to all these places, the shortest first.</summary>
    static readonly Vector2[] ways =
    [
        .. from x in Enumerable.Range(-Steps, 2 * Steps + 1)
           from y in Enumerable.Range(-Steps, 2 * Steps + 1)
           let way = new Vector2(x * Math.Abs(x), y * Math.Abs(y)) * Farthest / (Steps * Steps)
           orderby way.Length()
           select way,
    ];

    /// <param name="thing">What needs room. It is not in its own way.</param>
    /// <param name="wishes">Places for it, the best first.</param>
    /// <param name="within">The part of the screen that it must not leave.</param>
    /// <param name="others">What it must not cover, besides what its screen shows.</param>
    public static ScreenArea Find(SceneObject thing, Rank rank, IEnumerable<ScreenArea> wishes, ScreenArea within, params IEnumerable<Shown> others)
    {
        Shown[] taken = [.. Taken(thing, rank), .. others];
        ScreenArea[] places = [.. wishes.Select(wish => wish.Within(within))];
        var best = places[Best(places, taken)];
        // Nothing goes far away because of units that it hides for a moment.
        if (!taken.Any(shown => shown.Rank != Rank.Units && best.Covers(shown.Area) > Trifle)) return best;
        places = [.. places, .. ways.Select(way => best.Moved(way).Within(within))];
        return places[Best(places, taken)];
    }

    /// <summary>Puts a control to its usual position between the bars, or as near to it as there is room.</summary>
    public static void Put(SceneObject thing, Rank rank, Vector2 usual)
    {
        thing.Box!.Position = usual;
        var area = ScreenArea.Of(thing);
        thing.Box.Position += Find(thing, rank, [area], BetweenBars()).Low - area.Low;
    }

    /// <summary>What a thing of this rank must not cover on its screen.</summary>
    public static IEnumerable<Shown> Taken(SceneObject thing, Rank rank) =>
        thing.GetUpwards<BaseUI>()?.Shown.Where(shown => shown.Rank <= rank && shown.Thing != thing) ?? [];

    /// <returns>The number of the first place that covers least of what matters most.</returns>
    public static int Best(IReadOnlyList<ScreenArea> places, IEnumerable<Shown> taken)
    {
        var left = Enumerable.Range(0, places.Count).ToArray();
        foreach (var same in taken.GroupBy(static shown => shown.Rank).OrderBy(static same => same.Key))
        {
            var covered = left.Select(place => same.Sum(shown => places[place].Covers(shown.Area))).ToArray();
            var least = covered.Min() + Trifle;
            left = [.. left.Where((_, i) => covered[i] <= least)];
        }
        return left[0];
    }

    /// <param name="next">When the caller looks again; it keeps this.</param>
    public static bool IsTimeToLook(ref double next)
    {
        var now = World.Current.Clock.RealTime;
        if (now < next) return false;
        next = now + LookSeconds;
        return true;
    }

    /// <summary>The screen between the bars of a battle; elsewhere all of it.</summary>
    public static ScreenArea BetweenBars(float margin = 0)
    {
        var (screen, camera) = (World.Current.Screen.Size, MianCamera.Main);
        return new(new(margin, (camera?.CoveredBelow ?? 0) + margin), screen - new Vector2(margin, (camera?.CoveredAbove ?? 0) + margin));
    }
}
