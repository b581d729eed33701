using System.Diagnostics;

namespace Lab;

/// <summary>
/// Kills or closes games that save, end battles and let armies change places, often while another program uses their files. The next game must find every army and every
/// battle that was safely stored, and no battle that has paid already.
/// </summary>
static class Saves
{
    /// <summary>How many games a player lasts. His armies remember all that they have lived through, so they grow.</summary>
    const int GamesOfPlayer = 12;

    /// <summary>Milliseconds until a game is ended. The longer time is for those in which another program holds a file for seconds.</summary>
    const int Short = 300, Long = 6000;

    public static int Run(int times)
    {
        var (lost, left) = (0, times);
        Parallel.For(0, Math.Clamp(Environment.ProcessorCount / 2, 1, times), _ =>
        {
            while (left > 0)
            {
                var folder = Directory.CreateTempSubdirectory("vorn-saves-").FullName;
                List<StoredArmy> owed = [];
                List<string> faults = [];
                for (var game = 0; game < GamesOfPlayer && faults.Count == 0 && Interlocked.Decrement(ref left) >= 0; game++) faults = Play(folder, owed);
                foreach (var fault in faults) Console.WriteLine(fault);
                if (faults.Count > 0) Interlocked.Increment(ref lost);
                Directory.Delete(folder, recursive: true);
            }
        });
        Console.WriteLine($"{times} games were ended while they saved; {lost} players lost something, or could be paid twice.");
        return lost == 0 ? 0 : 1;
    }

    /// <param name="owed">What the game must find. Replaced by what the next one must find.</param>
    /// <returns>What is wrong with the files that the game before has left.</returns>
    static List<string> Play(string folder, List<StoredArmy> owed)
    {
        var game = Start(folder);
        var (found, faults) = ReadFound(game);
        faults.AddRange(owed.Where(army => !found.Exists(army.IsIn)).Select(static army => army.Battle == 0 ? "an army is lost" : $"round {army.Round} of a battle is lost"));
        faults.AddRange(found.Where(static army => army.IsPaid).Select(static _ => "a battle that has paid can be won again"));
        faults.AddRange(Directory.GetFiles(folder, "*.broken*", SearchOption.AllDirectories).Select(static file => $"{Path.GetFileName(file)} was damaged"));
        owed.Clear();
        owed.AddRange(found);

        using var other = Random.Shared.Next(2) == 0 ? new OtherProgram(folder) : null;
        End(game, owed);
        // The next game can also begin while its files are held. What it finds then is not certain.
        while (other != null && Random.Shared.Next(3) == 0)
        {
            game = Start(folder);
            ReadFound(game);
            End(game, owed);
        }
        return faults;
    }

    static Process Start(string folder)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardInput = true, RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(Saves).Assembly.Location);
        start.ArgumentList.Add(Saver.Word);
        start.ArgumentList.Add(folder);
        return Process.Start(start)!;
    }

    /// <summary>Reads what a game finds at its start: its armies, and reasons why one of them cannot come. An empty line ends them.</summary>
    static (List<StoredArmy> Armies, List<string> Faults) ReadFound(Process game)
    {
        List<StoredArmy> armies = [];
        List<string> faults = [];
        for (string? line; (line = game.StandardOutput.ReadLine()) != "";)
            if (line == null) return (armies, ["the game did not start"]);
            else if (StoredArmy.Read(line) is { } army) armies.Add(army);
            else faults.Add(line);
        return (armies, faults);
    }

    /// <summary>Kills the game after a while, or closes its window.</summary>
    /// <param name="stored">Gets everything that the game has safely stored.</param>
    static void End(Process game, List<StoredArmy> stored)
    {
        Thread.Sleep(Random.Shared.Next(Random.Shared.Next(4) == 0 ? Long : Short));
        if (Random.Shared.Next(3) == 0) game.StandardInput.Close();
        else game.Kill();
        while (game.StandardOutput.ReadLine() is { } line)
            if (StoredArmy.Read(line) is { } army) stored.Add(army);
        game.WaitForExit();
        game.Dispose();
    }
}
