/*
 * Hangs buffs on a unit and checks bonuses, movement, strength and morale while they last and
 * after they end. The table effects holds one check per buff number; the theory takes its cases
 * from the keys, and another test compares these keys with the game's table. Tests share one
 * SkillField and call With before they use it. Turns are played by hand with newTurnStart and
 * onTurnEnd, because burning works at the start of a turn and a buff runs out at its end.
 */
using vorn;
using vorn.Common;
using static FormulaType;
using static Game.Tests.Battle.Battlefield;
using static Game.Tests.Battle.Skills.SkillField;

namespace Game.Tests.Battle.Skills;

/// <summary>What buffs do, how long, and what is left when they end.</summary>
[Collection(Worlds.Name)]
public sealed class BuffTests(SkillField field) : IClassFixture<SkillField>
{
    /// <summary>What each buff in the table has to do, by the number of the buff.</summary>
    static readonly Dictionary<int, Action<SkillField>> effects = new()
    {
        [1] = static at => Adds(at, Formula_atkPecent, 18),
        [2] = static at => Adds(at, Formula_defPecent, 20),
        [3] = static at => Adds(at, Formula_moveValue, 40),
        [5] = static at => Adds(at, Formula_damageReducePecent, -25),
        [11] = static at => Adds(at, Formula_atkPecent, 6),
        [12] = static at => Adds(at, Formula_defPecent, 6),
        [13] = static at => Adds(at, Formula_atkPecent, -6),
        [14] = static at => Adds(at, Formula_atkPecent, 15),
        [21] = static at => Assert.Equal(95, StrengthNextTurn(at.Me), 0.5f),
        [22] = static at => Assert.Equal((0, true), (at.Me.getMoveDistance(), at.Me.canBattleAble())),
        [23] = static at => Assert.Equal((0, false), (at.Me.getMoveDistance(), at.Me.canBattleAble())),
        [24] = static at => Assert.Equal((0, 1), (SkillManager.getMainSkillList(at.Me).Count, SkillManager.getMainSkillList(at.Place(Foot, User, 6006, 404)).Count)),
        [25] = static at => Assert.Equal(1, at.Me.getCurHp() - at.Me.excuteDamage(500, null, false), 1f),
        [26] = static at =>
        {
            // Wounded first, because on a healthy unit a refused healing would look like one cut
            // off at the maximum.
            at.Strength(at.Me, 50);
            at.Me.addHp(10);
            Assert.Equal(at.Me.getMaxHp() / 2, at.Me.getCurHp());
        },
        [27] = static at =>
        {
            at.Me.addShiqi(-60, false);
            Assert.Equal(45, at.Me.getShiqi());
            // Three turns outlast the buff, which hangs for two. The same loss that stopped at 45
            // before now goes down to 0.
            PassTurn(at.Me, 3);
            at.Me.addShiqi(-60, false);
            Assert.Equal(0, at.Me.getShiqi());
        },
        [31] = static at => Adds(at, Formula_Shiye, -1),
        [32] = static at => Adds(at, Formula_moveValue, -20),
        [33] = static at => Adds(at, Formula_defPecent, -25),
        [34] = static at => Adds(at, Formula_damageAddPecent, 15),
        [35] = static at => Assert.Equal(92, StrengthNextTurn(at.Me), 0.5f),
        [36] = static at => Assert.Equal(92, StrengthNextTurn(at.Me), 0.5f),
        [101] = static at => Adds(at, Formula_atkPecent, 15),
        [102] = static at => Adds(at, Formula_defPecent, 15),
        [103] = static at => Adds(at, Formula_moveValue, 20),
        [104] = static at => Adds(at, Formula_CriticalRate, -4),
        [105] = static at => Adds(at, Formula_atkPecent, 12),
        [106] = static at => Adds(at, Formula_defPecent, 12),
        [107] = static at => Adds(at, Formula_defPecent, -15),
        [108] = static at => Adds(at, Formula_atkPecent, -12),
        [109] = static at => Adds(at, Formula_atkPecent, 15),
        [110] = static at => Adds(at, Formula_defPecent, 20),
        [111] = static at => Adds(at, Formula_CriticalRate, 10),
        [112] = static at => Adds(at, Formula_MissRate, 8),
        [113] = static at => Adds(at, Formula_damageAddPecent, 12),
        [114] = static at => Adds(at, Formula_atkPecent, -10),
        [115] = static at => Adds(at, Formula_defPecent, -10),
    };

    public static TheoryData<int> Effects => [.. effects.Keys];

    [Theory]
    [MemberData(nameof(Effects))]
    public void A_buff_does_what_it_is_for(int buff)
    {
        // Buff 24 takes away the main skills, so the unit needs one to lose; without 404 the empty
        // list would prove nothing.
        field.With(buff == 24 ? 404 : 0).Me.hangBuff(buff, 2);
        effects[buff](field);
    }

