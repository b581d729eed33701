namespace Game.Tests.Screens.Army;

/// <summary>What the player studies, by the buttons and keys that he has.</summary>
[Collection(Worlds.Name)]
public sealed class ScienceScreenTests : IDisposable
{
    const int First = 11, Weapons = 12, Shields = 13, Second = 14, Drill = 16;

    readonly Headless game = new();
    readonly UI_TechnologyPanel screen;

    /// <summary>Opens the page of sciences for a player who has won two battles and studied nothing.</summary>
    public ScienceScreenTests()
    {
        Entrance.Open(game.World, new StartWish(View: nameof(View_Id.UI_TechnologyPanel), Player: "new"));
        game.RunUntil(() => UIManager.GetCurrView() is UI_TechnologyPanel);
        game.Run(0.5f);
        screen = (UI_TechnologyPanel)UIManager.GetCurrView()!;
    }

    public void Dispose() => game.Dispose();

    SceneObject At(string path) => screen.Object.Find("Canvas/Panel/" + path)!;

    string Title => At("InfoPanel/SelectIcon/name").Get<Text>()!.Content;

    static string NameOf(int science) => GameConfigData.mScienceData[science].m_name;

    /// <summary>The page opens at a science that can be studied next, and goes on to another one after a purchase. A science that was paid for is in the player's file at once.</summary>
    [Fact]
    public void What_was_paid_for_is_kept()
    {
        Assert.Equal(NameOf(Weapons), Title);
        var (silver, price) = (PlayerData.Money, GameConfigData.mScienceData[Weapons].m_cost[0]);
        PlayerData.Money += 2 * price;
        game.Click(At("InfoPanel/UnlockBtn"));
        Assert.Equal((silver + price, true, NameOf(Shields)), (PlayerData.Money, ScienceManager.IsPlayerHasScience(Weapons), Title));
        screen.keyUnlock(Shields);
        Assert.True(ScienceManager.IsPlayerCanUnlockScience(Second));

        ScienceManager.clearAllScience();
        PlayerData.Money = 0;
        PlayerData.loadFromFile();
        Assert.Equal((silver, true), (PlayerData.Money, ScienceManager.IsPlayerHasScience(Shields)));
    }

    [Fact]
    public void Levels_are_bought_as_far_as_the_players_own_reaches()
    {
        PlayerData.Money = 100000;
        screen.keyUnlock(Drill);
        game.Run(1);
        var most = Math.Min(PlayerData.getPlayerLevel(), GameConfigData.mScienceData[Drill].mUpgradeTimes);
        for (var press = 0; press < most + 3; press++) screen.keyUnlock(Drill);
        Assert.Equal((most, 100000 - most * GameConfigData.mScienceData[Drill].m_cost[0]), (ScienceManager.getCanContinueUpgradeScienceLevel(Drill), PlayerData.Money));
    }

    /// <summary>A science cannot be studied when another one must come first, or when it is too expensive.</summary>
    [Theory]
    [InlineData(Second, 100000)]
    [InlineData(First, 100000)]
    [InlineData(Weapons, 299)]
    public void What_cannot_be_had_costs_nothing(int science, int silver)
    {
        (PlayerData.Money, PlayerData.Medal) = (silver, silver);
        var known = ScienceManager.sciencesCount();
        screen.keyUnlock(science);
        Assert.Equal((silver, silver, known), (PlayerData.Money, PlayerData.Medal, ScienceManager.sciencesCount()));
    }

    /// <summary>Enter buys nothing here, because nobody would ask before the silver is gone.</summary>
    [Fact]
    public void Keys_lead_through_the_trees_and_out()
    {
        foreach (var (key, science) in new[] { (Key.Right, Shields), (Key.Down, Second), (Key.Up, Shields), (Key.Up, First), (Key.Right, 21) })
        {
            game.Press(key);
            Assert.Equal(NameOf(science), Title);
        }
        game.Press(Key.PageDown);
        Assert.Equal(NameOf(32), Title);
        game.Press(Key.Enter);
        Assert.False(ScienceManager.IsPlayerHasScience(32));
        game.Press(Key.Escape);
        game.RunUntil(static () => UIManager.GetCurrView() is bigMap);
    }
}
