using System.Numerics;

namespace Game.Tests.Screens;

/// <summary>Somebody plays a few rounds with pointer and keys. The picture is his: he finds it as he left it, and it never moves by itself while he can act.</summary>
[Collection(Worlds.Name)]
public sealed class PictureTests : IDisposable
{
    const int Rounds = 5;

    readonly Headless game = new();
    readonly Random chance = new(7);

    public void Dispose() => game.Dispose();

    BoardLogic Board => game.World.Find<BoardLogic>()!;

    static Vector3 Picture => MianCamera.Main!.Place.Position;

    [Theory]
    [InlineData("Level_101", false)]
    [InlineData("Level_203", true)]
    [InlineData("Level_602", false)]
    [InlineData("Level_1202", false)]
    public void The_picture_is_the_players(string level, bool skipsOthers)
    {
        Battles.Open(game.World, level);
        PlayerData.mIsAutoSkip = skipsOthers;
        game.UntilYourTurn();
        for (var round = 2; round <= Rounds; round++)
        {
            var found = Picture;
            for (var frame = 0; frame < 120; frame++)
            {
                game.Frame();
                Assert.Equal(found, Picture);
            }
            Act();
            var left = Picture;
            EndTurn();
            game.ListenUntil(() => Board.IsDecided || Board.RoundCount == round && Board.isTouchEnable, 200);
            if (Board.IsDecided) return;
            if (Vector3.Distance(left, Picture) > 0.001f) Assert.False(CouldFightAt(left));
        }
    }

    /// <summary>True when the player would see a unit that can act, and an enemy near it.</summary>
    bool CouldFightAt(Vector3 place)
    {
        var (camera, found, size) = (MianCamera.Main!, Picture, Board.View.TileSize);
        camera.Place.Position = place;
        var able = Enumerable.Range(0, Board.getPlayerUnControlNum()).Select(index => Board.getPlayerUnControlPiece(index)!);
        var could = able.Any(unit => Board.View.FacedBy(unit) is { } enemy && IsWhole(unit) && IsWhole(enemy));
        camera.Place.Position = found;
        return could;

        bool IsWhole(PiecesLogic unit) => camera.ShowsWhole(unit.Place.Position, size, camera.CoveredAbove);
    }

    /// <summary>Chooses the next unit, looks around, and lets the map come to rest.</summary>
    void Act()
    {
        game.Press(Key.Tab);
        game.Run(0.6f);
        game.Press(Key.Escape);
        var from = new Vector2(chance.Next(300, 980), chance.Next(250, 550));
        game.Drag(from, from + new Vector2(chance.Next(-200, 200), chance.Next(-90, 90)), held: 0.5f);
        game.Run(0.6f);
    }

    void EndTurn()
    {
        game.Press(Key.Enter);
        game.Run(0.5f);
        if (UIManager.getCurActiveDialog() is MsgDialog question) game.Click(question.Object.GetAllBelow<Button>().First(static button => button.Name == "btnok"));
    }
}
