using System.Numerics;

namespace vorn;

/// <summary>While troops are set up the camera looks from far enough above to show all their places.</summary>
public sealed partial class FingerContral
{
    const float AroundPlace = 40, RiseSeconds = 1.2f, FlightSeconds = 0.6f;

    /// <summary>From how far above it looked at them, or 0; the player may have chosen another height since.</summary>
    float overview;

    Tween? climb;

    /// <summary>Looks at the first of several groups of places of which none lies below a window.</summary>
    /// <param name="choices">The last one has to be seen in any case, even without the window.</param>
    /// <param name="covered">So much of the upper left corner lies below the window.</param>
    /// <returns>False if the window has to close.</returns>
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

    /// <summary>As near as it can. Where they lie too far apart it shows as many of them as possible.</summary>
    /// <param name="covered">So much of the upper left corner lies below a window.</param>
    /// <returns>Whether no place lies below the window.</returns>
    bool LookOver(Vector3[] places, Vector2 covered)
    {
        var middle = Middle(places);
        var (fewest, best) = (int.MaxValue, (Middle: middle, Height: lens.FieldOfView));
        for (var height = lens.FieldOfView; height <= farthest && fewest > 0; height++) Try(middle, height);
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

        // Beside the window.
        void LookAt(Vector3 at, float height)
        {
            lens.FieldOfView = height;
            view.setCameraPos(at);
            var centre = World.Current.Screen.Size / 2;
            if (lens.ToGround(centre) is { } here && lens.ToGround(centre + new Vector2(covered.X / 2, 0)) is { } beside) view.Place.Position -= beside - here;
            view.KeepOnMap();
        }
    }

    /// <param name="covered">So much of the upper left corner lies below a window.</param>
    public bool Shows(Vector3 place, Vector2 covered) => lens.ToScreen(place) is var point && IsFree(point) && IsBeside(point, covered);

    static bool IsBeside(Vector3 point, Vector2 covered) => point.X > covered.X + AroundPlace || World.Current.Screen.Height - point.Y > covered.Y + AroundPlace;

    /// <summary>The player sees the way to another view.</summary>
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

    /// <summary>The battle is over, and the field is seen from above.</summary>
    /// <param name="place">What lies in the middle then; none keeps the middle.</param>
    public void Rise(Vector3? place)
    {
        Glide(() =>
        {
            lens.FieldOfView = farthest;
            if (place is { } middle) view.setCameraPos(middle);
            else view.KeepOnMap();
        }, RiseSeconds);
    }

    /// <summary>A turn begins: the first one as near as any other, unless the player has chosen another height while he set up his troops.</summary>
    /// <param name="toView">Puts the view where the turn begins.</param>
    public void BeginTurn(Action toView) => Glide(() =>
    {
        if (overview > ConstantData.Camera_FieldSize && lens.FieldOfView == overview) lens.FieldOfView = ConstantData.Camera_FieldSize;
        overview = 0;
        toView();
    });

    static Vector3 Middle(IReadOnlyList<Vector3> places) => (places.Aggregate(Vector3.Min) + places.Aggregate(Vector3.Max)) / 2;

    /// <summary>Whether a point of the screen lies between the controls, and not at the edge.</summary>
    bool IsFree(Vector3 point)
    {
        var screen = World.Current.Screen;
        return point.X > AroundPlace && point.X < screen.Width - AroundPlace
            && point.Y > view.CoveredBelow + AroundPlace && point.Y < screen.Height - view.CoveredAbove - AroundPlace;
    }
}
