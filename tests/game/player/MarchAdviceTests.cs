/*
 * Fills a few legions from a short text and checks which of them MarchAdvice names for marching
 * and which for healing. Each theory row starts its own headless game, and the tables must be read
 * before the silver and troops are set, because the managers and PlayerData are shared static
 * state. The chosen places and the legions left over then go into the advice, and its two lists
 * are compared as joined ids.
 */
using vorn;
using vorn.Common;

namespace Game.Tests.PlayerState;

/// <summary>Whom the player should take along, and whom he should heal first.</summary>
[Collection(Worlds.Name)]
public sealed class MarchAdviceTests
{
    /// <param name="army">Each legion's level and strength.</param>
    /// <param name="chosen">By places; -1 is an empty one.</param>
    [Theory]
    [InlineData("nobody was chosen", "10:1 10:1", "-1", 0, "0", "")]
    [InlineData("a place is empty", "10:1 10:1", "0 -1", 0, "0 1", "")]
    [InlineData("recruits may stay at home", "10:1 2:1", "0 -1", 0, "0", "")]
    [InlineData("somebody much better stays at home", "2:1 10:1", "0", 0, "1", "")]
    [InlineData("the other is hardly better", "10:1 11:1", "0", 0, "0", "")]
    [InlineData("who was chosen is hurt", "10:0.3 2:1", "0", 0, "0", "0")]
    [InlineData("all are dead", "10:0 10:0", "-1 -1", 100000, "0 1", "0 1")]
    [InlineData("all are dead, and silver is short", "10:0 10:0", "-1 -1", 1, "0", "0")]
    [InlineData("the dead stay where there are others", "10:0 5:1", "-1 -1", 100000, "1", "")]
    public void Advice_for_an_army(string when, string army, string chosen, int silver, string march, string hurt)
    {
        using var game = new Headless();
        GameLoader.initData();
        PlayerData.Money = silver;
        var legions = LegionManager.Instance;
        foreach (var (id, legion) in army.Split(' ').Index())
        {
            var (level, strength) = (int.Parse(legion.Split(':')[0]), float.Parse(legion.Split(':')[1], System.Globalization.CultureInfo.InvariantCulture));
            legions.GetLegionByIdx(id).RemoveAllTroopAndGeneral();
            // Each place gets the same troop, so "10:0.3" is a whole legion of level 10 at 0.3
            // strength.
            for (var place = LegionPositon.MainGeneralPos; place < LegionPositon.Max; place++)
            {
                var troop = SpecialTroopManager.Instance.addSpecialTroop(1001);
                // Stored levels count from zero: "10:1" stores 9.
                troop.setLevel(level - 1);
                troop.setHpPercent(strength);
                legions.GoIntoBattleTroop(id, place, troop.m_idx);
            }
        }
        int[] places = [.. chosen.Split(' ').Select(int.Parse)];
        // The -1 of an empty place matches no id: "0 -1" with two legions leaves only 1 free.
        var free = Enumerable.Range(0, army.Split(' ').Length).Except(places).Select(id => legions.GetLegionById(id)!);

        var advice = new MarchAdvice([.. places.Select(legions.GetLegionById)], free, static _ => true);

        // The case's name stands on both sides so that a failure shows it; the order of ids
        // matters.
        Assert.Equal((when, march, hurt), (when, Names(advice.March), Names(advice.Hurt)));

        static string Names(IEnumerable<LegionData> legions) => string.Join(' ', legions.Select(static legion => legion.mId));
    }
}
