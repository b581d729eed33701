using System.Numerics;

namespace Game.Tests.Screens;

/// <summary>The signs on the board explain themselves, and say what is true at the moment.</summary>
[Collection(Worlds.Name)]
public sealed class BattleHintTests : IDisposable
{
    const int Hastati = 1001, Principes = 1002, Crew = 4071, Samnites = 1021, Rome = 1, Foe = 2, Guard = 5008, Bridge = 5009;

    readonly OpenBattle battle = new();

    public void Dispose() => battle.Dispose();

    BoardTileLogic this[int tile] => battle.Board.mDicBoard[tile];

    /// <summary>
    /// A unit that has marched keeps the ring below it while an enemy is in its reach, even when it is no longer chosen. It gets the ring
    /// back when an enemy comes near.
    /// </summary>
    [Fact]
    public void The_ring_is_below_everybody_who_may_still_strike()
    {
        var unit = this[Guard].getTopPieces()!;
        unit.IsMoved = true;
        battle.Board.setCurSelectTile(this[Guard], false);
        battle.Press(Key.Escape);
        Assert.Equal((false, false), Shown());

        Place(Samnites, Foe, Bridge);
        var friend = battle.Mine.First(other => other != unit);
        battle.Board.setCurSelectTile(friend.mBoardTileLogic, false);
        var goal = friend.moveAblePath[0];
        battle.Tap(goal);
        battle.Tap(goal);
        battle.Game.RunUntil(() => friend.mBoardTileLogic == goal && battle.Board.isTouchEnable);
        Assert.Equal((true, true), Shown());

        battle.Board.setCurSelectTile(this[Guard], false);
        battle.Press(Key.Escape);
        Assert.Equal((true, true), Shown());

        (bool Ring, bool IsNext) Shown() => (unit.m_moveflag!.Active, battle.Board.isContainsPieces(unit));
    }

    /// <summary>Most engines cannot shoot after a march, so nobody stays marked as a target then.</summary>
    [Fact]
    public void An_engine_that_has_marched_marks_no_targets()
    {
        const int thrower = 4502;
        var engine = Place(thrower, battle.Board.getUserPlayerId(), Bridge);
        engine.IsMoved = engine.IsAttacked = false;
        Place(Samnites, Foe, battle.Board.mDicBoard.Values.First(tile => tile.PiecesCount == 0 && !tile.isInFog() && engine.IsInReach(this[Bridge], tile)).mTile.mIdx);
        battle.Board.setCurSelectTile(this[Bridge], false);
        Assert.NotEmpty(engine.AttackFlag);
        var goal = engine.moveAblePath[0];
        battle.Tap(goal);
        battle.Tap(goal);
        battle.Game.RunUntil(() => engine.mBoardTileLogic == goal && battle.Board.isTouchEnable);
        Assert.Empty(engine.AttackFlag);
    }

    /// <summary>A green frame marks a friend who helps with a blow, and says what he adds to it.</summary>
    [Fact]
    public void A_green_frame_is_explained()
    {
        Place(Samnites, Foe, Bridge);
        var beside = this[Bridge].Around.First(tile => tile?.Around.Contains(this[Guard]) == true)!;
        Place(Hastati, battle.Board.getUserPlayerId(), beside.mTile.mIdx);
        battle.Board.setCurSelectTile(this[Guard], false);
        Assert.Contains(beside, this[Guard].getTopPieces()!.AssistTiles);
        Assert.Contains(Msg.getMsgByKey("key_supports", Msg.getMsgByKey("key_doesDamage", PercentText.Signed(10))), CardOf(beside), StringComparison.Ordinal);
    }

