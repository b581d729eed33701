using vorn.ai;

namespace Bake;

/// <summary>Turns the computer's plans from a readable tree of questions into the steps that the game follows.</summary>
sealed class PlansStep() : Step("computer-plans")
{
    public const string File = "computer/plans.xml";

    public override IEnumerable<string> Sources => [File];

    public override void Make(Kitchen kitchen)
    {
        var plans = kitchen.NeededXml(File).Elements("plan").Select(static plan => new PlanBuilder(plan).Build()).ToList();
        if (plans.GroupBy(static plan => plan.mName).FirstOrDefault(static same => same.Count() > 1) is { } twice) kitchen.Fault(File, 1, $"there are two plans \"{twice.Key}\"");
        else kitchen.Write("StreamingAssets/" + AIManager.FileName, AIManager.Write(plans));
    }
}
