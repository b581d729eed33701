namespace vorn.UI;

public abstract partial class BaseUI
{
    /// <summary>How dark the area behind a dialog becomes, from 0 for clear to 1 for black.</summary>
    const float BackdropAlpha = 0.8f;

    const float FastWay = 50;

    /// <summary>The panel that moves when the screen opens and closes.</summary>
    public SceneObject? m_tweenTransform;

    public dotweenType m_tweenType = dotweenType.dotweenType_none;

    /// <summary>True when the panel also moves out when the screen closes.</summary>
    public bool m_exitWithTweener;

    /// <summary>Called when the panel has reached its place after the screen has opened.</summary>
    public Action? m_initTweenerCallback;

    /// <summary>True for a screen that was open before and is only made anew. Its panel does not move in again.</summary>
    internal bool IsBack { get; set; }

    Image? Backdrop => m_Canvas?.Object.Find("Panel")?.Get<Image>();

    /// <summary>The distance from which the panel moves in, and to which it moves out. Null for animations without such a movement.</summary>
    static Vector2? Way(dotweenType type)
    {
        var screen = World.Current.Screen;
        return type switch
        {
            dotweenType.dotweenType_upTodown => new(0, screen.Height * 2 / 3),
            dotweenType.dotweenType_lTor => new(screen.Width * -0.5f, 0),
            dotweenType.dotweenType_rTol => new(screen.Width * 0.5f, 0),
            dotweenType.fastUpToDown => new(0, FastWay),
            _ => null,
        };
    }

    void TakeStartPose()
    {
        if (m_tweenTransform == null || IsBack) return;
        if (m_tweenType == dotweenType.dotweenType_sale) m_tweenTransform.Place.LocalScale = Vector3.Zero;
        else if (Way(m_tweenType) is { } way) m_tweenTransform.Place.LocalPosition += new Vector3(way, 0);
        if (m_tweenType != dotweenType.fastUpToDown && Backdrop is { } backdrop) backdrop.Colour = Colour.Clear;
    }

    void PlayEntrance()
    {
        if (!m_tweenTransform.Alive() || IsBack) return;
        var entrance = m_tweenType switch
        {
            dotweenType.dotweenType_sale => m_tweenTransform.Tween(0.5f, Ease.BackOut).Scale(1),
            dotweenType.fastUpToDown => m_tweenTransform.Tween(0.15f).LocalYBy(-FastWay),
            var type when Way(type) is { } way => Move(m_tweenTransform.Tween(0.5f, Ease.BackOut), -way),
            _ => null,
        };
        entrance?.Then(() => m_initTweenerCallback?.Invoke());
        if (m_tweenType != dotweenType.fastUpToDown) Backdrop?.Tween(0.5f).Alpha(BackdropAlpha);
    }

    /// <summary>Moves the panel out and then calls the function. If the screen has no such animation, the function is called at once.</summary>
    public void showExitAnimation(Action then)
    {
        if (!m_exitWithTweener || !m_tweenTransform.Alive())
        {
            then();
            return;
        }
        var exit = m_tweenType switch
        {
            dotweenType.dotweenType_sale => m_tweenTransform.Tween(0.5f, Ease.BackIn).Scale(0),
            dotweenType.fastUpToDown => m_tweenTransform.Tween(0.1f).LocalYBy(FastWay),
            var type when Way(type) is { } way => Move(m_tweenTransform.Tween(0.5f, Ease.BackIn), way),
            _ => null,
        };
        Backdrop?.Tween(0.5f).Alpha(0);
        if (exit == null) then();
        else exit.Then(then);
    }

    static Tween Move(Tween tween, Vector2 way) => way.X == 0 ? tween.LocalYBy(way.Y) : tween.LocalXBy(way.X);

    /// <summary>Lets a window sink into its place when it is shown, and rise when it is closed.</summary>
    [Outside] protected virtual void PopupWindowsAnimation(SceneObject panel, bool show, Action? closed = null)
    {
        if (show)
        {
            panel.Place.LocalPosition = new(0, 100, 0);
            panel.Tween(0.2f, Ease.SineOut).LocalY(0);
            return;
        }
        panel.Tween(0.2f, Ease.SineIn).LocalY(100).Then(() =>
        {
            panel.Place.LocalPosition = Vector3.Zero;
            closed?.Invoke();
        });
    }
}
