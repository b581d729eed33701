using Bake.Tables;
using Platform;
using vorn.UI;

namespace Bake;

/// <summary>Checks that each step of a guide points at something that its screen has, and that every guide comes to an end.</summary>
static class GuideCheck
{
    public const string Table = "tables/guides.tsv";

    /// <param name="screens">Gives the template of a screen by the screen's number.</param>
    public static void Run(Kitchen kitchen, Func<int, ObjectTemplate?> screens)
    {
        if (!File.Exists(Path.Combine(kitchen.Content, Table))) return;
        var steps = Sheet.Read(kitchen.Content, Table);
        foreach (var step in steps.Rows)
            if (FaultOf(step, steps, screens) is { } fault) kitchen.Fault(Table, step.Line, fault);
    }

    static string? FaultOf(SheetRow step, Sheet steps, Func<int, ObjectTemplate?> screens)
    {
        if (screens(step.Int("viewId")) is not { } screen) return $"there is no screen {step["viewId"]}";
        var name = step["viewObject"];
        if (name.Contains('/') ? screen.Root.Find(name) == null : ExposedAttribute.Find(screen.Root.Get<BaseUI>()!.GetType(), name) == null)
            return $"the screen {step["viewId"]} has no \"{name}\"; write a path from its root, or a name that its class exposes";
        var seen = new HashSet<string>();
        for (var at = step; at != null; at = steps.Find(at["next"]))
            if (!seen.Add(at["id"])) return $"the guide leads back to step {at["id"]}, and never ends";
        return null;
    }
}
