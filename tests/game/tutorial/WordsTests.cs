namespace Game.Tests.Tutorial;

[Collection(Worlds.Name)]
public sealed class WordsTests
{
    /// <summary>Five lines beside the speaker's head: more would cover what they are about.</summary>
    const float Highest = 170;

    /// <summary>Whatever a lesson or a guide says is short, and every number in it is known.</summary>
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
