using System.Globalization;
using vorn;
using vorn.Common;
using static FormulaType;
using static Game.Tests.Battle.Battlefield;
using static Game.Tests.Battle.Skills.SkillField;

namespace Game.Tests.Battle.Skills;

/// <summary>Skills that nobody has yet, in the words of the tables: whoever writes one gets what the words say.</summary>
[Collection(Worlds.Name)]
public sealed class SkillWordTests(SkillField field) : IClassFixture<SkillField>
{
    const int Opponent = 4, Free = 4003, Beside = 5004, BehindFoe = 4006, Function = (int)Pfunction.Pfunction_immuneDebuff;

    /// <summary>For each moment, what brings it about for the unit with the skill.</summary>
    static readonly Dictionary<string, Action<SkillField>> moments = new()
    {
        ["strikes"] = static at => at.Fight(at.Me, at.Foe),
        ["strikes back"] = static at => at.Fight(at.Foe, at.Me),
        ["has struck"] = static at => at.Fight(at.Me, at.Foe),
        ["is struck"] = static at => at.Fight(at.Foe, at.Me),
        ["strikes critically"] = static at =>
        {
            at.Me.Bonuses.StrikeCritically();
            at.Fight(at.Me, at.Foe);
        },
        // Dodging is never certain.
        ["dodges"] = static at => PiecesEventManager.onPiecesEvent(PEvent.PEvent_PiecesDodge, DataBundle.getDefaultBundle().setValue(EventKey.Attacker, at.Foe).setValue(EventKey.Target, at.Me)),
        ["kills"] = static at =>
        {
            at.Strength(at.Foe, 1);
            at.Fight(at.Me, at.Foe);
        },
        ["was hurt"] = static at => at.Fight(at.Foe, at.Me),
        ["friend was attacked"] = static at => at.Fight(at.Foe, at.Place(Foot, Ally, Beside)),
        ["friend has attacked"] = static at => at.Fight(at.Place(Foot, Ally, Beside), at.Foe),
        ["takes a building"] = static at => TakeBuilding(at),
        ["friend arrives"] = static at => at.Place(Foot, Ally, Beside),
        ["turn ends"] = static at => at.Me.onTurnEnd(User),
        ["is struck back"] = static at => at.Fight(at.Me, at.Foe),
        ["fight is over"] = static at => at.Fight(at.Me, at.Foe),
        ["turn begins"] = static at => at.Me.newTurnStart(User, canAddRes: true),
        ["sets out"] = static at => at.Ride(1),
        ["strikes back first"] = static at =>
        {
            at.Me.addDynamicFunction(Pfunction.Pfunction_firstPlaceFightBack);
            at.Fight(at.Foe, at.Me);
        },
    };

    /// <summary>Situations that no skill of the tables has: their values, and what makes them true or ends them.</summary>
    static readonly Dictionary<string, (string Values, Action<SkillField> Change)> situations = new()
    {
        ["friend beside"] = ("friendType=[1]", static at => at.Place(Foot, Ally, Free)),
        ["for each friend of morale"] = ("moraleThreshold=50|range=1", static at => at.Place(Foot, Ally, Free)),
        ["for each enemy able to"] = ($"functionID={Function}|range=1", static at => at.Foe.addDynamicFunction((Pfunction)Function)),
        ["has not attacked"] = ("", static at => at.Me.IsAttacked = true),
        ["other able to"] = ($"functionID={Function}", static at => at.Foe.addDynamicFunction((Pfunction)Function)),
        ["other's function"] = ($"functionID={Function}", static at => at.Foe.addDynamicFunction((Pfunction)Function)),
        ["other of less morale"] = ("", static at => at.Foe.setShiqi(10)),
        ["other of morale below"] = ("moraleThreshold=50", static at => at.Foe.setShiqi(10)),
        ["other in a building"] = ("", static at => at.Place(Town, Enemy, There)),
        ["other has a general"] = ("", static at => at.Foe.addGeneral(GameConfigData.mGeneralDatas.Keys.First())),
        ["for each friend beside the other"] = ("", static at => at.Place(Foot, Enemy, BehindFoe)),
        ["other hurt more"] = ("", static at => at.Strength(at.Foe, 50)),
        ["for each general around"] = ("range=1", static at => at.Place(Foot, Ally, Free).addGeneral(GameConfigData.mGeneralDatas.Keys.First())),
        ["both below"] = ("hpThreshold=50", static at =>
        {
            at.Strength(at.Me, 40);
            at.Strength(at.Foe, 40);
        }),
    };

