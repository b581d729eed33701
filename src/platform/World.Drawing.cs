using Native;

namespace Platform;

public sealed partial class World
{
    TextShaper? shaper;
    TextRoles? textRoles;

    GroundKinds? groundKinds;

    /// <summary>Ready-drawn pictures of units and buildings, in the size in which the board shows them now.</summary>
    internal FilmStore Films { get; private set; }
    internal GroundKinds GroundKinds => groundKinds ??= new GroundKinds(Folders.Resources);

    internal TextShaper Shaper => shaper ??= new TextShaper(Folders.Resources + "fonts", Log.Error);
    internal TextRoles TextRoles => textRoles ??= new TextRoles(Resources, Log);

    /// <summary>
    /// The language of the texts: "en", "de", "fr", "it", "es", "zh-Hans", "zh-Hant" or "ja". It decides which font is tried first, since some characters look different in Chinese and Japanese.
    /// </summary>
    public string TextLanguage
    {
        get => Shaper.Language;
        set { Shaper.Language = value; Changed(); }
    }

    /// <summary>Draws the board and all canvases, as the player sees them now.</summary>
    internal void Draw(Painter painter)
    {
        Films.NextFrame(painter.Screen);
        Resources.Pictures.FitTo(Screen.Density);
        Resources.Pictures.Tidy();
        Canvases.Follow();
        if (MainCamera is { } camera) Board.Draw(painter, camera);
        Canvases.Draw(painter);
    }

    /// <summary>Draws one object alone, so large that it fills the painter's screen.</summary>
    /// <param name="density">Pixels for one unit of the object's own measure.</param>
    internal void Draw(Painter painter, SceneObject part, float density)
    {
        Films.NextFrame(painter.Screen);
        Resources.Pictures.FitTo(density);
        var isExact = Films.Exact;
        Films.Exact = true;
        if (part.GetUpwards<Canvas>() is { } canvas) new CanvasWalk(canvas, Screen).DrawAlone(painter, part);
        Films.Exact = isExact;
    }

    /// <summary>Loads pictures for the size of the screen again, after something was drawn in another size.</summary>
    internal void FitToScreen() => Resources.Pictures.FitTo(Screen.Density);

    /// <summary>Decodes pictures on worker threads, so that the frame which first shows them need not wait. Pictures on the same page are decoded with them.</summary>
    public void PreparePictures(params IEnumerable<string> paths)
    {
        if (!threads) return;
        Resources.Pictures.FitTo(Screen.Density);
        Resources.Pictures.Prepare(paths);
    }

    /// <param name="then">Runs on the main thread when all pictures are decoded.</param>
    public void PreparePictures(IEnumerable<string> paths, Action then)
    {
        Resources.Pictures.FitTo(Screen.Density);
        if (threads) Resources.Pictures.Prepare(paths).ContinueWith(_ => OnMainThread(then), TaskScheduler.Default);
        else then();
    }

    /// <summary>Decodes a large picture, and keeps it while nobody sees it, because the player will see it next or come back to it. Only one picture is kept.</summary>
    public void KeepPicture(string path)
    {
        Resources.Pictures.Kept = path;
        PreparePictures(path);
    }

    /// <summary>
    /// Frees all pictures that are not on the screen, except the kept one. Call it after the first frames of a new screen, which would otherwise load again what it shares with the
    /// old one.
    /// </summary>
    public void FreeHiddenPictures() => Resources.Pictures.MakeRoom();

    /// <summary>Reads templates on a worker thread, so that the frame which first creates them need not wait.</summary>
    /// <param name="paths">The paths of the templates. The worker thread goes through them, so the list must not change.</param>
    public void PrepareTemplates(IEnumerable<string> paths)
    {
        if (threads) Resources.ReadAhead(paths);
    }

    /// <summary>Reads music on a worker thread, because it will soon be played.</summary>
    public void PrepareSound(string clip)
    {
        if (threads) Sound.ReadAhead(clip);
    }

    /// <summary>Reads the pictures and colours of the ground, so that the frame which makes the first board need not.</summary>
    public void PrepareGround() => _ = GroundKinds;

    /// <summary>Reads the parts of which figures are drawn, so that the screen which shows the first figure need not wait.</summary>
    public void PrepareFigures()
    {
        if (threads) Films.ReadAhead();
    }

    /// <summary>Draws the present frame without a window, and returns it as a PNG file.</summary>
    public byte[] DrawPng(int width, int height)
    {
        Films.Exact = true;
        using var picture = new WindowlessPicture(this, width, height);
        picture.Draw();
        return picture.Png();
    }

    /// <summary>Reads templates and pictures again, and asks the game to read its tables and texts.</summary>
    public void Reload()
    {
        Resources.Reload();
        textRoles = null;
        (Films, groundKinds) = (new(Folders.Resources), null);
        Guarded(Reloaded, static reloaded => reloaded?.Invoke(), static _ => "reading everything again");
        Changed();
    }

    /// <summary>Raised when a developer reloads the content, so that the game reads its tables and texts again.</summary>
    public event Action? Reloaded;

    public void Resize(int width, int height) => Resize(ScreenSize.Of(width, height));

    /// <summary>Gives the screen a new size, after the window or the picture has changed.</summary>
    internal void Resize(ScreenSize size)
    {
        if (!Screen.Fit(size)) return;
        Canvases.Follow();
        Changed();
    }
}
