using System.Numerics;
using static Game.Tests.Screens.Campaign;

namespace Game.Tests.Screens;

/// <summary>The preparation of a battle: who marches, and what the player brings.</summary>
[Collection(Worlds.Name)]
public sealed class PreparationTests
{
    /// <summary>The first level in which the player may use legions.</summary>
    const int WithLegions = 3;

    static void Reach(int level)
    {
        PlayerData.finishLevel(One, level);
        for (var won = 0; won < level; won++) PlayerData.updateStarNum(One, won, 0);
    }

    static ui_missionDetail Preparation(Headless game) => game.World.Find<ui_missionDetail>()!;

    /// <summary>
    /// If only one troop of the legion is dead, the player is not asked about it. The legion marches with the troops that have strength
    /// left.
    /// </summary>
    [Fact]
    public void The_best_legion_stands_ready_and_marches_with_everybody_who_has_strength_left()
    {
        using var game = new Headless();
        game.OpenMap(static () => Reach(WithLegions));
        LegionManager.Instance.GoIntoBattleTroop(0, LegionPositon.FirstViceGeneralPos, 1);
        SpecialTroopManager.Instance.getTroopData(0)!.setLevel(9);
        SpecialTroopManager.Instance.getTroopData(1)!.setHpPercent(0);
        game.Click($"level{WithLegions}", 1.5f);
        Assert.Equal(0, Preparation(game).getTroopPosIdInSlot(0));

        game.Click("btn_start", 0.5f);
        Assert.Equal([0], Battles.Chosen.Troops);
        Assert.Equal((One, WithLegions), (Battles.Chosen.Chapter, Battles.Chosen.Level));
        Assert.True(LegionManager.Instance.JudgeLegionIsUsed(0));
    }

    [Fact]
    public void Ships_without_water_are_marked()
    {
        using var game = new Headless();
        game.OpenMap(static () => Reach(WithLegions));
        var ship = SpecialTroopManager.Instance.addSpecialTroop(5002);
        LegionManager.Instance.GoIntoBattleTroop(0, LegionPositon.FirstViceGeneralPos, ship.m_idx);
        game.Click($"level{WithLegions}", 1.5f);
        var place = game.World.FindAll<Button>().First(static legion => legion.Object.Name == "legion0").Object.Find("armies/army1")!;
        Assert.True(place.Find("sails")!.Active);
        Assert.Contains(Msg.getMsgByKey("key_outlookNoShips"), place.Get<HoverHint>()!.m_words);
    }

    /// <summary>
    /// Ships fight for Tyre, but there is no room for the player's: without any he reads nothing of them. Where there is room, a click leads him to ships that he can
    /// recruit if he can pay for one, the next one to his legions, and from there he comes back to the battle.
    /// </summary>
    [Fact]
    public void A_player_without_ships_is_led_to_some_where_they_are_of_use()
    {
        using var game = new Headless();
        game.OpenMap(ui_campSelect.openAll);
        foreach (var science in GameConfigData.mScienceData.Keys) ScienceManager.addScience(science);
        Visit(game_ChapterState.game_ChapterFour, 4);
        Assert.Equal((true, false), (Card().Active, Card().Find("water")!.Active));

        Visit(game_ChapterState.game_ChapterTwo, 3);
        foreach (var gold in (int[])[0, 100_000])
        {
            PlayerData.Medal = gold;
            BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
            Assert.Equal(gold > 0, Card().Get<Button>("water").Enabled);
        }
        game.Click(Card().Find("water")!);
        game.Run(0.5f);
        var purchase = Assert.IsType<TroopPurchase>(UIManager.getCurActiveDialog());
        var offered = purchase.Object.GetBelow<CandidateList>()!.Shown;
        Assert.True(offered.Count > 0 && offered.All(static id => TroopCell.ClassOf(GameConfigData.mPiecesConfig[id]) == pieces_type.pieces_type_navy));
        game.Click("btn_buy");
        game.Click("btnok");
        game.Press(Key.Escape);
        game.Run(0.5f);

        game.Click(Card().Find("water")!);
        game.RunUntil(static () => UIManager.GetCurrView() is UI_Legion);
        game.Run(1);
        game.Press(Key.Escape);
        game.Run(3);
        Assert.Equal(204, GameConfigData.mLevelDatas[Battles.Chosen.Chapter][Battles.Chosen.Level].mId);
        Assert.True(Card().ActiveInScene);

        void Visit(game_ChapterState chapter, int level)
        {
            bigMap.showView(uiParam.Of(new MapVisit(chapter, level)));
            game.Run(3);
        }

        SceneObject Card() => Preparation(game).Object.Find("Canvas/Panel/outlook")!;
    }

