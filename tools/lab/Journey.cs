namespace Lab;

/// <param name="Chapters">The last one that is played.</param>
/// <param name="Steps">Each level is also tried with enemies that have so many levels more.</param>
/// <param name="Claims">The player takes everything that the days give.</param>
sealed record JourneyJob(int Chapters, int Seed, int[] Steps, bool Claims);

/// <summary>A level of the campaign, won at last, or given up.</summary>
/// <param name="IsOtherSide">It tells a battle again, from the enemy's side. Nobody has to win it.</param>
/// <param name="Tries">With the one that won it.</param>
/// <param name="Detours">Victories that were won again in between, to become stronger.</param>
/// <param name="Strength">Of the player's side in his last try, in hundredths of the enemy's.</param>
/// <param name="Armies">The troops with a general whom he brings.</param>
/// <param name="Troops">The mean level of these troops.</param>
/// <param name="Generals">The mean level of those who lead them.</param>
/// <param name="Trials">Whether the tries with stronger enemies were won.</param>
sealed record Victory(string Level, bool IsOtherSide, bool IsWon, int Tries, int Detours, int Strength, int Rounds, int Losses, int Stars, int Silver, int Gold, int Armies, double Troops, double Generals, bool[] Trials)
{
    public string Chapter => Level[..^2];
}

/// <summary>One player's way through the campaign.</summary>
sealed record Journey(int Seed, Victory[] Victories)
{
    public static Journey Of(JourneyJob job) => new(job.Seed, [.. Campaign.Play(job.Chapters, job.Seed, job.Steps, job.Claims ? new() : null)]);
}
