using System.Numerics;

namespace Game.Tests.Tutorial;

[Collection(Worlds.Name)]
public sealed class WordsTests
{
    /// <summary>The greatest height of a text beside the speaker's head, which is five lines. A longer text would cover what it is about.</summary>
    const float Highest = 170;

    const string Long = "The town opens its gates to whoever stands before them, and to nobody else, as long as the sun is up. At night it is shut.";

    /// <summary>The player still clicks quickly when somebody begins to speak. The first words stay for a moment, and those that follow them for a shorter one.</summary>
    [Fact]
    public void Nobody_is_clicked_away_before_a_word_was_read()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(static () => UIManager.GetCurrView() is ui_campSelect);
        List<double> stood = [];
        for (var line = 0; line < 2; line++)
        {
            var overlay = GuidView.Over(UIManager.GetCurrView()!.getCanvas()!.Object)!;
            overlay.Clicked = overlay.Object.Destroy;
            overlay.blockTouch();
            overlay.setTargetObject(null, null);
            overlay.setDescrib("Listen!");
            var (words, begun) = (overlay.Object.Find("txtPanel")!, game.World.Clock.RealTime);
            Assert.Equal((true, 1), (words.ActiveInScene, words.Place.LocalScale.Y));
            game.RunUntil(() =>
            {
                game.Click(game.World.Screen.Size / 2);
                return !overlay.Alive();
            }, limit: 5);
            stood.Add(game.World.Clock.RealTime - begun);
        }
        Assert.InRange(stood[0], 1, 1.1);
        Assert.InRange(stood[1], 0.2, 0.3);
    }

    /// <summary>
    /// The player goes on giving orders beside the words of a lesson. They stir at each click, and stay until he can have read them. If he taps on at one place, however
    /// quickly, and although a finger never meets the same point twice, he is rid of them after two seconds.
    /// </summary>
    [Theory]
    [InlineData("Halt!", 100, 0.7)]
    [InlineData("待ってください", 100, 1.34)]
    [InlineData(Long, 100, 5.38)]
    [InlineData(Long, 12, 2)]
    [InlineData(Long, 0, 2)]
    public void Orders_wait_until_the_words_can_have_been_read(string said, float apart, double seconds)
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(static () => UIManager.GetCurrView() is ui_campSelect);
        var overlay = GuidView.Over(UIManager.GetCurrView()!.getCanvas()!.Object)!;
        (overlay.Clicked, overlay.ClickedBeside) = (overlay.Object.Destroy, static _ => { });
        overlay.setTargetObject(null, null);
        overlay.setDescrib(said);
        var (words, begun) = (overlay.Object.Find("txtPanel")!, game.World.Clock.RealTime);
        for (var clicks = 0; overlay.Alive() && clicks < 200; clicks++)
        {
            game.Click(new Vector2(20 + clicks % 2 * apart, 20), isHasty: true);
            Assert.True(!overlay.Alive() || words.Place.LocalScale.X > 1);
        }
        Assert.InRange(game.World.Clock.RealTime - begun, seconds, seconds + 0.1);
    }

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
