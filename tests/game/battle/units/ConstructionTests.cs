/*
 * Follows a building site from the order to build until it is finished, abandoned or captured, and
 * checks what its builder may do meanwhile. Begin lets Sword units build towers, pays for one and
 * returns the builder on 4004 with the site on 4005. The work goes forward when newTurnStart is
 * called on the site, not on the builder, so the tests call it for each of them separately. The
 * tables changed here are shared, which is why the class is in the same collection as the other
 * battle tests.
 */
using vorn;
using vorn.Common;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle.Units;

/// <summary>How a unit builds a tower, which takes three rounds.</summary>
[Collection(Worlds.Name)]
public sealed class ConstructionTests : IDisposable
{
    readonly Battlefield field = new();

    public void Dispose() => field.Dispose();

    /// <summary>
    /// A round adds 50 points and so does one helper, and the tower is finished at 150. Alone that
    /// takes 3 rounds; with help it is 50 + 2 * 50, so 2 rounds are enough.
    /// </summary>
    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 2)]
    public void A_site_grows_each_round_and_keeps_its_builder_busy(bool helped, int rounds)
    {
        var (builder, site) = Begin();
        Assert.Equal((0, true, 0, 20), (site.getCurHp(), builder.IsConstructing, builder.getMoveDistance(), field.Board.getMaterialNum(materials.materials_qian)));
        Assert.False(builder.canBattleAble() || site.CanAnswer(builder));
        if (helped)
        {
            var helper = field.Place(Sword, User, 5004);
            Assert.Equal([site.mBoardTileLogic!], helper.getHelpBuildTiles());
            // An enemy right beside the site is offered nothing to help with.
            Assert.Empty(field.Place(Sword, Enemy, site.getTileId() + 1).getHelpBuildTiles());
            helper.excuteBuildHelp(site);
            // Helping uses up the helper's move but does not count as his attack.
            Assert.Equal((50, true, false), (site.getCurHp(), helper.IsMoved, helper.IsAttacked));
        }
        for (var round = 1; round <= rounds; round++)
        {
            // Checked before each round, so a site that is finished too early fails here and not
            // only at the end.
            Assert.True(site.IsConstructing);
            site.newTurnStart(User, true);
        }
        Assert.Equal((150, false, false, false), (site.getCurHp(), site.IsAttacked, site.IsConstructing, builder.IsConstructing));
        builder.newTurnStart(User, true);
        Assert.Equal(60, builder.getMoveDistance());
    }

    [Fact]
    public void A_site_without_builder_stays_as_far_as_it_came()
    {
        var (builder, site) = Begin();
        site.newTurnStart(User, true);
        builder.piecesDie(null);
        // The first round brought 50 points. Without the builder this one adds nothing, and the
        // site no longer counts as under construction.
        site.newTurnStart(User, true);
        Assert.Equal((50, false), (site.getCurHp(), site.IsConstructing));
    }

    /// <summary>
    /// A tower costs 80, so one coin less offers no place at all.
    /// </summary>
    [Theory]
    [InlineData(79, 0)]
    [InlineData(80, 6)]
    public void Nobody_builds_on_credit(int funds, int places)
    {
        Change(Sword, row => row with { m_productedIdx = [Tower], mFunction = Functions(Pfunction.Pfunction_move, Pfunction.Pfunction_build) });
        field.Board.addMaterial(materials.materials_qian, funds);
        var builder = field.Place(Sword, User, 4004);
        builder.selected(field[4004], false);
        Assert.Equal(places, builder.getCanBuildBoardNum());
        // The order is given even when no place was offered, so buildDuilding itself has to refuse
        // it.
        builder.buildDuilding(field[4005], Tower);
        Assert.Equal(places > 0, builder.IsConstructing);
    }

    /// <summary>A building site has no strength yet, so an enemy who reaches it captures it.</summary>
    [Fact]
    public void A_captured_site_frees_its_builder()
    {
        var (builder, site) = Begin();
        site.occupied(field.Place(Sword, Enemy, 3005));
        Assert.Equal((Enemy, false, false), (site.PlayerId, site.IsConstructing, builder.IsConstructing));
    }

    /// <summary>The first turn after loading a saved battle does not bring building forward, but it makes all other units ready to act.</summary>
    [Fact]
    public void A_busy_builder_begins_nothing_else_after_loading()
    {
        var (builder, _) = Begin();
        // With the 20 left over this makes 120, enough for another tower. The refusal below can
        // then come only from the work in hand, not from a lack of money.
        field.Board.addMaterial(materials.materials_qian, 100);
        builder.newTurnStart(User, canAddRes: false);
        builder.selected(builder.mBoardTileLogic!, false);
        Assert.Equal(0, builder.getCanBuildBoardNum());
        builder.buildDuilding(field[4003], Tower);
        Assert.Equal((0, 120), (field[4003].PiecesCount, field.Board.getMaterialNum(materials.materials_qian)));
    }

    /// <summary>
    /// The mark below a free unit helps the player to find it. It comes back when a building is finished, also in a battle that was saved
    /// during the work.
    /// </summary>
    [Fact]
    public void A_builder_who_has_finished_is_marked_as_free()
    {
        using var game = new Headless();
        using var saved = new Battlefield(skipEffects: false, on: game.World);
        Change(Sword, static row => row with { mPrefabPath = "troop" });
        var record = new PiecesData { m_guid = 7, mPiecesIdx = Sword, mPlayerId = User, mCampId = 1, m_isMoved = true, m_isAttacked = true };
        // The record makes the unit a builder at work without any call of buildDuilding, as after
        // loading.
        record.createBuildData(new() { m_guid = 8, mPiecesIdx = Tower });
        var builder = PiecesLogic.createByPiecesData(record, saved[4004], saved.Board)!;
        builder.newTurnStart(User, true);
        // The new turn alone does not bring the mark, because the unit is still building. It
        // appears only at the turn after clearBuildState.
        Assert.Null(builder.m_moveflag);
        builder.clearBuildState();
        builder.newTurnStart(User, true);
        Assert.True(builder.m_moveflag is { Active: true });
    }

    (PiecesLogic Builder, PiecesLogic Site) Begin()
    {
        // Both functions are given together with the product, since the unit must be able to move
        // and to build. The 100 coins pay the price of 80 and leave 20.
        Change(Sword, row => row with { m_productedIdx = [Tower], mFunction = Functions(Pfunction.Pfunction_move, Pfunction.Pfunction_build) });
        field.Board.addMaterial(materials.materials_qian, 100);
        var builder = field.Place(Sword, User, 4004);
        builder.buildDuilding(field[4005], Tower);
        return (builder, field[4005].getTopPieces()!);
    }
}
