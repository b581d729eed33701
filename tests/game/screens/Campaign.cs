namespace Game.Tests.Screens;

/// <summary>Things that tests of the campaign's screens do again and again.</summary>
static class Campaign
{
    public const game_ChapterState One = game_ChapterState.game_ChapterOne;

    /// <summary>Opens the world map for a player, and takes all gifts that wait for him.</summary>
    /// <param name="isGuided">True when the guides for new players may begin by themselves.</param>
    public static bigMap OpenMap(this Headless game, Action? progress = null, bool isGuided = false)
    {
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(() => UIManager.GetCurrView() is ui_campSelect);
        GuideManager.beginsByItself = isGuided;
        progress?.Invoke();
        var map = bigMap.showView()!;
        game.Run(2);
        game.TakeGifts();
        return map;
    }

    public static void TakeGifts(this Headless game)
    {
        for (var dialogs = 0; game.World.Find<ui_itemGet>() != null || game.World.Find<ui_daily>() != null; dialogs++)
        {
            if (dialogs > 20) throw new TimeoutException("What the player is given cannot be put away.\n" + game.World.Describe());
            // On the first map of a day the pay day opens, and must be closed. Coins that fly by themselves need no key.
            if (UIManager.getCurActiveDialog() != null) game.Press(game.World.Find<ui_itemGet>() != null ? Key.Enter : Key.Escape);
            game.Run(0.7f);
        }
        game.Run(1);
    }

    /// <summary>Clicks the visible button with this name.</summary>
    public static void Click(this Headless game, string button, float wait = 1)
    {
        game.Click(game.World.FindAll<Button>().First(shown => shown.Object.Name == button && shown.Object.ActiveInScene));
        game.Run(wait);
    }
}
