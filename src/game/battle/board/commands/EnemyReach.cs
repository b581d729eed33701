/// <summary>Marks how far an enemy gets, or a tower shoots, while the pointer rests there.</summary>
sealed class EnemyReach(BoardLogic board)
{
    const string Template = "Prefabs/enemy_reach";

    /// <summary>A pointer that only passes asks nothing.</summary>
    const float Rest = 0.35f;

    /// <summary>Those that are not needed now sleep.</summary>
    readonly List<SceneObject> marks = [];

    /// <summary>Whose reach will be shown when the pointer has rested.</summary>
    PiecesLogic? asked;
    double since;

    public void Look(BoardTileLogic? tile)
    {
        foreach (var mark in marks) mark.Active = false;
        asked = tile?.SeenTop is { } unit && (!unit.isBuildPiece() && unit.PieceCampId != board.getUserCamp() || unit.Shoots) ? unit : null;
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
        var reached = new List<BoardTileLogic>();
        if (enemy.Shoots) board.getSurroundTileIdxs(reached, from.mTile, enemy.getAttackDistance());
        else board.getMoveAbleTile(null, reached, enemy, from.mTile, enemy.getMoveDistance());
        // Who stands in the mist would show by a gap.
        if (!enemy.Shoots) reached.RemoveAll(static tile => tile.isInFog());
        for (var i = 0; i < reached.Count; i++)
        {
            if (i == marks.Count)
            {
                if (World.Current.Create(Template, board.Object) is not { } made) return;
                marks.Add(made);
            }
            marks[i].Active = true;
            marks[i].Place.Position = reached[i].Place.Position;
        }
    }
}
