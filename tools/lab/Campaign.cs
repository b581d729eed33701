using System.Globalization;

namespace Lab;

/// <summary>
/// Plays the campaign from a new profile to its last main level by the game's own rules: one battle after the other with the army that
/// the player has by then, paid and stored as always, again after a defeat. Between battles <see cref="Habits"/> spend what came in.
/// </summary>
static class Campaign
{
    const int MostTries = 12;

    /// <returns>0 when the last of the chapters was won and no level took more than five tries.</returns>
    public static int Run(int chapters, int seed)
    {
        const int patience = 5;
        var data = Directory.CreateTempSubdirectory("vorn-campaign-").FullName;
        var hardest = 0;
        Console.WriteLine("level        tries  rounds  own lost  stars  silver   gold  legions  troops' level  generals' level");
        try
        {
            for (var chapter = game_ChapterState.game_ChapterOne; (int)chapter <= chapters; chapter++)
            {
                var levels = CountOf(chapter, data);
                for (var level = 0; level < levels; level++)
                {
                    var tries = 0;
                    while (!Fight(chapter, level, ++tries, seed, data))
                        if (tries == MostTries)
                        {
                            Console.WriteLine($"chapter {(int)chapter} ends at its level {level + 1}: {tries} defeats");
                            return 1;
                        }
                    hardest = Math.Max(hardest, tries);
                }
            }
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
        Console.WriteLine($"The campaign is won. The hardest level took {hardest} tries.");
        return hardest <= patience ? 0 : 1;
    }

    static int CountOf(game_ChapterState chapter, string data)
    {
        using var game = new Headless(data: data);
        GameLoader.initData();
        return Global.getMissionCountInChapter(chapter);
    }

    static int LegionsOf(game_ChapterState chapter) => GameConfigData.mLevelDatas.GetValueOrDefault(chapter)?.Max(static level => level.mMaxLegionNum) ?? 0;

    /// <summary>A day like any other: the game starts, the army is put in order, a battle is fought, the game is closed.</summary>
    static bool Fight(game_ChapterState chapter, int level, int tries, int seed, string data)
    {
        using var game = new Headless(seed: seed * 100_000 + (int)chapter * 1000 + level * 20 + tries, data: data);
        GameLoader.initData();
        FirstArmy.Give();
        var start = BattleStart.Of(chapter, level);
        var legions = Habits.Prepare(start.Row!.mMaxLegionNum, LegionsOf(chapter + 1));
        foreach (var legion in legions) LegionManager.Instance.AddUseLegion(legion.mId, chapter, level);
        var army = legions.SelectMany(static legion => legion.Armies).Where(static army => army.IsWhole).ToArray();
        var troops = army.Select(static army => SpecialTroopManager.Instance.getTroopData(army.mSpecialTroopId)!.getLevel() + 1).DefaultIfEmpty().Average();
        var generals = army.Select(static army => GeneralManager.Instance.getGeneralById(army.mGeneralId)!.Level).DefaultIfEmpty().Average();
        var result = AutoBattle.Play(game.World, start.With(legions));
        if (!result.IsDecided) game.World.Find<BoardLogic>()!.GameOver(false);
        PlayerData.saveToFile();
        var stars = game.World.Find<BoardLogic>()?.Result?.Stars ?? 0;
        if (result.IsWon)
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{start.Row.mPrefab,-11} {tries,6} {result.Rounds,7} {result.Losses,9} {stars,6} {PlayerData.Money,7} {PlayerData.Medal,6} {legions.Count,8} {troops,14:0.0} {generals,16:0.0}"));
        return result.IsWon;
    }
}