    [Fact]
    public void No_buff_of_the_table_is_forgotten()
    {
        // The keys are compared both ways: a new buff without a check fails, and so does a check
        // whose buff has left the table. Sorting makes the order of entries irrelevant.
        field.With(0);
        Assert.Equal(effects.Keys.Order(), GameConfigData.mBuffConfig.Keys.Order());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_buff_lasts_turns_of_its_unit(int turns)
    {
        var me = field.With(0).Me;
        me.hangBuff(1, turns);
        // For one turn this passes none, for two it passes one, so what follows is the buff's last
        // turn: it still holds after the start and is gone after the end.
        PassTurn(me, turns - 1);
        me.newTurnStart(User, canAddRes: true);
        Assert.NotEmpty(me.bufflogic.buffDic);
        me.onTurnEnd(User);
        Assert.Empty(me.bufflogic.buffDic);
    }

    [Fact]
    public void Buffs_come_back_from_their_block()
    {
        var buffs = field.With(0).Me.bufflogic;
        buffs.AddBuff(GameConfigData.mBuffConfig[1], 2, 3, 325);
        using var block = new MemoryStream();
        using BinaryWriter writer = new(block);
        buffs.SaveBuff(writer);
        block.Position = 0;
        using BinaryReader reader = new(block);
        Assert.Equivalent(buffs.buffDic, BuffLogic.LoadBuff(reader).buffDic);
        // The reader must take exactly what was written, or whatever follows such a block would be
        // read from the wrong place.
        Assert.Equal(block.Length, block.Position);
    }

    /// <summary>Two buffs hold a unit in its place. When one ends, the other still does. The unit's own abilities stay as they are.</summary>
    [Fact]
    public void One_end_is_not_the_end_of_both()
    {
        var me = field.With(325).Me;
        me.hangBuff(22, 1);
        me.hangBuff(23, 2);
        PassTurn(me, 1);
        // Buff 22 has run out and 23 is left, so the unit still cannot move though noMove is gone.
        Assert.Equal((0, true, false), (me.getMoveDistance(), me.hasFunction(Pfunction.Pfunction_noAction), me.hasFunction(Pfunction.Pfunction_noMove)));
        me.bufflogic.RemoveAllDeBuff();
        me.bufflogic.HandleBuff(me);
        // ignoreZOC holds through the unit's own skill 325, which must survive the removal of the
        // debuffs.
        Assert.Equal((true, true), (me.getMoveDistance() > 0, me.ignoreZOC()));
    }

    [Fact]
    public void The_dead_do_not_burn_and_nothing_burns_again_after_loading()
    {
        var me = field.With(0).Me;
        me.hangBuff(21, 2);
        me.hangBuff(35, 2);
        // With canAddRes false the start of the turn burns nothing, so both buffs leave the
        // strength full.
        me.newTurnStart(User, canAddRes: false);
        Assert.Equal(me.getMaxHp(), me.getCurHp());
        // Buff 21 takes 5 percent and buff 35 takes 8, so either alone kills a unit with 4. One
        // hurt event shows that the second no longer strikes the dead.
        field.Strength(me, 4);
        var hurt = 0;
        PiecesEventManager.addListener(PEvent.PEvent_hurt, (_, _) => hurt++);
        me.newTurnStart(User, canAddRes: true);
        Assert.Equal((pieces_state.die, 1), (me.State, hurt));
    }

    /// <summary>
    /// Two units with standards stand beside a third one. When one of them leaves, the aura of the other stays. Auras do not add up.
    /// </summary>
    [Fact]
    public void A_bearer_takes_along_only_his_own_aura()
    {
        var at = field.With(328);
        var (second, friend) = (at.Place(Foot, User, 3002, 329), at.Place(Foot, User, 3003));
        Assert.Equal((6f, 6f), (at.Value(Formula_atkPecent, friend, at.Foe).Begun, at.Value(Formula_defPecent, friend, at.Foe).Begun));
        // The fallen unit carried 329, the defence aura, so only the 6 for defence goes; the
        // attack aura of 328 stays until its bearer rides off.
        second.piecesDie(null);
        Assert.Equal((6f, 0f), (at.Value(Formula_atkPecent, friend, at.Foe).Begun, at.Value(Formula_defPecent, friend, at.Foe).Begun));
        at.Ride(3);
        Assert.Equal(0, at.Value(Formula_atkPecent, friend, at.Foe).Begun);
    }

    /// <summary>
    /// Compares the whole bonus and not a change, so the unit must have no other bonus of this
    /// kind.
    /// </summary>
    static void Adds(SkillField at, FormulaType kind, float value) => Assert.Equal(value, at.Value(kind, at.Me, at.Foe).Begun);

    static float StrengthNextTurn(PiecesLogic unit)
    {
        unit.newTurnStart(User, canAddRes: true);
        return unit.getCurHp() * 100 / unit.getMaxHp();
    }

    static void PassTurn(PiecesLogic unit, int turns)
    {
        for (; turns > 0; turns--)
        {
            unit.newTurnStart(User, canAddRes: true);
            unit.onTurnEnd(User);
        }
    }
}