    public static TheoryData<string> Moments => [.. SkillWhen.Moments.Select(static moment => moment.Word)];

    public static TheoryData<string> Situations => [.. situations.Keys];

    [Theory]
    [MemberData(nameof(Moments))]
    public void Each_moment_comes_once(string moment)
    {
        var skill = Written("morale", "valueNum=1", moment: moment);
        var (at, times) = (field.With(skill), 0);
        SkillManager.Instance!.Fired += Count;
        moments[moment](at);
        SkillManager.Instance.Fired -= Count;
        Assert.Equal(1, times);

        void Count(SkillFired fired) => times += fired.Skill.m_id == skill ? 1 : 0;
    }

    [Theory]
    [MemberData(nameof(Situations))]
    public void A_situation_makes_the_difference(string situation)
    {
        var at = field.With(Written("attack", "valueNum=10", situation: situation, when: situations[situation].Values));
        var before = at.Value(Formula_atkPecent, at.Me, at.Foe).Begun;
        situations[situation].Change(at);
        Assert.Equal(10, Math.Abs(at.Value(Formula_atkPecent, at.Me, at.Foe).Begun - before));
    }

    /// <summary>A blow that follows from another one brings no third, whoever has the skill and whether the fight is watched or not.</summary>
    [Theory]
    [InlineData("blow", Opponent, "strikes")]
    [InlineData("blow", Opponent, "fight is over")]
    [InlineData("strikes twice", 0, "")]
    [InlineData("strikes twice", 0, "strikes")]
    public void One_attack_brings_one_blow_more(string effect, int camp, string moment)
    {
        foreach (var isWatched in (bool[])[false, true])
        {
            var at = field.With(Written(effect, "damageRate=10", camp, moment));
            Assert.Equal((2, 2), (BlowsInAFight(at, isWatched), BlowsInAFight(at, isWatched)));
        }
    }

    /// <summary>Two units that strike whenever a fight is over do so once each, and not until one of them falls.</summary>
    [Fact]
    public void Nobody_strikes_because_of_a_reaction()
    {
        var skill = Written("blow", "damageRate=10", Opponent, "fight is over");
        var at = field.With(skill);
        Lend(at.Foe, skill);
        // The attack, the answer to the enemy's reaction, and the unit's own reaction.
        Assert.Equal(3, BlowsInAFight(at, isWatched: false));
    }

    /// <summary>A lasting effect by which a unit strikes twice does so in each of its attacks, and the forecast counts on it.</summary>
    [Fact]
    public void A_lasting_effect_may_let_a_unit_strike_twice()
    {
        const int id = 990;
        GameConfigData.mBuffConfig.Add(id, new() { Id = id, MaxStack = 1, IsPositive = "1", BuffFramConfigList = [new() { Effect = (int)Pfunction.Pfunction_canSecondAttack }] });
        var at = field.With(0);
        at.Me.hangBuff(id, 3);
        Assert.Equal(100, Foresight.SecondBlowChance(global::Fight.Between(at.Me, at.Foe)));
        Assert.Equal((2, 2), (BlowsInAFight(at, isWatched: false), BlowsInAFight(at, isWatched: true)));
    }

    [Fact]
    public void An_answer_may_kill_as_an_attack_does()
    {
        var at = field.With(Written("kills", camp: Opponent, moment: "strikes back"));
        at.Fight(at.Foe, at.Me);
        Assert.Equal(pieces_state.die, at.Foe.State);
    }

    [Fact]
    public void A_reaction_needs_an_enemy_in_reach()
    {
        var at = field.With(Written("blow", "", Opponent, "is struck"), foe: Archers, there: BehindFoe);
        var before = at.Foe.getCurHp();
        at.Fight(at.Foe, at.Me);
        Assert.Equal(before, at.Foe.getCurHp());
    }

    /// <summary>What a skill brings about outside a fight happens at once. It does not wait for the next fight of anybody.</summary>
    [Fact]
    public void Whoever_takes_a_town_may_march_on_at_once()
    {
        var at = field.With(Written("moves again", moment: "takes a building"));
        at.Place(Town, Enemy, Free);
        at.Me.IsMoved = false;
        at.Me.findAndShowAlonePath(at.Board.mDicBoard[Free]);
        at.Me.moveToTarget();
        at.Run(4);
        Assert.Equal((Free, false), (at.Me.getTileId(), at.Me.IsMoved));

        var command = Written("moves again", use: 1);
        Lend(at.Me, command);
        at.Me.IsMoved = true;
        Assert.Equal(0, SkillManager.handlerMainSkillSelected(at.Me, GameConfigData.mSkillConfig[command], 0, null));
        Assert.False(at.Me.IsMoved);
    }

