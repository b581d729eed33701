namespace Game.Tests.Tutorial;

[Collection(Worlds.Name)]
public sealed class WordsTests
{
    /// <summary>The greatest height of a text beside the speaker's head, which is five lines. A longer text would cover what it is about.</summary>
    const float Highest = 170;

    /// <summary>Every text of a lesson or guide is short, and has all its numbers filled in.</summary>
    [Theory]
    [InlineData("en"), InlineData("de"), InlineData("fr"), InlineData("it"), InlineData("sp"), InlineData("zh_CN"), InlineData("zh_TW"), InlineData("jp")]
    public void Nobody_talks_too_long(string language)
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(Language: language));
        game.RunUntil(static () => UIManager.GetCurrView() is ui_campSelect);
        var overlay = GuidView.Over(UIManager.GetCurrView()!.getCanvas()!.Object)!;
        var keys = Msg.getAllKeys().Where(static key => key.StartsWith("lesson.", StringComparison.Ordinal) || key.StartsWith("tutorial.", StringComparison.Ordinal));
        foreach (var said in keys.Select(Msg.getMsgByKey).Concat(GameConfigData.mGuideConfig.Values.Select(static step => step.mDescrib)).Select(TextNumbers.Fill))
        {
            overlay.setDescrib(said);
            var height = overlay.Object.Find("txtPanel")!.Box!.Height;
            Assert.True(height <= Highest && !said.Contains('{') && !said.Contains(" ? "), $"{height} high: {said}");
        }
    }
}
