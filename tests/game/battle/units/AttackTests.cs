/*
 * Checks the course of a fight begun with triggerAttack: the order of its events, the damage, who
 * falls and the states left behind. The constructor puts two Sword units side by side and starts
 * two records, the event names in heard and the result of the last finished attack in info. Attack
 * adds a mark of its own to heard, so the place of the callback among the events can be compared
 * too. Watched fights use a second Battlefield with effects on, and go forward only as frames are
 * run. The event manager and the tables are static, so the class belongs to a collection, whose
 * tests xUnit does not run in parallel.
 */
using vorn.Common;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle.Units;

/// <summary>Fights between two units. With effects skipped a fight is over, reported and cleaned up when the call returns.</summary>
[Collection(Worlds.Name)]
public sealed class AttackTests : IDisposable
{
    readonly Battlefield field = new();
    readonly PiecesLogic attacker, target;
    readonly List<string> heard;
    /// <summary>
    /// Filled by the attackEnd listener, so it keeps its default until a fight has been reported.
    /// In mDieState, -1 means that nobody fell, 0 that the attacker fell and 1 that the target did.
    /// </summary>
    atkInfo info;

    /// <summary>
    /// Listening begins after both units are placed, so heard holds nothing of their arrival and a
    /// whole fight can be compared word for word.
    /// </summary>
    public AttackTests()
    {
        attacker = field.Place(Sword, Enemy, 4004);
        target = field.Place(Sword, User, 4005);
        heard = field.Listen();
        PiecesEventManager.addListener(PEvent.PEvent_attackEnd, (_, values) => info = values.getValue(EventKey.Attack, default(atkInfo)));
    }

    public void Dispose() => field.Dispose();

    void Attack() => attacker.triggerAttack(target, () => heard.Add("called back"));

    string Heard => string.Join(' ', heard);

    [Fact]
    public void A_blow_and_its_answer()
    {
        Attack();
        // The callback comes after the answer but before attackEnd. Code that is called back
        // therefore runs before the listeners of attackEnd have the result.
        Assert.Equal("readyAttack readyAttackTaregt AttributeChanged hurt AttackTaregtEnd attackReadyFightBack AttributeChanged hurt attackFightBackEnd called back attackEnd", Heard);
        Assert.True(info is { atksuccess: true, fightbackSuccess: true, mDieState: -1 });
        Assert.Equal(100 - info.atkDamage, target.getCurHp());
        Assert.Equal(100 - info.fightbackDamage, attacker.getCurHp());
        Assert.Equal((pieces_state.free, pieces_state.free, true), (attacker.mState, target.mState, attacker.IsAttacked));
    }

    [Fact]
    public void The_dead_do_not_answer()
    {
        target.setHp(1);
        // The tile is kept before the blow, because the fallen unit leaves it and the checks below
        // need it.
        var tile = target.mBoardTileLogic!;
        Attack();
        heard.RemoveAll(name => name == "AttributeChanged");
        Assert.Equal("readyAttack readyAttackTaregt hurt piecesDie AttackTaregtEnd called back attackEnd", Heard);
        Assert.Equal((1, 0f, 1), (info.mDieState, info.fightbackDamage, attacker.getKillNum()));
        Assert.Equal((0, 1, false), (tile.PiecesCount, tile.mTile.getPiecesDataCount(), target.Alive()));
        Assert.DoesNotContain(target, PieceManager.mInstance!.getPiecesByPlayerId(User));
        // A fresh Sword unit has a morale of 60, so the fight with its kill has brought 8.
        Assert.Equal(68, attacker.getShiqi());
    }

    /// <summary>
    /// With 100 points the attacker survives the early answer and strikes, and no second answer
    /// follows. With 1 point he falls to that answer, so his own blow never comes and mDieState is
    /// 0.
    /// </summary>
    [Theory]
    [InlineData(100, -1, "attackReadyFightBack hurt attackFightBackEnd readyAttackTaregt hurt AttackTaregtEnd called back attackEnd")]
    [InlineData(1, 0, "attackReadyFightBack hurt piecesDie attackFightBackEnd called back attackEnd")]
    public void The_quick_strike_first(float strength, int dead, string expected)
    {
        target.addDynamicFunction(Pfunction.Pfunction_firstPlaceFightBack);
        attacker.setHp(strength);
        Attack();
        Assert.Equal("readyAttack " + expected, string.Join(' ', heard.Where(name => name != "AttributeChanged")));
        Assert.Equal(dead, info.mDieState);
        Assert.Equal(pieces_state.free, target.mState);
    }

