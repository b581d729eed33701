namespace vorn.Common;

/// <summary>What a science gives to the player.</summary>
public enum ScienceType
{
    type_none = -1,
    type_piece = 0,
    type_base = 1,
    type_upate_level = 2,
    type_reform = 3,
    type_max = 4,
}
