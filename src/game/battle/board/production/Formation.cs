/// <summary>
/// How a good officer sets up an army: ships on the water and everybody else on land, where the level wants people first, and nobody
/// alone. Those who strike by hand stand where the enemy will come, at the front and on the open flanks; throwers stand behind them, engines safest of all.
/// </summary>
sealed class Formation(BoardLogic board, IReadOnlyList<BoardTileLogic> places)
{
    /// <summary>Nobody marches through this.</summary>
    const int Impassable = 1000;

    const int Horse = 1;

    /// <summary>Who goes where. Who finds no place is not named.</summary>
    public List<(SpecialTroop Troop, BoardTileLogic Place)> For(IReadOnlyList<SpecialTroop> troops)
    {
        var ships = troops.Where(Deployment.IsShip).ToList();
        var marching = troops.Except(ships).OrderBy(RowOf).ToList();
        // Ships that find no room on the water lie on the beach, where most of the water is.
        var berths = places.Where(place => board.mBoardData.CanShipsLie(place.mTile)).OrderByDescending(static place => place.IsSea() ? int.MaxValue : place.Around.Count(static beside => beside?.IsSea() == true)).Take(ships.Count).ToList();
        var (sea, land) = (places.Except(berths).Where(static place => place.IsSea()), places.Except(berths).Where(static place => !place.IsSea()).ToList());
        // Whoever has no room on land goes aboard: best those who can land again and fight.
        var aboard = marching.Take(marching.Count - land.Count).Zip(sea).ToList();
        marching.RemoveAll(troop => aboard.Exists(man => man.First == troop));
        var posts = Together(land, marching.Count);

        List<BoardTileLogic> afloat = [.. berths, .. aboard.Select(static man => man.Second)];
        var exposure = new Exposure(board, [.. afloat, .. posts]);
        var fleet = ships.Concat(aboard.Select(static man => man.First)).OrderBy(RowOf).Zip(afloat.OrderByDescending(exposure.Of));
        var held = marching.Count(static troop => RowOf(troop) <= Horse);
        posts = [.. WithWings([.. posts.OrderByDescending(exposure.Of)], held)];
        for (var i = held; i < posts.Count; i++) posts[i] = Behind(posts[i], land.Except(posts), exposure);
        var order = fleet.Concat(marching.Zip(posts));
        // The computer moves them in the order in which they come.
        return [.. troops.Join(order, static troop => troop, static post => post.First, static (_, post) => post)];
    }

    /// <summary>Of those places that foot and horse hold, horse has the outermost.</summary>
    /// <param name="held">So many, the first ones.</param>
    static IEnumerable<BoardTileLogic> WithWings(List<BoardTileLogic> posts, int held)
    {
        var middle = posts.Aggregate(Vector3.Zero, (sum, post) => sum + post.Place.Position / posts.Count);
        return posts.Take(held).OrderBy(post => Vector3.Distance(post.Place.Position, middle)).Concat(posts.Skip(held));
    }

    /// <summary>With few troops the first places are all in front: whoever strikes from afar steps back, if there is room.</summary>
    static BoardTileLogic Behind(BoardTileLogic post, IEnumerable<BoardTileLogic> free, Exposure exposure)
    {
        var near = post.Around.OfType<BoardTileLogic>().SelectMany(static beside => beside.Around).ToHashSet();
        return free.Where(near.Contains).Append(post).MinBy(exposure.Of)!;
    }

    /// <summary>The first places. One where somebody would stand alone is left for another in company; where there is none, somebody goes with him.</summary>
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

    /// <summary>Whether one of those, or a soldier of the player who is there already, is a few steps away by land.</summary>
    bool HasCompany(BoardTileLogic place, List<BoardTileLogic> others)
    {
        const int near = 3;
        HashSet<BoardTileLogic> reached = [place];
        for (var step = 0; step < near; step++)
            reached.UnionWith(reached.SelectMany(static tile => tile.Around).OfType<BoardTileLogic>().Where(static beside => !beside.IsSea() && GroundCost(beside) < Impassable).ToArray());
        return reached.Any(tile => tile != place && (others.Contains(tile) || tile.getTopPieces() is { } unit && unit.PlayerId == board.getUserPlayerId() && !unit.isBuildPiece()));
    }

    static int GroundCost(BoardTileLogic tile) => GameConfigData.mPiecesConfig[tile.mTile.mPieces[^1].mPiecesIdx].mCostMove;

    /// <summary>Foot in front, then horse, then whoever strikes from afar. Ships that shoot lie behind those that ram.</summary>
    static int RowOf(SpecialTroop troop) => TroopCell.ClassOf(troop.Row) switch
    {
        pieces_type.pieces_type_infantry => 0,
        pieces_type.pieces_type_mountedUnit => Horse,
        pieces_type.pieces_type_rangedUnit => 2,
        pieces_type.pieces_type_navy => troop.Row.mAttackDistance > 1 ? 0 : -1,
        _ => 3,
    };
}
