using System.Diagnostics;
using System.Globalization;

/// <summary>
/// Measures a battle from the introduction of its level to the way home: how quickly it opens and answers, how long the computer thinks, and what stays in
/// memory afterwards.
/// </summary>
static class BattleMeasure
{
    const int Units = 100, Columns = 40, Rows = 30;
    const string Level = "Level_105";
    const double FrameSeconds = 1 / 60.0;

    static readonly int[] troops = [1001, 1501, 2001, 3001];

    public static IEnumerable<string> Take(World world, WindowlessPicture picture)
    {
        yield return Enter(world, picture);
        yield return UnitChosen(world);
        yield return TileChanged(world, picture);
        yield return QuietFrame(world);
        yield return $"{Idle(world, picture, 3)} in a battle that waits";
        Leave(world);
        yield return Watched(world, picture);
        Leave(world);
        var before = world.Count();
        yield return Invariant($"battle fought out in {AutoBattle.Play(world, "Level_101").Time.TotalSeconds:0.0} s");
        Leave(world);
        foreach (var led in (bool[])[false, true])
        {
            yield return RoundOfMany(world, led);
            Leave(world);
        }
        var after = world.Count();
        var (objects, tasks, tweens) = (after.Objects - before.Objects, after.Tasks - before.Tasks, after.Tweens - before.Tweens);
        var (listeners, pictures) = (after.Listeners - before.Listeners, after.Pictures - before.Pictures);
        yield return $"left behind {objects} objects, {tasks} tasks, {tweens} tweens, {listeners} listeners, {pictures} MB of pictures";
    }

    /// <summary>How much of one processor core the game needs while the player does nothing. As in the window, unchanged parts of the picture are not drawn again.</summary>
    public static string Idle(World world, WindowlessPicture picture, double seconds)
    {
        var begun = Environment.CpuUsage.TotalTime;
        Play(world, picture, Stopwatch.StartNew(), clock => clock.Elapsed.TotalSeconds >= seconds);
        return Invariant($"{(Environment.CpuUsage.TotalTime - begun).TotalSeconds / seconds * 100:0} % of a core");
    }

    static string Enter(World world, WindowlessPicture picture)
    {
        Battles.Enter(BattleStart.Of(game_ChapterState.game_ChapterOne, 0) with { Teaches = false });
        var (work, longest) = Play(world, picture, Stopwatch.StartNew(), _ =>
        {
            // Press "start" as soon as the loading screen offers it.
            world.Find<Loading>()?.Object.Get<Button>("Canvas/start").DoClick();
            return world.Scene == Battles.Scene && world.Find<Loading>() == null;
        });
        return Invariant($"battle entered with {work:0} ms of work, longest frame {longest:0} ms");
    }

    static string UnitChosen(World world)
    {
        var board = world.Find<BoardLogic>()!;
        while (board.mCurrentState != gameState.gameState_runing) world.Frame((float)FrameSeconds);
        var begun = Stopwatch.GetTimestamp();
        board.selectPlayerUnControlPiecebyIndex(1);
        var length = Stopwatch.GetElapsedTime(begun);
        board.clearSelected();
        return Invariant($"unit chosen {length.TotalMilliseconds:0.0} ms");
    }

    /// <summary>
    /// Measures the frame after a building was built or destroyed. A worker paints the ground around it anew meanwhile and takes its share of the processor, so
    /// a single frame says little.
    /// </summary>
    static string TileChanged(World world, WindowlessPicture picture)
    {
        const int count = 15;
        const double repainted = 0.2;
        var ground = world.Find<GroundView>()!;
        var lengths = new List<double>();
        for (var i = 0; i < count; i++)
        {
            Play(world, picture, Stopwatch.StartNew(), static clock => clock.Elapsed.TotalSeconds >= repainted);
            var begun = Stopwatch.GetTimestamp();
            ground.SetTile(4, 4, (int)pieces_type.pieces_type_forest, built: i % 2 == 0);
            picture.Draw();
            lengths.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
        }
        return Invariant($"tile changed {lengths.Order().ElementAt(count / 2):0} ms");
    }

    /// <summary>Measures a battle in which the computer plays both sides. The first frame, which shows the board for the first time, is measured by itself.</summary>
    static string Watched(World world, WindowlessPicture picture)
    {
        const double seconds = 10;
        Battles.Open(world, BattleStart.On("Level_101") with { PlaysForUser = true });
        var first = Play(world, picture, Stopwatch.StartNew(), _ => world.Find<BoardLogic>() != null).Longest;
        var longest = Play(world, picture, Stopwatch.StartNew(), clock => clock.Elapsed.TotalSeconds >= seconds).Longest;
        return Invariant($"watched battle: opened in {first:0} ms, longest frame then {longest:0} ms");
    }

