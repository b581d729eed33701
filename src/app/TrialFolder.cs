namespace App;

/// <summary>
/// A temporary folder for battles that only the computer plays, or that only a picture shows. They save themselves like any other battle,
/// and must not touch the player's own saves.
/// </summary>
sealed class TrialFolder : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vorn-trial-");

    public string Path => folder.FullName;

    public void Dispose() => folder.Delete(recursive: true);
}
