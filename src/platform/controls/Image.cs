using Native;

namespace Platform;

/// <summary>How a picture fills its box. Auto: stretched, but its borders keep their width. Whole: stretched. Fit: undistorted inside the box. Cover: undistorted over all of it.</summary>
public enum ImageMode { Auto, Whole, Fit, Cover }

/// <summary>A picture on a canvas. Without a path it is a plain area of its colour; a path that does not exist shows nothing.</summary>
public sealed class Image : Graphic
{
    string sprite = "";
    Sprite? picture;
    bool grey;
    ControlState state;
    ImageMode mode;
    float part = 1;

    /// <summary>The path of the late picture that is being loaded; empty if there is none.</summary>
    string awaited = "";

    /// <summary>The path of the picture. If it is empty, the area is filled with the colour.</summary>
    public string Sprite
    {
        get => sprite;
        set
        {
            value ??= "";
            if (sprite == value) return;
            sprite = value;
            picture = null;
            Changed();
        }
    }

    /// <summary>The loaded picture itself, for code that needs its size or draws it elsewhere.</summary>
    public Sprite? Picture => picture ??= Object?.World?.Resources.Sprite(sprite);

    public ImageMode Mode { get => mode; set { mode = value; Changed(); } }

    /// <summary>True draws the picture without colours, for what the player cannot have now.</summary>
    public bool Grey { get => grey; set { grey = value; Changed(); } }

    /// <summary>True for a large picture, such as a whole map: it appears as soon as it is loaded, and nothing waits for it.</summary>
    public bool Late { get; set; }

    /// <summary>The state of the button that shows this picture. Pictures with several states show the one that fits.</summary>
    public ControlState State
    {
        get => state;
        set
        {
            if (state == value) return;
            state = value;
            Changed();
        }
    }

    /// <summary>How much of the picture is shown, from the left: 0 is nothing, 1 all of it. Used for bars of progress.</summary>
    public float Part { get => part; set { part = value; Changed(); } }

    /// <summary>Gives the box the size of the picture.</summary>
    public void SetOwnSize()
    {
        if (Picture is { } shown) Object.AddBox().Size = new(shown.Width, shown.Height);
    }

    internal override void Draw(Painter painter, in Area area, float alpha)
    {
        var tint = Tint(alpha);
        if (tint >> 24 == 0 || area.Width <= 0 || area.Height <= 0) return;
        if (sprite.Length == 0)
        {
            painter.Rectangle(area.Left, area.Top, area.Width * part, area.Height, tint);
            return;
        }
        if (Picture is not { } shown) return;
        var picture = Object.World!.Resources.WithState(shown, state);
        var (left, top, width, height) = (area.Left, area.Top, area.Width, area.Height);
        if (mode is ImageMode.Fit or ImageMode.Cover)
        {
            var (across, down) = (width / picture.Width, height / picture.Height);
            var scale = mode == ImageMode.Fit ? Math.Min(across, down) : Math.Max(across, down);
            (left, top) = (left + (width - picture.Width * scale) / 2, top + (height - picture.Height * scale) / 2);
            (width, height) = (picture.Width * scale, picture.Height * scale);
        }
        if (Late && !IsReady(painter, picture, width)) return;
        var cut = part < 1 || mode == ImageMode.Cover;
        if (cut) painter.PushClip(area.Left, area.Top, area.Width * Math.Max(0, part), area.Height);
        painter.Picture(picture, left, top, width, height, tint, whole: mode == ImageMode.Whole, grey: grey);
        if (cut) painter.PopClip();
    }

    /// <summary>True when the picture can be drawn at once. If not, it is loaded, and the control is drawn again.</summary>
    bool IsReady(Painter painter, Picture picture, float width)
    {
        if (painter.IsLoaded(picture, width)) return true;
        if (awaited == sprite) return false;
        Object.World!.PreparePictures([awaited = sprite], () =>
        {
            awaited = "";
            Changed();
        });
        // Without worker threads nothing is loaded ahead, so this frame does it.
        return awaited.Length == 0;
    }
}
