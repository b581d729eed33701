/// <summary>
/// A blow between two units, with both as they would be at that moment. The rules for damage, luck and skills read only this value, not the units
/// themselves. So a preview can ask about another tile or a weakened unit without changing anything.
/// </summary>
/// <param name="Attacker">The unit that began the fight, even when the blow is the other one's answer.</param>
/// <param name="IsCritical">True when the blow is a critical hit.</param>
public readonly record struct Fight(Fighter Attacker, Fighter Target, BlowPhase Phase, bool IsCritical)
{
    /// <summary>No fight: used to ask for the values that a unit has by itself.</summary>
    public static readonly Fight None;

    /// <summary>True for a preview that the player sees. Enemies that he does not see are ignored, so that it does not reveal them.</summary>
    internal bool IsForeseen { get; init; }

    /// <summary>The unit that strikes this blow.</summary>
    public Fighter Dealer => Phase == BlowPhase.Answer ? Target : Attacker;

    /// <summary>The unit that is hit by this blow.</summary>
    public Fighter Receiver => Phase == BlowPhase.Answer ? Attacker : Target;

    /// <summary>A blow between two units as they are now.</summary>
    public static Fight Between(PiecesLogic attacker, PiecesLogic target, BlowPhase phase = BlowPhase.Strike) =>
        new Fight(Fighter.Now(attacker), Fighter.Now(target), phase, false).WithPincers();

    /// <summary>The same blow, with the target in pincers if one of the attacker's friends would stand opposite him.</summary>
    internal Fight WithPincers() => this with { Target = Target with { IsInPincers = Target.Tile is { } tile && BoardLogic.PartnerOpposite(Attacker.Unit, tile, this) >= 0 } };

    /// <summary>A unit as it would be in this fight. A unit that does not take part is taken as it is now.</summary>
    public Fighter Of(PiecesLogic unit) => Attacker.Unit == unit ? Attacker : Target.Unit == unit ? Target : Fighter.Now(unit);

    /// <summary>The distance between two units in tiles; -1 if one of them is not on the board.</summary>
    public int Distance(PiecesLogic one, PiecesLogic other) =>
        Of(one).Tile is { } from && Of(other).Tile is { } to ? from.mBoardLogic.getDistanceByTile(from.mTile, to.mTile) : -1;

    /// <summary>Units of the same side that would be near this unit. With a range of 2 or more, the unit itself is included.</summary>
    public List<PiecesLogic> FriendsAround(PiecesLogic unit, int range) => Around(unit, range, friends: true);

    public List<PiecesLogic> EnemiesAround(PiecesLogic unit, int range) => Around(unit, range, friends: false);

    /// <summary>The unit that would be on top of this tile; null if there is none.</summary>
    internal PiecesLogic? TopOn(BoardTileLogic tile)
    {
        if (Attacker.IsElsewhere && tile == Attacker.Tile) return Attacker.Unit;
        foreach (var unit in tile.mPiecesLogic)
            if (Counts(unit)) return unit;
        return null;
    }

    List<PiecesLogic> Around(PiecesLogic unit, int range, bool friends)
    {
        var found = new List<PiecesLogic>();
        if (Of(unit).Tile is not { } centre) return found;
        var tiles = new List<BoardTileLogic>();
        centre.mBoardLogic.getSurroundTileIdxs(tiles, centre.mTile, range);
        foreach (var tile in tiles)
        {
            if (Attacker.IsElsewhere && tile == Attacker.Tile) Consider(Attacker.Unit);
            foreach (var other in tile.mPiecesLogic)
                if (Counts(other)) Consider(other);
        }
        return found;

        void Consider(PiecesLogic other)
        {
            if (other.PieceCampId == unit.PieceCampId == friends && other.CanBeAttacked()) found.Add(other);
        }
    }

    /// <summary>True when a unit would still be on its present tile. In a preview, enemies that the player does not see do not count.</summary>
    bool Counts(PiecesLogic unit) => !(Attacker.IsElsewhere && unit == Attacker.Unit) && (!IsForeseen || unit.isShow());
}

/// <summary>The two blows of a fight.</summary>
public enum BlowPhase
{
    None,

    /// <summary>The blow of the attacker.</summary>
    Strike,

    /// <summary>The blow of the attacked unit. Some units strike it before the attacker does.</summary>
    Answer,
}
