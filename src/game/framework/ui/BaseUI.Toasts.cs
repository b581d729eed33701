namespace vorn.UI;

public abstract partial class BaseUI
{
    /// <summary>Above every screen.</summary>
    const int ToastOrder = 99;

    const float ToastHeight = 200, ToastRise = 200, ToastPause = 1.5f, ToastFade = 0.6f;

    /// <summary>A short message that rises over a canvas and fades. It goes on while the game's time stands still.</summary>
    /// <param name="heightWithText">The box is as high as the text; else as one line of it.</param>
    /// <param name="showInTop">Above every screen, whichever canvas it belongs to.</param>
    public void ShowToast(SceneObject canvas, string? text, Colour colour, string sprite, int fontSize, bool heightWithText = false, bool showInTop = false, float addFadeTime = 0)
    {
        if (string.IsNullOrEmpty(text)) return;
        var background = ToastBackground(canvas, sprite);
        var words = ToastText(canvas, text, colour, fontSize);
        var shown = words.Get<Text>()!;
        var size = new Vector2(shown.PreferredWidth + 10, heightWithText ? shown.PreferredHeight - 10 : fontSize + 10);
        words.Add<FitContent>().Width = false;
        foreach (var part in new[] { background, words })
        {
            part.Box!.Size = size;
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
    public void ShowToast(SceneObject canvas, string? text, Colour colour, int fontSize)
    {
        if (string.IsNullOrEmpty(text)) return;
        var words = ToastText(canvas, text, colour, fontSize);
        words.Box!.Size = new(words.Get<Text>()!.PreferredWidth + 10, fontSize + 10);
        RiseAndFade(words, canvas, ToastFade, unscaled: false);
    }

    /// <summary>A message that slides in at the upper edge.</summary>
    public void ShowTopMsg(SceneObject canvas, string? text, Colour colour, string sprite, int fontSize)
    {
        if (string.IsNullOrEmpty(text)) return;
        var background = ToastBackground(canvas, sprite);
        var words = ToastText(canvas, text, colour, fontSize);
        var shown = words.Get<Text>()!;
        var size = new Vector2(shown.PreferredWidth + 10, shown.PreferredHeight + 10);
        var edge = canvas.Box!.Height / 2;
        foreach (var part in new[] { background, words })
        {
            part.Box!.Size = size;
            part.Place.LocalPosition = new(0, edge + size.Y / 2, 0);
            part.Tween(1).LocalY(edge - size.Y / 2);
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

    static SceneObject ToastBackground(SceneObject canvas, string sprite)
    {
        var background = ToastPart(canvas, "toastbg");
        var image = background.Add<Image>();
        image.Sprite = sprite;
        image.Touch = false;
        return background;
    }

    static SceneObject ToastText(SceneObject canvas, string text, Colour colour, int fontSize)
    {
        var words = ToastPart(canvas, "toastText");
        var shown = words.Add<Text>();
        shown.Touch = false;
        shown.Content = text;
        shown.Colour = colour;
        shown.Size = fontSize;
        shown.Align = TextAlign.Center;
        return words;
    }

    static SceneObject ToastPart(SceneObject canvas, string name)
    {
        var part = World.Current.New(name, canvas);
        part.AddBox();
        return part;
    }
}
