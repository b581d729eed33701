using System.Numerics;

namespace Game.Tests.Screens;

/// <summary>The pointer shows what a click would do, and showing changes nothing.</summary>
[Collection(Worlds.Name)]
public sealed class HoverTests : IDisposable
{
    const int Guard = 5008, Bridge = 5009;

    readonly OpenBattle battle = new();

    public void Dispose() => battle.Dispose();

    [Fact]
    public void Looking_at_other_ways_keeps_the_chosen_one()
    {
        var unit = battle.Board.mDicBoard[Guard].getTopPieces()!;
        battle.Board.setCurSelectTile(unit.mBoardTileLogic, false);
        var (goal, other) = (unit.moveAblePath[0], unit.moveAblePath[^1]);
        battle.Tap(goal);
        battle.Game.Point(battle.OnScreen(other));
        battle.Game.Point(battle.OnScreen(goal));
        Assert.Equal((pieces_state.decisionMove, goal), (unit.State, unit.m_aloneMovePath[0]));
        battle.Tap(goal);
        battle.Game.RunUntil(() => unit.mBoardTileLogic == goal && battle.Board.isTouchEnable);
    }

    /// <summary>
    /// The number in a target's bar, and in the line below the board, is the strength that it will lose, also for a blow after a move or by a skill. Luck
    /// is left out.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0)]
    [InlineData(false, 401)]
    public void The_blow_does_what_was_shown(bool afterMove, int skill)
    {
        var unit = battle.Board.mDicBoard[Guard].getTopPieces()!;
        var target = battle.Board.BuildPieces(1021, 2, 2, battle.Board.mDicBoard[Bridge], -1)!;
        target.addDynamicFunction(Pfunction.Pfunction_cannotCriticalStrike);
        target.setHp(target.getMaxHp() - 0.3f);
        var before = MathF.Ceiling(target.getCurHp());
        battle.Board.setCurSelectTile(unit.mBoardTileLogic, false);
        if (afterMove) battle.Tap(unit.moveAblePath.First(tile => battle.Board.getDistanceByTile(tile.mTile, target.mBoardTileLogic!.mTile) == 1));
        if (skill > 0) battle.Screen.UseSkill(unit, GameConfigData.mSkillConfig[skill], 0);
        battle.Game.Point(battle.OnScreen(target.mBoardTileLogic!));
        battle.Game.Frame();
        var shown = target.Display!.Object.Get<WorldText>("forecast/text").Content;
        Assert.Contains(shown, battle.Words.Split('\n'));
        battle.Tap(target.mBoardTileLogic!);
        battle.Game.RunUntil(() => target.getCurHp() < before - 1);
        Assert.Equal(shown, $"-{before - MathF.Ceiling(target.getCurHp())}");
    }

    /// <summary>
    /// The mouse clicks on one side of an enemy, and is on another side before the next frame. The unit strikes from the tile that was shown at the click.
    /// </summary>
    [Fact]
    public void A_hasty_hand_strikes_from_where_it_clicked()
    {
        var board = battle.Board;
        var rider = battle.Mine.MaxBy(static unit => unit.getMoveDistance())!;
        board.setCurSelectTile(rider.mBoardTileLogic, false);
        var place = rider.moveAblePath.FindAll(tile => !rider.mBoardTileLogic!.Around.Contains(tile))
            .MaxBy(tile => tile.Around.Count(beside => beside != null && rider.moveAblePath.Contains(beside)))!;
        board.BuildPieces(1021, 2, 2, place, -1);
        MianCamera.Main!.setCameraPos(place.Place.Position);
        board.reselectCurrentTile();
        var sides = place.Around.OfType<BoardTileLogic>().Select(beside => Vector2.Lerp(battle.OnScreen(place), battle.OnScreen(beside), 0.42f)).DistinctBy(side =>
        {
            battle.Game.Point(side);
            return Ghost();
        }).ToArray();
        battle.Game.Point(sides[0]);
        var shown = Ghost();
        battle.Game.Point(sides[1]);
        battle.Game.Click(sides[0], onTo: sides[1]);
        Assert.Equal((pieces_state.move, shown), (rider.State, rider.mBoardTileLogic!.Place.Position));

        Vector3 Ghost() => board.Object.Children.First(static shown => shown.Name == "ghost").Place.Position;
    }

