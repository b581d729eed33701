namespace vorn.Common;

/// <summary>The rows of gifts for stars: one is free, and two must be paid for.</summary>
public enum WarPassType
{
    free = 0,
    pay_layer1 = 1,
    pay_layer2 = 2,
    max = 3,
}
