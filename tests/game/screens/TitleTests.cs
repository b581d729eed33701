namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class TitleTests
{
    /// <summary>However often Enter is pressed, it opens the map once, and never while a question is shown.</summary>
    [Fact]
    public void Enter_leads_to_the_battles_once()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(() => UIManager.GetCurrView() is ui_campSelect);
        game.Run(0.5f);
        PlayerData.mIsNewPlayer = false;
        ((ui_campSelect)UIManager.GetCurrView()!).KeyReturn();
        game.Run(0.2f);
        game.Press(Key.Left);
        game.Press(Key.Enter);
        game.Run(0.5f);
        Assert.IsType<ui_campSelect>(UIManager.GetCurrView());
        Assert.False(game.World.Quitting);

        // The arrows lead to the next button, which is golden then, and back.
        game.Press(Key.Down);
        game.Press(Key.Enter);
        game.Run(0.5f);
        Assert.IsType<ui_help>(UIManager.getCurActiveDialog());
        game.Press(Key.Escape);
        game.Run(0.5f);
        game.Press(Key.Up);

        game.Press(Key.Enter);
        game.Press(Key.Enter);
        game.Run(1);
        Assert.IsType<bigMap>(UIManager.GetCurrView());
        Assert.Single(game.World.FindAll<bigMap>());
    }

    /// <summary>
    /// A player who answers neither yes nor no to the lesson stays on the title. One who repeats the lesson comes back to the screen where
    /// he began it.
    /// </summary>
    [Fact]
    public void The_lesson_is_offered_until_it_is_answered_and_leads_back_when_it_is_repeated()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(() => UIManager.GetCurrView() is ui_campSelect);
        game.Run(0.5f);
        for (var times = 0; times < 2; times++)
        {
            game.Press(Key.Enter);
            game.Run(0.5f);
            Assert.IsType<ui_newPlayer>(UIManager.getCurActiveDialog());
            game.Press(Key.Escape);
            game.Run(0.5f);
            Assert.True(UIManager.GetCurrView() is ui_campSelect && UIManager.getCurActiveDialog() == null);
        }
        foreach (var from in (View_Id[])[View_Id.ui_campSelect, View_Id.bigMap])
        {
            UIManager.loadView(from);
            ui_help.showDialog()!.keyLesson();
            game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
            Battles.Leave();
            game.RunUntil(() => UIManager.GetCurrView()?.m_uiId == from);
        }
    }

    /// <summary>
    /// Whoever closes the game in the first lesson is offered it again at the next start. Whoever has left it is not, even if it has never begun.
    /// </summary>
    [Fact]
    public void The_lesson_is_offered_again_when_the_game_was_closed_in_it()
    {
        var data = Directory.CreateTempSubdirectory("vorn-test-").FullName;
        Start(static game => game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing }));
        Start(static game =>
        {
            game.RunUntil(() => game.World.Find<Loading>() != null);
            game.RunUntil(() =>
            {
                game.Press(Key.Escape);
                return UIManager.GetCurrView() is bigMap;
            });
        });
        using (var game = Open()) Assert.IsType<bigMap>(UIManager.GetCurrView());
        Directory.Delete(data, recursive: true);

        void Start(Action<Headless> play)
        {
            using var game = Open();
            Assert.IsType<ui_newPlayer>(UIManager.getCurActiveDialog());
            game.Press(Key.Enter);
            play(game);
        }

        // Presses Enter on the title of a newly started game.
        Headless Open()
        {
            var game = new Headless(data: data);
            Entrance.Open(game.World, new StartWish());
            game.RunUntil(() => UIManager.GetCurrView() is ui_campSelect);
            game.Run(0.5f);
            game.Press(Key.Enter);
            game.Run(1);
            return game;
        }
    }
}
