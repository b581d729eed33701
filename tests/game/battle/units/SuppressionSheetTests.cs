namespace Game.Tests.Battle;

[Collection(Worlds.Name)]
public sealed class SuppressionSheetTests
{
    /// <summary>A matrix that was written is read back unchanged. A row without all its factors leaves the matrix as it was.</summary>
    [Fact]
    public void TheMatrixGoesOutAndComesBack()
    {
        using var game = new Headless();
        GameLoader.initData();
        var matrix = game.World.New("matrix").Add<SupressData>();
        var before = matrix.m_piecesSupressData!.ToArray();
        matrix.exportSupressData();
        matrix.m_piecesSupressData = null;
        matrix.ImportSupressData();
        Assert.Equal(before, matrix.m_piecesSupressData);

        var sheet = Global.mWritePath + "supressdata.csv";
        var lines = File.ReadAllLines(sheet);
        lines[2] = lines[2][..^3];
        lines[3] = lines[3].Replace(",1,", ",2,", StringComparison.Ordinal);
        File.WriteAllLines(sheet, [lines[0], lines[1], lines[2].TrimEnd(','), .. lines[3..]]);
        matrix.ImportSupressData();
        Assert.Equal(before, matrix.m_piecesSupressData);
        Assert.Equal(3, game.World.Log.Errors.Count());
    }
}
