/// <summary>Previews of fights. They change neither unit.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>True when a blow of the other unit would kill this one.</summary>
    public bool canBeKilledImmediately(PiecesLogic killer) => killer.getDamage(this) > getCurHp();

    /// <summary>True when this unit would die by the answer to its own attack.</summary>
    public bool canBeKilledAtFigtbackImmediately(PiecesLogic target) => target.AnswerAfter(this) > getCurHp();

    /// <summary>The damage that this unit would do to its attacker after it was hit.</summary>
    float AnswerAfter(PiecesLogic attacker)
    {
        var strike = Fight.Between(attacker, this);
        return PiecesExtendWarValueCalc.ExpectedDamage(strike with { Phase = BlowPhase.Answer, Target = strike.Target.After(PiecesExtendWarValueCalc.ExpectedDamage(strike)) });
    }

    /// <summary>True when the unit, after a move to this tile, would support friends who already attack the target.</summary>
    public bool willMakeSuppoetAtkIfMoveTo(BoardTileLogic tile, PiecesLogic target)
    {
        var pressing = target.getSurroundEnemy(1);
        return pressing.Count > 2 || pressing.Exists(friend => friend.mBoardTileLogic is { } there && there != tile && there != mBoardTileLogic
            && mBoardLogic.getDistanceByTile(there.mTile, tile.mTile) == 1);
    }

    /// <summary>The result of an attack that the player reads before he attacks. The target must be visible to him.</summary>
    /// <param name="from">The tile from which the unit would attack. Null for its present tile.</param>
    public BlowPreview previewAttack(PiecesLogic target, BoardTileLogic? from = null)
    {
        var strike = Foresee(target, from ?? mBoardTileLogic);
        var (answer, answerLuck, answerComesFirst) = (0f, default(Luck), false);
        var answers = target.fightBackAble(this, strike.Attacker.Tile?.mTile, strike.Target.Tile?.mTile, false);
        if (answers && target.hasFunction(Pfunction.Pfunction_firstPlaceFightBack))
        {
            answerComesFirst = true;
            (answer, answerLuck) = Blow(strike with { Phase = BlowPhase.Answer });
            strike = strike with { Attacker = strike.Attacker.After(answer) };
        }
        var (damage, luck) = Blow(strike);
        var afterMiss = default((int, float));
        if (answers && !answerComesFirst)
        {
            (answer, answerLuck) = Blow(AfterStrike(strike, damage));
            var (harder, _) = luck.MissChance > 0 ? Blow(AfterStrike(strike, damage: 0)) : default;
            if (ShownLoss(harder) > ShownLoss(answer)) afterMiss = (luck.MissChance, harder);
        }
        return new(damage, answer, answerComesFirst, strike.Target.IsPinchedBy(this), luck, answerLuck, afterMiss);

        // When a unit attacks an enemy beside it, it no longer counts as standing in pincers.
        static Fight AfterStrike(in Fight strike, float damage) => strike with
        {
            Phase = BlowPhase.Answer,
            Target = strike.Target.After(damage),
            Attacker = strike.Attacker with { IsInPincers = strike.Attacker.IsInPincers && strike.Distance(strike.Attacker.Unit, strike.Target.Unit) > 1 },
        };

        static (float Damage, Luck Luck) Blow(in Fight fight)
        {
            var receiver = fight.Receiver;
            var damage = receiver.Unit.Bearable(PiecesExtendWarValueCalc.ExpectedDamage(fight), receiver.Strength);
            if (damage <= 0) return default;
            var chance = PiecesExtendWarValueCalc.CriticalChance(fight);
            var critical = chance > 0 ? receiver.Unit.Bearable(PiecesExtendWarValueCalc.getFinalDamage(fight with { IsCritical = true }), receiver.Strength) : damage;
            var missRate = receiver.Unit.getMissRate(fight.Dealer.Unit, fight);
            // A blow that takes all strength cannot take more, whatever luck adds.
            if (damage >= receiver.Strength) return (damage, new(0, damage, missRate, 0));
            return (damage, new(critical > damage ? chance : 0, Math.Max(critical, damage), missRate, Foresight.SecondBlowChance(fight)));
        }
    }

    /// <summary>An attack after a move to this tile, or by the skill whose target is being chosen. Enemies that the player does not see are left out.</summary>
    internal Fight Foresee(PiecesLogic target, BoardTileLogic? from) =>
        new Fight(Fighter.Now(this) with { Tile = from, Scale = CommandedBlow ?? Bonuses.Scale }, Fighter.Now(target), BlowPhase.Strike, false) { IsForeseen = true }.WithPincers();
}
