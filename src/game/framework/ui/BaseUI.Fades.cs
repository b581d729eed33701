namespace vorn.UI;

public abstract partial class BaseUI
{
    /// <summary>The fade group of the whole screen, to fade it or to switch off its controls. It can be used only after the screen's start step.</summary>
    internal FadeGroup WholeScreen => m_Canvas!.Get<FadeGroup>() ?? m_Canvas.Object.Add<FadeGroup>();

    /// <summary>Fades the whole screen in. For a screen without a canvas nothing happens, and the result is null.</summary>
    public Tween? fadeIn(float seconds, Action? then = null) => Fade(0, 1, seconds, then);

    /// <summary>Fades the whole screen out. For a screen without a canvas nothing happens, and the result is null.</summary>
    public Tween? fadeOut(float seconds, Action? then = null) => Fade(1, 0, seconds, then);

    /// <summary>True once the player has left or answered this screen, while it can still be seen.</summary>
    internal bool IsFadingOut => m_Canvas?.Get<FadeGroup>() is { Interactable: false };

    Tween? Fade(float from, float to, float seconds, Action? then)
    {
        if (m_Canvas == null) return null;
        var group = WholeScreen;
        group.Alpha = from;
        // While the screen fades out, its controls cannot be used: the player has already chosen.
        group.Interactable = to > 0;
        return group.Tween(seconds).Alpha(to).Then(() => then?.Invoke());
    }

    /// <summary>Fades in everything visible below an object, each part up to its own alpha.</summary>
    public void fadeIn(float seconds, SceneObject below) => ForEachVisible(below, (at, painted) =>
    {
        var alpha = painted.Alpha;
        painted.Alpha = 0;
        FadeOne(at, painted, seconds, alpha);
    });

    [Outside] public void fadeOut(float seconds, SceneObject below) => ForEachVisible(below, (at, painted) => FadeOne(at, painted, seconds, 0));

    /// <summary>Fades out pictures and texts below an object. Parts that have a component of the type T are switched off at once.</summary>
    [Outside] public void fadeOut<T>(float seconds, SceneObject below) where T : class
    {
        if (!below.Active) return;
        if (below.Get<T>() != null) below.Active = false;
        else if (((IHasAlpha?)below.Get<Image>() ?? below.Get<Text>()) is { } painted) FadeOne(below, painted, seconds, 0);
        foreach (var child in below.Children.ToArray()) fadeOut<T>(seconds, child);
    }

    static void ForEachVisible(SceneObject at, Action<SceneObject, IHasAlpha> fade)
    {
        if (!at.Active) return;
        if (at.Get<Graphic>() is { } painted) fade(at, painted);
        foreach (var child in at.Children.ToArray()) ForEachVisible(child, fade);
    }

    static void FadeOne(SceneObject at, IHasAlpha painted, float seconds, float to) =>
        at.Tween(seconds).Number(painted.Alpha, to, alpha => painted.Alpha = alpha);
}
