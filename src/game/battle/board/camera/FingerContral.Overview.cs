using System.Numerics;

namespace vorn;

/// <summary>Chooses how high the camera stands, and shows the battlefield from high above after the battle.</summary>
public sealed partial class FingerContral
{
    const float AroundPlace = 40, RiseSeconds = 1.2f;

    /// <summary>Chooses the zoom with which the player sees most: the usual one if it is as good as any other, or else the next higher one.</summary>
    /// <param name="look">Moves the camera, and counts what can be seen with the present zoom.</param>
    /// <param name="wider">The degrees by which it may look wider than the player can zoom out.</param>
    internal void LookFromBest(float usual, Func<int> look, float wider = 0)
    {
        // At the edge of the map the view cannot move further, but from nearer the tiles there come out from below the window.
        var (higher, lower) = (Enumerable.Range(0, (int)(farthest + wider - usual) + 1), Enumerable.Range(1, (int)(usual - nearest)));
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
