namespace Game.Tests;

static class Listening
{
    /// <summary>Runs the game until a condition holds, and skips all dialogues meanwhile.</summary>
    public static void ListenUntil(this Headless game, Func<bool> condition, float limit = 60) => game.RunUntil(() =>
    {
        if (UIManager.getCurActiveDialog() is CinemaView view) view.keySkip();
        return condition();
    }, limit);

    /// <summary>Runs the game until the player's turn has begun, and skips the dialogues before it.</summary>
    public static void UntilYourTurn(this Headless game) =>
        game.ListenUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing, IsOpening: false, IsComputersTurn: false });
}