    [Theory]
    [InlineData("limited")]
    [InlineData("no answer to this attacker")]
    [InlineData("ships out of reach")]
    [InlineData("two tiles away")]
    [InlineData("cannot act")]
    public void Who_cannot_strike_back_lets_the_attack_end(string reason)
    {
        // Two of the reasons lie in the kind or place of the striker, so another unit attacks. The
        // others are set below on the usual pair: two on the target, and the ban on answers on the
        // striker himself.
        var by = reason switch
        {
            "ships out of reach" => field.Place(Ship, Enemy, 3004),
            "two tiles away" => field.Place(Archer, Enemy, 4003),
            _ => attacker,
        };
        if (reason == "limited") target.Bonuses.MayNotAnswer = true;
        if (reason == "no answer to this attacker") by.addDynamicFunction(Pfunction.Pfunction_cannotFightBackAble);
        if (reason == "cannot act") target.addDynamicFunction(Pfunction.Pfunction_noAction);

        by.triggerAttack(target, () => heard.Add("called back"));
        Assert.True(info is { atksuccess: true, fightbackSuccess: false, fightbackDamage: 0 });
        Assert.Equal(pieces_state.free, target.mState);
        Assert.EndsWith("AttackTaregtEnd called back attackEnd", Heard);
    }

    /// <summary>The caller must be told of the end of every attack, even one without a result, or a computer's turn would never end.</summary>
    [Fact]
    public void An_attack_without_a_result_still_calls_back()
    {
        attacker.triggerAttack(field[1001], () => heard.Add("empty tile"));
        // The ban is lifted again after this attack, so that the last one can fail only because
        // its target is dead.
        attacker.mPiecesData.mLimitAtkTurn = 1;
        attacker.triggerAttack(target, () => heard.Add("banned"));
        attacker.mPiecesData.mLimitAtkTurn = 0;
        target.piecesDie(null);
        heard.RemoveAll(name => name is "piecesDie" or "AttributeChanged");
        attacker.triggerAttack(target, () => heard.Add("dead"));
        // The exact list also shows that no event of a fight was raised, neither readyAttack nor
        // attackEnd.
        Assert.Equal(["empty tile", "banned", "dead"], heard);
    }

    [Fact]
    public void A_second_attack_follows_once_at_its_own_rate()
    {
        // The function permits a second attack and StrikeTwice gives its rate. Two blows land but
        // only one is answered, and afterwards the rate is back at -1 and the target may answer
        // again.
        attacker.addDynamicFunction(Pfunction.Pfunction_canSecondAttack);
        attacker.Bonuses.StrikeTwice(0.5f);
        Attack();
        Assert.Equal(2, heard.Count(name => name == "AttackTaregtEnd"));
        Assert.Equal(1, heard.Count(name => name == "attackFightBackEnd"));
        Assert.Equal((-1f, false), (attacker.mSecondDamageRate, target.Bonuses.MayNotAnswer));
        Assert.False(vorn.AILogic.Instance!.pause);
    }

    [Fact]
    public void A_unit_dies_once()
    {
        target.piecesDie(attacker);
        target.piecesDie(attacker);
        // A unit that is already dead takes no damage, so the call reports 0 and the kill is not
        // counted again.
        Assert.Equal(0, target.excuteDamage(10, attacker, false));
        Assert.Equal(1, attacker.getKillNum());
        Assert.Single(heard, "piecesDie");
    }

    /// <summary>Skills, scripts and lessons listen to the events of a fight. If one of them fails, the fight still goes on to its end.</summary>
    [Fact]
    public void Who_stumbles_over_an_event_stops_no_fight()
    {
        field.World.CatchFaults = true;
        PiecesEventManager.addListener(PEvent.PEvent_hurt, (_, _) => throw new InvalidOperationException("stumbled"));
        Attack();
        Assert.EndsWith("attackFightBackEnd called back attackEnd", Heard);
        // One error for the blow and one for the answer, since hurt is raised for both and the
        // listener fails each time.
        Assert.Equal(2, field.World.Log.Errors.Count());
    }

