namespace Game.Tests.Tutorial;

[Collection(Worlds.Name)]
public sealed class RuleBookTests
{
    /// <summary>
    /// All entries of the rule book: every number in them is found in the tables, every picture exists, and each entry fits on its page.
    /// </summary>
    [Theory]
    [InlineData(SystemLanguage.English), InlineData(SystemLanguage.German), InlineData(SystemLanguage.Spanish), InlineData(SystemLanguage.Japanese), InlineData(SystemLanguage.French),
        InlineData(SystemLanguage.Italian), InlineData(SystemLanguage.ChineseSimplified), InlineData(SystemLanguage.ChineseTraditional)]
    public void Who_reads_it_through_finds_no_gap(SystemLanguage language)
    {
        using var game = new Headless();
        GameLoader.languageOfThisRun = language;
        Entrance.Open(game.World, new StartWish(View: nameof(View_Id.ui_help)));
        game.RunUntil(static () => UIManager.getCurActiveDialog() is ui_help);
        var page = UIManager.getCurActiveDialog()!.Object.Find("Canvas/Panel/root/rightPanel")!;
        var read = new HashSet<string>();
        // A small picture is enough to find out that something is missing.
        using var picture = language == SystemLanguage.English ? new WindowlessPicture(game.World, 160, 90) : null;
        while (read.Add(page.GetBelow<Text>()!.Content))
        {
            Assert.DoesNotContain(page.GetAllBelow<Text>(), static text => text.Content.Contains('?') && text.Content.Length < 5 || text.Content.Contains('{'));
            Assert.True(page.Find("Content")!.Box!.Height <= page.Box!.Height, $"{read.Last()} is {page.Find("Content")!.Box!.Height} high, and there is room for {page.Box.Height}");
            picture?.Draw();
            game.Press(Key.Down);
        }
        Assert.Equal(GameConfigData.mHelpData.Count, read.Count);
        Assert.DoesNotContain(game.World.Log.Lines, static line => line.Kind > LogKind.Info);
    }

    /// <summary>
    /// What the rule book says of whole classes of units must be true for all units of these classes in the table. Land troops aboard a
    /// ship count as transports.
    /// </summary>
    [Fact]
    public void What_it_says_of_classes_is_so()
    {
        using var game = new Headless();
        GameLoader.initData();
        int[] foot = [100, 150], horse = [200, 250], throwers = [350], engines = [400, 450], galleys = [500], warships = [500, 550];
        Check([.. foot, .. horse], static row => Can(row, Pfunction.Pfunction_madeLandZoc));
        Check(warships, static row => Can(row, Pfunction.Pfunction_madeNavyZoc));
        Check([.. foot, .. horse, .. throwers, .. warships], static row => Can(row, Pfunction.Pfunction_provideCrossAttackAddition));
        Check([.. foot, .. horse, .. galleys], static row => Can(row, Pfunction.Pfunction_enjoyCrossAttackAddition));
        Check([250, .. engines, .. warships], static row => row.m_populace == 2);
        Check([.. engines, .. warships], static row => row.mRecoverHpCost >= 2, static row => row.mRecoverHpCost == 1 || row.mRankupPieceId < 0);

        static bool Can(PiecesConfig row, Pfunction function) => Global.haveBit((int)function, row.mFunction);

        // Checks that all units of these classes have an ability, and that no others have it.
        static void Check(int[] classes, Func<PiecesConfig, bool> does, Func<PiecesConfig, bool>? mayOthers = null)
        {
            foreach (var row in GameConfigData.mPiecesConfig.Values.Where(static row => (int)row.mType is >= 100 and < 600))
            {
                var isMeant = classes.Contains((int)row.mType) && !IsTransport(row);
                if (isMeant || mayOthers?.Invoke(row) != true) Assert.True(isMeant == does(row), $"{row.mIdx} {row.mName}");
            }
        }

        static bool IsTransport(PiecesConfig row) => GameConfigData.mPiecesConfig.Values.Any(other => other.mShipPieceId.Contains(row.mIdx));
    }
}
