/*
 * Plays out a small situation per skill and checks what the skill changes in it. The table deeds
 * maps a skill's number to its check, and the theory runs each one on a field prepared for that
 * skill. Checks let units fight directly, give an order through Command, or use a general and his
 * legion through Legion; Begin and End play the halves of a unit's turn. Effects that depend on
 * luck are tried repeatedly on a newly prepared field. The last test fails if a skill of the
 * game's table has no entry here or in SkillValueTests.
 */
using vorn;
using vorn.Common;
using static FormulaType;
using static Game.Tests.Battle.Battlefield;
using static Game.Tests.Battle.Skills.SkillField;

namespace Game.Tests.Battle.Skills;

/// <summary>Skills that do something, give an ability or affect other units: a situation for each, and what the skill brings there.</summary>
[Collection(Worlds.Name)]
public sealed class SkillDeedTests(SkillField field) : IClassFixture<SkillField>
{
    const int Tries = 80;

    static readonly Dictionary<int, Action<SkillField>> deeds = new()
    {
        [111] = static at =>
        {
            // The enemy is kept from losing morale by being hurt, so the loss that leaves 54 is
            // the work of the skill.
            at.Foe.addDynamicFunction(Pfunction.Pfunction_notDownMoralWhenHurt);
            at.Fight(at.Me, at.Foe);
            Assert.Equal(54, at.Foe.getShiqi());
        },
        [112] = static at => Assert.Equal(0, at.Me.MoraleLostBy(50)),
        [209] = static at => Assert.Equal(50 + 6, Percent(at.Me, Kill(at)), 1f),
        [210] = static at => Assert.Equal(30, MoraleAfter(at.Me, -60)),
        [318] = static at =>
        {
            // The march counts as used before the fight, so the first win has to give it back. A
            // second win in the same turn must not.
            at.Me.IsMoved = true;
            Win(at);
            Assert.Equal((false, true), (at.Me.IsMoved, at.Me.IsAttacked));
            WinAgain(at);
            Assert.True(at.Me.IsMoved);
        },
        [319] = static at =>
        {
            Win(at);
            Assert.Equal((false, 0.6f), (at.Me.IsAttacked, at.Me.mReAttackDamageRate));
            // A second blow that the unit has not used must not weaken its answers.
            End(at.Me);
            Assert.Equal(-1, at.Me.mReAttackDamageRate);
            WinAgain(at);
            Assert.True(at.Me.IsAttacked);
        },
        [320] = static at => AssertSometimes(at, static at => Blows(at, () => at.Fight(at.Me, at.Foe)) == 2),
        [321] = static at =>
        {
            var beside = at.Place(Foot, Enemy, 4006);
            // Both values are read before the fight changes them. The neighbour must lose a
            // quarter of the full damage: 10 if the enemy would take 40.
            var (whole, before) = (at.Me.getDamage(at.Foe), beside.getCurHp());
            at.Fight(at.Me, at.Foe);
            Assert.Equal(whole / 4, before - beside.getCurHp(), 0.5f);
        },
        [322] = static at =>
        {
            // With 1 percent of its strength the attacker falls to an answer that comes first. If
            // its own blow came first, Me would not stay at full strength.
            at.Strength(at.Foe, 1);
            at.Fight(at.Foe, at.Me);
            Assert.Equal(at.Me.getMaxHp(), at.Me.getCurHp());
        },
        [323] = static at => Assert.Equal(0, at.Me.MoraleLostBy(50)),
        [324] = static at => Assert.Equal((true, at.Me.ConfigData.mShiye + 1), (at.Me.hasFunction(Pfunction.Pfunction_cannotAmbush), at.Me.getShiyeVal())),
        [325] = static at => Assert.True(at.Me.ignoreZOC()),
        [326] = static at => Assert.Equal(45, MoraleAfter(at.Me, -60)),
        [327] = static at =>
        {
            var friend = at.Place(Foot, Ally, 4003);
            at.Strength(friend, 50);
            at.Strength(at.Me, 50);
            Begin(at.Me);
            Assert.Equal((55f, 55f), (MathF.Round(Percent(at.Me, 0)), MathF.Round(Percent(friend, 0))));
        },
        [328] = static at => AssertAura(at, Formula_atkPecent, 6, User),
        [329] = static at => AssertAura(at, Formula_defPecent, 6, Ally),
        [330] = static at => AssertAura(at, Formula_atkPecent, -6, Enemy),
        [333] = static at =>
        {
            var before = at.Board.getMaterialNum(materials.materials_qian);
            Begin(at.Me);
            // The enemy's turn begins too, so a skill that paid at the start of other turns as
            // well would bring more than 10.
            Begin(at.Foe);
            Assert.Equal(10, at.Board.getMaterialNum(materials.materials_qian) - before);
        },
        [335] = static at =>
        {
            at.Field.Turn(Enemy);
            at.Fight(at.Foe, at.Me);
            // The bonus comes with the enemy's blow, holds through the start of the unit's own
            // turn and goes at its end.
            Assert.Equal(15, at.Value(Formula_atkPecent, at.Me, at.Foe).Begun);
            Begin(at.Me);
            Assert.Equal(15, at.Value(Formula_atkPecent, at.Me, at.Foe).Begun);
            End(at.Me);
            Assert.Equal(0, at.Value(Formula_atkPecent, at.Me, at.Foe).Begun);
        },
        [336] = static at =>
        {
            var friend = at.Place(Foot, Ally, 5004);
            Assert.Equal(2, Blows(at, () => at.Fight(at.Foe, friend)));
        },
        [337] = static at =>
        {
            var friend = at.Place(Foot, Ally, 5004);
            at.Foe.addDynamicFunction(Pfunction.Pfunction_cannotCriticalStrike);
            // Read before the fight, which lowers strength. If the friend alone did 50 and Me 40,
            // the enemy would lose 50 + 0.4 * 40 = 66, give or take 6.
            var (own, joined) = (friend.getDamage(at.Foe), 0.4f * at.Me.getDamage(at.Foe));
            at.Fight(friend, at.Foe);
            Assert.Equal(own + joined, at.Foe.getMaxHp() - at.Foe.getCurHp(), 6f);
            Assert.Equal((false, false), (at.Me.IsAttacked, at.Me.IsMoved));

            // He also joins a blow that his friend strikes by command.
            var commanded = at.Place(Foot, User, 3004, 401);
            Assert.Equal(2, Blows(at, () => Command(at, commanded, 401)));
        },
        [338] = static at => AssertSometimes(at, static at =>
        {
            at.Fight(at.Me, at.Foe);
            if (!at.Foe.hasFunction(Pfunction.Pfunction_beBurn)) return false;
            Assert.Equal(10, BurntIn(at.Foe, turns: 4), 0.5f);
            return true;
        }),
        [339] = static at => AssertSometimes(at, static at =>
        {
            // The enemy is hit in its own turn, so it still cannot move in its next one.
            at.Field.Turn(Enemy);
            at.Fight(at.Foe, at.Me);
            // Movement left means that luck did not hold the enemy this time; AssertSometimes then
            // counts nothing and tries again.
            if (at.Foe.getMoveDistance() > 0) return false;
            End(at.Foe);
            Begin(at.Foe);
            Assert.Equal(0, at.Foe.getMoveDistance());
            End(at.Foe);
            Assert.True(at.Foe.getMoveDistance() > 0);
            return true;
        }),
        [340] = static at =>
        {
            at.Strength(at.Foe, 7.9f);
            // Maximum and current strength grow alike, so the share stays at 7.9 percent while an
            // ordinary blow becomes far too small to kill. Only the skill can then bring the whole
            // strength down at once.
            at.Foe.mPiecesData.m_allHp *= 100;
            at.Foe.mPiecesData.m_curHp *= 100;
            Assert.Equal(at.Foe.getCurHp(), at.Me.previewAttack(at.Foe).Damage);
            at.Fight(at.Me, at.Foe);
            Assert.Equal(pieces_state.die, at.Foe.State);
        },
        [341] = static at =>
        {
            var before = at.Me.getShiqi();
            PiecesEventManager.onPiecesEvent(PEvent.PEvent_occupy, DataBundle.getDefaultBundle().setValue(EventKey.Occupier, at.Me).setValue(EventKey.Occupied, at.Place(Town, Enemy, 6004)));
            // Every unit gains 6 morale here, with or without the skill.
            Assert.Equal(6 + 12, at.Me.getShiqi() - before);
        },
        [401] = static at =>
        {
            at.Foe.addDynamicFunction(Pfunction.Pfunction_cannotCriticalStrike);
            // The expected value is evaluated before Command runs, so getDamage still sees both
            // units as they were.
            Assert.Equal(1.3f * at.Me.getDamage(at.Foe), Command(at, 401), 0.1f);
        },
        [402] = static at =>
        {
            Command(at, 402);
            End(at.Me);
            // The hold lasts for the enemy's next turn and ends with it, although the turn of Me
            // has ended in between.
            Begin(at.Foe);
            Assert.Equal(0, at.Foe.getMoveDistance());
            End(at.Foe);
            Assert.True(at.Foe.getMoveDistance() > 0);
        },
        [403] = static at =>
        {
            Command(at, 403);
            Assert.Equal(10, BurntIn(at.Foe, turns: 4), 0.5f);
        },
        [404] = static at =>
        {
            var friend = at.Place(Foot, User, 4002);
            Command(at, 404);
            Assert.Equal(72, friend.getShiqi());
        },
        [405] = static at =>
        {
            var friend = at.Place(Foot, User, 4003);
            // A skill that heals cannot be wasted on healthy units.
            Assert.NotEqual("", SkillManager.getMianSkillErrorMessage(SkillManager.readyUseMainSkill(at.Me, GameConfigData.mSkillConfig[405])));
            at.Strength(friend, 50);
            Command(at, 405);
            Assert.Equal(65, Percent(friend, 0), 1f);
        },
        [406] = static at =>
        {
            var before = at.Me.getMoveDistance();
            Command(at, 406);
            Command(at, 406);
            Assert.Equal(before + 40, at.Me.getMoveDistance());
        },
        [407] = static at =>
        {
            Command(at, 407, tile: 4003);
            Assert.Equal(Barricade, at.Board.mDicBoard[4003].getTopPieces()?.PiecesIdx);
        },
        [408] = static at =>
        {
            var friend = at.Place(Foot, User, 4003);
            Command(at, 408);
            // The protection outlasts the unit's own turn, so it covers the enemy's, and ends when
            // its own next turn begins.
            End(at.Me);
            Assert.Equal((-25f, -25f), (at.Value(Formula_damageReducePecent, at.Me, at.Foe).Begun, at.Value(Formula_damageReducePecent, friend, at.Foe).Begun));
            Begin(at.Me);
            Assert.Equal(0, at.Value(Formula_damageReducePecent, at.Me, at.Foe).Begun);
        },
        [501] = static at => Assert.Equal((18f, 18f), Legion(at, 501, static (at, unit) => at.Value(Formula_atkPecent, unit, at.Foe).Begun)),
        [502] = static at => Assert.Equal((20f, 20f), Legion(at, 502, static (at, unit) => at.Value(Formula_defPecent, unit, at.Foe).Begun)),
        [503] = static at => Assert.Equal((40f, 40f), Legion(at, 503, static (_, unit) => unit.getMoveDistance())),
        [504] = static at => Assert.Equal((20f, 20f), Legion(at, 504, static (_, unit) => MathF.Round(Percent(unit, 0)))),
        [505] = static at => Assert.Equal((15f, 15f), Legion(at, 505, static (_, unit) => unit.getShiqi())),
        [506] = static at =>
        {
            Legion(at, 506, static (_, _) => 0);
            Assert.Equal(50, at.Foe.getShiqi());
        },
        [507] = static at =>
        {
            int[] before = [.. at.Board.getUserMaterials()];
            Legion(at, 507, static (_, _) => 0);
            Assert.Equal([120, 60, 60], at.Board.getUserMaterials().Zip(before, static (now, then) => now - then).Take(3));
        },
        [508] = static at =>
        {
            Legion(at, 508, static (_, _) => 0);
            Assert.Equal(10, BurntIn(at.Foe, turns: 4), 0.5f);
        },
    };

