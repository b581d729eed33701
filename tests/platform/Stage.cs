using System.Text;

namespace Platform.Tests;

/// <summary>Only one world can be the current one, so tests with a world run one after the other.</summary>
[CollectionDefinition(Name, DisableParallelization = true)]
public sealed class Stage
{
    public const string Name = "worlds";

    static Stage() => ComponentTypes.Add(typeof(Stage).Assembly);

    public static ObjectTemplate Template(string xml, Func<string, ObjectTemplate?>? used = null)
    {
        ComponentTypes.Add(typeof(Stage).Assembly);
        return TemplateReader.Read("Test/template", "template.xml", new MemoryStream(Encoding.UTF8.GetBytes(xml)), used ?? (_ => null));
    }
}

/// <summary>A component that writes down which of its steps ran.</summary>
public sealed class Recorder : Component
{
    public static readonly List<string> Steps = [];
    public string label = "";
    public Recorder? other;
    public List<int> numbers = [];

    protected override void WakeStep() => Steps.Add($"wake {label}");
    protected override void EnableStep() => Steps.Add($"enable {label}");
    protected override void StartStep() => Steps.Add($"start {label}");
    protected override void FrameStep() => Steps.Add($"frame {label}");
    protected override void DestroyStep() => Steps.Add($"destroy {label}");
}
