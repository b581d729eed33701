/*
 * Follows troops that change into a ship on entering water and back on landing. The change puts a
 * new piece with the same m_guid on the goal tile, so the tests fetch the piece from the tile
 * after each move and do not go on with the old reference. Other tests cover what must survive the
 * change, which transport is chosen, and the cases in which nothing changes. The constructor makes
 * tile 4005 sea, between the land tiles 4004 and 4006.
 */
using Game.Tests.Battle.Skills;
using vorn.Common;
using static Game.Tests.Battle.Battlefield;
using static Game.Tests.Battle.Skills.SkillField;

namespace Game.Tests.Battle.Units;

[Collection(Worlds.Name)]
public sealed class SeaTests : IDisposable
{
    const int Hastati = 1001, Legionaries = 1003;

    readonly Battlefield field = new(columns: 12);

    public SeaTests() => field.SetGround(4005, Sea);

    public void Dispose() => field.Dispose();

    void Go(PiecesLogic unit, int tile)
    {
        // A piece that has just changed counts as moved. Clearing the flag lets the same troop go
        // on at once.
        unit.IsMoved = false;
        unit.findAndShowAlonePath(field[tile]);
        unit.moveToTarget();
    }

    /// <summary>
    /// A land unit boards a ship and lands again. It is the same troop with all that it had, and the ship leaves no objects behind.
    /// </summary>
    [Theory]
    [InlineData(Enemy)]
    [InlineData(User)]
    public void A_land_unit_becomes_a_ship_and_itself_again(int player)
    {
        // The ship's own populace is 0 and its name differs, so the checks below can tell whether
        // the count and the name aboard come from the soldiers.
        Change(Ship, static row => row with { m_populace = 0, mName = "Boat" });
        Change(Sword, static row => row with { mName = "Swordsmen" });
        var unit = field.Place(Sword, player, 4004);
        if (player == User) field.Board.AddSight(field[4004], unit);
        // The troop ends two tiles from where it began, so the sum is compared and not single
        // tiles. Sight left behind by the soldiers or the ship would raise it.
        var seen = field.Board.mDicBoard.Values.Sum(tile => tile.MiWuCount);
        unit.setHp(42);
        unit.setShiqi(77);
        (unit.Rank, unit.PiecesTag, unit.AIName) = (3, "ferry", "march");
        unit.mPiecesData.addUsedMainSkill(9, 1);
        var heard = field.Listen();

        Go(unit, 4005);
        var ship = field[4005].getTopPieces()!;
        // mLandPiecesIdx remembers the kind to turn back into. After landing it is -1 again.
        Assert.Equal((Ship, Sword, unit.m_guid, 1), (ship.PiecesIdx, ship.mPiecesData.mLandPiecesIdx, ship.m_guid, field[4005].PiecesCount));
        Assert.Equal("Swordsmen", ship.ShownName);
        Assert.False(unit.Alive());
        if (player == User) Assert.Equal(1, field.Board.mPlayerPopulaceNum);

        Go(ship, 4006);
        var again = field[4006].getTopPieces()!;
        Assert.Equal((Sword, -1, 42f, 77, 3, "ferry", "march"),
            (again.PiecesIdx, again.mPiecesData.mLandPiecesIdx, again.getCurHp(), again.getShiqi(), again.Rank, again.PiecesTag, again.AIName));
        Assert.True(again.IsMoved && again.IsAttacked && again.mPiecesData.isMianSkillUsed(9));
        Assert.Equal([again], PieceManager.mInstance!.getPiecesByPlayerId(player));
        Assert.Equal(2, heard.Count(name => name == "SeaLandChange"));
        // The old pieces are no longer alive, yet nobody may hear of a death, or the change would
        // look like a loss.
        Assert.DoesNotContain("piecesDie", heard);
        if (player == User) Assert.Equal(seen, field.Board.mDicBoard.Values.Sum(tile => tile.MiWuCount));
        if (player == User) Assert.Equal(1, field.Board.mPlayerPopulaceNum);
    }

