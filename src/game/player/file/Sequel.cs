/// <summary>A step that must follow as soon as an image of the player's file is stored: a saved battle is deleted, or an older one returns.</summary>
/// <param name="Name">The name of a file or folder beside the player's file.</param>
/// <param name="Becomes">The new name of that file or folder, which replaces what has this name now. Null when it is deleted.</param>
public readonly record struct Sequel(string Name, string? Becomes = null)
{
    /// <summary>Stands between the two names. File names never contain it.</summary>
    const char Separator = '|';

    /// <summary>The name of the file that is deleted or replaced by this step.</summary>
    public string Target => Becomes ?? Name;

    /// <param name="paths">The saved battles that have ended in this image.</param>
    public static Sequel[] End(IEnumerable<string> paths) => [.. paths.Select(static path => new Sequel(Path.GetFileName(path)))];

    public static Sequel Read(string line) => line.Split(Separator) is [var name, var becomes] ? new(Path.GetFileName(name), Path.GetFileName(becomes)) : new(Path.GetFileName(line));

    public override string ToString() => Becomes == null ? Name : Name + Separator + Becomes;

    /// <summary>Does the step, or what is left of it if it was begun before.</summary>
    public void Do(string folder)
    {
        var (from, target) = (Path.Combine(folder, Name), Path.Combine(folder, Target));
        if (Becomes != null && !Path.Exists(from)) return;
        HeldFile.Wait(() =>
        {
            if (Directory.Exists(target)) Directory.Delete(target, recursive: true);
            else SafeFile.Delete(target);
        });
        if (Becomes != null) SafeFile.Move(from, target);
    }
}
