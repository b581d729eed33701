using static vorn.Common.Pfunction;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle;

/// <summary>
/// The user's swordsman walks past enemies whom he does not see. His way ends on tile 4004; two of its neighbours are 4005 and 5004.
/// </summary>
[Collection(Worlds.Name)]
public sealed class AmbushTests
{
    /// <summary>How often hidden enemies strike the swordsman on his way.</summary>
    [Theory]
    [InlineData("two lie in wait", 2)]
    [InlineData("one of them is seen", 1)]
    [InlineData("one of them cannot strike", 1)]
    [InlineData("none of them can strike", 0)]
    [InlineData("he expects them", 0)]
    public void HiddenEnemiesFallUponWhoeverEndsBesideThem(string what, int blows)
    {
        using var field = new Battlefield();
        Change(Sword, static row => row with { mFunction = Functions(Pfunction_attack, Pfunction_move, Pfunction_atkLand, Pfunction_Ambush) });
        Change(Archer, row => row with { m_minAtkDis = what.Contains("cannot") || what.Contains("none") ? 2 : 1,
            mFunction = Functions(Pfunction_attack, Pfunction_move, Pfunction_atkLand, Pfunction_Ambush) });
        var walker = field.Place(Sword, User, 4002);
        if (what == "he expects them") walker.addDynamicFunction(Pfunction_cannotAmbush);
        var first = field.Place(what.Contains("none") ? Archer : Sword, Enemy, 4005);
        var second = field.Place(Archer, Enemy, 5004);
        foreach (var enemy in (PiecesLogic[])[first, second])
        {
            if (what.Contains("seen") && enemy == second) continue;
            enemy.mBoardTileLogic!.MiWuCount = 0;
        }
        field.Board.ListenToUnits();
        var heard = field.Listen();
        var next = 0;

        walker.selected(field[4002], false);
        walker.mDecisionMoveTarget = field[4004];
        AILogic.Instance!.CurPiecesAiIsEnding = false;
        walker.moveToTarget();
        if (AILogic.Instance.CurPiecesAiIsEnding) next++;

        Assert.Equal((4004, blows, false), (walker.getTileId(), heard.Count(static e => e == "readyAttack"), field.Board.Ambush.IsUnderWay));
        Assert.Equal(what == "he expects them" ? 0 : 1, next);
    }

    /// <summary>A hidden enemy who stands in the way stops the unit, even if others lie in ambush behind him.</summary>
    [Fact]
    public void Nobody_walks_onto_an_enemy_whom_he_does_not_see()
    {
        using var field = new Battlefield();
        var walker = field.Place(Sword, User, 4002);
        var (unseen, ambusher) = (field.Place(Sword, Enemy, 4004), field.Place(Sword, Enemy, 5004));
        ambusher.addDynamicFunction(Pfunction_Ambush);
        foreach (var enemy in (PiecesLogic[])[unseen, ambusher])
        {
            enemy.mBoardTileLogic!.MiWuCount = 0;
            enemy.hide();
        }
        walker.selected(field[4002], false);
        walker.mDecisionMoveTarget = field[4005];
        walker.moveToTarget();
        Assert.Equal((4003, 1), (walker.getTileId(), field[4004].PiecesCount));
    }

    /// <summary>
    /// The unit goes to a place that a side task names, and enemies lie in ambush there. Until the ambush is over the unit has not arrived.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(5000, true)]
    public void Whoever_falls_on_arriving_has_not_got_there(int strength, bool arrives)
    {
        using var field = new Battlefield(skipEffects: false);
        Change(Sword, static row => row with { mHp = 5000, mPrefabPath = "figure" });
        var (walker, ambusher) = (field.Place(Sword, User, 4002), field.Place(Sword, Enemy, 4005));
        walker.setHp(strength);
        ambusher.addDynamicFunction(Pfunction_Ambush);
        field[4005].MiWuCount = 0;
        var task = new BranchTaskData { m_taskType = BranchTask.BranchTask_StandOn, m_tileList = [field[4004]] };
        field.Board.mBoardData.mBranchTask = [task];
        field.Board.ListenToUnits();

        walker.selected(field[4002], false);
        walker.findAndShowAlonePath(field[4004]);
        walker.moveToTarget();
        Until(() => field.Board.Ambush.IsUnderWay);
        Assert.False(task.iscomplete);
        Until(() => !field.Board.Ambush.IsUnderWay);
        Assert.Equal((arrives, arrives), (walker.State != pieces_state.die, task.iscomplete));

        void Until(Func<bool> condition)
        {
            for (var frame = 0; frame < 400 && !condition(); frame++) field.World.Frame(0.05f);
            Assert.True(condition());
        }
    }
}