    /// <summary>The pointer already rests on a unit when the bar comes back after a dialogue.</summary>
    [Fact]
    public void Words_that_were_told_unseen_do_not_cover_each_other()
    {
        var (bar, line) = (battle.Screen.Object.Find("Canvas/Panel")!, battle.Screen.Object.Find("Canvas/Panel/boardWords")!);
        bar.Active = false;
        battle.Game.Point(battle.OnScreen(battle.Board.mDicBoard[Guard]));
        battle.Game.Frame();
        bar.Active = true;
        battle.Game.Frame();
        Assert.True(ScreenArea.Of(line.Find("about")!).Low.X > ScreenArea.Of(line.Find("who")!).High.X);
    }

    /// <summary>
    /// The player has chosen a goal for his unit. Enemies whom it could strike from elsewhere stay marked, and one click on them changes
    /// the goal.
    /// </summary>
    [Fact]
    public void Who_is_out_of_reach_of_the_chosen_goal_can_still_be_struck()
    {
        var unit = battle.Board.mDicBoard[Guard].getTopPieces()!;
        battle.Board.setCurSelectTile(unit.mBoardTileLogic, false);
        var (near, far) = unit.moveAblePath.SelectMany(near => unit.moveAblePath,
            static (near, far) => (near, far)).First(pair => Away(pair.near, pair.far) > 2 && Away(pair.near, unit.mBoardTileLogic!) > 1);
        battle.Board.clearSelected();
        var target = battle.Board.BuildPieces(1021, 2, 2, near, -1)!;
        battle.Board.setCurSelectTile(unit.mBoardTileLogic, false);
        battle.Tap(far);
        Assert.Equal((pieces_state.decisionMove, TapDeed.GoAndAttack), (unit.State, unit.mBoardTileLogic!.DeedOf(near)));
        Assert.Contains(near, unit.MarkedTargets);
        battle.Tap(near);
        battle.Game.RunUntil(() => unit.IsAttacked && battle.Board.isTouchEnable);
        Assert.Equal(1, Away(unit.mBoardTileLogic!, near));

        int Away(BoardTileLogic one, BoardTileLogic other) => battle.Board.getDistanceByTile(one.mTile, other.mTile);
    }

    [Fact]
    public void Who_cannot_strike_a_ship_beside_him_is_told_so()
    {
        const int ship = 5001;
        var (unit, place) = (battle.Board.mDicBoard[Guard].getTopPieces()!, battle.Board.mDicBoard[Bridge]);
        battle.Board.BuildPieces(ship, 2, 2, place, -1);
        battle.Board.setCurSelectTile(unit.mBoardTileLogic, false);
        battle.Game.Point(battle.OnScreen(place));
        battle.Game.Run(0.6f);
        Assert.Contains(Msg.getMsgByKey("key_cannotStrikeShips", unit.ShownName), battle.Words, StringComparison.Ordinal);
    }

    /// <summary>
    /// When the pointer rests on an enemy, the tiles that he can reach are marked, and the units that he can strike. Units that hide in the
    /// fog leave no gap there.
    /// </summary>
    [Fact]
    public void An_enemy_under_the_pointer_shows_how_far_he_gets_and_strikes()
    {
        var place = battle.Board.mDicBoard[Bridge];
        battle.Board.BuildPieces(1021, 2, 2, place, -1);
        battle.Game.Point(battle.OnScreen(place));
        battle.Game.Run(0.1f);
        Assert.Empty(Marks());
        battle.Game.Run(0.6f);
        Assert.Contains(Marks(), mark => mark.Place.Position == battle.Board.mDicBoard[Guard].Place.Position);
        Assert.All(Marks(), mark => Assert.Contains(battle.Board.mDicBoard.Values, tile => tile.Place.Position == mark.Place.Position && !tile.isInFog()));
        battle.Game.Point(battle.OnScreen(battle.Board.mDicBoard[Guard]));
        battle.Game.Run(0.6f);
        Assert.Empty(Marks());

        List<SceneObject> Marks() => [.. battle.Board.Object.Children.Where(static mark => mark.Active && mark.Name.Contains("enemy_reach"))];
    }