    /// <summary>
    /// What the card says of both armies, from the level's file alone, is what stands on the field afterwards: with levels, sciences, generals, wounds, and what
    /// the endless war adds. Only skills make a small difference.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Both_armies_are_weighed_as_the_field_will_show_them(bool isEndless)
    {
        using var game = new Headless();
        GameLoader.initData();
        Reach(WithLegions);
        FirstArmy.Give();
        foreach (var science in GameConfigData.mScienceData.Keys) ScienceManager.addScience(science);
        var troops = SpecialTroopManager.Instance.getAllTroopList();
        troops[0].setLevel(20);
        troops[0].setHpPercent(0.5f);
        var battle = isEndless ? EndlessWar.Present with { Troops = [.. EndlessWar.Marching().Select(static troop => troop.m_idx)] }
            : BattleStart.Of(game_ChapterState.game_ChapterFour, 0).With(LegionManager.Instance.GetCanUseLegion());
        var outlook = Outlook.Of(Battles.Rehearse(game.World, battle.Board)!, battle).With(battle.Troops.Select(troop => troops[troop]), battle.StrengthOf);
        Battles.Open(game.World, battle with { PlaysForUser = true, IsWatched = false });
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        var camp = game.World.Find<BoardLogic>()!.getUserCamp();
        var field = PieceManager.mInstance!.getPiecesWithoutBuild().ToLookup(unit => unit.PieceCampId == camp);
        foreach (var (isOurs, side) in (ReadOnlySpan<(bool, OutlookSide)>)[(true, outlook.Ours), (false, outlook.Enemies)])
        {
            Assert.Equal(field[isOurs].Select(static unit => unit.ShownLevel).Order(), side.Units.Select(static unit => unit.Level).Order());
            Assert.InRange(side.Worth / field[isOurs].Sum(LostCause.WorthOf), 0.95f, 1.05f);
        }
    }

    /// <summary>Against ships, whoever cannot strike them counts half. Soldiers in a transport can, and their half is taken off already.</summary>
    [Theory]
    [InlineData(1001, false, true, 0.5f)]
    [InlineData(1001, true, true, 1)]
    [InlineData(3001, false, true, 1)]
    [InlineData(1001, false, false, 1)]
    public void In_a_sea_battle_foot_ashore_counts_half(int kind, bool isInTransport, bool isAtSea, float part)
    {
        const int trireme = 5001;
        using var game = new Headless();
        GameLoader.initData();
        var (unit, ship) = (Unit(kind) with { IsInTransport = isInTransport }, Unit(trireme));
        var outlook = new Outlook(new([unit]), new([ship]), isAtSea ? new(0, 0, 1) : SetupGround.Land);
        Assert.Equal(part * unit.Worth / ship.Worth, outlook.Balance, 0.001f);

        static OutlookUnit Unit(int kind) => new(GameConfigData.mPiecesConfig[kind], 1, 0);
    }

    /// <summary>Opens the page of a battle for legions. One troop has lost strength, and there is silver to heal it.</summary>
    /// <param name="strength">The part of its strength that the troop has left, from 0 to 1.</param>
    static void OpenWithWounded(Headless game, float strength)
    {
        game.OpenMap(static () => Reach(WithLegions));
        PlayerData.Money = 10000;
        SpecialTroopManager.Instance.getTroopData(0)!.setHpPercent(strength);
        game.Click($"level{WithLegions}", 1.5f);
    }

    /// <summary>The card counts and weighs the chosen legions. So it changes when one goes, comes back or is healed.</summary>
    [Fact]
    public void Each_chosen_legion_moves_the_balance()
    {
        using var game = new Headless();
        OpenWithWounded(game, 0.4f);
        var (hurt, alone) = (Shown(), After("legion0"));
        Assert.NotEqual(hurt.Words, alone.Words);
        Assert.True(alone.Split < hurt.Split);
        Assert.Equal(hurt, After("legion0"));
        var healed = After("btn_healAll");
        Assert.Equal(hurt.Words, healed.Words);
        Assert.True(healed.Split > hurt.Split);

        (string Words, float Split) After(string click)
        {
            game.Click(click);
            return Shown();
        }

        (string Words, float Split) Shown()
        {
            var card = Preparation(game).Object.Find("Canvas/Panel/outlook")!;
            return (card.Get<Text>("ours/txt_title").Content, card.Find("balance/bar/Fill")!.Box!.AnchorMax.X);
        }
    }

