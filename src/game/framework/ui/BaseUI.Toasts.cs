namespace vorn.UI;

public abstract partial class BaseUI
{
    /// <summary>The order of the canvas for short messages that lie above every screen.</summary>
    const int ToastOrder = 99;

    const float ToastHeight = 400, ToastRise = 200, ToastPause = 1.5f, ToastFade = 0.6f;

    /// <summary>How far a short message rises over a battle. It is less than elsewhere, so that the message does not cover what the player looks at.</summary>
    const float ShortRise = 24;

    /// <summary>How much wider and higher the background of a message is than its words.</summary>
    static readonly Vector2 toastBorder = new(32, 16);

    /// <summary>The short message that is shown now. A new message replaces it.</summary>
    private protected static SceneObject? toast;

    static void Reset() => toast = null;

    /// <summary>Shows a short message on the canvas of this screen.</summary>
    public void Toast(string? text)
    {
        if (m_Canvas != null) ShowToast(m_Canvas.Object, text, Colour.White, "UI/common/box_c/box_bg01", 20);
    }

    /// <summary>Shows a short message that rises over a canvas and fades. It moves in real time, even while game time stands still.</summary>
    /// <param name="heightWithText">True makes the box as high as the whole text, false as high as one line.</param>
    /// <param name="showInTop">True shows the message above every screen, whichever canvas it belongs to.</param>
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

    /// <summary>Shows a short message without a background. It moves in game time, and so stops with it.</summary>
    [Outside] public void ShowToast(SceneObject canvas, string? text, Colour colour, int fontSize)
    {
        if (!string.IsNullOrEmpty(text)) RiseAndFade(ToastText(canvas, text, colour, fontSize, heightWithText: false), canvas, ToastFade, unscaled: false);
    }

    /// <summary>Shows a message that slides in at the upper edge of a canvas.</summary>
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
        var within = Room.BetweenBars(ShortRise);
        var wish = ScreenArea.Around(World.Current.ToScreen(canvas, new(0, ToastHeight - canvas.Box!.Height / 2, 0)), message.Box!.Size);
        // In a battle the message stands near the buttons that it answers, at the right end of the lower bar.
        var wishes = this is GameUI ? Room.From(wish.Moved(new(within.High.X - wish.High.X, within.Low.Y - wish.Low.Y))) : [wish];
        var place = World.Current.ScreenToLocal(canvas, Room.Find(message, Rank.Passing, wishes, within).Middle);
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
        // A long message gets a second line instead of leaving the screen.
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
