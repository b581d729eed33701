/// <summary>
/// Marks the tiles that an enemy can reach while the pointer rests on him, and in a paler colour those that he could attack from there. For towers,
/// and for siege engines that cannot shoot after moving, it marks where they shoot: in green if they are on the user's side.
/// </summary>
sealed class EnemyReach(BoardLogic board)
{
    const string Template = "Prefabs/enemy_reach";

    /// <summary>The seconds that the pointer must rest on an enemy before his marks appear.</summary>
    const float Rest = 0.35f;

    static readonly Colour goes = Colour.Parse("#F07A5AC0"), strikes = Colour.Parse("#F07A5A60"), guards = Colour.Parse("#E4F6A6F0");

    /// <summary>The marks on the board. Unused marks are switched off and kept for the next time.</summary>
    readonly List<SceneObject> marks = [];

    /// <summary>The unit whose marks appear when the pointer has rested long enough; null for none.</summary>
    PiecesLogic? asked;
    double since;

    public void Look(BoardTileLogic? tile)
    {
        foreach (var mark in marks) mark.Active = false;
        asked = tile?.Seen is { } unit && (!unit.isBuildPiece() && unit.PieceCampId != board.getUserCamp() || unit.Shoots) ? unit : null;
        since = World.Current.Clock.Time;
    }

    public void Step()
    {
        if (asked is not { } enemy || World.Current.Clock.Time - since < Rest) return;
        asked = null;
        if (enemy.Alive() && enemy.mBoardTileLogic is { } tile) Show(enemy, tile);
    }

    void Show(PiecesLogic enemy, BoardTileLogic from)
    {
        var (reached, used, staysToShoot) = (new List<BoardTileLogic>(), 0, enemy.Shoots || enemy.StaysToShoot);
        if (!staysToShoot) board.getMoveAbleTile(null, reached, enemy, from.mTile, enemy.getMoveDistance());
        // Without this, a gap in the marks would reveal a unit that is hidden in the fog.
        reached.RemoveAll(static tile => tile.isInFog());
        foreach (var tile in reached) Mark(tile, goes);
        BoardTileLogic[] stands = [from, .. reached];
        foreach (var tile in StruckFrom(enemy, stands).Except(stands)) Mark(tile, !staysToShoot ? strikes : board.IsOurs(enemy) ? guards : goes);

        void Mark(BoardTileLogic tile, Colour colour)
        {
            if (used == marks.Count)
            {
                if (World.Current.Create(Template, board.Object) is not { } made) return;
                marks.Add(made);
            }
            var mark = marks[used++];
            mark.Active = true;
            mark.Place.Position = tile.Place.Position;
            mark.Get<ThingView>()!.Colour = colour;
        }
    }

    HashSet<BoardTileLogic> StruckFrom(PiecesLogic enemy, IEnumerable<BoardTileLogic> places)
    {
        var (struck, around) = (new HashSet<BoardTileLogic>(), new List<BoardTileLogic>());
        if (!enemy.Shoots && !enemy.canBattleAble() || enemy.getAttackDistance() <= 0) return struck;
        foreach (var place in places)
        {
            around.Clear();
            board.getSurroundTileIdxs(around, place.mTile, enemy.getAttackDistance());
            struck.UnionWith(around.Where(tile => (enemy.Shoots || !tile.isInFog()) && board.getDistanceByTile(place.mTile, tile.mTile) >= enemy.ConfigData.m_minAtkDis));
        }
        return struck;
    }
}
