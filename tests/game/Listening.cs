namespace Game.Tests;

static class Listening
{
    /// <summary>Runs the game until a condition holds, and skips all dialogues meanwhile.</summary>
    public static void ListenUntil(this Headless game, Func<bool> condition, float limit = 60) => game.RunUntil(() =>
    {
        if (UIManager.getCurActiveDialog() is CinemaView view) view.keySkip();
        return condition();
    }, limit);
}
