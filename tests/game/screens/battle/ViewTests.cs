using System.Numerics;

namespace Game.Tests.Screens;

/// <summary>Where the camera goes in a battle, and why.</summary>
[Collection(Worlds.Name)]
public sealed class ViewTests : IDisposable
{
    const int Swordsmen = 1021, Enemies = 2;

    /// <summary>How much of the screen's lower and upper edge is covered.</summary>
    const float Below = 132, Above = 56;

    readonly OpenBattle battle = new();

    public ViewTests()
    {
        battle.Game.Run(0.6f);
        // The scripts of the level move the camera, too, so they are switched off.
        foreach (var script in Board.mBoardData.mGameEvents) script.IsTrigger = true;
    }

    public void Dispose() => battle.Dispose();

    BoardLogic Board => battle.Board;

    static MianCamera Camera => MianCamera.Main!;

    PiecesLogic Guard => Board.mDicBoard[5008].getTopPieces()!;

    PiecesLogic EnemyAt(int tile)
    {
        var enemy = Board.BuildPieces(Swordsmen, Enemies, Enemies, Board.mDicBoard[tile], -1)!;
        enemy.show();
        return enemy;
    }

    float HeightOf(PiecesLogic unit) => battle.OnScreen(unit.mBoardTileLogic!).Y;

    /// <summary>Moves the map until the unit is at this height on the screen.</summary>
    void Put(PiecesLogic unit, float height)
    {
        for (var step = 0; step < 400 && Math.Abs(HeightOf(unit) - height) > 12; step++) Camera.Place.Position += new Vector3(0, 0, HeightOf(unit) < height ? -0.05f : 0.05f);
    }

    void LookAway(PiecesLogic unit) =>
        Camera.setCameraPos(Board.mDicBoard.Values.MaxBy(tile => Board.getDistanceByTile(tile.mTile, unit.mBoardTileLogic!.mTile))!.Place.Position);

    void AssertIsFree(PiecesLogic unit)
    {
        Assert.InRange(battle.OnScreen(unit.mBoardTileLogic!).X, 40, 1240);
        Assert.InRange(HeightOf(unit), Below, 720 - Above);
    }

    /// <summary>
    /// Enemies whom the unit could strike are shown below the upper bar, and stay there. The key for the next unit moves the map only if
    /// that unit is not fully visible.
    /// </summary>
    [Theory]
    [InlineData(690)]
    [InlineData(60)]
    public void A_click_never_moves_the_map_and_the_next_unit_only_as_far_as_needed(int height)
    {
        var (unit, enemy) = (Guard, EnemyAt(5009));
        Put(enemy, height);
        var view = Camera.Place.Position;
        Board.keySelectByTouch(unit.mBoardTileLogic!);
        battle.Game.Run(0.6f);
        Assert.Contains(enemy.mBoardTileLogic!, unit.MarkedTargets);
        Assert.Equal(view, Camera.Place.Position);

        Board.View.GoTo(unit);
        battle.Game.Run(0.6f);
        Assert.InRange(HeightOf(enemy), Below + 30, 720 - Above - 30);
        view = Camera.Place.Position;
        Board.View.GoTo(unit);
        battle.Game.Run(0.6f);
        Assert.Equal(view, Camera.Place.Position);
    }

    /// <summary>
    /// The builder and all places for his building lie under the lower bar. The map shows one of them as soon as the player has to choose. It goes back when he
    /// calls the building off, and stays when he has built.
    /// </summary>
    [Fact]
    public void Who_has_to_choose_a_place_sees_one()
    {
        const int principes = 1002, barricade = 801;
        var builder = Board.BuildPieces(principes, 1, Board.getUserPlayerId(), Board.mDicBoard[5009], -1)!;
        builder.IsMoved = builder.IsAttacked = false;
        Board.setCurSelectTile(builder.mBoardTileLogic, false);
        Put(builder, 20);
        var left = Camera.Place.Position;
        foreach (var isBuilt in (bool[])[false, true])
        {
            Board.showBuildTileByMovePieces(barricade);
            Assert.DoesNotContain(builder.AwaitedTiles, Sees);
            battle.Game.Run(0.7f);
            var place = builder.AwaitedTiles.First(Sees);
            var shown = Camera.Place.Position;
            if (isBuilt) battle.Tap(place);
            else battle.Press(Key.Escape);
            battle.Game.Run(0.7f);
            Assert.Equal((isBuilt, 0), (place.getTopPieces()?.isBuildPiece() == true, MathF.Round(Vector3.Distance(isBuilt ? shown : left, Camera.Place.Position), 3)));
        }

        bool Sees(BoardTileLogic tile) => Board.View.IsWhole(tile.Place.Position);
    }