    /// <summary>
    /// A click on an enemy whom the chosen unit cannot strike says why, and the unit stays chosen. The second click chooses the enemy, unless it is part of a
    /// double click.
    /// </summary>
    [Theory]
    [InlineData(false, "key_outOfReach")]
    [InlineData(true, "key_noBlowLeft")]
    public void Who_cannot_be_struck_is_chosen_by_a_second_click(bool hasFought, string reason)
    {
        var guard = battle.Board.mDicBoard[Guard];
        var far = battle.Board.mDicBoard[Bridge].Around.First(tile => tile != null && battle.Board.getDistanceByTile(tile.mTile, guard.mTile) == 2)!;
        battle.Board.BuildPieces(1021, 2, 2, far, -1);
        (guard.getTopPieces()!.IsMoved, guard.getTopPieces()!.IsAttacked) = (true, hasFought);
        battle.Board.setCurSelectTile(guard, false);
        battle.Tap(far);
        Assert.Equal(guard, battle.Board.CurSelectedTile);
        Assert.Contains(Msg.getMsgByKey(reason), battle.Words, StringComparison.Ordinal);
        Assert.Contains(Msg.getMsgByKey("key_clickChooses"), battle.Words, StringComparison.Ordinal);
        battle.Game.Click(battle.OnScreen(far), isHasty: true);
        Assert.Equal(guard, battle.Board.CurSelectedTile);
        battle.Game.Run(0.5f);
        battle.Tap(far);
        Assert.Equal(far, battle.Board.CurSelectedTile);
    }

    /// <summary>A double click on an enemy who is just falling was meant for him, so the unit does not march to his place.</summary>
    [Theory]
    [InlineData(0.1f, pieces_state.decisionMove)]
    [InlineData(3, pieces_state.move)]
    public void A_double_click_where_an_enemy_falls_moves_nobody(float later, pieces_state expected)
    {
        var (guard, place) = (battle.Board.mDicBoard[Guard], battle.Board.mDicBoard[Bridge]);
        var unit = guard.getTopPieces()!;
        battle.Board.BuildPieces(1021, 2, 2, place, -1);
        place.getTopPieces()!.piecesDie(unit);
        battle.Game.Run(later);
        battle.Board.setCurSelectTile(guard, false);
        battle.Tap(place);
        battle.Game.Click(battle.OnScreen(place), isHasty: true);
        Assert.Equal(expected, unit.State);
    }

    /// <summary>
    /// The line below the board tells what the numbers of a blow do not. A friend on the far side of the enemy makes a critical blow likelier, and the
    /// enemy's answer may or will beat the unit.
    /// </summary>
    [Fact]
    public void The_words_say_what_the_numbers_of_a_blow_do_not()
    {
        var (guard, place) = (battle.Board.mDicBoard[Guard], battle.Board.mDicBoard[Bridge]);
        battle.Board.BuildPieces(1021, 2, 2, place, -1);
        battle.Board.setCurSelectTile(guard, false);
        Assert.DoesNotContain(Msg.getMsgByKey("key_inPincer"), Card(), StringComparison.Ordinal);

        var opposite = place.Around[(Array.IndexOf(place.Around, guard) + place.Around.Length / 2) % place.Around.Length]!;
        battle.Board.BuildPieces(1001, 1, battle.Board.getUserPlayerId(), opposite, -1);
        var pincer = guard.getTopPieces()!.previewAttack(place.getTopPieces()!);
        Assert.Contains(Msg.getMsgByKey("key_inPincer"), Card(), StringComparison.Ordinal);

        // Now only a critical answer of the enemy would beat the unit.
        guard.getTopPieces()!.setHp((pincer.Answer + pincer.AnswerLuck.CriticalDamage) / 2);
        Assert.Contains(Msg.getMsgByKey("key_answerMayKill"), Card(), StringComparison.Ordinal);

        // Now any answer would beat the unit, so it strikes only at the second click. A click on something else cancels the first one.
        var unit = guard.getTopPieces()!;
        unit.setHp(1);
        Assert.Contains(Msg.getMsgByKey("key_answerKills"), Card(), StringComparison.Ordinal);
        battle.Tap(place);
        Assert.Contains(Msg.getMsgByKey("key_clickStrikesAnyway"), battle.Words, StringComparison.Ordinal);
        battle.Board.clearSelected();
        battle.Board.setCurSelectTile(guard, false);
        battle.Tap(place);
        Assert.Equal(pieces_state.selected, unit.State);
        battle.Tap(unit.moveAblePath.Find(tile => tile != guard && tile.PiecesCount == 1)!);
        battle.Tap(place);
        battle.Game.Click(battle.OnScreen(place), isHasty: true);
        Assert.Equal(pieces_state.decisionMove, unit.State);
        battle.Game.Run(0.5f);
        battle.Tap(place);
        battle.Game.RunUntil(() => unit.State == pieces_state.die);

        string Card()
        {
            battle.Game.Point(battle.OnScreen(guard));
            battle.Game.Run(0.1f);
            battle.Game.Point(battle.OnScreen(place));
            battle.Game.Run(0.6f);
            return battle.Words;
        }
    }

