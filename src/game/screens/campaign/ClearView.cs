/// <summary>A part of the map's view that a list or button covers, measured from the view's upper left corner.</summary>
public readonly record struct Cover(float Left, float Top, float Width, float Height);

/// <summary>Finds the position of the map in which a battle is seen well, and no other battle is hidden by lists and buttons.</summary>
public static class ClearView
{
    const float Step = 10, Anywhere = 10000;

    /// <summary>
    /// What a bad position of the map costs, compared with a distance of 1. The worst is a battle that cannot be clicked, then a covered name or covered stars,
    /// then a battle that is half outside. A strip of bare table costs twice its width. The wanted battle should lie in the middle half of the height; above and below
    /// it, each step costs more than any distance.
    /// </summary>
    const float Buried = 100000, Covered = 10000, HalfCovered = 200, Bare = 2, Aside = 50;

    /// <summary>The area around a battle's place that it needs with its name and stars, and the area that must stay free to be clicked.</summary>
    static readonly Cover Mark = new(-62, -32, 124, 110), Disc = new(-30, -30, 60, 60);

    /// <param name="wish">The position in which the map would lie if nothing were covered.</param>
    /// <param name="view">The size of the view. Its middle is the origin, and upwards is positive.</param>
    /// <param name="inside">Returns the nearest position that the map may have.</param>
    /// <param name="bare">Returns how wide the strip of table is that would be visible in this position.</param>
    /// <param name="battles">The places of the battles on the map, at its present size. The first one must be visible.</param>
    /// <param name="wanted">How many battles, from the first one on, should be visible if there is room for all of them.</param>
    /// <param name="covers">The lists and buttons that cover parts of the view.</param>
    public static Vector2 Find(Vector2 wish, Vector2 view, Func<Vector2, Vector2> inside, Func<Vector2, float> bare, IReadOnlyList<Vector2> battles, IReadOnlyList<Cover> covers, int wanted = 1)
    {
        var (best, least) = (inside(wish), float.MaxValue);
        var (first, last) = (Steps(inside(new(-Anywhere)) - wish), Steps(inside(new(Anywhere)) - wish));
        for (var x = first.X; x <= last.X; x += Step)
            for (var y = first.Y; y <= last.Y; y += Step)
            {
                var place = inside(wish + new Vector2(x, y));
                var cost = Vector2.Distance(place, wish) + Bare * bare(place) + Aside * Math.Max(0, Math.Abs(place.Y + battles[0].Y) - view.Y / 4);
                for (var i = 0; i < battles.Count && cost < least; i++)
                {
                    var (at, isOutside) = Seen(place + battles[i], view);
                    if (!isOutside && covers.Any(cover => Meet(at, cover, Disc))) cost += Buried;
                    if (i < wanted && isOutside || covers.Any(cover => Meet(at, cover, Mark))) cost += i == 0 ? battles.Count * Covered : isOutside && i >= wanted ? HalfCovered : Covered;
                }
                if (cost < least) (best, least) = (place, cost);
            }
        return best;

        static Vector2 Steps(Vector2 way) => new(MathF.Round(way.X / Step) * Step, MathF.Round(way.Y / Step) * Step);
    }

    /// <summary>True when the battle is visible and nothing covers it. Its place is measured from the middle of the view.</summary>
    public static bool Shows(Vector2 battle, Vector2 view, IReadOnlyList<Cover> covers) => Seen(battle, view) is (var at, false) && !covers.Any(cover => Meet(at, cover, Mark));

    /// <summary>Where a place lies, measured from the view's upper left corner, and whether it is outside the view.</summary>
    static (Vector2 At, bool IsOutside) Seen(Vector2 battle, Vector2 view)
    {
        var at = new Vector2(battle.X + view.X / 2, view.Y / 2 - battle.Y);
        return (at, at.X < 0 || at.Y < 0 || at.X > view.X || at.Y > view.Y);
    }

    static bool Meet(Vector2 at, in Cover cover, in Cover own) =>
        at.X + own.Left < cover.Left + cover.Width && at.X + own.Left + own.Width > cover.Left && at.Y + own.Top < cover.Top + cover.Height && at.Y + own.Top + own.Height > cover.Top;
}
