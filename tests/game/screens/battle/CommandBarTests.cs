namespace Game.Tests.Screens;

/// <summary>The bar with the commands for a unit: what it offers, and what a press does.</summary>
[Collection(Worlds.Name)]
public sealed class CommandBarTests : IDisposable
{
    const int Principes = 1002, Bridge = 5009;

    readonly OpenBattle battle = new();

    public void Dispose() => battle.Dispose();

    /// <summary>Builds a barricade, from the command to the finished building. The player pays when he chooses the place, not before.</summary>
    [Fact]
    public void A_builder_chooses_what_and_then_where()
    {
        var builder = battle.Board.BuildPieces(Principes, 1, battle.Board.getUserPlayerId(), battle.Board.mDicBoard[Bridge], -1)!;
        builder.IsMoved = builder.IsAttacked = false;
        battle.Board.setCurSelectTile(builder.mBoardTileLogic, false);
        battle.Click("Panel/UI_UnderPart/BUILD/Button");
        var before = battle.Board.getMaterialNum(materials.materials_wood);
        battle.Click("Panel/builePanel/bg/btn_recuit");
        Assert.Equal(before, battle.Board.getMaterialNum(materials.materials_wood));

        var place = battle.Board.mDicBoard.Values.First(builder.isCanBuild);
        battle.Tap(place);
        var barricade = place.getTopPieces()!;
        Assert.Equal((before - barricade.ConfigData.mBuilCostWood, barricade.getMaxHp()), (battle.Board.getMaterialNum(materials.materials_wood), barricade.getCurHp()));
        // The player's units can stand on the barricade's tile.
        Assert.True(place.targetStandAble(builder));
    }

    /// <summary>The build command keeps its place in the bar after a move. Otherwise the skills beside it would slide under the next click.</summary>
    [Fact]
    public void Building_keeps_its_place_after_a_move()
    {
        var builder = battle.Board.BuildPieces(Principes, 1, battle.Board.getUserPlayerId(), battle.Board.mDicBoard[Bridge], -1)!;
        List<(string Name, bool IsReady)[]> shown = [];
        foreach (var hasMoved in (bool[])[false, true])
        {
            (builder.IsMoved, builder.IsAttacked) = (hasMoved, false);
            battle.Board.setCurSelectTile(builder.mBoardTileLogic, false);
            battle.Game.Run(0.1f);
            shown.Add([.. battle.Screen.Object.Find("Canvas/Panel/UI_UnderPart")!.Children.Select(static made => (made.Name, made.Find("Button")!.Get<Button>()!.Interactable))]);
            battle.Board.unSelectedCurrentTile("");
        }
        Assert.Equal(shown[0].Select(static made => made.Name), shown[1].Select(static made => made.Name));
        Assert.Contains(("BUILD", true), shown[0]);
        Assert.Contains(("BUILD", false), shown[1]);
    }

    /// <summary>A general who was given to a unit leads no other one in this battle. A second press on the command tells about him.</summary>
    [Fact]
    public void A_unit_gets_a_general()
    {
        const int dentatus = 101;
        GeneralManager.Instance.addGeneral(dentatus);
        battle.Press(Key.Tab);
        var unit = battle.Board.CurSelectedTile!.getTopPieces()!;
        battle.Click("Panel/UI_UnderPart/GENERAL/Button");
        battle.Game.Run(0.5f);
        battle.Game.Click(UIManager.getCurActiveDialog()!.Object.Find("Canvas/Panel/Box/btn_deploy")!);
        battle.Game.Run(0.5f);
        Assert.Equal((dentatus, true), (unit.GeneralIdx, battle.Board.mBoardData.isGeneralIsUsing(dentatus)));
        battle.Click("Panel/UI_UnderPart/GENERAL/Button");
        Assert.IsType<ui_generalDetail>(UIManager.getCurActiveDialog());
    }

    /// <summary>A skill that cannot be used yet shows for how many turns. When it is ready again, its last use is forgotten.</summary>
    [Theory]
    [InlineData(0, "5")]
    [InlineData(3, "2")]
    [InlineData(5, null)]
    public void A_skill_rests_after_its_use(int roundsLater, string? shown)
    {
        const int fiveRounds = 407;
        battle.Press(Key.Tab);
        var unit = battle.Board.CurSelectedTile!.getTopPieces()!;
        unit.mPiecesData.addUsedMainSkill(fiveRounds, battle.Board.RoundCount);
        battle.Board.mBoardData.m_trunData.m_RoundCount += roundsLater;
        battle.Screen.showCmd([GameConfigData.mSkillConfig[fiveRounds]], [0], []);
        var rest = battle.Screen.Object.Find("Canvas/Panel/UI_UnderPart")!.Children[0].Find("img_cd")!;
        Assert.Equal((shown != null, shown != null), (rest.Active, unit.mPiecesData.isMianSkillUsed(fiveRounds)));
        if (shown != null) Assert.Equal(shown, rest.Get<Text>()!.Content);
    }

