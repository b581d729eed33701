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

    static (Vector3 Place, float Zoom) Picture => (MianCamera.Main!.Place.Position, MianCamera.Main.selfCamera!.FieldOfView);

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
            Act();
            var left = Picture;
            EndTurn();
            // What he moves now is only for looking.
            if (Board.IsComputersTurn) LookAround();
            game.ListenUntil(() => Board.IsDecided || Board.RoundCount == round && Board.isTouchEnable, 200);
            if (Board.IsDecided) return;
            for (var frame = 0; frame < 120; frame++)
            {
                Assert.Equal((0, left.Zoom), (Vector3.Distance(left.Place, Picture.Place), Picture.Zoom));
                game.Frame();
            }
        }
    }

    /// <summary>Chooses the next unit, looks around, and lets the map come to rest.</summary>
    void Act()
    {
        game.Press(Key.Tab);
        game.Run(0.6f);
        game.Press(Key.Escape);
        LookAround();
        game.Run(0.6f);
    }

    void LookAround()
    {
        var from = new Vector2(chance.Next(300, 980), chance.Next(250, 550));
        game.Drag(from, from + new Vector2(chance.Next(-200, 200), chance.Next(-90, 90)), held: 0.1f);
        game.Wheel(from, chance.Next(-2, 3));
    }

    void EndTurn()
    {
        game.Press(Key.Enter);
        game.Run(0.5f);
        if (UIManager.getCurActiveDialog() is MsgDialog question) game.Click(question.Object.GetAllBelow<Button>().First(static button => button.Name == "btnok"));
    }
}
