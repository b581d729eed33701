namespace vorn.Common;

/// <summary>How good a general is. The best quality comes first.</summary>
public enum GeneralQuality
{
    GeneralQuality_Senior = 0,
    GeneralQuality_Intermediate = 1,
    GeneralQuality_Junior = 2,
}
