/*
 * Checks in numbers what skills add to a unit, mostly from tables of rows that one theory each
 * plays through. A row is set up on the shared SkillField, which builds a fresh board and new
 * units, and is measured by SkillField.Value before, during and after its situation. Awakened
 * troops take the same path, but through Awaken, which first puts the skill into static player
 * data. Strength regained from damage is measured in real fights instead, and the last test
 * compares the configuration tables with themselves, without a board.
 */
using vorn;
using vorn.Common;
using static FormulaType;
using static Game.Tests.Battle.Battlefield;
using static Game.Tests.Battle.Skills.SkillField;

namespace Game.Tests.Battle.Skills;

/// <summary>Skills that raise a value: by how much, in which situation, and that they do nothing outside of it.</summary>
[Collection(Worlds.Name)]
public sealed class SkillValueTests(SkillField field) : IClassFixture<SkillField>
{
    /// <summary>
    /// SkillField.Value multiplies the first three kinds by 100 but leaves the two rates as they
    /// are. So a row's 10 means 0.10 in the chain for Attack, while 8 for Dodge is the plain value
    /// 8.
    /// </summary>
    const FormulaType Attack = Formula_atkPecent, Defence = Formula_defPecent, Damage = Formula_damageAddPecent, Critical = Formula_CriticalRate, Dodge = Formula_MissRate;

    /// <param name="When">Makes the situation in which the skill works. Before that the skill does nothing.</param>
    /// <param name="Unless">Ends the situation in which the skill works.</param>
    /// <param name="NotAgainst">A kind of enemy against which the skill does nothing.</param>
    sealed record Row(int Skill, FormulaType Kind, float Adds, Action<SkillField>? When = null,
        Action<SkillField>? Unless = null, int Me = Foot, int Foe = Foot, int NotAgainst = 0, int There = There);

    /// <summary>
    /// Thresholds are tested just past their edge, such as 49 or 39 percent strength. Rows that add
    /// 0 show that the skill gives nothing to that kind of unit. ToString turns the pair of
    /// placements into a call, because a bare tuple cannot be the body of an Action.
    /// </summary>
    static readonly Row[] rows =
    [
        new(101, Attack, 10, NotAgainst: Horse),
        new(102, Defence, 20, Foe: Horse, NotAgainst: Foot),
        new(103, Damage, 10, Foe: Archers, NotAgainst: Foot),
        new(103, Damage, 10, Foe: Engine, NotAgainst: Horse),
        new(104, Attack, 12, Me: Horse, When: static at => at.Ride(3)),
        new(105, Attack, 12, Me: Archers, Unless: static at => at.Ride(1)),
        new(106, Dodge, 8),
        new(107, Critical, 8, Me: Engine, Unless: static at => at.Ride(1)),
        new(108, Damage, 15, Me: Engine, Foe: Guard, NotAgainst: Foot),
        new(109, Attack, 10, Unless: static at => at.Strength(at.Me, 50)),
        new(110, Attack, 10, Me: Archers, There: 4006),
        new(112, Dodge, 10),
        new(201, Attack, 4),
        new(202, Defence, 4),
        new(203, Dodge, 3),
        new(204, Defence, 10, When: static at => at.Strength(at.Me, 49)),
        new(205, Critical, 4),
        new(206, Attack, 2, When: static at => at.Ride(2)),
        new(207, Damage, 5, NotAgainst: Horse),
        new(208, Damage, 8, Foe: Horse, NotAgainst: Foot),
        new(211, Attack, 6, Unless: static at => at.Ride(1)),
        new(212, Critical, 8, Foe: Horse, NotAgainst: Foot),
        new(213, Damage, 10, Foe: Guard, NotAgainst: Foot),
        new(214, Damage, 6, Foe: Galley, NotAgainst: Foot),
        new(301, Attack, 6),
        new(302, Defence, 6),
        new(303, Attack, 6, Me: Horse),
        new(303, Attack, 0, Me: Foot),
        new(304, Defence, 12, When: static at => at.Field.SetGround(Here, 15)),
        new(304, Defence, 12, When: static at => at.Field.SetGround(Here, 22)),
        new(305, Attack, 12, When: static at => at.Field.SetGround(Here, 19)),
        new(306, Critical, 10, Unless: static at => at.Ride(1)),
        new(307, Attack, 10, When: static at => at.Me.setShiqi(70)),
        new(308, Defence, 20, When: static at => at.Strength(at.Me, 39)),
        new(309, Damage, 12, When: static at => at.Strength(at.Foe, 49)),
        new(310, Defence, 10, When: static at => (at.Place(Foot, User, 4003), at.Place(Foot, Ally, 5004)).ToString()),
        new(311, Attack, 6, When: static at => (at.Place(Foot, User, 4003), at.Place(Foot, Ally, 5004)).ToString()),
        new(312, Damage, 10, When: static at => at.Strength(at.Me, 90)),
        new(313, Critical, 8, When: static at => at.Strength(at.Foe, 90)),
        new(314, Damage, 20, Foe: Guard, NotAgainst: Foot),
        new(315, Damage, 12, Foe: Horse, NotAgainst: Foot),
        new(316, Damage, 10, NotAgainst: Horse),
        new(317, Attack, 8, Me: Galley, Foe: Galley),
        new(317, Defence, 8, Me: Galley, Foe: Galley),
        new(317, Attack, 0),
        new(323, Defence, 3),
        new(331, Formual_bloodPercent, 10),
        new(332, Attack, 2, Me: Archers),
        new(334, Dodge, 8),
    ];

