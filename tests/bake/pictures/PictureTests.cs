/*
 * Bakes a tiny interface kit and looks at the pictures that an Atlas then finds in it: sizes,
 * borders, states, colours and names. Each test gets its own TestKitchen with the sources below,
 * runs the bake steps it needs, and opens the result at a scale through Open. Baking has to come
 * first, because Open reads the folder that the InterfaceStep fills. The broken sources are judged
 * by the kitchen's report instead, and the layout of pages is tested without a kitchen.
 */
using Native;

namespace Bake.Tests;

public sealed class PictureTests : IDisposable
{
    /// <summary>
    /// The fourth number of "bleed" is the lower edge: it takes 4 of the button's 14 units away
    /// from the height that the atlas gives.
    /// </summary>
    const string Kit = """
        <kit>
          <colours><colour name="parchment" value="#F0E4C8"/></colours>
          <digits/>
          <pieces><piece name="button" slice="2" bleed="0 0 0 4"/></pieces>
        </kit>
        """;

    // A button that is red at rest and green under the pointer. Its lowest four units hang over the edge.
    const string Button = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 10 14">
          <g id="state-normal"><rect id="face" width="10" height="14" fill="#FF0000"/></g>
          <g id="state-hover" opacity="0"><rect id="hover-face" width="10" height="14" fill="#00FF00"/></g>
        </svg>
        """;

    /// <summary>
    /// The blade has no colour of its own. Found by itself it is white, and a sprite can lay it on
    /// in a colour of the kit, such as parchment.
    /// </summary>
    const string Sword = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">
          <rect id="blade" width="32" height="32" fill="currentColor"/>
        </svg>
        """;

    /// <summary>
    /// The portrait lists and the chapter sheet hold no entries. A test that needs other contents
    /// writes the same path again with With.
    /// </summary>
    readonly TestKitchen kitchen = new TestKitchen()
        .With("interface/kit.xml", Kit)
        .With("interface/pieces/button.svg", Button)
        .With("interface/icons/arms/sword.svg", Sword)
        .With("portraits/palettes.txt", "")
        .With("portraits/generals.txt", "")
        .With("maps/chapters.tsv", "chapter");

    public void Dispose() => kitchen.Dispose();

    Atlas Open(float scale) => new(Path.Combine(kitchen.Resources, AtlasBaker.Folder), scale);

    /// <summary>
    /// Takes x and y from the picture's corner on its page and returns the colour as alpha, red,
    /// green, blue, so 0xFFFF0000 is opaque red. Coordinates equal to the width or height read just
    /// outside the picture.
    /// </summary>
    static uint Pixel(Picture picture, int x, int y)
    {
        using var pixels = picture.Page.Image.PeekPixels();
        return (uint)pixels.GetPixelColor(picture.Source.Left + x, picture.Source.Top + y);
    }

    [Theory, InlineData(1, 10, 14), InlineData(2, 20, 28)]
    public void A_piece_is_found_with_its_states_and_borders_in_every_density(float scale, int width, int height)
    {
        Assert.True(kitchen.Bake(new InterfaceStep()), kitchen.Report);

        var button = Open(scale).Find("button")!;
        Assert.Equal((width, height), (button.Source.Width, button.Source.Height));
        // The size for layout stays the same in both densities and leaves out the overhang: 14 - 4
        // = 10. The source above counts pixels with the overhang, 14 * 2 = 28 at scale 2.
        Assert.Equal((10, 10), (button.Width, button.Height));
        Assert.Equal((new Insets(2, 2, 2, 2), new Insets(0, 0, 0, 4)), (button.Slice, button.Bleed));
        Assert.Equal(0xFFFF0000, Pixel(button, 0, 0));
        // The colour goes on beyond the picture's edge, for scaled drawing.
        Assert.Equal(0xFFFF0000, Pixel(button, width, height));
        // The drawing hides this state with opacity 0, yet its picture must come out fully green.
        Assert.Equal(0xFF00FF00, Pixel(Open(scale).Find("button.hover")!, width / 2, height / 2));
    }

    [Fact]
    public void A_picture_that_somebody_holds_moves_to_the_pages_of_another_scale()
    {
        kitchen.Bake(new InterfaceStep());
        var atlas = Open(1);
        var held = atlas.Find("arms/sword")!;
        var before = held.Source.Width;

        // Whoever holds the picture keeps the same object, so FitTo has to change it in place. Its
        // source doubles while its width stays 32, and the pixel in the last column shows that it
        // points into the new page.
        atlas.FitTo(2);

        Assert.Same(held, atlas.Find("arms/sword"));
        Assert.Equal((2 * before, 32), (held.Source.Width, held.Width));
        Assert.Equal(0xFFFFFFFF, Pixel(held, held.Source.Width - 1, 0));
    }

    /// <summary>What the atlas does not count it never frees. The half-sized maps were once lost in this way, 8 MB for each map seen.</summary>
    [Fact]
    public async Task A_picture_that_another_scale_does_not_name_still_counts()
    {
        kitchen.Bake(new InterfaceStep());
        // Without this file the pages of scale 2 do not name the sword, so FitTo finds no
        // replacement for it. Preparing the sword afterwards must still add to Memory.
        File.Delete(Path.Combine(kitchen.Resources, AtlasBaker.Folder, "interface@2.atlas"));
        var atlas = Open(1);

        atlas.FitTo(2);
        await atlas.Prepare("arms/sword");

        Assert.NotEqual(0, atlas.Memory);
    }