    /// <summary>A finger cannot rest on an enemy before it taps. So the first tap shows what would happen, and the second one strikes.</summary>
    [Fact]
    public void By_finger_the_first_tap_tells_and_the_second_strikes()
    {
        var (guard, place) = (battle.Board.mDicBoard[Guard], battle.Board.mDicBoard[Bridge]);
        var foe = battle.Board.BuildPieces(1021, 2, 2, place, -1)!;
        battle.Board.setCurSelectTile(guard, false);
        battle.Game.Click(battle.OnScreen(place), finger: 1);
        battle.Game.Run(0.6f);
        Assert.Equal((false, foe.getMaxHp()), (guard.getTopPieces()!.IsAttacked, foe.getCurHp()));
        Assert.Contains(Msg.getMsgByKey("key_clickStrikesAnyway"), battle.Words, StringComparison.Ordinal);
        battle.Game.Click(battle.OnScreen(place), finger: 1);
        battle.Game.RunUntil(() => foe.getCurHp() < foe.getMaxHp());
    }

    /// <summary>The first tap has shown from where the unit strikes. A second tap on another side of the enemy only shows the place there: nobody strikes from where he was not shown.</summary>
    [Fact]
    public void By_finger_a_tap_on_another_side_asks_again()
    {
        const int open = 7003;
        var (board, own, target) = (battle.Board, battle.Board.mDicBoard[open], battle.Board.mDicBoard[open + 2]);
        var unit = board.BuildPieces(1001, 1, board.getUserPlayerId(), own, -1)!;
        var foe = board.BuildPieces(1021, 2, 2, target, -1)!;
        (unit.IsMoved, unit.IsAttacked) = (false, false);
        board.setCurSelectTile(own, false);
        var first = unit.PlaceToStrike(target);
        var other = unit.moveAblePath.First(tile => tile != first && target.Around.Contains(tile));
        Tap(Vector3.Zero);
        for (var tap = 0; tap < 2; tap++)
        {
            Assert.Equal((own, foe.getMaxHp()), (unit.mBoardTileLogic, foe.getCurHp()));
            Tap((other.Place.Position - target.Place.Position) * 0.48f);
        }
        battle.Game.RunUntil(() => foe.getCurHp() < foe.getMaxHp());
        Assert.Equal(other, unit.mBoardTileLogic);

        void Tap(Vector3 off)
        {
            var point = battle.Game.World.MainCamera!.ToScreen(target.Place.Position + off);
            battle.Game.Click(new(point.X, point.Y), finger: 1);
            battle.Game.Run(0.6f);
        }
    }

    /// <summary>
    /// A unit that must not be lost would go into the enemy's reach. So the first click only shows the way, and the second one sends the
    /// unit. A tile that the player has chosen himself needs no second click.
    /// </summary>
    [Fact]
    public void Whoever_must_not_fall_goes_at_the_second_click()
    {
        var (board, guard) = (battle.Board, battle.Board.mDicBoard[Guard]);
        var unit = guard.getTopPieces()!;
        board.setCurSelectTile(guard, false);
        var target = unit.moveAblePath.First(tile => board.getDistanceByTile(tile.mTile, guard.mTile) == 2);
        board.clearSelected();
        var foe = board.BuildPieces(1021, 2, 2, target, -1)!;
        board.mBoardData.m_GameTask = [.. board.mBoardData.m_GameTask, new() { m_taskType = GameMianTask.GameMianTask_protectedTargetsAll, m_objList = [unit] }];
        board.setCurSelectTile(guard, false);
        battle.Game.Point(battle.OnScreen(target));
        battle.Game.Run(0.6f);
        Assert.Contains(Msg.getMsgByKey("key_lostWithUnit"), battle.Words, StringComparison.Ordinal);
        battle.Tap(target);
        battle.Game.Run(0.6f);
        Assert.Equal((guard, foe.getMaxHp()), (unit.mBoardTileLogic, foe.getCurHp()));
        Assert.Contains(Msg.getMsgByKey("key_clickStrikesAnyway"), battle.Words, StringComparison.Ordinal);
        battle.Tap(target);
        battle.Game.RunUntil(() => foe.getCurHp() < foe.getMaxHp());
    }

