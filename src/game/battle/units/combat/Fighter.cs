/// <summary>One of the two units in a <see cref="Fight"/>, with its values as they would be then.</summary>
/// <param name="Tile">The tile where the unit would stand; null if it is not on the board.</param>
/// <param name="IsInPincers">
/// True when the unit stands between two enemies on opposite sides. For the unit that began the fight, and is hit by the answer, this is what the last
/// attack near it has noted.
/// </param>
public readonly record struct Fighter(PiecesLogic Unit, BoardTileLogic? Tile, float Strength, int Morale, bool IsInPincers)
{
    public static Fighter Now(PiecesLogic unit) => new(unit, unit.mBoardTileLogic, unit.getCurHp(), unit.getShiqi(), Array.IndexOf(unit.CrossState, true) >= 0) { Scale = unit.Bonuses.Scale };

    /// <summary>The factor that a skill gives the damage of the unit's blow.</summary>
    internal float Scale { get; init; }

    /// <summary>True when the unit would already have been hit in this fight.</summary>
    internal bool IsStruck { get; init; }

    /// <summary>True when the unit stands in pincers, and its attacker has the function to profit from it.</summary>
    public bool IsPinchedBy(PiecesLogic attacker) => IsInPincers && attacker.hasFunction(Pfunction.Pfunction_enjoyCrossAttackAddition);

    /// <summary>True when the unit would have to move to its tile first.</summary>
    public bool IsElsewhere => Unit != null && Tile != Unit.mBoardTileLogic;

    /// <summary>True when the unit has moved in this turn, or would have to move for this fight.</summary>
    public bool HasMoved => IsElsewhere || Unit.IsMoved;

    /// <summary>How many tiles the unit has moved in this turn, or would have to move for this fight.</summary>
    public int TilesMoved => IsElsewhere && Tile != null ? Unit.WayTo(Tile).Count - 1 : Unit.MovedDistance;

    /// <summary>The factor that the ground, or the building around it, gives to the unit's attack. Below: to its defence.</summary>
    public float GroundForAttack => Tile?.getPecentTerrain(Unit, true) ?? 1;

    public float GroundForDefence => Tile?.getPecentTerrain(Unit, false) ?? 1;

    /// <summary>The unit after it has taken some damage, and lost morale by it.</summary>
    internal Fighter After(float damage) =>
        this with { Strength = Strength - Math.Max(damage, 0), Morale = Math.Max(Morale - Unit.MoraleLostBy(damage), ConstantData.MORALE_MIN), IsStruck = IsStruck || damage > 0 };
}