    /// <summary>An effect that is meant for one class of units leaves all others alone, also when it acts on the enemy of the fight.</summary>
    [Theory]
    [InlineData("defence", "valueNum=-20", Opponent, Formula_defPecent, false)]
    [InlineData("critical for sure", "", 0, Formula_CriticalRate, true)]
    [InlineData("never struck critically", "", Opponent, Formula_CriticalRate, true)]
    public void An_effect_keeps_to_its_class(string effect, string values, int camp, FormulaType kind, bool isOfMe)
    {
        Assert.NotEqual(0, Change(type: 1));
        Assert.Equal(0, Change(type: 2));

        float Change(int type)
        {
            var at = field.With(Written(effect, values, camp, type: type));
            var (unit, other) = isOfMe ? (at.Me, at.Foe) : (at.Foe, at.Me);
            return at.Value(kind, unit, other).Begun;
        }
    }

    static void TakeBuilding(SkillField at) => PiecesEventManager.onPiecesEvent(PEvent.PEvent_occupy,
        DataBundle.getDefaultBundle().setValue(EventKey.Occupier, at.Me).setValue(EventKey.Occupied, at.Place(Town, Enemy, 6004)));

    /// <summary>Lets the unit attack its enemy, and counts the blows that he takes. Both are too strong to fall.</summary>
    static int BlowsInAFight(SkillField at, bool isWatched)
    {
        foreach (var unit in (PiecesLogic[])[at.Me, at.Foe]) unit.mPiecesData.m_curHp = unit.mPiecesData.m_allHp = 10000;
        var blows = 0;
        PiecesEventManager.addListener(PEvent.PEvent_hurt, Count);
        PiecesEventManager.addListener(PEvent.PEvent_PiecesDodge, Count);
        if (isWatched)
        {
            at.Me.triggerAttack(at.Foe);
            at.Run(15);
        }
        else at.Fight(at.Me, at.Foe);
        PiecesEventManager.removeListener(PEvent.PEvent_hurt, Count);
        PiecesEventManager.removeListener(PEvent.PEvent_PiecesDodge, Count);
        return blows;

        void Count(PEvent e, DataBundle values) => blows += e == PEvent.PEvent_hurt && values.getValue<PiecesLogic?>(EventKey.Unit, null) == at.Foe ? 1 : 0;
    }

    static void Lend(PiecesLogic unit, int skill)
    {
        unit.addSkillDic[skill] = 0;
        HeldSkills.Forget(unit);
    }

    /// <summary>Adds a skill with a single effect, written as in the tables, and returns its id.</summary>
    /// <param name="type">The class of units for which the effect is meant; -1 for all.</param>
    /// <param name="use">-1 for a passive skill, 1 for one that the player uses by command.</param>
    static int Written(string effect, string values = "", int camp = 0, string moment = "", string situation = "", string when = "", int type = -1, int use = -1)
    {
        const int first = 980000;
        var word = SkillEffect.All.Single(known => known.Word == effect);
        var frames = new List<SkillFramConfig>();
        var skill = new SkillConfig { m_id = Math.Max(first, GameConfigData.mSkillConfig.Keys.Max() + 1), m_maxLv = 1, m_useCondition = use, mActionType = 3, m_frameList = frames };
        frames.Add(new()
        {
            m_parent = skill, m_effectType = word.Type, m_effectId = word.Number, m_effectParam = Read(values), m_targetCamp = camp, m_targetType = [type],
            m_effectTrigger = SkillWhen.Moments.FirstOrDefault(known => known.Word == moment)?.Number ?? -1,
            m_effectCondition = SkillWhen.Situations.FirstOrDefault(known => known.Word == situation)?.Number ?? -1, m_conditionValue = Read(when),
        });
        GameConfigData.mSkillConfig.Add(skill.m_id, skill);
        return skill.m_id;

        static Dictionary<string, SkillValue>? Read(string text) =>
            text.Length == 0 ? null : text.Split('|').Select(static part => part.Split('=')).ToDictionary(static part => part[0], static part => Value(part[1]));

        static SkillValue Value(string text) => text[0] == '[' ? new([int.Parse(text[1..^1], CultureInfo.InvariantCulture)]) : new(float.Parse(text, CultureInfo.InvariantCulture));
    }
}