    [Fact]
    public void A_removed_page_is_freed_at_once_and_comes_back_when_it_is_shown()
    {
        kitchen.Bake(new InterfaceStep());
        var sword = Open(1).Find("arms/sword")!;
        // The old image has to be kept before Renew, because Page.Image gives a new one
        // afterwards. A handle of 0 means that the old one is disposed of, and reading a pixel
        // makes the page load again.
        var old = sword.Page.Image;

        sword.Page.Renew();

        Assert.Equal((0, 0xFFFFFFFF), (old.Handle, Pixel(sword, 0, 0)));
    }

    [Fact]
    public void Names_of_the_game_lead_to_pictures_and_to_icons_laid_upon_them()
    {
        // The braces with a list make one name for each entry, and the empty braces carry the same
        // part of the name over to the picture.
        kitchen.With("interface/sprites.tsv", "UI/ok\tbutton\nUI/sword_{1,2}\tbutton + arms/sword:parchment*0.5\nUI/arms/{}\tarms/{}\n");
        Assert.True(kitchen.Bake(new InterfaceStep(), new SpritesStep()), kitchen.Report);

        var atlas = Open(1);
        // A name that leads to a plain picture gives the very same object, not a second one.
        Assert.Same(atlas.Find("button"), atlas.Find("UI/ok"));
        Assert.Same(atlas.Find("arms/sword"), atlas.Find("UI/arms/sword"));
        var sword = atlas.Find("UI/sword_2")!;
        // The sword stands in the middle of the button's face, without the part that hangs over the edge.
        Assert.Equal((0xFFF0E4C8, 0xFFFF0000), (Pixel(sword, 5, 5), Pixel(sword, 5, 9)));
    }

    /// <summary>
    /// Each row replaces one source and names a part of the report. The number in brackets is the
    /// line of the mistake, counted from 1, as with "#12" on the third line of the kit.
    /// </summary>
    [Theory]
    [InlineData("interface/icons/arms/sword.svg", "<svg>\n<rect</svg>", "sword.svg(2): error")]
    [InlineData("interface/icons/arms/bow.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 32 32\"/>", "bow.svg(1): error BAKE: the picture arms/bow is empty")]
    [InlineData("interface/kit.xml", "<kit>\n<colours>\n<colour name=\"ink\" value=\"#12\"/></colours><digits/><pieces/></kit>", "kit.xml(3): error BAKE: ink: the value is no colour")]
    [InlineData("interface/pieces/lamp.svg", Button, "the piece lamp is not listed")]
    [InlineData("portraits/generals.txt", "@gaul\n7 people=gaul nose=hook", "generals.txt(2): error BAKE: there is no part nose/hook")]
    [InlineData("interface/sprites.tsv", "# names\nUI/a\tbuton\n", "sprites.tsv(2): error BAKE: the kit has no picture buton")]
    [InlineData("interface/sprites.tsv", "UI/a\tarms/sword:gren\n", "sprites.tsv(1): error BAKE: the kit has no colour gren")]
    [InlineData("interface/sprites.tsv", "UI/a\tbutton\nUI/a\tbutton\n", "sprites.tsv(2): error BAKE: UI/a stands here twice")]
    public void A_broken_picture_fails_the_build_with_its_place(string file, string text, string expected)
    {
        // The sheet of sprites is written empty first, so that the SpritesStep has one in the rows
        // that break another source. Where the row is about the sheet itself, the second With
        // replaces it.
        kitchen.With("interface/sprites.tsv", "").With(file, text);
        Assert.False(kitchen.Bake(new InterfaceStep(), new SpritesStep()));
        Assert.Contains(expected, kitchen.Report);
    }

    [Fact]
    public void Pictures_on_a_page_never_overlap()
    {
        var layout = new PageLayout(256);
        // The fixed seed gives the same sizes in each run. Widths go up to 299, beyond the page
        // size of 256, so the bounds below are taken from SizeOf and not from that number.
        var dice = new Random(7);
        var sizes = Enumerable.Range(0, 300).Select(_ => (Width: dice.Next(1, 300), Height: dice.Next(1, 200))).OrderByDescending(size => size.Height);
        // ToList matters: the sizes are drawn from the dice while they are enumerated, and a
        // second pass would draw and place others.
        var placed = sizes.Select(size => (Place: layout.Place(size.Width, size.Height), Size: size)).ToList();

        foreach (var (place, size) in placed)
        {
            Assert.True(place.Left + size.Width <= layout.SizeOf(place.Page).Width && place.Top + size.Height <= layout.SizeOf(place.Page).Height);
            // Each picture overlaps itself, so one match means no overlap with another. The strict
            // comparisons let pictures touch: one that ends at 40 and one that begins at 40 are
            // apart.
            Assert.Single(placed, other => other.Place.Page == place.Page
                && other.Place.Left < place.Left + size.Width && place.Left < other.Place.Left + other.Size.Width
                && other.Place.Top < place.Top + size.Height && place.Top < other.Place.Top + other.Size.Height);
        }
    }
}
