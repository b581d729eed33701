using vorn;
using vorn.Common;

namespace Game.Tests.PlayerState;

/// <summary>What an army is worth, and with which legions a preparation opens.</summary>
[Collection(Worlds.Name)]
public sealed class MarchTests
{
    const int Hastati = 1001, Warship = 5002;

    /// <param name="army">The level and strength of each troop, the middle one first; the troops of a legion are joined by "+", and a ship has an "s".</param>
    /// <param name="ground">How many places there are inland, on the beach and on water.</param>
    /// <param name="march">The numbers of the legions that march, in the order of their places.</param>
    /// <param name="healed">How many troops the silver heals.</param>
    /// <param name="worth">What the army is worth as it is, when healed as far as the silver goes, and at full strength.</param>
    [Theory]
    [InlineData("the strongest go first, recruits fill the places that are left", "1:1 10:1 5:1", 2, "9 0 0", 0, "1 2", 0, "15 15 15")]
    [InlineData("recruits do not stay at home while there is room", "10:1 1:1", 2, "9 0 0", 0, "0 1", 0, "11 11 11")]
    [InlineData("the hurt count as healed", "10:0.1 4:1", 1, "9 0 0", 900, "0", 1, "1 10 10")]
    [InlineData("without silver they count as they are", "10:0.1 4:1", 1, "9 0 0", 0, "1", 0, "4 4 4")]
    [InlineData("nobody follows a dead leader", "10:0+9:1+9:1 5:1", 1, "9 0 0", 0, "1", 0, "5 5 5")]
    [InlineData("a dead leader is healed before better troops", "4:0+9:0.5+3:1", 1, "9 0 0", 120, "0", 1, "0 11.5 16")]
    [InlineData("a ship without water is worth nothing", "20:1s 1:1", 2, "9 0 0", 0, "1", 0, "1 1 1")]
    [InlineData("a ship lies at the beach", "20:1s 10:1", 1, "0 1 0", 0, "0", 0, "20 20 20")]
    [InlineData("a land troop on the water is worth half", "10:1+6:1 9:1s", 1, "1 0 1", 0, "0", 0, "13 13 13")]
    [InlineData("where places are short nobody else joins", "10:1+9:1 8:1", 2, "2 0 0", 0, "0", 0, "19 19 19")]
    public void The_best_march(string when, string army, int places, string ground, int silver, string march, int healed, string worth)
    {
        using var game = new Headless();
        GameLoader.initData();
        PlayerData.Money = silver;
        foreach (var (id, legion) in army.Split(' ').Index())
        {
            LegionManager.Instance.GetLegionByIdx(id).RemoveAllTroopAndGeneral();
            foreach (var (place, words) in legion.Split('+').Index())
            {
                var troop = SpecialTroopManager.Instance.addSpecialTroop(words.EndsWith('s') ? Warship : Hastati);
                troop.setLevel(int.Parse(words.Split(':')[0]) - 1);
                troop.setHpPercent(float.Parse(words.Split(':')[1].TrimEnd('s'), System.Globalization.CultureInfo.InvariantCulture));
                LegionManager.Instance.GoIntoBattleTroop(id, (LegionPositon)place, troop.m_idx);
            }
        }
        int[] ground3 = [.. ground.Split(' ').Select(int.Parse)];

        var best = March.Best(LegionManager.Instance.GetLegions(), places, new(ground3[0], ground3[1], ground3[2]));

        Assert.Equal((when, march, healed, worth), (when, string.Join(' ', best.Legions.Select(static legion => legion.mId).Order()), best.Payable.Count,
            FormattableString.Invariant($"{best.Now:0.#} {best.Healed:0.#} {best.Whole:0.#}")));
    }
}
