/// <summary>By which plan a building recruits for one player.</summary>
[Record]
public sealed class ProductSet
{
    public int mPlayerId;
    public int mProductId;
}
