/*
 * Runs the computer's turn frame by frame and counts how long each of three units waits before it
 * becomes the active one. The constructor registers two plans of one step, hands them to the
 * units, sets the task and the turn, and only then starts the computer's control. Until moves the
 * world forward as it counts, so a test has to ask for the units in the order in which they act.
 */
using vorn;
using vorn.ai;
using vorn.Common;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle.Computer;

/// <summary>The order in which the computer's units act while a player watches.</summary>
[Collection(Worlds.Name)]
public sealed class SequencerTests : IDisposable
{
    const float Frame = 0.05f;

    readonly Battlefield field = new(skipEffects: false);
    readonly AILogic computer;
    readonly PiecesLogic first, second, last;

    public SequencerTests()
    {
        AddPlan("wait", ai_action.ai_action_attack_daiji);
        AddPlan("go", ai_action.ai_action_attack);
        (first, second, last) = (Unit(1001, "wait"), Unit(3001, "go"), Unit(5001, "wait"));
        field.Place(Sword, User, 3007);
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearEnemy }];
        computer = field.Board.Object.Add<AILogic>();
        field.Turn(Enemy);
        computer.startControl(Enemy, 0);
    }

    public void Dispose() => field.Dispose();

    static void AddPlan(string name, ai_action action)
    {
        var step = new AiData { mId = 1, m_curaction = action };
        // The indexer replaces a plan of the same name, so the constructor can register its two
        // plans again for each test.
        AIManager.mAI[name] = new() { mName = name, mFirstData = step, mAiDatas = { [1] = step } };
    }

    PiecesLogic Unit(int tile, string plan)
    {
        var unit = field.Place(Sword, Enemy, tile);
        unit.AIName = plan;
        return unit;
    }

    /// <summary>Counts the frames until it is the unit's turn.</summary>
    int Until(PiecesLogic unit)
    {
        // The frame that brings the turn is counted too, so 1 means the very next one. The search
        // gives up after 999 frames, about 50 seconds of game time.
        for (var frames = 1; frames < 1000; frames++)
        {
            field.World.Frame(Frame);
            if (AILogic.getCurrentActivePieces() == unit) return frames;
        }
        throw new InvalidOperationException("its turn never comes");
    }

    [Fact]
    public void Who_only_waits_holds_nobody_up_and_who_moves_is_looked_at()
    {
        // The tuple is evaluated from left to right, so the second count begins where the first
        // has ended.
        Assert.Equal((1, 1), (Until(first), Until(second)));
        while (!computer.CurPiecesAiIsEnding) field.World.Frame(Frame);
        Assert.NotEqual(3001, second.getTileId());
        Assert.InRange(Until(last), 5, 7);
        Assert.True(first.IsMoved && second.IsMoved);
    }

    /// <summary>Other parts of the game can hold up the computer's turn while their own animations play.</summary>
    [Fact]
    public void A_pause_holds_the_turn_until_it_ends()
    {
        Until(first);
        computer.pause = true;
        for (var i = 0; i < 100; i++) field.World.Frame(Frame);
        Assert.Same(first, AILogic.getCurrentActivePieces());
        computer.pause = false;
        Assert.Equal(1, Until(second));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_word_that_never_comes_does_not_end_the_battle(bool paused)
    {
        Until(first);
        (computer.CurPiecesAiIsEnding, computer.pause) = (paused, paused);
        // 20 to 40 seconds are 400 to 800 frames of 0.05 seconds, within what Until can count.
        Assert.InRange(Until(second) * Frame, 20, 40);
        Assert.Single(field.World.Log.Errors);
    }
}
