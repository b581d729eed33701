namespace vorn.Common;

public static partial class GameXmlLoader
{
    public static void ParserScatterParamConfig(Table<int, ScatterParamData> parameters) =>
        Fill(parameters, "scatterParam", "scatterParam", "param", "id", (row, id) => new()
        {
            mParamType = (ScatterParamType)id,
            mParamValue = row.Float("value"),
        });
}
