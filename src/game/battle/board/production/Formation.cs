/// <summary>
/// How a good officer sets up an army: ships on the water and everybody else on land, together rather than on two shores,
/// those who strike by hand in front, throwers and engines behind them.
/// </summary>
sealed class Formation(BoardLogic board, IReadOnlyList<BoardTileLogic> places)
{
    /// <summary>Nobody marches through this.</summary>
    const int Impassable = 1000;

    /// <summary>Who goes where. Who finds no place is not named.</summary>
    public List<(SpecialTroop Troop, BoardTileLogic Place)> For(IReadOnlyList<SpecialTroop> troops)
    {
        var ships = troops.Where(IsShip).ToList();
        var marching = troops.Except(ships).OrderBy(RowOf).ToList();
        List<(SpecialTroop, BoardTileLogic)> order = [.. ships.Zip(places.Where(static place => place.IsSea()).OrderByDescending(Front))];
        var left = marching;
        foreach (var (shore, count) in Share(marching.Count))
        {
            // The first of the line are those in front.
            order.AddRange(left.Take(count).Zip(shore.OrderByDescending(Front)));
            left = [.. left.Skip(count)];
        }
        // Whoever has no room on land goes aboard.
        var taken = order.Select(static post => post.Item2).ToHashSet();
        order.AddRange(left.Zip(places.Where(place => place.IsSea() && !taken.Contains(place)).OrderByDescending(Front)));
        return order;
    }

    /// <summary>The largest piece of land first; nobody stands alone on another while he could stand with somebody.</summary>
    IEnumerable<(List<BoardTileLogic> Shore, int Count)> Share(int troops)
    {
        var shares = new List<(List<BoardTileLogic> Shore, int Count)>();
        foreach (var shore in Shores().OrderByDescending(static shore => shore.Count))
        {
            var count = Math.Min(shore.Count, troops);
            if (count == 0) break;
            if (count == 1 && shore.Count > 1 && shares.Count > 0 && shares[^1] is { Count: > 2 } last)
            {
                shares[^1] = (last.Shore, last.Count - 1);
                count = 2;
                troops++;
            }
            shares.Add((shore, count));
            troops -= count;
        }
        return shares;
    }

    /// <summary>Places on land, by where one can walk from one to the other.</summary>
    List<List<BoardTileLogic>> Shores()
    {
        var (shores, seen) = (new List<List<BoardTileLogic>>(), new HashSet<BoardTileLogic>());
        foreach (var place in places)
        {
            if (place.IsSea() || !seen.Add(place)) continue;
            var (shore, next) = (new List<BoardTileLogic>(), new Queue<BoardTileLogic>([place]));
            while (next.TryDequeue(out var tile))
            {
                if (places.Contains(tile)) shore.Add(tile);
                foreach (var beside in tile.Around)
                    if (beside != null && !beside.IsSea() && GroundCost(beside) < Impassable && seen.Add(beside)) next.Enqueue(beside);
            }
            shores.Add(shore);
        }
        return shores;
    }

    static int GroundCost(BoardTileLogic tile) => GameConfigData.mPiecesConfig[tile.mTile.mPieces[^1].mPiecesIdx].mCostMove;

    /// <summary>How far in front a place is, in the direction in which the level says that the army looks.</summary>
    float Front(BoardTileLogic place)
    {
        var facing = (PiecesLogic.direction)(board.Start.Row?.mPlayerUnitInitDir ?? board.Start.EndlessRow?.mPlayerUnitInitDir ?? (int)PiecesLogic.direction.direction_right);
        var way = facing switch
        {
            PiecesLogic.direction.direction_upleft => new Vector2(-0.5f, 0.87f),
            PiecesLogic.direction.direction_upright => new(0.5f, 0.87f),
            PiecesLogic.direction.direction_downright => new(0.5f, -0.87f),
            PiecesLogic.direction.direction_downleft => new(-0.5f, -0.87f),
            PiecesLogic.direction.direction_left => new(-1, 0),
            _ => new(1, 0),
        };
        return Vector2.Dot(way, new(place.Place.Position.X, place.Place.Position.Z));
    }

    static bool IsShip(SpecialTroop troop) => TroopCell.ClassOf(troop.Row) == pieces_type.pieces_type_navy;

    /// <summary>Foot in front, then horse, which wants room, then whoever strikes from afar.</summary>
    static int RowOf(SpecialTroop troop) => TroopCell.ClassOf(troop.Row) switch
    {
        pieces_type.pieces_type_infantry => 0,
        pieces_type.pieces_type_mountedUnit => 1,
        pieces_type.pieces_type_rangedUnit => 2,
        _ => 3,
    };
}