    public static TheoryData<int> Deeds => [.. deeds.Keys];

    [Theory]
    [MemberData(nameof(Deeds))]
    public void A_skill_does_what_its_text_says(int skill) =>
        deeds[skill](field.With(skill, skill is 321 or 401 or 402 or 403 ? Archers : Foot, player: User));

    /// <summary>
    /// A march before a skill cannot be taken back. Otherwise the unit would have its turn again, and keep what the skill has brought.
    /// </summary>
    [Fact]
    public void After_a_skill_the_march_before_it_stays()
    {
        const int rally = 404;
        var at = field.With(rally, there: 4009);
        at.Ride(1);
        // Without this check the last line could pass for a unit that could not go back anyway.
        Assert.True(at.Me.CanMoveBack);
        Assert.Equal(0, SkillManager.handlerMainSkillSelected(at.Me, GameConfigData.mSkillConfig[rally], 0, null));
        Assert.False(at.Me.CanMoveBack);
    }

    /// <summary>Who strikes twice by command is answered once, also by an enemy who strikes first. Who joins in is not answered at all, and then the enemy answers others as before.</summary>
    [Theory]
    [InlineData(401, 1)]
    [InlineData(337, 0)]
    public void A_second_blow_brings_no_second_answer(int skill, int answers)
    {
        const int strikesTwice = 320, answersFirst = 322, place = 4003;
        // Skill 320 strikes twice only by luck, so a single fight might not show the case.
        for (var i = 0; i < Tries; i++)
        {
            var at = field.With(skill);
            var (foe, friend) = (at.Place(Foot, Enemy, place, answersFirst), at.Place(Foot, User, 3003));
            at.Me.addSkillDic[strikesTwice] = 0;
            // The skill was written straight into addSkillDic, so what HeldSkills keeps for the
            // unit must be dropped for it to count.
            HeldSkills.Forget(at.Me);
            at.Me.IsAttacked = false;
            // Passing Me as struck turns the count round: it is now the blows that Me receives as
            // answers, one for a command and none for joining in.
            Assert.Equal(answers, Blows(at, () =>
            {
                if (answers > 0) Command(at, skill, place);
                else at.Fight(friend, foe);
            }, struck: at.Me));
            // The bar on answering must end with the fight, or the enemy could not answer the next
            // attacker.
            Assert.False(foe.Bonuses.MayNotAnswer);
        }
    }

