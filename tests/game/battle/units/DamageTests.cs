using vorn.Common;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle.Units;

[Collection(Worlds.Name)]
public sealed class DamageTests : IDisposable
{
    readonly Battlefield field = new();
    readonly PiecesLogic attacker, target;

    public DamageTests()
    {
        attacker = field.Place(Sword, User, 4004);
        target = field.Place(Sword, Enemy, 4005);
    }

    public void Dispose() => field.Dispose();

    /// <summary>The damage of attack 50 against defence 40 on a plain, then with one thing changed at a time.</summary>
    [Theory]
    [InlineData("nothing", 33.8462f)]
    [InlineData("attacker rank 4", 36.1550f)]
    [InlineData("attacker morale 80", 35.7037f)]
    [InlineData("attacker morale 40", 30.8918f)]
    [InlineData("target morale 100", 31.9116f)]
    [InlineData("attacker half strength", 25.3846f)]
    [InlineData("target rank 10", 23.1884f)]
    [InlineData("target rank 20", 18.4971f)]
    [InlineData("attacker rank 10", 39.3850f)]
    [InlineData("upper hand", 44.0000f)]
    [InlineData("sure critical", 50.7692f)]
    [InlineData("one friend beside both", 37.2308f)]
    [InlineData("three friends around", 40.6154f)]
    [InlineData("second blow", 20.3077f)]
    [InlineData("first of two blows", 33.8462f)]
    [InlineData("cover for the target", 32.0260f)]
    public void Damage(string change, float expected)
    {
        switch (change)
        {
            case "attacker rank 4": attacker.Rank = 4; break;
            case "attacker morale 80": attacker.setShiqi(80); break;
            case "attacker morale 40": attacker.setShiqi(40); break;
            case "target morale 100": target.setShiqi(100); break;
            case "attacker half strength": attacker.setHp(50); break;
            case "target rank 10": target.Rank = 10; break;
            case "target rank 20": target.Rank = 20; break;
            case "attacker rank 10": attacker.Rank = 10; break;
            case "upper hand":
                PTypechian.SpressIdCount = 1;
                field.World.New("matrix").Add<SupressData>().m_piecesSupressData = [1.3f];
                break;
            case "sure critical": attacker.Bonuses.StrikeCritically(); break;
            case "one friend beside both": field.Place(Sword, Ally, 3004); break;
            case "three friends around":
                field.Place(Sword, Ally, 3004);
                field.Place(Sword, User, 5004);
                field.Place(Sword, User, 4003);
                break;
            case "second blow": attacker.Bonuses.StrikeTwice(0.6f); break;
            case "first of two blows":
                attacker.Bonuses.StrikeTwice(0.6f);
                attacker.addDynamicFunction(Pfunction.Pfunction_canSecondAttack);
                break;
            case "cover for the target":
                var effects = new Table<pieces_type, int[]>();
                effects.Add(pieces_type.pieces_type_infantry, [0, 15]);
                GameConfigData.mTerrainAffect.Add((int)pieces_type.pieces_type_sea, effects);
                field.SetGround(4005, Sea);
                break;
        }
        Assert.Equal(expected, attacker.getDamage(target), 0.001f);
    }

    [Theory]
    [InlineData(1, 50, 1, 0)]
    [InlineData(10, 50, 1, 9)]
    [InlineData(100, 30, 70, 30)]
    public void Who_cannot_die_keeps_one_point(float strength, float damage, float left, float done)
    {
        target.addDynamicFunction(Pfunction.Pfunction_CantDie);
        target.setHp(strength);
        Assert.Equal(done, target.excuteDamage(damage, null, false));
        Assert.Equal(left, target.getCurHp());
    }

    [Fact]
    public void A_dodged_blow_hurts_nobody_and_is_told()
    {
        GameConfigData.mScatterParamConfig.Clear();
        foreach (ScatterParamType id in Enum.GetValues<ScatterParamType>()) GameConfigData.mScatterParamConfig.Add((int)id, new() { mParamValue = 100 });
        target.mPiecesData.m_dodgeRate = 100;
        var heard = field.Listen();
        Assert.Equal(0, target.excuteDamage(50, attacker, false));
        Assert.Equal(["PiecesDodge", "hurt"], heard);
        Assert.Equal(100, target.getCurHp());
        // Fire and lightning come from no unit, so they cannot be dodged.
        Assert.Equal(50, target.excuteDamage(50, null, true));
    }

    [Fact]
    public void A_blow_spreads_to_the_friends_of_its_target()
    {
        var beside = field.Place(Sword, Enemy, 4006);
        var own = field.Place(Sword, User, 3005);
        attacker.addDynamicFunction(Pfunction.Pfunction_canSputterAttack);
        attacker.Bonuses.SplashWith(50);
        target.excuteDamage(40, attacker, false);
        Assert.Equal([60, 80, 100], new[] { target, beside, own }.Select(unit => unit.getCurHp()));
        Assert.Equal(0, attacker.AttackRangeDamageRate);
    }

    [Fact]
    public void A_town_is_beaten_down_but_stands()
    {
        var town = field.Place(Town, Enemy, 3004);
        town.excuteDamage(1000, attacker, false);
        Assert.Equal(0, town.getCurHp());
        Assert.NotEqual(pieces_state.die, town.mState);
        Assert.False(town.CanBeAttacked());
        Assert.True(field[3004].targetStandAble(attacker));
    }

