using System.Numerics;

namespace Game.Tests.Screens;

/// <summary>The world map as a player uses it.</summary>
[Collection(Worlds.Name)]
public sealed class WorldMapTests
{
    const game_ChapterState One = game_ChapterState.game_ChapterOne;

    [Fact]
    public void It_shows_what_is_open_and_how_it_was_won()
    {
        using var game = new Headless();
        var map = Open(game, () =>
        {
            PlayerData.finishLevel(One, 2);
            PlayerData.updateStarNum(One, 0, 0);
            PlayerData.updateStarNum(One, 0, 2);
        });
        Assert.Equal(["level0", "level1", "level2"], Marks(map).Select(static mark => mark.Name));
        Assert.Equal(2, Marks(map)[0].Find("stars")!.Children.Count(static star => star.Get<Image>()!.Sprite == ConstantData.mUnlockStarImgRes));
        Assert.False(Marks(map)[2].Find("stars")!.Active);
    }

    /// <summary>It opens again where it was left, also in the next run.</summary>
    [Fact]
    public void It_is_dragged_and_zoomed_and_remembers_where_it_lay()
    {
        using var game = new Headless();
        var map = Open(game, static () => { });
        var view = map.Object.GetBelow<MapView>()!;
        var before = view.Middle;
        game.Drag(new(900, 500), new(600, 400));
        game.Run(1);
        Assert.True(view.Middle.X > before.X + 250);
        game.Wheel(new(640, 360), 3);
        Assert.InRange(view.Zoom, 1.2f, 1.5f);
        var (middle, zoom) = (view.Middle, view.Zoom);

        UIManager.loadView(View_Id.ui_campSelect);
        game.Run(0.5f);
        bigMap.showView();
        game.Run(0.5f);
        var again = game.World.Find<MapView>()!;
        Assert.Equal(zoom, again.Zoom, 0.01f);
        Assert.True(Vector2.Distance(middle, again.Middle) < 2);
    }

    static List<SceneObject> Marks(bigMap map) => [.. map.Object.GetAllBelow<LevelMark>().Select(static mark => mark.Object)];

    static bigMap Open(Headless game, Action progress)
    {
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(() => UIManager.GetCurrView() is ui_campSelect);
        progress();
        var map = bigMap.showView()!;
        game.Run(2);
        return map;
    }
}