    /// <summary>A forced march leaves no breath for a blow, nor a blow for such a march. One that was chosen before the blow is not used up.</summary>
    [Fact]
    public void Who_has_struck_makes_no_forced_march()
    {
        const int forcedMarch = 406, hasAttacked = 11;
        var (at, skill) = (field.With(forcedMarch, Horse), GameConfigData.mSkillConfig[forcedMarch]);
        var usual = at.Me.getMoveDistance();
        Assert.Equal(0, SkillManager.handlerMainSkillSelected(at.Me, skill, 0, null));
        Assert.True(at.Me.getMoveDistance() > usual);
        at.Fight(at.Me, at.Foe);
        // The chosen march is cancelled by the blow: the range is the usual one again, and the
        // skill is not marked as used.
        Assert.Equal((usual, false, false), (at.Me.getMoveDistance(), at.Me.IsMoved, at.Me.mPiecesData.isMianSkillUsed(forcedMarch)));
        foreach (var mayStillMove in (bool[])[true, false])
        {
            at.Me.IsMoved = !mayStillMove;
            Assert.Equal(hasAttacked, SkillManager.handlerMainSkillSelected(at.Me, skill, 0, null));
        }
    }

    /// <summary>Each skill needs an entry in these tests, or in those of values, that says what it does.</summary>
    [Fact]
    public void No_skill_of_the_table_is_forgotten()
    {
        var known = SkillValueTests.Rows.Concat(SkillValueTests.Awakenings).Select(static row => (int)row[0]).Concat(deeds.Keys)
            .Concat(SkillValueTests.Regainings.Select(static row => (int)row[0])).ToHashSet();
        // Comparing with an empty list makes a failure name the skills that lack an entry.
        Assert.Equal([], GameConfigData.mSkillConfig.Keys.Where(skill => !known.Contains(skill)));
    }

