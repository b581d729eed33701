namespace Game.Tests.Screens.Army;

/// <summary>What the player studies, by the buttons and keys that he has.</summary>
[Collection(Worlds.Name)]
public sealed class ScienceScreenTests : IDisposable
{
    const int First = 11, Weapons = 12, Shields = 13, Second = 14, Drill = 16;

    readonly Headless game = new();
    UI_TechnologyPanel screen;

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

    /// <summary>The id of the marked science. Several have the same name.</summary>
    int Marked => At("MainPanel").Children.Where(static tree => tree.Active).SelectMany(static tree => tree.Get<ScienceTree>()!.Cells)
        .Single(static cell => cell.Object.Find("selecting")!.Active).Id;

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

    /// <summary>
    /// A tab opens at what the player can have now, or else at what only costs too much. A science with open steps counts among them, and each step counts in the
    /// number on the tab.
    /// </summary>
    [Theory]
    [InlineData(0, new int[0], Weapons, "2 / 36")]
    [InlineData(0, new[] { Weapons, Shields }, Second, "4 / 36")]
    [InlineData(300, new[] { Weapons, Shields }, 22, "4 / 36")]
    [InlineData(500, new[] { Weapons, Shields, 22, 23, Drill }, Drill, "7 / 36")]
    public void A_tab_opens_at_what_can_be_had(int silver, int[] known, int first, string count)
    {
        foreach (var science in known) ScienceManager.addScience(science);
        (PlayerData.Money, PlayerData.Medal) = (silver, 0);
        game.Click(At("leftPanel/0"));
        Assert.Equal((first, count), (Marked, At("leftPanel/0/Known").Get<Text>()!.Content));
    }

    /// <summary>The page opens at the first tab where the player can have something, and says that he knows all only when no step is left anywhere.</summary>
    [Fact]
    public void The_page_opens_where_something_is_left()
    {
        (PlayerData.Money, PlayerData.Medal) = (1_000_000, 0);
        foreach (var science in GameConfigData.mScienceData.Values)
        {
            ScienceManager.addScience(science.m_id);
            while (science.mPageId == 0 && ScienceManager.isScienceCanContinueUpgrade(science.m_id)) ScienceManager.addScienceLevel(science.m_id);
        }
        Assert.Equal((36, false), Open());
        foreach (var science in GameConfigData.mScienceData.Keys)
            while (ScienceManager.isScienceCanContinueUpgrade(science)) ScienceManager.addScienceLevel(science);
        Assert.Equal((First, true), Open());

        (int, bool) Open()
        {
            UI_TechnologyPanel.showView();
            game.Run(0.5f);
            screen = (UI_TechnologyPanel)UIManager.GetCurrView()!;
            return (Marked, At("InfoPanel/known").Active);
        }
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
