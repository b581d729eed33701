/// <summary>What a fight would bring. Nobody's state changes by the question.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>The blow of another unit would kill this one.</summary>
    public bool canBeKilledImmediately(PiecesLogic killer) => killer.getDamage(this) > getCurHp();

    /// <summary>This unit would die by the answer to its own blow.</summary>
    public bool canBeKilledAtFigtbackImmediately(PiecesLogic target) => target.AnswerAfter(this) > getCurHp();

    /// <summary>What it would do to its attacker after his blow.</summary>
    float AnswerAfter(PiecesLogic attacker)
    {
        var strike = Fight.Between(attacker, this);
        return PiecesExtendWarValueCalc.ExpectedDamage(strike with { Phase = BlowPhase.Answer, Target = strike.Target.After(PiecesExtendWarValueCalc.ExpectedDamage(strike)) });
    }

    /// <summary>Whether a move to the tile would bring it to the side of others who press the target.</summary>
    public bool willMakeSuppoetAtkIfMoveTo(BoardTileLogic tile, PiecesLogic target)
    {
        var pressing = target.getSurroundEnemy(1);
        return pressing.Count > 2 || pressing.Exists(friend => friend.mBoardTileLogic is { } there && there != tile && there != mBoardTileLogic
            && mBoardLogic.getDistanceByTile(there.mTile, tile.mTile) == 1);
    }

    /// <summary>What the player is told before he attacks a unit that he sees.</summary>
    /// <param name="from">Where he would strike from; his own tile when none is given.</param>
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
        if (answers && !answerComesFirst) (answer, answerLuck) = Blow(AfterStrike(strike, damage));
        return new(damage, answer, answerComesFirst, this.isInCross(strike.Target), luck, answerLuck);

        // Whoever strikes face to face has left the pincer that he was in.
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
            var secondBlow = damage < receiver.Strength ? Foresight.SecondBlowChance(fight) : 0;
            return (damage, new(critical > damage ? chance : 0, Math.Max(critical, damage), missRate, secondBlow));
        }
    }

    /// <summary>The blow after a move to the tile, as far as the player knows what awaits him there.</summary>
    internal Fight Foresee(PiecesLogic target, BoardTileLogic? from)
    {
        var fight = Fight.Between(this, target) with { IsForeseen = true };
        fight = fight with { Attacker = fight.Attacker with { Tile = from } };
        if (target.mBoardTileLogic is not { } tile || !target.canBattleAble()) return fight;
        return fight with { Target = fight.Target with { IsInPincers = BoardLogic.PartnerOpposite(this, tile, fight) >= 0 } };
    }
}
