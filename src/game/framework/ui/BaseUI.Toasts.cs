namespace vorn.UI;

public abstract partial class BaseUI
{
    /// <summary>Above every screen.</summary>
    const int ToastOrder = 99;

    const float ToastHeight = 200, ToastRise = 200, ToastPause = 1.5f, ToastFade = 0.6f;

    /// <summary>What the background has more than the words: its rim and some air.</summary>
    static readonly Vector2 toastBorder = new(32, 16);

    /// <summary>The usual short message on the screen's own canvas.</summary>
    public void Toast(string text)
    {
        if (m_Canvas != null) ShowToast(m_Canvas.Object, text, Colour.White, "UI/common/box_c/box_bg01", 20);
    }

    /// <summary>A short message that rises over a canvas and fades. It goes on while the game's time stands still.</summary>
    /// <param name="heightWithText">The box is as high as the text; else as one line of it.</param>
    /// <param name="showInTop">Above every screen, whichever canvas it belongs to.</param>
    public void ShowToast(SceneObject canvas, string? text, Colour colour, string sprite, int fontSize, bool heightWithText = false, bool showInTop = false, float addFadeTime = 0)
    {
        if (string.IsNullOrEmpty(text)) return;
        var (background, words) = Toast(canvas, text, colour, sprite, fontSize, heightWithText);
        foreach (var part in new[] { background, words })
        {
            if (showInTop)
            {
                var own = part.Add<Canvas>();
                own.OwnOrder = true;
                own.Order = ToastOrder;
            }
            RiseAndFade(part, canvas, ToastFade + addFadeTime, unscaled: true);
        }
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
        var (background, words) = Toast(canvas, text, colour, sprite, fontSize, heightWithText: true);
        var (edge, height) = (canvas.Box!.Height / 2, background.Box!.Height);
        foreach (var part in new[] { background, words })
        {
            part.Place.LocalPosition = new(0, edge + height / 2, 0);
            part.Tween(1).LocalY(edge - height / 2);
            part.Tween(ToastFade).Delay(ToastPause).Alpha(0).Then(part.Destroy);
        }
    }

    static void RiseAndFade(SceneObject part, SceneObject canvas, float fade, bool unscaled)
    {
        var start = ToastHeight - canvas.Box!.Height / 2;
        part.Place.LocalPosition = new(0, start, 0);
        var rise = part.Tween(1).LocalY(start + ToastRise);
        var end = part.Tween(fade).Delay(ToastPause).Alpha(0).Then(part.Destroy);
        if (!unscaled) return;
        rise.Unscaled();
        end.Unscaled();
    }

    static (SceneObject Background, SceneObject Words) Toast(SceneObject canvas, string text, Colour colour, string sprite, int fontSize, bool heightWithText)
    {
        var background = ToastPart(canvas, "toastbg");
        var image = background.Add<Image>();
        image.Sprite = sprite;
        image.Touch = false;
        var words = ToastText(canvas, text, colour, fontSize, heightWithText);
        background.Box!.Size = words.Box!.Size + toastBorder;
        return (background, words);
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
        var (wanted, most) = (shown.PreferredWidth + 10, canvas.Box!.Width * 0.8f);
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
