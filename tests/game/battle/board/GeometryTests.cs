/*
 * Pins down the arithmetic of a board of hexagonal tiles: distances, neighbours and the tiles
 * within a range. A tile's index is its row times 1000 plus its column, and odd rows lie half a
 * tile towards the higher columns, so which columns touch in the next row depends on whether the
 * row is even. Neighbours are compared in order, so a change that merely reorders them fails too.
 */
using vorn.Common;

namespace Game.Tests.Battle.Board;

[Collection(Worlds.Name)]
public sealed class GeometryTests : IDisposable
{
    readonly Battlefield field = new();

    public void Dispose() => field.Dispose();

    [Theory]
    [InlineData(0, 1000, 1)]
    [InlineData(1000, 1, 1)]
    [InlineData(0, 1001, 2)]
    [InlineData(0, 2001, 2)]
    [InlineData(4004, 4004, 0)]
    [InlineData(4004, 5003, 1)]
    [InlineData(4004, 5005, 2)]
    [InlineData(1001, 8001, 7)]
    public void Distance(int from, int to, int expected)
    {
        // Asked both ways, because distance must not depend on the direction. From 4004 to 5005 it
        // is 2, by way of 5004: an even row touches columns 3 and 4 of the next row, not 5.
        Assert.Equal(expected, field.Board.getDistanceByTile(field[from].mTile, field[to].mTile));
        Assert.Equal(expected, field.Board.getDistanceByTile(field[to].mTile, field[from].mTile));
    }

    [Fact]
    public void Neighbours_in_both_orders()
    {
        Assert.Equal([3004, 4005, 5004, 5003, 4003, 3003], field.Board.getSurroundTileIdxs(field[4004].mTile));
        Assert.Equal([2005, 3005, 4005, 4004, 3003, 2004], field.Board.getSurroundTileIdxs(field[3004].mTile));
        Assert.Equal([3003, 3004, 4005, 4003, 5004, 5003], field.Board.getSurroundTiles(field[4004].mTile).Select(tile => tile.mTile.mIdx));
        Assert.Equal([2005, 2004, 3005, 3003, 4004, 4005], field.Board.getSurroundTiles(field[3004].mTile).Select(tile => tile.mTile.mIdx));
        // Tile 0 lies in a corner: neighbours beyond the edge are left out, not returned as null.
        Assert.Equal([1, 1000], field.Board.getSurroundTiles(field[0].mTile).Select(tile => tile.mTile.mIdx));
    }

    /// <summary>A search for targets has to find the neighbouring tiles first.</summary>
    [Fact]
    public void Reach_begins_with_the_neighbours()
    {
        var found = new List<BoardTileLogic>();
        field.Board.getAttackAbleTile(found, field[4004].mTile, 3);
        Assert.Equal(field.Board.getSurroundTiles(field[4004].mTile), found[..6]);
    }

    /// <summary>
    /// The tiles within a distance of a middle tile. From distance 2 on the middle itself is included, because its neighbours reach it.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(1, 6, false)]
    [InlineData(2, 19, true)]
    [InlineData(3, 37, true)]
    public void Rings(int range, int count, bool withMiddle)
    {
        var middle = field[4004];
        // The second search is not asked for range 0; the test itself puts in the middle there.
        foreach (var search in (Action<List<BoardTileLogic>>[])[
            list => field.Board.getSurroundTileIdxs(list, middle.mTile, range),
            list => { if (range > 0) field.Board.getAttackAbleTile(list, middle.mTile, range); else list.Add(middle); }])
        {
            var found = new List<BoardTileLogic>();
            search(found);
            // Ring r has 6r tiles: 1 + 6 + 12 = 19, and 18 more make 37. Equal counts show that no
            // tile is found twice.
            Assert.Equal((count, count, withMiddle), (found.Count, found.Distinct().Count(), found.Contains(middle)));
            Assert.All(found, tile => Assert.InRange(field.Board.getDistanceByTile(middle.mTile, tile.mTile), 0, range));
        }
    }
}
