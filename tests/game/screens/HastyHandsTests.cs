using System.Numerics;
using static Game.Tests.Screens.Campaign;

namespace Game.Tests.Screens;

/// <summary>A player clicks faster than the screens can follow.</summary>
[Collection(Worlds.Name)]
public sealed class HastyHandsTests
{
    const int Players = 25, Deeds = 50;

    static readonly float[] pauses = [0.03f, 0.2f, 0.6f, 1.5f];

    /// <summary>The button that begins the battle has a place of its own, so clicks on "Place all" never reach it, however slow the game is.</summary>
    [Theory]
    [InlineData(0.016f)]
    [InlineData(0.15f)]
    public void They_place_the_army_and_begin_no_battle(float frame)
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(Level: "Level_304", Player: "chapter3"));
        game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);
        game.Run(1);
        game.FrameSeconds = frame;
        var button = game.World.Find<ui_deployTroop>()!.Object.Find("Canvas/Tray/autoBtn")!;
        var at = game.World.ToScreen(button, new(button.Box!.Corner + button.Box.Size / 2, 0));
        for (var click = 0; click < 5; click++) game.Click(at, isHasty: true);
        Assert.NotEmpty(game.World.Find<BoardLogic>()!.Deployment!.Placed);
        game.Run(0.6f);
        game.Click(at, isHasty: true);
        game.Run(0.5f);
        Assert.NotNull(game.World.Find<ui_deployTroop>());
    }

    /// <summary>When the player pauses, everything on the map is in its place again, and the chapters can be turned.</summary>
    [Fact]
    public void They_leave_the_map_in_order()
    {
        for (var seed = 0; seed < Players; seed++)
        {
            using var game = new Headless();
            var map = game.OpenMap(ui_campSelect.openAll);
            var (places, chance) = (Places(map), new Random(seed));
            for (var i = 0; i < Deeds && map.Alive(); i++)
            {
                Act(game, map, chance);
                game.Run(pauses[chance.Next(pauses.Length)]);
            }
            game.Run(3);
            while (map.Alive() && IsBusy(map))
            {
                game.Press(Key.Escape);
                game.Run(3);
            }
            Assert.Empty(game.World.Log.Errors);
            // Some of these players are in a battle by now.
            if (!map.Alive()) continue;
            Assert.Equal((seed, places), (seed, Places(map)));
            var (shown, next) = (Global.originalChapter, Global.originalChapter == One ? game_ChapterState.game_ChapterTwo : Global.originalChapter - 1);
            // From the challenge the key leads back to the chapter.
            var expected = Lies(shown) ? next : shown;
            game.Press(next > shown ? Key.PageDown : Key.PageUp);
            game.Run(2);
            Assert.True(Lies(expected), $"{seed}: {expected}");

            bool Lies(game_ChapterState chapter) => map.Object.GetBelow<MapView>()!.Content!.Name == $"chapter{(int)chapter}";
        }
    }

    static void Act(Headless game, bigMap map, Random chance)
    {
        switch (chance.Next(8))
        {
            case 0 when !IsBusy(map): game.Press(Key.Enter); break;
            case 0 or 1 when IsBusy(map): game.Press(Key.Escape); break;
            case 1 or 2: game.Press(chance.Next(2) == 0 ? Key.PageDown : Key.PageUp); break;
            case 3: game.Drag(new(chance.Next(400, 1200), 400), new(chance.Next(400, 1200), chance.Next(200, 600))); break;
            default:
                var rolls = Rolls(map).Where(static roll => roll.ActiveInScene).ToArray();
                var roll = rolls[chance.Next(rolls.Length)];
                // The click hits whatever lies over the button.
                game.Click(game.World.ToScreen(roll, new(roll.Box!.Corner + roll.Box.Size / 2, 0)));
                break;
        }
    }

    static bool IsBusy(bigMap map) => UIManager.getCurActiveDialog() != null || map.Object.Find("Canvas/bg/mask")!.Active;

    static IEnumerable<SceneObject> Rolls(bigMap map) =>
        map.Object.GetAllBelow<Button>().Select(static button => button.Object).Where(static button => button.Name.StartsWith("img_") || button.Name == "ChallengeMode");

    /// <summary>Sorted, because which chapter has which row depends on the one above the list.</summary>
    static string Places(bigMap map) => string.Join(' ', Rolls(map).Select(static roll => $"{roll.Place.Position}").Order());
}
