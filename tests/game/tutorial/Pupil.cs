using System.Numerics;

namespace Game.Tests.Tutorial;

/// <summary>A player who does nothing but press what the game points at.</summary>
sealed class Pupil(Headless game)
{
    /// <summary>All texts that the player was shown, in their order.</summary>
    public readonly List<string> Told = [];

    GuidView? Shown => game.World.Find<GuidView>() is { TakesClicks: true } overlay && overlay.Object.ActiveInScene ? overlay : null;

    /// <summary>Waits until the game points at something, and presses it.</summary>
    /// <param name="seen">Called before each press, for tests that look at the screen.</param>
    /// <returns>True when the game pointed at something within the time.</returns>
    public bool Follow(Action? seen = null, float patience = 20)
    {
        for (var end = game.World.Clock.RealTime + patience; Shown == null && UIManager.getCurActiveDialog() is not ui_teachInstruction;)
        {
            if (game.World.Clock.RealTime > end) return false;
            // Enter goes on with a dialogue, and says yes to a question.
            if (UIManager.getCurActiveDialog() is CinemaView or MsgDialog) game.Press(Key.Enter);
            game.Run(0.1f);
        }
        if (UIManager.getCurActiveDialog() is ui_teachInstruction pages)
        {
            Told.Add("pages");
            while (pages.Alive())
            {
                game.Run(0.3f);
                seen?.Invoke();
                if (pages.Alive()) game.Click(pages.Object.Find("Canvas/Panel/root/btn_next")!);
                game.Run(0.3f);
            }
            return true;
        }
        var overlay = Shown!;
        Told.Add(overlay.Words);
        // He reads before he clicks beside the words.
        game.Run(0.5f + 0.04f * overlay.Words.Length);
        seen?.Invoke();
        if (overlay.Alive()) game.Click(overlay.PointsAt);
        game.Run(0.4f);
        return true;
    }
}
