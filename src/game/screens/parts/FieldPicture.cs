/// <summary>Shows a battlefield in small on a <see cref="FieldGraphic"/>: as the level begins, or as a saved battle was left. Units hidden by fog are left out.</summary>
static class FieldPicture
{
    const string Stands = "standby3";

    /// <param name="board">The name of the level, such as "Level_101".</param>
    /// <param name="file">The file of a saved battle on this board; null shows the level as it begins.</param>
    public static void Show(FieldGraphic picture, string board, string? file = null) => Read(board, file, record =>
    {
        if (picture.Alive()) Show(picture, board, record, isSaved: file != null);
    });

    /// <summary>Reads the file of a level or of a saved battle on a worker thread. If the file cannot be read, the callback is not called.</summary>
    public static void Read(string board, string? file, Action<BoardData> read)
    {
        var path = file ?? BattleStart.LevelFile(board);
        World.Current.Files.Run(() => Read(path), record =>
        {
            if (record != null) read(record);
        });
    }

    static BoardData? Read(string path)
    {
        try
        {
            return BoardData.loadFromFile(path, new SceneObject("Field"));
        }
        catch (InvalidDataException)
        {
            // No message here: the player is told when he enters the battle.
            return null;
        }
    }

    /// <summary>Shows the ground and the units of a battle. All units look towards their enemies, as when it begins.</summary>
    public static void Show(FieldGraphic picture, string board, BoardData record, bool isSaved)
    {
        var ownLookLeft = BattleStart.On(board).Facing == PiecesLogic.direction.direction_left;
        picture.Lay(record.m_tileNum_W, record.m_tileNum_H);
        var (own, others) = (new List<Vector2>(), new List<Vector2>());
        var userSide = record.getPlayerById(record.m_UserPlayerId)?.m_campId ?? -1;
        foreach (var tile in record.mTiles.Values)
        {
            var (column, row) = (tile.Column, tile.Row);
            var building = tile.mPieces.Select(RowOf).Where(static kind => kind != null && UnitArt.BuildingOf(kind.mType).Length > 0).FirstOrDefault();
            picture.SetTile(column, row, tile.mPieces[^1].mPiecesIdx, built: building != null);
            var isHidden = isSaved && tile.MiWuCount == 0;
            foreach (var unit in Enumerable.Reverse(tile.mPieces.SkipLast(1)))
            {
                if (RowOf(unit) is not { } kind) continue;
                var side = isHidden ? "grey" : UnitArt.ClothOf(unit.countryIdx);
                if (UnitArt.BuildingOf(kind.mType) is { Length: > 0 } art)
                {
                    picture.Put(column, row, art, side);
                    continue;
                }
                if (isHidden || unit.m_ishide || World.Current.Figures.OfTroop(kind.mIdx) == null) continue;
                var isOwn = unit.mCampId == userSide;
                picture.Put(column, row, kind.mIdx, side, mirror: isOwn == ownLookLeft, Stands);
                (isOwn ? own : others).Add(new(column, row));
            }
        }
        if (own.Count > 0 && others.Count > 0)
        {
            // Show the place where the two armies are closest to each other. If no unit would be visible there, show the player's own unit.
            var (mine, theirs) = own.SelectMany(_ => others, static (mine, theirs) => (mine, theirs)).MinBy(static pair => Vector2.DistanceSquared(pair.mine, pair.theirs));
            picture.LookAt((mine + theirs) / 2);
            if (!picture.Shows((int)mine.X, (int)mine.Y)) picture.LookAt(mine);
        }
        else
        {
            var middle = new Vector2(record.m_tileNum_W / 2f, record.m_tileNum_H / 2f);
            Vector2[] seen = [.. own, .. others];
            picture.LookAt(seen.Length == 0 ? middle : seen.Aggregate(static (sum, place) => sum + place) / seen.Length);
        }
    }

    static PiecesConfig? RowOf(PiecesData unit) => GameConfigData.mPiecesConfig.GetValueOrDefault(unit.mPiecesIdx);
}
