/// <summary>Counts the places where a level lets the player set up troops, by their ground. Places where a unit already stands do not count.</summary>
/// <param name="Inland">The number of places on land without water beside them.</param>
/// <param name="Beach">The number of places on land beside water, where ships can be set up, too.</param>
/// <param name="Water">The number of places on water. Land troops begin there in transport ships.</param>
sealed record SetupGround(int Inland, int Beach, int Water)
{
    /// <summary>The value of a land troop in a transport ship, as a part of its value on land.</summary>
    internal const float Afloat = 0.5f;

    /// <summary>The places for a battle whose level cannot be read.</summary>
    public static readonly SetupGround Land = new(BoardData.TroopSlots, 0, 0);

    public int Places => Inland + Beach + Water;

    public int ShipPlaces => Beach + Water;

    public static SetupGround Of(BattleStart battle) => Battles.Rehearse(World.Current, battle.Board) is { } level ? Of(level) : Land;

    /// <param name="level">The level as it is at the beginning of the battle.</param>
    public static SetupGround Of(BoardData level) => Of(level, level.mTiles.Values.Where(IsFreePlace));

    /// <summary>True for a tile that the level marks for the player's troops, and on which nobody stands.</summary>
    static bool IsFreePlace(BoardTile tile) => tile.mPieces.Exists(IsMark) && !tile.mPieces.Exists(static unit => unit.mPlayerId >= 0 && !IsMark(unit));

    public static SetupGround Of(BoardData level, IEnumerable<BoardTile> places)
    {
        var ground = places.CountBy(place => place.IsSea ? nameof(Water) : level.CanShipsLie(place) ? nameof(Beach) : nameof(Inland)).ToDictionary();
        return new(ground.GetValueOrDefault(nameof(Inland)), ground.GetValueOrDefault(nameof(Beach)), ground.GetValueOrDefault(nameof(Water)));
    }

    static bool IsMark(PiecesData unit) => GameConfigData.isPieceTypeOf(pieces_type.pieces_type_troop, GameConfigData.mPiecesConfig[unit.mPiecesIdx]);

    public bool HasUseFor(SpecialTroop troop) => (Deployment.IsShip(troop) ? ShipPlaces : Places) > 0;

    /// <summary>Gives the places to troops, each time to the one that is worth most there. The least valuable troops may find no place.</summary>
    /// <param name="strength">Tells the strength that a troop has left, from 0 to 1.</param>
    public List<Post> Fill(IEnumerable<SpecialTroop> troops, Func<SpecialTroop, float> strength)
    {
        var (waiting, posts, inland, beach, water) = (troops.ToList(), new List<Post>(), Inland, Beach, Water);
        while (waiting.Select(BestFor).MaxBy(static post => post.Worth) is { Worth: > 0 } next)
        {
            waiting.Remove(next.Troop);
            posts.Add(next);
            if (next.IsOnWater) water--;
            else if (inland > 0 && !Deployment.IsShip(next.Troop)) inland--;
            else beach--;
        }
        return posts;

        Post BestFor(SpecialTroop troop)
        {
            var (isShip, part) = (Deployment.IsShip(troop), strength(troop));
            if (isShip) return new(troop, water > 0, water + beach > 0 ? part : 0);
            return inland + beach > 0 ? new(troop, false, part) : new(troop, true, water > 0 ? part * Afloat : 0);
        }
    }

    /// <summary>The kind of place at which a troop begins the battle.</summary>
    /// <param name="Part">The part of its value that the troop has there, from 0 to 1: less if it is wounded or has the wrong ground.</param>
    public sealed record Post(SpecialTroop Troop, bool IsOnWater, float Part)
    {
        /// <summary>The value by which troops are chosen: the level, as far as it counts there.</summary>
        public float Worth => (Troop.getLevel() + 1) * Part;

        public bool IsInTransport => IsOnWater && !Deployment.IsShip(Troop);
    }
}
