using Game.Tests.Screens;

namespace Game.Tests.Tutorial;

[Collection(Worlds.Name)]
public sealed class TipsTests
{
    public static TheoryData<View_Id> Screens => [.. TipsManager.Screens];

    /// <summary>F1 explains the parts of a screen, and all these explanations are visible. A click on an explained button does not press it.</summary>
    [Theory]
    [MemberData(nameof(Screens))]
    public void F1_explains_the_parts_of_a_screen(View_Id id)
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(View: id.ToString(), Player: "new"));
        game.RunUntil(() => UIManager.findViewAndDialogById(id).Count > 0);
        game.Run(2);
        game.Press(Key.F1);
        var told = 0;
        for (; ui_tipsView.IsOpen; told++)
        {
            Assert.True(told < 10);
            game.RunUntil(static () => World.Current.Find<GuidView>() is { TakesClicks: true });
            game.Click(World.Current.Find<GuidView>()!.PointsAt);
            game.Run(0.1f);
        }
        Assert.Equal(TipsManager.getViewItemData(id)!.Count, told);

        // Escape closes the explanations, but not the screen below them, even if it is pressed once too often.
        game.Press(Key.F1);
        game.Press(Key.Escape);
        game.Run(0.7f);
        game.Press(Key.Escape, isHasty: true);
        game.Run(1);
        Assert.True(!ui_tipsView.IsOpen && UIManager.findViewAndDialogById(id).Count == 1);
    }

    /// <summary>While something is explained on the map, the arrows do not move the map, and Page Up turns to no other chapter.</summary>
    [Fact]
    public void The_map_below_hears_no_keys()
    {
        using var game = new Headless();
        var map = game.OpenMap(ui_campSelect.openAll);
        game.Run(2);
        var (content, chapter) = (map.Object.GetBelow<MapView>()!.Content!, Global.m_curSelectChapter);
        foreach (var isExplained in new[] { true, false })
        {
            if (isExplained) game.Press(Key.F1);
            var place = content.Place.LocalPosition;
            game.Press(Key.Left);
            game.Press(Key.Up);
            Assert.Equal(isExplained, content.Place.LocalPosition == place);
            game.Press(Key.PageUp);
            game.Run(2);
            Assert.Equal(isExplained, Global.m_curSelectChapter == chapter);
            if (isExplained) game.Press(Key.Escape);
            game.Run(0.5f);
        }
    }
}