    /// <summary>A unit that builds and its building site say what they are doing. The grey command counts the turns that are left.</summary>
    [Fact]
    public void A_busy_builder_says_until_when()
    {
        const int fieldCamp = 803;
        var builder = Place(Principes, battle.Board.getUserPlayerId(), Bridge);
        builder.IsMoved = builder.IsAttacked = false;
        battle.Board.addMaterial(materials.materials_qian, 500);
        battle.Board.addMaterial(materials.materials_wood, 500);
        var site = this[Bridge].Around.First(static tile => tile is { PiecesCount: 0 })!;
        builder.buildDuilding(site, fieldCamp);
        Assert.Equal((2, 2), (builder.TurnsOfWorkLeft, site.getTopPieces()!.TurnsOfWorkLeft));
        Assert.Contains(Msg.getMsgByKey("key_builds", site.getTopPieces()!.ShownName), CardOf(this[Bridge]), StringComparison.Ordinal);
        battle.Board.setCurSelectTile(this[Bridge], false);
        Assert.Equal("2", battle.Screen.Object.Find("Canvas/Panel/UI_UnderPart")!.Get<Text>("BUILD/img_cd").Content);

        site.getTopPieces()!.addBuildRoundHp();
        Assert.Equal(1, builder.TurnsOfWorkLeft);
    }

    /// <summary>Nothing can be built on water, so the command is grey there and says why.</summary>
    [Fact]
    public void Building_wants_firm_ground()
    {
        const int sea = 18;
        var builder = Place(Principes, battle.Board.getUserPlayerId(), Bridge);
        builder.IsMoved = builder.IsAttacked = false;
        battle.Board.setCurSelectTile(this[Bridge], false);
        Assert.True(Command().Get<Button>()!.Interactable);

        foreach (var next in this[Bridge].Around) next?.mTile.mPieces[^1].mPiecesIdx = sea;
        battle.Board.reselectCurrentTile();
        battle.Game.Run(0.1f);
        Assert.Equal((false, "key_buildNoPlace"), (Command().Get<Button>()!.Interactable, Command().Get<HoverHint>()!.m_msgTextKey));

        SceneObject Command() => battle.Screen.Object.Find("Canvas/Panel/UI_UnderPart/BUILD/Button")!;
    }

    /// <summary>An engine cannot shoot after a march. If the player has only chosen a goal for it, it can still shoot from where it stands.</summary>
    [Fact]
    public void An_engine_with_a_goal_still_shoots_from_where_it_stands()
    {
        var crew = Place(Crew, battle.Board.getUserPlayerId(), Bridge);
        crew.IsMoved = crew.IsAttacked = false;
        var foe = Place(Samnites, Foe, this[Bridge].Around.First(static tile => tile is { PiecesCount: 0 })!.mTile.mIdx);
        // He falls by the shot, so the first click need not ask because of his answer.
        foe.setHp(1);
        battle.Board.setCurSelectTile(this[Bridge], false);
        var goal = crew.moveAblePath[0];
        Assert.Contains(Msg.getMsgByKey("key_noShotAfterMarch"), CardOf(goal), StringComparison.Ordinal);
        battle.Tap(goal);
        Assert.Equal((pieces_state.decisionMove, TapDeed.Attack), (crew.State, this[Bridge].DeedOf(foe.mBoardTileLogic!)));
        battle.Tap(foe.mBoardTileLogic!);
        battle.Game.RunUntil(() => battle.Board.isTouchEnable);
        Assert.Equal((this[Bridge], pieces_state.die), (crew.mBoardTileLogic, foe.State));
    }

    /// <summary>An enemy engine shows the tiles that it can hit. The tiles that it could go to would not tell that.</summary>
    [Fact]
    public void An_enemy_engine_shows_whom_it_shoots()
    {
        const int range = 3;
        Place(Crew, Foe, Bridge);
        CardOf(this[Bridge]);
        HashSet<Vector3> marked = [.. battle.Board.Object.Children.Where(static mark => mark.Active && mark.Name.Contains("enemy_reach")).Select(static mark => mark.Place.Position)];
        Assert.All(battle.Board.mDicBoard.Values.Where(static tile => !tile.isInFog()),
            tile => Assert.Equal(battle.Board.getDistanceByTile(tile.mTile, this[Bridge].mTile) is > 0 and <= range, marked.Contains(tile.Place.Position)));
    }

    PiecesLogic Place(int kind, int player, int tile) => battle.Board.BuildPieces(kind, player == Foe ? Foe : Rome, player, this[tile], -1)!;

    string CardOf(BoardTileLogic tile)
    {
        battle.Game.Point(default);
        battle.Game.Run(0.1f);
        battle.Game.Point(battle.OnScreen(tile));
        battle.Game.Run(0.6f);
        return battle.Words;
    }
}
