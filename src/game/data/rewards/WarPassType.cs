namespace vorn.Common;

/// <summary>The tracks on which gifts for stars lie.</summary>
public enum WarPassType
{
    free = 0,
    pay_layer1 = 1,
    pay_layer2 = 2,
    max = 3,
}