    /// <summary>
    /// Passes when the effect comes at least once and in at most 40 of 80 tries, so neither a dead
    /// skill nor one that works without luck gets through. The number is read first, because each
    /// try prepares the field anew.
    /// </summary>
    static void AssertSometimes(SkillField at, Func<SkillField, bool> happens)
    {
        var (skill, count) = (at.Me.ConfigData.skillIdxs![0], 0);
        for (var i = 0; i < Tries; i++)
            if (happens(at.With(skill))) count++;
        Assert.InRange(count, 1, Tries / 2);
    }

    /// <summary>
    /// Places one unit beside the bearer and one far off: the first has the whole bonus, the second
    /// none. The player decides whose units are tested, such as Enemy for an aura that weakens by
    /// 6. When the bearer falls, the bonus must go at once.
    /// </summary>
    static void AssertAura(SkillField at, FormulaType kind, float adds, int player)
    {
        var (beside, away) = (at.Place(Foot, player, 3003), at.Place(Foot, player, 8008));
        Assert.Equal((adds, 0f), (at.Value(kind, beside, at.Foe).Begun, at.Value(kind, away, at.Foe).Begun));
        at.Me.piecesDie(null);
        Assert.Equal(0, at.Value(kind, beside, at.Foe).Begun);
    }

    static float Percent(PiecesLogic unit, int before) => unit.getCurHp() * 100 / unit.getMaxHp() - before;

