namespace Game.Tests;

static class Listening
{
    /// <summary>Runs until something holds; whoever has something to say meanwhile is cut short.</summary>
    public static void ListenUntil(this Headless game, Func<bool> condition, float limit = 60) => game.RunUntil(() =>
    {
        if (UIManager.getCurActiveDialog() is CinemaView view) view.keySkip();
        return condition();
    }, limit);
}
