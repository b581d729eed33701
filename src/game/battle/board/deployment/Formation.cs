/// <summary>
/// How a good officer sets up an army: ships on the water and everybody else on land, where the level wants people first, and nobody
/// alone. Those who strike by hand stand where the enemy will come, at the front and on the open flanks; throwers stand behind them, engines safest of all.
/// </summary>
sealed class Formation(BoardLogic board, IReadOnlyList<BoardTileLogic> places)
{
    const int Horse = 1;

    /// <summary>Who goes where. Who finds no place is not named.</summary>
    /// <param name="troops">In the order in which the computer moves them.</param>
    /// <param name="going">Who finds a place, and how many of them on water.</param>
    public List<(SpecialTroop Troop, BoardTileLogic Place)> For(IReadOnlyList<SpecialTroop> troops, IReadOnlyList<SetupGround.Post> going)
    {
        var marching = troops.Intersect(going.Select(static post => post.Troop)).ToList();
        var ships = marching.FindAll(Deployment.IsShip);
        // Ships that find no room on the water lie on the beach, where most of the water is.
        var berths = places.Where(place => board.mBoardData.CanShipsLie(place.mTile))
            .OrderByDescending(static place => place.IsSea() ? int.MaxValue : Deployment.WaterAround(place)).Take(ships.Count).ToList();
        var (sea, land) = (places.Except(berths).Where(static place => place.IsSea()), places.Except(berths).Where(static place => !place.IsSea()).ToList());
        // Foot goes aboard, since it can land again and fight, and of that whoever is worth least.
        var boarding = marching.Except(ships).OrderBy(RowOf).ThenBy(troop => SetupGround.WorthOf(troop, board.Start.StrengthOf(troop)))
            .Take(going.Count(static post => post.IsInTransport)).ToHashSet();
        var aboard = marching.Where(boarding.Contains).Zip(sea).ToList();
        marching = [.. marching.Except(ships).Except(aboard.Select(static man => man.First)).OrderBy(RowOf)];
        var posts = Together(land, marching.Count);

        List<BoardTileLogic> afloat = [.. berths, .. aboard.Select(static man => man.Second)];
        var exposure = new Exposure(board, [.. afloat, .. posts]);
        var fleet = ships.Concat(aboard.Select(static man => man.First)).OrderBy(RowOf).Zip(afloat.OrderByDescending(exposure.Of));
        var order = fleet.Concat(marching.Zip(Lines(posts, marching.Count(static troop => RowOf(troop) <= Horse), land, exposure)));
        return [.. troops.Join(order, static troop => troop, static post => post.First, static (_, post) => post)];
    }

    /// <summary>First the places of foot and horse, then those behind them; in both the most exposed ones before the others.</summary>
    /// <param name="hands">So many strike by hand.</param>
    /// <param name="land">All places, of which some stay empty.</param>
    static List<BoardTileLogic> Lines(List<BoardTileLogic> posts, int hands, List<BoardTileLogic> land, Exposure exposure)
    {
        var order = Groups(posts).SelectMany(group => FrontToRear(group, exposure)).OrderBy(static post => post.Depth).Select(static post => post.Place).ToList();
        List<BoardTileLogic> lines = [.. order.Take(hands).OrderByDescending(exposure.Of), .. order.Skip(hands).OrderByDescending(exposure.Of)];
        for (var i = hands; i < lines.Count; i++) lines[i] = Behind(lines[i], land.Except(lines), exposure);
        return lines;
    }

    /// <summary>Places by who stands together.</summary>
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

    /// <summary>How deep each place lies in its group, from 0 for the most exposed one: every group has its own front, and none is left to throwers alone.</summary>
    static IEnumerable<(BoardTileLogic Place, float Depth)> FrontToRear(List<BoardTileLogic> group, Exposure exposure) =>
        group.OrderByDescending(exposure.Of).Select((place, row) => (place, (float)row / group.Count));

    /// <summary>With few troops the first places are all in front: whoever strikes from afar steps back, if there is room.</summary>
    static BoardTileLogic Behind(BoardTileLogic post, IEnumerable<BoardTileLogic> free, Exposure exposure) => free.Intersect(Near(post)).Append(post).MinBy(exposure.Of)!;

    /// <summary>Within two steps.</summary>
    static HashSet<BoardTileLogic> Near(BoardTileLogic place) => [.. place.Around.OfType<BoardTileLogic>().SelectMany(static beside => beside.Around).OfType<BoardTileLogic>()];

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
            reached.UnionWith(reached.SelectMany(static tile => tile.Around).OfType<BoardTileLogic>().Where(IsOpenLand).ToArray());
        return reached.Any(tile => tile != place && (others.Contains(tile) || tile.getTopPieces() is { } unit && unit.PlayerId == board.getUserPlayerId() && !unit.isBuildPiece()));
    }

    static bool IsOpenLand(BoardTileLogic tile) => !tile.IsSea() && tile.mTile.Ground.mCostMove < PiecesConfig.Impassable;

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
