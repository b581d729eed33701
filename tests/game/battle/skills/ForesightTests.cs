using vorn;
using vorn.Common;
using static Game.Tests.Battle.Battlefield;
using static Game.Tests.Battle.Skills.SkillField;

namespace Game.Tests.Battle.Skills;

/// <summary>The forecast that the player sees before a fight must be what happens in it, with all skills on both sides.</summary>
[Collection(Worlds.Name)]
public sealed class ForesightTests(SkillField field) : IClassFixture<SkillField>
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(101, 207)]
    [InlineData(104, 102)]
    [InlineData(105, 308)]
    [InlineData(206, 204)]
    [InlineData(309, 309)]
    [InlineData(311, 310)]
    [InlineData(312, 312)]
    [InlineData(331, 312)]
    [InlineData(335, 335)]
    [InlineData(322, 335)]
    [InlineData(335, 322)]
    [InlineData(330, 329)]
    [InlineData(340, 335)]
    public void A_move_and_a_blow_bring_what_was_foretold(int mine, int theirs)
    {
        const int tries = 40;
        for (var i = 0; i < tries; i++)
        {
            var at = field.With(0, Horse, there: 4007);
            var (me, foe) = (at.Place(Horse, Ally, 4003, mine), at.Place(Foot, Enemy, 5007, theirs));
            // Three units with auras: one is left behind, one is met at the goal, and one stands beside the enemy.
            at.Place(Foot, User, 4002, 328);
            at.Place(Foot, User, 6006, 329);
            at.Place(Foot, Enemy, 5008, 328);
            at.Field.Turn(Ally);
            (me.IsMoved, me.IsAttacked) = (false, false);
            var goal = at.Board.mDicBoard[5006];
            me.selected(me.mBoardTileLogic!, false);
            me.findAndShowAlonePath(goal);
            var told = me.previewAttack(foe, goal);
            me.moveToTarget();
            Assert.Equal(5006, me.getTileId());
            // Asking for the forecast once more changes nothing.
            Assert.Equal(told, me.previewAttack(foe));
            if (Fought(me, foe) is not { } done) continue;
            Assert.Equal((told.Damage, told.Answer), (done.Damage, done.Answer));
            return;
        }
        Assert.Fail("no fight was without luck");
    }

    /// <summary>A skill changes the damage of its blow, and with it the strength that the target has left to answer.</summary>
    [Theory]
    [InlineData(401, 0, 0)]
    [InlineData(401, 4, 335)]
    [InlineData(402, 0, 331)]
    [InlineData(403, 0, 312)]
    public void A_blow_by_command_brings_what_was_foretold(int skill, int level, int theirs)
    {
        const int tries = 40;
        for (var i = 0; i < tries; i++)
        {
            var at = field.With(skill);
            var (me, foe) = (at.Me, at.Place(Foot, Enemy, 4003, theirs));
            me.IsMoved = me.IsAttacked = false;
            at.Board.setCurSelectTile(me.mBoardTileLogic, false);
            var usual = me.previewAttack(foe);
            Assert.Equal(0, SkillManager.handlerMainSkillSelected(me, GameConfigData.mSkillConfig[skill], level, null));
            var told = me.previewAttack(foe);
            Assert.Equal(skill == 401, told.Damage > usual.Damage);
            Assert.Equal(skill == 401, told.Answer < usual.Answer);
            if (Fought(me, foe, () =>
            {
                me.flagTileSelected(foe.mBoardTileLogic!);
                at.Run(6);
            }) is not { } done) continue;
            Assert.Equal((told.Damage, told.Answer), (done.Damage, done.Answer));
            return;
        }
        Assert.Fail("no fight was without luck");
    }

    /// <summary>The damage of a blow and of its answer; <c>null</c> when luck has changed one of them.</summary>
    /// <param name="begin">Begins the fight; <c>null</c> for a usual attack.</param>
    static (float Damage, float Answer)? Fought(PiecesLogic me, PiecesLogic foe, Action? begin = null)
    {
        var (lucky, damage, answer) = (false, 0f, 0f);
        PiecesEventManager.addListener(Listen);
        var before = foe.getCurHp();
        if (begin == null) me.triggerAttack(foe);
        else begin();
        PiecesEventManager.removeListener(Listen);
        if (foe.State == pieces_state.die) damage = Math.Max(damage, before);
        return lucky ? null : (damage, answer);

        void Listen(PEvent e, DataBundle values)
        {
            lucky |= e is PEvent.PEvent_PiecesCritical or PEvent.PEvent_PiecesDodge;
            if (e != PEvent.PEvent_hurt) return;
            if (values.getValue<PiecesLogic?>("pieces", null) == foe) damage = values.getValue("damage", 0f);
            else answer = values.getValue("damage", 0f);
        }
    }
}