    /// <summary>A victory counts for the general, also when his unit boards a ship after it.</summary>
    [Fact]
    public void A_general_takes_his_victory_aboard()
    {
        const int general = 201;
        using var shore = new SkillField();
        var at = shore.With(0, Horse);
        GeneralManager.Instance.addGeneral(general);
        at.Me.addGeneral(general);
        at.Field.SetGround(Here - 1, Sea);
        at.Me.addCommandKillNum(pieces_type.pieces_type_mountedUnit, 1);
        at.Ride(1);
        at.Run(0.1f);
        // The victory is credited to the rider, but the general is taught by the ship. The count
        // reaches the manager only if it was carried over.
        at.Field[Here - 1].getTopPieces()!.TeachGeneral();
        Assert.Equal(1, GeneralManager.Instance.getGeneralById(general)!.getCommandKillNum(pieces_type.pieces_type_mountedUnit));
    }

    /// <summary>
    /// The player knows the second rank of swordsmen, and all ships. That serves only his own soldiers, and a troop that can rise no further gets the best transport.
    /// </summary>
    [Theory]
    [InlineData(Hastati, User, false, 5902)]
    [InlineData(Hastati, Ally, false, 5901)]
    [InlineData(Hastati, Enemy, false, 5901)]
    [InlineData(Legionaries, User, false, 5902)]
    [InlineData(Legionaries, User, true, 5903)]
    public void Discoveries_build_better_transports_for_whoever_made_them(int kind, int player, bool isTroop, int transport)
    {
        using var game = new Headless();
        GameLoader.initData();
        const int secondSwordsmen = 14;
        // With all the quinquereme sciences known, ships set no limit, and the result depends on
        // the soldiers. Hastati get 5902 for the player, who knows the second rank, and 5901 for
        // others. Legionaries get 5902, but 5903 as a special troop.
        foreach (var (id, science) in GameConfigData.mScienceData)
            if (id == secondSwordsmen || science.m_piecesType == pieces_type.pieces_type_quinquereme) ScienceManager.addScience(id);
        using var coast = new Battlefield(on: game.World);
        coast.SetGround(4004, Sea);
        coast.SetGround(4005, Sea);
        // -1 stands for soldiers who are no special troop.
        var troop = isTroop ? SpecialTroopManager.Instance.addSpecialTroop(kind).m_idx : -1;

        var soldiers = PiecesLogic.createByPiecesData(kind, 1, player, coast[4004], coast.Board, troop)!;
        Assert.Equal(transport, PiecesExtendSeaLandChange.changeToNavyOrLand(soldiers)?.PiecesIdx);

        // The level has put them on the water.
        coast[4005].mTile.addPieceData(new() { mPiecesIdx = kind, mPlayerId = player, m_troopId = troop, m_guid = 99 });
        // Pieces from level data take another path than the direct call above. They must get the
        // same transport and still remember their land kind.
        coast[4005].initPieces();
        Assert.Equal((transport, kind), (coast[4005].getTopPieces()!.PiecesIdx, coast[4005].getTopPieces()!.mPiecesData.mLandPiecesIdx));
    }

    [Fact]
    public void A_ship_that_carries_nobody_stays_a_ship()
    {
        // Placed directly as a ship, it has no land kind to return to, so it must remain the same
        // object on land.
        var ship = field.Place(Ship, Enemy, 4005);
        Go(ship, 4006);
        Assert.Equal(ship, field[4006].getTopPieces());
    }

    [Fact]
    public void Nobody_is_shown_targets_from_a_tile_on_which_he_would_change()
    {
        field.Place(Sword, User, 4006);
        var unit = field.Place(Sword, Enemy, 4003);
        // Both 3005 and 4005 touch the enemy on 4006, and only the ground differs. The second call
        // must also empty the list that the first one filled.
        unit.getAttackAbleListAtOtherTile(field[3005], true);
        Assert.Equal([field[4006]], unit.attackAbleTile);
        unit.getAttackAbleListAtOtherTile(field[4005], true);
        Assert.Empty(unit.attackAbleTile);
    }
}
