/// <summary>The wheel of fortune: it shows one digit a day, for seven days. The first five digits are a sum of silver, from its last digit to its first; the other two are gold.</summary>
public static class FortuneWheel
{
    public const int Days = ConstantData.mRouletterDayCount, DaysOfSilver = 5;

    /// <summary>The chapter that opens the wheel. It pays large sums, so it waits for players who have something to spend them on.</summary>
    public const game_ChapterState WonBefore = game_ChapterState.game_ChapterNine;

    /// <summary>The chance of each digit on each day, in percent. A share beyond 100 in all is never drawn.</summary>
    static readonly int[][] weights =
    [
        [0, 0, 0, 0, 0, 0, 25, 25, 25, 25],
        [0, 0, 0, 0, 0, 0, 25, 25, 25, 25],
        [0, 0, 0, 0, 0, 20, 20, 20, 20, 20],
        [10, 10, 10, 10, 10, 10, 10, 10, 10, 10],
        [0, 60, 30, 10, 0, 0, 0, 0, 0, 0],
        [0, 0, 0, 0, 0, 20, 20, 20, 20, 20],
        [0, 0, 0, 0, 0, 0, 0, 30, 50, 30],
    ];

    public static bool IsThere => !PlayerData.IsGetRouletteReward && PlayerData.HasPassed(WonBefore);

    public static bool CanSpin => !IsComplete && PlayerData.CanSpinRoulettleCount > 0;

    /// <summary>True when all digits of this round are drawn.</summary>
    public static bool IsComplete => PlayerData.SpinRouletteCount >= Days;

    /// <summary>True when the player can turn the wheel or take its reward.</summary>
    public static bool CallsPlayer => IsThere && (CanSpin || IsComplete);

    public static int Silver => Number(0, DaysOfSilver);
    public static int Gold => Number(DaysOfSilver, Days);

    /// <summary>The sum that some of the digits make. A digit that is not drawn yet counts as 0.</summary>
    static int Number(int first, int end)
    {
        var number = 0;
        for (var place = end - 1; place >= first; place--) number = 10 * number + PlayerData.RouletteNumList.ElementAtOrDefault(place);
        return number;
    }

    /// <param name="day">The day of the round, from 0.</param>
    /// <param name="drawn">A random number from 1 to 100.</param>
    public static int DigitFor(int day, int drawn)
    {
        for (var digit = 0; digit < 10; digit++)
            if ((drawn -= weights[day][digit]) <= 0) return digit;
        return 0;
    }

    /// <summary>The digits around a wheel with this many fields. Each digit gets as many fields as its chance is worth, spread evenly.</summary>
    public static int[] FieldsOf(int day, int count)
    {
        var chances = new int[10];
        for (var drawn = 1; drawn <= 100; drawn++) chances[DigitFor(day, drawn)]++;
        var (fields, owed) = (new int[count], new int[10]);
        for (var field = 0; field < count; field++)
        {
            // The field goes to the digit that has waited longest for its share.
            for (var digit = 0; digit < 10; digit++) owed[digit] += chances[digit];
            fields[field] = Array.IndexOf(owed, owed.Max());
            owed[fields[field]] -= 100;
        }
        return fields;
    }

    /// <summary>Draws today's digit and saves it, before the wheel turns on the screen. Null when the player cannot turn it today.</summary>
    public static int? Spin()
    {
        if (!CanSpin) return null;
        var digit = DigitFor(PlayerData.SpinRouletteCount, World.Current.Dice.Within(1, 100));
        PlayerData.SpinRouletteCount++;
        PlayerData.RouletteNumList.Add(digit);
        PlayerData.LastSpinRouletteTime = World.Current.Clock.Now;
        if (PlayerData.SpinRouletteCount == 1) PlayerData.FirstSpinRouletteTime = PlayerData.LastSpinRouletteTime;
        PlayerData.CanSpinRoulettleCount = 0;
        PlayerData.saveToFile();
        return digit;
    }

    /// <summary>Gives the player the silver and gold that the digits show, but only once.</summary>
    public static IReadOnlyList<RewardItemData> Claim()
    {
        if (!IsComplete || PlayerData.IsGetRouletteReward) return [];
        RewardItemData[] given = [new(RewardType.TYPE_MONEY, Global.invalid, Silver), new(RewardType.TYPE_MEDAL, Global.invalid, Gold)];
        ShopEntries.Give(given);
        PlayerData.IsGetRouletteReward = true;
        PlayerData.LastSpinRouletteTime = World.Current.Clock.Now;
        PlayerData.saveToFile();
        return given;
    }
}
