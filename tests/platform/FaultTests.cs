/*
 * Checks that an exception thrown inside a callback is written to the world's log and does not
 * escape while CatchFaults is on. A case hands a failing delegate to one part of the platform,
 * lets frames run and then reads the log. The constructor builds the world and its Recorder with
 * catching off and turns it on before the test body begins.
 */
namespace Platform.Tests;

/// <summary>The game as players have it: a fault in one place is written to the log, and everything else goes on.</summary>
[Collection(Stage.Name)]
public sealed class FaultTests : IDisposable
{
    readonly Headless game = new("BareScene");
    readonly SceneObject thing;
    readonly Recorder worker;

    public FaultTests()
    {
        game.World.CatchFaults = false;
        thing = game.World.New("thing");
        worker = thing.Add<Recorder>();
        game.World.CatchFaults = true;
    }

    public void Dispose() => game.Dispose();

    static void Fail() => throw new InvalidOperationException("broken");

    static bool FailToAnswer() => throw new InvalidOperationException("broken");

    public static TheoryData<string> Places => ["click", "task", "condition", "tween", "result", "scene"];

    [Theory, MemberData(nameof(Places))]
    public void A_fault_is_logged_once_and_the_game_goes_on(string place)
    {
        switch (place)
        {
            case "click":
                var button = game.World.Create(Stage.Template("<object><InputSwitch/><Canvas/><object name=\"b\"><Image/><Button/></object></object>")).Get<Button>("b");
                game.Frame();
                button.Click.Add(Fail);
                game.Click(button);
                break;
            case "task": worker.After(0, Fail); break;
            case "condition": worker.Run(Waits()); break;
            case "tween": thing.Tween(0).Then(Fail); break;
            case "result": game.World.OnMainThread(Fail); break;
            case "scene":
                game.World.SceneLoaded += _ => Fail();
                game.World.LoadScene("BareScene");
                break;
        }
        game.Run(0.2f);
        // Single fails on two entries as well as on none, so a fault that comes again in a later
        // frame is noticed too.
        Assert.Contains("broken", Assert.Single(game.World.Log.Errors), StringComparison.Ordinal);

        // Here the question asked by the wait throws, not the body of the routine.
        static IEnumerator<Wait> Waits() { yield return Wait.Until(FailToAnswer); }
    }

    [Fact]
    public void Who_listens_to_exceptions_hears_those_of_other_threads_on_the_main_one_and_none_of_his_own()
    {
        var log = game.World.Log;
        var heard = new List<(string, int)>();
        // The listener logs an error and throws. If either came back to it, heard would hold more
        // than one entry.
        log.ExceptionLogged += (text, _) =>
        {
            heard.Add((text, Environment.CurrentManagedThreadId));
            log.Error("raised by the listener", new InvalidOperationException());
            Fail();
        };
        var other = new Thread(() => log.Error("from afar", new InvalidOperationException()));
        other.Start();
        // After Join the error is surely logged, so the empty list shows that the listener waits
        // for a frame.
        other.Join();
        Assert.Empty(heard);
        game.Run(0.1f);
        Assert.Equal([("from afar", Environment.CurrentManagedThreadId)], heard);
    }
}
