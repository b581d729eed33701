/// <summary>
/// How a good officer sets up an army: ships on the water and everybody else on land, where the level wants people first; nobody alone on another
/// shore; and wherever some stand together, those who strike by hand in front, throwers and engines behind them.
/// </summary>
sealed class Formation(BoardLogic board, IReadOnlyList<BoardTileLogic> places)
{
    /// <summary>Nobody marches through this.</summary>
    const int Impassable = 1000;

    /// <summary>So many enemies tell from where a post is threatened. It is the middle of them, which betrays nobody.</summary>
    const int Threats = 5;

    readonly Vector3[] enemies = [.. PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).Where(static unit => !unit.isBuildPiece()).Select(static unit => unit.Place.Position)];

    /// <summary>Who goes where. Who finds no place is not named.</summary>
    public List<(SpecialTroop Troop, BoardTileLogic Place)> For(IReadOnlyList<SpecialTroop> troops)
    {
        var (sea, land) = (places.Where(static place => place.IsSea()).ToList(), places.Where(static place => !place.IsSea()).ToList());
        var ships = troops.Where(Deployment.IsShip).ToList();
        var marching = troops.Except(ships).ToList();
        List<(SpecialTroop Troop, BoardTileLogic Place)> order = [.. ships.Zip(sea)];
        foreach (var post in Posts(marching.Zip(Together(land, marching.Count))))
        {
            var middle = MiddleOf(post.ConvertAll(static man => man.Place.Place.Position));
            var front = MiddleOf([.. enemies.OrderBy(enemy => Vector3.Distance(enemy, middle)).Take(Threats)]);
            order.AddRange(post.Select(static man => man.Troop).OrderBy(RowOf).Zip(post.Select(static man => man.Place).OrderBy(place => Vector3.Distance(place.Place.Position, front))));
        }
        // Whoever has no room on land goes aboard.
        order.AddRange(marching.Skip(land.Count).Zip(sea.Skip(ships.Count)));
        // The computer moves them in the order in which they come.
        return [.. troops.Join(order, static troop => troop, static post => post.Troop, static (_, post) => post)];
    }

    /// <summary>The first places. One that lies alone beyond the water is left for another beside somebody.</summary>
    List<BoardTileLogic> Together(List<BoardTileLogic> land, int count)
    {
        var (chosen, left) = (land.Take(count).ToList(), land.Skip(count).ToList());
        var shores = Shores(land);
        foreach (var shore in shores)
        {
            if (chosen.Count < 2 || chosen.Where(shore.Contains).ToArray() is not [var lonely]) continue;
            var other = left.Find(place => !shore.Contains(place) && shores.Exists(home => home.Contains(place) && home.Exists(chosen.Contains)));
            if (other == null) continue;
            chosen[chosen.IndexOf(lonely)] = other;
            left.Remove(other);
        }
        return chosen;
    }

    /// <summary>Places by where one can walk from one to the other.</summary>
    static List<List<BoardTileLogic>> Shores(List<BoardTileLogic> land) =>
        Groups(land, static place => place, static tile => tile.Around.OfType<BoardTileLogic>().Where(static beside => !beside.IsSea() && GroundCost(beside) < Impassable));

    /// <summary>Who stands within two steps of somebody holds a post with him.</summary>
    static List<List<(SpecialTroop Troop, BoardTileLogic Place)>> Posts(IEnumerable<(SpecialTroop Troop, BoardTileLogic Place)> army)
    {
        var men = army.ToList();
        return Groups(men, static man => man.Place, tile => tile.Around.OfType<BoardTileLogic>().SelectMany(static beside => beside.Around.OfType<BoardTileLogic>().Append(beside))
            .Where(near => men.Exists(man => man.Place == near)));
    }

    /// <summary>Those whom steps lead from one to the other.</summary>
    static List<List<T>> Groups<T>(List<T> all, Func<T, BoardTileLogic> placeOf, Func<BoardTileLogic, IEnumerable<BoardTileLogic>> steps)
    {
        var (groups, seen) = (new List<List<T>>(), new HashSet<BoardTileLogic>());
        foreach (var first in all.Select(placeOf))
        {
            if (!seen.Add(first)) continue;
            var (group, next) = (new HashSet<BoardTileLogic>(), new Queue<BoardTileLogic>([first]));
            while (next.TryDequeue(out var tile))
            {
                group.Add(tile);
                foreach (var beside in steps(tile))
                    if (seen.Add(beside)) next.Enqueue(beside);
            }
            groups.Add(all.FindAll(one => group.Contains(placeOf(one))));
        }
        return groups;
    }

    static int GroundCost(BoardTileLogic tile) => GameConfigData.mPiecesConfig[tile.mTile.mPieces[^1].mPiecesIdx].mCostMove;

    static Vector3 MiddleOf(List<Vector3> places) => places.Aggregate(Vector3.Zero, (sum, place) => sum + place / places.Count);

    /// <summary>Foot in front, then horse, which wants room, then whoever strikes from afar.</summary>
    static int RowOf(SpecialTroop troop) => TroopCell.ClassOf(troop.Row) switch
    {
        pieces_type.pieces_type_infantry => 0,
        pieces_type.pieces_type_mountedUnit => 1,
        pieces_type.pieces_type_rangedUnit => 2,
        _ => 3,
    };
}
