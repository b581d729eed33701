/*
 * Tests the scrolling list TabviewView, which keeps objects only for cells in view, and the bounds
 * calculated by GuiUtils. Open builds a small scene from XML and supplies the callbacks for
 * number, size and content of cells. The tests then scroll, click and drag through the Headless
 * game and ask getCellAtIdx which cells exist.
 */
namespace Game.Tests.Framework;

[Collection(Worlds.Name)]
public sealed class ListTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Opens a list of 100 cells, each 50 units high, behind an opening of 200 units.</summary>
    TabviewView Open()
    {
        const string xml = """
            <object name="Canvas">
              <Canvas/>
              <object name="list" size="100 200">
                <ScrollView/><TabviewView/>
                <object name="Content"/>
                <object name="cell" size="100 50" active="false"><Image/></object>
              </object>
            </object>
            """;
        var template = TemplateReader.Read("list", "list.xml", new MemoryStream(System.Text.Encoding.UTF8.GetBytes(xml)), static _ => null);
        var list = game.World.Create(template).Get<TabviewView>("list");
        list.fCellNumber = () => 100;
        list.fCellSize = _ => new(100, 50);
        // A cell that has left the view is taken first; only when there is none is the inactive
        // template copied.
        list.fcellAtIndex = (from, _) => from.dequeueCell() ?? game.World.Copy(from.Object.Find("cell")!);
        // The callbacks have to be in place before this call, which asks them for the cells.
        list.reloadData();
        game.Run(0.1f);
        return list;
    }

    [Fact]
    public void Only_cells_in_view_exist_and_they_are_used_again()
    {
        var list = Open();
        var first = list.getCellAtIdx(0)!;
        Assert.NotNull(list.getCellAtIdx(3));
        // The opening of 200 holds four cells of 50, with indexes 0 to 3.
        Assert.Null(list.getCellAtIdx(4));

        list.setOffSet(1025);

        // The opening now shows 1025 to 1225. Cell 20 covers 1000 to 1050 and cell 24 covers 1200
        // to 1250, so five cells are at least partly in view.
        Assert.Equal([20, 21, 22, 23, 24], Enumerable.Range(0, 100).Where(index => list.getCellAtIdx(index) != null));
        Assert.Same(first, list.getCellAtIdx(20));

        list.Object.Box!.Height = 300;
        game.Frame();
        // With a height of 300 the view reaches to 1325, into cell 26, which begins at 1300. The
        // list must notice the new size by itself.
        Assert.NotNull(list.getCellAtIdx(26));
    }

    [Fact]
    public void A_press_and_release_on_one_cell_touches_it_and_a_drag_does_not()
    {
        var list = Open();
        var touched = new List<int>();
        list.fcellTouched = (_, index) => touched.Add(index);
        game.Click(list.getCellAtIdx(2)!);
        var place = game.World.ToScreen(list.getCellAtIdx(3)!);
        game.Drag(place, place + new System.Numerics.Vector2(0, 30));
        Assert.Equal([2], touched);
    }

    [Fact]
    public void A_cell_that_is_dragged_out_leaves_the_list_where_it_is()
    {
        var list = Open();
        var way = new List<System.Numerics.Vector2>();
        // Stops the scrolling as soon as a cell is touched, so the drag moves the cell and not the
        // list.
        list.fCellStartTouch = (_, _, _, _) => list.disAbleScroll();
        list.fCellDrag = way.Add;
        var place = game.World.ToScreen(list.getCellAtIdx(3)!);
        var away = place + new System.Numerics.Vector2(0, 120);

        game.Drag(place, away);

        Assert.Equal(away, way[^1]);
        Assert.NotNull(list.getCellAtIdx(0));
        // The list allows scrolling again once the pointer is released.
        Assert.True(list.isScrollEnable);
        list.fCellStartTouch = null;
        game.Drag(place, away);
        // The same drag of 120 now scrolls the list, which pushes the first cell, 50 high, out of
        // view.
        Assert.Null(list.getCellAtIdx(0));
    }

    [Fact]
    public void Bounds_hold_all_that_lies_below_in_the_coordinates_that_are_asked_for()
    {
        var list = Open().Object;
        list.Parent!.Place.LocalScale = new(2, 2, 1);
        list.Place.LocalPosition = new(30, 0, 0);
        var cell = list.Find("cell")!;
        cell.Place.LocalPosition = new(75, 0, 0); // the cell is 100 wide, so it reaches 75 beyond the list's right side
        // Removes the live cells, so only the list's own box and the inactive template count.
        list.Find("Content")!.Destroy();

        var bounds = GuiUtils.calculateRelativeBounds(list);

        // The list spans -50 to 50 and the cell 25 to 125, together -50 to 125: size 175, centre
        // 37.5. The list's own offset of 30 moves the centre to 67.5, so the result is in the
        // parent's coordinates.
        Assert.Equal((67.5f, 175f), (bounds.Centre.X, bounds.Size.X));
        Assert.Equal(350, GuiUtils.calculateWorldBounds(list).Size.X, 0.01f);
        // The rectangle covers only the list's own box, 100 times the scale of 2, while the bounds
        // above include the cell: 175 times 2.
        Assert.Equal(200, GuiUtils.getWorldRect(list).Size.X, 0.01f);
    }
}
