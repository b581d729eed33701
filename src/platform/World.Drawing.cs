using Native;

namespace Platform;

public sealed partial class World
{
    TextShaper? shaper;
    TextRoles? textRoles;

    GroundKinds? groundKinds;

    /// <summary>What stands on the board, drawn once for the size that it is seen at.</summary>
    internal FilmStore Films { get; private set; }
    internal GroundKinds GroundKinds => groundKinds ??= new GroundKinds(Folders.Resources);

    internal TextShaper Shaper => shaper ??= new TextShaper(Folders.Resources + "fonts", Log.Error);
    internal TextRoles TextRoles => textRoles ??= new TextRoles(Resources, Log);

    /// <summary>
    /// "en", "de", "fr", "it", "es", "zh-Hans", "zh-Hant" or "ja": which letters come first, since some look different in Chinese and Japanese.
    /// </summary>
    public string TextLanguage
    {
        get => Shaper.Language;
        set { Shaper.Language = value; Changed(); }
    }

    /// <summary>Draws what a player sees now.</summary>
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
    /// <param name="density">Pixels for a unit of it.</param>
    internal void Draw(Painter painter, SceneObject part, float density)
    {
        Films.NextFrame(painter.Screen);
        Resources.Pictures.FitTo(density);
        var isExact = Films.Exact;
        Films.Exact = true;
        if (part.GetUpwards<Canvas>() is { } canvas) new CanvasWalk(canvas, Screen).DrawAlone(painter, part);
        Films.Exact = isExact;
    }

    /// <summary>After something was drawn in another size.</summary>
    internal void FitToScreen() => Resources.Pictures.FitTo(Screen.Density);

    /// <summary>Decodes pictures on workers, so that the frame which first shows them need not wait. Others on their pages come along.</summary>
    public void PreparePictures(params IEnumerable<string> paths)
    {
        Resources.Pictures.FitTo(Screen.Density);
        Resources.Pictures.Prepare(paths);
    }

    /// <param name="then">Runs on the main thread when all are there.</param>
    public void PreparePictures(IEnumerable<string> paths, Action then)
    {
        Resources.Pictures.FitTo(Screen.Density);
        if (threads) Resources.Pictures.Prepare(paths).ContinueWith(_ => OnMainThread(then), TaskScheduler.Default);
        else then();
    }

    /// <summary>Reads templates on a worker, so that the frame which first creates them need not wait.</summary>
    /// <param name="paths">Walked by the worker.</param>
    public void PrepareTemplates(IEnumerable<string> paths)
    {
        if (threads) Resources.ReadAhead(paths);
    }

    /// <summary>Reads music that will soon be heard.</summary>
    public void PrepareSound(string clip)
    {
        if (threads) Sound.ReadAhead(clip);
    }

    /// <summary>Reads what the ground of boards is painted from, so that the frame which makes the first board need not.</summary>
    public void PrepareGround() => _ = GroundKinds;

    /// <summary>Reads what figures are put together from, so that the screen which shows the first need not wait.</summary>
    public void PrepareFigures()
    {
        if (threads) Films.ReadAhead();
    }

    /// <summary>Draws the present frame without a window.</summary>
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

    /// <summary>The developers' key was pressed: the game reads its own things again.</summary>
    public event Action? Reloaded;

    public void Resize(int width, int height) => Resize(ScreenSize.Of(width, height));

    /// <summary>The window or the picture has another size.</summary>
    internal void Resize(ScreenSize size)
    {
        if (!Screen.Fit(size)) return;
        Canvases.Follow();
        Changed();
    }
}
