using System.Numerics;

namespace Game.Tests.Tutorial;

[Collection(Worlds.Name)]
public sealed class TutorialTests
{
    /// <summary>
    /// A new player is led from the first press on the title to the map, by pressing what the game points at. Only the last enemies are
    /// left to him. The bar ticks off what he has learnt, one after the other, always in the same place.
    /// </summary>
    [Fact]
    public void A_new_player_is_led_to_his_first_victory()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(() => UIManager.GetCurrView() is ui_campSelect);
        game.Run(0.5f);
        game.Press(Key.Enter);
        game.Run(0.5f);
        Assert.IsType<ui_newPlayer>(UIManager.getCurActiveDialog());
        var before = State();
        game.Press(Key.Enter);
        game.RunUntil(() => { game.Press(Key.Enter); return game.World.Scene == Battles.Scene; });
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        var board = game.World.Find<BoardLogic>()!;
        var pupil = new Pupil(game);
        var (learnt, places) = (new List<int>(), new HashSet<Vector2>());
        while (TeachManager.isActive() || board.RoundCount == 1) Assert.True(pupil.Follow(() => learnt.AddRange(Ticks())), string.Join("\n", [.. pupil.Told, game.World.Describe()]));
        Assert.Equal([0, 1, 2, 3, 4, 5], learnt.Distinct());
        Assert.Single(places);
        Assert.Equal(Battles.Chosen.Lent, PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Max(static unit => unit.GeneralIdx));

        // Nothing in the lesson counts for the campaign, and the lesson is not offered again.
        board.GameOver(true);
        Assert.True(pupil.Follow(() =>
        {
            Assert.False(game.World.Find<GuidView>()!.Object.Find("txtPanel/wayOut")!.Active);
            game.Press(Key.Escape);
            game.RunUntil(() => game.World.Scene != Battles.Scene);
        }));
        game.RunUntil(() => UIManager.GetCurrView() is bigMap);
        Assert.Equal(before, State());
        Assert.Empty(GeneralManager.Instance.getGeneralLsit());
        Assert.Empty(PendingBattle.Files());
        Assert.False(DailyTaskManager.Instance.isWillSaveInBoardTaskValue());
        Assert.False(PlayerData.mIsNewPlayer);
        Assert.DoesNotContain(game.World.Log.Lines, static line => line.Kind > LogKind.Info);

        // While the bar shows commands, it has no room for the list.
        IEnumerable<int> Ticks()
        {
            Image[] signs = [.. board.mGameUI!.Object.Find("Canvas/Panel/dock")!.GetAllBelow<Image>()
                .Where(static sign => sign.Object is { Name: "Icon", ActiveInScene: true, Parent.Parent.Name: "losing" or "beside" })];
            if (signs.Length > 0) places.Add(ScreenArea.Of(signs[0].Object).Low);
            return signs.Length == 0 ? [] : [signs.Count(static sign => sign.Sprite == "menu/check")];
        }

        static (int, int, int, int) State() => (PlayerData.Money, PlayerData.Medal, PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne), PlayerData.mWinTimes);
    }

    /// <summary>A hand shows a beginner who does nothing what he could do next. Behind the pause it would point at what he cannot reach.</summary>
    [Fact]
    public void The_hand_that_waits_for_a_beginner_is_not_seen_behind_the_pause()
    {
        using var game = new Headless();
        Battles.Open(game.World, "Level_Tutorial");
        game.UntilYourTurn();
        TeachManager.ReadAgain([]);
        game.Run(4);
        var screen = game.World.Find<GameUI>()!.Object;
        var hand = screen.Find("Canvas/Panel/tiphand")!;
        Assert.True(hand.Active);
        game.Click(screen.Find("Canvas/Panel/UI_TopPart/right/btn_stop")!);
        for (var second = 0; second < 4; second++)
        {
            game.Run(1);
            Assert.Equal((true, false), (ui_OutGameSetting.IsOpen, hand.Active));
        }
    }

    /// <summary>A player clicks on "Next" again and again. He still reads the second page, with the red number.</summary>
    [Fact]
    public void Quick_clicks_turn_one_page()
    {
        using var game = new Headless();
        Battles.Open(game.World, "Level_Tutorial");
        var pupil = new Pupil(game);
        game.RunUntil(() => UIManager.getCurActiveDialog() is ui_teachInstruction || !pupil.Follow());
        game.Run(1);
        var pages = (ui_teachInstruction)UIManager.getCurActiveDialog()!;
        for (var click = 0; click < 6; click++)
        {
            game.Click(pages.Object.Find("Canvas/Panel/root/btn_next")!, isHasty: click > 0);
            game.Run(0.25f);
        }
        Assert.True(pages.Alive());
        Assert.True(pages.Object.Find("Canvas/Panel/root/btn_pre")!.Active);
    }
}