    /// <summary>
    /// The index finds the row, because a skill such as 103 or 317 has more than one. Row is
    /// private and holds delegates, so it cannot be a parameter of the public test itself.
    /// </summary>
    public static IEnumerable<object[]> Rows => rows.Select(static (row, i) => (object[])[row.Skill, i]);

    /// <summary>
    /// Skill 204 must give (0, 0) at first and (10, 10) once its unit is at 49 percent. Skill 109
    /// goes the other way: (10, 10) at once, then (0, 0) at 50 percent.
    /// </summary>
    [Theory]
    [MemberData(nameof(Rows))]
    public void A_skill_counts_in_its_situation_and_in_no_other(int skill, int place)
    {
        var row = rows[place];
        var at = field.With(skill, row.Me, row.Foe, row.There);
        var nothing = (0f, 0f);
        // Without this first measurement, a skill that works everywhere would pass as one that
        // needs its situation.
        if (row.When != null)
        {
            Assert.Equal(nothing, Value());
            row.When(at);
        }
        // The pair holds the blow that the unit begins and the one in which it answers, so the
        // skill must count in both.
        Assert.Equal((row.Adds, row.Adds), Value());
        row.Unless?.Invoke(at);
        // With clears the board and replaces Me and Foe on the same field object, and Value reads
        // them anew at each call. It also wipes out whatever When or Unless did, so no row
        // combines NotAgainst with either of them.
        if (row.NotAgainst > 0) at.With(skill, row.Me, row.NotAgainst, row.There);
        if (row.Unless != null || row.NotAgainst > 0) Assert.Equal(nothing, Value());

        (float, float) Value() => at.Value(row.Kind, at.Me, at.Foe);
    }

