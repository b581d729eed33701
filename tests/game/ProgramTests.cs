/*
 * Starts the built program in a process of its own, with a temporary data folder, and checks its
 * exit code, its error output and the files it leaves. A wrong argument ends with 2, a failure
 * while running with 1, and only the missing window leaves a log.
 */
using System.Diagnostics;

namespace Game.Tests;

/// <summary>The program as players start it, on a machine where no window can be opened.</summary>
public sealed class ProgramTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorn-test-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("", 1, "No window can be opened", true)]
    [InlineData("--backups 127.0.0.1:8655", 1, "Is 127.0.0.1:8655 a server?", false)]
    [InlineData("--size big", 2, "--size needs a size", false)]
    [InlineData("--player full", 2, "lies an army", false)]
    [InlineData("--player full --picture a.png", 2, "lies an army", false)]
    public async Task A_fault_is_told_and_kept_unless_the_player_can_mend_it(string arguments, int code, string told, bool isKept)
    {
        // On other systems a message box would wait until somebody closes it.
        if (!OperatingSystem.IsLinux()) return;
        // Goes two folders up and into App, to the folder with the same name as this one, so the
        // program must have been built in the same configuration.
        var built = new DirectoryInfo(AppContext.BaseDirectory);
        var program = Path.Combine(built.Parent!.Parent!.FullName, "App", built.Name, "vorn.dll");
        var army = Path.Combine(folder, "gamedata.assets");
        File.WriteAllText(army, "an army");
        var start = new ProcessStartInfo("dotnet", [program, "--data", folder, .. arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries)]) { RedirectStandardError = true,
            RedirectStandardOutput = true, RedirectStandardInput = true };
        // Without these variables the child process finds no display, even on a desktop. The
        // environment of the tests stays as it is.
        foreach (var display in (string[])["DISPLAY", "WAYLAND_DISPLAY", "XDG_RUNTIME_DIR"]) start.Environment.Remove(display);
        using var game = Process.Start(start)!;
        // Both streams are read before the wait, because a full pipe would block the program and
        // the wait would never end.
        var (errors, _) = (game.StandardError.ReadToEndAsync(), game.StandardOutput.ReadToEndAsync());
        await game.WaitForExitAsync();

        Assert.Equal(code, game.ExitCode);
        Assert.Contains(told, await errors);
        Assert.Equal("an army", File.ReadAllText(army));
        var logs = Path.Combine(folder, "logs");
        Assert.Equal(isKept, Directory.Exists(logs));
        if (isKept) Assert.Contains("GameWindow", File.ReadAllText(Assert.Single(Directory.GetFiles(logs))));
    }
}
