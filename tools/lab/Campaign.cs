namespace Lab;

/// <summary>
/// Plays the campaign from a new profile to its last level by the game's own rules: one battle after the other with the army that the
/// player has by then, paid and stored as always. Between battles <see cref="Habits"/> spend what came in. After a defeat the player tries
/// again. After two he first wins an easy battle once more, for the silver and for the experience.
/// </summary>
sealed class Campaign : IDisposable
{
    const int MostTries = 12, Pride = 2;

    readonly string data = Directory.CreateTempSubdirectory("vorn-campaign-").FullName;
    readonly int seed;
    readonly List<(game_ChapterState Chapter, int Level, int Stars)> won = [];
    int battles;

    /// <summary>The levels by which enemies are raised in battles that are only tried out; empty if there are no such tries.</summary>
    readonly int[] steps;

    /// <summary>Collects what the player gets besides the pay for battles; <c>null</c> for a player who has only that pay.</summary>
    readonly Claims? claims;

    /// <summary>The folder for copies of the player's files, as they were before each level; empty if no copies are wanted.</summary>
    readonly string keep;

    Campaign(int seed, int[] steps, Claims? claims, string keep) => (this.seed, this.steps, this.claims, this.keep) = (seed, steps, claims, keep);

    public void Dispose() => Directory.Delete(data, recursive: true);

    /// <returns>Each level when it has been won. If a level cannot be won, it is the last one.</returns>
    /// <param name="steps">The levels by which enemies are raised in extra tries of each battle. These use a copy of the player's file.</param>
    /// <param name="claims">Collects what the player gets besides the pay for battles. With it the player goes on for at least the given days.</param>
    /// <param name="keep">A folder that gets one folder for each level, with the player's files as they were before it. Empty for no copies.</param>
    public static IEnumerable<Victory> Play(int chapters, int seed, int[] steps, Claims? claims = null, int days = 0, string keep = "")
    {
        using var campaign = new Campaign(seed, steps, claims, keep);
        for (var chapter = game_ChapterState.game_ChapterOne; (int)chapter <= chapters; chapter++)
            // Battles that are fought again from the enemy's side stand last in the chapter, and open with the next one.
            for (var (level, levels) = (0, campaign.CountOf(chapter)); level < levels; level++)
            {
                var victory = campaign.Win(chapter, level);
                yield return victory;
                if (!victory.IsWon && !victory.IsOtherSide) yield break;
            }
        // After the last level the player goes on fighting until the wanted days are over.
        while (claims?.Days.Count <= days && campaign.WinAgain()) { }
    }

    int CountOf(game_ChapterState chapter)
    {
        using var game = new Headless(data: data);
        GameLoader.initData();
        return Global.getAllMissionCountInChapter(chapter);
    }

    Victory Win(game_ChapterState chapter, int level)
    {
        if (keep.Length > 0) CopyFiles(Path.Combine(keep, GameConfigData.mLevelDatas[chapter][level].mPrefab));
        var (detours, trials) = (0, steps.Select(step => Try(chapter, level, step)).ToArray());
        for (var tries = 1; ; tries++)
        {
            // When battles are also tried out, the player must get past every level: so the enemies become weaker after each defeat.
            var fight = Fight(chapter, level, harder: steps.Length > 0 ? 2 - 2 * tries : 0);
            if (fight.IsWon) won.Add((chapter, level, fight.Stars));
            if (fight.IsWon || tries == MostTries) return fight with { Tries = tries, Detours = detours, Trials = trials };
            if (tries >= Pride && WinAgain()) detours++;
        }
    }

    /// <summary>Wins an old battle once more: the last one that was easy, with all its stars. After a defeat the player tries an older one.</summary>
    bool WinAgain()
    {
        for (var old = Math.Max(won.FindLastIndex(static old => old.Stars == 3), 0); old < won.Count; old /= 2)
        {
            var fight = Fight(won[old].Chapter, won[old].Level);
            if (fight.IsWon) won[old] = won[old] with { Stars = Math.Max(won[old].Stars, fight.Stars) };
            if (fight.IsWon || old == 0) return fight.IsWon;
        }
        return false;
    }

    bool Try(game_ChapterState chapter, int level, int harder)
    {
        var copy = CopyFiles(Directory.CreateTempSubdirectory("vorn-trial-").FullName);
        var fight = Fight(chapter, level, copy, harder);
        Directory.Delete(copy, recursive: true);
        return fight.IsWon;
    }

    string CopyFiles(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var file in Directory.GetFiles(data)) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)), overwrite: true);
        return folder;
    }

    static int LegionsOf(game_ChapterState chapter) => GameConfigData.mLevelDatas.GetValueOrDefault(chapter)?.Max(static level => level.mMaxLegionNum) ?? 0;

    /// <summary>Plays one battle as on any day: the game starts, the army is put in order, the battle is fought, the game is closed.</summary>
    Victory Fight(game_ChapterState chapter, int level, string? copy = null, int harder = 0)
    {
        using var game = new Headless(seed: seed * 10_000 + battles++, data: copy ?? data);
        claims?.SetDate(game.World);
        GameLoader.initData();
        PlayerData.mIsNewPlayer = false;
        FirstArmy.Give();
        claims?.Take();
        var start = BattleStart.Of(chapter, level);
        var legions = Habits.Prepare(start, LegionsOf(chapter + 1));
        foreach (var legion in legions) LegionManager.Instance.AddUseLegion(legion.mId, chapter, level);
        var army = legions.SelectMany(static legion => legion.Armies).Where(static army => army.IsWhole).ToArray();
        var troops = army.Select(static army => SpecialTroopManager.Instance.getTroopData(army.mSpecialTroopId)!.getLevel() + 1).DefaultIfEmpty().Average();
        var generals = army.Select(static army => GeneralManager.Instance.getGeneralById(army.mGeneralId)!.Level).DefaultIfEmpty().Average();
        var strength = 0;
        claims?.BeginBattle();
        var result = AutoBattle.Play(game.World, start.With(legions), board =>
        {
            if (strength > 0) return;
            strength = Strength.Compare(board);
            Strength.RaiseEnemies(board, harder);
        });
        if (!result.IsDecided) game.World.Find<BoardLogic>()!.GameOver(false);
        claims?.EndBattle(game.World.Find<BoardLogic>()?.Result);
        PlayerData.saveToFile();
        var stars = game.World.Find<BoardLogic>()?.Result?.Stars ?? 0;
        var isOtherSide = start.Row!.mPreLevel != Global.invalid;
        return new(start.Row.mPrefab, isOtherSide, result.IsWon, 1, 0, strength, result.Rounds, result.Losses, stars, PlayerData.Money, PlayerData.Medal, army.Length, troops, generals, []);
    }
}