    [Fact]
    public void A_fault_in_a_value_ends_the_blow_but_not_the_fight()
    {
        // Only the attacker's value fails. The 0 for other units leaves the answer countable, so
        // the fight has something to go on with.
        PiecesLogic.addFormulaInterface(FormulaType.Formula_atkValue, (_, unit, _, _, in _) => unit == attacker ? throw new InvalidOperationException("no such value") : 0);
        // The fault still reaches the caller, but only after the answer, the callback and
        // attackEnd have been dealt with.
        Assert.Throws<InvalidOperationException>(Attack);
        Assert.EndsWith("attackFightBackEnd called back attackEnd", Heard);
        Assert.Equal((0f, pieces_state.free, pieces_state.free), (info.atkDamage, attacker.mState, target.mState));
    }

    /// <summary>Figures without an animation, or figures that are gone, must not hold up the player or a computer's turn.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_watched_fight_ends_whatever_the_figures_do(bool fallsInTheMiddle)
    {
        using var watched = new Battlefield(skipEffects: false);
        Change(Sword, row => row with { mPrefabPath = "figure" });
        var (striker, struck) = (watched.Place(Sword, User, 4004), watched.Place(Sword, Enemy, 4005));
        var ended = 0;
        striker.triggerAttack(struck, () => ended++);
        // With effects on, triggerAttack returns while the fight is still running: both units are
        // bound to it and nobody has been called back.
        Assert.Equal((0, pieces_state.attacking, pieces_state.attack_locked), (ended, striker.mState, struck.mState));
        if (fallsInTheMiddle) striker.piecesDie(null);
        for (var i = 0; i < 60; i++) watched.World.Frame(0.05f);
        // The 60 frames make 3 seconds. An untroubled blow takes about 33.8 of 100 points, which
        // leaves 66 as a whole number. If the striker falls before his blow lands, the target
        // keeps all 100. The callback comes once in both cases.
        Assert.Equal((1, fallsInTheMiddle ? 100 : 66, pieces_state.free), (ended, (int)struck.getCurHp(), struck.mState));
    }

    /// <summary>The damage comes at the moment that the attacker's animation names, not before and not at its end.</summary>
    [Fact]
    public void A_watched_blow_falls_at_its_moment()
    {
        using var game = new Headless();
        using var watched = new Battlefield(skipEffects: false, on: game.World);
        Change(Sword, row => row with { mPrefabPath = "troop" });
        var (striker, struck) = (watched.Place(Sword, User, 4004), watched.Place(Sword, Enemy, 4005));
        game.Frame();
        var moment = striker.getEventTriggerTime("attack3", ConstantData.mShowDamageEventName);
        // The lower bound keeps the wait of moment - 0.05 positive, and the upper one keeps the
        // whole blow within the time allowed below.
        Assert.InRange(moment, 0.1f, 2);

        var ended = false;
        striker.triggerAttack(struck, () => ended = true);
        game.Run(moment - 0.05f);
        Assert.Equal(100, struck.getCurHp());
        // This ends 0.05 seconds after the named moment, so the damage must fall within a window
        // of 0.1 seconds around it.
        game.Run(0.1f);
        Assert.True(struck.getCurHp() < 100 && !ended);
        game.RunUntil(() => ended, 5);
        Assert.True(striker.getCurHp() < 100);
        game.Run(2);
        Assert.Equal(("standby", "standby3"), (striker.CurrentAnima, striker.SpineAnimation[0].Player.Clip));
    }

    /// <summary>A long shot may come from a tile in the fog. The player sees the enemy who strikes him, but only during the blow.</summary>
    [Fact]
    public void A_blow_out_of_the_fog_shows_the_striker()
    {
        using var game = new Headless();
        using var watched = new Battlefield(skipEffects: false, on: game.World);
        Change(Archer, row => row with { mPrefabPath = "troop" });
        var (striker, struck) = (watched.Place(Archer, Enemy, 4004), watched.Place(Archer, User, 4006));
        game.Frame();
        watched.Board.ListenToUnits();
        watched[4004].MiWuCount = 0;
        watched.Turn(Enemy);
        // The striker starts out hidden, so it can only be the attack that shows him below.
        striker.hide();

        striker.triggerAttack(struck);
        // The target still has all its points here, so the striker is seen before his shot lands.
        Assert.Equal((true, "attack", 100), (striker.isShow(), striker.CurrentAnima, struck.getCurHp()));
        game.RunUntil(() => striker.mState == pieces_state.free && struck.mState == pieces_state.free, 5);
        Assert.True(struck.getCurHp() < 100 && !striker.isShow());
    }
}
