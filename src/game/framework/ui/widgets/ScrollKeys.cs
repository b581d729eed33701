/// <summary>Lets keys scroll the list on this object: the arrows along which its content lies, and Page Up and Page Down.</summary>
public sealed class ScrollKeys : Component
{
    /// <summary>How far a tap of an arrow scrolls, in units of the screen. While the arrow is held, the list keeps the speed with which that begins.</summary>
    const float Step = 220;

    /// <summary>How much of the page that is seen now Page Down leaves behind. The rest stays in sight, so that the player knows where he is.</summary>
    const float Page = 0.8f;

    [Control("")] ScrollView view = null!;

    protected override void FrameStep()
    {
        if (Object.GetUpwards<BaseUI>() is not { HearsKeys: true, IsFadingOut: false }) return;
        var input = World.Current.Input;
        var (back, on, along) = view.Horizontal ? (Key.Left, Key.Right, new Vector2(1, 0)) : (Key.Up, Key.Down, new Vector2(0, 1));
        var pages = (input.KeyStep(Key.PageDown) ? 1 : 0) - (input.KeyStep(Key.PageUp) ? 1 : 0);
        if (pages != 0) view.Glide(along * view.PageSize * (pages * Page));
        var way = Arrow(on) - Arrow(back);
        if (way == 0) return;
        view.Stop();
        view.Glide(along * (way * Step));

        // A quick tap can begin and end between two frames.
        int Arrow(Key key) => input.KeyHeld(key) || input.KeyDown(key) ? 1 : 0;
    }
}
