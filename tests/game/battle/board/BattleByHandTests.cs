using System.Numerics;

namespace Game.Tests.Battle;

/// <summary>A battle as the player plays it: with pointer and keys, on the first level.</summary>
[Collection(Worlds.Name)]
public sealed class BattleByHandTests : IDisposable
{
    /// <summary>The number of the user, and tiles of the first level: the unit before the bridge, the road behind it, and the far bank.</summary>
    const int User = 1, Guard = 5008, BehindOthers = 5005, TwoStepsAway = 5010;

    readonly Headless game = new();

    /// <summary>Opens the first level, with the key that leads through its introduction.</summary>
    public BattleByHandTests()
    {
        GameLoader.initData();
        Battles.Enter(BattleStart.Of(game_ChapterState.game_ChapterOne, 0) with { Teaches = false });
        for (var i = 0; i < 3000 && game.World.Scene != Battles.Scene; i++) game.Press(Key.Enter);
        game.UntilYourTurn();
        game.Run(0.2f);
    }

    BoardLogic Board => game.World.Find<BoardLogic>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheFirstTapShowsTheWayAndTheSecondWalksIt()
    {
        var unit = Board.mDicBoard[Guard].getTopPieces()!;
        var idle = Board.Idle.Count;
        Tap(Guard);
        Tap(TwoStepsAway);
        Assert.Equal((pieces_state.decisionMove, Guard), (unit.State, unit.getTileId()));

        Tap(TwoStepsAway);
        game.RunUntil(() => unit.State != pieces_state.move);
        Assert.Equal((TwoStepsAway, Board.mDicBoard[TwoStepsAway], idle - 1), (unit.getTileId(), Board.CurSelectedTile, Board.Idle.Count));
    }

