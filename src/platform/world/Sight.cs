namespace Platform;

/// <summary>A component that is told when its object comes into the main camera's view and when it leaves it. This works without a window, too.</summary>
public interface ISeen
{
    void CameIntoView();
    void LeftView();
}

/// <summary>Tells components, once a frame, whether they are in the camera's view. Switched-off components are left out.</summary>
sealed class Sight(World world)
{
    /// <summary>How near the edge of the screen an object still counts as seen, in world units outside it.</summary>
    const float Reach = 1.5f;

    readonly List<(Component Component, bool InView)> watched = [];

    public int Count => watched.Count;

    public void Add(Component component) => watched.Add((component, false));

    public void Step()
    {
        if (watched.Count == 0 || world.MainCamera is not { } camera) return;
        var view = camera.View();
        var screen = world.Screen;
        for (var i = 0; i < watched.Count; i++)
        {
            var (component, was) = watched[i];
            if (!component.On) continue;
            var place = view.Project(component.Place.Position);
            var room = Reach * view.Factor / Math.Max(0.01f, place.Z);
            var now = place.Z > 0 && place.X > -room && place.X < screen.Width + room && place.Y > -room && place.Y < screen.Height + room;
            if (now == was) continue;
            watched[i] = (component, now);
            if (now) world.Guarded(component, static seen => ((ISeen)seen).CameIntoView(), static seen => $"\"{seen.Object.FullPath}\" comes into view");
            else world.Guarded(component, static seen => ((ISeen)seen).LeftView(), static seen => $"\"{seen.Object.FullPath}\" leaves the view");
        }
        watched.RemoveAll(static entry => !entry.Component.Alive());
    }
}
