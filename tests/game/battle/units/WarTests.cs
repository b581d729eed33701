/*
 * Plays 25 rounds of a war between three players on a 16 by 12 board and checks the whole board
 * after each order. The test takes the place of the game's own turn loop: it starts a player's
 * turn, lets each unit run its AI, ends the turn and steps one frame. Check then compares the unit
 * manager, the tiles, the unit records and the fog with one another. Ground and dice come from the
 * seed, so a failing case can be repeated with the same number.
 */
using vorn;
using vorn.Common;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle.Units;

/// <summary>Armies of the real tables, played by the computer on both sides, across plain, forest and water.</summary>
[Collection(Worlds.Name)]
public sealed class WarTests
{
    /// <summary>
    /// One kind for each of the eight columns of a row, so its length must match the loop that
    /// places the armies.
    /// </summary>
    static readonly int[] kinds = [Sword, Archer, 1501, 2001, 2501, 3501, 4001, 4501];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void After_every_order_the_board_is_in_order(int seed)
    {
        using var game = new Headless(seed: seed);
        // The tables and the AI are made ready before the battlefield, because the units placed on
        // it are built from the table rows.
        GameLoader.parserConfig();
        vorn.ai.AIManager.init();
        using var field = new Battlefield(16, 12, on: game.World);
        var dice = new Dice(seed);
        // Sea stands twice in the list and so takes two of the four chances.
        foreach (var tile in field.Board.mDicBoard.Keys)
            if (dice.Below(0, 5) == 0) field.SetGround(tile, dice.Pick([14, 15, Sea, Sea]));
        foreach (var (player, row) in (ReadOnlySpan<(int, int)>)[(User, 9), (Ally, 10), (Enemy, 1), (Enemy, 2)])
            for (var i = 0; i < 8; i++)
            {
                // Each unit gets land under it first, as the dice may have put water there. Row 9
                // fills the tiles 9002 to 9009.
                field.SetGround(row * 1000 + 2 + i, Land);
                field.Place(kinds[i], player, row * 1000 + 2 + i);
            }
        foreach (var (player, tile) in (ReadOnlySpan<(int, int)>)[(User, 11005), (Enemy, 5), (Enemy, 6004), (User, 6011)])
        {
            field.SetGround(tile, Land);
            field.Place(tile is 6004 or 6011 ? Village : Town, player, tile);
        }

        field.Board.ListenToUnits();
        // These units were placed before the board began to listen, so their sight has to be added
        // by hand. Only camp 1 counts for the fog.
        foreach (var unit in PieceManager.mInstance!.Pieces.Values.SelectMany(units => units).Where(unit => unit.PieceCampId == 1).ToArray())
            field.Board.AddSight(unit.BoardTileLogic!, unit);

        var orders = 0;
        for (var round = 0; round < 25; round++)
            foreach (var player in (ReadOnlySpan<int>)[User, Ally, Enemy])
            {
                // The user's units are played as if they were his ally's, because effects are skipped only in the turns of computer players.
                field.Turn(player == User ? Ally : player);
                // A copy, because units can fall while the loop runs. That is also why the state
                // is asked again before each order.
                var units = PieceManager.mInstance!.getPiecesByPlayerId(player).ToArray();
                foreach (var unit in units) unit.newTurnStart(player, true);
                foreach (var unit in units)
                {
                    if (unit.mState == pieces_state.die || !unit.canBattleAble()) continue;
                    // Cleared before each order, so that the assertion below proves that this very
                    // unit ended its turn.
                    AILogic.Instance!.CurPiecesAiIsEnding = false;
                    unit.excuteAi();
                    Assert.True(AILogic.Instance.CurPiecesAiIsEnding, $"{unit.ConfigData.mName} never ends its turn");
                    Check(field);
                    orders++;
                }
                foreach (var unit in units)
                    if (unit.mState != pieces_state.die) unit.onTurnEnd(player);
                // The test gives the orders itself, so the computer player must not.
                AILogic.Instance!.CurPiecesAiIsEnding = false;
                game.Frame();
            }
        Assert.True(orders > 100);
        // Four rows of eight make 32 units. Towns and villages are not counted, so fewer than 32
        // means that a unit has fallen.
        Assert.True(PieceManager.mInstance!.getPiecesWithoutBuild().Count < 32, "nobody ever fell");
        Assert.Empty(game.World.Log.Errors);
    }

    /// <summary>
    /// Walks from units to tiles and then from tiles to units, so that an entry left behind on
    /// either side is found.
    /// </summary>
    static void Check(Battlefield field)
    {
        var all = PieceManager.mInstance!.Pieces.Values.SelectMany(units => units).ToArray();
        Assert.Equal(all.Length, all.Select(unit => unit.m_guid).Distinct().Count());
        foreach (var unit in all)
        {
            Assert.True(unit.Alive() && unit.getCurHp() <= unit.getMaxHp() && unit.getShiqi() is >= 0 and <= 120);
            // Only a building may stand at zero strength and remain on the board.
            Assert.True(unit.getCurHp() > 0 || unit.isBuildPiece());
            Assert.True(unit.mState is pieces_state.free or pieces_state.pieces_state_none, $"{unit.ConfigData.mName} is left in the state {unit.mState}");
            // The unit must be listed exactly once on the tile it names, and that tile must carry
            // the same id.
            Assert.Equal((1, unit.getTileId()), (unit.BoardTileLogic!.mPiecesLogic.Count(other => other == unit), unit.BoardTileLogic.mTile.mIdx));
        }
        foreach (var tile in field.Board.mDicBoard.Values)
        {
            // The tile's records are in the same order as its units. The last record is left out
            // of the comparison.
            Assert.Equal(tile.mPiecesLogic.Select(unit => unit.mPiecesData), tile.mTile.mPieces.SkipLast(1));
            Assert.True(tile.mPiecesLogic.Count(unit => !unit.isBuildPiece()) <= 1, $"two armies stand on {tile.mTile.mIdx}");
            Assert.All(tile.mPiecesLogic, unit => Assert.Contains(unit, all));
            if (tile.getTopPieces() is { } top && !top.isBuildPiece()) Assert.Equal(tile.IsSea(), top.isNavy());
            // Each tile counts one unit more than really sees it. Otherwise the whole test board would lie in fog.
            Assert.Equal(1 + all.Count(unit => unit.PieceCampId == 1 && field.Board.getDistanceByTile(unit.BoardTileLogic!.mTile, tile.mTile) <= unit.getShiyeVal()), tile.MiWuCount);
        }
    }
}
