namespace Bake.Tests;

/// <summary>Runs steps of the build over content that a test writes itself. Their reports are kept as text.</summary>
sealed class TestKitchen : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("bake").FullName;
    readonly StringWriter report = new();

    public string Content => Path.Combine(folder, "content");
    public string Resources => Path.Combine(folder, "resources");
    public string Report => report.ToString();

    public TestKitchen With(string file, string text)
    {
        var path = Path.Combine(Content, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return this;
    }

    public Kitchen Open() => new(Content, Resources, report);

    public bool Bake(params Step[] steps) => Open().Bake(steps);

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
