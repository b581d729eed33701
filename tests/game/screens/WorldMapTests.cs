using System.Numerics;
using static Game.Tests.Screens.Campaign;

namespace Game.Tests.Screens;

/// <summary>The world map as a player uses it.</summary>
[Collection(Worlds.Name)]
public sealed class WorldMapTests
{
    [Fact]
    public void It_shows_what_is_open_and_how_it_was_won()
    {
        using var game = new Headless();
        var map = game.OpenMap(() =>
        {
            PlayerData.finishLevel(One, 2);
            PlayerData.updateStarNum(One, 0, 0);
            PlayerData.updateStarNum(One, 0, 2);
        });
        var marks = Marks(map);
        Assert.Equal(["level0", "level1", "level2"], marks.Select(static mark => mark.Name));
        Assert.Equal(2, marks[0].Find("stars")!.Children.Count(static star => star.Get<Image>()!.Sprite == ConstantData.mUnlockStarImgRes));
        Assert.False(marks[2].Find("stars")!.Active);
    }

    /// <summary>The map opens again at the place and size in which the player left it, also in the next run.</summary>
    [Fact]
    public void It_is_dragged_and_zoomed_and_remembers_where_it_lay()
    {
        using var game = new Headless();
        var view = game.OpenMap().Object.GetBelow<MapView>()!;
        var before = view.Middle;
        game.Drag(new(900, 500), new(600, 400));
        game.Run(1);
        Assert.True(view.Middle.X > before.X + 250);
        game.Wheel(new(640, 360), 3);
        Assert.InRange(view.Zoom, 1.2f, 1.5f);
        var (middle, zoom) = (view.Middle, view.Zoom);

        UIManager.loadView(View_Id.ui_campSelect);
        game.Run(0.5f);
        bigMap.showView();
        game.Run(0.5f);
        var again = game.World.Find<MapView>()!;
        Assert.Equal(zoom, again.Zoom, 0.01f);
        Assert.True(Vector2.Distance(middle, again.Middle) < 2);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(0.15f, false)]
    public void It_glides_on_when_it_is_thrown_and_stays_when_it_was_held_still(float heldStill, bool glides)
    {
        using var game = new Headless();
        var view = game.OpenMap().Object.GetBelow<MapView>()!;
        game.Drag(new(700, 500), new(600, 450), frames: 5, heldStill);
        var released = view.Middle;
        game.Run(0.3f);
        Assert.Equal(glides, Vector2.Distance(released, view.Middle) > 2);
    }

    [Fact]
    public void Chapters_are_chosen_from_the_list_when_they_are_open()
    {
        using var game = new Headless();
        var map = game.OpenMap(static () =>
        {
            PlayerData.finishLevel(One, 8);
            PlayerData.addChapter(2);
        });
        game.Click("img_curMode", 2);
        AssertEachHasOneRoll();
        game.Click("img_mode3", 2);
        Assert.Equal(game_ChapterState.game_ChapterTwo, Global.originalChapter);
        Assert.Equal(["level0"], Marks(map).Select(static mark => mark.Name));
        game.Click("img_mode1", 2);
        Assert.Equal(One, Global.originalChapter);
        Assert.Equal("chapter1", map.Object.GetBelow<MapView>()!.Content!.Name);
        Assert.False(RedMark.Chapter(2).IsShown);
        game.Click("img_curMode", 2);
        AssertEachHasOneRoll();

        void AssertEachHasOneRoll()
        {
            var panel = map.Object.Find("Canvas/bg/chapterPanel")!;
            SceneObject[] rolls = [panel.Find("img_curMode")!, .. panel.Find("ScrollView/Viewport/Content")!.Children.Where(static roll => roll.Active)];
            Assert.Equal(GameConfigData.mChapterData.Values.Take(12).Select(static chapter => chapter.mName).Order(), rolls.Select(static roll => roll.Get<Text>("Text").Content).Order());
            Assert.Single(rolls.Skip(1).Zip(rolls.Skip(2), static (upper, lower) => upper.Box!.Position.Y - lower.Box!.Position.Y).Distinct());
        }
    }

