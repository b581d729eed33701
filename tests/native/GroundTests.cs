/*
 * Paints a GroundPicture from a GroundPlan, draws it through a matrix without perspective, and
 * judges single pixels in the middle of tiles. A test first sets the tiles of the plan, then
 * paints, then asks ColourAt, which draws the ground anew for each question. Mist is tested in the
 * same view, but without a plan.
 */
using System.Numerics;

namespace Native.Tests;

/// <summary>Small boards seen from straight above, 100 units to a tile.</summary>
public sealed class GroundTests
{
    const int Forest = 14, Sea = 18;
    static readonly string resources = Path.Combine(AppContext.BaseDirectory, "../../../resources");
    /// <summary>
    /// One tile becomes 100 pixels, and the middle of tile (0, 0) lies at (50, 50).
    /// </summary>
    static readonly Matrix4x4 fromAbove = Matrix4x4.CreateScale(100, 100, 1) * Matrix4x4.CreateTranslation(50, 50, 0);

    readonly FilmStore films = new(resources) { Exact = true };
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so tiles set in one test are not seen
    /// in another.
    /// </summary>
    readonly GroundPlan plan = new(new GroundKinds(resources), 12, 7);

    (int Red, int Green, int Blue) ColourAt(GroundPicture ground, int column, int row)
    {
        using var surface = new MemorySurface(1280, 720);
        surface.Draw(painter => ground.Draw(painter, fromAbove));
        // Odd rows lie half a tile further right: tile (4, 3) is read at x = 50 + 400 + 50 = 500,
        // y = 350.
        var pixel = surface.Pixel(50 + column * 100 + (row & 1) * 50, 50 + row * 100);
        return ((int)(pixel >> 16 & 255), (int)(pixel >> 8 & 255), (int)(pixel & 255));
    }

    static bool IsWater((int Red, int Green, int Blue) colour) => colour.Blue > colour.Red + 40;

    [Fact]
    public void Water_lies_where_the_plan_says_and_nowhere_else()
    {
        // A block of 3 x 3 tiles. Its middle (4, 3) is tested, and two tiles that do not touch it.
        for (var row = 2; row < 5; row++)
            for (var column = 3; column < 6; column++) plan.Set(column, row, Sea, built: false);
        var ground = GroundPicture.Paint(plan, films);
        Assert.True(IsWater(ColourAt(ground, 4, 3)));
        Assert.False(IsWater(ColourAt(ground, 8, 3)));
        Assert.False(IsWater(ColourAt(ground, 4, 6)));
    }

    [Fact]
    public void A_changed_tile_is_painted_anew_and_the_rest_stays()
    {
        for (var row = 0; row < 7; row++)
            for (var column = 0; column < 12; column++) plan.Set(column, row, Sea, built: false);
        var ground = GroundPicture.Paint(plan, films);
        var before = ColourAt(ground, 9, 5);
        plan.Set(2, 2, 11, built: true);
        // The plan must be changed first, because the new look of the tile is taken from it.
        ground.Repaint(plan, (2, 2));
        Assert.False(IsWater(ColourAt(ground, 2, 2)));
        Assert.Equal(before, ColourAt(ground, 9, 5));
    }

    [Fact]
    public void A_river_that_ends_at_the_edge_goes_on_beyond_it_and_one_that_ends_on_the_board_does_not()
    {
        const int river = 17;
        foreach (var row in (int[])[0, 1, 2, 3])
            for (var column = 0; column < 12; column++) plan.Set(column, row, column == 6 ? river : 11, built: false);
        for (var row = 4; row < 7; row++)
            for (var column = 0; column < 12; column++) plan.Set(column, row, 11, built: false);
        var ground = GroundPicture.Paint(plan, films);
        using var surface = new MemorySurface(1280, 720);
        // The view is moved down by 150 to show what lies above the board. The middle of row 0 is
        // now at y = 200.
        surface.Draw(painter => ground.Draw(painter, fromAbove * Matrix4x4.CreateTranslation(0, 150, 0)));
        bool Crosses(int y) => Enumerable.Range(450, 500).Any(x => surface.Pixel(x, y) is var p && IsWater(((int)(p >> 16 & 255), (int)(p >> 8 & 255), (int)(p & 255))));
        Assert.True(Crosses(200));
        Assert.True(Crosses(20));
        Assert.False(Crosses(650));
    }

    [Fact]
    public void Nothing_grows_under_a_building()
    {
        for (var row = 0; row < 7; row++)
            for (var column = 0; column < 12; column++) plan.Set(column, row, Forest, built: (column, row) == (5, 3));
        var ground = GroundPicture.Paint(plan, films);
        var spots = Enumerable.Range(0, 12).Select(column => ColourAt(ground, column, 3)).ToArray();
        // The colour of the forest's ground. Elsewhere tree tops hide it.
        Assert.InRange(spots[5].Green, 0x78, 0xA0);
        // Tree tops differ from spot to spot. A row of bare ground would show fewer colours.
        Assert.True(spots.Distinct().Count() > 3);
    }

    [Fact]
    public void A_large_board_keeps_to_its_memory()
    {
        var ground = GroundPicture.Paint(new GroundPlan(plan.Kinds, 60, 50), films, memory: 16 << 20);
        // The lower bound fails a picture that stays far below the 16 MiB it may use.
        Assert.InRange(ground.Memory, 8 << 20, 17 << 20);
    }

    [Fact]
    public void Mist_clears_slowly_where_a_tile_comes_into_view()
    {
        var mist = new Mist(12, 7);
        for (var row = 0; row < 7; row++)
            for (var column = 0; column < 12; column++) mist[column, row] = true;
        // The mist lies on black, so 0 means that none is left. Rows are not shifted here, which
        // fits the even rows 2 and 6 that are asked for.
        uint Brightness(int column, int row)
        {
            using var surface = new MemorySurface(1280, 720);
            surface.Draw(painter => mist.Draw(painter, fromAbove));
            return surface.Pixel(50 + column * 100, 50 + row * 100) & 255;
        }

        var (hidden, far) = (Brightness(4, 2), Brightness(10, 6));
        Assert.True(hidden > 50);
        for (var row = 1; row < 4; row++)
            for (var column = 3; column < 6; column++) mist[column, row] = false;
        Assert.True(mist.Fade(0.1f));
        // After one step the mist is thinner, but not yet gone.
        Assert.InRange(Brightness(4, 2), 1u, hidden - 1);
        // Fade returns false once nothing changes any more. If it never did, this loop would not
        // end.
        while (mist.Fade(0.1f)) { }
        Assert.Equal(0u, Brightness(4, 2));
        Assert.Equal(far, Brightness(10, 6));
    }
}
