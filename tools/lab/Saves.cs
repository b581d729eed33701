using System.Diagnostics;

namespace Lab;

/// <summary>Kills a game that saves without a pause, again and again, and checks that the player has lost nothing.</summary>
static class Saves
{
    /// <summary>The start argument that turns this program into a game that only saves.</summary>
    public const string Word = "saver";

    public static int Run(int times)
    {
        var (lost, done) = (0, 0);
        Parallel.For(0, Math.Clamp(Environment.ProcessorCount / 4, 1, times), _ =>
        {
            var folder = Directory.CreateTempSubdirectory("vorn-saves-").FullName;
            var dice = new Random();
            while (Interlocked.Increment(ref done) <= times)
                if (Kill(folder, dice.Next(1, 400)) is { } fault)
                {
                    Interlocked.Increment(ref lost);
                    Console.WriteLine(fault);
                }
            Directory.Delete(folder, recursive: true);
        });
        Console.WriteLine($"{times} games were killed while they saved; {lost} of them lost something.");
        return lost == 0 ? 0 : 1;
    }

    /// <returns>What the player has lost; <c>null</c> if nothing is wrong.</returns>
    static string? Kill(string folder, int saves)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardInput = true, RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(Saves).Assembly.Location);
        start.ArgumentList.Add(Word);
        start.ArgumentList.Add(folder);
        using var game = Process.Start(start)!;
        // The first line tells what the game has found in its save. Each further line names a save that must not get lost any more.
        var found = game.StandardOutput.ReadLine();
        var promised = found;
        for (var i = 0; i < saves && game.StandardOutput.ReadLine() is { } line; i++) promised = line;
        game.Kill();
        game.WaitForExit();
        var expected = File.Exists(Promise(folder)) ? int.Parse(File.ReadAllText(Promise(folder))) : 0;
        if (promised != null) File.WriteAllText(Promise(folder), promised);
        return found == null ? "the game did not start"
            : int.Parse(found) < expected ? $"{expected} had been promised, {found} were found"
            : Directory.GetFiles(folder, "*.broken*").Length > 0 ? "a file was damaged" : null;
    }

    static string Promise(string folder) => folder + "/promised";

    public static void Serve(string folder)
    {
        // The saving game ends together with the program that started it.
        Task.Run(() =>
        {
            Console.In.ReadToEnd();
            Environment.Exit(0);
        });
        using var world = new World(new WorldSettings { Folders = new Folders(Folders.OfThisMachine().Resources, folder) });
        GameLoader.initData();
        Console.WriteLine(PlayerData.Money);
        while (true)
        {
            var money = ++PlayerData.Money;
            PlayerData.saveToFile(() => Console.WriteLine(money));
            if (money % 4 == 0) Thread.Sleep(1);
        }
    }
}
