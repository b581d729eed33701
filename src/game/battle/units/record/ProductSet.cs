/// <summary>The plan by which a building recruits for one player.</summary>
[Record]
public sealed class ProductSet
{
    public int mPlayerId;
    public int mProductId;
}