    /// <summary>
    /// Legions that the player chose by hand stay as he chose them, even an empty place, until he chooses for another battle. That one
    /// opens with the best legions.
    /// </summary>
    [Fact]
    public void A_choice_by_hand_comes_back_for_its_battle_alone()
    {
        using var game = new Headless();
        game.OpenMap(static () => Reach(WithLegions + 1));
        Assert.Equal(0, SlotIn(WithLegions));
        game.Click("legion0");
        game.Press(Key.Escape);
        game.Run(1.5f);
        foreach (var (level, slot) in (ReadOnlySpan<(int, int)>)[(WithLegions + 1, 0), (WithLegions, -1)])
        {
            Assert.Equal(slot, SlotIn(level));
            game.Press(Key.Escape);
            game.Run(1.5f);
        }

        int SlotIn(int level)
        {
            game.Click($"level{level}", 1.5f);
            return Preparation(game).getTroopPosIdInSlot(0);
        }
    }

    /// <summary>Fills a second legion, which is weaker than the first.</summary>
    internal static void AddSecondLegion()
    {
        const int cincinnatus = 102;
        GeneralManager.Instance.addGeneral(cincinnatus);
        LegionManager.Instance.GetLegionByIdx(1);
        LegionManager.Instance.PlaceGeneral(1, LegionPositon.MainGeneralPos, cincinnatus);
        LegionManager.Instance.GoIntoBattleTroop(1, LegionPositon.MainGeneralPos, SpecialTroopManager.Instance.addSpecialTroop(1001).m_idx);
    }

    /// <summary>The legion that was chosen last time has no troops any more, so another one takes its place. A place that the player has emptied stays empty.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(-1, -1)]
    public void Another_legion_comes_for_one_that_cannot(int chosen, int slot)
    {
        using var game = new Headless();
        game.OpenMap(static () => Reach(WithLegions));
        AddSecondLegion();
        ChosenMarch.Remember(GameConfigData.mLevelDatas[One][WithLegions], [chosen]);
        LegionManager.Instance.GetLegionByIdx(0).RemoveAllTroopAndGeneral();
        game.Click($"level{WithLegions}", 1.5f);
        Assert.Equal(slot, Preparation(game).getTroopPosIdInSlot(1));
    }

    /// <summary>
    /// The player's only legion has no strength left, so the Start button asks about it, at the price that stands on the map. The golden
    /// answer heals the legion, and it marches.
    /// </summary>
    [Theory]
    [InlineData("btnok_long", true)]
    [InlineData("btncancle_long", false)]
    public void Whoever_would_march_with_a_dead_legion_is_asked(string answer, bool isHealed)
    {
        using var game = new Headless();
        game.OpenMap(static () => Reach(WithLegions));
        PlayerData.Money = 10000;
        SpecialTroopManager.Instance.getTroopData(0)!.setHpPercent(0);
        game.Click($"level{WithLegions}", 1.5f);
        Assert.Equal(-1, Preparation(game).getTroopPosIdInSlot(0));
        var price = Preparation(game).Object.Get<Text>("Canvas/Panel/btn_healAll/price/txt_Number").Content;
        game.Click("btn_start", 0.5f);
        Assert.Contains($" {price} ", game.World.Find<MsgDialog>()!.m_showMessage);
        game.Click(answer, 0.5f);
        Assert.Equal((isHealed ? 1 : 0, isHealed), (Battles.Chosen.Troops.Count, PlayerData.Money < 10000));
    }

    /// <summary>The button has done its work and is gone, so a second press finds its place empty. Only a press elsewhere on the map puts the legions away.</summary>
    [Fact]
    public void A_second_press_on_Heal_army_does_nothing()
    {
        using var game = new Headless();
        OpenWithWounded(game, 0.5f);
        var (heal, legions) = (Preparation(game).Object.Find("Canvas/Panel/btn_healAll")!, Preparation(game).Object.Find("Canvas/Panel/leftPanel")!);
        var place = ScreenArea.Of(heal).Middle;
        game.Click(heal);
        game.Run(1);
        Assert.False(heal.Active);
        game.Click(place);
        game.Run(1);
        Assert.True(legions.Active);
        game.Click(place - new Vector2(0, 150));
        game.Run(1);
        Assert.False(legions.Active);
    }

    [Fact]
    public void A_place_lets_its_legion_go_and_takes_the_next()
    {
        using var game = new Headless();
        game.OpenMap(static () => Reach(WithLegions));
        game.Click($"level{WithLegions}", 1.5f);
        foreach (var slot in (int[])[-1, 0])
        {
            game.Click(game.World.Find<ui_missionDetail>()!.Object.Find("Canvas/Panel/rightPanel/slots/list")!.Child(0));
            Assert.Equal(slot, game.World.Find<ui_missionDetail>()!.getTroopPosIdInSlot(0));
        }
    }

