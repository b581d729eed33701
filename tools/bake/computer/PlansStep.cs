using System.Xml;
using System.Xml.Linq;
using vorn.ai;

namespace Bake;

/// <summary>The computer's plans, from the readable tree of questions to the steps that the game walks through.</summary>
sealed class PlansStep() : Step("computer-plans")
{
    const string File = "computer/plans.xml";

    public override IEnumerable<string> Sources => [File];

    public override void Make(Kitchen kitchen)
    {
        var plans = new List<AI>();
        try
        {
            foreach (var element in XElement.Load(Path.Combine(kitchen.Content, File), LoadOptions.SetLineInfo).Elements("plan"))
            {
                var plan = new PlanBuilder(element).Build();
                if (plans.Exists(known => known.mName == plan.mName)) throw new PlanException(element, $"there are two plans \"{plan.mName}\"");
                plans.Add(plan);
            }
        }
        catch (XmlException fault)
        {
            kitchen.Fault(File, fault.LineNumber, fault.Message);
        }
        catch (PlanException fault)
        {
            kitchen.Fault(File, fault.Line, fault.Message);
        }
        kitchen.Write("StreamingAssets/" + AIManager.FileName, AIManager.Write(plans));
    }
}

sealed class PlanException(XObject at, string reason) : Exception(reason)
{
    public int Line => ((IXmlLineInfo)at).LineNumber;
}
