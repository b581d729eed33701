using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle;

/// <summary>From where a unit strikes when the player only points at the target.</summary>
[Collection(Worlds.Name)]
public sealed class StrikePlaceTests
{
    const int Own = 4002, Target = 4004, Between = 4003, NorthWest = 3003, SouthWest = 5003, SouthEast = 5004;

    /// <summary>Every side of the target is worth the same, but a tower looks at three of them.</summary>
    [Fact]
    public void It_keeps_out_of_the_reach_of_others_unless_the_player_points_there()
    {
        using var field = new Battlefield();
        var (unit, _, _) = (field.Place(Sword, User, Own), field.Place(Sword, Enemy, Target), field.Place(Tower, Enemy, 2003));
        unit.ResetMoveAlbeTile(field[Own]);
        Assert.Equal(SouthWest, unit.PlaceToStrike(field[Target])!.mTile.mIdx);
        Assert.Equal(NorthWest, unit.PlaceToStrike(field[Target], field[NorthWest])!.mTile.mIdx);
    }

    /// <summary>A rider may stand where he is out of reach for now, and be struck all the same.</summary>
    [Fact]
    public void It_counts_who_could_come_there()
    {
        using var field = new Battlefield();
        var (unit, _, _) = (field.Place(Sword, User, Own), field.Place(Sword, Enemy, Target), field.Place(Sword, Enemy, 8002));
        unit.ResetMoveAlbeTile(field[Own]);
        Assert.False(unit.PlaceToStrike(field[Target])!.mTile.mIdx is SouthWest or SouthEast);
    }

    [Fact]
    public void Among_equals_a_shooter_stays_farthest()
    {
        using var field = new Battlefield();
        var (unit, town) = (field.Place(Archer, User, Own - 1), field.Place(Town, Enemy, Target));
        town.mPiecesData.mPlayerId = Enemy;
        unit.ResetMoveAlbeTile(field[Own - 1]);
        Assert.Equal(2, field.Board.getDistanceByTile(unit.PlaceToStrike(field[Target])!.mTile, field[Target].mTile));
    }
}