    static int MoraleAfter(PiecesLogic unit, int change)
    {
        unit.addShiqi(change, false);
        return unit.getShiqi();
    }

    /// <summary>
    /// Returns 0 only to serve as the argument before of Percent. Arguments are evaluated before
    /// the call, so the fight is over when Percent reads the strength: 50 percent, and 6 won by the
    /// kill, make 56.
    /// </summary>
    static int Kill(SkillField at)
    {
        at.Strength(at.Me, 50);
        Win(at);
        return 0;
    }

    /// <summary>Lets the player's unit beat its enemy in its own turn.</summary>
    static void Win(SkillField at)
    {
        at.Strength(at.Foe, 1);
        at.Me.triggerAttack(at.Foe);
        at.Run(4);
        Assert.Equal(pieces_state.die, at.Foe.State);
    }

    /// <summary>Lets the player's unit beat another enemy in the same turn.</summary>
    static void WinAgain(SkillField at)
    {
        // IsMoved and IsAttacked are left as they are, so the skill meets a further win and not a
        // fresh turn.
        var second = at.Place(Foot, Enemy, There);
        at.Strength(second, 1);
        at.Me.triggerAttack(second);
        at.Run(4);
        Assert.Equal(pieces_state.die, second.State);
    }

    /// <summary>
    /// Counts hurt events for one unit while fight runs: for struck, or for the enemy if it is
    /// null. Events of others are passed over, and the listener goes afterwards so that a later
    /// fight is not counted.
    /// </summary>
    static int Blows(SkillField at, Action fight, PiecesLogic? struck = null)
    {
        var blows = 0;
        PiecesEventManager.addListener(PEvent.PEvent_hurt, Count);
        fight();
        PiecesEventManager.removeListener(PEvent.PEvent_hurt, Count);
        return blows;

        void Count(PEvent e, DataBundle values)
        {
            if (values.getValue<PiecesLogic?>(EventKey.Unit, null) == (struck ?? at.Foe)) blows++;
        }
    }

