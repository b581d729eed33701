using System.Numerics;

namespace Game.Tests.Screens;

/// <summary>The first level with its screen, as the player finds it when the battle begins.</summary>
sealed class OpenBattle : IDisposable
{
    public readonly Headless Game = new();

    public OpenBattle()
    {
        Battles.Open(Game.World, "Level_101");
        Game.UntilYourTurn();
        // For half a second no key ends a new turn.
        Game.Run(0.6f);
    }

    public BoardLogic Board => Game.World.Find<BoardLogic>()!;
    public GameUI Screen => Board.mGameUI!;

    /// <summary>The player's soldiers as they are now.</summary>
    public PiecesLogic[] Mine => [.. PieceManager.mInstance!.getPiecesByPlayerId(Board.getUserPlayerId()).Where(static unit => !unit.isBuildPiece())];

    public PiecesLogic Enemy => PieceManager.mInstance!.getEnemy(Board.getUserPlayerId()).First(static unit => !unit.isBuildPiece());

    public bool IsOpen(string panel) => Screen.Object.Get<DropPanel>("Canvas/Panel/" + panel).IsOpen;

    public bool IsPaused => ui_OutGameSetting.IsOpen;

    public void Press(Key key)
    {
        Game.Press(key);
        Game.Run(0.2f);
    }

    public void Click(string control)
    {
        Game.Click(Screen.Object.Find("Canvas/" + control)!);
        Game.Run(0.2f);
    }

    public void Tap(BoardTileLogic tile)
    {
        Game.Click(OnScreen(tile));
        Game.Run(0.2f);
    }

    public Vector2 OnScreen(BoardTileLogic tile)
    {
        var place = Game.World.MainCamera!.ToScreen(tile.Place.Position);
        return new(place.X, place.Y);
    }

    /// <summary>All that the line of words below the board says.</summary>
    public string Words => WordsOn(Screen);

    public static string WordsOn(GameUI screen) => string.Join("\n", screen.Object.Find("Canvas/Panel/boardWords")!.GetAllBelow<Text>()
        .Where(static text => text.Object.ActiveInScene).Select(static text => text.Content));

    public void Dispose() => Game.Dispose();
}
