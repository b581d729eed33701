/// <summary>
/// How functions and one-time advantages change the damage of a blow. Skills give these advantages.
/// </summary>
public static partial class PiecesExtendMethod
{
    const int MostAssists = 2;

    /// <inheritdoc cref="Fighter.IsPinchedBy"/>
    [Outside] public static bool isInCross(this PiecesLogic unit, in Fighter target) => target.IsPinchedBy(unit);

    /// <summary>The number of friends next to both fighters who help the attacker, 2 at most.</summary>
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

    /// <summary>True when a friend on this tile, next to the target, helps the attacker.</summary>
    internal static bool Assists(this BoardTileLogic tile, PiecesLogic attacker, in Fight fight) =>
        fight.TopOn(tile) is { } friend && friend.PieceCampId == attacker.PieceCampId && friend.hasFunction(Pfunction.Pfunction_provideAssistAddition)
        && fight.Distance(friend, attacker) == 1;

    /// <summary>
    /// The share of the damage that this attack does. It depends on skills, and is different for a second attack, an extra attack, or an attack on
    /// several tiles.
    /// </summary>
    public static float getDamageRate(this PiecesLogic attacker, PiecesLogic? target, in Fight fight) =>
        attacker.Bonuses.Raise(attacker.Bonuses.RateOfBlow(attacker.hasFunction(Pfunction.Pfunction_canSecondAttack))
            ?? attacker.getFormulaChainValue(FormulaType.Formula_damagemole, target, fight), fight.Of(attacker).Scale);

    public static float getDefPercent(this PiecesLogic unit, PiecesLogic? attacker, in Fight fight) => unit.getFormulaChainValue(FormulaType.Formula_defPecent, attacker, fight) + unit.defPercent;

    public static float getDefValue(this PiecesLogic unit, PiecesLogic? attacker, in Fight fight) => unit.getFormulaChainValue(FormulaType.Formula_defValue, attacker, fight) + unit.defValue;

    public static float getDamageScale(this PiecesLogic unit, PiecesLogic? target, in Fight fight) => 1f + Math.Max(unit.getFormulaChainValue(FormulaType.Formula_damageAddPecent, target, fight), -1);

    /// <summary>The share of the damage done that the unit gains as strength.</summary>
    public static float GetSuckBloodPecent(this PiecesLogic unit, PiecesLogic? target, in Fight fight) => Math.Max(unit.getFormulaChainValue(FormulaType.Formual_bloodPercent, target, fight), 0);
}
