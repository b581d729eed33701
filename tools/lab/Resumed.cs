/*
 * Plays each level several times and compares the bytes of the board at the beginning of each
 * turn. The first play, skipped and uninterrupted, is the measure for the others. It also leaves a
 * copy of its data folder for each turn, from which Run continues the battle for one turn. That
 * can only match because Play restarts the dice with the number of the round, whether the battle
 * was continued or not. The plays share static state such as PlayerData and the count of skills,
 * so they run one after the other.
 */
using System.Globalization;

namespace Lab;

/// <summary>
/// Checks that a battle stays the same however it is played: watched or skipped, in one go or continued from its save at each turn. The
/// player has everything that there is, so that skills, auras and generals are at work. Each turn begins with random numbers of its own.
/// </summary>
static class Resumed
{
    /// <summary>
    /// The most frames that a play may take, 36,000. A play that reaches this limit returns the
    /// turns it has, and those missing from a compared play are told as never coming.
    /// </summary>
    const int PatientFrames = 60 * 600;

    /// <returns>0 when every turn came out the same.</returns>
    public static int Run(string[] words)
    {
        var (levels, rounds, takesUp) = (new List<string>(), 12, true);
        // The number after --rounds is consumed by ++i, so it is not taken for a level. Words that
        // are no option count as levels, unchecked.
        for (var i = 0; i < words.Length; i++)
            if (words[i] == "--rounds") rounds = int.Parse(words[++i], CultureInfo.InvariantCulture);
            else if (words[i] == "--whole") takesUp = false;
            else levels.Add(words[i]);
        if (levels.Count == 0) levels = FirstOfChapters();
        var faults = 0;
        foreach (var level in levels)
        {
            var folder = Directory.CreateTempSubdirectory("vorn-resumed-").FullName;
            try
            {
                // Has to come first: it gives the turns that all others are compared with, and
                // fills the folders round2, round3 and so on that the loop below looks for.
                var skipped = Play(level, folder, rounds, isWatched: false);
                Tell("watched", Difference(skipped, Play(level, Fresh(folder, "watched"), rounds, isWatched: true)));
                Tell("watched without the others' moves", Difference(skipped, Play(level, Fresh(folder, "own"), rounds, isWatched: true, skipsOthers: true)));
                // The count of skills is read here, before the battles are taken up, so it covers
                // just the three whole plays.
                var (turn, deeds) = (2, fired);
                var (different, scripted) = (0, 0);
                // With 12 rounds the turns 2 to 12 are recorded and 2 to 11 saved, so turn ends at
                // 12 and 10 are reported. With --whole it stays 2, which gives 0.
                for (; takesUp && Directory.Exists(SaveOf(folder, turn)); turn++)
                    if (skipped.TryGetValue(turn + 1, out var next))
                    {
                        // If the battle was decided in this round, there is no next turn to
                        // compare with, and the save is passed over.
                        foreach (var (save, when) in (ReadOnlySpan<(string, string)>)[(SaveOf(folder, turn), ""), (AfterScripts(folder, turn), " after its scripts")])
                        {
                            if (!Directory.Exists(save)) continue;
                            if (when.Length > 0) scripted++;
                            // Expects a single turn. For the save of round 4, Play starts at 4,
                            // records round 5 and stops there.
                            var difference = Difference(new() { [turn + 1] = next }, Play(level, save, turn + 1, isWatched: false, from: turn));
                            // Tells only the first three differences of a level, while the summary
                            // gives their full number. The first one already makes the exit code
                            // 1.
                            if (difference != null && different++ < 3) Tell($"taken up in round {turn}{when}", difference);
                        }
                    }
                var takenUp = $"{turn - 2} taken up, {scripted} of them also after their scripts, {different} went on otherwise";
                Console.WriteLine($"{level}: {skipped.Count} rounds, {takenUp}; skills took effect {deeds} times");
                fired = 0;
            }
            catch (Exception fault)
            {
                // An exception ends only this level: it counts as a fault, and the next level is
                // still tried.
                Tell("a fault", fault.ToString());
            }
            Directory.Delete(folder, recursive: true);

            void Tell(string how, string? difference)
            {
                if (difference == null) return;
                faults++;
                Console.WriteLine($"{level}, {how}: {difference}");
            }
        }
        return faults == 0 ? 0 : 1;
    }