    /// <summary>
    /// Gifts, pay and the story of the chapter open together with the map, one after the other. However wildly the player clicks meanwhile, he opens nothing
    /// else, and nothing comes later or when he is back from a page.
    /// </summary>
    [Fact]
    public void What_the_map_shows_by_itself_comes_before_it_takes_clicks()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(static () => UIManager.GetCurrView() is ui_campSelect);
        GuideManager.beginsByItself = false;
        PlayerData.finishLevel(One, DailyVisit.LeastBattles);
        ChapterOpening.TellsTales = true;
        bigMap.showView();
        game.Frame();
        var (came, map) = (new List<Type>(), game.World.Find<bigMap>()!);
        game.RunUntil(() =>
        {
            if (UIManager.getCurActiveDialog() is { } open && came.LastOrDefault() != open.GetType()) came.Add(open.GetType());
            game.Click(game.World.ToScreen(Marks(map)[0], Vector3.Zero));
            if (!map.IsFocusView) game.Press(UIManager.getCurActiveDialog() is ui_daily ? Key.Escape : Key.Enter);
            return map.IsFocusView;
        });
        Assert.Equal([typeof(UI_RewardMsg), typeof(ui_itemGet), typeof(ui_daily), typeof(ChapterOpening)], came);

        PlayerData.m_isVip = true;
        game.World.Clock.Source = static () => new DateTimeOffset(2026, 3, 15, 12, 0, 0, TimeSpan.Zero);
        game.Run(3);
        Assert.True(map.IsFocusView);
        game.Click("btn1", 2);
        Assert.IsType<ui_general>(UIManager.GetCurrView());
        game.Press(Key.Escape);
        game.RunUntil(static () => UIManager.GetCurrView() is bigMap);
        game.Run(2);
        Assert.Null(UIManager.getCurActiveDialog());
        bigMap.showView();
        game.Frame();
        Assert.NotNull(game.World.Find<ui_itemGet>());
    }

    /// <summary>The row of buttons changes only when nobody sees it any more.</summary>
    [Fact]
    public void The_map_stays_whole_while_it_fades()
    {
        using var game = new Headless();
        var map = game.OpenMap(ui_campSelect.openAll);
        var shop = map.Object.Find("Canvas/bg/bottomPanel/btn7")!;
        game.Click("btn1", 0.5f);
        Assert.Equal((true, ControlState.Normal), (shop.Active, shop.Get<Button>()!.State));
        game.Run(0.5f);
        Assert.IsType<ui_general>(UIManager.GetCurrView());
    }

    /// <summary>The player chooses a chapter before the list has fully opened, and drags the new map before it lies still.</summary>
    [Fact]
    public void A_quick_player_can_turn_one_chapter_after_the_other()
    {
        using var game = new Headless();
        var map = game.OpenMap(ui_campSelect.openAll);
        foreach (var chapter in (int[])[2, 3])
        {
            game.Click("img_curMode", 0.7f);
            game.Click($"img_mode{chapter}", 0.3f);
            game.Drag(new(900, 500), new(700, 450));
            game.Run(2);
            Assert.Equal($"chapter{chapter}", map.Object.GetBelow<MapView>()!.Content!.Name);
            Assert.False(map.Object.Find("Canvas/bg/mask")!.Active);
        }
        game.Press(Key.PageDown);
        game.Run(2);
        Assert.Equal(game_ChapterState.game_ChapterFour, Global.originalChapter);
    }

    /// <summary>Whoever changes his mind while a map is still being read gets that one, and no map of a chapter for which he never asked.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_second_map_comes_while_one_is_on_its_way(bool toGates)
    {
        using var game = new Headless(threads: true);
        var map = game.OpenMap(static () =>
        {
            ui_campSelect.openAll();
            MapMemory.Chapter = game_ChapterState.game_ChapterFive;
        });
        if (toGates) map.OnOpenChallengeMode();
        else game.Press(Key.PageUp);
        game.Press(Key.PageDown);
        var isRead = false;
        game.World.PreparePictures(GameConfigData.mChapterData.Values.Select(static chapter => chapter.mMap), () => isRead = true);
        game.RunUntil(() =>
        {
            Thread.Sleep(1);
            return isRead;
        }, limit: 1000);
        game.Run(1);
        // On a very slow machine the first map may have arrived before the second key, which then leads back.
        Assert.Contains(game.World.Find<MapView>()!.Content!.Name, toGates ? ["chapter200", "chapter5"] : (string[])["chapter4", "chapter5"]);
    }

    /// <summary>Enter and Escape work even while the parts of the map still slide.</summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(1.5f)]
    public void Enter_prepares_the_next_battle_and_Escape_leads_back(float pause)
    {
        using var game = new Headless();
        var map = game.OpenMap();
        var (view, chapter) = (map.Object.GetBelow<MapView>()!, map.Object.Find("Canvas/bg/chapterPanel/img_curMode")!);
        var (pose, place) = (view.Pose, chapter.Place.LocalPosition);
        game.Press(Key.Enter);
        game.Run(pause);
        Assert.NotNull(game.World.Find<ui_missionDetail>());
        game.Press(Key.Escape);
        game.Run(1.5f);
        Assert.Null(game.World.Find<ui_missionDetail>());
        Assert.Equal((pose, place), (view.Pose, chapter.Place.LocalPosition));
    }

    /// <summary>
    /// The map of another chapter is on its way. Until it has arrived, the battles on the old map can still be chosen and open as usual.
    /// </summary>
    [Fact]
    public void A_battle_that_is_chosen_while_the_map_turns_opens()
    {
        using var game = new Headless();
        var map = game.OpenMap(ui_campSelect.openAll);
        var chapter = Global.m_curSelectChapter;
        game.Click("level7", 0);
        map.OnOpenChallengeMode();
        game.Run(2);
        Assert.Equal(GameConfigData.mLevelDatas[chapter][7].mName, game.World.Find<ui_missionDetail>()!.Object.Get<Text>("Canvas/Panel/rightPanel/txt_name").Content);
        game.Press(Key.Escape);
        game.Run(1.5f);
        Assert.Null(game.World.Find<ui_missionDetail>());
    }

    /// <summary>A double click on a task leads to its battle once: when its preparation is closed, it does not open again.</summary>
    [Fact]
    public void A_double_click_on_a_task_prepares_its_battle_once()
    {
        const int winFirstChapter = 5;
        using var game = new Headless();
        var map = game.OpenMap(static () =>
        {
            PlayerData.finishLevel(One, 8);
            foreach (var task in GameConfigData.mNovicePlayerTask.Keys.Where(static id => id < winFirstChapter)) NovicePlayerTaskManager.OnTaskRewardReceived(task);
        });
        var panel = map.Object.Find("Canvas/bg/novicePlayerTask")!;
        game.Click(panel);
        game.Click(panel, isHasty: true);
        game.Run(2);
        Assert.NotNull(game.World.Find<ui_missionDetail>());
        game.Press(Key.Escape);
        game.Run(2);
        Assert.Null(game.World.Find<ui_missionDetail>());
    }

    /// <summary>A general's page leads to the prize of the ninth gate. Whoever turns to a chapter at once meets no battle there that he did not choose.</summary>
    [Fact]
    public void The_way_to_the_ninth_gate_ends_where_the_player_turns_away()
    {
        using var game = new Headless();
        game.OpenMap(ui_campSelect.openAll);
        foreach (var turns in (bool[])[false, true])
        {
            Global.isNeedToJumpChallengeModeLevelNine = true;
            bigMap.showView();
            game.Run(0.05f);
            if (turns) game.Press(Key.PageDown);
            game.Run(2);
            Assert.Equal(!turns, game.World.Find<ui_missionDetail>() != null);
        }
        game.Click("level1");
        Assert.NotNull(game.World.Find<ui_missionDetail>());
    }

    /// <summary>
    /// The map of the gates arrives late, when the page of an event is open already. The battle that the player begins there is the one of the event, and his legions are
    /// away in it.
    /// </summary>
    [Fact]
    public void A_battle_is_the_one_that_was_chosen_whichever_map_arrives_below_it()
    {
        using var game = new Headless();
        var map = game.OpenMap(ui_campSelect.openAll);
        var page = ui_Anniversary.showDialog()!;
        game.Run(0.5f);
        game.TakeGifts();
        game.Click(page.Object.Find("Canvas/Panel/root/levels")!.Child(0).Find("btn_lv")!);
        map.OnOpenChallengeMode();
        game.Run(1);
        Assert.Equal(GameMode.GAME_MODE_CHALLENGE, Global.mCurGameMode);
        game.Click("btn_start", 0.1f);
        Assert.NotEmpty(LegionManager.Instance.GetAllUseLegion());
        Assert.All(LegionManager.Instance.GetAllUseLegion(), static away => Assert.Equal(game_ChapterState.game_ActivityChapter, away.State));
        game.Run(0.5f);
        Assert.Equal(GameConfigData.mLevelDatas[game_ChapterState.game_ActivityChapter][0].mId, Battles.Chosen.Id);
    }

    /// <summary>An arrow leads a new player to the second chapter: first to the list, then to its entry. It goes when he has gone there, also by key.</summary>
    [Fact]
    public void The_arrow_to_the_second_chapter_points_where_the_next_click_belongs()
    {
        using var game = new Headless();
        var map = game.OpenMap(static () =>
        {
            PlayerData.finishLevel(One, 8);
            PlayerData.addChapter(2);
            (MapMemory.Chapter, Global.mIsWillTeachToNextChapter) = (One, true);
        });
        AssertArrow(atList: true, atEntry: false);
        game.Click("img_curMode", 2);
        AssertArrow(atList: false, atEntry: true);
        game.Click("img_curMode", 2);
        AssertArrow(atList: true, atEntry: false);
        game.Press(Key.PageDown);
        game.Run(2);
        AssertArrow(atList: false, atEntry: false);

        void AssertArrow(bool atList, bool atEntry) => Assert.Equal((atList, atEntry),
            (map.Object.Find("Canvas/bg/chapterPanel/img_curMode/teachArrow")!.Active, map.Object.Find("Canvas/bg/chapterPanel/ScrollView/Viewport/Content/img_mode2/teachArrow")!.Active));
    }

    /// <summary>A gate that was won at one difficulty is won on the map, whichever is chosen now.</summary>
    [Fact]
    public void A_gate_shows_the_most_stars_of_all_difficulties()
    {
        using var game = new Headless();
        var map = game.OpenMap(ui_campSelect.openAll);
        var gate = GameConfigData.mChallengeLevelDatas[game_ChapterState.game_ChallengeChapter][1].mId;
        foreach (var (difficulty, star) in (ReadOnlySpan<(int, int)>)[(2, 0), (2, 1), (3, 0)]) PlayerData.UpdateChallengeLevelStar(gate, difficulty, star);
        Global.CurGameDifficulty = 1;
        map.OnOpenChallengeMode();
        game.Run(2);
        var stars = game.World.FindAll<LevelMark>().Where(static mark => mark.Object.Name == "level1" && mark.Object.ActiveInScene).Select(static mark => mark.Object.Find("stars")!).Last();
        Assert.Equal((true, 2), (stars.Active, stars.Children.Count(static star => star.Get<Image>()!.Sprite == ConstantData.mUnlockStarImgRes)));
    }

    /// <summary>The list lies over the battles of the map, so Enter must not open one of them.</summary>
    [Fact]
    public void A_key_goes_no_further_than_a_click()
    {
        using var game = new Headless();
        game.OpenMap(ui_campSelect.openAll);
        game.Click("img_curMode", 2);
        game.Press(Key.Enter);
        game.Run(1);
        Assert.Null(game.World.Find<ui_missionDetail>());
    }

    /// <summary>The pages of generals, troops and legions can send the player to the saved battle in which one of them fights.</summary>
    [Theory]
    [InlineData(game_ChapterState.game_ChapterTwo, 1, "Marathon")]
    [InlineData(game_ChapterState.game_ChapterOne, 8, "Allia: the Other Side")]
    [InlineData(game_ChapterState.game_ChallengeChapter, 2, "Cyzicus")]
    public void Other_screens_lead_to_one_battle(game_ChapterState chapter, int level, string name)
    {
        using var game = new Headless();
        game.OpenMap(ui_campSelect.openAll);
        Global.isNeedToJumpLevel = true;
        bigMap.showView(new uiParam().setValue("Chapter", chapter).setValue("LevelIndex", level));
        game.Run(1);
        Assert.Equal(name, game.World.Find<ui_missionDetail>()!.Object.Get<Text>("Canvas/Panel/rightPanel/txt_name").Content);
        Assert.False(Global.isNeedToJumpLevel);
    }

    /// <summary>
    /// The number of chapters that the player has won decides which ways to play are open. The others say what they wait for, and none is
    /// listed twice.
    /// </summary>
    [Theory]
    [InlineData(0, false, false, false)]
    [InlineData(3, true, false, false)]
    [InlineData(8, true, false, false)]
    [InlineData(9, true, false, false)]
    [InlineData(12, true, true, true)]
    public void Endless_war_challenge_and_events_stand_beside_the_map_once_in_every_state(int won, bool hasChallenge, bool hasFirst, bool hasSecond)
    {
        using var game = new Headless();
        var map = game.OpenMap(() =>
        {
            for (var chapter = 1; chapter <= won; chapter++)
            {
                PlayerData.finishLevel((game_ChapterState)chapter, Global.getMissionCountInChapter((game_ChapterState)chapter));
                PlayerData.addChapter(chapter + 1);
            }
        });
        var rolls = map.Object.Find("Canvas/bg")!;
        Open("btn_endless", won >= 9 ? typeof(EndlessPage) : null);
        Open("ActiveChapterPanel/img_curMode", null);
        string[] names = [.. rolls.GetAllBelow<Text>().Where(static text => text.Object.ActiveInScene).Select(static text => text.Content)];
        Assert.All(GameConfigData.mActiveChapterData.Values, row => Assert.Single(names, name => name == row.mName));
        Open("ActiveChapterPanel/ScrollView/Viewport/Content/img_mode1", hasFirst ? typeof(ui_Anniversary) : null);
        Open("ActiveChapterPanel/img_curMode", null);
        Open("ActiveChapterPanel/ScrollView/Viewport/Content/img_mode2", hasSecond ? typeof(ui_ChristmasActivities2022) : null);
        Open("ChallengeMode", null);
        Assert.Equal(hasChallenge, Global.mCurGameMode == GameMode.GAME_MODE_CHALLENGE);

        void Open(string roll, Type? page)
        {
            game.Click(rolls.Find(roll)!);
            game.Run(1.5f);
            var shown = UIManager.getCurActiveDialog();
            Assert.Equal(page, shown?.GetType());
            if (shown == null) return;
            game.Press(Key.Escape);
            game.Run(1);
        }
    }

    /// <summary>After a battle for an event, the page of the event is open, its stars are paid, and the map below is as the player left it.</summary>
    [Theory]
    [InlineData(0, typeof(ui_Anniversary))]
    [InlineData(4, typeof(ui_ChristmasActivities2022))]
    public void Battles_of_an_event_lead_back_to_its_page(int level, Type page)
    {
        using var game = new Headless();
        game.OpenMap(ui_campSelect.openAll);
        Battles.Open(game.World, BattleStart.Of(game_ChapterState.game_ActivityChapter, level));
        game.Run(1);
        Battles.Leave();
        game.Run(1);
        Assert.NotNull(game.World.Find<ui_itemGet>());
        game.TakeGifts();
        Assert.IsType(page, UIManager.getCurActiveDialog());
        game.Press(Key.Escape);
        game.Run(1);
        Assert.IsType<bigMap>(UIManager.GetCurrView());
        Assert.Equal(game_ChapterState.game_ChapterTwelve, Global.m_curSelectChapter);
    }

    /// <summary>After a defeat the page of the event also prepares the lost battle. If the player was quicker, only his choice opens.</summary>
    [Fact]
    public void The_page_of_an_event_prepares_one_battle()
    {
        using var game = new Headless();
        game.OpenMap();
        UIManager.LoadDialg(View_Id.ui_Anniversary, new uiParam().setValue("levelIdx", 0));
        game.Run(0.1f);
        game.Click("btn_lv");
        Assert.Single(game.World.FindAll<ui_missionDetail>());
    }

    /// <summary>A saved battle of an event is given up in its preparation. Its card on the page below shows the battle's beginning again, and its general is free.</summary>
    [Fact]
    public void The_page_of_an_event_forgets_a_battle_that_was_given_up()
    {
        using var game = new Headless();
        game.OpenMap(ui_campSelect.openAll);
        var saved = Global.MissionFile(0, game_ChapterState.game_ActivityChapter);
        File.Copy(BattleStart.LevelFile(GameConfigData.mLevelDatas[game_ChapterState.game_ActivityChapter][0].mPrefab), saved);
        PendingBattle.LookUp();
        const int octavian = 307;
        GeneralManager.Instance.addGeneral(octavian);
        GeneralManager.Instance.addUsedGeneral(octavian, default, 0, game_ChapterState.game_ActivityChapter);
        var page = ui_Anniversary.showDialog()!;
        game.Run(0.5f);
        game.TakeGifts();
        var card = page.Object.Find("Canvas/Panel/root/levels")!.Child(0);
        Assert.True(card.Find("saved")!.Active && IsAway());
        game.Click(card.Find("btn_lv")!);
        game.Run(1);
        game.Click("btn_restart");
        game.Click("btnok");
        game.Run(0.1f);
        Assert.Equal((false, false, Msg.getMsgByKey("key_start")), (card.Find("saved")!.Active, IsAway(), card.Get<Text>("btn_lv/Text").Content));

        bool IsAway() => page.Object.Find("Canvas/Panel/root/people")!.Child(0).Find("Away")!.Active;
    }

    /// <summary>
    /// Troops and generals lead to the event for which they are away. There is no map below that page, but the chapter is the same afterwards. If the player has
    /// given the battle up, his legions are free.
    /// </summary>
    [Fact]
    public void The_page_of_an_event_gives_the_chapter_back()
    {
        using var game = new Headless();
        game.OpenMap(ui_campSelect.openAll);
        File.Copy(BattleStart.LevelFile(GameConfigData.mLevelDatas[game_ChapterState.game_ActivityChapter][0].mPrefab), Global.MissionFile(0, game_ChapterState.game_ActivityChapter));
        LegionManager.Instance.AddUseLegion(0, game_ChapterState.game_ActivityChapter, 0);
        var legions = UIManager.loadView(View_Id.UI_Legion)!;
        game.Run(0.5f);
        Assert.Contains(legions.Object.GetAllBelow<Image>(), IsSwords);
        ui_Anniversary.showDialog();
        game.Run(0.5f);
        game.TakeGifts();
        Assert.Equal(game_ChapterState.game_ActivityChapter, Global.m_curSelectChapter);
        PendingBattle.GiveUp(game_ChapterState.game_ActivityChapter, 0);
        game.Press(Key.Escape);
        game.Run(0.5f);
        Assert.Equal(game_ChapterState.game_ChapterTwelve, Global.m_curSelectChapter);
        Assert.DoesNotContain(legions.Object.GetAllBelow<Image>(), IsSwords);

        static bool IsSwords(Image sign) => sign.Object is { Name: "Away", ActiveInScene: true };
    }

    /// <summary>When a battle of an earlier chapter was won again, the map opens at that battle.</summary>
    [Fact]
    public void After_a_battle_the_map_opens_on_it()
    {
        using var game = new Headless();
        game.OpenMap(ui_campSelect.openAll);
        Assert.Equal(game_ChapterState.game_ChapterTwelve, Global.m_curSelectChapter);
        Battles.Open(game.World, BattleStart.Of(game_ChapterState.game_ChapterFour, 2));
        game.Run(1);
        Battles.Leave();
        game.RunUntil(() => UIManager.GetCurrView() is bigMap);
        game.Run(1);
        Assert.Equal(game_ChapterState.game_ChapterFour, Global.m_curSelectChapter);
        var view = game.World.Find<MapView>()!;
        Assert.Equal(view.Beside(GameConfigData.mLevelDatas[game_ChapterState.game_ChapterFour][2].mLevelMapPos).X, view.Middle.X, 40f);
    }

    /// <summary>An army is brought while the map shows an early chapter. The map then opens at the furthest chapter of that army.</summary>
    [Fact]
    public void An_army_that_was_brought_finds_its_own_chapter()
    {
        using var game = new Headless();
        var map = game.OpenMap(ui_campSelect.openAll);
        map.changeChapter(game_ChapterState.game_ChapterFour);
        game.Run(1);
        var isHere = false;
        Restore.Bring(PlayerData.ToImage(), whyNot => isHere = whyNot == null);
        game.RunUntil(() => isHere);
        BroadcastCenter.BoradCast(ConstantData.MESSAGE_REFRESHBIGMAP);
        game.RunUntil(() => UIManager.GetCurrView() is ui_campSelect);
        game.Run(1);
        Assert.Equal(game_ChapterState.game_ChapterTwelve, MapMemory.Chapter);
    }

    [Theory]
    [InlineData(game_ChapterState.game_ChapterFour, 2), InlineData(game_ChapterState.game_ChallengeChapter, 6)]
    public void The_map_opens_at_the_battle_that_waits(game_ChapterState chapter, int level)
    {
        using var game = new Headless();
        game.OpenMap(() =>
        {
            ui_campSelect.openAll();
            File.WriteAllText(Global.MissionFile(level, chapter), "a battle");
        });
        var view = game.World.Find<MapView>()!;
        Assert.Equal($"chapter{(int)chapter}", view.Content!.Name);
        Assert.True(view.Shows(Global.LevelOf(chapter, level)!.mLevelMapPos));
    }

    /// <summary>However many lists and buttons the map shows, they do not cover any battle, also after the window has got another size.</summary>
    [Fact]
    public void No_battle_lies_below_lists_and_buttons()
    {
        using var game = new Headless();
        var map = game.OpenMap(ui_campSelect.openAll);
        var view = map.Object.GetBelow<MapView>()!;
        for (var chapter = 12; chapter > 0; chapter--)
        {
            map.changeChapter((game_ChapterState)chapter);
            game.RunUntil(() => view.Content!.Name == $"chapter{chapter}");
            game.Run(3);
            foreach (var (width, height) in (ReadOnlySpan<(int, int)>)[(1280, 720), (800, 600), (1280, 720)])
            {
                game.World.Resize(width, height);
                game.Frame();
                foreach (var battle in view.Content!.Children.Where(static child => child.Get<LevelMark>() != null)) Check(battle, chapter);
            }
        }

        void Check(SceneObject battle, int chapter)
        {
            var point = game.World.ToScreen(battle, Vector3.Zero);
            if (point.X < 0 || point.Y < 0 || point.X > game.World.Screen.Width || point.Y > game.World.Screen.Height) return;
            var hit = game.At(point);
            Assert.True(hit == battle || hit?.Parent == battle, $"{chapter}, {battle.Name}: {hit?.FullPath}");
        }
    }

    /// <summary>Each chapter's story is told when it opens, and never again.</summary>
    [Fact]
    public void A_chapter_is_told_once()
    {
        using var game = new Headless();
        game.OpenMap(static () => ChapterOpening.TellsTales = true);
        game.Run(1);
        Assert.IsType<ChapterOpening>(UIManager.getCurActiveDialog());
        game.Press(Key.Enter);
        game.Run(1);
        Assert.Null(UIManager.getCurActiveDialog());
        UIManager.openAgain();
        game.Run(2);
        Assert.IsNotType<ChapterOpening>(UIManager.getCurActiveDialog());
    }

    /// <summary>With the last battle of a chapter the next one opens: the player sees his stars, then its map and its story.</summary>
    [Fact]
    public void The_map_turns_to_a_chapter_that_has_just_opened()
    {
        const game_ChapterState second = game_ChapterState.game_ChapterTwo;
        using var game = new Headless();
        game.OpenMap(static () =>
        {
            ui_campSelect.openAll();
            ChapterTales.Open((int)second + 1);
        });
        ChapterOpening.TellsTales = true;
        Battles.Open(game.World, BattleStart.Of(second, GameConfigData.mLevelDatas[second].Count - 1));
        game.Run(1);
        Battles.Leave();
        game.RunUntil(() => UIManager.GetCurrView() is bigMap);
        game.Run(5);
        Assert.Equal(second + 1, Global.m_curSelectChapter);
    }

    /// <summary>After an old battle was won again, the map does not tell the story of a chapter that was opened long ago.</summary>
    [Fact]
    public void Who_has_heard_a_chapter_needs_none_before_it()
    {
        using var game = new Headless();
        GameLoader.initData();
        foreach (var chapter in (int[])[3, 5, 6]) ChapterTales.Open(chapter);
        ChapterTales.HaveTold(5);
        Assert.Equal((false, false, true), (ChapterTales.IsDue(3), ChapterTales.IsDue(5), ChapterTales.IsDue(6)));
    }

    /// <summary>
    /// New buttons appear on the map one at a time, one after each battle. A player who began with an older game keeps all that he has.
    /// </summary>
    [Theory]
    [InlineData(true, 0, "warPassBtn"), InlineData(true, 4, "warPassBtn"), InlineData(true, 5, "warPassBtn novicePlayerTask"), InlineData(true, 6, "warPassBtn adsBtn novicePlayerTask")]
    [InlineData(true, 8, "warPassBtn adsBtn ChapterGiftBtn vipBtn novicePlayerTask"), InlineData(false, 3, "warPassBtn adsBtn ChapterGiftBtn vipBtn firstChargeBtn novicePlayerTask")]
    public void What_waits_on_the_map_comes_one_by_one(bool isNew, int won, string signs)
    {
        using var game = new Headless();
        var map = game.OpenMap(() =>
        {
            if (!isNew) MapSign.Forget();
            PlayerData.m_curOpenLevelIdx[0] = won;
        });
        Assert.Equal(signs.Split(' '),
            map.Object.Find("Canvas/bg/rightPanel")!.Children.Append(map.Object.Find("Canvas/bg/novicePlayerTask")!).Where(static sign => sign.Active).Select(static sign => sign.Name));
    }

    /// <summary>The player can earn his patron's thanks before the patron's offers begin. Then only the button for the thanks appears.</summary>
    [Theory]
    [InlineData(false, "firstChargeBtn"), InlineData(true, "")]
    public void Thanks_that_come_early_bring_no_offers_with_them(bool isTaken, string sign)
    {
        using var game = new Headless();
        var map = game.OpenMap(() =>
        {
            PlayerData.m_curOpenLevelIdx[0] = 5;
            (PlayerData.IsCangetFirstChargeGift, PlayerData.IsGetFirstChargeReward) = (true, isTaken);
        });
        string[] offers = ["firstChargeBtn", "EnemyForRome", "LabourdayBtn", "mEastarGiftBtn"];
        Assert.Equal(sign, string.Join(' ', offers.Where(name => map.Object.Find("Canvas/bg/rightPanel")!.Find(name)!.Active)));
    }

    /// <summary>Somebody makes the first gift code while the player looks at his map.</summary>
    [Fact]
    public void The_first_gift_code_brings_the_way_to_its_page()
    {
        using var game = new Headless();
        var way = game.OpenMap().Object.Find("Canvas/bg/ui_topComp/menu/btn_service")!;
        Assert.False(way.Active);
        GiftCodes.Redeem = static (_, _, _) => { };
        game.Run(1.5f);
        Assert.True(way.Active);
    }

    [Fact]
    public void Finished_tasks_are_claimed_with_one_click()
    {
        using var game = new Headless();
        game.OpenMap(ui_campSelect.openAll);
        var tasks = GameConfigData.mNovicePlayerTask.Values.Take(3).ToArray();
        foreach (var task in tasks) NovicePlayerTaskManager.UpdateTaskValue(task.mId, task.TargetValue);
        game.World.Find<bigMap>()!.RefreshNovicePlayerTask();
        game.Click("novicePlayerTask", 0.5f);
        Assert.DoesNotContain(NovicePlayerTaskManager.FindCurrentTask(), tasks);
        Assert.False(NovicePlayerTaskManager.IsTaskFinish(NovicePlayerTaskManager.FindCurrentTask()!.mId));
    }

    static List<SceneObject> Marks(bigMap map) => [.. map.Object.GetAllBelow<LevelMark>().Select(static mark => mark.Object)];
}
