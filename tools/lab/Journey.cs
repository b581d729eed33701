namespace Lab;

/// <param name="Chapters">The last chapter that is played.</param>
/// <param name="Steps">The levels by which enemies are raised in extra tries of each battle.</param>
/// <param name="Claims">True when the player also takes the gifts of each day.</param>
sealed record JourneyJob(int Chapters, int Seed, int[] Steps, bool Claims);

/// <summary>How one player got through a level of the campaign: won in the end, or given up.</summary>
/// <param name="IsOtherSide">True when the level tells a battle again from the enemy's side. The player does not have to win it.</param>
/// <param name="Tries">How often the player fought the level, including his victory.</param>
/// <param name="Detours">How many older battles the player won again in between, to become stronger.</param>
/// <param name="Strength">The strength of the player's side in his last try, in hundredths of the enemy's.</param>
/// <param name="Armies">How many troops with a general the player brings.</param>
/// <param name="Troops">The mean level of the player's troops.</param>
/// <param name="Generals">The mean level of the player's generals.</param>
/// <param name="Trials">For each extra try with stronger or weaker enemies, whether it was won.</param>
sealed record Victory(
    string Level, bool IsOtherSide, bool IsWon, int Tries, int Detours, int Strength, int Rounds, int Losses, int Stars, int Silver, int Gold,
    int Armies, double Troops, double Generals, bool[] Trials)
{
    public string Chapter => Level[..^2];
}

/// <summary>One player's way through the campaign.</summary>
sealed record Journey(int Seed, Victory[] Victories)
{
    public static Journey Of(JourneyJob job) => new(job.Seed, [.. Campaign.Play(job.Chapters, job.Seed, job.Steps, job.Claims ? new() : null)]);
}