    static List<string> FirstOfChapters()
    {
        using var game = new Headless();
        return [.. Battles.Names(game.World).Where(static level => level.EndsWith("01", StringComparison.Ordinal))];
    }

    /// <summary>How often skills took effect. Without any, there would have been little to compare.</summary>
    static int fired;

    static string SaveOf(string folder, int turn) => $"{folder}/round{turn}";

    /// <summary>The folder with the second save of a round, which exists only if the round began with scripts.</summary>
    static string AfterScripts(string folder, int turn) => $"{folder}/scripts{turn}";

    /// <summary>
    /// Creates the folder, or returns the one that is there with its files untouched. Continued
    /// battles rely on that, as their "data" folder already holds the copied save.
    /// </summary>
    static string Fresh(string folder, string name) => Directory.CreateDirectory(folder + "/" + name).FullName;

    /// <returns>The saved battle at the beginning of each of the user's turns, by the number of the turn.</returns>
    static Dictionary<int, byte[]> Play(string level, string folder, int rounds, bool isWatched, bool skipsOthers = false, int from = 0)
    {
        var data = Fresh(folder, "data");
        using var game = new Headless(data: data);
        var turns = new Dictionary<int, byte[]>();
        if (from == 0) GameLoader.playerOfThisRun = "full";
        GameLoader.initData();
        // Set for each play, also to false, because the value is static and an earlier play may
        // have turned it on.
        PlayerData.mIsAutoSkip = skipsOthers;
        var start = StartOf(level) with { PlaysForUser = true, IsWatched = isWatched, GoesOn = from > 0 };
        // Brings as many legions as the level allows, or one if the start has no row. A continued
        // battle gets none here, since its army is in the save.
        if (from == 0) start = start.With(LegionManager.Instance.GetCanUseLegion().Take(start.Row?.mMaxLegionNum ?? 1));
        Battles.Open(game.World, start);
        var (counts, opens) = (false, false);
        // The last round seen. It starts at 1 for a new battle, so round 1 itself is never
        // recorded.
        var (round, board) = (Math.Max(from, 1), (BoardLogic?)null);
        for (var frame = 0; frame < PatientFrames && board is not { IsDecided: true }; frame++)
        {
            // Restarts the dice in each frame until the board runs, so the number of frames spent
            // on loading or on a cinema does not shift the first turn's numbers.
            if (board is not { mCurrentState: gameState.gameState_runing } && turns.Count == 0) game.World.Dice.Begin(round);
            game.Frame();
            if (isWatched && UIManager.getCurActiveDialog() is CinemaView view) view.keySkip();
            board ??= game.World.Find<BoardLogic>();
            if (board != null && !counts && SkillManager.Instance is { } engine)
            {
                // Makes sure that the handler is added once; a second one would count each skill
                // twice.
                counts = true;
                engine.Fired += _ => fired++;
                if (from == 0) BattleMeasure.LeadAll();
            }
            if (opens && board is { IsOpening: false })
            {
                opens = false;
                // The round is still the one whose scripts have just ended, as it is only moved on
                // further below.
                if (from == 0 && !isWatched) Copy(data, Fresh(AfterScripts(folder, round), "data"));
            }
            if (board == null || board.RoundCount <= round) continue;
            (round, opens) = (board.RoundCount, board.IsOpening);
            // Taken in the first frame of the new round, before the dice restart and before its
            // opening scripts are over.
            turns[round] = board.mBoardData.ToBytes();
            game.World.Dice.Begin(round);
            // Leaves before the copy, as no later turn would be there to compare a save of the
            // last round with.
            if (round >= rounds) break;
            if (from == 0 && !isWatched) Copy(data, Fresh(SaveOf(folder, round), "data"));
        }
        foreach (var error in game.World.Log.Errors.Take(3)) Console.WriteLine($"{level}: {error}");
        return turns;
    }

