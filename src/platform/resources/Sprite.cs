namespace Platform;

/// <summary>A picture for game code, with the path by which it was asked for.</summary>
public sealed class Sprite
{
    internal Sprite(string path, Native.Picture picture)
    {
        Path = path;
        Picture = picture;
    }

    public string Path { get; }

    /// <summary>The width of the picture in canvas units.</summary>
    public float Width => Picture.Width;
    public float Height => Picture.Height;

    internal Native.Picture Picture { get; }
}
