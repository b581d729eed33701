namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class LegionSkillTests
{
    /// <summary>A general with a skill for his whole legion.</summary>
    static int Commander => GameConfigData.mGeneralDatas.Values.First(static general => general.m_idx is > 0 and < 900 && general.hasLegionSkill()).m_idx;

    /// <summary>
    /// This skill of a legion burns enemies within three tiles. If the player sees no enemy so near, the game asks before the skill is
    /// wasted.
    /// </summary>
    [Fact]
    public void A_skill_that_would_reach_nobody_asks_first()
    {
        const int demetrius = 230, ringOfFire = 508, rumour = 506, village = 602, barricade = 801;
        using var game = new Headless();
        var (board, legion) = Begin(game, demetrius);
        Click(game, "btn_LegionSkill");
        Assert.Contains(game.World.FindAll<Text>(), static text => text.Content == Msg.getMsgByKey("key_legionReachesNobody"));
        Click(game, "btn_use");
        Assert.True(UIManager.getCurActiveDialog() is MsgDialog);
        game.Press(Key.Enter);
        game.Run(0.5f);
        Assert.False(board.mBoardData.IsUseSkillLegionData(legion));

        var (leader, skill) = (PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).First(static unit => unit.GeneralIdx == demetrius), GameConfigData.mSkillConfig[ringOfFire]);
        var place = leader.mBoardTileLogic!.Around.First(static tile => tile is { PiecesCount: 0 })!;
        var near = board.BuildPieces(1001, 2, PieceManager.mInstance.getEnemy(board.getUserPlayerId())[0].PlayerId, place, -1)!;
        Assert.Equal([near], SkillTargets.InSightOf(leader, skill)!);
        // Villages and barricades hear the rumours of a defeat, too, but have no soldiers to lose heart. Fire burns what can be attacked.
        var (houses, stakes) = (Build(village), Build(barricade));
        var afraid = SkillTargets.InSightOf(leader, GameConfigData.mSkillConfig[rumour])!;
        Assert.Equal([near], afraid.Intersect([near, houses, stakes]));
        Assert.Equal([near, stakes], SkillTargets.InSightOf(leader, skill)!.OrderBy(static unit => unit.isBuildPiece()));
        near.hide();
        Assert.Equal([stakes], SkillTargets.InSightOf(leader, skill)!);

        PiecesLogic Build(int kind) => board.BuildPieces(kind, 2, near.PlayerId, leader.mBoardTileLogic.Around.First(static tile => tile is { PiecesCount: 0 })!, -1)!;
    }

    [Fact]
    public void A_commander_calls_out_his_skill_once_a_battle()
    {
        using var game = new Headless();
        var (board, legion) = Begin(game);

        // Looks for a unit whose march clears no fog, because only such a march can be taken back.
        while (!board.LastMove.CanBeTakenBack)
        {
            board.SelectNextIdle();
            var walker = board.CurSelectedTile!.Chosen!;
            walker.findAndShowAlonePath(walker.moveAblePath[0]);
            walker.moveToTarget();
            // The click comes while the unit still marches, and the panel opens when it has arrived.
            Click(game, "btn_LegionSkill");
            game.RunUntil(() => board.isTouchEnable && walker.IsMoved);
            game.Run(0.4f);
            if (!board.LastMove.CanBeTakenBack) game.Press(Key.Escape);
        }
        // Of two skills on offer one is golden, and the arrows lead to the other.
        Button[] uses = [.. game.World.FindAll<Button>().Where(static button => button.Object.Name == "btn_use")];
        Assert.Equal([true, false], uses.Select(GoldenButton.IsGolden));
        game.Press(Key.Down);
        Assert.Equal([false, true], uses.Select(GoldenButton.IsGolden));
        game.Press(Key.Up);
        game.Press(Key.Enter);
        game.Run(0.4f);
        // Taking that march back now would leave the effect of the skill, so it is not possible.
        Assert.False(board.LastMove.CanBeTakenBack);
        Assert.NotNull(game.World.Find<StrategySkillReleasePanel>());
        Assert.True(board.mBoardData.IsUseSkillLegionData(legion));
        game.Run(4);
        Assert.Null(game.World.Find<StrategySkillReleasePanel>());

        // The unit that the level lends belongs to a legion of its own, whose general is shown on the card.
        Click(game, "btn_LegionSkill");
        var lent = Assert.Single(board.mBoardData.mAiLegions);
        Assert.NotEqual(LegionBadge.Of(legion.mFlag), lent.mFlag);
        Assert.Contains(game.World.FindAll<Text>(), static text => text.Object.Name == "text_legionname" && text.Content == GameConfigData.mGeneralDatas[227].m_name);
        Click(game, "btn_use");
        Assert.True(board.mBoardData.IsNotPlayerUseSkillLegionData(lent));
        game.Run(4);
        Click(game, "btn_LegionSkill");
        Assert.DoesNotContain(game.World.FindAll<Button>(), static button => button.Object.Name == "btn_use");
    }

    /// <summary>A night march lengthens the way of the unit that is chosen. The card and the marks on the board show it at once.</summary>
    [Fact]
    public void The_chosen_unit_shows_what_a_skill_has_changed()
    {
        const int hannibal = 301;
        using var game = new Headless();
        var (board, _) = Begin(game, hannibal);
        var unit = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Find(static unit => unit.GeneralIdx == hannibal)!;
        board.GoTo(unit);
        game.Run(0.5f);
        var (distance, places) = (unit.getMoveDistance(), unit.moveAblePath.Count);
        Click(game, "btn_LegionSkill");
        Click(game, "btn_use");
        Assert.True(unit.getMoveDistance() > distance && unit.moveAblePath.Count > places);
        Assert.Equal(NumberText.Of(unit.getMoveDistance()), board.mGameUI!.Object.Get<Text>("Canvas/Panel/chosen/unitCard/values/move/Text").Content);
    }

    /// <summary>The button is dull as soon as nobody is left who could call out a skill.</summary>
    [Fact]
    public void A_skill_falls_with_its_commander()
    {
        using var game = new Headless();
        var (board, _) = Begin(game);
        var icon = board.mGameUI!.Object.Get<Image>("Canvas/Panel/turn/btn_LegionSkill/Icon");
        var commanders = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).FindAll(static unit => unit.GeneralIdx >= 0);
        Assert.Equal(1, icon.Alpha);
        foreach (var commander in commanders) commander.piecesDie(null);
        Assert.InRange(icon.Alpha, 0, 0.5f);
    }

    /// <summary>
    /// Opens a battle in which this general leads the player's first legion. <c>null</c> takes any general with a skill for his whole
    /// legion.
    /// </summary>
    static (BoardLogic Board, LegionData Legion) Begin(Headless game, int? wanted = null)
    {
        Entrance.Open(game.World, new StartWish(Level: "Level_307", Player: "chapter3"));
        game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);
        var legion = LegionManager.Instance.GetLegionById(LegionManager.Instance.GetAllUseLegion()[0].m_idx)!;
        var commander = wanted ?? Commander;
        GeneralManager.Instance.addGeneral(commander);
        legion.mMainArmy.mGeneralId = commander;
        for (var i = 0; i < 2; i++)
        {
            game.Run(0.3f);
            game.Press(Key.Enter);
        }
        game.UntilYourTurn();
        game.Run(0.6f);
        return (game.World.Find<BoardLogic>()!, legion);
    }

    static void Click(Headless game, string name)
    {
        game.Click(game.World.FindAll<Button>().First(button => button.Object.Name == name));
        game.Run(0.4f);
    }
}
