namespace Game.Tests.Tutorial;

[Collection(Worlds.Name)]
public sealed class RuleBookTests
{
    /// <summary>Every number is found in the tables, every picture is there, and an entry fits on its page.</summary>
    [Theory]
    [InlineData(SystemLanguage.English), InlineData(SystemLanguage.German), InlineData(SystemLanguage.Spanish), InlineData(SystemLanguage.Japanese), InlineData(SystemLanguage.French), InlineData(SystemLanguage.Italian), InlineData(SystemLanguage.ChineseSimplified), InlineData(SystemLanguage.ChineseTraditional)]
    public void Who_reads_it_through_finds_no_gap(SystemLanguage language)
    {
        using var game = new Headless();
        GameLoader.languageOfThisRun = language;
        Entrance.Open(game.World, new StartWish(View: nameof(View_Id.ui_help)));
        game.RunUntil(static () => UIManager.getCurActiveDialog() is ui_help);
        var page = UIManager.getCurActiveDialog()!.Object.Find("Canvas/Panel/root/rightPanel")!;
        var read = new HashSet<string>();
        // Whatever is missing is missing in a small picture, too.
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
}