    /// <summary>Nothing can be done in the picture that the player has left, and the others show him what they do. He finds it again all the same.</summary>
    [Fact]
    public void A_turn_begins_where_the_player_left_the_picture()
    {
        EnemyAt(5009);
        LookAway(Guard);
        var left = Camera.Place.Position;
        Board.setNextPlayerTurn();
        battle.Game.Run(0.1f);
        Camera.Visit(Guard.Object);
        battle.Game.RunUntil(() => Board.RoundCount == 2 && Board.isTouchEnable);
        // Each system has sines of its own, so the last digit may differ.
        Assert.InRange(Vector3.Distance(left, Camera.Place.Position), 0, 1e-4f);
        Assert.False(Camera.IsFlying);
    }

    /// <summary>The player leaves a battle and continues it later. What he has looked at in the others' turns is forgotten.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_saved_battle_keeps_the_picture(bool isOthersTurn)
    {
        EnemyAt(5009);
        Board.setNextPlayerTurn();
        battle.Game.RunUntil(() => Board.RoundCount == 2 && Board.isTouchEnable);
        Camera.setCameraPos(Guard.Place.Position + new Vector3(0.7f, 0, 0.3f));
        battle.Game.Wheel(new(640, 400), 1);
        var (left, zoom) = (Camera.Place.Position, Camera.selfCamera!.FieldOfView);
        if (isOthersTurn)
        {
            Board.setNextPlayerTurn();
            battle.Game.Drag(new(600, 400), new(500, 350));
            Assert.True(Board.IsComputersTurn && left != Camera.Place.Position);
        }
        Battles.Leave();
        battle.Game.Run(1);
        Battles.Open(battle.Game.World, BattleStart.On("Level_101") with { GoesOn = true });
        battle.Game.UntilYourTurn();
        Assert.Equal((0, zoom), (Vector3.Distance(left, Camera.Place.Position), Camera.selfCamera!.FieldOfView));
    }

    /// <summary>
    /// A click in a flight could only meet something else than the player meant. It ends the flight, and the rest of a quick series does nothing, either.
    /// </summary>
    [Fact]
    public void A_click_in_a_flight_only_ends_it()
    {
        LookAway(Guard);
        var flight = Camera.CameraMove(Guard.Object)!;
        battle.Game.Run(0.1f);
        battle.Game.Click(new Vector2(640, 400));
        var there = Camera.Place.Position;
        Assert.False(flight.Running);
        var guard = battle.OnScreen(Guard.mBoardTileLogic!);
        battle.Game.Click(new Vector2(640, 400), isHasty: true);
        battle.Game.Run(0.5f);
        Assert.Equal((there, null), (Camera.Place.Position, Board.CurSelectedTile));
        battle.Game.Click(guard);
        Assert.Equal(Guard.mBoardTileLogic, Board.CurSelectedTile);
    }

    /// <summary>However far the player moves the map, it never leaves the screen.</summary>
    [Theory]
    [InlineData(99, 0)]
    [InlineData(-99, 0)]
    [InlineData(0, 99)]
    [InlineData(0, -99)]
    public void The_map_stays_on_the_screen(float x, float z)
    {
        Camera.setCameraPos(new(x, 0, z));
        Assert.Contains(Board.mDicBoard.Values, tile => Board.View.IsWhole(tile.Place.Position));
    }

    /// <summary>The hand is so quick, or the game so slow, that the pointer moves and lets go within one frame.</summary>
    [Fact]
    public void A_quick_drag_moves_the_map_and_chooses_nobody()
    {
        var (start, guard) = (Camera.Place.Position, battle.OnScreen(Guard.mBoardTileLogic!));
        battle.Game.Drag(guard, guard + new Vector2(150, 60), frames: 0);
        Assert.NotEqual(start, Camera.Place.Position);
        Assert.Null(Board.CurSelectedTile);
    }

