/// <summary>How many troops a level lets the player set up, by the ground on which they stand. A place on which somebody stands already is none.</summary>
/// <param name="Inland">Places on land, with no water beside them.</param>
/// <param name="Beach">Places on land beside water, where a ship can lie, too.</param>
/// <param name="Water">Places on water, where land troops begin in transports.</param>
sealed record SetupGround(int Inland, int Beach, int Water)
{
    /// <summary>A land troop in a transport is worth this part of what it is worth ashore.</summary>
    const float Afloat = 0.5f;

    /// <summary>For a battle whose level cannot be read.</summary>
    public static readonly SetupGround Land = new(BoardData.TroopSlots, 0, 0);

    public int Places => Inland + Beach + Water;

    public int ShipPlaces => Beach + Water;

    public static SetupGround Of(BattleStart battle) => Battles.Rehearse(World.Current, battle.Board) is { } level ? Of(level) : Land;

    /// <param name="level">As it begins.</param>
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

    /// <summary>What a troop is worth where it has the right ground under it.</summary>
    /// <param name="strength">From 0 to 1.</param>
    public static float WorthOf(SpecialTroop troop, float strength) => (troop.getLevel() + 1) * strength;

    /// <summary>Gives each place to whoever is worth most there, so that those who are worth least find none.</summary>
    /// <param name="strength">From 0 to 1.</param>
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
            var (isShip, worth) = (Deployment.IsShip(troop), WorthOf(troop, strength(troop)));
            if (isShip) return new(troop, water > 0, water + beach > 0 ? worth : 0);
            return inland + beach > 0 ? new(troop, false, worth) : new(troop, true, water > 0 ? worth * Afloat : 0);
        }
    }

    /// <summary>Where a troop stands when the battle begins.</summary>
    /// <param name="Worth">Its level, as far as it has strength and the right ground.</param>
    public sealed record Post(SpecialTroop Troop, bool IsOnWater, float Worth)
    {
        public bool IsInTransport => IsOnWater && !Deployment.IsShip(Troop);
    }
}
