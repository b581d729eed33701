using System.Numerics;

namespace vorn;

/// <summary>The view from high above: it shows all tiles where troops can be placed, and the battlefield after the battle.</summary>
public sealed partial class FingerContral
{
    const float AroundPlace = 40, RiseSeconds = 1.2f, FlightSeconds = 0.6f;

    /// <summary>The zoom with which the camera showed the tiles for placing troops; 0 if it did not. The player may have zoomed since.</summary>
    float overview;

    Tween? climb;

    /// <summary>Shows the first of several groups of tiles of which none is hidden by a window.</summary>
    /// <param name="choices">The groups of positions to try. The last group must be visible in any case, even if the window has to close for it.</param>
    /// <param name="covered">The width and height that the window covers in the upper left corner of the screen.</param>
    /// <returns>False if the window must be closed to show the last group.</returns>
    public bool LookOver(Vector3[][] choices, Vector2 covered)
    {
        var height = lens.FieldOfView;
        foreach (var places in choices)
        {
            lens.FieldOfView = height;
            if (LookOver(places, covered) && (places == choices[^1] || Array.TrueForAll(choices[^1], place => Shows(place, covered)))) return true;
        }
        lens.FieldOfView = height;
        LookOver(choices[^1], covered: default);
        return false;
    }

    /// <summary>Shows these positions from as near as possible. If they lie too far apart, it shows as many as possible.</summary>
    /// <param name="covered">The width and height that a window covers in the upper left corner of the screen.</param>
    /// <returns>True when the window hides none of the positions.</returns>
    bool LookOver(Vector3[] places, Vector2 covered)
    {
        var (middle, usual) = (Middle(places), lens.FieldOfView);
        var (fewest, best) = (int.MaxValue, (Middle: middle, Height: usual));
        for (var height = usual; height <= farthest && fewest > 0; height++) Try(middle, height);
        // At the edge of the map the view cannot move further, but from nearer the tiles there come out from below the window.
        for (var height = usual; height >= nearest && fewest > 0; height--) Try(middle, height);
        if (fewest > 0)
            foreach (var place in places) Try(place, farthest);
        LookAt(best.Middle, overview = best.Height);
        PieceState.FitViews();
        return places.All(place => IsBeside(lens.ToScreen(place), covered));

        void Try(Vector3 at, float height)
        {
            LookAt(at, height);
            if (places.Count(place => lens.ToScreen(place) is var point && !(IsBeside(point, covered) && IsFree(point))) is var hidden && hidden < fewest) (fewest, best) = (hidden, (at, height));
        }

        // Puts this position in the middle of the part of the screen that the window leaves free.
        void LookAt(Vector3 at, float height)
        {
            lens.FieldOfView = height;
            view.setCameraPos(at);
            var centre = World.Current.Screen.Size / 2;
            if (lens.ToGround(centre) is { } here && lens.ToGround(centre + new Vector2(covered.X / 2, 0)) is { } beside) view.Place.Position -= beside - here;
            view.KeepOnMap();
        }
    }

    /// <param name="covered">The width and height that a window covers in the upper left corner of the screen.</param>
    public bool Shows(Vector3 place, Vector2 covered) => lens.ToScreen(place) is var point && IsFree(point) && IsBeside(point, covered);

    static bool IsBeside(Vector3 point, Vector2 covered) => point.X > covered.X + AroundPlace || World.Current.Screen.Height - point.Y > covered.Y + AroundPlace;

    /// <summary>Moves the camera smoothly to another view.</summary>
    public void Glide(Action toView, float seconds = FlightSeconds)
    {
        view.StandStill();
        climb?.Finish();
        var (from, start) = (lens.FieldOfView, view.Place.Position);
        toView();
        var (to, end) = (lens.FieldOfView, view.Place.Position);
        (lens.FieldOfView, view.Place.Position) = (from, start);
        if (start != end) view.FlyTo(end, seconds);
        if (from != to) climb = Object.Tween(seconds, Ease.SineInOut).Number(from, to, height =>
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

    /// <summary>
    /// Moves the camera to the start of a turn. On the first turn it also goes back to the normal zoom, unless the player has zoomed while placing
    /// his troops.
    /// </summary>
    /// <param name="toView">Places the camera where the turn should begin.</param>
    public void BeginTurn(Action toView) => Glide(() =>
    {
        if (overview > 0 && lens.FieldOfView == overview) lens.FieldOfView = ConstantData.Camera_FieldSize;
        overview = 0;
        toView();
    });

    static Vector3 Middle(IReadOnlyList<Vector3> places) => (places.Aggregate(Vector3.Min) + places.Aggregate(Vector3.Max)) / 2;

    /// <summary>True when a point of the screen is covered by no controls and is not too near the edge.</summary>
    bool IsFree(Vector3 point)
    {
        var screen = World.Current.Screen;
        return point.X > AroundPlace && point.X < screen.Width - AroundPlace
            && point.Y > view.CoveredBelow + AroundPlace && point.Y < screen.Height - view.CoveredAbove - AroundPlace;
    }
}
