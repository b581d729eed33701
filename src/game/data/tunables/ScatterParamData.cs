namespace vorn.Common;

/// <summary>A number by which the rules are tuned. Whole ones are written without a fraction.</summary>
public sealed class ScatterParamData
{
    [Outside] public ScatterParamType mParamType { get; init; }
    public float mParamValue { get; init; }
}
