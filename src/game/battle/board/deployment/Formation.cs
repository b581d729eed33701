/// <summary>
/// Finds a good order of battle for the player's troops: ships on water, the others on the tiles that the level names first, and none alone. Soldiers
/// who fight hand to hand stand where enemies will come, throwers behind them, and siege engines where it is safest.
/// </summary>
sealed class Formation(BoardLogic board, IReadOnlyList<BoardTileLogic> places)
{
    const int Horse = 1;

    /// <summary>The tile for each troop. Troops without a tile are left out.</summary>
    /// <param name="troops">All troops, in the order in which the computer moves them.</param>
    /// <param name="going">The troops that get a tile, and which of them start on a ship.</param>
    public List<(SpecialTroop Troop, BoardTileLogic Place)> For(IReadOnlyList<SpecialTroop> troops, IReadOnlyList<SetupGround.Post> going)
    {
        var marching = troops.Intersect(going.Select(static post => post.Troop)).ToList();
        var ships = marching.FindAll(Deployment.IsShip);
        // If the water is full, other ships lie on the beach, where most water is near.
        var berths = places.Where(place => board.mBoardData.CanShipsLie(place.mTile))
            .OrderByDescending(static place => place.IsSea() ? int.MaxValue : Deployment.WaterAround(place)).Take(ships.Count).ToList();
        // Transports fight badly, so they lie where the fewest enemies come.
        var sea = places.Except(berths).Where(static place => place.IsSea()).ToList();
        sea = [.. sea.OrderBy(new Exposure(board, sea).Of)];
        var land = places.Except(berths).Where(static place => !place.IsSea()).OrderBy(IsWet).ToList();
        // Foot soldiers board the transports, because they can land again and fight, while horses and archers are lost there. The weakest ones go first.
        var boarding = going.Where(static post => !Deployment.IsShip(post.Troop)).OrderBy(static post => RowOf(post.Troop)).ThenBy(static post => post.Worth)
            .Take(going.Count(static post => post.IsInTransport)).Select(static post => post.Troop).ToHashSet();
        var aboard = marching.Where(boarding.Contains).Zip(sea).ToList();
        marching = [.. marching.Except(ships).Except(aboard.Select(static man => man.First)).OrderBy(RowOf)];
        var posts = Together(land, marching.Count);

        List<BoardTileLogic> afloat = [.. berths, .. aboard.Select(static man => man.Second)];
        var exposure = new Exposure(board, [.. afloat, .. posts]);
        var fleet = ships.Concat(aboard.Select(static man => man.First)).OrderBy(RowOf).Zip(afloat.OrderByDescending(exposure.Of));
        var order = fleet.Concat(marching.Zip(Lines(posts, marching.Count(static troop => RowOf(troop) <= Horse), land, exposure)));
        return [.. troops.Join(order, static troop => troop, static post => post.First, static (_, post) => post)];
    }

    /// <summary>Sorts the tiles: first those for foot and horse, then those behind them. In both groups the most exposed tiles come first.</summary>
    /// <param name="hands">The number of troops that fight hand to hand.</param>
    /// <param name="land">All land tiles that may be used. Some of them stay empty.</param>
    static List<BoardTileLogic> Lines(List<BoardTileLogic> posts, int hands, List<BoardTileLogic> land, Exposure exposure)
    {
        var order = Groups(posts).SelectMany(group => FrontToRear(group, exposure)).OrderBy(static post => post.Depth).Select(static post => post.Place).ToList();
        List<BoardTileLogic> lines = [.. order.Take(hands).OrderByDescending(exposure.Of), .. order.Skip(hands).OrderByDescending(exposure.Of)];
        for (var i = hands; i < lines.Count; i++) lines[i] = Behind(lines[i], land.Except(lines), exposure);
        return lines;
    }

    /// <summary>Divides the tiles into groups of tiles that lie close together.</summary>
    static IEnumerable<List<BoardTileLogic>> Groups(List<BoardTileLogic> places)
    {
        for (var left = places.ToHashSet(); left.Count > 0;)
        {
            var group = new List<BoardTileLogic> { left.First() };
            left.Remove(group[0]);
            for (var i = 0; i < group.Count; i++) group.AddRange(Near(group[i]).Where(left.Remove));
            yield return group;
        }
    }

