namespace vorn.Common;

/// <summary>One of the numbers by which the rules are tuned. Whole numbers are written without a fraction.</summary>
public sealed class ScatterParamData
{
    [Outside] public ScatterParamType mParamType { get; init; }
    public float mParamValue { get; init; }
}
