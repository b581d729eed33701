namespace vorn.UI;

public abstract partial class BaseUI
{
    /// <summary>Above every screen.</summary>
    const int ToastOrder = 99;

    const float ToastHeight = 400, ToastRise = 200, ToastPause = 1.5f, ToastFade = 0.6f;

    /// <summary>Over a battle a message hardly rises: it would pass what the player looks at.</summary>
    const float ShortRise = 24;

    /// <summary>What the background has more than the words: its rim and some air.</summary>
    static readonly Vector2 toastBorder = new(32, 16);

    /// <summary>The message that is shown now. A new one takes its place.</summary>
    private protected static SceneObject? toast;

    static void Reset() => toast = null;

    /// <summary>The usual short message on the screen's own canvas.</summary>
    public void Toast(string? text)
    {
        if (m_Canvas != null) ShowToast(m_Canvas.Object, text, Colour.White, "UI/common/box_c/box_bg01", 20);
    }

    /// <summary>A short message that rises over a canvas and fades. It goes on while the game's time stands still.</summary>
    /// <param name="heightWithText">The box is as high as the text; else as one line of it.</param>
    /// <param name="showInTop">Above every screen, whichever canvas it belongs to.</param>
    public void ShowToast(SceneObject canvas, string? text, Colour colour, string sprite, int fontSize, bool heightWithText = false, bool showInTop = false, float addFadeTime = 0)
    {
        if (string.IsNullOrEmpty(text)) return;
        var message = Toast(canvas, text, colour, sprite, fontSize, heightWithText);
        if (showInTop)
        {
            var own = message.Add<Canvas>();
            own.OwnOrder = true;
            own.Order = ToastOrder;
        }
        RiseAndFade(message, canvas, ToastFade + addFadeTime, unscaled: true);
    }

    /// <summary>The message alone, in game time.</summary>
    [Outside] public void ShowToast(SceneObject canvas, string? text, Colour colour, int fontSize)
    {
        if (!string.IsNullOrEmpty(text)) RiseAndFade(ToastText(canvas, text, colour, fontSize, heightWithText: false), canvas, ToastFade, unscaled: false);
    }

    /// <summary>A message that slides in at the upper edge.</summary>
    [Outside] public void ShowTopMsg(SceneObject canvas, string? text, Colour colour, string sprite, int fontSize)
    {
        if (string.IsNullOrEmpty(text)) return;
        var message = Toast(canvas, text, colour, sprite, fontSize, heightWithText: true);
        var (edge, height) = (canvas.Box!.Height / 2, message.Box!.Height);
        message.Place.LocalPosition = new(0, edge + height / 2, 0);
        message.Tween(1).LocalY(edge - height / 2);
        message.Tween(ToastFade).Delay(ToastPause).Alpha(0).Then(message.Destroy);
    }

    void RiseAndFade(SceneObject message, SceneObject canvas, float fade, bool unscaled)
    {
        if (toast.Alive()) toast.Destroy();
        toast = message;
        var wish = ScreenArea.Around(World.Current.ToScreen(canvas, new(0, ToastHeight - canvas.Box!.Height / 2, 0)), message.Box!.Size);
        var place = World.Current.ScreenToLocal(canvas, Room.Find(message, Rank.Passing, [wish], Room.BetweenBars(ShortRise)).Middle);
        message.Place.LocalPosition = new(place.X, place.Y - (this is GameUI ? ShortRise : ToastRise), 0);
        var rise = message.Tween(1).LocalY(place.Y);
        var end = message.Tween(fade).Delay(ToastPause).Alpha(0).Then(message.Destroy);
        if (!unscaled) return;
        rise.Unscaled();
        end.Unscaled();
    }

    static SceneObject Toast(SceneObject canvas, string text, Colour colour, string sprite, int fontSize, bool heightWithText)
    {
        var message = ToastPart(canvas, "toast");
        message.Add<FadeGroup>();
        var image = message.Add<Image>();
        image.Sprite = sprite;
        image.Touch = false;
        message.Box!.Size = ToastText(message, text, colour, fontSize, heightWithText).Box!.Size + toastBorder;
        return message;
    }

    static SceneObject ToastText(SceneObject canvas, string text, Colour colour, int fontSize, bool heightWithText)
    {
        var words = ToastPart(canvas, "toastText");
        var shown = words.Add<Text>();
        shown.Touch = false;
        shown.Content = text;
        shown.Colour = colour;
        shown.Size = fontSize;
        shown.Align = TextAlign.Center;
        // A long message goes on in a second line before it leaves the screen.
        var (wanted, most) = (shown.PreferredWidth + 10, World.Current.Screen.Width * 0.8f);
        words.Box!.Width = Math.Min(wanted, most);
        words.Box.Height = heightWithText || wanted > most ? shown.PreferredHeight : fontSize + 10;
        return words;
    }

    static SceneObject ToastPart(SceneObject canvas, string name)
    {
        var part = World.Current.New(name, canvas);
        part.AddBox();
        return part;
    }
}