    /// <summary>
    /// The legion fights in another, saved battle. That battle is given up only when the player agrees; then the legion is chosen at once.
    /// </summary>
    [Theory]
    [InlineData("btnok", 0)]
    [InlineData("btncancle", -1)]
    public void A_legion_is_called_from_another_battle(string answer, int slot)
    {
        using var game = new Headless();
        game.OpenMap(static () => Reach(WithLegions));
        LegionManager.Instance.AddUseLegion(0, One, 1);
        var file = Global.MissionFile(1, One);
        File.WriteAllText(file, "a battle");
        game.Click($"level{WithLegions}", 1.5f);
        game.Click("legion0");
        game.Click(answer);
        Assert.Equal((slot, slot < 0, slot < 0), (game.World.Find<ui_missionDetail>()!.getTroopPosIdInSlot(0), LegionManager.Instance.JudgeLegionIsUsed(0), PlayerData.HasBattle(file)));
    }

    /// <summary>
    /// A legion whose first troop is dead must be healed before it can be chosen. Once that is paid the legion has its place. The place
    /// itself offers the healing, too.
    /// </summary>
    [Theory]
    [InlineData("legion0", 10000, true)]
    [InlineData("legion0", 0, false)]
    [InlineData("btn_restore", 10000, true)]
    [InlineData("LegionCell(Clone)", 10000, true)]
    public void The_dead_are_healed_for_silver(string way, int silver, bool isHealed)
    {
        using var game = new Headless();
        game.OpenMap(static () => Reach(WithLegions));
        PlayerData.Money = silver;
        var troop = SpecialTroopManager.Instance.getTroopData(0)!;
        troop.setHpPercent(0);
        troop.m_IsReCoverState = true;
        var cost = troop.RecoverCost;
        game.Click($"level{WithLegions}", 1.5f);

        game.Click(way, 0.5f);
        if (game.World.Find<MsgDialog>() != null) game.Click("btnok");
        Assert.Equal(isHealed ? (1f, silver - cost, 0) : (0f, silver, -1), (troop.getHpPercent(), PlayerData.Money, game.World.Find<ui_missionDetail>()!.getTroopPosIdInSlot(0)));
        Assert.Equal(!isHealed, troop.m_IsReCoverState);
    }

    /// <summary>
    /// Somebody without silver wants to heal a legion. If only a part of it is hurt, he is led to silver at once. If it has fallen, he first reads that it
    /// cannot march.
    /// </summary>
    [Theory]
    [InlineData(0.5f, typeof(ui_LittleShop))]
    [InlineData(0, typeof(MsgDialog))]
    public void Only_of_a_fallen_legion_a_poor_player_is_told_first(float strength, Type shown)
    {
        using var game = new Headless();
        OpenWithWounded(game, strength);
        PlayerData.Money = 0;
        game.Click("btn_restore", 0.5f);
        Assert.IsType(shown, UIManager.getCurActiveDialog());
    }

    /// <summary>"Heal army" also heals a chosen legion that has fallen. So it has a frame like the others, pale until it can march.</summary>
    [Fact]
    public void A_fallen_legion_that_is_chosen_has_a_pale_frame()
    {
        using var game = new Headless();
        OpenWithWounded(game, strength: 0);
        Assert.Equal((true, true), Frame());
        game.Click("btn_healAll");
        Assert.Equal((true, false), Frame());

        (bool IsShown, bool IsPale) Frame()
        {
            var frame = Preparation(game).Object.Find("Canvas/Panel/leftPanel/Content/legion0/selected")!;
            return (frame.Active, frame.Get<Image>()!.Alpha < 1);
        }
    }

    /// <summary>The sign beside a battle leads at once to the same battle from the enemy's side.</summary>
    [Theory]
    [InlineData("level5", "btn_enemy")]
    [InlineData("reverseFlag")]
    public void Whoever_has_won_one_side_may_fight_for_the_other(params string[] way)
    {
        using var game = new Headless();
        game.OpenMap(static () => Reach(6));
        foreach (var button in way) game.Click(button, 1.5f);
        game.Click("btn_start", 0.5f);
        Assert.Equal(151, Battles.Chosen.Id);
    }

    /// <summary>What loses the battle is shown once, even if difficulty or side change while the level is still being read.</summary>
    [Fact]
    public void What_loses_the_battle_is_told_once()
    {
        using var game = new Headless();
        game.OpenMap(static () => PlayerData.finishLevel(Campaign.One, 5));
        game.Click("level5", 0.5f);
        var preparation = game.World.Find<ui_missionDetail>()!;
        preparation.updateMission();
        preparation.updateMission();
        game.Run(0.5f);
        var standard = Msg.getMsgByKey("key_aim_by", 12);
        Assert.Single(preparation.Object.GetAllBelow<Text>(), text => text.Content == standard);
    }

