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

    /// <summary>Behind the target the ground is better for a blow, and nobody of its own is there.</summary>
    [Theory]
    [InlineData(-8, false)]
    [InlineData(-60, true)]
    public void It_does_not_go_round_the_target_for_a_trifle(int onOpenGround, bool goesRound)
    {
        const int wood = 14, behind = SouthEast;
        using var field = new Battlefield();
        var openGround = new Table<pieces_type, int[]>();
        openGround.Add(pieces_type.pieces_type_infantry, [onOpenGround, 0]);
        GameConfigData.mTerrainAffect.Add((int)pieces_type.piece_type_land, openGround);
        GameConfigData.mPiecesConfig.Add(wood, new() { mIdx = wood, mType = pieces_type.pieces_type_map, mCostMove = 20 });
        field.SetGround(behind, wood);
        var (unit, _) = (field.Place(Sword, User, Own), field.Place(Sword, Enemy, Target));
        unit.ResetMoveAlbeTile(field[Own]);
        Assert.Contains(field[behind], unit.moveAblePath);
        Assert.Equal(goesRound, unit.PlaceToStrike(field[Target])!.mTile.mIdx == behind);
    }

    /// <summary>The target falls from either place, and the ford would be the nearer one.</summary>
    [Fact]
    public void Nobody_stays_in_a_river_for_a_blow_that_is_as_good_from_the_bank()
    {
        const int river = 17, ford = 4002;
        using var field = new Battlefield();
        var inTheWater = new Table<pieces_type, int[]>();
        inTheWater.Add(pieces_type.pieces_type_rangedUnit, [-20, -15]);
        GameConfigData.mTerrainAffect.Add((int)pieces_type.pieces_type_river, inTheWater);
        GameConfigData.mTypechian.TryAdd(pieces_type.pieces_type_river, new() { type = river, previous = (int)pieces_type.pieces_type_map, mSuppressIdx = -1 });
        GameConfigData.mPiecesConfig.Add(river, new() { mIdx = river, mType = pieces_type.pieces_type_river, mCostMove = 20 });
        field.SetGround(ford, river);
        var (unit, target) = (field.Place(Archer, User, ford - 1), field.Place(Sword, Enemy, Target));
        target.setHp(1);
        unit.ResetMoveAlbeTile(field[ford - 1]);
        var place = unit.PlaceToStrike(field[Target])!.mTile.mIdx;
        Assert.NotEqual(ford, place);
        Assert.Equal(2, field.Board.getDistanceByTile(field[place].mTile, field[Target].mTile));
    }

    /// <summary>Every enemy could come to each of his places. In the wood he would be hit less hard, but two stand beside it and strike for sure.</summary>
    [Fact]
    public void A_shooter_does_not_look_for_cover_beside_other_enemies()
    {
        const int wood = 14, covered = 3002;
        using var field = new Battlefield();
        var openGround = new Table<pieces_type, int[]>();
        openGround.Add(pieces_type.pieces_type_rangedUnit, [0, -30]);
        GameConfigData.mTerrainAffect.Add((int)pieces_type.piece_type_land, openGround);
        GameConfigData.mPiecesConfig.Add(wood, new() { mIdx = wood, mType = pieces_type.pieces_type_map, mCostMove = 20 });
        field.SetGround(covered, wood);
        var unit = field.Place(Archer, User, Own - 1);
        int[] others = [3001, 2002];
        foreach (var tile in (int[])[Target, .. others]) field.Place(Sword, Enemy, tile);
        unit.ResetMoveAlbeTile(field[Own - 1]);
        Assert.Contains(field[covered], unit.moveAblePath);
        var place = unit.PlaceToStrike(field[Target])!.mTile;
        Assert.Equal(2, field.Board.getDistanceByTile(place, field[Target].mTile));
        Assert.All(others, other => Assert.True(field.Board.getDistanceByTile(place, field[other].mTile) > 1));
    }

    /// <summary>Most of an army could come to the place in the line of friends, but only one of them finds room beside it. To those in the open fewer could come, and all of them strike.</summary>
    [Fact]
    public void An_army_strikes_only_from_where_it_finds_room()
    {
        const int inLine = 3004;
        using var field = new Battlefield();
        var unit = field.Place(Archer, User, 2003);
        foreach (var tile in (int[])[3003, 3005, 4004]) field.Place(Sword, User, tile);
        foreach (var tile in (int[])[5001, 6004, 6005, 6006, 6007, 7004, 7005]) field.Place(Sword, Enemy, tile);
        field.Place(Sword, Enemy, 5003).setHp(1);
        unit.ResetMoveAlbeTile(field[2003]);
        Assert.Equal(inLine, unit.PlaceToStrike(field[5003])!.mTile.mIdx);
    }

    /// <summary>Between three enemies a commander with whom the battle is lost would fall in their next turn. Anybody else may go there, and he may where one is left.</summary>
    [Theory]
    [InlineData(true, true, false)]
    [InlineData(false, true, true)]
    [InlineData(true, false, true)]
    public void Nobody_goes_to_the_death_that_loses_the_battle(bool isPrecious, bool hasFriends, bool goes)
    {
        using var field = new Battlefield();
        var unit = field.Place(Sword, User, Own);
        foreach (var tile in hasFriends ? (int[])[Target, 3003, 5003] : [Target]) field.Place(Sword, Enemy, tile);
        if (isPrecious) field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_protectedTargetsAll, m_objList = [unit] }];
        unit.ResetMoveAlbeTile(field[Own]);
        Assert.Equal(goes, unit.PlaceToStrike(field[Target]) != null);
    }

    /// <summary>Both places are two steps from the enemy, and the one in the open is nearer. Behind the line somebody stands before him.</summary>
    [Fact]
    public void A_shooter_stands_behind_his_own_line()
    {
        const int before = 4002, behind = 5002;
        using var field = new Battlefield();
        var (unit, _, _) = (field.Place(Archer, User, 4000), field.Place(Sword, Enemy, Target), field.Place(Sword, User, 5003));
        unit.ResetMoveAlbeTile(field[4000]);
        Assert.Contains(field[before], unit.moveAblePath);
        Assert.Equal(behind, unit.PlaceToStrike(field[Target])!.mTile.mIdx);
    }

    /// <summary>A friend holds the way between. Both other places are as near, and foot leaves no hole beside its general.</summary>
    [Theory]
    [InlineData(3002, NorthWest)]
    [InlineData(5002, SouthWest)]
    public void Foot_stays_beside_its_general(int general, int place)
    {
        using var field = new Battlefield();
        var (unit, _, _) = (field.Place(Sword, User, Own), field.Place(Sword, Enemy, Target), field.Place(Sword, User, Between));
        field.Place(Sword, User, general).mPiecesData.m_GeneralId = 7;
        unit.ResetMoveAlbeTile(field[Own]);
        Assert.Equal(place, unit.PlaceToStrike(field[Target])!.mTile.mIdx);
    }

    /// <summary>Snow on one side of it, open ground on the other: he takes the free barricade though it is farther.</summary>
    [Fact]
    public void Foot_strikes_from_behind_its_own_barricade()
    {
        const int snow = 20, barricade = 801;
        using var game = new Headless();
        GameLoader.parserConfig();
        using var field = new Battlefield(on: game.World);
        field.SetGround(Between, snow);
        var (unit, _, _) = (field.Place(Sword, User, Own), field.Place(Sword, Enemy, Target), field.Place(barricade, User, SouthWest));
        unit.ResetMoveAlbeTile(field[Own]);
        Assert.Equal(SouthWest, unit.PlaceToStrike(field[Target])!.mTile.mIdx);
    }

    /// <summary>An enemy has come beside him. A click on it leads him a step back first, and what he does otherwise is what he would do from there.</summary>
    [Theory]
    [InlineData("in the open", true)]
    [InlineData("in a village", false)]
    [InlineData("where an aim wants him", false)]
    [InlineData("in a gap between friends", false)]
    [InlineData("in a gap between friends, where the answer would kill him", true)]
    [InlineData("pointed at from his own side", false)]
    [InlineData("after a march", false)]
    public void A_shooter_steps_back_unless_he_holds_his_place(string where, bool stepsBack)
    {
        using var field = new Battlefield();
        if (where.Contains("village")) field.Place(Village, User, Own);
        if (where.Contains("aim")) field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_ReachToTargetPoint, m_tileList = [field[Own]] }];
        if (where.Contains("gap")) foreach (var friend in (int[])[3002, 5002]) field.Place(Sword, User, friend);
        var (unit, _) = (field.Place(Archer, User, Own), field.Place(Sword, Enemy, Between));
        if (where.Contains("kill")) unit.mPiecesData.m_curHp = 1;
        unit.IsMoved = where.Contains("march");
        unit.ResetMoveAlbeTile(field[Own]);
        Assert.Equal(stepsBack, unit.StepsBackFrom(field[Between], where.Contains("pointed") ? field[Own] : null));
        if (stepsBack) Assert.Equal(2, field.Board.getDistanceByTile(unit.PlaceToStrike(field[Between])!.mTile, field[Between].mTile));
    }
}
