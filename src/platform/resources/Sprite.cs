namespace Platform;

/// <summary>A picture as game code knows it: by the path under which it was asked for.</summary>
public sealed class Sprite
{
    internal Sprite(string path, Native.Picture picture)
    {
        Path = path;
        Picture = picture;
    }

    public string Path { get; }

    /// <summary>Its own size in canvas units.</summary>
    public float Width => Picture.Width;
    public float Height => Picture.Height;

    internal Native.Picture Picture { get; }
}
