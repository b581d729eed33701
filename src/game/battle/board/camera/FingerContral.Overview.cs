using System.Numerics;

namespace vorn;

/// <summary>The view from high above: it shows all tiles where troops can be placed, and the battlefield after the battle.</summary>
public sealed partial class FingerContral
{
    const float AroundPlace = 40, RiseSeconds = 1.2f;

    /// <summary>Shows as many tiles as possible, from as near as possible.</summary>
    /// <param name="places">The middle points of the tiles that must be visible, even if the window has to close for it.</param>
    /// <param name="others">The middle points of tiles that are shown, too, if there is room.</param>
    /// <param name="size">The width and depth of a tile.</param>
    /// <param name="window">The width and height that the window covers in the upper left corner of the screen.</param>
    /// <returns>False if the window must be closed.</returns>
    public bool LookOver(Vector3[] places, IEnumerable<Vector3> others, Vector2 size, Vector2 window)
    {
        Vector3[][] tiles = [.. places.Concat(others).Select(static tile => new[] { tile })];
        var usual = lens.FieldOfView;
        var isBeside = ShowsPlaces(window);
        if (!isBeside) ShowsPlaces(covered: default);
        return isBeside;

        bool ShowsPlaces(Vector2 covered)
        {
            LookFromBest(usual, () =>
            {
                view.setCameraPos((places.Aggregate(Vector3.Min) + places.Aggregate(Vector3.Max)) / 2);
                view.LookAt(tiles, size, view.CoveredAbove, free: 0, covered.X);
                return tiles.Count(tile => Shows(tile[0], covered));
            });
            return Array.TrueForAll(places, place => Shows(place, covered));
        }
    }

    /// <summary>Chooses the zoom with which the player sees most: the usual one if it is as good as any other, or else the next higher one.</summary>
    /// <param name="look">Moves the camera, and counts what can be seen with the present zoom.</param>
    internal void LookFromBest(float usual, Func<int> look)
    {
        // At the edge of the map the view cannot move further, but from nearer the tiles there come out from below the window.
        var (higher, lower) = (Enumerable.Range(0, (int)(farthest - usual) + 1), Enumerable.Range(1, (int)(usual - nearest)));
        CountFrom(higher.Select(step => usual + step).Concat(lower.Select(step => usual - step)).MaxBy(CountFrom));
        PieceState.FitViews();

        int CountFrom(float height)
        {
            lens.FieldOfView = height;
            return look();
        }
    }

    /// <summary>True when a place is covered by no controls and is not too near the edge of the screen.</summary>
    /// <param name="covered">The width and height that a window covers in the upper left corner of the screen.</param>
    public bool Shows(Vector3 place, Vector2 covered)
    {
        var (at, screen) = (lens.ToScreen(place), World.Current.Screen);
        var (fromLeft, fromRight, fromAbove) = (at.X - AroundPlace, screen.Width - at.X - AroundPlace, screen.Height - at.Y - AroundPlace);
        var isOnScreen = fromLeft > 0 && fromRight > 0 && fromAbove > view.CoveredAbove && at.Y - AroundPlace > view.CoveredBelow;
        return isOnScreen && (fromLeft > covered.X || fromAbove > covered.Y);
    }

    /// <summary>Places the camera at once, as far as zoom and map allow.</summary>
    public void GoTo(Vector3 place, float height)
    {
        lens.FieldOfView = Math.Clamp(height, nearest, farthest);
        view.Place.Position = view.KeepOnMap(place with { Y = view.Place.Position.Y });
        PieceState.FitViews();
    }

    /// <summary>Shows the battlefield from high above when the battle is over.</summary>
    /// <param name="place">The position to put in the middle of the screen; null to keep the present one.</param>
    public void Rise(Vector3? place)
    {
        view.Fly(() =>
        {
            lens.FieldOfView = farthest;
            if (place is { } middle) view.setCameraPos(middle);
            else view.KeepOnMap();
        }, RiseSeconds);
    }
}