    /// <summary>Skills that troops get when they are awakened. How much each adds is drawn at random.</summary>
    static readonly Row[] awakenings =
    [
        new(50001, Attack, 15), new(50002, Attack, 15, NotAgainst: Horse), new(50003, Attack, 15, Foe: Horse, NotAgainst: Foot), new(50004, Attack, 15, Foe: Archers, NotAgainst: Foot),
        new(50005, Attack, 15, Foe: Engine, NotAgainst: Foot), new(50006, Attack, 15, Foe: Galley, NotAgainst: Foot), new(50007, Attack, 15, Foe: Guard, NotAgainst: Foot),
        new(50008, Defence, 15), new(50009, Defence, 15, NotAgainst: Horse), new(50010, Defence, 15, Foe: Horse, NotAgainst: Foot), new(50011, Defence, 15, Foe: Archers, NotAgainst: Foot),
        new(50012, Defence, 15, Foe: Engine, NotAgainst: Foot), new(50013, Defence, 15, Foe: Galley, NotAgainst: Foot),
        new(50014, Critical, 15), new(50015, Critical, 15, NotAgainst: Horse), new(50016, Critical, 15, Foe: Horse, NotAgainst: Foot), new(50017, Formula_CriticalVal, 15), new(50018, Dodge, 15),
        new(50023, Attack, 15, When: static at => at.Field.SetGround(Here, 16)), new(50024, Attack, 15, When: static at => at.Field.SetGround(Here, 14)),
        new(50025, Defence, 15, When: static at => at.Place(Town, User, Here)), new(50026, Attack, 15, When: static at => at.Me.setShiqi(70)),
        new(50027, Defence, 15, When: static at => at.Strength(at.Me, 39)), new(50028, Critical, 15, Unless: static at => at.Ride(1)),
        new(50029, Damage, 15, When: static at => at.Strength(at.Foe, 49)),
    ];

    public static IEnumerable<object[]> Awakenings => awakenings.Select(static (row, i) => (object[])[row.Skill, i]);

    /// <summary>An awakened troop has the skill that was drawn, even if it is the first one in the player's list, whose number is 0.</summary>
    [Theory]
    [MemberData(nameof(Awakenings))]
    public void An_awakened_troop_has_what_was_drawn(int skill, int place)
    {
        var row = awakenings[place];
        var nothing = (0f, 0f);
        // Only the skill and the foe's kind are passed on. The unit is a Foot on the usual tile,
        // whatever Me or There a row names.
        var at = Awaken(skill, row.Foe);
        if (row.When != null)
        {
            Assert.Equal(nothing, Value());
            row.When(at);
        }
        Assert.Equal((row.Adds, row.Adds), Value());
        row.Unless?.Invoke(at);
        // The result can be dropped, because Awaken returns the same field that at already refers
        // to.
        if (row.NotAgainst > 0) Awaken(skill, row.NotAgainst);
        if (row.Unless != null || row.NotAgainst > 0) Assert.Equal(nothing, Value());

        (float, float) Value() => at.Value(row.Kind, at.Me, at.Foe);
    }

    /// <summary>
    /// Skills by which awakened troops regain strength from the damage that they do. Some of them work only against one kind of enemy.
    /// </summary>
    public static readonly TheoryData<int, int, int?> Regainings = new() { { 50019, Horse, null }, { 50020, Foot, Horse }, { 50021, Horse, Foot }, { 50022, Archers, Foot } };

    /// <summary>An awakened troop regains strength both by its own blows and by its answers.</summary>
    [Theory]
    [MemberData(nameof(Regainings))]
    public void An_awakened_troop_regains_strength_from_damage(int skill, int foe, int? notAgainst)
    {
        // The share is the 0.15 that Awaken stores as the troop's effect.
        AssertGains(foe, isAnswer: false, share: 0.15f);
        AssertGains(foe, isAnswer: true, share: 0.15f);
        if (notAgainst is { } other) AssertGains(other, isAnswer: false, share: 0);

        void AssertGains(int enemy, bool isAnswer, float share)
        {
            var at = Awaken(skill, enemy);
            // At half strength the unit has room to regain; at full strength a gain could be
            // hidden by its maximum.
            at.Strength(at.Me, 50);
            var (before, lost) = (at.Me.getCurHp(), 0f);
            // The unit also loses strength in the fight, so its losses are summed from the hurt
            // events to tell them apart from what it regains.
            PiecesEventManager.addListener(PEvent.PEvent_hurt, Count);
            if (isAnswer) at.Fight(at.Foe, at.Me);
            else at.Fight(at.Me, at.Foe);
            // Removed before the assertions, so that a failing one does not leave the listener
            // behind for later tests.
            PiecesEventManager.removeListener(PEvent.PEvent_hurt, Count);
            // Counts from full strength, which holds because the foe was newly placed and this is
            // its only fight.
            var dealt = at.Foe.getMaxHp() - at.Foe.getCurHp();
            Assert.True(dealt > 0);
            // With 500 before, 80 lost and 200 dealt, the unit must end at 450: 450 - (500 - 80) =
            // 30, which is 200 * 0.15.
            Assert.Equal(dealt * share, at.Me.getCurHp() - (before - lost), 0.5f);

            void Count(PEvent e, DataBundle values)
            {
                // The event is heard for other units too, so only damage to the unit under test is
                // added.
                if (values.getValue<PiecesLogic?>("pieces", null) == at.Me) lost += values.getValue("damage", 0f);
            }
        }
    }

