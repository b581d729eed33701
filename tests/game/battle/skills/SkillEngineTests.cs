using vorn;
using vorn.Common;
using static FormulaType;
using static Game.Tests.Battle.Battlefield;
using static Game.Tests.Battle.Skills.SkillField;

namespace Game.Tests.Battle.Skills;

/// <summary>
/// Rules that hold for all skills: which events they send, what a saved battle keeps of them, and abilities that no skill in the table has
/// yet.
/// </summary>
[Collection(Worlds.Name)]
public sealed class SkillEngineTests(SkillField field) : IClassFixture<SkillField>
{
    /// <summary>
    /// What a saved battle keeps about skills. An old file does not tell which unit gave a buff, and ids that are no longer in the tables
    /// are left out.
    /// </summary>
    [Fact]
    public void The_record_survives_its_file()
    {
        field.With(0);
        var record = new SkillRecord { IsStrategySkillUsed = true, Strategy = (505, 2, 7) };
        Assert.Equal(4 + 9, Bytes(new()).Length);
        record.mCurUsedMianSkill[7] = [404, 999999];
        Assert.Equal(4 + 1 + 4 + 4 + 4 + 8 + 12, Bytes(record).Length);
        record.Givers[(3, 21)] = 7;

        var read = new SkillRecord();
        read.Walk(BattleFileWalk.Reading(new(new MemoryStream(Bytes(record)))));
        Assert.Equal((true, (505, 2, 7), 7), (read.IsStrategySkillUsed, read.Strategy!.Value, read.Givers[(3, 21)]));
        Assert.Equal([404], read.mCurUsedMianSkill[7]);

        static byte[] Bytes(SkillRecord record)
        {
            var file = new MemoryStream();
            record.Walk(BattleFileWalk.Writing(new(file)));
            return file.ToArray();
        }
    }

    /// <summary>An event names each skill that takes effect. A unit can tell which other unit's skill acts on it, and for how long.</summary>
    [Fact]
    public void A_skill_that_fires_is_named_and_its_effect_has_an_author()
    {
        var at = field.With(335);
        var standard = at.Place(Foot, User, 4003, 328);
        var heard = new List<(PiecesLogic, int)>();
        SkillManager.Instance!.Fired += fired => heard.Add((fired.Unit, fired.Skill.m_id));
        at.Fight(at.Foe, at.Me);
        Assert.Contains((at.Me, 335), heard);
        Assert.Equal([("Thirst for revenge", at.Me, 1), ("Under the standard", standard, null)],
            Influence.On(at.Me).Select(static influence => (influence.Buff.Name, influence.From!, influence.Turns)));
    }

    /// <summary>A name such as "Out of order" explains nothing by itself, so every lasting effect in the tables needs a description.</summary>
    [Fact]
    public void Every_lasting_effect_says_what_it_does()
    {
        field.With(0);
        Assert.Empty(GameConfigData.mBuffConfig.Values.Where(static buff => BuffWords.Of(buff).Length == 0).Select(static buff => buff.Name));
        Assert.Equal(("defence -25%", "attack +26%", "loses 5% each turn"),
            (BuffWords.Of(GameConfigData.mBuffConfig[33]), BuffWords.Of(GameConfigData.mBuffConfig[1], level: 2), BuffWords.Of(GameConfigData.mBuffConfig[21])));
    }

    /// <summary>A general's ability with a class of units raises the attack and defence of his own unit, and of no other.</summary>
    [Fact]
    public void A_general_lends_his_ability_to_his_unit()
    {
        var at = field.With(0, Horse);
        var general = GameConfigData.mGeneralDatas.Values.First(static general => general.m_Ability[1] > 0);
        at.Me.GeneralLevel = 4;
        at.Me.addGeneral(general.m_idx);
        var lent = (general.m_Ability[1] + 4 * general.m_Ability_coe[1]) / 100;
        Assert.Equal((lent, lent, 0f), (Of(at.Me, Formula_generalAtkPecent), Of(at.Me, Formula_generalDefPecent), Of(at.Foe, Formula_generalAtkPecent)));

        static float Of(PiecesLogic unit, FormulaType kind) => unit.getFormulaChainValue(kind, null, global::Fight.None);
    }

    /// <summary>
    /// Skills may make each blow critical, whatever the ceiling of the chance. They may also prevent critical blows against units near the one with
    /// the skill. Other values are not touched.
    /// </summary>
    [Theory]
    [InlineData(2, 0, false, 100)]
    [InlineData(3, 1, true, 0)]
    public void Critical_blows_can_be_certain_or_forbidden(int function, int camp, bool isAura, int chance)
    {
        const int id = 990001;
        var frames = new List<SkillFramConfig>();
        var skill = new SkillConfig { m_id = id, m_maxLv = 1, m_useCondition = -1, m_frameList = frames };
        frames.Add(new()
        {
            m_parent = skill, m_effectType = 1, m_effectId = function, m_targetCamp = camp, m_targetType = [-1], IsAura = isAura ? 1 : -1,
            m_performerType = isAura ? [-1] : null, m_performerCamp = 1, m_performerCondition = 1, m_performerConditionValue = 2,
        });
        if (!GameConfigData.mSkillConfig.ContainsKey(id + function)) GameConfigData.mSkillConfig.Add(id + function, skill);
        var at = field.With(isAura ? 0 : id + function);
        if (isAura) at.Place(Foot, Enemy, 4006, id + function);
        var strike = global::Fight.Between(at.Me, at.Foe);
        Assert.Equal(chance, PiecesExtendWarValueCalc.CriticalChance(strike));
        Assert.Equal(0, at.Me.getFormulaChainValue(Formula_atkPecent, at.Foe, strike));
    }

    /// <summary>
    /// Each chosen effect of a challenge goes to its own side, also to units that come later. The difficulty limits how many effects count.
    /// </summary>
    [Fact]
    public void Effects_of_a_challenge_go_to_their_side()
    {
        var before = field.Board.Start;
        field.Board.Start = BattleStart.OfChallenge(0, difficulty: 2) with { Buffs = [105, 109, 101] };
        var at = field.With(0);
        var late = at.Place(Foot, Enemy, 6006);
        var village = at.Place(Town, Enemy, 7007);
        field.Board.Start = before;
        Assert.Equal([[105], [109], [109], []], ((PiecesLogic[])[at.Me, at.Foe, late, village]).Select(static unit => unit.bufflogic.Entries.Select(static entry => entry.Id).ToArray()));
    }
}
