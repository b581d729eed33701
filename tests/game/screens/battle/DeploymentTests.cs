using System.Numerics;

namespace Game.Tests.Screens;

/// <summary>Before a battle the player sets up the troops that he has brought, with the mouse.</summary>
[Collection(Worlds.Name)]
public sealed class DeploymentTests : IDisposable
{
    const string Next = "selection-next", Chosen = "selection";

    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    BoardLogic Board => game.World.Find<BoardLogic>()!;
    Deployment Deployment => Board.Deployment!;
    BoardTileLogic[] Places => [.. Deployment.Places];
    SceneObject Cards => game.World.Find<ui_deployTroop>()!.Object.Find("Canvas/Tray/List/Content")!;

    void Begin(string player, string level)
    {
        Entrance.Open(game.World, new StartWish(Level: level, Player: player));
        game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);
        game.Run(0.6f);
    }

    Vector2 On(BoardTileLogic tile)
    {
        var place = game.World.MainCamera!.ToScreen(tile.Place.Position);
        return new(place.X, place.Y);
    }

    Vector2 OnCard(int index) => game.World.ToScreen(Cards.Children[index]);

    void Drag(Vector2 from, Vector2 to)
    {
        game.Drag(from, to);
        game.Run(0.1f);
    }

    [Fact]
    public void The_battle_may_end_while_troops_are_placed()
    {
        Begin("chapter3", "Level_304");
        Board.Object.Destroy();
        game.Run(0.5f);
    }

    /// <summary>Units that the battle is about are marked while the player sets up his troops, so that he can guard them.</summary>
    [Fact]
    public void Those_whom_the_battle_is_about_can_be_told_already()
    {
        Begin("chapter3", "Level_304");
        var consul = PieceManager.mInstance!.getPiecesByPlayerId(Board.getUserPlayerId()).First(unit => Board.ObjectiveSigns.Of(unit) == ObjectiveSign.Keep);
        game.Point(On(consul.mBoardTileLogic!));
        game.Run(0.6f);
        Assert.StartsWith(consul.ShownName, OpenBattle.WordsOn(game.World.Find<GameUI>()!), StringComparison.Ordinal);
    }

    /// <summary>
    /// While the player sets up his troops, he sees the units that stand near their places already. The window with the objectives does not
    /// cover them.
    /// </summary>
    [Theory]
    [InlineData("Level_206")]
    [InlineData("Level_302")] // the army stands at the edge of the map, where the view cannot move further
    public void The_player_sees_beside_whom_he_sets_up_his_troops(string level)
    {
        const float HalfUnit = 35;
        Begin("full", level);
        game.Run(0.5f);
        var window = game.World.Find<GameUI>()!.Object.Find("Canvas/Panel/UI_LiftTop/UI_leftPart/UI_missionWindows")!;
        var isOpen = window.Parent!.Box!.Height > 0;
        var (right, below) = (game.World.ToScreen(window, new(window.Box!.Corner + window.Box.Size, 0)).X, 720 - game.World.ToScreen(window, new(window.Box.Corner, 0)).Y);
        PiecesLogic[] near = [.. PieceManager.mInstance!.getPiecesByPlayerIdWithoutBuild(Board.getUserPlayerId()).Where(unit => Places.Any(place => Board.getDistanceByTile(place.mTile,
            unit.mBoardTileLogic!.mTile) <= 4))];
        Assert.True(near.Length > 2);
        Assert.All(near, unit => Assert.True(FingerContral.s_Instance!.Shows(unit.Place.Position, default)
            && (!isOpen || On(unit.mBoardTileLogic!).X > right + HalfUnit || 720 - On(unit.mBoardTileLogic!).Y > below)));
    }

    /// <summary>The player has moved the map away and closed the objectives. The picture stays while all troops are placed, and the battle begins there, too.</summary>
    [Fact]
    public void The_picture_stays_while_troops_are_placed()
    {
        Begin("full", "Level_107");
        var (screen, window) = (game.World.Find<GameUI>()!, game.World.Find<GameUI>()!.Object.Find("Canvas/Panel/UI_LiftTop/UI_leftPart")!);
        game.Run(0.5f);
        screen.closeMissionPanel();
        MianCamera.Main!.setCameraPos(Board.mDicBoard.Values.MaxBy(tile => Places.Min(place => Vector3.Distance(place.Place.Position, tile.Place.Position)))!.Place.Position);
        game.Wheel(new(640, 400), 1);
        var (left, zoom) = (MianCamera.Main.Place.Position, game.World.MainCamera!.FieldOfView);
        game.Click(game.World.Find<ui_deployTroop>()!.Object.Find("Canvas/Tray/autoBtn")!);
        game.Run(1);
        Assert.Equal((left, 0), (MianCamera.Main.Place.Position, window.Box!.Height));
        game.Press(Key.Enter);
        game.UntilYourTurn();
        Assert.Equal((0, zoom), (Vector3.Distance(left, MianCamera.Main.Place.Position), game.World.MainCamera.FieldOfView));
    }

    /// <summary>While he sets up his troops, the player clicks on one that stands already. The battle begins with nobody chosen, so that his next click is no order.</summary>
    [Fact]
    public void Nobody_is_chosen_when_the_battle_begins()
    {
        Begin("chapter3", "Level_304");
        game.Click(game.World.Find<ui_deployTroop>()!.Object.Find("Canvas/Tray/autoBtn")!);
        game.Run(0.5f);
        game.Click(On(Places[0]));
        game.Run(0.5f);
        game.Press(Key.Enter);
        game.UntilYourTurn();
        game.Run(0.1f);
        Assert.Null(Board.CurSelectedTile);
    }

    /// <summary>Clicks on places alone set up one troop after the other. Quick later clicks change nothing.</summary>
    [Fact]
    public void There_is_always_a_next_troop()
    {
        Begin("chapter3", "Level_307");
        var (places, brought) = (Places, Deployment.Brought);
        Assert.Equal((brought[0], Next), Framed());
        Click(On(places[0]), On(places[1]));
        Assert.Equal([brought[0], brought[1], null], TroopsOn(places[..3]));
        // Whoever stands there gives way only to a troop that the player has chosen himself.
        Click(On(places[0]), On(places[2]));
        Assert.Equal([null, brought[1], brought[0]], TroopsOn(places[..3]));
        Click(OnCard(2), On(places[1]));
        Assert.Equal([null, brought[2], brought[0]], TroopsOn(places[..3]));
        // A card stays in its place. The empty one takes its troop back, which comes last then.
        Assert.Equal([false, true, false], Cards.Children.Select(static card => card.Find("Troop")!.Active));
        Click(OnCard(0));
        Assert.Equal((brought[0], Chosen), Framed());
        Click(OnCard(0));
        Assert.Equal((brought[1], Next), Framed());
        Assert.Equal([null, brought[2], null], TroopsOn(places[..3]));
    }

    /// <summary>Each card has the head of the general who leads the troop. The player's own general has the number 0.</summary>
    [Fact]
    public void Troops_show_who_leads_them()
    {
        Begin("chapter3", "Level_307");
        var leaders = Deployment.Brought.Select(static troop => LegionManager.Instance.GetGeneralIdByTroopId(troop.m_idx)).ToArray();
        Assert.Contains(General.PlayersOwn, leaders);
        var heads = Cards.Children.Select(static card => card.Get<Image>("Troop/General")).Where(static head => head.Object.Active);
        Assert.Equal(leaders.Select(GeneralCard.HeadOf), heads.Select(static head => head.Sprite));
    }

    /// <summary>At Sarmizegetusa three of the places lie in a second camp, far away. The last troops are sent there.</summary>
    [Fact]
    public void The_next_troop_has_a_place_in_the_picture()
    {
        Begin("full", "Level_1108");
        while (Deployment.Next != null)
        {
            var placed = Deployment.Placed.Count;
            game.Click(On(Deployment.PlacesFor(null).First(static place => place.mBoardLogic.View.IsWhole(place.Place.Position))));
            game.Run(0.6f);
            Assert.Equal(placed + 1, Deployment.Placed.Count);
        }
    }

    /// <summary>The player still clicks on the screen before this one while the places come up.</summary>
    [Fact]
    public void Clicks_that_run_on_place_nobody()
    {
        Entrance.Open(game.World, new StartWish(Level: "Level_307", Player: "chapter3"));
        game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);
        game.Run(0.2f);
        game.Click(On(Places[0]));
        Assert.Empty(Deployment.Placed);
    }

    void Click(params Vector2[] at)
    {
        foreach (var point in at)
        {
            game.Click(point);
            game.Click(point, isHasty: true);
        }
    }

    /// <summary>The troop whose card has a frame, and whether it is merely next or chosen by the player.</summary>
    (SpecialTroop Troop, string Frame) Framed() =>
        Deployment.Brought.Zip(Cards.Children).Where(static pair => pair.Second.Find("Frame")!.Active).Select(static pair => (pair.First, pair.Second.Get<Image>("Frame").Sprite)).Single();

    /// <summary>A second click, Escape and the right mouse button let the chosen troop go. The next click on a place then sets up the next one.</summary>
    [Theory]
    [InlineData(Key.None)]
    [InlineData(Key.Escape)]
    [InlineData(Key.RightButton)]
    public void A_chosen_troop_can_be_let_go(Key key)
    {
        Begin("chapter3", "Level_307");
        // The hand moves on before it lets go.
        game.Drag(OnCard(1), OnCard(1) + new Vector2(0, 30));
        Assert.Equal((Deployment.Brought[1], Chosen), Framed());
        if (key == Key.None) game.Click(OnCard(1));
        else game.Press(key);
        Assert.Equal(((Deployment.Brought[0], Next), false), (Framed(), ui_OutGameSetting.IsOpen));
        game.Click(On(Places[0]));
        Assert.Equal(Deployment.Brought[0], Assert.Single(Deployment.Placed).mTroop);
    }

    static SpecialTroop?[] TroopsOn(BoardTileLogic[] tiles) => Array.ConvertAll(tiles, static tile => tile.getTopPieces()?.mTroop);

    /// <summary>One of the two goals lies at the corner of the map, where the view ends and the window with the objectives covers it.</summary>
    [Fact]
    public void Goals_come_out_from_under_the_window_and_say_whose_they_are()
    {
        Begin("full", "Level_652");
        var (admiral, window) = (Board.mBoardData.m_GameTask[0].m_objList[0]!, game.World.Find<GameUI>()!.Object.Find("Canvas/Panel/UI_LiftTop/UI_leftPart")!);
        game.Run(0.5f);
        foreach (var goal in Board.PlacesOfMainTasks())
        {
            game.Click(window.Find("UI_missionWindows/UI_MissionGoal/btn_check")!);
            game.Run(1);
            Assert.False(On(goal).X < window.Box!.Width && game.World.Screen.Height - On(goal).Y < window.Box.Height);
            game.Point(On(goal));
            game.Run(0.6f);
            Assert.Contains(admiral.ShownName, OpenBattle.WordsOn(game.World.Find<GameUI>()!), StringComparison.Ordinal);
        }
    }

    /// <summary>At Plataea little room is left between the window with the objectives and the cards of the troops. The eye leads to the camp all the same.</summary>
    [Fact]
    public void The_eye_beside_an_objective_shows_its_place()
    {
        Begin("full", "Level_206");
        game.Run(0.5f);
        game.Click(game.World.Find<GameUI>()!.Object.Find("Canvas/Panel/UI_LiftTop/UI_leftPart/UI_missionWindows/UI_MissionGoal/btn_check")!);
        game.Run(1);
        Assert.True(FingerContral.s_Instance!.Shows(Board.PlacesOfMainTasks()[0].Place.Position, default));
    }

    /// <summary>At Saticula the eye also shows the men who have to get to the camps, far away on the other side of the enemy. The player's own picture is there again when his troops are.</summary>
    [Fact]
    public void The_eye_shows_who_has_to_get_there_and_placing_all_troops_leads_back()
    {
        Begin("full", "Level_302");
        game.Run(0.5f);
        var home = MianCamera.Main!.Place.Position;
        var screen = game.World.Find<GameUI>()!;
        screen.OpenObjectives(true);
        game.Run(0.5f);
        var reach = Board.mBoardData.m_GameTask[0];
        BoardTileLogic[] named = [.. reach.m_tileList!, .. reach.m_objList.Select(static unit => unit!.mBoardTileLogic!)];
        var left = named.ToHashSet();
        for (var click = 0; click < 2 && left.Count > 0; click++)
        {
            game.Click(screen.Object.Find("Canvas/Panel/UI_LiftTop/UI_leftPart/UI_missionWindows/UI_MissionGoal/btn_check")!);
            game.Run(1);
            left.RemoveWhere(static place => FingerContral.s_Instance!.Shows(place.Place.Position, default));
        }
        Assert.Empty(left);
        game.Click(game.World.Find<ui_deployTroop>()!.Object.Find("Canvas/Tray/autoBtn")!);
        game.Run(1);
        Assert.Equal(0, Vector3.Distance(home, MianCamera.Main.Place.Position), 0.001f);
    }

    ThingView[] Arrows => [.. game.World.FindAll<ThingView>().Where(static view => view.Thing == "markers/enemy-way" && view.Alpha > 0.01f)];

    /// <summary>
    /// An arrow that leads only to troops far outside the picture would tell a false side. It is there as soon as the player looks at them, and says what it means when
    /// the pointer rests on it.
    /// </summary>
    [Theory]
    [InlineData("Level_206")] // it would stand at the edge, far from the way of those who come there
    [InlineData("Level_302")] // it would point away from all whom he sees
    public void Arrows_lead_to_somebody_in_the_picture(string level)
    {
        const int east = 15;
        Begin("full", level);
        game.Run(1);
        var first = Assert.Single(Arrows);
        Assert.Equal((true, false), (IsExplained(default), IsExplained(new(90, 0))));
        var units = PieceManager.mInstance!.getPiecesByPlayerIdWithoutBuild(Board.getUserPlayerId());
        Board.View.ShowAll([.. units.Select(static unit => unit.mBoardTileLogic!).Where(static tile => tile.mTile.mIdx % 1000 >= east)]);
        game.Run(2);
        Assert.Contains(Arrows, arrow => arrow != first);

        bool IsExplained(Vector2 aside)
        {
            game.Point(ScreenArea.OnBoard(first.Object, default).Middle + aside);
            game.Run(0.1f);
            return OpenBattle.WordsOn(game.World.Find<GameUI>()!).Contains(Msg.getMsgByKey("key_comeThisWay"), StringComparison.Ordinal);
        }
    }

    /// <summary>The arrows that show from where enemies come stay in the picture when the player moves the map, and cover nobody. They are gone when the battle begins.</summary>
    [Theory]
    [InlineData("Level_203")] // the way lies below the window with the objectives
    [InlineData("Level_608")] // between ships
    [InlineData("Level_801")]
    public void Arrows_are_always_seen_and_cover_nobody(string level)
    {
        Begin("full", level);
        game.Run(1);
        Look();
        foreach (var way in (Vector2[])[new(300, 0), new(-600, 0), new(300, 120), new(0, -240)])
        {
            game.Drag(new(700, 420), new Vector2(700, 420) + way, held: 0.2f);
            game.Run(1);
            Look();
        }
        game.Wheel(new(640, 400), 3);
        game.Run(1);
        Look();
        game.Click(game.World.Find<ui_deployTroop>()!.Object.Find("Canvas/Tray/autoBtn")!);
        game.Press(Key.Enter);
        game.Run(0.1f);
        Assert.Empty(Arrows);

        void Look()
        {
            var shown = game.World.Find<GameUI>()!.Shown.Where(static shown => shown.Rank is Rank.Reading or Rank.Units).ToArray();
            Assert.NotEmpty(Arrows);
            Assert.All(Arrows, arrow =>
            {
                var body = ScreenArea.OnBoard(arrow.Object, (0.4f, 0.3f, 0.3f));
                Assert.Equal(body, body.Within(Room.BetweenBars()));
                Assert.All(shown, other => Assert.Equal(0, body.Covers(other.Area)));
            });
        }
    }

    [Fact]
    public void Cards_and_troops_are_dragged_to_places_swapped_and_taken_back()
    {
        Begin("chapter3", "Level_307");
        var (places, brought) = (Places, Deployment.Waiting.ToArray());
        Assert.True(places.Length >= 3 && brought.Length >= 3);
        var view = game.World.MainCamera!.Place.Position;

        Drag(OnCard(1), On(places[0]));
        Drag(OnCard(0), On(places[1]));
        Assert.Equal((brought[1].m_idx, brought[0].m_idx), (places[0].getTopPieces()!.TroopId, places[1].getTopPieces()!.TroopId));

        Drag(On(places[0]), On(places[1]));
        Assert.Equal((brought[0].m_idx, brought[1].m_idx), (places[0].getTopPieces()!.TroopId, places[1].getTopPieces()!.TroopId));
        Drag(On(places[0]), On(places[2]));
        Assert.Equal((0, brought[0].m_idx), (places[0].PiecesCount, places[2].getTopPieces()!.TroopId));
        // The line of words on top of the tray belongs to it.
        Drag(On(places[2]), new(600, ui_deployTroop.High + BoardWords.High / 2));
        Assert.Equal((0, brought[0]), (places[2].PiecesCount, Deployment.Waiting[0]));
        Assert.Equal(view, game.World.MainCamera!.Place.Position);
    }

    /// <summary>
    /// All legions come to the endless war, but few of their troops find a place. The player sees all troops, and reads how many he may
    /// take.
    /// </summary>
    [Fact]
    public void Whoever_chooses_among_many_sees_all_of_them_and_reads_how_many_he_may_take()
    {
        GameLoader.initData();
        PreparedPlayer.Become("full");
        Battles.Open(game.World, EndlessWar.Next());
        game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);
        game.Run(0.6f);
        var (list, hint) = (Cards.Parent!, game.World.Find<ui_deployTroop>()!.Object.Get<Text>("Canvas/Tray/Line/Hint"));
        Assert.Equal(BoardData.TroopSlots, Cards.ChildCount);
        Assert.All(Cards.Children, card => Assert.True(list.Box!.Contains(game.World.ScreenToLocal(list, game.World.ToScreen(card, new(card.Box!.Corner + card.Box.Size * 0.99f, 0))))));
        var last = Deployment.Waiting[^1];
        game.Click(OnCard(Cards.ChildCount - 1));
        game.Click(On(Places[0]));
        Assert.Equal((last.m_idx, Msg.getMsgByKey("key_deployChoose", Board.mPlayerDeployTile.Count - 1)), (Assert.Single(Deployment.Placed).TroopId, hint.Content));
    }

    /// <summary>If there are too few places, the best troops get them. The player may still put another troop in the place of one of these.</summary>
    [Fact]
    public void The_best_go_and_a_card_takes_the_place_of_whoever_stands_there()
    {
        Begin("chapter3", "Level_307");
        var brought = Deployment.Waiting.ToArray();
        brought[^1].setLevel(30);
        Board.mPlayerDeployTile.RemoveRange(1, Places.Length - 1);
        game.Press(Key.Enter);
        game.Run(0.1f);
        Assert.Equal(brought[^1].m_idx, Places[0].getTopPieces()!.TroopId);
        Drag(OnCard(0), On(Places[0]));
        Assert.Equal((brought[0].m_idx, 1), (Places[0].getTopPieces()!.TroopId, Deployment.Placed.Count));
        Assert.Contains(brought[^1], Deployment.Waiting);
    }

    /// <summary>Five legions need many places. The camera rises to show all of them.</summary>
    [Fact]
    public void All_places_are_in_sight()
    {
        Begin("full", "Level_1205");
        Assert.All(Places, tile => Assert.True(On(tile) is { X: > 0 and < 1280, Y: > 150 and < 664 }));
        Assert.True(game.World.MainCamera!.FieldOfView > ConstantData.Camera_FieldSize);
    }

    /// <summary>The first turn shows the whole army, or as many as fit, in the picture in which the player has set up his troops.</summary>
    [Theory]
    [InlineData("Level_604", 0)]
    [InlineData("Level_20001", 1)] // one unit starts on the far shore
    public void The_battle_begins_where_the_army_stands(string level, int missing)
    {
        Begin("full", level);
        var view = MianCamera.Main!.Home;
        game.Press(Key.Enter);
        game.Press(Key.Enter);
        game.UntilYourTurn();
        Assert.Equal(view, MianCamera.Main.Home);
        var own = PieceManager.mInstance!.getPiecesByPlayerIdWithoutBuild(Board.getUserPlayerId());
        Assert.InRange(own.Count(static unit => unit.mBoardLogic.View.IsWhole(unit.Place.Position)), own.Count - missing, own.Count);
    }

    [Fact]
    public void An_officer_puts_foot_in_front_of_throwers_and_ships_on_the_water()
    {
        Begin("full", "Level_307");
        var front = (PiecesLogic.direction)Board.Start.Row!.mPlayerUnitInitDir
            is PiecesLogic.direction.direction_left or PiecesLogic.direction.direction_upleft or PiecesLogic.direction.direction_downleft ? -1 : 1;
        game.Press(Key.Enter);
        var placed = Deployment.Placed.ToLookup(static unit => TroopCell.ClassOf(unit.mTroop!.Row));
        Assert.All(placed[pieces_type.pieces_type_navy], static ship => Assert.True(ship.mBoardTileLogic!.IsSea()));
        Assert.True(Middle(pieces_type.pieces_type_infantry) >= Middle(pieces_type.pieces_type_rangedUnit));

        float Middle(pieces_type kind) => placed[kind].Select(unit => front * unit.Place.Position.X).DefaultIfEmpty(kind == pieces_type.pieces_type_infantry ? 99 : -99).Average();
    }

    /// <summary>At Immae one of the places lies in the river. It stays empty as long as there is dry ground for everybody.</summary>
    [Fact]
    public void An_officer_puts_nobody_into_a_river_while_there_is_dry_ground()
    {
        Begin("full", "Level_1205");
        Assert.Contains(Places, IsRiver);
        game.Press(Key.Enter);
        Assert.Empty(Deployment.Waiting);
        Assert.DoesNotContain(Deployment.Placed, static unit => IsRiver(unit.mBoardTileLogic!));

        static bool IsRiver(BoardTileLogic tile) => tile.mTile.Ground.mType == pieces_type.pieces_type_river;
    }

    /// <summary>At Naulochus there is too little land for the whole army. Foot soldiers can land again and fight, so horses and archers stay ashore.</summary>
    [Fact]
    public void Where_land_is_short_foot_soldiers_go_aboard()
    {
        Begin("full", "Level_1101");
        game.Press(Key.Enter);
        var aboard = Deployment.Placed.Where(static unit => unit.mBoardTileLogic!.IsSea() && !global::Deployment.IsShip(unit.mTroop!)).ToList();
        Assert.NotEmpty(aboard);
        Assert.All(aboard, static unit => Assert.Equal(pieces_type.pieces_type_infantry, TroopCell.ClassOf(unit.mTroop!.Row)));
    }

    /// <summary>
    /// Enter places all troops, and Enter again begins the battle. A troop that finds no place stays at home with its general. It is not lost, and learns nothing from
    /// a challenge.
    /// </summary>
    [Fact]
    public void Enter_leads_through_and_who_has_no_place_stays_at_home()
    {
        GameLoader.initData();
        PreparedPlayer.Become("full");
        Battles.Open(game.World, BattleStart.OfChallengeOn("Level_20004", 1)!.With(LegionManager.Instance.GetCanUseLegion()));
        game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);
        game.Run(0.6f);
        var (places, brought) = (Places, Deployment.Waiting.Count);
        var board = Board;
        board.mPlayerDeployTile.RemoveRange(2, places.Length - 2);
        game.Press(Key.Enter);
        game.Run(0.1f);
        Assert.Equal((2, brought - 2), (Deployment.Placed.Count, Deployment.Waiting.Count));
        Assert.All(Deployment.Placed, static unit => Assert.True(unit.GeneralIdx >= 0 && unit.isShow()));
        var replaced = places[0].getTopPieces()!.GeneralIdx;
        Click(OnCard(Deployment.Brought.ToList().IndexOf(Deployment.Waiting[0])), On(places[0]));
        var troops = Deployment.Placed.Select(static unit => unit.TroopId).ToArray();
        game.Press(Key.Enter);
        game.RunUntil(() => board.mCurrentState == gameState.gameState_runing);
        Assert.Equal((1, 2, 2), (board.RoundCount, board.troopTmpDic.Count, board.mBoardData.m_troopIdxInGame.Count(static troop => troop >= 0)));
        Assert.Equal(troops, PlayerData.challengeModeUseTroopId);
        Assert.DoesNotContain(replaced, board.mBoardData.mUsedGeneral);
        Assert.Null(game.World.Find<ui_deployTroop>());
        Assert.All(places[..2], static tile => Assert.False(tile.isInFog()));
        Assert.Empty(game.World.Log.Errors);
    }

    /// <summary>
    /// All places for troops in the level of Salamis are ashore. Ships are put into the water beside them. That gives the player no more
    /// places than usual.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Ships_lie_beside_the_beach_and_not_on_the_road(bool isByHand)
    {
        const int trireme = 5002, principes = 1502;
        GameLoader.initData();
        int[] troops = [.. new[] { trireme, principes, trireme, principes, principes }.Select(static kind => SpecialTroopManager.Instance.addSpecialTroop(kind).m_idx)];
        Battles.Open(game.World, BattleStart.On("Level_205") with { Troops = troops });
        game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);
        Assert.Equal(4, Board.mPlayerDeployTile.Count);
        Assert.False(Deployment.Place(Deployment.Waiting[0], Board.getTileDataByIdx(Board.mPlayerDeployTile[0])!));
        if (!isByHand) Deployment.PlaceAll();
        while (Deployment.Next != null) Deployment.Place(Deployment.Next, Deployment.PlacesFor(null).First());
        Assert.Equal((4, 1, true), (Deployment.Placed.Count, Deployment.Waiting.Count, Deployment.CanBegin));
        Assert.All(Deployment.Placed, static unit => Assert.Equal(Deployment.IsShip(unit.mTroop!), unit.mBoardTileLogic!.IsSea()));
    }

    /// <summary>
    /// The player has put a foot soldier on the beach beside which a ship would lie. "Place all" puts the ship there all the same, so that the battle can
    /// begin.
    /// </summary>
    [Theory]
    [InlineData("Level_203")]
    [InlineData("Level_502")]
    public void Nobody_is_left_behind_whose_place_lies_beside_a_taken_one(string level)
    {
        const int trireme = 5002, principes = 1502;
        GameLoader.initData();
        int[] troops = [.. new[] { principes, trireme, principes, trireme, principes, trireme }.Select(static kind => SpecialTroopManager.Instance.addSpecialTroop(kind).m_idx)];
        Battles.Open(game.World, BattleStart.On(level) with { Troops = troops });
        game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);
        var (foot, marked) = (Deployment.Waiting[0], Board.mPlayerDeployTile.ConvertAll(Board.mDicBoard.GetValueOrDefault));
        foreach (var beach in marked.OfType<BoardTileLogic>().Where(static place => place.Around.Any(static beside => beside?.IsSea() == true)))
        {
            Assert.True(Deployment.Place(foot, beach));
            Deployment.PlaceAll();
            Assert.True(Deployment.CanBegin, $"beside {beach.mTile.mIdx}");
            foreach (var unit in Deployment.Placed.ToArray()) Deployment.TakeBack(unit);
        }
    }

    /// <summary>The cards are made anew when the window gets another width. A ship that lies in the only place for ships has one, also after it was taken back.</summary>
    [Fact]
    public void A_ship_knows_its_own_place()
    {
        const int trireme = 5002;
        GameLoader.initData();
        Battles.Open(game.World, BattleStart.On("Level_203") with { Troops = [SpecialTroopManager.Instance.addSpecialTroop(trireme).m_idx] });
        game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);
        game.Run(0.6f);
        Assert.True(Deployment.Place(Deployment.Brought[0], Deployment.PlacesFor(null).Single()));
        game.World.Resize(1600, 720);
        game.Run(0.1f);
        Deployment.TakeBack(Deployment.Placed[0]);
        Assert.False(Cards.Child(0).Find("Troop/Dry")!.Active);
    }

    /// <summary>Ships stay at home when the board has no water. Otherwise they would stand in a field to the end of the battle.</summary>
    [Fact]
    public void Ships_stay_at_home_where_there_is_no_water()
    {
        Begin("chapter3", "Level_403");
        var ship = Assert.Single(Deployment.Waiting, static troop => GameConfigData.isPieceTypeOf(pieces_type.pieces_type_navy, troop.Row));
        Deployment.PlaceAll();
        Deployment.PlaceAll();
        Assert.Equal([ship], Deployment.Waiting);
        Assert.True(Deployment is { FreePlace: not null, CanBegin: true });
    }

    [Theory]
    [InlineData("Level_307")]
    [InlineData("Level_603")] // at sea, where ships must not be lost: all of them are still there in the first turn
    public void Where_nobody_looks_on_they_take_their_places_by_themselves(string level)
    {
        GameLoader.playerOfThisRun = "chapter3";
        var start = BattleStart.On(level);
        Battles.Open(game.World, start.With(LegionManager.Instance.GetCanUseLegion()) with { PlaysForUser = true, IsWatched = false });
        game.RunUntil(() => game.World.Find<BoardLogic>() is { RoundCount: > 1 });
        Assert.Contains(PieceManager.mInstance!.getPiecesByPlayerId(Board.getUserPlayerId()), static unit => unit.TroopId >= 0);
    }
}
