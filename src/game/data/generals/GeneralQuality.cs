namespace vorn.Common;

/// <summary>How good a general is, the best first.</summary>
public enum GeneralQuality
{
    GeneralQuality_Senior = 0,
    GeneralQuality_Intermediate = 1,
    GeneralQuality_Junior = 2,
}
