using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle;

[Collection(Worlds.Name)]
public sealed class FogTests : IDisposable
{
    readonly Battlefield field = new(12, 12);

    public FogTests()
    {
        foreach (var tile in field.Board.mDicBoard.Values) tile.MiWuCount = 0;
    }

    public void Dispose() => field.Dispose();

    /// <summary>Units see three steps far. Each tile counts how many units see it, and the count must be right after each change.</summary>
    [Fact]
    public void EachTileCountsWhoSeesIt()
    {
        var one = Enter(Sword, 5003);
        Assert.Equal((1, 1, 0), Seen());
        var other = Enter(Sword, 5005);
        Assert.Equal((2, 2, 1), Seen());
        other.piecesDie(null);
        field.Board.RemoveSightOfGone(field[5005], other);
        Assert.Equal((1, 1, 0), Seen());

        // After one step to the right, the unit no longer sees the left edge and newly sees the right one.
        field[5003].MoveTopTo(field[5004]);
        field.Board.updateMiWu(field[5004], field[5003]);
        Assert.Equal((1, 1, 0), Seen());
        Assert.Equal((0, 1), (field[5000].MiWuCount, field[5007].MiWuCount));

        (int, int, int) Seen() => (field[5003].MiWuCount, field[5005].MiWuCount, field[5008].MiWuCount);
    }

    [Fact]
    public void EnemiesAreSeenOnlyWhereTheUserSees()
    {
        var enemy = field.Place(Sword, Enemy, 5006);
        enemy.hide();
        enemy.checkSelfStealth();
        Assert.False(enemy.isShow());
        var scout = Enter(Sword, 5004);
        Assert.True(enemy.isShow());
        field.Board.RemoveSightOfGone(field[5004], scout);
        Assert.False(enemy.isShow());
    }

    /// <summary>A town in the fog cannot be attacked at all. Otherwise the player would learn whether a unit hides there.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ATownIsStruckOnlyWhereItIsSeen(bool isGuarded)
    {
        var archer = field.Place(Archer, User, 5008);
        field.Place(Town, Enemy, 5006);
        if (isGuarded)
        {
            field.Place(Sword, Enemy, 5006).hide();
            field[5006].getTopPieces()!.checkSelfStealth();
        }
        Assert.Null(field[5006].getAttackAblePieces(archer));
        Enter(Sword, 5004);
        Assert.Equal(isGuarded, field[5006].getAttackAblePieces(archer) is { } target && !target.isBuildPiece());
        Assert.NotNull(field[5006].getAttackAblePieces(archer));
    }

    /// <summary>The old and the new side of a captured town, and how the number of the user's units and towns that see its tile changes.</summary>
    [Theory]
    [InlineData(1, 2, -1)]
    [InlineData(2, 1, 1)]
    [InlineData(-1, 1, 1)]
    [InlineData(-1, 2, 0)]
    [InlineData(2, 3, 0)]
    public void ACapturedTownTakesItsSightAlong(int before, int now, int change)
    {
        var town = field.Place(Town, Enemy, 5005);
        town.PieceCampId = now;
        foreach (var tile in field.Board.mDicBoard.Values) tile.MiWuCount = 2;
        field.Board.UpdateOccupyMiWu(field[5005], town, before);
        Assert.Equal(2 + change, field[5005].MiWuCount);
    }

    /// <summary>An enemy tower shows its owner's emblem only while the player sees it. That is so for towers that shoot, too.</summary>
    [Fact]
    public void Emblems_of_enemy_towers_follow_the_fog()
    {
        using var game = new Headless();
        Battles.Open(game.World, BattleStart.On("Level_105"));
        game.RunUntil(() => game.World.Find<BoardLogic>() is { RoundCount: 1 });
        var tower = PieceManager.mInstance!.getEnemy(game.World.Find<BoardLogic>()!.getUserPlayerId()).First(static unit => unit.isBuildPiece() && unit.Shoots);
        tower.refreshPiecesEditor();
        foreach (var isSeen in (bool[])[true, false, true])
        {
            tower.mBoardTileLogic!.setMiwuCountWithAction(isSeen ? 1 : 0, 0);
            Assert.Equal(isSeen, tower.Object.GetBelow<PieceState>()!.m_flagSprite!.Object.Active);
        }
    }

    PiecesLogic Enter(int kind, int tile)
    {
        var unit = field.Place(kind, User, tile);
        field.Board.AddSight(field[tile], unit);
        return unit;
    }
}
