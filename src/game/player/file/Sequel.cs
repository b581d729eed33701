/// <summary>Something beside the player's file that has to happen as soon as an image of it is stored: a saved battle is over, or one comes back.</summary>
/// <param name="Name">A file or folder beside the player's.</param>
/// <param name="Becomes">The name that it gets, in place of what has it; none when it goes.</param>
public readonly record struct Sequel(string Name, string? Becomes = null)
{
    /// <summary>No file name has it.</summary>
    const char Separator = '|';

    /// <summary>What is not there any more afterwards, or is another.</summary>
    public string Target => Becomes ?? Name;

    /// <param name="paths">Saved battles whose end the image holds.</param>
    public static Sequel[] End(IEnumerable<string> paths) => [.. paths.Select(static path => new Sequel(Path.GetFileName(path)))];

    public static Sequel Read(string line) => line.Split(Separator) is [var name, var becomes] ? new(Path.GetFileName(name), Path.GetFileName(becomes)) : new(Path.GetFileName(line));

    public override string ToString() => Becomes == null ? Name : Name + Separator + Becomes;

    /// <summary>Does it, or the rest of it, however often it was begun before.</summary>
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
