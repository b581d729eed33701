namespace Game.Tests.Battle;

/// <summary>The save at the beginning of each of the player's turns, from the second on.</summary>
[Collection(Worlds.Name)]
public sealed class SavingTests : IDisposable
{
    const int Camillus = 201, Troop = 7;

    readonly Headless game = new();
    readonly BoardLogic board;

    public SavingTests()
    {
        Battles.Open(game.World, "Level_101");
        game.UntilYourTurn();
        board = game.World.Find<BoardLogic>()!;
        PlayerData.mIsAutoSkip = true;
    }

    public void Dispose() => game.Dispose();

    string Save => game.World.Folders.Data + "Level_101.assets";

    static (bool, bool) Taken => (GeneralManager.Instance.isGeneralUsed(Camillus), SpecialTroopManager.Instance.isTroopUsed(Troop));

    /// <summary>Generals and troops in a saved battle are away until it ends.</summary>
    [Fact]
    public void A_saved_battle_keeps_its_generals_and_troops_until_its_end()
    {
        board.mBoardData.addUsedGeneral(Camillus);
        board.mBoardData.addSpecialTroop(2, Troop);
        Assert.Equal((false, (false, false)), (File.Exists(Save), Taken));
        EndTurn();
        Assert.Equal((true, (true, true)), (File.Exists(Save), Taken));
        Assert.True(PendingBattle.Exists);
        board.GameOver(false);
        game.ListenUntil(() => board.mCurrentState == gameState.gameState_over);
        Assert.Equal((false, (false, false)), (PlayerData.HasBattle(Save), Taken));
    }

    /// <summary>A unit gets its general when the battle has been saved before. He is away, too, as soon as it is saved again.</summary>
    [Fact]
    public void A_general_who_comes_later_is_away_as_well()
    {
        EndTurn();
        board.mBoardData.addUsedGeneral(Camillus);
        EndTurn();
        Assert.True(GeneralManager.Instance.isGeneralUsed(Camillus));
    }

    /// <summary>Another program holds the battle's file when the game starts, and again when the battle ends. It must not pay a second time.</summary>
    [Fact]
    public void A_battle_is_over_though_its_file_was_held_at_the_start_and_at_the_end()
    {
        EndTurn();
        File.Delete(Save + SafeFile.PreviousEnding);
        using (Hold()) PlayerData.loadFromFile();
        Battles.Open(game.World, BattleStart.On("Level_101") with { GoesOn = true });
        using (Hold())
        {
            game.UntilYourTurn();
            var taken = game.World.Find<BoardLogic>()!;
            taken.GameOver(true);
            game.ListenUntil(() => taken.mCurrentState == gameState.gameState_over);
        }
        Assert.False(PlayerData.HasBattle(Save));

        FileStream Hold() => new(Save, FileMode.Open, FileAccess.Read, FileShare.None);
    }

    /// <summary>After a victory the surviving troops are as strong as they came. Fallen ones have to recover from nothing.</summary>
    [Fact]
    public void Troops_come_home_from_a_victory()
    {
        var troops = SpecialTroopManager.Instance;
        for (var id = 0; id < 3; id++) troops.addSpecialTroop(1001);
        troops.addUsedTroop(0);
        troops.addUsedTroop(1);
        board.troopTmpDic[0] = new(0, 0, 0, 0.8f);
        board.GameOver(true);
        Assert.Equal([0.8f, 0, 1], troops.getAllTroopList().Select(static troop => troop.getHpPercent()));
    }

    /// <summary>
    /// A player who leaves a battle goes on from the start of his turn. If he has paid for a recruit since then, it must not be offered
    /// again.
    /// </summary>
    [Fact]
    public void A_recruit_who_was_kept_is_not_offered_again_after_leaving()
    {
        EndTurn();
        PlayerData.finishLevel(game_ChapterState.game_ChapterOne, 2);
        var kept = board.BestRecruits()[0];
        board.Keep(kept);
        game.Run(0.1f);
        var saved = BoardData.loadFromFile(Save, game.World.New("saved"));
        Assert.Equal([kept.mPiecesData.m_guid], saved.mKept);
    }