    /// <summary>
    /// The unit meant to strike somebody, and somebody in the fog strikes it. The line below the board tells the rule, long enough to be read, also while the pointer
    /// asks why the unit cannot strike back.
    /// </summary>
    [Fact]
    public void After_an_ambush_the_rule_is_told()
    {
        const int swordsmen = 1021;
        var (board, rider) = (battle.Board, battle.Mine.MaxBy(static unit => unit.getMoveDistance())!);
        board.setCurSelectTile(rider.mBoardTileLogic, false);
        var (goal, dark) = rider.moveAblePath.SelectMany(static tile => tile.Around, static (tile, beside) => (tile, beside!))
            .First(static way => way.Item2 is { PiecesCount: 0 } && way.Item2.isInFog());
        var ambusher = board.BuildPieces(swordsmen, 2, 2, dark, -1)!;
        battle.Game.Point(new(640, 400));
        rider.findAndShowAlonePath(goal);
        rider.moveToTarget();
        battle.Game.RunUntil(() => rider.IsAttacked && board.isTouchEnable);
        battle.Game.Point(battle.OnScreen(ambusher.mBoardTileLogic!));
        battle.Game.Run(5);
        Assert.Equal(Msg.getMsgByKey("help.ambush.2"), battle.Words.Trim());
        battle.Game.Run(5);
        Assert.Contains(Msg.getMsgByKey("key_noBlowLeft"), battle.Words, StringComparison.Ordinal);
    }

    /// <summary>A building tells first that the chosen unit cannot take it, and later who can. A unit that only has to get there reads neither.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_must_reach_a_village_does_not_read_who_can_take_it(bool mustReach)
    {
        const int village = 602, shockHorse = 2501;
        var (board, place) = (battle.Board, battle.Board.mDicBoard[Bridge]);
        board.BuildPieces(village, 2, 2, place, -1);
        var rider = board.BuildPieces(shockHorse, 1, board.getUserPlayerId(), place.Around.First(static tile => tile is { PiecesCount: 0 })!, -1)!;
        if (mustReach) board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_ReachToTargetPoint, m_objList = [rider], m_tileList = [place] }];
        board.setCurSelectTile(rider.mBoardTileLogic, false);
        battle.Game.Point(battle.OnScreen(place));
        battle.Game.Run(0.6f);
        var (able, unable) = (Where(Msg.getMsgByKey("key_takenBy")), Where(Msg.getMsgByKey("key_takenNotBy", rider.ShownName)));
        Assert.Equal((!mustReach, !mustReach), (able > unable, unable >= 0));
        Assert.Equal(mustReach, Where(Msg.getMsgByKey("key_goalOf", Parties.NameOf(rider))) >= 0);

        int Where(string words) => battle.Words.IndexOf(words, StringComparison.Ordinal);
    }

    /// <summary>A building says the same about itself whether or not a unit hides in it. Otherwise its text would betray the unit.</summary>
    [Fact]
    public void Nobody_who_hides_in_a_building_changes_what_it_tells()
    {
        var place = battle.Board.mDicBoard[Bridge];
        battle.Board.BuildPieces(602, 2, 2, place, -1);
        var empty = Told();
        battle.Board.BuildPieces(1021, 2, 2, place, -1)!.mPiecesData.m_ishide = true;
        Assert.Contains(Msg.getMsgByKey("key_takenBy"), empty.Card, StringComparison.Ordinal);
        Assert.Equal(empty, Told());

        (string Card, bool HasUnitCard, int Commands) Told()
        {
            battle.Board.clearSelected();
            battle.Game.Point(battle.OnScreen(battle.Board.mDicBoard[Guard]));
            battle.Game.Run(0.1f);
            battle.Game.Point(battle.OnScreen(place));
            battle.Game.Run(0.6f);
            var card = battle.Words;
            battle.Board.setCurSelectTile(place, false);
            battle.Game.Run(0.1f);
            return (card, battle.Screen.Object.Find("Canvas/Panel/chosen/unitCard")!.Active, battle.Screen.Object.Find("Canvas/Panel/UI_UnderPart")!.Children.Count);
        }
    }
}
