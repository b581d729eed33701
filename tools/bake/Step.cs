namespace Bake;

/// <summary>A step of the build, which turns one kind of content into what the game reads.</summary>
abstract class Step(string name)
{
    public string Name => name;

    /// <summary>The version of the step's code. Raise it when the step makes something else from the same sources.</summary>
    public virtual int Version => 1;

    /// <summary>Folders and files below the content folder that the result depends on. If nothing there has changed, the step does not run.</summary>
    public abstract IEnumerable<string> Sources { get; }

    /// <summary>Anything else that the result depends on, such as the game's own classes.</summary>
    public virtual string Fingerprint => "";

    /// <summary>Writes the results through <see cref="Kitchen.Write(string, byte[])"/> and reports faults through <see cref="Kitchen.Fault"/>.</summary>
    public abstract void Make(Kitchen kitchen);
}

/// <summary>Copies content that the game reads as people wrote it.</summary>
sealed class CopyStep(string name, string from, string to) : Step(name)
{
    public override IEnumerable<string> Sources => [from];

    public override void Make(Kitchen kitchen)
    {
        var root = Path.Combine(kitchen.Content, from);
        foreach (var file in kitchen.FilesIn(from))
            kitchen.Write(Path.Combine(to, File.Exists(root) ? Path.GetFileName(file) : Path.GetRelativePath(root, file)), File.ReadAllBytes(file));
    }
}