    /// <summary>The forecast and the computer compare fights all the time, so this must change nothing.</summary>
    [Fact]
    public void Weighing_a_fight_changes_nothing()
    {
        attacker.Bonuses.StrikeAgain(1.5f);
        target.Bonuses.CoverWith(0, 10);
        target.addDynamicFunction(Pfunction.Pfunction_firstPlaceFightBack);
        var heard = field.Listen();
        var dice = field.World.Dice;
        var preview = attacker.previewAttack(target);
        attacker.canBeKilledAtFigtbackImmediately(target);
        target.canBeKilledImmediately(attacker);

        Assert.True(preview is { Damage: > 0, Answer: > 0, AnswerComesFirst: true });
        Assert.Empty(heard);
        Assert.Equal((1.5f, 10f, 100f, 100f, 60), (attacker.mReAttackDamageRate, target.defValue, attacker.getCurHp(), target.getCurHp(), attacker.getShiqi()));
        Assert.False(attacker.Bonuses.IsCritical || target.Bonuses.IsCritical);
        // Comparing a fight uses up no random number, so the next one is the same as without it.
        Assert.Equal(new Dice(1).Below(1, 100), dice.Below(1, 100));

        attacker.triggerAttack(target);
        Assert.Equal((Global.invalid, 0), (attacker.mReAttackDamageRate, target.defValue));
    }

    /// <summary>
    /// An enemy who is missed is stronger when he answers than one who was hit. The forecast tells that only where it makes a difference: not if he has
    /// answered first, or cannot answer at all.
    /// </summary>
    [Theory]
    [InlineData("", 10, true)]
    [InlineData("he would have fallen", 10, true)]
    [InlineData("no blow can miss", 0, false)]
    [InlineData("he strikes first", 10, false)]
    [InlineData("he is out of reach", 10, false)]
    public void The_preview_knows_the_answer_after_a_miss(string change, int missChance, bool isTold)
    {
        var striker = change.Contains("reach") ? field.Place(Archer, User, 4003) : attacker;
        if (change.Contains("fallen")) target.setHp(5);
        if (change.Contains("first")) target.addDynamicFunction(Pfunction.Pfunction_firstPlaceFightBack);
        target.mPiecesData.m_dodgeRate = missChance;
        var preview = striker.previewAttack(target);
        Assert.Equal((isTold ? missChance : 0, isTold), (preview.AfterMiss.Chance, preview.AfterMiss.Answer > preview.Answer));
        if (!isTold) return;
        target.mPiecesData.m_dodgeRate = 1000;
        striker.triggerAttack(target);
        Assert.Equal(preview.AfterMiss.Answer, 100 - striker.getCurHp(), 0.001f);
    }

    /// <summary>
    /// The forecast counts from the tile where the unit will strike: friends who help there, and whether the target can strike back.
    /// </summary>
    [Fact]
    public void The_preview_knows_where_the_unit_is_going()
    {
        var (far, near) = (field[7003], field[5004]);
        field.Place(Sword, User, 5005);
        var walker = field.Place(Sword, User, far.mTile.mIdx);
        var preview = walker.previewAttack(target, near);

        far.MoveTopTo(near);
        walker.triggerAttack(target);
        Assert.Equal(preview.Damage, 100 - target.getCurHp(), 0.001f);
        Assert.Equal(preview.Answer, 100 - walker.getCurHp(), 0.001f);
    }

    /// <summary>A friend on the far side of the enemy makes a critical blow likelier. The forecast tells the player so.</summary>
    [Fact]
    public void The_preview_knows_a_pincer()
    {
        Assert.Equal(0, attacker.previewAttack(target).Luck.CriticalChance);
        field.Place(Sword, Ally, 4006);
        Assert.Equal(15, attacker.previewAttack(target).Luck.CriticalChance);
        Assert.DoesNotContain(true, target.CrossState);

        // The computer compares fights with the same numbers, though no blow has noted the pincers yet.
        Assert.Equal(15, PiecesExtendWarValueCalc.CriticalChance(Fight.Between(attacker, target)));
        Assert.Equal(0, PiecesExtendWarValueCalc.CriticalChance(Fight.Between(field.Place(Sword, User, 5004), target)));

        // The usual blow beats him already, so a critical one could not do more.
        target.setHp(5);
        Assert.Equal(0, attacker.previewAttack(target).Luck.CriticalChance);
    }

    /// <summary>
    /// An archer was caught between two enemies, and attacks from afar now. The answer still uses what the last attack near him has noted, since only the
    /// attacked unit is looked at anew.
    /// </summary>
    [Theory]
    [InlineData(true, 15)]
    [InlineData(false, 0)]
    public void An_answer_uses_the_pincers_that_were_noted(bool isCaught, int chance)
    {
        attacker.CrossState = [isCaught, false, false];
        Assert.Equal((0, chance), (CriticalChance(BlowPhase.Strike), CriticalChance(BlowPhase.Answer)));

        int CriticalChance(BlowPhase phase) => PiecesExtendWarValueCalc.CriticalChance(Fight.Between(attacker, target, phase));
    }

    [Fact]
    public void Nobody_who_cannot_die_is_told_that_the_answer_may_be_deadly()
    {
        attacker.addDynamicFunction(Pfunction.Pfunction_CantDie);
        attacker.setHp(5);
        Assert.Equal((4f, 4f), (attacker.previewAttack(target).Answer, attacker.previewAttack(target).AnswerLuck.CriticalDamage));
        attacker.triggerAttack(target);
        Assert.Equal(1, attacker.getCurHp());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_preview_tells_what_the_blow_does(bool strikesFirst)
    {
        if (strikesFirst) target.addDynamicFunction(Pfunction.Pfunction_firstPlaceFightBack);
        var preview = attacker.previewAttack(target);
        attacker.triggerAttack(target);
        Assert.Equal(preview.Damage, 100 - target.getCurHp(), 0.001f);
        Assert.Equal(preview.Answer, 100 - attacker.getCurHp(), 0.001f);
    }
}