    static void Begin(PiecesLogic unit)
    {
        unit.mBoardLogic.mBoardData.m_trunData.m_curRoundPlayerId = unit.PlayerId;
        unit.newTurnStart(unit.PlayerId, canAddRes: true);
    }

    static void End(PiecesLogic unit) => unit.onTurnEnd(unit.PlayerId);

    /// <summary>The strength that a unit loses in some turns, in percent of its full strength.</summary>
    static float BurntIn(PiecesLogic unit, int turns)
    {
        // Healed first, so the result is the loss in these turns alone. Ending each turn lets the
        // burn run out; 10 over four turns is its whole damage.
        unit.mPiecesData.m_curHp = unit.getMaxHp();
        for (; turns > 0; turns--)
        {
            Begin(unit);
            End(unit);
        }
        return 100 - Percent(unit, 0);
    }

    /// <summary>Uses a skill by the player's command.</summary>
    /// <returns>The strength that the enemy lost by the skill.</returns>
    static float Command(SkillField at, int skill, int tile = There) => Command(at, at.Me, skill, tile);

    /// <summary>
    /// Clears both flags, so a skill can be commanded repeatedly in one test, and demands that it
    /// is offered and accepted, which the result 0 means. The value returned is the loss of Foe,
    /// even if the skill was aimed at another tile.
    /// </summary>
    static float Command(SkillField at, PiecesLogic unit, int skill, int tile = There)
    {
        at.Field.Turn(User);
        unit.IsMoved = unit.IsAttacked = false;
        at.Board.setCurSelectTile(unit.mBoardTileLogic, false);
        Assert.Contains(skill, SkillManager.getMainSkillList(unit).Select(static offer => offer.m_id));
        var before = at.Foe.getCurHp();
        Assert.Equal(0, SkillManager.handlerMainSkillSelected(unit, GameConfigData.mSkillConfig[skill], 0, null));
        // Only a skill that needs a target puts the unit into flag_choose; others have worked by
        // now, and tile is ignored.
        if (unit.State == pieces_state.flag_choose) unit.flagTileSelected(at.Board.mDicBoard[tile]);
        at.Run(4);
        return before - at.Foe.getCurHp();
    }

    /// <summary>Uses the skill of a legion with two units, and returns by how much each one's value has risen.</summary>
    static (float, float) Legion(SkillField at, int skill, Func<SkillField, PiecesLogic, float> value)
    {
        // First throws if no general has the skill, so each legion skill tested here needs one.
        var leader = GameConfigData.mGeneralDatas.Values.First(general => general.m_skillIds?.Contains(skill) == true);
        var second = at.Place(Foot, User, 4003);
        at.Me.addGeneral(leader.m_idx);
        at.Me.GeneralLevel = 40;
        at.Me.LegionId = second.LegionId = 1;
        // Both are wounded before the first reading, so healing has room to show: a rise from 50
        // to 70 percent is returned as 20.
        at.Strength(at.Me, 50);
        at.Strength(second, 50);
        var before = (value(at, at.Me), value(at, second));
        SkillManager.HandlerLegionSKill(at.Me);
        return (value(at, at.Me) - before.Item1, value(at, second) - before.Item2);
    }
}
