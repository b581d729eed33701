using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Bake;

/// <summary>
/// Runs those steps of the build whose sources have changed, and removes files that a step no longer writes. What each step wrote is noted
/// in the resource folder's ".baked"; deleting that folder makes all content anew.
/// </summary>
sealed class Kitchen(string content, string resources, TextWriter? report = null)
{
    /// <summary>How many large pieces are made at once. More are faster; the result is the same.</summary>
    public Hands Hands { get; init; } = Hands.OfThisMachine();

    readonly TextWriter report = report ?? Console.Out;
    readonly Lock consoleLock = new();
    readonly AsyncLocal<List<string>?> written = new();
    int faults;

    public string Content => content;
    public string Resources => resources;

    public bool Bake(IReadOnlyCollection<Step> steps)
    {
        Directory.CreateDirectory(Path.Combine(resources, ".baked"));
        Hands.Beside(steps, Run);
        return faults == 0;
    }

    /// <summary>Reports a fault in the form that builds show as an error of that line. The step then runs again in the next build.</summary>
    public void Fault(string file, int line, string reason)
    {
        Interlocked.Increment(ref faults);
        lock (consoleLock) report.WriteLine($"{Path.Combine(content, file)}({line}): error BAKE: {reason}");
    }

    /// <summary>Runs a part of a step. A fault in the content ends only this part: it is reported, and the result is false.</summary>
    public bool Try(Action part)
    {
        try
        {
            part();
            return true;
        }
        catch (ContentFault fault)
        {
            Fault(fault.File, fault.Line, fault.Message);
            return false;
        }
    }

    public IEnumerable<string> FilesIn(string path)
    {
        var full = Path.Combine(content, path);
        if (File.Exists(full)) return [full];
        if (!Directory.Exists(full)) return [];
        return Directory.EnumerateFiles(full, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal);
    }

    /// <summary>Reads the XML of a file; <c>null</c> if it is broken, which has been reported then.</summary>
    public XElement? Xml(string file)
    {
        XElement? root = null;
        Try(() => root = NeededXml(file));
        return root;
    }

    /// <summary>Reads the XML of a file that a step cannot do without. If the file is broken, the step ends.</summary>
    public XElement NeededXml(string file)
    {
        try
        {
            return XElement.Load(Path.Combine(content, file), LoadOptions.SetLineInfo);
        }
        catch (XmlException exception)
        {
            throw new ContentFault(Path.GetRelativePath(content, Path.Combine(content, file)), exception.LineNumber, exception.Message);
        }
    }

    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public void Write(string path, byte[] bytes)
    {
        var full = Path.Combine(resources, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllBytes(full, bytes);
        Remember(path);
    }

    /// <summary>Writes a file that is slow to make, but only if its sources have changed.</summary>
    /// <param name="madeFrom">Everything that the file depends on: the text of its sources, the version of the step.</param>
    /// <param name="make">Makes the file's content. Returns <c>null</c> after it has reported a fault.</param>
    public void Write(string path, string madeFrom, Func<byte[]?> make)
    {
        var memory = Path.Combine(resources, ".baked", "files", path);
        var mark = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(madeFrom)));
        if (File.Exists(memory) && File.ReadAllText(memory) == mark && File.Exists(Path.Combine(resources, path)))
        {
            Remember(path);
            return;
        }
        if (make() is not { } bytes) return;
        Directory.CreateDirectory(Path.GetDirectoryName(memory)!);
        File.Delete(memory); // if the build is stopped between the two files, the next one makes both again
        Write(path, bytes);
        File.WriteAllText(memory, mark);
    }

    void Remember(string path)
    {
        lock (written.Value!) written.Value!.Add(path.Replace('\\', '/'));
    }

    void Run(Step step)
    {
        var memory = Path.Combine(resources, ".baked", step.Name);
        var before = File.Exists(memory) ? File.ReadAllLines(memory) : [];
        var mark = Mark(step);
        if (before.Length > 0 && before[0] == mark && before.Skip(1).All(path => File.Exists(Path.Combine(resources, path)))) return;

        var begun = Stopwatch.GetTimestamp();
        var faultsBefore = faults;
        written.Value = [];
        try
        {
            Try(() => step.Make(this));
        }
        catch (Exception exception)
        {
            Fault(step.Sources.First(), 1, exception.ToString());
        }
        var (now, gone) = (written.Value, before.Skip(1).Except(written.Value).ToArray());
        lock (consoleLock) report.WriteLine($"baked {step.Name}: {now.Count} files in {Stopwatch.GetElapsedTime(begun).TotalSeconds:0.0} s");
        if (faults == faultsBefore)
            foreach (var file in gone) File.Delete(Path.Combine(resources, file));
        else
        {
            // After a fault the old files stay, because a game may be running that uses them.
            mark = "failed";
            now.AddRange(gone);
        }
        File.WriteAllLines(memory, now.Order(StringComparer.Ordinal).Prepend(mark));
    }

    /// <summary>One hash over the names and contents of a step's sources. Dates do not count, so a fresh checkout has the same hash.</summary>
    string Mark(Step step)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes($"{step.Name} {step.Version} {step.Fingerprint}"));
        foreach (var file in step.Sources.SelectMany(FilesIn))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(content, file).Replace('\\', '/')));
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(file)));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