    /// <summary>
    /// How far back each tile lies in its group, from 0 for the most exposed one. So each group has its own front row, and none consists of throwers
    /// alone.
    /// </summary>
    static IEnumerable<(BoardTileLogic Place, float Depth)> FrontToRear(List<BoardTileLogic> group, Exposure exposure) =>
        group.OrderByDescending(exposure.Of).Select((place, row) => (place, (float)row / group.Count));

    /// <summary>
    /// Moves a thrower to a free tile that is less exposed, if there is one nearby. With few troops, all tiles would otherwise lie in the front row.
    /// </summary>
    static BoardTileLogic Behind(BoardTileLogic post, IEnumerable<BoardTileLogic> free, Exposure exposure) =>
        free.Intersect(Near(post)).Where(static place => !IsWet(place)).Append(post).MinBy(exposure.Of)!;

    /// <summary>True for rivers and marshes. Troops fight badly there, so these tiles are the last to be filled.</summary>
    static bool IsWet(BoardTileLogic place) => place.mTile.Ground.mType is pieces_type.pieces_type_river or pieces_type.piece_type_marsh;

    /// <summary>All tiles up to two steps away.</summary>
    static HashSet<BoardTileLogic> Near(BoardTileLogic place) => [.. place.Around.OfType<BoardTileLogic>().SelectMany(static beside => beside.Around).OfType<BoardTileLogic>()];

    /// <summary>
    /// Chooses the tiles that the level names first, but leaves no troop alone: a lonely tile is replaced by one near others. If there is none,
    /// another troop joins the lonely one.
    /// </summary>
    List<BoardTileLogic> Together(List<BoardTileLogic> land, int count)
    {
        var (chosen, left) = (land.Take(count).ToList(), land.Skip(count).ToList());
        foreach (var lonely in chosen.FindAll(place => !HasCompany(place, chosen)))
        {
            var others = chosen.FindAll(place => place != lonely);
            if (left.Find(place => HasCompany(place, others)) is { } better) Change(lonely, better);
            else if (others.Count > 0 && left.Find(place => HasCompany(place, [lonely])) is { } beside) Change(others[^1], beside);
        }
        return chosen;

        void Change(BoardTileLogic from, BoardTileLogic to)
        {
            chosen[chosen.IndexOf(from)] = to;
            left[left.IndexOf(to)] = from;
        }
    }

    /// <summary>True when one of these tiles, or a soldier that the player has there already, can be reached in a few steps over land.</summary>
    bool HasCompany(BoardTileLogic place, List<BoardTileLogic> others)
    {
        const int near = 3;
        HashSet<BoardTileLogic> reached = [place];
        for (var step = 0; step < near; step++)
            reached.UnionWith(reached.SelectMany(static tile => tile.Around).OfType<BoardTileLogic>().Where(IsOpenLand).ToArray());
        return reached.Any(tile => tile != place && (others.Contains(tile) || tile.getTopPieces() is { } unit && unit.PlayerId == board.getUserPlayerId() && !unit.isBuildPiece()));
    }

    static bool IsOpenLand(BoardTileLogic tile) => !tile.IsSea() && tile.mTile.Ground.mCostMove < PiecesConfig.Impassable;

    /// <summary>
    /// The row in which a troop stands: foot in front, then horse, ranged troops and siege engines. Ships that ram lie in front of ships that shoot.
    /// </summary>
    static int RowOf(SpecialTroop troop) => TroopCell.ClassOf(troop.Row) switch
    {
        pieces_type.pieces_type_infantry => 0,
        pieces_type.pieces_type_mountedUnit => Horse,
        pieces_type.pieces_type_rangedUnit => 2,
        pieces_type.pieces_type_navy => troop.Row.mAttackDistance > 1 ? 0 : -1,
        _ => 3,
    };
}
