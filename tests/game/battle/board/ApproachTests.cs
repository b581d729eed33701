using vorn.Common;

namespace Game.Tests.Battle;

/// <summary>Before the battle the player learns from which sides enemies will come.</summary>
[Collection(Worlds.Name)]
public sealed class ApproachTests
{
    const int Own = 7002, Bridge = 7005;

    /// <summary>Nobody can cross the water but over a bridge in the south, where the player's soldier waits. All others look at him from the north.</summary>
    static Battlefield BehindTheWater()
    {
        var field = new Battlefield(columns: 12);
        Battlefield.Change(Battlefield.Sword, static row => row with { m_moveLimit = [(int)pieces_type.pieces_type_sea] });
        for (var row = 0; row < 9; row++)
            if (row * 1000 + 5 is var tile and not Bridge) field.SetGround(tile, Battlefield.Sea);
        field.Place(Battlefield.Sword, Battlefield.User, Own);
        return field;
    }

    [Fact]
    public void Enemies_come_over_the_bridge_and_not_straight_ahead()
    {
        using var field = BehindTheWater();
        foreach (var tile in (int[])[9, 1009, 2009, 3009]) field.Place(Battlefield.Sword, Battlefield.Enemy, tile);
        var side = Assert.Single(Approach.Of(field.Board));
        Assert.Equal((Bridge, 1f, null), (side.Place.mTile.mIdx, side.Share, side.Arm));
        Assert.True(side.Heading.X < -0.99f);
    }

    /// <summary>A side where all keep their posts, and a single man among many, are not worth an arrow. If nobody sets out at all, the posts are what there is to look at.</summary>
    [Fact]
    public void A_side_needs_enough_enemies_and_somebody_who_sets_out()
    {
        using var field = BehindTheWater();
        PiecesLogic[] guards = [.. ((int[])[1, 1001, 2]).Select(tile => field.Place(Battlefield.Sword, Battlefield.Enemy, tile))], others = [field.Place(Battlefield.Sword, Battlefield.Enemy, 7010)];
        Assert.Equal([0.75f, 0.25f], Approach.Of(field.Board).Select(static side => side.Share));
        foreach (var guard in guards) guard.changeAiMode(ai_mode.ai_mode_def);
        Assert.Equal(Bridge, Assert.Single(Approach.Of(field.Board)).Place.mTile.mIdx);
        others[0].changeAiMode(ai_mode.ai_mode_def);
        Assert.Equal(2, Approach.Of(field.Board).Count);
        foreach (var tile in (int[])[1002, 3, 1003, 4]) field.Place(Battlefield.Sword, Battlefield.Enemy, tile);
        Assert.NotEqual(Bridge, Assert.Single(Approach.Of(field.Board)).Place.mTile.mIdx);
    }

    /// <summary>In these battles the player's men keep their places, and the enemies come to them where he was told.</summary>
    [Theory]
    [InlineData("Level_203")] // along the coast, although the places for troops lie behind a wall
    [InlineData("Level_401")] // out of a pass, and across a river behind it
    [InlineData("Level_603")] // ships, and soldiers along the beach
    [InlineData("Level_801")] // over the hills, on three roads
    [InlineData("Level_1102")] // each ship is sent somewhere else
    public void They_come_from_where_the_player_was_told(string level)
    {
        const int rounds = 4, near = 4;
        using var game = new Headless(seed: 2);
        GameLoader.initData();
        var (sides, own, comers) = (default(BoardTileLogic[]), default(BoardTileLogic[]), new Dictionary<PiecesLogic, bool>());
        Assert.Throws<TimeoutException>(() => AutoBattle.Play(game.World, BattleStart.On(level), board =>
        {
            var army = PieceManager.mInstance!.getPiecesByPlayerIdWithoutBuild(board.getUserPlayerId());
            foreach (var unit in army) unit.changeAiMode(ai_mode.ai_mode_def);
            if (sides == null)
            {
                sides = [.. Approach.Of(board).Select(static side => side.Place)];
                own = [.. army.Select(static unit => unit.mBoardTileLogic!)];
                PiecesEventManager.addListener(PEvent.PEvent_moveEnd, (_, values) => Arrive(board, values.getValue<PiecesLogic>(EventKey.Unit, null!)));
            }
            if (board.RoundCount > rounds) throw new TimeoutException();
        }));
        Assert.True(comers.Count >= 4);
        Assert.True(comers.Values.Count(static told => told) >= 0.75f * comers.Count, $"{comers.Values.Count(static told => told)} of {comers.Count}");

        void Arrive(BoardLogic board, PiecesLogic unit)
        {
            if (unit.mBoardTileLogic is not { } at || board.IsOurs(unit) || comers.ContainsKey(unit) || !own!.Any(place => Distance(place, at) <= 3)) return;
            comers[unit] = sides!.Any(side => Distance(side, at) <= near || board.getTileDataByIdx(unit.PreTileId) is { } from && Distance(side, from) <= near);

            int Distance(BoardTileLogic one, BoardTileLogic other) => board.getDistanceByTile(one.mTile, other.mTile);
        }
    }
}
