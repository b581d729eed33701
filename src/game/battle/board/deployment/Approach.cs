/// <summary>A side from which enemies will come to the player's troops. It tells where to turn, and neither who comes nor how many.</summary>
/// <param name="Place">The tile where most of them pass, a few steps before they meet his troops.</param>
/// <param name="Heading">The direction in which they come there, with a length of 1.</param>
/// <param name="Share">Their part of all enemies on the board, from 0 to 1.</param>
/// <param name="Arm">The class of most of them, if that is horse or ships; otherwise null.</param>
sealed record Approach(BoardTileLogic Place, Vector3 Heading, float Share, pieces_type? Arm)
{
    /// <summary>The most sides that the player is told. With more he could turn nowhere.</summary>
    const int Most = 3;

    /// <summary>The smallest part of the enemies that counts as a side.</summary>
    const float Least = 0.15f;

    /// <summary>How many steps before its end an enemy's way is looked at, and how near to each other enemies pass there who come from the same side.</summary>
    const int Before = 3, Near = 2;

    /// <summary>Where an enemy passes before he meets the player's troops, and the way from there to them.</summary>
    sealed record Passage(PiecesLogic Enemy, BoardTileLogic Place, Vector3 Way);

    /// <summary>
    /// The sides from which enemies will come to the places for the player's troops and to the units that he has already, the one of most enemies first. Those whom a script
    /// will bring are not counted. A side where all keep their posts is left out, unless nobody sets out anywhere.
    /// </summary>
    public static IReadOnlyList<Approach> Of(BoardLogic board)
    {
        var own = Own(board);
        var enemies = LastEnemies.Soldiers(board);
        var left = enemies.Select(enemy => PassageOf(enemy, own)).OfType<Passage>().ToList();
        var sides = new List<List<Passage>>();
        while (left.Count > 0 && sides.Count < Most)
        {
            var place = left.MaxBy(passage => (left.Count(other => IsNear(other, passage.Place)), left.Count(other => other.Place == passage.Place)))!.Place;
            var together = left.FindAll(passage => IsNear(passage, place));
            if (together.Count < Least * enemies.Count) break;
            left.RemoveAll(together.Contains);
            sides.Add(together);
        }
        if (sides.Exists(SetsOut)) sides.RemoveAll(static side => !SetsOut(side));
        return [.. sides.Select(side => Of(side, enemies.Count))];

        bool IsNear(Passage passage, BoardTileLogic place) => board.getDistanceByTile(passage.Place.mTile, place.mTile) <= Near;

        static bool SetsOut(List<Passage> side) => side.Exists(static passage => !LastEnemies.HoldsPost(passage.Enemy));
    }

    /// <summary>The places for the player's troops, and those of the units that he has already.</summary>
    public static BoardTileLogic[] Own(BoardLogic board)
    {
        var units = PieceManager.mInstance!.getPiecesByPlayerIdWithoutBuild(board.getUserPlayerId());
        return [.. board.Deployment?.Places ?? [], .. units.Select(static unit => unit.mBoardTileLogic).OfType<BoardTileLogic>()];
    }

    static Passage? PassageOf(PiecesLogic enemy, BoardTileLogic[] own)
    {
        // Ships look for ships, also where soldiers on the shore are nearer.
        if (enemy.isNavy() && Array.FindAll(own, static place => place.IsSea()) is { Length: > 0 } afloat) own = afloat;
        var way = WayOf(enemy, own);
        if (way.Count < 2) return null;
        var place = way[Math.Max(way.Count - 1 - Before, 0)];
        return new(enemy, place, Vector3.Normalize(way[^1].Place.Position - place.Place.Position));
    }

    /// <summary>
    /// The way of an enemy to the nearest of the player's troops. Whom the level sends somewhere meets the first of those who stand beside his way, or else those nearest to its
    /// end.
    /// </summary>
    static List<BoardTileLogic> WayOf(PiecesLogic enemy, BoardTileLogic[] own)
    {
        var board = enemy.mBoardLogic;
        if (!enemy.IsSentSomewhere || own.Length == 0 || board.getTileDataByIdx(enemy.mPiecesData.m_MoveTargetTileId) is not { } goal) return board.Ways.WayToOneOf(enemy, own);
        var way = board.Ways.WayToOneOf(enemy, [goal]);
        if (way.FindIndex(tile => Nearest(tile).Distance <= 1) is >= 0 and var met) return [.. way[..(met + 1)], Nearest(way[met]).Place];
        return board.Ways.WayToOneOf(enemy, [Nearest(goal).Place]);

        (BoardTileLogic Place, int Distance) Nearest(BoardTileLogic tile) => own.Select(place => (place, board.getDistanceByTile(place.mTile, tile.mTile))).MinBy(static near => near.Item2);
    }

    static Approach Of(List<Passage> side, int enemies)
    {
        var place = side.GroupBy(static passage => passage.Place).MaxBy(static passing => passing.Count())!.Key;
        var heading = side.Aggregate(Vector3.Zero, static (sum, passage) => sum + passage.Way);
        var arm = side.GroupBy(static passage => TroopCell.ClassOf(passage.Enemy.ConfigData)).MaxBy(static arm => arm.Count())!;
        var hasSign = 2 * arm.Count() > side.Count && arm.Key is pieces_type.pieces_type_mountedUnit or pieces_type.pieces_type_navy;
        return new(place, heading.Length() > 0.1f ? Vector3.Normalize(heading) : side[0].Way, (float)side.Count / enemies, hasSign ? arm.Key : null);
    }
}
