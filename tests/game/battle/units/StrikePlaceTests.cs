using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle;

/// <summary>The tile from which a unit strikes after one click on an enemy.</summary>
[Collection(Worlds.Name)]
public sealed class StrikePlaceTests
{
    const int Own = 4002, Target = 4004, Between = 4003, NorthWest = 3003, SouthWest = 5003, Behind = 5004, River = 17;

    /// <summary>
    /// Three tiles beside the target are on the unit's side: the one between them, one above it and one below. The unit could also get
    /// behind the target.
    /// </summary>
    [Theory]
    [InlineData("the nearest of equal tiles", new int[0], new int[0], 0, 0, Between)]
    [InlineData("out of a tower's reach", new[] { 2003 }, new int[0], 0, 0, SouthWest)]
    [InlineData("this side, though a tower reaches all of it", new[] { 3002 }, new int[0], 0, 0, SouthWest)]
    [InlineData("the side that is pointed at", new[] { 2003 }, new int[0], 0, NorthWest, NorthWest)]
    [InlineData("the far side only if it is pointed at", new int[0], new int[0], 0, Behind, Behind)]
    [InlineData("out of the river, though an enemy stands beside the bank", new int[0], new[] { 2003, 6003, 6004 }, Between, 0, NorthWest)]
    [InlineData("in the river, where two enemies stand beside each bank", new int[0], new[] { 2003, 2004, 6003, 6004 }, Between, 0, Between)]
    public void It_strikes_from(string where, int[] towers, int[] others, int river, int side, int expected)
    {
        using var field = new Battlefield();
        if (river > 0) MakeRiver(field, river);
        var unit = field.Place(Sword, User, Own);
        foreach (var tile in (int[])[Target, .. others]) field.Place(Sword, Enemy, tile);
        foreach (var tile in towers) field.Place(Tower, Enemy, tile);
        unit.FindRangeFrom(field[Own]);
        Assert.Contains(field[Behind], unit.moveAblePath);
        Assert.True(expected == unit.PlaceToStrike(field[Target], side > 0 ? field[side] : null)!.mTile.mIdx, where);
    }

    static void MakeRiver(Battlefield field, int tile)
    {
        var inTheWater = new Table<pieces_type, int[]>();
        inTheWater.Add(pieces_type.pieces_type_infantry, [-20, -20]);
        GameConfigData.mTerrainAffect.Add((int)pieces_type.pieces_type_river, inTheWater);
        GameConfigData.mTypechian.TryAdd(pieces_type.pieces_type_river, new() { type = River, previous = (int)pieces_type.pieces_type_map, mSuppressIdx = -1 });
        GameConfigData.mPiecesConfig.Add(River, new() { mIdx = River, mType = pieces_type.pieces_type_river, mCostMove = 60 });
        field.SetGround(tile, River);
    }

    /// <summary>Whoever reaches an enemy strikes from where he stands, archers beside him, too, wherever the player points.</summary>
    [Theory]
    [InlineData(Sword)]
    [InlineData(Archer)]
    public void Whoever_reaches_him_stays(int kind)
    {
        using var field = new Battlefield();
        var unit = field.Place(kind, User, Own);
        field.Place(Sword, Enemy, Between);
        unit.FindRangeFrom(field[Own]);
        Assert.Equal((field[Own], field[Own]), (unit.PlaceToStrike(field[Between]), unit.PlaceToStrike(field[Between], field[NorthWest])));
    }
}