    static string QuietFrame(World world)
    {
        const int count = 200;
        for (var i = 0; i < count; i++) world.Frame((float)FrameSeconds);
        var garbage = GC.GetAllocatedBytesForCurrentThread();
        var begun = Stopwatch.GetTimestamp();
        for (var i = 0; i < count; i++) world.Frame((float)FrameSeconds);
        return Invariant($"quiet frame {Stopwatch.GetElapsedTime(begun).TotalMicroseconds / count:0} µs, {(GC.GetAllocatedBytesForCurrentThread() - garbage) / 1024.0 / count:0.0} KB");
    }

    /// <summary>Runs the game at the pace of the window, because worker threads and tweens need their time.</summary>
    /// <returns>Work: the time of all frames together without drawing. Longest: the time of the longest frame with drawing. Both in milliseconds.</returns>
    internal static (double Work, double Longest) Play(World world, WindowlessPicture picture, Stopwatch clock, Func<Stopwatch, bool> isOver)
    {
        var (work, longest) = (0.0, 0.0);
        for (var next = FrameSeconds; !isOver(clock); next += FrameSeconds)
        {
            var begun = clock.Elapsed;
            world.Frame((float)FrameSeconds);
            work += (clock.Elapsed - begun).TotalMilliseconds;
            picture.DrawNews();
            longest = Math.Max(longest, (clock.Elapsed - begun).TotalMilliseconds);
            if (next - clock.Elapsed.TotalSeconds is > 0 and var rest) Thread.Sleep(TimeSpan.FromSeconds(rest));
        }
        return (work, longest);
    }

    /// <summary>Measures the rounds of a battle between two large armies. The computer plays both sides.</summary>
    /// <param name="led">Gives each unit a general, so that all skills and auras are at work.</param>
    internal static string RoundOfMany(World world, bool led)
    {
        var saved = Array.Empty<byte>();
        AutoBattle.Play(world, Level, board =>
        {
            if (board.RoundCount == 2) saved = Enlarge(world, board.mBoardData.ToBytes());
        });
        Leave(world);
        // The battle that has just ended still deletes its saved file on a worker thread. The new file is written after that.
        var isWritten = false;
        world.Files.Run(() => File.WriteAllBytes(Global.mWritePath + Level + ".assets", saved), () => isWritten = true);
        while (!isWritten) world.Frame(0);

        var (units, begun, rounds) = (0, 0L, new List<double>());
        AutoBattle.Play(world, BattleStart.On(Level) with { GoesOn = true, IsOnAnyGround = true }, board =>
        {
            if (units == 0)
            {
                LineUp(board);
                if (led) LeadAll();
            }
            else rounds.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
            units = Math.Max(units, PieceManager.mInstance!.getPiecesWithoutBuild().Count);
            begun = Stopwatch.GetTimestamp();
        });
        return Invariant($"round of {units} units on {Columns} x {Rows} tiles{(led ? ", each with a general," : "")} {rounds.Order().ElementAt(rounds.Count / 2):0}/{rounds.Max():0} ms");
    }

    /// <summary>Gives each unit a general. Some generals lead several units, because there may be more units than generals.</summary>
    internal static void LeadAll()
    {
        var generals = GameConfigData.mGeneralDatas.Keys.Order().ToArray();
        foreach (var unit in PieceManager.mInstance!.getPiecesWithoutBuild())
            if (unit.GeneralIdx < 0) unit.addGeneral(generals[unit.m_guid * 7 % generals.Length]);
    }

    /// <summary>Puts a saved battle into the corner of a large plain, so that there is room for more units.</summary>
    static byte[] Enlarge(World world, byte[] battle)
    {
        var scratch = world.New("scratch");
        var record = BoardData.Read(battle, scratch);
        (record.m_tileNum_W, record.m_tileNum_H) = (Columns, Rows);
        for (var row = 0; row < Rows; row++)
            for (var column = 0; column < Columns - row % 2; column++)
                if (record.mTiles.TryAdd(BoardTile.IdOf(row, column), new() { mIdx = BoardTile.IdOf(row, column) }))
                    record.mTiles[BoardTile.IdOf(row, column)].addPieceData(new() { mPiecesIdx = (int)pieces_type.piece_type_land, m_guid = -1 });
        var bytes = record.ToSavedBattle();
        scratch.Destroy();
        return bytes;
    }

    static void LineUp(BoardLogic board)
    {
        var sides = board.mBoardData.mCampData.SelectMany(static side => side.m_controllers).ToArray();
        var missing = Units - PieceManager.mInstance!.getPiecesWithoutBuild().Count;
        for (var i = 0; i < missing; i++)
        {
            var side = sides[i % sides.Length];
            // Each side gets two columns of units, four tiles apart, below the units of the original battle.
            var tile = board.mDicBoard[BoardTile.IdOf(Rows - 1 - i / 4 % 25, 16 + i % 2 * 5 + i / 2 % 2)];
            if (tile.getTopPieces() == null) board.BuildPieces(troops[i / 2 % troops.Length], side.m_countryId, side.m_id, tile, -1);
        }
    }

    static void Leave(World world)
    {
        Battles.Leave();
        for (var i = 0; i < 120; i++) world.Frame((float)FrameSeconds);
    }

    static string Invariant(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
