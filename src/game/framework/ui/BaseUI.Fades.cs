namespace vorn.UI;

public abstract partial class BaseUI
{
    /// <summary>The whole screen, to fade it or to switch its controls off. Only after its start step.</summary>
    internal FadeGroup WholeScreen => m_Canvas!.Get<FadeGroup>() ?? m_Canvas.Object.Add<FadeGroup>();

    /// <summary>Fades the whole screen in. None, and nothing happens, for a screen without a canvas.</summary>
    public Tween? fadeIn(float seconds, Action? then = null) => Fade(0, 1, seconds, then);

    /// <summary>Fades the whole screen out.</summary>
    public Tween? fadeOut(float seconds, Action? then = null) => Fade(1, 0, seconds, then);

    Tween? Fade(float from, float to, float seconds, Action? then)
    {
        if (m_Canvas == null) return null;
        var group = WholeScreen;
        group.Alpha = from;
        // What was chosen is chosen: on the way out nothing else can be.
        group.Interactable = to > 0;
        return group.Tween(seconds).Alpha(to).Then(() => then?.Invoke());
    }

    /// <summary>Lets everything visible below an object come up from nothing to the alpha that it has.</summary>
    public void fadeIn(float seconds, SceneObject below) => ForEachVisible(below, (at, painted) =>
    {
        var alpha = painted.Alpha;
        painted.Alpha = 0;
        FadeOne(at, painted, seconds, alpha);
    });

    public void fadeOut(float seconds, SceneObject below) => ForEachVisible(below, (at, painted) => FadeOne(at, painted, seconds, 0));

    /// <summary>Fades pictures and texts; what carries a component of this kind is switched off at once instead.</summary>
    public void fadeOut<T>(float seconds, SceneObject below) where T : class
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
