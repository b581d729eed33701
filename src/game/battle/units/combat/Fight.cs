/// <summary>
/// What a question about a blow is asked of: the two as they would be when it falls. The rules for damage, luck and skills read this value and
/// never the units' own state, so a preview can ask about another tile or a weakened fighter, and nothing has to be put back.
/// </summary>
/// <param name="Attacker">Who began, also while the other one answers.</param>
/// <param name="IsCritical">The blow is a critical one.</param>
public readonly record struct Fight(Fighter Attacker, Fighter Target, BlowPhase Phase, bool IsCritical)
{
    /// <summary>Nobody strikes: the values that a unit has by itself.</summary>
    public static readonly Fight None;

    /// <summary>The player wonders. Enemies whom he does not see have no part in it.</summary>
    internal bool IsForeseen { get; init; }

    /// <summary>Who deals this blow.</summary>
    public Fighter Dealer => Phase == BlowPhase.Answer ? Target : Attacker;

    /// <summary>Who takes it.</summary>
    public Fighter Receiver => Phase == BlowPhase.Answer ? Attacker : Target;

    /// <summary>A blow between two units as they are.</summary>
    public static Fight Between(PiecesLogic attacker, PiecesLogic target, BlowPhase phase = BlowPhase.Strike) => new(Fighter.Now(attacker), Fighter.Now(target), phase, false);

    /// <summary>A unit as this fight takes it. Who has no part in it is as he is.</summary>
    public Fighter Of(PiecesLogic unit) => Attacker.Unit == unit ? Attacker : Target.Unit == unit ? Target : Fighter.Now(unit);

    /// <summary>In tiles; -1 when one of them is on none.</summary>
    public int Distance(PiecesLogic one, PiecesLogic other) =>
        Of(one).Tile is { } from && Of(other).Tile is { } to ? from.mBoardLogic.getDistanceByTile(from.mTile, to.mTile) : -1;

    /// <summary>Those of its side who would be near the unit. From 2 tiles on its own tile counts too.</summary>
    public List<PiecesLogic> FriendsAround(PiecesLogic unit, int range) => Around(unit, range, friends: true);

    public List<PiecesLogic> EnemiesAround(PiecesLogic unit, int range) => Around(unit, range, friends: false);

    /// <summary>Who would be on top of the tile.</summary>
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

    /// <summary>Whether somebody would still be where he is, as far as who asks can know.</summary>
    bool Counts(PiecesLogic unit) => !(Attacker.IsElsewhere && unit == Attacker.Unit) && (!IsForeseen || unit.isShow());
}

/// <summary>Which blow of a fight falls.</summary>
public enum BlowPhase
{
    None,

    /// <summary>The attacker's.</summary>
    Strike,

    /// <summary>That of the attacked unit, which some deal before they are struck.</summary>
    Answer,
}
