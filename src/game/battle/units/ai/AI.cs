namespace vorn.ai;

/// <summary>A plan by which the computer plays a unit.</summary>
public sealed partial class AI
{
    public string mName = "";
}
