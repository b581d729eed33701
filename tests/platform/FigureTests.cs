/*
 * Checks how a FigurePlayer turns elapsed time into events, clip ends and changes of clip. Most of
 * the tests take a player from Player(), start a clip, call Advance with chosen seconds and
 * compare the shared list heard with the expected words. The last one leaves the advancing to the
 * frames of the world, through a FigureView.
 */
namespace Platform.Tests;

/// <summary>The attack animation of a Roman swordsman. It takes 0.9 s, with events at 36, 46 and 52 percent.</summary>
[Collection(Stage.Name)]
public sealed class FigureTests : IDisposable
{
    readonly Headless game = new("BareScene");
    readonly List<string> heard = [];

    /// <summary>
    /// Happened and Completed write to the same list, so the place of "end" among the events is
    /// checked as well.
    /// </summary>
    FigurePlayer Player()
    {
        var player = new FigurePlayer { Data = game.World.Figures.OfTroop(1001) };
        player.Happened = heard.Add;
        player.Completed = () => heard.Add("end");
        return player;
    }

    /// <summary>
    /// The events fall at 0.324, 0.414 and 0.468 s. A step of 0.4 s therefore reaches only the
    /// first, and 1.35 s is one round plus 0.45 s, which reaches two events of the second round.
    /// </summary>
    [Theory]
    [InlineData(false, 5f, "atk_sfx def_sfx damage end")]
    [InlineData(false, 0.4f, "atk_sfx")]
    [InlineData(true, 0.9f, "atk_sfx def_sfx damage end")]
    [InlineData(true, 1.35f, "atk_sfx def_sfx damage end atk_sfx def_sfx")]
    public void One_step_reports_all_that_falls_into_it_in_order(bool loop, float seconds, string expected)
    {
        var player = Player();
        Assert.True(player.Play("attack3", loop));
        player.Advance(seconds);
        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void Small_steps_report_the_same_as_a_large_one()
    {
        var player = Player();
        player.Play("attack3", loop: true);
        // Two seconds in all: two rounds of 0.9 s and 0.2 s of a third, too short for its first
        // event at 0.324 s.
        for (var i = 0; i < 200; i++) player.Advance(0.01f);
        Assert.Equal("atk_sfx def_sfx damage end atk_sfx def_sfx damage end", string.Join(' ', heard));
    }

    [Fact]
    public void A_listener_may_remove_all_listeners()
    {
        var player = Player();
        // Runs after heard.Add, so def_sfx is still noted. "end" arrives all the same because
        // Completed is a separate callback.
        player.Happened += name => { if (name == "def_sfx") player.Happened = null; };
        player.Play("attack1");
        player.Advance(2);
        Assert.Equal("atk_sfx def_sfx end", string.Join(' ', heard));
    }

    [Fact]
    public void What_a_listener_plays_is_not_disturbed_by_the_old_clip()
    {
        var player = Player();
        player.Happened += name => { if (name == "atk_sfx") player.Play("standby3", loop: true); };
        player.Play("attack3");
        player.Queue("died3");
        // The listener changes the clip in the middle of this step. The rest of the two seconds is
        // not given to the new clip, so Time is exactly 1 after the next step, and the queued
        // died3 does not take over.
        player.Advance(2);
        player.Advance(1);
        Assert.Equal("atk_sfx", string.Join(' ', heard));
        Assert.Equal("standby3", player.Clip);
        Assert.Equal(1, player.Time);
    }

    [Fact]
    public void The_queue_goes_on_with_the_time_that_is_left()
    {
        var player = Player();
        player.Play("attack3");
        player.Queue("standby3", loop: true);
        // The attack uses 0.9 of this second and the queued clip gets the remaining 0.1.
        player.Advance(1);
        Assert.Equal("standby3", player.Clip);
        Assert.Equal(0.1f, player.Time, 0.001f);
    }

    [Fact]
    public void Initialise_starts_over_from_the_starting_clip()
    {
        var player = Player();
        (player.StartingClip, player.StartingLoop) = ("move2", true);
        player.Play("attack3");
        player.Advance(0.4f);
        // Drops the attack at 0.4 s, so its two later events stay out. The "end" comes from the
        // first finished round of move2.
        player.Initialise();
        player.Advance(1);
        Assert.Equal("atk_sfx end", string.Join(' ', heard));
        Assert.Equal("move2", player.Clip);
    }

    [Fact]
    public void A_missing_clip_changes_nothing()
    {
        var player = Player();
        player.Play("move3", loop: true);
        Assert.False(player.Play("swim3"));
        Assert.Equal("move3", player.Clip);
        Assert.Null(player.Data!.TimeOf("swim3", "damage"));
        // 52 percent of 0.9 s is 0.468 s: TimeOf answers in seconds, not as a share of the clip.
        Assert.Equal(0.468f, player.Data.TimeOf("attack3", "damage")!.Value, 0.001f);
    }

    [Fact]
    public void A_figure_on_the_board_plays_unseen_and_stands_still_when_switched_off()
    {
        var unit = game.World.New("unit").Add<FigureView>();
        unit.Place.Position = new(5000, 0, 5000);
        unit.Player.Data = game.World.Figures.OfTroop(1001);
        unit.Player.Happened = heard.Add;
        unit.Player.Play("attack3");
        // Had time run on while the unit was off, the 0.9 s clip would be over after this second
        // and nothing would be heard later. Completed is not set here, so no "end" follows.
        unit.Object.Active = false;
        game.Run(1);
        Assert.Empty(heard);
        unit.Object.Active = true;
        game.Run(1);
        Assert.Equal("atk_sfx def_sfx damage", string.Join(' ', heard));
    }

    public void Dispose() => game.Dispose();
}
