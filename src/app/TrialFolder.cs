namespace App;

/// <summary>
/// A battle that only the computer plays, or that only a picture shows, saves itself like any other and removes its save when it is over.
/// It does so in a folder of its own, so that the player's battles stay as they are.
/// </summary>
sealed class TrialFolder : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vorn-trial-");

    public string Path => folder.FullName;

    public void Dispose() => folder.Delete(recursive: true);
}
