/// <summary>Lets the computer play both sides of a level to its end, as fast as it can.</summary>
public static class AutoBattle
{
    /// <summary>The most rounds of such a battle. If no side has won by then, neither will.</summary>
    const int MostRounds = 200;

    /// <summary>The most frames in which nothing changes on the board. After that the battle counts as stuck.</summary>
    const int PatientFrames = 600;

    /// <param name="turnBegins">Called at the beginning of each of the user's turns.</param>
    /// <param name="goesOn">True to continue the saved battle, if there is one.</param>
    /// <exception cref="InvalidOperationException">The battle is stuck in a turn; the message says what it waits for.</exception>
    public static AutoBattleResult Play(World world, string level, Action<BoardLogic>? turnBegins = null, bool goesOn = false) =>
        Play(world, BattleStart.On(level) with { GoesOn = goesOn }, turnBegins);

    /// <inheritdoc cref="Play(World, string, Action{BoardLogic}, bool)"/>
    public static AutoBattleResult Play(World world, BattleStart start, Action<BoardLogic>? turnBegins = null)
    {
        Battles.Open(world, start with { PlaysForUser = true, IsWatched = false });
        var level = start.Board;
        var begun = System.Diagnostics.Stopwatch.GetTimestamp();
        BoardLogic? board = null;
        var (before, quiet, round) = (default((int, int, int)), 0, 0);
        while (board is not { IsDecided: true })
        {
            world.Frame(1 / 60f);
            board ??= world.Find<BoardLogic>();
            if (board == null) continue;
            if (board.RoundCount > round)
            {
                round = board.RoundCount;
                turnBegins?.Invoke(board);
            }
            if (round > MostRounds) break;
            var now = (board.RoundCount, board.CurRoundPlayerId, AILogic.Instance?.CurPiecesAiIdx ?? 0);
            quiet = now == before ? quiet + 1 : 0;
            before = now;
            if (quiet > PatientFrames) throw new InvalidOperationException($"{level} stands still in round {round}: {board.WaitsFor()}");
        }
        var record = board.mBoardData;
        return new(level, board.IsDecided, board.IsWon, round, record.mAllLost, record.mCurKillNum, System.Diagnostics.Stopwatch.GetElapsedTime(begun));
    }
}

/// <param name="IsDecided">True when a side has won; false when the battle was stopped after too many rounds.</param>
/// <param name="IsWon">True when the user's side won.</param>
public sealed record AutoBattleResult(string Level, bool IsDecided, bool IsWon, int Rounds, int Losses, int Kills, TimeSpan Time)
{
    public override string ToString() =>
        $"{Level}: {(!IsDecided ? "nobody wins" : IsWon ? "the user wins" : "the enemy wins")} in round {Rounds}, {Losses} own and {Kills} enemy units lost, {Time.TotalSeconds:0.0} s";
}
