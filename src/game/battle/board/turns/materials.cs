namespace vorn.Common;

/// <summary>The materials that the player spends within a battle.</summary>
public enum materials
{
    materials_qian = 0, // funds
    materials_wood = 1,
    materials_steel = 2,
    materials_honor = 3,
}
