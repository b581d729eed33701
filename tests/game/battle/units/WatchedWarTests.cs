using vorn.Common;

namespace Game.Tests.Battle.Units;

/// <summary>Battles that are watched: figures walk and strike, and the next order waits for them.</summary>
[Collection(Worlds.Name)]
public sealed class WatchedWarTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    BoardLogic Board => game.World.Find<BoardLogic>()!;

    [Theory]
    [InlineData("Level_101")] // has hidden enemies
    [InlineData("Level_204")] // has ships
    public void EveryOrderEndsAndTheFogTellsTheTruth(string level)
    {
        Battles.Open(game.World, level);
        game.ListenUntil(() => Board is { mCurrentState: gameState.gameState_runing });
        for (var round = 0; round < 6 && !Board.IsDecided; round++)
        {
            foreach (var unit in PieceManager.mInstance!.getPiecesByPlayerId(Board.getUserPlayerId()).ToArray())
            {
                if (CanAct(unit)) Advance(unit);
                if (CanAct(unit) && !unit.IsAttacked && unit.attackAbleTile.Count > 0) unit.triggerAttack(unit.attackAbleTile[0]);
                game.ListenUntil(IsCalm);
                CheckFog();
            }
            Board.setNextPlayerTurn();
            game.ListenUntil(() => Board.IsDecided || !Board.IsComputersTurn && IsCalm(), limit: 300);
            CheckFog();
        }
        Assert.Empty(game.World.Log.Errors);
    }

    bool CanAct(PiecesLogic unit) => !Board.IsDecided && unit.Alive() && unit.State != pieces_state.die && unit.getMoveDistance() > 0;

    /// <summary>Moves the unit towards an enemy, unless it can strike one already.</summary>
    void Advance(PiecesLogic unit)
    {
        Board.setCurSelectTile(unit.BoardTileLogic!, false);
        if (unit.attackAbleTile.Count > 0 || unit.moveAblePath.Count == 0) return;
        var enemy = PieceManager.mInstance!.getPiecesWithoutBuild().First(other => other.PieceCampId != unit.PieceCampId).BoardTileLogic!;
        unit.findAndShowAlonePath(unit.moveAblePath.MinBy(tile => Board.getDistanceByTile(tile.mTile, enemy.mTile))!);
        unit.moveToTarget();
        game.ListenUntil(() => unit.State != pieces_state.move && IsCalm());
        if (CanAct(unit)) Board.setCurSelectTile(unit.BoardTileLogic!, false);
    }

    /// <summary>True when nobody fights, and no script shows what the fog hides.</summary>
    bool IsCalm() => Board.IsDecided || !Board.Ambush.IsUnderWay && !GameEventManager.isEventActive()
        && Units().All(static unit => unit.State is not (pieces_state.attacking or pieces_state.attack_locked));

    static IEnumerable<PiecesLogic> Units() => PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units).Where(static unit => unit.State != pieces_state.die);

    /// <summary>Checks that each tile counts the units that see it, and that enemies are shown only where the player sees.</summary>
    void CheckFog()
    {
        if (Board.IsDecided) return;
        var ours = Units().Where(unit => unit.PieceCampId == Board.getUserCamp()).ToArray();
        foreach (var tile in Board.mDicBoard.Values)
        {
            Assert.Equal(ours.Count(unit => Board.getDistanceByTile(unit.BoardTileLogic!.mTile, tile.mTile) <= unit.getShiyeVal()), tile.MiWuCount);
            if (tile.getTopPieces() is { } top && top.PieceCampId != Board.getUserCamp() && !top.isBuildPiece()) Assert.Equal(tile.MiWuCount > 0, top.isShow());
        }
    }
}