    static void Copy(string from, string to)
    {
        // Takes the files of the folder itself, not those in subfolders. File.Copy throws if the
        // target exists, so each folder can be filled only once.
        foreach (var file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }

    /// <summary>
    /// Goes through the rounds in order and returns at the first that differs, or null if none
    /// does. Rounds that only the other play has are not noticed.
    /// </summary>
    static string? Difference(Dictionary<int, byte[]> one, Dictionary<int, byte[]> other)
    {
        foreach (var (round, bytes) in one.OrderBy(static turn => turn.Key))
        {
            if (!other.TryGetValue(round, out var others)) return $"round {round} never comes";
            if (bytes.AsSpan().SequenceEqual(others)) continue;
            using var game = new Headless();
            GameLoader.initData();
            var (first, second) = (Describe(game.World, bytes), Describe(game.World, others));
            // Lines are paired by their position, so one additional unit or buff shifts all that
            // follow, and the later pairs may be mere consequences. Zip ends with the shorter
            // list.
            var differences = first.Zip(second).Where(static pair => pair.First != pair.Second).Take(6).Select(static pair => $"  {pair.First}\n  instead {pair.Second}");
            // The index of the first unequal byte, counted from 0. If one save is the beginning of
            // the other, it is the length of the shorter.
            var place = bytes.AsSpan().CommonPrefixLength(others);
            return string.Create(CultureInfo.InvariantCulture, $"round {round} differs from byte {place} of {bytes.Length}\n") + string.Join('\n', differences);
        }
        return null;
    }

    /// <summary>Every value of every unit in a saved battle, a line for each.</summary>
    static List<string> Describe(World world, byte[] battle)
    {
        var record = BoardData.Read(battle, world.New("scratch"));
        // Public fields of a unit are found by reflection, so a new one appears here by itself.
        // Effects, skills and buffs need lines of their own.
        return
        [
            .. from tile in record.mTiles.Values from unit in tile.mPieces where unit.m_guid >= 0 from field in typeof(PiecesData).GetFields()
               select $"unit {unit.m_guid}, kind {unit.mPiecesIdx} of {unit.mPlayerId}, on {tile.mIdx}: {field.Name} {TextOf(field.GetValue(unit))}",
            .. from tile in record.mTiles.Values from unit in tile.mPieces where unit.m_guid >= 0
               select $"unit {unit.m_guid}: effects {string.Join(' ', unit._buffLogic.buffDic.Keys)}, auras {string.Join(' ', unit._buffLogic.auraBuffDic.Keys)}, "
                   + $"lent skills {string.Join(' ', unit.addSkillDic)}, used {string.Join(' ', unit.curMainSKillDic)}",
            .. from tile in record.mTiles.Values from unit in tile.mPieces from buff in unit._buffLogic.Entries
               select string.Create(CultureInfo.InvariantCulture, $"unit {unit.m_guid}: buff {buff.Id} of skill {buff.skillID}, {buff.BuffStack} times, {buff.Turn} turns"),
            $"last seen: {string.Join(", ", record.mSightings)}",
            $"harms: {string.Join(", ", record.mHarms.Select(static harm => $"{harm.Unit} {harm.Name} {harm.End} {TextOf(harm.Lost)} by {string.Join(' ', harm.Culprits)}"))}",
            $"lost: {string.Join(", ", record.mReport.Values.Select(static lost => $"{lost.Guid} {lost.Name} by {lost.Killer}"))}",
        ];

        // Spells out the items of a collection, whose own text would often be just its type name
        // and hide a difference. A string is a collection of characters too, hence the exception.
        static string TextOf(object? value) => value is System.Collections.IEnumerable list and not string
            ? string.Join(' ', list.Cast<object>()) : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
    }

    /// <summary>How a level begins. Levels of the challenge have their own table, and three effects that the player would choose.</summary>
    static BattleStart StartOf(string level)
    {
        // Reads the game's tables, so Play calls this only after initData. An index below 0 means
        // that the level is not one of the challenge.
        var challenge = GameConfigData.mChallengeLevelDatas[game_ChapterState.game_ChallengeChapter].FindIndex(row => row.mPrefab == level);
        if (challenge < 0) return BattleStart.On(level);
        // The row picks the effects: row 0 takes the first three, row 4 the fifth to seventh. Near
        // the end of the table there may be fewer.
        return BattleStart.OfChallenge(challenge, difficulty: 3) with { Buffs = [.. GameConfigData.mChallengeBuffData.Keys.Skip(challenge).Take(3)] };
    }
}
