namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class ResultTests
{
    const game_ChapterState Chapter = game_ChapterState.game_ChapterOne;

    /// <summary>A victory pays silver each time, gold once for each star, and opens the next level once.</summary>
    [Fact]
    public void A_victory_is_worth_more_the_first_time()
    {
        using var game = new Headless();
        End(game, won: true);
        var level = GameConfigData.mLevelDatas[Chapter][0];
        Assert.Equal((3, 1, level.mMoneyReward, level.mMedalBouns.Sum()), State);
        End(game, won: true);
        Assert.Equal((3, 1, 2 * level.mMoneyReward, level.mMedalBouns.Sum()), State);
    }

    [Fact]
    public void What_was_won_is_there_in_the_next_run()
    {
        var data = Directory.CreateTempSubdirectory("vorn-results-").FullName;
        (int, int, int, int) won;
        using (var first = new Headless(data: data))
        {
            End(first, won: true);
            won = State;
        }
        using (new Headless(data: data))
        {
            Assert.Equal(0, PlayerData.Money);
            GameLoader.initData();
            Assert.Equal(won, State);
        }
        Directory.Delete(data, recursive: true);
    }

    [Fact]
    public void A_defeat_brings_and_costs_nothing()
    {
        using var game = new Headless();
        End(game, won: false);
        Assert.Equal((0, 0, 0, 0), State);
    }

    /// <summary>
    /// After the defeat the player has no troops that can fight. Enter leads to the preparation of the same battle, and so does the way
    /// over the page of his troops.
    /// </summary>
    [Theory]
    [InlineData(game_ChapterState.game_ChapterOne, 0, false), InlineData(game_ChapterState.game_ChapterOne, 0, true)]
    [InlineData(game_ChapterState.game_ActivityChapter, 4, false), InlineData(game_ChapterState.game_ActivityChapter, 4, true)]
    [InlineData(game_ChapterState.game_ChallengeChapter, 8, false)]
    public void A_defeat_says_why_and_leads_to_another_try(game_ChapterState chapter, int level, bool isOverTroops)
    {
        using var game = new Headless();
        GameLoader.initData();
        PlayerData.finishLevel(Chapter, 6);
        FirstArmy.Give();
        Battles.Open(game.World, chapter == game_ChapterState.game_ChallengeChapter ? BattleStart.OfChallenge(level, difficulty: 1) : BattleStart.Of(chapter, level));
        game.UntilYourTurn();
        var board = game.World.Find<BoardLogic>()!;
        var fighters = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Where(static unit => !unit.isBuildPiece() || unit.canProductAble());
        foreach (var unit in fighters.ToArray()) unit.piecesDie(null);
        Assert.True(board.checkWin());
        Assert.Equal((false, Msg.getMsgByKey("key_lost_nobody")), (board.Result!.IsWon, board.Result.Reason));
        game.ListenUntil(() => UIManager.getCurActiveDialog() is ui_settlement);
        game.Run(2);
        if (isOverTroops)
        {
            GuideManager.beginsByItself = false;
            game.Click("troop_btn");
            game.RunUntil(() => UIManager.GetCurrView() is ui_troopPage);
            game.Run(1);
            game.Press(Key.Escape);
        }
        else game.Press(Key.Enter);
        game.RunUntil(() => game.World.Find<ui_missionDetail>() != null);
        game.Run(0.5f);
        var battle = chapter == game_ChapterState.game_ChallengeChapter ? GameConfigData.mChallengeLevelDatas[chapter][level] : GameConfigData.mLevelDatas[chapter][level];
        Assert.Contains(game.World.Find<ui_missionDetail>()!.Object.GetAllBelow<Text>(), text => text.Content == battle.mName);
    }

    /// <summary>
    /// The player's only legion was dead and stayed at home. The results offer to heal it at once, and it stands ready in the preparation.
    /// </summary>
    [Fact]
    public void A_defeat_says_what_would_help_most_and_does_it()
    {
        const int withLegions = 3;
        using var game = new Headless();
        GameLoader.initData();
        PlayerData.finishLevel(Chapter, withLegions);
        PlayerData.Money = 10000;
        FirstArmy.Give();
        var troop = SpecialTroopManager.Instance.getTroopData(LegionManager.Instance.GetCanUseLegion()[0].mMainArmy.mSpecialTroopId)!;
        troop.setHpPercent(0);
        Battles.Open(game.World, BattleStart.Of(Chapter, withLegions));
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        game.World.Find<BoardLogic>()!.GameOver(false);
        game.ListenUntil(() => UIManager.getCurActiveDialog() is ui_settlement);
        var heal = UIManager.getCurActiveDialog()!.Object.Find("Canvas/Panel/root/defeat/counsel/button")!;
        game.Run(0.3f);
        ClickQuickly(game, heal);
        Assert.Equal(0, troop.getHpPercent());
        game.Run(1);
        game.Click(heal);
        Assert.Equal(1, troop.getHpPercent());
        game.Press(Key.Enter);
        game.RunUntil(() => game.World.Find<ui_missionDetail>() != null);
        game.Run(0.5f);
        Assert.Equal(0, game.World.Find<ui_missionDetail>()!.getTroopPosIdInSlot(0));
    }

    /// <summary>The results say what follows for a troop that fell. When it is healed its figure gets its colours back.</summary>
    [Theory]
    [InlineData(GameMode.GAME_MODE_MISSION, "key_needsHealing")]
    [InlineData(GameMode.GAME_MODE_ENDLESS, "key_willBeBack")]
    public void A_fallen_troop_is_grey_until_it_is_healed(GameMode mode, string words)
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(View: "ui_settlement.Won", Player: "new"));
        game.RunUntil(() => game.World.Find<ui_settlement>() != null);
        UIManager.DestoryView(game.World.Find<ui_settlement>()!);
        var troop = SpecialTroopManager.Instance.getTroopData(0)!;
        troop.setHpPercent(0);
        var result = new BattleResult { IsWon = true, Mode = mode, Fighters = [new(troop.PiecesId) { Troop = 0, HasFallen = true }] };
        var page = UIManager.LoadDialg(View_Id.ui_settlement, uiParam.Of(result))!;
        game.Run(4);
        var (figure, heal) = (page.Object.GetAllBelow<LargeTroop>().First().Object.Get<FigureGraphic>()!, page.Object.Find("Canvas/Panel/root/won/btnHeal")!);
        Assert.Contains(page.Object.GetAllBelow<Text>(), text => text.Object.ActiveInScene && text.Content == Msg.getMsgByKey(words));
        Assert.Equal(("grey", mode == GameMode.GAME_MODE_MISSION), (figure.Side, heal.Active));
        if (!heal.Active) return;
        game.Click(heal);
        game.Run(1);
        Assert.Equal((UnitArt.ClothOf(GameConfigData.mPiecesConfig[troop.PiecesId].m_country), Colour.White), (figure.Side, figure.Colour));
    }

    /// <summary>
    /// A general could learn nothing in this battle, because he had reached the player's own level. The stars of the victory raise that
    /// level.
    /// </summary>
    [Fact]
    public void A_victory_says_who_could_learn_nothing_and_that_the_player_has_risen()
    {
        using var game = new Headless();
        GameLoader.initData();
        for (var star = 0; star < 6; star++) PlayerData.updateStarNum(Chapter, 1 + star / 3, star % 3);
        GeneralManager.Instance.addGeneral(101);
        var (general, before) = (GeneralManager.Instance.getGeneralById(101)!, PlayerData.getPlayerLevel());
        general.Level = before;
        Battles.Open(game.World, BattleStart.Of(Chapter, 0));
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        var board = game.World.Find<BoardLogic>()!;
        PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).First(static unit => unit.canBattleAble()).setGeneral(101);
        board.GameOver(true);
        game.ListenUntil(() => UIManager.getCurActiveDialog() is ui_settlement);
        game.Run(3);
        var words = game.World.Find<ui_settlement>()!.Object.GetAllBelow<Text>().Where(static text => text.Object.ActiveInScene).Select(static text => text.Content).ToArray();
        Assert.Contains(Msg.getMsgByKey("key_levelLimit"), words);
        Assert.Contains(Msg.getMsgByKey("key_ownLevel", before + 1), words);
    }

    /// <summary>
    /// A unit that the player has paid for in the battle has joined him and does not go home. If it has fallen since, it is no loss. One that he recruits on this
    /// page joins, too.
    /// </summary>
    [Fact]
    public void Who_was_recruited_has_joined()
    {
        using var battle = new OpenBattle();
        PlayerData.finishLevel(Chapter, 2);
        PlayerData.Medal = 1000;
        LegionManager.Instance.GetLegionByIdx(0);
        var kept = battle.Board.BestRecruits();
        battle.Board.Keep(kept[0]);
        battle.Board.GameOver(true);
        Assert.Equal([(kept[0].PiecesIdx, 1)], Joined(battle.Board.Result!));
        battle.Game.ListenUntil(() => UIManager.getCurActiveDialog() is ui_settlement);
        battle.Game.Run(3);
        Assert.Equal(1, Told());
        battle.Game.Click("btnGetTroop");
        battle.Game.Click("btnok");
        Assert.Equal(2, Told());
        // A legion has room for the recruit, so the player reads how he can take him along.
        Assert.Equal(1, Told("key_recruitWaits"));

        static IEnumerable<(int, int)> Joined(BattleResult result) => result.Fighters.Where(static fighter => fighter.HasJoined).Select(static fighter => (fighter.Unit, fighter.Count));

        int Told(string key = "key_joinedYou") => battle.Game.World.Find<ui_settlement>()!.Object.GetAllBelow<Text>().Count(text => text.Object.ActiveInScene && text.Content == Msg.getMsgByKey(key));
    }

    [Fact]
    public void A_recruit_who_was_paid_for_and_fell_is_not_listed()
    {
        using var battle = new OpenBattle();
        PlayerData.finishLevel(Chapter, 2);
        var kept = battle.Board.BestRecruits()[0];
        battle.Board.Keep(kept);
        kept.piecesDie(null);
        battle.Board.GameOver(true);
        Assert.DoesNotContain(battle.Board.Result!.Fighters, static fighter => fighter.HasFallen || fighter.HasJoined);
    }

    /// <summary>The picture of a victory has the player's best unit in its middle.</summary>
    [Fact]
    public void A_victory_leads_to_its_picture()
    {
        using var battle = new OpenBattle();
        var best = PieceManager.mInstance!.getPiecesByPlayerId(battle.Board.getUserPlayerId()).Last(static unit => unit.canBattleAble());
        best.mPiecesData.m_killNum = 5;
        battle.Board.GameOver(true);
        battle.Game.ListenUntil(() => UIManager.getCurActiveDialog() is ui_settlement);
        battle.Game.Run(3);
        battle.Game.Click("btn_share");
        battle.Game.Run(2);
        var people = UIManager.getCurActiveDialog()!.Object.Find("Canvas/Panel/bg/SharePanel/picture/people")!;
        Assert.Equal(best.PiecesIdx, people.Child(people.ChildCount / 2).Get<FigureGraphic>("Likeness").Troop);
    }

    /// <summary>
    /// The button for healing shows its price, so it does not ask again. But clicks that were meant for the last words, or only to hurry the page, must not pay.
    /// </summary>
    [Fact]
    public void One_click_heals_everybody_once_the_page_was_seen()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(View: "ui_settlement", Player: "new"));
        game.RunUntil(() => game.World.Find<ui_settlement>() != null);
        game.Run(0.2f);
        var (heal, silver) = (game.World.Find<ui_settlement>()!.Object.Find("Canvas/Panel/root/won/btnHeal")!, PlayerData.Money);
        ClickQuickly(game, heal);
        Assert.Equal((silver, true), (PlayerData.Money, heal.Active));
        game.Run(1);
        game.Click(heal);
        Assert.Equal((true, false), (PlayerData.Money < silver, heal.Active));
        // The player still sees how much money he has left.
        Assert.True(game.World.Find<ui_settlement>()!.Object.Find("Canvas/Panel/root/purse")!.Active);
    }

    /// <summary>Clicks that began before the page came count as haste, too, although they reach nothing on it.</summary>
    [Fact]
    public void Clicks_from_the_battle_buy_nothing()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(View: "ui_settlement.Won", Player: "new"));
        game.RunUntil(() => game.World.Find<ui_settlement>() != null);
        var troop = SpecialTroopManager.Instance.getTroopData(0)!;
        troop.setHpPercent(0.5f);
        var result = new BattleResult { IsWon = true, Fighters = [new(troop.PiecesId) { Troop = 0 }] };
        UIManager.DestoryView(game.World.Find<ui_settlement>()!);
        var page = UIManager.LoadDialg(View_Id.ui_settlement, uiParam.Of(result))!;
        game.Run(4);
        var heal = page.Object.Find("Canvas/Panel/root/won/btnHeal")!;
        var at = game.World.ToScreen(heal, new(heal.Box!.Corner + heal.Box.Size / 2, 0));
        UIManager.DestoryView(page);
        game.Run(1);
        game.Click(at);
        UIManager.LoadDialg(View_Id.ui_settlement, uiParam.Of(result));
        for (var click = 0; click < 16; click++)
        {
            game.Run(click < 15 ? 0.3f : 0.5f);
            game.Click(at, isHasty: true);
        }
        Assert.Equal(0.5f, troop.getHpPercent());
        game.Run(1);
        game.Click(at);
        Assert.Equal(1, troop.getHpPercent());
    }

    /// <summary>Whoever goes on clicking calmly on one button means it, even if the page had just begun.</summary>
    [Fact]
    public void The_page_shuts_nobody_out_who_clicks_calmly()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(View: "ui_settlement", Player: "new"));
        game.RunUntil(() => game.World.Find<ui_settlement>() != null);
        var heal = game.World.Find<ui_settlement>()!.Object.Find("Canvas/Panel/root/won/btnHeal")!;
        var at = game.World.ToScreen(heal, new(heal.Box!.Corner + heal.Box.Size / 2, 0));
        for (var click = 0; click < 5; click++)
        {
            Assert.True(heal.Active);
            game.Run(0.8f);
            game.Click(at);
        }
        Assert.False(heal.Active);
    }

    /// <summary>The page of a defeat shows less, so it is complete sooner. Whoever clicks on from the battle has not read it then.</summary>
    [Fact]
    public void A_defeat_is_not_clicked_away()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(View: "ui_settlement.Lost", Player: "new"));
        game.RunUntil(() => game.World.Find<ui_settlement>() != null);
        var button = game.World.Find<ui_settlement>()!.Object.GetAllBelow<Button>().First(static button => button.Object is { ActiveInScene: true, Name: "btnOK" }).Object;
        var at = game.World.ToScreen(button, new(button.Box!.Corner + button.Box.Size / 2, 0));
        game.Run(0.3f);
        for (var click = 0; click < 4; click++)
        {
            game.Click(at);
            game.Run(0.7f);
            Assert.IsType<ui_settlement>(UIManager.getCurActiveDialog());
        }
    }

    /// <summary>Clicks on and on, as somebody does who has not looked at the page yet.</summary>
    static void ClickQuickly(Headless game, SceneObject button)
    {
        var at = game.World.ToScreen(button, new(button.Box!.Corner + button.Box.Size / 2, 0));
        for (var click = 0; click < 9; click++)
        {
            game.Click(at);
            game.Run(click % 2 == 0 ? 0.42f : 0.75f);
        }
    }

    /// <summary>The player buys the monthly card on the results page of a challenge. What the card adds to this challenge is paid at once.</summary>
    [Fact]
    public void The_monthly_card_pays_for_the_challenge_that_was_just_won()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(View: "ui_settlement.Challenge", Player: "new"));
        game.RunUntil(() => game.World.Find<ui_settlement>() != null);
        PlayerData.m_payCount = -5_000;
        game.Press(Key.Space);
        game.Run(1);
        var (silver, ofCard) = (PlayerData.Money,
            ShopEntries.RewardsOf(GameConfigData.mShopData[ShopEntries.MonthlyCard]).First(static reward => reward.m_rewardType == RewardType.TYPE_MONEY).m_rewardNum);
        game.Click("btn_card");
        game.Click("btn_buy_svip");
        game.Press(Key.Enter);
        game.Run(1);
        game.TakeGifts();
        Assert.True(PlayerData.curGetMoney > 0);
        Assert.Equal(silver + ofCard + PlayerData.curGetMoney, PlayerData.Money);
        Assert.False(game.World.Find<ui_settlement>()!.Object.Find("Canvas/Panel/root/btn_card")!.Active);
    }

    /// <summary>Recruits of another people do not stay with the player. The first victory of a chapter in which he leads one says so.</summary>
    [Fact]
    public void Whoever_fights_for_Greeks_learns_why_nobody_stays()
    {
        using var game = new Headless();
        GameLoader.initData();
        Assert.Equal((true, false), (Tells(), Tells()));

        bool Tells()
        {
            Battles.Open(game.World, BattleStart.Of(game_ChapterState.game_ChapterTwo, 0));
            game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
            game.World.Find<BoardLogic>()!.GameOver(true);
            game.ListenUntil(() => UIManager.getCurActiveDialog() is ui_settlement);
            game.Run(0.5f);
            return game.World.FindAll<Text>().Any(static text => text.Object.ActiveInScene && text.Content == Msg.getMsgByKey("key_onlyRomansStay"));
        }
    }

    /// <summary>Troops fight at full strength in the endless war, whatever they suffered in the campaign.</summary>
    [Theory]
    [InlineData("ui_settlement.Won", true)]
    [InlineData("ui_settlement.Endless", false)]
    [InlineData("ui_settlement.EndlessWon", false)]
    public void The_endless_war_tells_of_no_old_wounds(string view, bool tellsOfWounds)
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(View: view, Player: "new"));
        game.RunUntil(() => game.World.Find<ui_settlement>() != null);
        game.Run(1);
        var page = game.World.Find<ui_settlement>()!.Object;
        var words = page.GetAllBelow<Text>().Where(static text => text.Object.ActiveInScene).Select(static text => text.Content).ToArray();
        Assert.Contains(Msg.getMsgByKey("key_hasFallen"), words);
        Assert.Equal((tellsOfWounds, tellsOfWounds), (words.Contains(Msg.getMsgByKey("key_isWounded")), page.Find("Canvas/Panel/root/won/btnHeal")!.Active));
    }

    /// <summary>
    /// After the first battle no recruit is offered, because he would cost most of the player's gold, and the next battle brings the first
    /// recruit as a gift. Later recruits cost their price.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Who_fought_best_can_be_kept(int level, bool? isFree)
    {
        using var game = new Headless();
        GameLoader.initData();
        PlayerData.finishLevel(Chapter, level);
        PlayerData.Medal = 1000;
        Battles.Open(game.World, BattleStart.Of(Chapter, level));
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        var board = game.World.Find<BoardLogic>()!;
        var best = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).First(static unit => unit.ConfigData.m_canShowInTroop);
        best.mPiecesData.m_killNum = 5;
        board.GameOver(true);
        var (balance, price) = (PlayerData.Medal, isFree == true ? 0 : best.ConfigData.ConscriptionPrice);
        game.ListenUntil(() => UIManager.getCurActiveDialog() is ui_settlement);
        game.Run(1);
        // Whoever takes no clicks yet looks so.
        Assert.All(Offered(), static offer => Assert.InRange(offer.Get<FadeGroup>()?.Alpha ?? 1, 0, 0.5f));
        game.Run(2);
        Assert.All(Offered(), static offer => Assert.Equal(1, offer.Get<FadeGroup>()!.Alpha));
        if (isFree == null)
        {
            Assert.DoesNotContain(game.World.FindAll<PriceButton>(), static offer => offer.Object.Name == "btnGetTroop");
            return;
        }
        game.Click("btnGetTroop");
        if (isFree == false) game.Click("btnok");
        game.Click("confirmBtn");
        var troop = Assert.Single(SpecialTroopManager.Instance.getAllTroopList());
        Assert.Equal((isFree == true ? 1501 : best.PiecesIdx, 1, balance - price), (troop.PiecesId, troop.getLevel(), PlayerData.Medal));
        // Each recruit joins only once.
        Assert.DoesNotContain(game.World.FindAll<PriceButton>(), shown => shown.Object.ActiveInScene && shown.Object.Parent!.Get<Text>("name").Content == troop.Row.mName);

        IEnumerable<SceneObject> Offered() => game.World.FindAll<PriceButton>().Select(static offer => offer.Object).Where(static offer => offer.Name == "btnGetTroop");
    }

    /// <summary>
    /// After a battle of the endless war one of three units joins for free and marches on at once. If the player does not choose, the most
    /// valuable one does.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_endless_war_goes_on_with_a_new_recruit(bool chooses)
    {
        using var game = new Headless();
        GameLoader.initData();
        var level = GameConfigData.mEndLessLevelDataConfig.Values[0];
        Battles.Open(game.World, BattleStart.OfEndless(level.mId));
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        game.World.Find<BoardLogic>()!.GameOver(true);
        game.RunUntil(() => UIManager.getCurActiveDialog() is ui_settlement);
        game.Run(3);
        if (chooses)
        {
            game.Click("btnGetTroop");
            game.Click("confirmBtn");
        }
        game.Press(Key.Enter);
        game.RunUntil(() => game.World.Scene == "LoadingScene");
        var joined = chooses ? level.mRewardPieces[0] : level.mRewardPieces.MaxBy(static unit => GameConfigData.mPiecesConfig[unit].ConscriptionPrice);
        Assert.Equal(joined, SpecialTroopManager.Instance.getTroopData(Assert.Single(Battles.Chosen.Troops))!.PiecesId);
        Assert.Equal((level.mNextLevelId, false), (Battles.Chosen.EndlessLevel, Battles.Chosen.GoesOn));
        game.RunUntil(() =>
        {
            game.Press(Key.Enter);
            return game.World.Scene == Battles.Scene;
        });
        Assert.Equal(level.mNextLevelId, Assert.Single(game.World.FindAll<BoardLogic>()).Start.EndlessLevel);
        Assert.NotNull(StarTasks.HeadlineId);
    }

    /// <summary>After its last battle the endless war begins anew. Units that joined in it stay with the player.</summary>
    [Fact]
    public void The_endless_war_ends_with_its_last_battle_and_begins_anew()
    {
        using var game = new Headless();
        GameLoader.initData();
        var last = EndlessWar.Battles[^1];
        PlayerData.mCurEndlessFightLevel = last.mId;
        Battles.Open(game.World, EndlessWar.Present);
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        game.World.Find<BoardLogic>()!.GameOver(true);
        game.RunUntil(() => UIManager.getCurActiveDialog() is ui_settlement);
        game.Run(3);
        var words = game.World.Find<ui_settlement>()!.Object.GetAllBelow<Text>().Select(static text => text.Content).ToArray();
        Assert.Contains(Msg.getMsgByKey("key_endlessWon"), words);
        Assert.Contains(Msg.getMsgByKey("key_chooseLast"), words);
        game.Click("btnGetTroop");

        Assert.Equal(EndlessWar.Battles[0].mId, EndlessWar.Present.Id);
        Assert.Contains(SpecialTroopManager.Instance.getAllTroopList(), troop => troop.PiecesId == last.mRewardPieces[0]);
        Assert.Empty(SpecialTroopManager.Instance.WonInEndlessWar);
    }

    /// <summary>During the last words of a battle, Enter leads to the next line. Escape skips the rest.</summary>
    [Theory]
    [InlineData(new[] { Key.Enter, Key.Enter, Key.Enter })]
    [InlineData(new[] { Key.Space, Key.Escape })]
    public void Last_words_come_before_the_results(Key[] keys)
    {
        using var game = new Headless();
        GameLoader.initData();
        var levels = GameConfigData.mLevelDatas[Chapter];
        levels[0] = levels[0] with { mEndCinema = 108 };
        Battles.Open(game.World, "Level_101");
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        game.World.Find<BoardLogic>()!.GameOver(true);
        game.RunUntil(() => UIManager.getCurActiveDialog() is CinemaView);
        var words = ((CinemaView)UIManager.getCurActiveDialog()!).Object.Get<Text>("Canvas/Panel/stage/speech/Text_content");
        game.Frame();
        var first = words.Content;
        Assert.NotEqual("", first);
        // A key that the player meant for his next attack does not skip the last words.
        game.Press(keys[0]);
        game.Run(0.6f);
        Assert.Equal(first, words.Content);
        foreach (var key in keys)
        {
            Assert.IsType<CinemaView>(UIManager.getCurActiveDialog());
            game.Press(key);
            game.Run(0.3f);
        }
        Assert.IsType<ui_settlement>(UIManager.getCurActiveDialog());
        Assert.Equal(-1, CinemaView.m_currentActiveCinemaIdx);
    }

    /// <summary>Brennus has to be beaten in this level, and complains about it afterwards.</summary>
    [Fact]
    public void Last_words_are_told_whoever_was_beaten()
    {
        using var game = new Headless();
        GameLoader.initData();
        var levels = GameConfigData.mLevelDatas[Chapter];
        levels[0] = levels[0] with { mEndCinema = 108 };
        Battles.Open(game.World, "Level_101");
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        var board = game.World.Find<BoardLogic>()!;
        var enemy = PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units).First(unit => unit.PieceCampId != board.getUserCamp() && unit.canBattleAble());
        enemy.mPiecesData.m_GeneralId = 901;
        enemy.piecesDie(null);
        board.GameOver(true);
        game.RunUntil(() => UIManager.getCurActiveDialog() is CinemaView or ui_settlement);
        Assert.IsType<CinemaView>(UIManager.getCurActiveDialog());
    }

    /// <summary>
    /// The last words of the first battle tell how the bridge falls. They are left out after a defeat, because the bridge falls only when
    /// it was held.
    /// </summary>
    [Fact]
    public void A_lost_battle_is_not_told_as_a_victory()
    {
        using var game = new Headless();
        GameLoader.initData();
        Assert.True(GameConfigData.mLevelDatas[Chapter][0].mEndCinema >= 0);
        Battles.Enter(BattleStart.Of(Chapter, 0));
        for (var i = 0; i < 3000 && game.World.Scene != Battles.Scene; i++) game.Press(Key.Enter);
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        game.World.Find<BoardLogic>()!.GameOver(false);
        game.RunUntil(() => UIManager.getCurActiveDialog() is CinemaView or ui_settlement);
        Assert.IsType<ui_settlement>(UIManager.getCurActiveDialog());
    }

    static (int, int, int, int) State => (PlayerData.getCurLevelStarNum(Chapter, 0), PlayerData.getOpenLevel(Chapter), PlayerData.Money, PlayerData.Medal);

    /// <summary>Ends the first battle, and goes on to the list of battles.</summary>
    static void End(Headless game, bool won)
    {
        Battles.Open(game.World, "Level_101");
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        game.World.Find<BoardLogic>()!.GameOver(won);
        game.ListenUntil(() => UIManager.getCurActiveDialog() is ui_settlement);
        game.Run(0.5f);
        // The first press completes the results at once, the second one leads on.
        game.Press(Key.Enter);
        Assert.IsType<ui_settlement>(UIManager.getCurActiveDialog());
        game.Press(Key.Enter);
        game.RunUntil(() => UIManager.GetCurrView() is bigMap);
    }
}