    /// <summary>A forced march that was chosen and not made is forgotten at the end of the turn.</summary>
    [Fact]
    public void A_general_strikes_and_marches_by_command()
    {
        const int volley = 401, march = 406;
        var (board, user) = (battle.Board, battle.Board.getUserPlayerId());
        var unit = board.BuildPieces(Principes, 1, user, board.mDicBoard[Bridge], -1)!;
        foreach (var skill in (int[])[volley, march]) unit.addSkillDic[skill] = 0;
        var foe = board.BuildPieces(Principes, 2, board.mBoardData.mCampData.SelectMany(static camp => camp.m_controllers).First(player => player.m_campId != board.getUserCamp()).m_id,
            unit.mBoardTileLogic!.Around.First(tile => tile?.canBulidByEvent(unit.ConfigData) == true)!, -1)!;
        unit.IsMoved = unit.IsAttacked = false;
        board.setCurSelectTile(unit.mBoardTileLogic, false);

        var before = unit.getMoveDistance();
        battle.Screen.UseSkill(unit, GameConfigData.mSkillConfig[march], 0);
        battle.Game.Run(3);
        Assert.Equal(before + 40, unit.getMoveDistance());

        battle.Screen.UseSkill(unit, GameConfigData.mSkillConfig[volley], 0);
        battle.Tap(foe.mBoardTileLogic!);
        battle.Game.Run(8);
        Assert.True(foe.getCurHp() < foe.getMaxHp());
        Assert.Equal((true, true, true), (unit.IsMoved, unit.IsAttacked, board.isTouchEnable));
        unit.onTurnEnd(user);
        Assert.Equal(before, unit.getMoveDistance());
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_moveEnd, DataBundle.getDefaultBundle().setValue(EventKey.Unit, unit).setValue(EventKey.TileLeft, unit.PreTileId));
        Assert.False(unit.mPiecesData.isMianSkillUsed(march));
        Assert.Equal(10, SkillManager.readyUseMainSkill(unit, GameConfigData.mSkillConfig[volley]));
    }

    /// <summary>While a skill is explained, a click on the board only closes its panel, and so does the second click of a double one.</summary>
    [Fact]
    public void A_click_beside_a_skill_gives_no_order()
    {
        const int volley = 401;
        var board = battle.Board;
        var unit = board.BuildPieces(Principes, 1, board.getUserPlayerId(), board.mDicBoard[Bridge], -1)!;
        unit.IsMoved = unit.IsAttacked = false;
        board.setCurSelectTile(unit.mBoardTileLogic, false);
        battle.Screen.showCmd([GameConfigData.mSkillConfig[volley]], [0], []);
        battle.Game.Run(0.5f);
        var goal = unit.moveAblePath.First(tile => tile.PiecesCount == 0 && tile != unit.mBoardTileLogic);
        battle.Game.Click(battle.Screen.Object.Find("Canvas/Panel/UI_UnderPart")!.Children[0].Find("Button")!);
        battle.Game.Run(0.5f);
        Assert.True(battle.Screen.ShowsSkills);
        battle.Game.Click(battle.OnScreen(goal));
        Assert.Equal((false, pieces_state.selected), (battle.Screen.ShowsSkills, unit.State));
        battle.Game.Click(battle.OnScreen(goal), isHasty: true);
        Assert.Equal(pieces_state.selected, unit.State);
        battle.Game.Run(0.5f);
        battle.Tap(goal);
        Assert.Equal(pieces_state.decisionMove, unit.State);
    }

    /// <summary>A blow by command asks for a second click like any other when its answer is deadly. A click before the command does not count for it.</summary>
    [Fact]
    public void A_blow_by_command_can_be_rash()
    {
        const int volley = 401;
        var board = battle.Board;
        var unit = board.BuildPieces(Principes, 1, board.getUserPlayerId(), board.mDicBoard[Bridge], -1)!;
        var place = unit.mBoardTileLogic!.Around.First(tile => tile?.canBulidByEvent(unit.ConfigData) == true)!;
        var foe = board.BuildPieces(Principes, 2, 2, place, -1)!;
        (unit.IsMoved, unit.IsAttacked) = (false, false);
        unit.setHp(1);
        board.setCurSelectTile(unit.mBoardTileLogic, false);
        battle.Tap(place);
        Command();
        battle.Tap(place);
        Assert.Equal((pieces_state.flag_choose, foe.getMaxHp()), (unit.State, foe.getCurHp()));

        battle.Press(Key.Escape);
        battle.Game.Run(0.5f);
        battle.Tap(place);
        Assert.Equal((pieces_state.selected, foe.getMaxHp()), (unit.State, foe.getCurHp()));

        Command();
        battle.Tap(place);
        battle.Game.Run(0.5f);
        battle.Tap(place);
        battle.Game.RunUntil(() => foe.getCurHp() < foe.getMaxHp());

        void Command()
        {
            battle.Game.Run(0.5f);
            battle.Screen.UseSkill(unit, GameConfigData.mSkillConfig[volley], 0);
        }
    }

    /// <summary>
    /// A chosen skill may need a place, as a barricade does, or a goal, as a march does. The bar says so. If the player cancels, his
    /// commands come back and nothing is used up.
    /// </summary>
    [Theory]
    [InlineData(407)]
    [InlineData(406)]
    public void The_bar_says_what_a_skill_waits_for_until_it_is_put_off(int skill)
    {
        var board = battle.Board;
        var unit = board.BuildPieces(Principes, 1, board.getUserPlayerId(), board.mDicBoard[Bridge], -1)!;
        unit.addSkillDic[skill] = 0;
        unit.IsMoved = unit.IsAttacked = false;
        board.setCurSelectTile(unit.mBoardTileLogic, false);
        var (distance, root) = (unit.getMoveDistance(), battle.Screen.Object.Find("Canvas/Panel")!);

        battle.Screen.UseSkill(unit, GameConfigData.mSkillConfig[skill], 0);
        battle.Game.Run(3);
        Assert.Equal((true, false), (root.Find("awaited")!.Active, root.Find("UI_UnderPart")!.Active));
        Assert.Equal(GameConfigData.mSkillConfig[skill].m_name, root.Get<Text>("awaited/name").Content);

        battle.Press(Key.Escape);
        Assert.Equal((false, true), (root.Find("awaited")!.Active, root.Find("UI_UnderPart")!.Active));
        Assert.Equal((pieces_state.selected, distance, false), (unit.State, unit.getMoveDistance(), unit.mPiecesData.isMianSkillUsed(skill)));
    }

    /// <summary>
    /// The player reads and uses a skill with keys alone. Escape closes the list of skills before it ends the selection of the unit.
    /// </summary>
    [Fact]
    public void A_skill_is_read_in_the_list_and_used_from_there()
    {
        const int corbulo = 121, rally = 404;
        var board = battle.Board;
        var unit = board.BuildPieces(Principes, 1, board.getUserPlayerId(), board.mDicBoard[Bridge], -1)!;
        GeneralManager.Instance.addGeneral(corbulo);
        PlayerData.mGeneralPromoteSkillDatas[corbulo] = rally;
        unit.addGeneral(corbulo);
        unit.GeneralLevel = 1;
        unit.IsMoved = unit.IsAttacked = false;
        board.setCurSelectTile(unit.mBoardTileLogic, false);
        var (list, box) = (battle.Screen.Object.Find("Canvas/Panel/turn/skillPanel")!, battle.Screen.Object.Find("Canvas/Panel/release_bg")!);

        battle.Press(Key.S);
        battle.Press(Key.D2);
        Assert.Equal((2, GameConfigData.mSkillConfig[rally].m_name), (list.Children.Count, box.Get<Text>("txt_title").Content));
        battle.Press(Key.Escape);
        Assert.Equal((false, false, unit.mBoardTileLogic), (list.Active, box.Active, board.CurSelectedTile));

        // A click on its command opens the same explanation, and uses nothing.
        var before = unit.getShiqi();
        battle.Screen.SkillButton(rally)!.Get<Button>()!.DoClick();
        Assert.Equal((false, true, false), (list.Active, box.Active, unit.mPiecesData.isMianSkillUsed(rally)));
        battle.Press(Key.Escape);
        Assert.Equal((false, unit.mBoardTileLogic), (box.Active, board.CurSelectedTile));

        battle.Press(Key.S);
        battle.Press(Key.D2);
        battle.Press(Key.Enter);
        Assert.Equal((true, true, false), (unit.getShiqi() > before, unit.mPiecesData.isMianSkillUsed(rally), list.Active));
        Assert.False(board.IsComputersTurn);
        // After the skill the unit is still chosen, and the player can give it further commands.
        battle.Game.Run(0.1f);
        Assert.NotEmpty(battle.Screen.Object.Find("Canvas/Panel/UI_UnderPart")!.Children);
    }

    /// <summary>
    /// A sign over the unit shows that a skill is used, and blocks input for a moment. Input comes back even if the unit falls meanwhile.
    /// </summary>
    [Fact]
    public void Input_comes_back_after_the_sign_of_a_skill()
    {
        battle.Press(Key.Tab);
        var (unit, acted) = (battle.Board.CurSelectedTile!.getTopPieces()!, false);
        battle.Screen.ShowSKillEffect(unit, GameConfigData.mSkillConfig.Values[0], () => acted = true);
        battle.Game.Run(0.5f);
        Assert.False(acted || battle.Board.isTouchEnable);
        unit.piecesDie(null);
        battle.Game.Run(2);
        Assert.True(acted && battle.Board.isTouchEnable);
        battle.Click("Panel/UI_TopPart/right/btn_stop");
        Assert.True(battle.IsPaused);
    }
}
