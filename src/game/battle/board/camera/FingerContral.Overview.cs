using System.Numerics;

namespace vorn;

/// <summary>The view from high above: it shows all tiles where troops can be placed, and the battlefield after the battle.</summary>
public sealed partial class FingerContral
{
    const float AroundPlace = 40, RiseSeconds = 1.2f, FlightSeconds = 0.6f;

    /// <summary>The zoom with which the camera showed the tiles for placing troops; 0 if it did not. The player may have zoomed since.</summary>
    float overview;

    Tween? climb;

    /// <summary>Shows as many tiles as possible, from as near as possible.</summary>
    /// <param name="places">The middle points of the tiles that must be visible, even if the window has to close for it.</param>
    /// <param name="others">The middle points of tiles that are shown, too, if there is room.</param>
    /// <param name="size">The width and depth of a tile.</param>
    /// <param name="window">The width and height that the window covers in the upper left corner of the screen.</param>
    /// <returns>False if the window must be closed.</returns>
    public bool LookOver(Vector3[] places, IEnumerable<Vector3> others, Vector2 size, Vector2 window)
    {
        Vector3[][] tiles = [.. places.Concat(others).Select(static tile => new[] { tile })];
        // At the edge of the map the view cannot move further, but from nearer the tiles there come out from below the window.
        var (usual, higher, lower) = (lens.FieldOfView, Enumerable.Range(0, (int)(farthest - lens.FieldOfView) + 1), Enumerable.Range(1, (int)(lens.FieldOfView - nearest)));
        float[] heights = [.. higher.Select(step => usual + step), .. lower.Select(step => usual - step)];
        var isBeside = ShowsPlaces(window);
        if (!isBeside) ShowsPlaces(covered: default);
        PieceState.FitViews();
        return isBeside;

        bool ShowsPlaces(Vector2 covered)
        {
            overview = heights.MaxBy(height => CountFrom(height, covered));
            CountFrom(overview, covered);
            return Array.TrueForAll(places, place => Shows(place, covered));
        }

        int CountFrom(float height, Vector2 covered)
        {
            lens.FieldOfView = height;
            view.setCameraPos((places.Aggregate(Vector3.Min) + places.Aggregate(Vector3.Max)) / 2);
            view.LookAt(tiles, size, view.CoveredAbove, free: 0, covered.X);
            return tiles.Count(tile => Shows(tile[0], covered));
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

    /// <summary>Moves the camera smoothly to another view.</summary>
    /// <returns>The movement; null if the camera is there already.</returns>
    public Tween? Glide(Action toView, float seconds = FlightSeconds)
    {
        view.Object.StopTweens();
        climb?.Finish();
        var (from, start) = (lens.FieldOfView, view.Place.Position);
        toView();
        var (to, end) = (lens.FieldOfView, view.Place.Position);
        (lens.FieldOfView, view.Place.Position) = (from, start);
        var flight = start != end ? view.FlyTo(end, seconds) : null;
        if (from == to) return flight;
        return climb = Object.Tween(seconds, Ease.SineInOut).Number(from, to, height =>
        {
            lens.FieldOfView = height;
            PieceState.FitViews();
        });
    }

    /// <summary>Shows the battlefield from high above when the battle is over.</summary>
    /// <param name="place">The position to put in the middle of the screen; null to keep the present one.</param>
    public void Rise(Vector3? place)
    {
        Glide(() =>
        {
            lens.FieldOfView = farthest;
            if (place is { } middle) view.setCameraPos(middle);
            else view.KeepOnMap();
        }, RiseSeconds);
    }

    /// <summary>Goes back to the usual zoom after the player has placed his troops, unless he has zoomed meanwhile.</summary>
    public void ComeDown()
    {
        if (overview > 0 && lens.FieldOfView == overview) lens.FieldOfView = ConstantData.Camera_FieldSize;
        overview = 0;
    }
}