    /// <summary>Gives the player his first troop, with a skill that it got by awakening.</summary>
    SkillField Awaken(int skill, int foe)
    {
        // Emptying the list gives the new troop index 0, the one used for both PlayerData entries
        // and for TroopId.
        SpecialTroopManager.Instance.ClearUseTroopDatas();
        SpecialTroopManager.Instance.addSpecialTroop(Foot);
        (PlayerData.mTroopPromoteSkillID[0], PlayerData.mTroopEffectPercent[0]) = (skill, 0.15f);
        // Skill 0 leaves the unit with none by its kind, so anything measured comes from the
        // awakening. TroopId is set last because With creates a new Me.
        field.With(0, foe: foe).Me.TroopId = 0;
        return field;
    }

    /// <summary>Every number that the texts show for a skill's level must be the one with which the skill works at that level.</summary>
    [Fact]
    public void The_numbers_of_the_texts_are_those_of_the_effects()
    {
        var shown = 0;
        foreach (var skill in GameConfigData.mSkillConfig.Values.Where(static skill => skill.m_desVal.Count > 0))
            for (var level = 0; level < skill.m_maxLv; level++, shown++)
            {
                // Signs are dropped, so a reduction stored as -0.25 matches a text that says 25.
                // Rounding to three decimals removes float noise before the exact comparison.
                var numbers = skill.m_frameList.SelectMany(frame => NumbersOf(new(frame, level, 0))).Select(static number => MathF.Round(Math.Abs(number), 3)).ToArray();
                // Each entry of m_desVal holds one number per level. The invariant culture reads
                // the decimal point alike on any machine.
                Assert.All(skill.m_desVal, values => Assert.Contains(float.Parse(values[level], System.Globalization.CultureInfo.InvariantCulture), numbers));
            }
        // Counts pairs of skill and level, so that a missing or nearly empty table cannot pass
        // without checking anything.
        Assert.True(shown > 200);

        static IEnumerable<float> NumbersOf(HeldEffect effect)
        {
            // Parameters that are lists have no single number to compare, and an effect without
            // parameters yields nothing here.
            foreach (var key in (effect.Frame.m_effectParam?.Keys ?? []).Where(key => !effect.Frame.m_effectParam![key].IsList))
            {
                yield return effect.getEffectParamValue(key);
                // A text may show a fraction as a percentage: 0.12 is offered both as 0.12 and as
                // 12.
                yield return effect.getEffectParamValue(key) * 100;
            }
            // Levels count from 0, so the first level shows the base threshold itself. A base of
            // 30 with a step of 5 gives 40 at level 2.
            if (effect.Frame.m_conditionValue?.TryGetValue("hpThreshold", out var least) == true)
                yield return least.Float + (effect.Frame.m_conditionValueUp?["hpThreshold"].Float ?? 0) * effect.Level;
            // When the skill works through a buff, the number shown may stand in the buff's own
            // frames, taken at the skill's level.
            if (effect.Has("buffID"))
                foreach (var frame in GameConfigData.mBuffConfig[effect.Whole("buffID")].BuffFramConfigList) yield return frame.At(effect.Level);
        }
    }
}
