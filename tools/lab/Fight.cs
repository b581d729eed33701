namespace Lab;

/// <param name="Difficulty">The difficulty of a challenge: 1, 2 or 3.</param>
/// <param name="Alone">True when the player has only the level's own units.</param>
/// <param name="Harder">How many levels are added to the enemies on the board.</param>
/// <param name="Player">The folder of a player who fights with his own legions; <c>null</c> to use a typical army.</param>
/// <param name="ByClick">True when the player strikes by one click on an enemy; false when the computer plays all his units.</param>
sealed record Job(string Level, int Difficulty, int Seed, bool Alone, int Harder, string? Player, bool ByClick = false);

/// <summary>The result of one fight that the computer has fought against itself.</summary>
/// <param name="Strength">The strength of the player's side at the beginning, in hundredths of the enemy's.</param>
/// <param name="Stars">For each of the level's three stars, whether it was won.</param>
/// <param name="Fault">What went wrong with the game; empty if nothing did.</param>
/// <param name="GivenUp">The round in which the game would have offered the player to give up; 0 if it never did.</param>
/// <param name="Decided">How many rounds at the end were decided, as <see cref="DecidedRounds"/> counts them; 0 without a victory.</param>
sealed record Fight(string Level, int Difficulty, int Seed, bool IsDecided, bool IsWon, int Rounds, int Strength, int OwnLost, int EnemiesLost, bool[] Stars, string Fault,
    int GivenUp = 0, int Decided = 0)
{
    public static Fight Of(Job job)
    {
        using var game = new Headless(seed: job.Seed);
        try
        {
            var (fought, strength, givenUp, decided) = (default(BoardLogic), 0, 0, default(DecidedRounds));
            // The fight uses copies of the player's files, so that the files themselves stay as they are.
            foreach (var file in job.Player == null ? [] : Directory.GetFiles(job.Player)) File.Copy(file, Path.Combine(game.World.Folders.Data, Path.GetFileName(file)), overwrite: true);
            GameLoader.initData();
            var start = int.TryParse(job.Level, out var endless) ? BattleStart.OfEndless(endless) : BattleStart.OfChallengeOn(job.Level, job.Difficulty) ?? BattleStart.On(job.Level);
            var result = AutoBattle.Play(game.World, job.Alone ? start : job.Player != null ? WithOwn(start) : StandIns.Join(start), board =>
            {
                if (fought == null)
                {
                    global::Lab.Strength.RaiseEnemies(board, job.Harder);
                    strength = global::Lab.Strength.Compare(board, job.Harder);
                }
                fought = board;
                (decided ??= new()).Begin(board);
                if (job.ByClick) OneClick.Play(board);
                if (givenUp == 0 && LostCause.IsPlainlyLost(board)) givenUp = board.RoundCount;
            });
            bool[] stars = [.. fought?.Result?.Tasks.Select(static task => task.IsMet) ?? []];
            return new(job.Level, job.Difficulty, job.Seed, result.IsDecided, result.IsWon, result.Rounds, strength, result.Losses, result.Kills, stars, "",
                givenUp, result.IsWon ? decided!.End(fought!) : 0);
        }
        catch (Exception fault)
        {
            return new(job.Level, job.Difficulty, job.Seed, false, false, 0, 0, 0, 0, [], $"{fault.GetType().Name}: {fault.Message.Split('\n')[0]}");
        }
    }

    /// <summary>Starts the battle with the player's own troops, healed as far as his silver goes.</summary>
    static BattleStart WithOwn(BattleStart start) => start.EndlessRow != null ? start with { Troops = [.. EndlessWar.Marching().Select(static troop => troop.m_idx)] }
        : start.With(Habits.March(start));
}
