using System.Diagnostics;
using System.Globalization;

/// <summary>How quickly a real battle answers: when it opens, when the player chooses a unit, when the computer has the turn, and while nothing happens.</summary>
static class BattleMeasure
{
    const string Level = "Level_306";
    const int QuietFrames = 200;

    public static IEnumerable<string> Run(World world)
    {
        yield return Time("battle made", () =>
        {
            Battles.Open(world, Level);
            world.Frame(1 / 60f);
        });
        while (world.Find<BoardLogic>() is not { mCurrentState: gameState.gameState_runing }) world.Frame(1 / 60f);
        var board = world.Find<BoardLogic>()!;
        for (var i = 0; i < QuietFrames; i++) world.Frame(1 / 60f);

        yield return Time("unit chosen", () => board.selectPlayerUnControlPiecebyIndex(1));
        board.clearSelected();
        for (var i = 0; i < QuietFrames; i++) world.Frame(1 / 60f);

        var garbage = GC.GetAllocatedBytesForCurrentThread();
        var begun = Stopwatch.GetTimestamp();
        for (var i = 0; i < QuietFrames; i++) world.Frame(1 / 60f);
        yield return Text($"quiet frame {Stopwatch.GetElapsedTime(begun).TotalMilliseconds / QuietFrames:0.00} ms, {(GC.GetAllocatedBytesForCurrentThread() - garbage) / 1024.0 / QuietFrames:0.0} KB");

        Battles.SkipsEffects = true;
        yield return Time("computer's turn", () =>
        {
            board.setNextPlayerTurn();
            while (board.isAiContral) world.Frame(1 / 60f);
        });
        Battles.Leave();
        world.Frame(1 / 60f);
    }

    static string Time(string name, Action action)
    {
        var begun = Stopwatch.GetTimestamp();
        action();
        return Text($"{name} {Stopwatch.GetElapsedTime(begun).TotalMilliseconds:0.0} ms");
    }

    static string Text(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