    /// <summary>A script takes an enemy off the field whom a side objective wants beaten. Only if he gives up it is reached, and a saved battle knows that.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_leaves_the_field_alive_is_not_beaten_unless_he_gives_up(bool givesUp)
    {
        var enemy = PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).First(static unit => !unit.isBuildPiece());
        var hunt = new BranchTaskData { m_taskType = BranchTask.BranchTask_KillTargetInTurn, m_TurnNum = BranchTaskData.WholeBattle };
        hunt.Name([enemy.m_guid], []);
        hunt.Find(PieceManager.mInstance.getPieceLogicByGuid, board.getTileDataByIdx);
        board.mBoardData.mBranchTask = [hunt];
        var leaves = new GameEventData { m_eventType = givesUp ? GameEvent.GameEventType.GameEventType_Surrender : GameEvent.GameEventType.GameEventType_removePieces };
        if (givesUp) leaves.addValue("cinemaIdx", GameConfigData.mCiname.Keys.First(board.mBoardData.CanTell));
        else
        {
            leaves.addValue("pselect", (byte)GameEventPieceSelect.target_pieces);
            leaves.addValue("target_pieces", new[] { enemy.m_guid });
        }
        board.mBoardData.mGameEvents = [new() { m_TriggerType = gameEventTrigger_type.gameEventTrigger_type_roundNum, m_eventData = [leaves] }];
        board.mBoardData.mGameEvents[0].addValue("turn", 1);
        GameEventManager.init(board);
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_roundNum, 1);
        game.ListenUntil(static () => !GameEventManager.isEventActive());
        Assert.Equal((false, givesUp, !givesUp), (enemy.Lives(), hunt.iscomplete, board.mBoardData.IsMissed(hunt)));
        if (givesUp) return;

        EndTurn();
        Battles.Open(game.World, BattleStart.On("Level_101") with { GoesOn = true });
        game.UntilYourTurn();
        var saved = game.World.Find<BoardLogic>()!.mBoardData;
        Assert.Equal((true, 0), (saved.IsMissed(saved.mBranchTask[0]), saved.updateBranchTask(isWon: true).Count));
    }

    /// <summary>A script follows directly on that of a new round. Whoever closes the game as soon as the round is saved again must not lose it.</summary>
    [Fact]
    public void A_script_that_follows_on_another_has_run_when_it_is_saved_as_done()
    {
        var promotion = new GameEventData { m_eventType = GameEvent.GameEventType.GameEventType_ChangeRank };
        promotion.addValue("pselect", (byte)GameEventPieceSelect.user);
        promotion.addValue("num", 7);
        var first = new GameEvent { mIdx = 1, m_TriggerType = gameEventTrigger_type.gameEventTrigger_type_roundNum, m_eventData = [new()] };
        var next = new GameEvent { mIdx = 2, m_TriggerType = gameEventTrigger_type.gameEventTrigger_type_PiecesNum, m_eventData = [promotion] };
        first.addValue("turn", 2);
        next.addValue("previouId", 1);
        next.addValue("params", (EventNumParam[])[new() { num = 0 }]);
        board.mBoardData.mGameEvents = [first, next];
        GameEventManager.init(board);
        board.setNextPlayerTurn();
        game.ListenUntil(() => board.mBoardData.mScriptedRound == 2);
        Battles.Open(game.World, BattleStart.On("Level_101") with { GoesOn = true });
        game.UntilYourTurn();
        Assert.All(PieceManager.mInstance!.getPiecesByPlayerId(1).Where(static unit => !unit.isBuildPiece()), static unit => Assert.InRange(unit.Rank, 7, 99));
    }

    /// <summary>A script gives one town a recruiting plan of its own. The town keeps it when the battle is continued.</summary>
    [Fact]
    public void A_town_goes_on_recruiting_as_a_script_has_told_it()
    {
        var town = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).First(static unit => unit.Get<ProductAI>() != null);
        var before = Offer(town);
        var order = new GameEventData { m_eventType = GameEvent.GameEventType.GameEventType_ChangeProductId };
        foreach (var (name, value) in (ReadOnlySpan<(string, object)>)[("pselect", (byte)GameEventPieceSelect.target_pieces), ("target_pieces", new[] { town.m_guid }),
            ("players", new[] { town.PlayerId }), ("productId", new[] { 52 })]) order.addValue(name, value);
        GameEventManager.mInstance!.handlerEvent(order);
        var after = Offer(town);
        Assert.NotEqual(before, after);
        EndTurn();
        Battles.Open(game.World, BattleStart.On("Level_101") with { GoesOn = true });
        game.UntilYourTurn();
        Assert.Equal(after, Offer(PieceManager.mInstance!.getPieceLogicByGuid(town.m_guid)!));

        static IReadOnlyList<int>? Offer(PiecesLogic town) => town.Get<ProductAI>()!.getProductListByPlayerId(town.PlayerId);
    }

    /// <summary>Who left in the middle of a round reads that it begins again, until he has had time for it and moves the pointer.</summary>
    [Fact]
    public void A_battle_that_goes_on_says_from_where()
    {
        EndTurn();
        Battles.Open(game.World, BattleStart.On("Level_101") with { GoesOn = true });
        game.UntilYourTurn();
        game.Run(5);
        var told = Msg.getMsgByKey("key_fromStartOfRound", 2);
        Assert.Equal(told, Words());
        game.Point(game.World.Screen.Size / 2);
        game.Run(0.1f);
        Assert.NotEqual(told, Words());

        string Words() => game.World.Find<GameUI>()!.Object.Get<Text>("Canvas/Panel/boardWords/who/Text").Content;
    }

    [Fact]
    public void The_player_reads_that_his_turn_could_not_be_saved()
    {
        // Windows says of this folder what it says of a file that another program holds.
        var words = Msg.getMsgByKey(OperatingSystem.IsWindows() ? "key_saveHeld" : "key_saveFailed");
        Directory.CreateDirectory(Save + ".new");
        EndTurn();
        game.Run(0.1f);
        Assert.Contains(game.World.FindAll<Text>(), text => text.Content == words);
        Directory.Delete(Save + ".new");
        EndTurn();
        Assert.True(File.Exists(Save));
    }

    /// <summary>
    /// A player who continues a battle finds the same cards of what the others did, and the same list of losses. It also names the unit that a script has
    /// cost him just before his turn began.
    /// </summary>
    [Fact]
    public void The_report_of_a_round_is_told_again()
    {
        var (hit, fallen, scripted) = (Mine[0], Mine[1], Mine[2]);
        var guid = hit.m_guid;
        board.setNextPlayerTurn();
        hit.excuteDamage(10, null, false, cause: "Cold");
        fallen.excuteDamage(fallen.getMaxHp(), null, false, cause: "Cold");
        game.ListenUntil(() => board.RoundCount == 2);
        scripted.piecesDie(null);
        game.UntilYourTurn();
        game.Run(0.3f);
        string[] told = [.. Cards()];
        Assert.True(told.Length >= 3);
        Battles.Open(game.World, BattleStart.On("Level_101") with { GoesOn = true });
        game.UntilYourTurn();
        game.Run(0.3f);
        var taken = game.World.Find<BoardLogic>()!;
        Assert.Equal("Cold", taken.Harms.Of(PieceManager.mInstance!.getPieceLogicByGuid(guid)!)?.Words());
        Assert.Equal(told, Cards());
        Assert.Equal(2, taken.mBoardData.mReport.Count);
        game.Click(taken.mGameUI!.Object.Find("Canvas/Panel/UI_TopPart/right/UI_Death/latest")!);
        Assert.Contains(game.World.FindAll<Text>(), static text => text.Object.ActiveInScene && text.Content == Msg.getMsgByKey("key_fallen_by", "Cold"));

        IEnumerable<string> Cards() => game.World.Find<GameUI>()!.Object.Find("Canvas/Panel/dock/aims/harms")!.Children.Select(static card => card.Get<HoverHint>()!.m_words);
    }

    /// <summary>
    /// A script brings two units when the third round begins. Wherever the game ends, they are there once when the battle is continued: during the script,
    /// which then runs again, and after it, when it is over.
    /// </summary>
    [Fact]
    public void Whom_a_round_brings_is_there_once_wherever_the_game_ends()
    {
        Battles.Open(game.World, BattleStart.On("Level_602"));
        game.UntilYourTurn();
        Board().setNextPlayerTurn();
        game.ListenUntil(() => Board() is { RoundCount: 2, isTouchEnable: true });
        Board().setNextPlayerTurn();
        game.RunUntil(() => Board().RoundCount == 3 && UIManager.getCurActiveDialog() is CinemaView);
        var brought = Army();
        Assert.True(Board() is { IsOpening: true, isTouchEnable: false });

        Battles.Open(game.World, BattleStart.On("Level_602") with { GoesOn = true });
        game.RunUntil(() => Board() is { RoundCount: 3, IsOpening: true } && UIManager.getCurActiveDialog() is CinemaView);
        Assert.Equal(brought, Army());
        game.ListenUntil(() => Board() is { isTouchEnable: true });

        Battles.Open(game.World, BattleStart.On("Level_602") with { GoesOn = true });
        game.RunUntil(() => Board() is { RoundCount: 3, isTouchEnable: true });
        Assert.Equal(brought, Army());

        BoardLogic Board() => game.World.Find<BoardLogic>()!;

        (int, int, bool)[] Army() => [.. PieceManager.mInstance!.getPiecesByPlayerId(Board().getUserPlayerId()).Select(static unit => (unit.PiecesIdx, unit.getTileId(), unit.CanStillAct)).Order()];
    }

    PiecesLogic[] Mine => [.. PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Where(static unit => !unit.isBuildPiece())];

    /// <summary>
    /// Smoke that a script has left on the board still rises when the battle is continued from a save, also if the script has two beginnings. Of two scripts that
    /// prevent each other it is not known which one has run.
    /// </summary>
    [Theory]
    [InlineData(null, 1)]
    [InlineData(1, 1)]
    [InlineData(2, null)]
    public void What_a_script_left_on_the_board_stays_there(int? other, int? shown)
    {
        const int place = 3002;
        var smoke = new GameEventData { m_eventType = GameEvent.GameEventType.GameEventType_Animation };
        smoke.addValue("animaPrefab", "Prefabs/hitEffect/eft_citysmoke");
        smoke.addValue("targetTileId", place);
        smoke.addValue("notDestroy", true);
        var scripted = board.mBoardData.mGameEvents[0];
        (scripted.mIdx, scripted.m_isTrigger, scripted.m_groupIdx, scripted.m_eventData) = (1, true, other == null ? -1 : 7, [smoke]);
        board.mBoardData.mGameEvents = other is { } id ? [scripted, new() { mIdx = id, m_isTrigger = true, m_groupIdx = 7, m_eventData = [smoke] }] : [scripted];
        EndTurn();
        Battles.Open(game.World, BattleStart.On("Level_101") with { GoesOn = true });
        game.ListenUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing } next && next != board);
        Assert.Equal(shown, game.World.Find<BoardLogic>()!.TmpTurnEffect.Find("TmpEffect" + place)?.ChildCount);
    }

    void EndTurn()
    {
        var round = board.RoundCount;
        board.setNextPlayerTurn();
        game.ListenUntil(() => board.RoundCount > round && board.isTouchEnable);
    }
}
