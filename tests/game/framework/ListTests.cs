namespace Game.Tests.Framework;

[Collection(Worlds.Name)]
public sealed class ListTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    /// <summary>100 cells of 50 units behind an opening of 200.</summary>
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
        list.fcellAtIndex = (from, _) => from.dequeueCell() ?? game.World.Copy(from.Object.Find("cell")!);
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
        Assert.Null(list.getCellAtIdx(4));

        list.setOffSet(1025);

        Assert.Equal([20, 21, 22, 23, 24], Enumerable.Range(0, 100).Where(index => list.getCellAtIdx(index) != null));
        Assert.Same(first, list.getCellAtIdx(20));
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
}
