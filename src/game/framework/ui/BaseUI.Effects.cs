namespace vorn.UI;

public abstract partial class BaseUI
{
    /// <summary>Plays an effect below an object. A figure is removed when its clip has been played once; any other effect stays with its parent.</summary>
    /// <param name="effect">The name of a template below "Prefabs/uiEffect/".</param>
    /// <param name="animation">The clip to play; empty for the one that the template names.</param>
    [Outside] public void createUIEffect(string effect, SceneObject parent, Vector3 scale, Action? completed = null, float x = 0, float y = 0, string animation = "", bool loop = false)
    {
        if (World.Current.Create("Prefabs/uiEffect/" + effect, parent) is not { } made) return;
        made.Place.LocalPosition = new(x, y, 0);
        made.Place.LocalScale = scale;
        if (made.Get<FigureGraphic>()?.Player is not { } player) return;
        if (animation.Length > 0) player.StartingClip = animation;
        player.StartingLoop = loop;
        player.Initialise();
        player.Completed = () =>
        {
            completed?.Invoke();
            made.Destroy();
        };
    }
}
