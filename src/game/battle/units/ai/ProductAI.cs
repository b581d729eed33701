/// <summary>Lets a building recruit. So far it only knows the plans of its record.</summary>
public sealed partial class ProductAI : Component
{
    public ProductSet[]? mProudctSet;

    /// <summary>What the building offers to its owner.</summary>
    public IReadOnlyList<int>? getProductListByPlayerId(int playerId) => null;
}
