/// <summary>One side of a <see cref="Fight"/>: a unit as it would be, whatever it is now.</summary>
/// <param name="Tile">Where it would stand.</param>
/// <param name="IsInPincers">It stands between two enemies.</param>
public readonly record struct Fighter(PiecesLogic Unit, BoardTileLogic? Tile, float Strength, int Morale, bool IsInPincers)
{
    public static Fighter Now(PiecesLogic unit) => new(unit, unit.mBoardTileLogic, unit.getCurHp(), unit.getShiqi(), Array.IndexOf(unit.CrossState, true) >= 0);

    /// <summary>It would have been struck before.</summary>
    internal bool IsStruck { get; init; }

    /// <summary>It would have to go there first.</summary>
    public bool IsElsewhere => Unit != null && Tile != Unit.mBoardTileLogic;

    /// <summary>It would have moved in this turn.</summary>
    public bool HasMoved => IsElsewhere || Unit.IsMoved;

    /// <summary>The length of that way.</summary>
    public int TilesMoved => IsElsewhere && Tile != null ? Unit.WayTo(Tile).Count - 1 : Unit.MovedDistance;

    /// <summary>The factors that its ground, or the building around it, gives.</summary>
    public float GroundForAttack => Tile?.getPecentTerrain(Unit, true) ?? 1;

    public float GroundForDefence => Tile?.getPecentTerrain(Unit, false) ?? 1;

    /// <summary>The same unit when it has taken some damage, and lost heart by it.</summary>
    internal Fighter After(float damage) =>
        this with { Strength = Strength - Math.Max(damage, 0), Morale = Math.Max(Morale - Unit.MoraleLostBy(damage), ConstantData.MORALE_MIN), IsStruck = IsStruck || damage > 0 };
}
