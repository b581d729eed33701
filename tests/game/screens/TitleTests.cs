namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class TitleTests
{
    /// <summary>However often it is pressed, and never behind a question.</summary>
    [Fact]
    public void Enter_leads_to_the_battles_once()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(() => UIManager.GetCurrView() is ui_campSelect);
        game.Run(0.5f);
        PlayerData.mIsNewPlayer = false;
        ((ui_campSelect)UIManager.GetCurrView()!).KeyReturn();
        game.Press(Key.Enter);
        game.Run(0.5f);
        Assert.IsType<ui_campSelect>(UIManager.GetCurrView());
        game.Press(Key.Escape);
        game.Run(0.5f);

        game.Press(Key.Enter);
        game.Press(Key.Enter);
        game.Run(1);
        Assert.IsType<bigMap>(UIManager.GetCurrView());
        Assert.Single(game.World.FindAll<bigMap>());
    }
}
