/*
 * Plays battles with random but repeatable input and checks that no error is logged and that the
 * game still goes on afterwards. The test opens a level, then lets Act choose and carry out one
 * deed at a time, runs the game a little and looks into its log. If the battle is still undecided
 * after the last deed, GoOn must reach the next round. One Random made from the seed passes
 * through all of this, so adding or removing a single draw changes the deeds that follow it.
 */
using System.Numerics;

namespace Game.Tests.Battle;

/// <summary>A player who clicks, drags and presses whatever there is, as fast as the game allows.</summary>
[Collection(Worlds.Name)]
public sealed class AnyHandsTests
{
    const int Deeds = 400;

    static readonly Key[] keys = [Key.Escape, Key.Enter, Key.Space, Key.Tab, Key.Left, Key.Right, Key.Up, Key.Down, Key.Backspace, Key.Z, Key.S, Key.D1];

    [Theory]
    [InlineData("Level_101", 1), InlineData("Level_102", 2), InlineData("Level_103", 3), InlineData("Level_105", 4), InlineData("Level_204", 5), InlineData("Level_306", 6)]
    [InlineData("Level_101", 7), InlineData("Level_204", 8), InlineData("Level_306", 9)]
    public void Nothing_they_do_breaks_or_stops_the_game(string level, int seed)
    {
        using var game = new Headless(seed: seed);
        Entrance.Open(game.World, new StartWish(Level: level));
        game.Run(1);
        var chance = new Random(seed);
        var done = new Queue<string>();
        try
        {
            for (var i = 0; i < Deeds; i++)
            {
                // Act finishes before its text is queued. If the deed itself throws, the list ends
                // with the deed before it; if the fault comes up in the run below, the list ends
                // with the deed that led to it.
                done.Enqueue(Act(game, chance));
                if (done.Count > 25) done.Dequeue();
                game.Run(chance.Next(4) == 0 ? 0.6f : 0.05f);
                Assert.Empty(game.World.Log.Errors);
            }
            // Wherever all this has led, the game must still react to input.
            if (game.World.Find<BoardLogic>() is { IsDecided: false } board) GoOn(game, board, chance);
        }
        catch (Exception fault)
        {
            throw new InvalidOperationException($"{level}, seed {seed}, after: {string.Join("; ", done)}", fault);
        }
    }

    /// <summary>Leads into the next round with Enter, Escape and the arrow that turns to "Yes".</summary>
    static void GoOn(Headless game, BoardLogic board, Random chance)
    {
        var round = board.RoundCount;
        // The condition does the work itself: as long as the round is the same, each call presses
        // one key and runs the game a little before it is asked again.
        game.RunUntil(() =>
        {
            if (!board.Alive() || board.IsDecided || board.RoundCount > round) return true;
            // The keys come in random order, because from the page of generals Enter leads into the shop again and again.
            game.Press(chance.Next(6) switch { < 2 => Key.Escape, 2 => Key.Right, _ => Key.Enter });
            game.Run(0.3f);
            return false;
        }, 200);
    }

    static string Act(Headless game, Random chance)
    {
        var size = game.World.Screen.Size;
        Vector2 Any() => new(chance.NextSingle() * size.X, chance.NextSingle() * size.Y);
        var board = game.World.Find<BoardLogic>();
        switch (chance.Next(20))
        {
            // Without a selected unit that has somewhere to go, rolls 0 to 5 fall through to the
            // keys, whose share then grows from 4 in 20 to 10 in 20.
            case < 6 when board?.mCurSelectedTile?.getTopPieces() is { } unit && (unit.moveAblePath.Count > 0 || unit.attackAbleTile.Count > 0):
                var goals = unit.attackAbleTile.Count > 0 && chance.Next(2) == 0 ? unit.attackAbleTile : unit.moveAblePath;
                // A unit may have targets but no path. If the coin then picks the path, the deed
                // becomes a plain click.
                if (goals.Count == 0) goto default;
                var goal = goals[chance.Next(goals.Count)];
                var at = game.World.MainCamera!.ToScreen(goal.Place.Position);
                game.Click(new Vector2(at.X, at.Y));
                if (chance.Next(3) > 0) game.Click(new Vector2(at.X, at.Y));
                return $"unit {unit.m_guid} to {goal.mTile.mIdx}";
            case < 10:
                var key = keys[chance.Next(keys.Length)];
                game.Press(key);
                return key.ToString();
            case < 15:
                // A button without a box has no middle to click, and a hidden or disabled one
                // would waste the deed.
                var buttons = game.World.FindAll<Button>().Where(static button => button.Object.ActiveInScene && button.Interactable && button.Object.Box != null).ToArray();
                if (buttons.Length == 0) goto default;
                var button = buttons[chance.Next(buttons.Length)];
                var box = button.Object.Box!;
                game.Click(game.World.ToScreen(button.Object, new(box.Corner + box.Size / 2, 0)));
                return button.Object.FullPath;
            case 15:
                game.Drag(Any(), Any(), 4);
                return "drag";
            case 16:
                game.Wheel(Any(), chance.Next(2) == 0 ? 1 : -1);
                return "wheel";
            default:
                var point = Any();
                game.Click(point);
                return $"click {point.X:0} {point.Y:0}";
        }
    }
}
