/*
 * Checks when tasks, tweens and rows of tweens move on, end and call back, by stepping a headless
 * game by hand. The tests start work on an object of the game's world, let time pass with Frame or
 * Run or finish the work directly, and then read the object's position or the list "said", to
 * which callbacks add words. xUnit makes a new instance for each test, so the game and the list
 * start fresh.
 */
namespace Platform.Tests;

[Collection(Stage.Name)]
public sealed class TimeTests : IDisposable
{
    readonly Headless game = new("BareScene") { FrameSeconds = 0.1f };
    readonly List<string> said = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_task_runs_to_its_first_wait_in_the_call_and_waits_at_least_a_frame()
    {
        var worker = game.World.New("worker").Add<Recorder>();
        worker.Run(Work());
        Assert.Equal(["begun"], said);
        game.Frame();
        Assert.Equal(["begun", "next"], said);
        // Two frames of 0.1 s leave the wait of 0.3 s unfinished; the third one completes it.
        game.Run(0.2f);
        Assert.Equal(2, said.Count);
        game.Frame();
        Assert.Equal(["begun", "next", "later"], said);

        IEnumerator<Wait> Work()
        {
            said.Add("begun");
            // Even a wait of zero ends no earlier than the next frame, so "next" is missing until
            // the first Frame.
            yield return Wait.Seconds(0);
            said.Add("next");
            yield return Wait.Seconds(0.3f);
            said.Add("later");
        }
    }

    [Fact]
    public void Tasks_and_tweens_go_on_while_switched_off_and_end_silently_with_their_object()
    {
        var first = game.World.New("first");
        first.Add<Recorder>().After(0.2f, () => said.Add("task"));
        first.Tween(0.2f).LocalX(1).Then(() => said.Add("tween"));
        first.Active = false;
        game.Run(0.3f);
        Assert.Equal(["task", "tween"], said);

        var second = game.World.New("second");
        second.Add<Recorder>().After(0.1f, () => said.Add("never"));
        second.Tween(0.1f).LocalX(1).Then(() => said.Add("never"));
        second.Destroy();
        game.Run(0.5f);
        Assert.Equal(2, said.Count);
    }

    [Fact]
    public void A_tween_reads_its_start_when_the_delay_is_over()
    {
        var box = game.World.New("box");
        box.Tween(0.1f).LocalY(100);
        // The first tween has brought Y to 100 when this delay ends, so adding 50 gives 150. A
        // start read at creation would be 0 and give 50.
        var second = box.Tween(0.1f, Ease.Linear).Delay(0.1f).LocalYBy(50);
        Assert.True(box.IsTweened());
        game.Run(0.2f);
        Assert.Equal(150, box.Place.LocalPosition.Y, 3);
        Assert.False(second.Running);
    }

    [Fact]
    public void A_tween_of_no_length_completes_in_the_tween_step_and_finishing_runs_what_hangs_on_it()
    {
        var box = game.World.New("box");
        box.Tween(0).LocalX(1).Then(() => said.Add("at once"));
        Assert.Empty(said);
        game.Frame();
        Assert.Equal(["at once"], said);

        box.Tween(5).LocalX(9).Then(() => said.Add("finished"));
        // A stopped tween leaves Y at 0 and drops its callback. FinishTweens then affects just the
        // X tween, which jumps to 9 and calls back without a frame.
        box.Tween(5).LocalY(9).Then(() => said.Add("stopped")).Stop();
        box.FinishTweens();
        Assert.Equal(["at once", "finished"], said);
        Assert.Equal(9, box.Place.LocalPosition.X);
        Assert.Equal(0, box.Place.LocalPosition.Y);
    }

    [Fact]
    public void Every_curve_ends_exactly_at_the_goal()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            var box = game.World.New("box");
            box.Tween(0.3f, ease).LocalX(0.1f);
            game.Run(0.4f);
            // Compared without a tolerance, so a curve that ends at 0.9999 instead of 1 fails.
            // After 0.4 s the tween of 0.3 s is over.
            Assert.Equal(0.1f, box.Place.LocalPosition.X);
        }
    }

    [Fact]
    public void A_counted_way_there_and_back_also_finishes_where_it_began_and_a_dead_one_tells_nobody()
    {
        var box = game.World.New("box");
        box.Tween(1).LocalX(5).ThereAndBack(1).Finish();
        Assert.Equal(0, box.Place.LocalPosition.X);

        var tween = box.Tween(1).LocalX(5).Then(() => said.Add("never"));
        var row = new TweenRow(box).Pause(1).OnEnd(() => said.Add("never")).Start();
        box.Destroy();
        tween.Finish();
        row.Finish();
        Assert.Equal((false, false, 0), (tween.Running, row.Running, said.Count));
    }

    [Fact]
    public void Endless_tweens_swing_and_rows_repeat_from_their_start()
    {
        var box = game.World.New("box");
        var swing = box.Tween(0.2f, Ease.Linear).LocalX(10).ThereAndBack();
        game.Run(0.3f);
        // Each way takes 0.2 s, so after 0.3 s the box is halfway back from 10 to 0, at 5.
        Assert.Equal(5, box.Place.LocalPosition.X, 3);
        swing.Stop();

        var rounds = 0;
        // A round is a pause of 0.1 s and a tween of 0.1 s. Repeat(2) means two rounds in all, and
        // OnEnd runs once after the last.
        new TweenRow(box).Pause(0.1f).Then(() => { rounds++; return box.Tween(0.1f).LocalY(1); }).Repeat(2).OnEnd(() => said.Add("end")).Start();
        game.Run(1);
        Assert.Equal(2, rounds);
        Assert.Equal(["end"], said);
    }
}
