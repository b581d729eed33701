namespace Lab;

/// <param name="Alone">The player has only the level's own units.</param>
/// <param name="Led">Those whom he brings have generals.</param>
sealed record Job(string Level, int Seed, bool Alone, bool Led);

/// <summary>How one fight ended.</summary>
/// <param name="Second">Whether the second star was won; <paramref name="Third"/> the third.</param>
/// <param name="Fault">What went wrong, or an empty text.</param>
sealed record Fight(string Level, int Seed, bool IsDecided, bool IsWon, int Rounds, int OwnLost, int EnemiesLost, bool Second, bool Third, string Fault)
{
    public static Fight Of(Job job)
    {
        using var game = new Headless(seed: job.Seed);
        try
        {
            var hasBegun = false;
            var result = AutoBattle.Play(game.World, job.Level, board =>
            {
                if (!hasBegun && !job.Alone) StandIns.Place(board, job.Led);
                hasBegun = true;
            });
            var stars = game.World.Find<BoardLogic>()?.Result?.Tasks ?? [];
            return new(job.Level, job.Seed, result.IsDecided, result.IsWon, result.Rounds, result.Losses, result.Kills, IsMet(1), IsMet(2), "");

            bool IsMet(int star) => stars.Count > star && stars[star].IsMet;
        }
        catch (Exception fault)
        {
            return new(job.Level, job.Seed, false, false, 0, 0, 0, false, false, $"{fault.GetType().Name}: {fault.Message.Split('\n')[0]}");
        }
    }
}
