using System.Diagnostics;

namespace Platform;

/// <summary>The project from which the game was built, if it is still there. Developers see changes in "content" without a restart; an installed game has no such project.</summary>
static class Workshop
{
    /// <summary>Turns changed content into resources. Faults in it go to the log, with file and line.</summary>
    public static void Bake(World world)
    {
        var project = Path.GetFullPath(world.Folders.Resources + "../..");
        var bakers = Path.Combine(project, "artifacts", "bin", "Bake");
        if (!Directory.Exists(bakers)) return;
        var baker = Directory.GetFiles(bakers, "bake.dll", SearchOption.AllDirectories).MaxBy(File.GetLastWriteTimeUtc);
        if (baker == null) return;
        using var process = Process.Start(new ProcessStartInfo("dotnet", [baker, Path.Combine(project, "content"), world.Folders.Resources]) { RedirectStandardOutput = true });
        if (process == null) return;
        while (process.StandardOutput.ReadLine() is { } line)
            if (line.Contains(": error ", StringComparison.Ordinal)) world.Log.Error(line);
            else world.Log.Info(line);
        process.WaitForExit();
    }
}
