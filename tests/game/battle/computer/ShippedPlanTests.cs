using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle.Computer;

/// <summary>How units play by the plans that ship with the game.</summary>
[Collection(Worlds.Name)]
public sealed class ShippedPlanTests
{
    /// <summary>A unit before an empty town tears it down, even if it is badly wounded, instead of walking round it for ever.</summary>
    [Theory]
    [InlineData(Sword)]
    [InlineData(2501)]
    public void Whoever_stands_before_an_empty_town_tears_it_down(int kind)
    {
        using var game = new Headless();
        GameLoader.parserConfig();
        vorn.ai.AIManager.init();
        using var field = new Battlefield(on: game.World);
        var (unit, town) = (field.Place(kind, Enemy, 4003), field.Place(Town, User, 4004));
        unit.setHp(10);

        unit.excuteAi();

        Assert.True(town.getCurHp() < town.getMaxHp());
        Assert.Equal(4003, unit.getTileId());
    }
}