    /// <summary>When a unit is chosen, the enemies in its reach are marked. One tap on such an enemy brings the unit there and strikes.</summary>
    [Fact]
    public void OneTapGoesAndStrikes()
    {
        const int road = 5011, samnites = 1021;
        var unit = Board.mDicBoard[Guard].getTopPieces()!;
        var target = Board.BuildPieces(samnites, 2, 2, Board.mDicBoard[road], -1)!;
        Tap(Guard);
        Assert.Equal(TapDeed.GoAndAttack, Board.mDicBoard[Guard].DeedOf(Board.mDicBoard[road]));
        Tap(road);
        game.RunUntil(() => Board.isTouchEnable);
        Assert.Equal((true, true), (unit.IsAttacked, target.getCurHp() < target.getMaxHp()));
        Assert.Equal(1, Board.getDistanceByTile(unit.mBoardTileLogic!.mTile, Board.mDicBoard[road].mTile));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void NorWaitBeforeHeChoosesAnotherUnit(bool hasActed, bool pressesTabFirst)
    {
        var next = Board.getPlayerUnControlPiece(Board.getPlayerUnControlPiece(0)!.getTileId() == Guard ? 1 : 0)!;
        if (hasActed)
        {
            next.IsMoved = next.IsAttacked = true;
            Board.removeFromUnUsedPieces(next);
        }
        Tap(Guard);
        Tap(TwoStepsAway);
        Tap(TwoStepsAway);
        game.Run(0.1f);
        if (pressesTabFirst) game.Press(Key.Tab);
        Tap(next.getTileId());
        game.Frame();
        Assert.Equal((true, next.mBoardTileLogic), (Board.isTouchEnable, Board.CurSelectedTile));
    }

    /// <summary>The player presses Tab while his unit still walks. The key counts as soon as the unit has arrived.</summary>
    [Fact]
    public void TabIsNotLostOnTheWalk()
    {
        Tap(Guard);
        Tap(TwoStepsAway);
        Tap(TwoStepsAway);
        game.Run(0.1f);
        game.Press(Key.Tab);
        game.RunUntil(() => Board.isTouchEnable);
        game.Run(0.1f);
        Assert.True(Board.CurSelectedTile != Board.mDicBoard[TwoStepsAway] && Board.CurSelectedTile!.getTopPieces()!.PlayerId == User);
    }

    /// <summary>While a unit walks, Space or a tap on the ground ends the animation at once. The tap does nothing else.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnImpatientPlayerNeedNotWatchTheWalk(bool taps)
    {
        var unit = Board.mDicBoard[Guard].getTopPieces()!;
        Tap(Guard);
        Tap(TwoStepsAway);
        Tap(TwoStepsAway);
        game.Run(0.1f);
        Assert.Equal(pieces_state.move, unit.State);
        if (taps) Tap(BehindOthers);
        else game.Press(Key.Space);
        Assert.Equal((pieces_state.selected, Board.mDicBoard[TwoStepsAway], true), (unit.State, Board.CurSelectedTile, Board.isTouchEnable));
        Assert.InRange(Vector3.Distance(unit.Place.Position, Board.mDicBoard[TwoStepsAway].Place.Position), 0, 0.1f);
    }

    /// <summary>Space ends a fight at once. The second click of a double click on the enemy does not.</summary>
    [Fact]
    public void NorTheFight()
    {
        const int bridge = 5009, samnites = 1021;
        var unit = Board.mDicBoard[Guard].getTopPieces()!;
        var target = Board.BuildPieces(samnites, 2, 2, Board.mDicBoard[bridge], -1)!;
        Tap(Guard);
        Tap(bridge);
        game.Run(0.1f);
        game.Click(OnScreen(bridge), isHasty: true);
        Assert.Equal((false, target.getMaxHp()), (Board.isTouchEnable, target.getCurHp()));
        game.Press(Key.Space);
        Assert.True(Board.isTouchEnable && target.getCurHp() < target.getMaxHp() && unit.getCurHp() < unit.getMaxHp());
    }

    /// <summary>A script speaks of the enemy who falls. The player sees him fall first: the blow was his.</summary>
    [Fact]
    public void NobodySpeaksBeforeTheEnemyHasFallen()
    {
        const int bridge = 5009, samnites = 1021;
        var script = new GameEvent { m_TriggerType = gameEventTrigger_type.gameEventTrigger_type_PiecesDie, m_eventData = [new() { m_eventType = GameEvent.GameEventType.GameEventType_Cinema }] };
        script.addValue("pselect", (byte)GameEventPieceSelect.enemy);
        script.addValue("triggerType", 1);
        script.m_eventData[0].addValue("cinemaIdx", GameConfigData.mCiname.Keys.First(Board.mBoardData.CanTell));
        Board.mBoardData.mGameEvents = [script];
        GameEventManager.init(Board);
        Board.BuildPieces(samnites, 2, 2, Board.mDicBoard[bridge], -1)!.setHp(1);
        Tap(Guard);
        Tap(bridge);
        game.RunUntil(static () => UIManager.getCurActiveDialog() is CinemaView);
        Assert.InRange(game.World.Clock.Time, Board.mDicBoard[bridge].FallEnds, double.MaxValue);
    }

    /// <summary>The player presses the mouse button while a fight is still shown, and lets it go when the fight is over.</summary>
    [Fact]
    public void ATapThatOutlastsTheFightIsNotLost()
    {
        const int bridge = 5009, samnites = 1021;
        var next = Board.getPlayerUnControlPiece(Board.getPlayerUnControlPiece(0)!.getTileId() == Guard ? 1 : 0)!;
        Board.BuildPieces(samnites, 2, 2, Board.mDicBoard[bridge], -1);
        Tap(Guard);
        Tap(bridge);
        game.Run(0.1f);
        Assert.False(Board.isTouchEnable);
        game.Drag(OnScreen(next.getTileId()), OnScreen(next.getTileId()), frames: 0, held: 3);
        Assert.Equal((true, next.mBoardTileLogic), (Board.isTouchEnable, Board.CurSelectedTile));
    }

    /// <summary>
    /// A click while something else is shown chooses whoever lay there, even if the picture moves meanwhile. It is no order: a unit that could still march there must
    /// not set out.
    /// </summary>
    [Fact]
    public void ALateClickOnATownIsNoOrder()
    {
        var town = Board.mDicBoard.Values.First(static tile => tile.getTopPieces() is { PlayerId: User } top && top.isBuildPiece());
        var unit = Board.BuildPieces(1001, 1, User, town.Around.First(static tile => tile is { PiecesCount: 0 } && !tile.IsSea())!, -1)!;
        unit.IsMoved = unit.IsAttacked = false;
        Board.setCurSelectTile(unit.mBoardTileLogic, false);
        Assert.Equal(TapDeed.Aim, unit.mBoardTileLogic!.DeedOf(town));
        Board.setTouchFuntion(false);
        Tap(town.mTile.mIdx);
        MianCamera.Main!.Place.Position += new Vector3(3, 0, 0);
        Board.setTouchFuntion(true);
        game.Frame();
        Assert.Equal((town, pieces_state.free), (Board.CurSelectedTile, unit.State));
    }

    /// <summary>A step back towards the town shows nothing new. A step to the bridge clears fog, so it cannot be taken back.</summary>
    [Theory]
    [InlineData(BehindOthers, Guard)]
    [InlineData(TwoStepsAway, TwoStepsAway)]
    public void AMoveCanBeTakenBackUnlessItShowedSomethingNew(int to, int end)
    {
        var unit = Board.mDicBoard[Guard].getTopPieces()!;
        Tap(Guard);
        Tap(to);
        Tap(to);
        game.RunUntil(() => unit.State != pieces_state.move && Board.isTouchEnable);
        game.Frame();
        Assert.Equal(end == Guard, Board.mGameUI!.Object.Find("Canvas/Panel/turn/btn_undo")!.Active);
        game.Press(Key.Escape);
        Assert.Equal((null, to), (Board.CurSelectedTile, unit.getTileId()));
        game.Press(Key.Z, control: true);
        // The unit is chosen before its figure is back, or the objectives would come up in the bar for a moment.
        Assert.Equal(end == Guard ? Guard : null, Board.CurSelectedTile?.mTile.mIdx);
        game.RunUntil(() => Board.isTouchEnable);
        Assert.Equal((end, end != Guard), (unit.getTileId(), unit.IsMoved));
        // If there is no move to take back, or no longer, a message after the key and the hint on the grey arrow say why.
        game.Press(Key.Z, control: true);
        var why = Msg.getMsgByKey(end == Guard ? "key_undoOnlyLast" : "key_kept_showedNew");
        Assert.Contains(game.World.FindAll<Text>(), text => text.Content == why);
        Assert.Equal(why, Board.mGameUI.Object.Get<HoverHint>("Canvas/Panel/turn/tray/undo").m_words);
    }

    [Fact]
    public void AMoveCanBeTakenBackWhileTheUnitStillMoves()
    {
        var unit = Board.mDicBoard[Guard].getTopPieces()!;
        Tap(Guard);
        Tap(BehindOthers);
        Tap(BehindOthers);
        Assert.Equal(pieces_state.move, unit.State);
        game.Press(Key.Z, control: true);
        game.RunUntil(() => Board.isTouchEnable && unit.getTileId() == Guard);
        Assert.False(unit.IsMoved);
    }

    /// <summary>The town's command opens the panel for recruits. The button in it makes the unit and takes its price.</summary>
    [Fact]
    public void ATownRecruits()
    {
        const int romanUnits = 11;
        Board.mBoardData.getPlayerById(User)!.m_productId = romanUnits;
        Board.addMaterial(500, 500, 500);
        var town = Board.mDicBoard.Values.First(tile => tile.getTopPieces() is { } unit && unit.PlayerId == User && unit.canProductAble());
        Board.setCurSelectTile(town, false);
        game.Run(0.5f);
        game.Click(game.World.FindAll<Button>().First(static button => button.Object.FullPath.Contains("PRODUCT")));
        game.Run(0.5f);
        var (money, units) = (Board.getMaterialNum(materials.materials_qian), town.PiecesCount);
        game.Click(game.World.FindAll<Button>().First(static button => button.Name == "btn_recuit"));
        game.Run(0.5f);
        var made = town.getTopPieces()!;
        Assert.Equal((units + 1, money - made.ConfigData.mCoastMoney), (town.PiecesCount, Board.getMaterialNum(materials.materials_qian)));
        Assert.True(made.ConfigData.mCoastMoney > 0 && Board.CurSelectedTile == town);
        Assert.Equal((pieces_state.selected, pieces_state.free), (made.State, town.getPiecesLogic(1)!.State));
    }

    /// <summary>With this setting the player does not watch the moves of the others.</summary>
    [Fact]
    public void WhoSkipsTheOthersMovesHasTheNextTurnAtOnce()
    {
        PlayerData.mIsAutoSkip = true;
        var (round, begun) = (Board.RoundCount, game.World.Clock.RealTime);
        Board.setNextPlayerTurn();
        game.RunUntil(() => Board.RoundCount > round);
        Assert.True(game.World.Clock.RealTime - begun < 0.5);
    }

    /// <summary>
    /// While units are left, Enter asks whether to end the turn, and the answer ends it. Then the computer plays, and the next round
    /// begins.
    /// </summary>
    [Fact]
    public void KeysLeadThroughATurn()
    {
        game.Press(Key.Tab);
        var first = Board.CurSelectedTile;
        game.Press(Key.Tab);
        Assert.True(first != null && Board.CurSelectedTile != first);

        game.Run(0.5f);
        game.Press(Key.Enter);
        game.Run(0.5f);
        Assert.Equal(User, Board.CurRoundPlayerId);
        // Tab says No and goes on to the next unit.
        var asked = Board.CurSelectedTile;
        game.Press(Key.Tab);
        game.Run(0.5f);
        Assert.True(UIManager.getCurActiveDialog() == null && Board.CurSelectedTile != asked);
        game.Press(Key.Enter);
        game.Run(0.5f);
        game.Click(UIManager.getCurActiveDialog()!.Object.GetAllBelow<Button>().First(static button => button.Name == "btnok"));
        game.RunUntil(() => Board.RoundCount == 2);
        game.UntilYourTurn();
        Assert.True(Board.isTouchEnable);
    }

    /// <summary>The camera wants to show the computer's moves, but the player holds it elsewhere.</summary>
    [Fact]
    public void LookingAwayDoesNotHoldUpTheComputer()
    {
        foreach (var tile in Board.mDicBoard.Values) tile.MiWuCount++;
        Board.setNextPlayerTurn();
        game.RunUntil(() =>
        {
            game.Press(Key.Left);
            return Board.RoundCount == 2;
        }, limit: 120);
    }

    /// <summary>
    /// The camera stays at each target of an objective for a moment, even if the target is gone. For a unit that has to go somewhere, it
    /// shows the goal, too.
    /// </summary>
    [Theory]
    [InlineData(GameMianTask.GameMianTask_clearTarget, false)]
    [InlineData(GameMianTask.GameMianTask_movetToDestination, true)]
    public void TheCameraLeadsToEachTargetOfAnObjective(GameMianTask kind, bool hasGoals)
    {
        var units = PieceManager.mInstance!.getPiecesByPlayerId(User).Where(static unit => !unit.isBuildPiece()).Take(2).ToArray();
        var (near, far) = (Board.mDicBoard[Guard], Board.mDicBoard[TwoStepsAway]);
        Board.mBoardData.m_GameTask = [new() { m_taskType = kind, m_objList = hasGoals ? [units[0], null] : [units[0], null, units[1]], m_tileList = hasGoals ? [near, far] : [] }];
        var (begun, ended) = (game.World.Clock.Time, 0.0);
        Board.CameraMoveMainTaskPoint(0, 0, () => ended = game.World.Clock.Time);
        game.RunUntil(() => ended > 0);
        Assert.InRange(ended - begun, 5.4, 5.8);
    }

    [Fact]
    public void TheFogKeepsItsSecrets()
    {
        var hidden = Board.mDicBoard.Values.Where(static tile => tile.isInFog() && tile.getTopPieces() is { } unit && unit.getMoveDistance() > 0).ToArray();
        Assert.NotEmpty(hidden);
        Assert.All(hidden, tile => Assert.True(Board.getPiecesCmdList(tile) == null && !tile.getTopPieces()!.isShow()));
    }

    [Fact]
    public void ADragMovesTheMapAndSelectsNothing()
    {
        var point = OnScreen(Guard);
        var ground = game.World.MainCamera!.ToGround(point)!.Value;
        game.Drag(point, point + new Vector2(-60, 20));

        Assert.Null(Board.CurSelectedTile);
        Assert.InRange(Vector3.Distance(ground, game.World.MainCamera.ToGround(point + new Vector2(-60, 20))!.Value), 0, 0.05f);
    }

    [Fact]
    public void TheWheelZoomsAtThePointer()
    {
        var point = OnScreen(Guard);
        var (before, width) = (game.World.MainCamera!.ToGround(point)!.Value, game.World.MainCamera.FieldOfView);
        game.Wheel(point, 2);

        Assert.True(game.World.MainCamera.FieldOfView < width);
        Assert.InRange(Vector3.Distance(before, game.World.MainCamera.ToGround(point)!.Value), 0, 0.05f);
    }

    /// <summary>While the pause is open, the mouse wheel and the arrow keys work there and not on the map.</summary>
    [Fact]
    public void TheMapStaysStillBehindAPanel()
    {
        game.Press(Key.Escape);
        var (place, width) = (game.World.MainCamera!.Place.Position, game.World.MainCamera.FieldOfView);
        game.Wheel(OnScreen(Guard), 2);
        game.Press(Key.Left);
        Assert.Equal((place, width), (game.World.MainCamera.Place.Position, game.World.MainCamera.FieldOfView));
    }

    /// <summary>The map glides on if the player lets it go while he moves it, but no farther than he has dragged it. If he holds it still first, it stays.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(0.15f, false)]
    public void TheMapGlidesOnWhenItIsThrown(float heldStill, bool glides)
    {
        var (point, start) = (OnScreen(Guard), game.World.MainCamera!.Place.Position);
        game.Drag(point, point - new Vector2(60, 0), frames: 5, heldStill);
        var released = game.World.MainCamera.Place.Position;
        game.Run(0.6f);
        var way = Vector3.Distance(released, game.World.MainCamera.Place.Position);
        Assert.Equal(glides, way > 0.1f);
        Assert.InRange(way, 0, Vector3.Distance(start, released));
    }

    void Tap(int tile) => game.Click(OnScreen(tile));

    Vector2 OnScreen(int tile)
    {
        var place = game.World.MainCamera!.ToScreen(Board.mDicBoard[tile].Place.Position);
        return new(place.X, place.Y);
    }
}