    /// <summary>The best place beside the enemy has gone under a bar. The unit takes one that the player sees.</summary>
    [Fact]
    public void A_unit_strikes_from_a_place_in_sight()
    {
        var rider = battle.Mine.MaxBy(static unit => unit.getMoveDistance())!;
        Board.keySelectByTouch(rider.mBoardTileLogic!);
        var open = rider.moveAblePath.FindAll(tile => !rider.mBoardTileLogic!.Around.Contains(tile)).MaxBy(tile => tile.Around.Count(beside => beside != null && rider.moveAblePath.Contains(beside)))!;
        var enemy = EnemyAt(open.mTile.mIdx);
        Camera.setCameraPos(enemy.Place.Position);
        Board.reselectCurrentTile();
        var best = rider.PlaceToStrike(open)!;
        var isInFront = rider.moveAblePath.Exists(tile => open.Around.Contains(tile) && tile.Place.Position.Z > best.Place.Position.Z + 0.1f);
        for (var step = 0; step < 200 && Board.View.IsWhole(best.Place.Position); step++) Camera.Place.Position += new Vector3(0, 0, isInFront ? 0.05f : -0.05f);
        Assert.True(Board.View.IsWhole(rider.PlaceToStrike(open)!.Place.Position));
    }

    /// <summary>The player drags the map while it flies: what the game shows him stops there, and a flight of his own arrives first.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_moves_the_map_has_it(bool isShown)
    {
        LookAway(Guard);
        var start = Camera.Place.Position;
        if (isShown) Camera.Visit(Guard.Object);
        else Camera.CameraMove(Guard.Object);
        battle.Game.Run(0.1f);
        var way = Vector3.Distance(start, Camera.Place.Position);
        battle.Game.Wheel(new(640, 400), 0.1f);
        battle.Game.Run(1);
        Assert.Equal(!isShown, Vector3.Distance(start, Camera.Place.Position) > way + 1);
        Assert.Null(Camera.GoHome());
    }

    /// <summary>
    /// The eye of an objective shows more than the player can have by himself. Whoever zooms out there sees no less. Whoever turns to a unit has the widest picture that is
    /// his own, and the unit in it.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_picture_that_is_too_wide_is_only_for_looking(bool isClicked)
    {
        const float farthest = 77, wide = 93;
        var lens = Camera.selfCamera!;
        Camera.Show(() => lens.FieldOfView = wide);
        battle.Game.Run(1);
        battle.Game.Wheel(new(640, 400), -1);
        Assert.Equal(wide, lens.FieldOfView);
        var before = battle.OnScreen(Guard.mBoardTileLogic!);
        if (isClicked) battle.Game.Click(before);
        else battle.Press(Key.Tab);
        // A quick hand orders the unit on at once. A click during a flight would be lost.
        battle.Game.Run(isClicked ? 0.25f : 1);
        var unit = Board.CurSelectedTile!.Chosen!;
        Assert.Equal((farthest, true), (lens.FieldOfView, Board.View.IsWhole(unit.Place.Position)));
        if (isClicked) Assert.InRange(Vector2.Distance(before, battle.OnScreen(Guard.mBoardTileLogic!)), 0, 1);
    }

    /// <summary>
    /// A script moves the camera, even while the camera is already on its way. Afterwards the camera goes to where it would have arrived.
    /// </summary>
    [Fact]
    public void A_script_brings_the_view_back()
    {
        var (near, far) = (Board.mDicBoard[5008].Object, Board.mDicBoard.Values.MaxBy(static tile => tile.Place.Position.X)!.Object);
        Camera.CameraMove(near);
        battle.Game.Run(1);
        var view = Camera.Place.Position;
        LookAway(Guard);
        Camera.CameraMove(near);
        battle.Game.Run(0.1f);
        Camera.Visit(far);
        battle.Game.Run(1);
        Assert.NotEqual(view, Camera.Place.Position);
        Camera.GoHome();
        battle.Game.Run(1);
        Assert.Equal(0, Vector3.Distance(view, Camera.Place.Position), 0.001f);
    }

    /// <summary>
    /// The picture flies back after a scene, in the player's turn or just before it. He clicks where his unit will be, and chooses it. Where the chosen unit could
    /// march, a click only ends the flight.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(false, 0.3f)]
    [InlineData(true, 0)]
    [InlineData(true, 0.3f)]
    public void A_click_on_the_way_home_chooses_and_orders_nothing(bool isBeforeTurn, float after)
    {
        var next = battle.Mine.First(unit => unit != Guard);
        var far = Board.mDicBoard.Values.MaxBy(tile => Vector3.Distance(tile.Place.Position, next.Place.Position))!;
        Camera.CameraMove(next.Object);
        battle.Game.Run(1);
        if (isBeforeTurn) Board.setNextPlayerTurn();
        ClickOnTheWay(battle.OnScreen(next.mBoardTileLogic!));
        Assert.Equal(next.mBoardTileLogic, Board.CurSelectedTile);
        if (isBeforeTurn) return;
        ClickOnTheWay(battle.OnScreen(next.moveAblePath.First(tile => Board.getDistanceByTile(tile.mTile, next.mBoardTileLogic!.mTile) == 1)));
        Assert.Equal((next.mBoardTileLogic, pieces_state.selected), (Board.CurSelectedTile, next.State));

        void ClickOnTheWay(Vector2 point)
        {
            Camera.Visit(far.Object);
            if (!isBeforeTurn) battle.Game.Run(1);
            if (!isBeforeTurn) Camera.GoHome();
            battle.Game.RunUntil(() => Camera.IsFlyingHome);
            battle.Game.Run(after);
            battle.Game.Click(point);
            battle.Game.RunUntil(() => Board.isTouchEnable && !Camera.IsFlying);
            battle.Game.Run(0.5f);
        }
    }

