/// <summary>How important something on the screen is, the most important first. What comes up covers nothing that is as important as itself, or more.</summary>
enum Rank
{
    /// <summary>The numbers of an attack: what both units would lose. They lie in the bars, and only keep lessons away.</summary>
    Numbers,

    /// <summary>The chosen unit, its target and its way there.</summary>
    Fight,

    /// <summary>What the player reads, such as a report or the explanation of a skill.</summary>
    Reading,

    /// <summary>The words and the pointing hand of a lesson.</summary>
    Lesson,

    /// <summary>All units on the board that are not in <see cref="Fight"/>.</summary>
    Units,

    /// <summary>What passes quickly: hints on controls and short messages.</summary>
    Passing,
}

/// <summary>A part of the screen that is in use now, and how important it is.</summary>
/// <param name="Thing">The control in this part of the screen; null for something on the board.</param>
readonly record struct Shown(ScreenArea Area, Rank Rank, SceneObject? Thing = null);

/// <summary>Finds a place for what comes up on a screen, such as a hint, so that it covers nothing more important.</summary>
static class Room
{
    /// <summary>How much of something else may be covered, in square units of the screen. So little does not matter to the player.</summary>
    const float Trifle = 40;

    /// <summary>Where to look when all preferred places are taken: so many places to each side, close together at first. The last one is this far away, in units of the screen.</summary>
    const int Steps = 7, Farthest = 650;

    /// <summary>The distances from the best preferred place to all places that are tried, the shortest first.</summary>
    static readonly Vector2[] ways =
    [
        .. from x in Enumerable.Range(-Steps, 2 * Steps + 1)
           from y in Enumerable.Range(-Steps, 2 * Steps + 1)
           let way = new Vector2(x * Math.Abs(x), y * Math.Abs(y)) * Farthest / (Steps * Steps)
           orderby way.Length()
           select way,
    ];

    /// <param name="thing">The object that needs a place. What it covers now counts as free.</param>
    /// <param name="wishes">The preferred places, the best first.</param>
    /// <param name="within">The part of the screen that the object must not leave.</param>
    /// <param name="others">What the object must not cover, besides what its screen shows.</param>
    public static ScreenArea Find(SceneObject thing, Rank rank, IEnumerable<ScreenArea> wishes, ScreenArea within, params IEnumerable<Shown> others)
    {
        Shown[] taken = [.. Taken(thing, rank), .. others];
        ScreenArea[] places = [.. wishes.Select(wish => wish.Within(within))];
        var best = places[Best(places, taken)];
        // What passes may hide units: that lasts a moment, and a place far away would be worse.
        if (!taken.Any(shown => (shown.Rank != Rank.Units || rank == Rank.Units) && best.Covers(shown.Area) > Trifle)) return best;
        places = [.. places, .. From(best).Select(place => place.Within(within))];
        return places[Best(places, taken)];
    }

    /// <summary>A place and all those around it, the nearest first.</summary>
    public static IEnumerable<ScreenArea> From(ScreenArea best) => ways.Select(best.Moved);

    /// <summary>Puts a control to its usual position between the bars, or as near to it as there is room.</summary>
    public static void Put(SceneObject thing, Rank rank, Vector2 usual)
    {
        thing.Box!.Position = usual;
        var area = ScreenArea.Of(thing);
        thing.Box.Position += Find(thing, rank, [area], BetweenBars()).Low - area.Low;
    }

    /// <summary>The parts of its screen that a thing of this rank must not cover.</summary>
    public static IEnumerable<Shown> Taken(SceneObject thing, Rank rank) =>
        thing.GetUpwards<BaseUI>()?.Shown.Where(shown => shown.Rank <= rank && shown.Thing != thing) ?? [];

    /// <returns>The index of the place that covers the least of the most important things. Of equal ones it is the first.</returns>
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

    /// <summary>The part of the screen between the two bars of a battle. Outside battles it is the whole screen.</summary>
    public static ScreenArea BetweenBars(float margin = 0)
    {
        var (screen, camera) = (World.Current.Screen.Size, MianCamera.Main);
        return new(new(margin, (camera?.CoveredBelow ?? 0) + margin), screen - new Vector2(margin, (camera?.CoveredAbove ?? 0) + margin));
    }
}
