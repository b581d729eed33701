namespace vorn.Common;

public sealed class CountryConfg
{
    [Outside] public int mId { get; init; }
    public string mName { get; init; } = "";
    public string mFlagTexture { get; init; } = "";

    /// <summary>The side for which the country fights.</summary>
    public int mCamp { get; init; }

    internal static CountryConfg ParserItem(TableRow row)
    {
        var id = row.Int("id");
        return new()
        {
            mId = id,
            mName = row.Text("name"),
            mFlagTexture = row.Text("flagtexture"),
            mCamp = row.Int("previous", whenEmpty: id),
        };
    }
}