    /// <summary>Every draw brings other effects for a challenge: twice a week for free, then for gold.</summary>
    [Fact]
    public void Effects_of_a_challenge_are_drawn_anew()
    {
        using var game = new Headless();
        var map = game.OpenMap(ui_campSelect.openAll);
        var price = Global.GetScatterParamWhole(ScatterParamType.hellLevel_random_price);
        var free = Global.GetScatterParamWhole(ScatterParamType.hellLevel_random_time);
        PlayerData.Medal = price;
        map.OnOpenChallengeMode();
        game.Run(2);
        game.Click("level0", 1.5f);
        game.Click("btn_draw");
        for (var draw = 0; draw <= free + 1; draw++)
        {
            var before = Global.CurSelectBuffId[0];
            game.World.Find<ui_missionDetail>()!.keyDraw();
            game.Run(0.3f);
            if (draw == free) game.Click("btnok", 0.5f);
            Assert.Equal(draw <= free, before != Global.CurSelectBuffId[0]);
            Assert.Equal(draw < free ? price : 0, PlayerData.Medal);
        }
        Assert.Equal("0", game.World.Find<ui_missionDetail>()!.Object.Get<Text>("Canvas/Panel/funds/gold/bg_num/num").Content);
        // A price that cannot be paid is red until the player has the gold.
        var words = game.World.Find<ui_missionDetail>()!.Object.Get<Text>("Canvas/drawPanel/box/btn_draw/price/Text");
        var tooDear = words.Colour;
        Treasury.Give(RewardType.TYPE_MEDAL, price);
        Assert.NotEqual(tooDear, words.Colour);
        Assert.Equal(Global.CurSelectBuffId, PlayerData.GetBuffListByLevelId(GameConfigData.mChallengeLevelDatas[game_ChapterState.game_ChallengeChapter][0].mId));
    }

    /// <summary>
    /// The list of legions and the rules of a challenge share the left edge of the screen. A click on the place for a legion brings the
    /// list, a click beside it the rules.
    /// </summary>
    [Fact]
    public void Legions_and_the_rules_of_a_challenge_make_way_for_each_other()
    {
        using var game = new Headless();
        var map = game.OpenMap(ui_campSelect.openAll);
        map.OnOpenChallengeMode();
        game.Run(2);
        game.Click("level0", 1.5f);
        Assert.Equal((false, true), Shown());
        game.Click("LegionCell(Clone)", 1.5f);
        Assert.Equal((true, false), Shown());
        game.Click(new System.Numerics.Vector2(640, 360));
        game.Run(1.5f);
        Assert.Equal((false, true), Shown());

        (bool, bool) Shown()
        {
            var panel = game.World.Find<ui_missionDetail>()!.Object.Find("Canvas/Panel")!;
            return (panel.Find("leftPanel")!.Active, panel.Find("challengePanel")!.Active);
        }
    }

    [Fact]
    public void The_endless_war_calls_everybody_once_and_cures_nobody_at_home()
    {
        using var game = new Headless();
        game.OpenMap(static () =>
        {
            Reach(WithLegions);
            // The player has begun the endless war before it required so many won chapters, so he may go on with it.
            PlayerData.mCurEndlessFightLevel = EndlessWar.Battles[1].mId;
        });
        SpecialTroopManager.Instance.addSpecialTroop(5002);
        var troops = SpecialTroopManager.Instance.getAllTroopList();
        foreach (var troop in troops) troop.mIsForEndLess = true;
        troops[0].setHpPercent(0.2f);
        game.Click("btn_endless", 0.5f);
        // A ship marches, too, so the page tells whether there is room for it.
        Assert.True(game.World.Find<EndlessPage>()!.Object.Find("Canvas/Panel/root/battle/outlook/water")!.Active);
        game.Press(Key.Enter);
        game.Run(0.5f);
        Assert.Equal(GameMode.GAME_MODE_ENDLESS, Battles.Chosen.Mode);
        Assert.Equal(troops.Select(static troop => troop.m_idx).Order(), Battles.Chosen.Troops.Order());
        Assert.Equal(0.2f, troops[0].getHpPercent());

        // A player who leaves the preparation at once leaves no legion behind in the battle.
        game.Press(Key.Escape);
        game.RunUntil(() => UIManager.GetCurrView() is bigMap);
        Assert.Empty(LegionManager.Instance.GetAllUseLegion());
    }
}
