namespace vorn.Common;

/// <summary>The countries that own units, generals and levels.</summary>
public enum CountryType
{
    type_none = -1,
    type_neutrality = 0,
    type_Rome = 1,
    type_Samnium = 2,
    type_Epirus = 3,
    type_Carthage = 4,
    type_Sulla = 11,
    type_Marius = 12,
    type_teach = 999,
    type_max = 1000,
}
