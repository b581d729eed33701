/// <summary>
/// What functions and one-time bonuses do to a blow. Skills set the bonuses; a blow that lands uses them up, weighing it does not.
/// </summary>
public static partial class PiecesExtendMethod
{
    const int MostAssists = 2;

    /// <summary>The unit has an enemy between itself and a friend, and knows how to use that.</summary>
    public static bool isInCross(this PiecesLogic unit, in Fighter target) => target.IsInPincers && unit.hasFunction(Pfunction.Pfunction_enjoyCrossAttackAddition);

    /// <summary>Friends next to both fighters, two at most.</summary>
    public static int assistFriendsCount(this PiecesLogic attacker, PiecesLogic? target, in Fight fight)
    {
        if (target == null || !attacker.CanBeAssisted(target, fight)) return 0;
        var count = 0;
        foreach (var tile in fight.Of(target).Tile!.Around)
            if (tile?.Assists(attacker, fight) == true) count++;
        return Math.Min(count, MostAssists);
    }

    internal static bool CanBeAssisted(this PiecesLogic attacker, PiecesLogic target, in Fight fight) =>
        attacker.hasFunction(Pfunction.Pfunction_enjoyAssistAddition) && fight.Distance(attacker, target) == 1 && attacker.canBattleAble() && attacker.getBaseMoveDistance() > 0;

    /// <summary>Somebody on this tile, next to the target, helps the attacker.</summary>
    internal static bool Assists(this BoardTileLogic tile, PiecesLogic attacker, in Fight fight) =>
        fight.TopOn(tile) is { } friend && friend.PieceCampId == attacker.PieceCampId && friend.hasFunction(Pfunction.Pfunction_provideAssistAddition)
        && fight.Distance(friend, attacker) == 1;

    /// <summary>The share of the damage that lands: that of a second or a spreading blow, else what skills say; repeated and strengthened blows add to it.</summary>
    public static float getDamageRate(this PiecesLogic attacker, PiecesLogic? target, in Fight fight, bool lands = false)
    {
        var (bonuses, isFirst) = (attacker.Bonuses, attacker.hasFunction(Pfunction.Pfunction_canSecondAttack));
        var rate = bonuses.Raise(bonuses.RateOfBlow(isFirst) ?? attacker.getFormulaChainValue(FormulaType.Formula_damagemole, target, fight));
        if (lands) bonuses.UseUpRates(isFirst);
        return rate;
    }

    public static float getDefPercent(this PiecesLogic unit, PiecesLogic? attacker, in Fight fight, bool lands = false)
    {
        var percent = unit.getFormulaChainValue(FormulaType.Formula_defPecent, attacker, fight) + unit.defPercent;
        if (lands) unit.Bonuses.CoverWith(0, unit.defValue);
        return percent;
    }

    public static float getDefValue(this PiecesLogic unit, PiecesLogic? attacker, in Fight fight, bool lands = false)
    {
        var value = unit.getFormulaChainValue(FormulaType.Formula_defValue, attacker, fight) + unit.defValue;
        if (lands) unit.Bonuses.CoverWith(unit.defPercent, 0);
        return value;
    }

    public static float getDamageScale(this PiecesLogic unit, PiecesLogic? target, in Fight fight) => 1f + Math.Max(unit.getFormulaChainValue(FormulaType.Formula_damageAddPecent, target, fight), -1);

    /// <summary>The share of its damage that the unit gains as strength.</summary>
    public static float GetSuckBloodPecent(this PiecesLogic unit, PiecesLogic? target, in Fight fight) => Math.Max(unit.getFormulaChainValue(FormulaType.Formual_bloodPercent, target, fight), 0);
}
