/*
 * Plays the campaign until thirty days are full, then prints a table of the days, the totals of
 * each source and the share of silver that came from claims. The claims object is handed to the
 * campaign and read back here: it gathers the days while the loop draws one victory after another.
 */
namespace Lab;

/// <summary>Prints one month of a player who takes every gift, day by day.</summary>
static class ThirtyDays
{
    const int Count = 30;

    public static int Print(int seed)
    {
        var claims = new Claims();
        var last = "";
        foreach (var victory in Campaign.Play(12, seed, [], claims, Count))
        {
            last = victory.Level;
            // Day 30 is complete only once day 31 has begun, so the loop waits for that day and
            // Take drops it below.
            if (claims.Days.Count > Count) break;
        }
        var days = claims.Days.Take(Count).ToArray();
        Console.WriteLine("     |            silver            |        gold medals       |  awakening medals");
        Console.WriteLine(" day |    won  claimed  in the evening |  won  claimed  evening |  claimed  evening | claimed from");
        foreach (var (i, day) in days.Index())
        {
            var (won, claimed, evening) = (day.Won, day.AllClaimed, day.Evening);
            var (silver, gold) = ($"{won.Silver,6} {claimed.Silver,8} {evening.Silver,15}", $"{won.Gold,4} {claimed.Gold,8} {evening.Gold,8}");
            var sources = string.Join(", ", Claims.Sources.Where(day.Claimed.ContainsKey));
            Console.WriteLine($"{i + 1,4} | {silver} | {gold} | {claimed.Awakening,8} {evening.Awakening,8} | {sources}");
        }
        Console.WriteLine($"\nThe last battle was {last}. In thirty days came from");
        foreach (var source in Claims.Sources.Append("battles"))
        {
            // Battles are not among the sources of claims, so their pay comes from Won. A day
            // without the source adds the default value.
            var all = days.Select(day => source == "battles" ? day.Won : day.Claimed.GetValueOrDefault(source)).Aggregate(static (a, b) => a + b);
            Console.WriteLine($"  {source,-14} {all.Silver,7} silver {all.Gold,6} gold {all.Awakening,4} awakening medals");
        }
        var wheel = days.Sum(static day => day.Claimed.GetValueOrDefault("wheel").Silver);
        // With 5000 claimed, 1000 of it from the wheel, and 8000 won, this gives 0.5, printed as
        // 50 %. The cast prevents a division of whole numbers.
        var share = (double)(days.Sum(static day => day.AllClaimed.Silver) - wheel) / days.Sum(static day => day.Won.Silver);
        Console.WriteLine($"Without the wheel {share:0 %} of the silver that battles paid was claimed.");
        return 0;
    }
}
