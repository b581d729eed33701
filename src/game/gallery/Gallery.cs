/// <summary>
/// A gallery of everything that the game's stage can draw, one page for each ability. To add a page, put a template into "Gallery/pages/"; it is listed by
/// itself.
/// </summary>
public sealed class Gallery : Component
{
    const string Pages = "Gallery/pages/";

    static string firstPage = "";

    [Control("Canvas/Page")] SceneObject page = null!;
    [Control("Canvas/List/Content")] SceneObject list = null!;
    [Control("Canvas/Title")] Text title = null!;
    [Control("Canvas/Ground")] SceneObject background = null!;

    /// <summary>The template of the button that opens a page. It is copied for each page.</summary>
    public string m_entry = "";

    static void Reset() => firstPage = "";

    public static void Open(World world, string? name)
    {
        firstPage = name ?? "";
        if (firstPage.Length > 0 && !world.Resources.Has(Pages + firstPage))
            throw new ArgumentException($"The gallery has no page \"{firstPage}\". It has: {string.Join(", ", Names(world))}.");
        GameLoader.initTexts();
        world.LoadScene("Gallery");
    }

    protected override void StartStep()
    {
        var world = Object.World!;
        foreach (var name in Names(world))
        {
            var entry = world.Create(m_entry, list)!;
            entry.Name = name;
            entry.GetBelow<Text>()!.Content = name;
            entry.Get<Button>()!.Click.Add(() => Show(name));
        }
        Show(firstPage.Length > 0 ? firstPage : Names(world).First());
    }

    void Show(string name)
    {
        page.DestroyChildren();
        var shown = Object.World!.Create(Pages + name, page)!;
        background.Active = shown.GetBelow<GalleryBoard>() == null;
        title.Content = name;
        foreach (var entry in list.Children) entry.Get<Button>()!.Interactable = entry.Name != name;
    }

    static IEnumerable<string> Names(World world) => world.Resources.Below(Pages).Select(static path => path[Pages.Length..]);
}
