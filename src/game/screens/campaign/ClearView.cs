/// <summary>A part of the view that something lies over, from its upper left corner.</summary>
public readonly record struct Cover(float Left, float Top, float Width, float Height);

/// <summary>Finds how a map has to lie so that a battle is seen well and no other one lies below lists and buttons.</summary>
public static class ClearView
{
    const float Step = 20, Anywhere = 10000;

    /// <summary>
    /// A battle that cannot be clicked costs more than any other fault, one whose name or stars are covered more than any way, one that is half beyond
    /// the edge less, a piece of bare table as much as twice its width.
    /// </summary>
    const float Buried = 100000, Covered = 10000, HalfCovered = 200, Bare = 2;

    /// <summary>The room that a battle takes with its name and stars, around its place.</summary>
    static readonly Cover Mark = new(-62, -32, 124, 110), Disc = new(-30, -30, 60, 60);

    /// <param name="wish">Where the map's middle would lie in the view if nothing were covered.</param>
    /// <param name="view">The size of the view; its middle is the origin, upwards is positive.</param>
    /// <param name="inside">Where the map can lie at most.</param>
    /// <param name="bare">How much of the table is seen when the map lies there.</param>
    /// <param name="battles">Their places on the map as large as it is shown. The first has to be in sight.</param>
    /// <param name="wanted">So many of the first should be, if there is room for all of them.</param>
    /// <param name="covers">Lists and buttons, from the view's upper left corner.</param>
    public static Vector2 Find(Vector2 wish, Vector2 view, Func<Vector2, Vector2> inside, Func<Vector2, float> bare, IReadOnlyList<Vector2> battles, IReadOnlyList<Cover> covers, int wanted = 1)
    {
        var (best, least) = (inside(wish), float.MaxValue);
        var (first, last) = (Steps(inside(new(-Anywhere)) - wish), Steps(inside(new(Anywhere)) - wish));
        for (var x = first.X; x <= last.X; x += Step)
            for (var y = first.Y; y <= last.Y; y += Step)
            {
                var place = inside(wish + new Vector2(x, y));
                var cost = Vector2.Distance(place, wish) + Bare * bare(place);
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

    /// <summary>A battle at this place, from the middle of the view, is in sight and under nothing.</summary>
    public static bool Shows(Vector2 battle, Vector2 view, IReadOnlyList<Cover> covers) => Seen(battle, view) is (var at, false) && !covers.Any(cover => Meet(at, cover, Mark));

    /// <summary>From the view's upper left corner.</summary>
    static (Vector2 At, bool IsOutside) Seen(Vector2 battle, Vector2 view)
    {
        var at = new Vector2(battle.X + view.X / 2, view.Y / 2 - battle.Y);
        return (at, at.X < 0 || at.Y < 0 || at.X > view.X || at.Y > view.Y);
    }

    static bool Meet(Vector2 at, in Cover cover, in Cover own) =>
        at.X + own.Left < cover.Left + cover.Width && at.X + own.Left + own.Width > cover.Left && at.Y + own.Top < cover.Top + cover.Height && at.Y + own.Top + own.Height > cover.Top;
}
