/*
 * Runs a level without a screen and measures how far the picture of a unit is shifted from its
 * place: in a town, after leaving and returning, and during and after a blow. The last test counts
 * the joints between walls instead. The constructor waits until the board is running, and Place
 * shows each new unit and lets a moment pass, so the tests begin with pictures that are already
 * set up.
 */
using System.Numerics;

namespace Game.Tests.Battle.Units;

/// <summary>
/// A figure may be drawn a little beside its place, as in a town or during a blow. Afterwards it must stand exactly in its place again.
/// </summary>
[Collection(Worlds.Name)]
public sealed class GestureTests : IDisposable
{
    const int Player = 1, Etruscans = 2, Hastati = 1001, Axemen = 1051, Etruria = 5, Rome = 1;

    readonly Headless game = new();

    public GestureTests()
    {
        Battles.Open(game.World, "Level_101");
        // The board may not exist yet while this waits. The pattern is then simply false, and the
        // game runs on.
        game.RunUntil(() => Board is { mCurrentState: gameState.gameState_runing });
    }

    BoardLogic Board => game.World.Find<BoardLogic>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhoStandsInATownStandsBeforeItUntilHeLeaves()
    {
        var town = Board.mDicBoard.Values.First(static tile => tile.getTopPieces() is { PlayerId: Player } unit && unit.canProductAble());
        // Fetched before the guard enters the same tile, so the test does not depend on which of
        // the two is the top piece afterwards.
        var walls = town.getTopPieces()!;
        var guard = Place(Hastati, Rome, Player, town);
        Assert.True(PictureOf(guard).Shift.Y < 0 && PictureOf(walls).Shift.Y > 0);

        guard.mDecisionMoveTarget = town.Around.First(static tile => tile is { PiecesCount: 0 });
        guard.moveToTarget();
        game.RunUntil(() => guard.State != pieces_state.move);
        Assert.Equal((Vector2.Zero, Vector2.Zero), (PictureOf(guard).Shift, PictureOf(walls).Shift));
        // Taking the move back is a walk too. Touch is enabled again when it has ended, and only
        // then is the shift compared.
        guard.moveBack();
        game.RunUntil(() => Board.isTouchEnable);
        Assert.True(PictureOf(guard).Shift.Y < 0 && PictureOf(walls).Shift.Y > 0);
    }

    [Fact]
    public void AfterAFightEverybodyStandsWhereHeStood()
    {
        const int bridgehead = 5008, bridge = 5009;
        var (own, enemy) = (Board.mDicBoard[bridgehead].getTopPieces()!, Place(Axemen, Etruria, Etruscans, Board.mDicBoard[bridge]));
        var farthest = 0f;
        own.triggerAttack(enemy);
        for (var i = 0; i < 300; i++)
        {
            game.Frame();
            // The peak has to be recorded frame by frame, because the shift is zero again at the
            // end. Without it the test would also pass if the attacker never moved.
            farthest = Math.Max(farthest, PictureOf(own).Shift.X);
        }
        Assert.InRange(farthest, 0.3f, 0.8f);
        foreach (var fighter in (PiecesLogic[])[own, enemy])
            Assert.Equal((Vector2.Zero, Colour.White), (PictureOf(fighter).Shift, PictureOf(fighter).Colour));
    }

    [Fact]
    public void WallsOfNeighbouringRowsAreJoinedUntilOneFalls()
    {
        const int wall = 804, tile = 7008;
        Place(wall, Rome, Player, Board.mDicBoard[tile]);
        var next = Place(wall, Rome, Player, Board.mDicBoard[tile].Around[2]!);
        // Two walls share one curtain. It must be gone right after piecesDie, as no frame runs
        // between the death and the second count.
        Assert.Equal(1, Curtains());

        next.piecesDie(null);
        Assert.Equal(0, Curtains());

        int Curtains() => game.World.FindAll<ThingView>().Count(static view => view.Thing == "buildings/wall-curtain");
    }

    PiecesLogic Place(int kind, int country, int player, BoardTileLogic tile)
    {
        var unit = PiecesLogic.createByPiecesData(kind, country, player, tile, Board, -1)!;
        unit.show();
        game.Run(0.2f);
        return unit;
    }

    static BoardView PictureOf(PiecesLogic unit) => unit.Get<BoardView>()!;
}