    /// <summary>The opening scene of a battle is over, and the picture flies to the player's army for the first time.</summary>
    [Fact]
    public void A_click_on_the_way_to_the_first_turn_chooses()
    {
        var game = battle.Game;
        Battles.Open(game.World, "Level_102");
        game.ListenUntil(static () => MianCamera.Main is { IsFlyingHome: true });
        game.Run(0.1f);
        var unit = battle.Mine[0];
        var goal = Camera.AtHome(() => battle.OnScreen(unit.mBoardTileLogic!));
        Assert.NotEqual(unit, Board.TileAt(goal)?.getTopPieces());
        game.Click(goal);
        game.RunUntil(() => Board.isTouchEnable);
        game.Run(0.2f);
        Assert.Equal(unit, Board.CurSelectedTile?.Chosen);
    }

    /// <summary>The player has skipped the others. What a script shows him as the turn comes back to him is no part of that.</summary>
    [Fact]
    public void A_script_between_the_turns_is_shown_to_whoever_skips_the_others()
    {
        var far = Board.mDicBoard.Values.MaxBy(tile => Board.getDistanceByTile(tile.mTile, Guard.mBoardTileLogic!.mTile))!;
        var look = new GameEventData { m_eventType = GameEvent.GameEventType.GameEventType_MoveCamera };
        look.addValue("targetTileId", far.mTile.mIdx);
        var script = new GameEvent { m_TriggerType = gameEventTrigger_type.gameEventTrigger_type_StandHere, m_eventData = [look] };
        script.addValue("pselect", (byte)GameEventPieceSelect.user);
        script.addValue("tileId", (int[])[Guard.getTileId()]);
        Board.mBoardData.mGameEvents = [script];
        GameEventManager.init(Board);
        Camera.setCameraPos(Guard.Place.Position);
        AILogic.Instance!.m_skipAIEft = true;
        Assert.True(GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_StandHere, unit: Guard, tile: Guard.mBoardTileLogic));
        Board.setPlayerTurn(Board.mBoardData.getPlayerById(Board.getUserPlayerId())!);
        battle.Game.RunUntil(() => Board.View.IsWhole(far.Place.Position), limit: 3);
    }

    /// <summary>
    /// Tab first leads to the units that can strike or capture something now. Each unit comes once before any unit comes again, even if one of them has
    /// finished meanwhile. A unit that the player has chosen himself counts, too.
    /// </summary>
    [Fact]
    public void Tab_leads_to_each_unit_that_can_act()
    {
        var idle = Enumerable.Range(0, Board.Idle.Count).Select(place => Board.getPlayerUnControlPiece(place)!).ToArray();
        var fighter = idle[^1];
        EnemyAt(fighter.mBoardTileLogic!.Around.First(static tile => tile is { PiecesCount: 0 } && !tile.IsSea())!.mTile.mIdx);
        Camera.setCameraPos(fighter.Place.Position);
        var first = idle.First(unit => unit != fighter);
        Board.keySelectByTouch(first.mBoardTileLogic!);
        var able = idle.Where(unit => unit != first && unit.CouldStrikeOrCapture).ToHashSet();
        Assert.Contains(fighter, able);
        var shown = new List<PiecesLogic?> { first };
        foreach (var _ in idle.Skip(1))
        {
            battle.Press(Key.Tab);
            shown.Add(Board.CurSelectedTile!.getTopPieces());
            if (shown.Count % 2 == 1) Board.setCurSelectedTileStandby();
        }
        Assert.Equal(idle.ToHashSet(), shown.ToHashSet()!);
        Assert.Equal(able, shown.Skip(1).Take(able.Count).ToHashSet()!);
        battle.Press(Key.Tab);
        Assert.NotEqual(shown[^1], Board.CurSelectedTile!.getTopPieces());
    }
}
