/// <summary>Places the tiles of the battle on the ground, beginning in the upper left corner.</summary>
public sealed partial class BoardLogic
{
    /// <summary>The position of the first tile: minX is the middle of the first column, and maxY that of the first row.</summary>
    public float minX { get; private set; }
    public float maxY { get; private set; }

    /// <summary>The distance from one row to the next, in world units.</summary>
    float rowStep;

    SceneObject? mSelectedFlag;

    void createBoard()
    {
        Place.Position = Vector3.Zero;
        var (width, height, columns, rows) = (mBoardData.m_tileW, mBoardData.m_tileH, mBoardData.m_tileNum_W, mBoardData.m_tileNum_H);
        minX = -(columns - 1) * 0.5f * width;
        maxY = height * (rows - 1) * 0.5f;
        var ground = Object.GetBelow<GroundView>();
        var template = World.Current.Resources.Template(BoardTileLogic.Template) ?? throw new InvalidDataException("the tile's template is missing");
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns - row % 2; column++)
            {
                var id = BoardTile.IdOf(row, column);
                if (mBoardData.getTileData(id) is not { } record)
                {
                    World.Current.Log.Error("getTileData error id=" + id);
                    continue;
                }
                var tile = BoardTileLogic.createTileLogic(record, this, template);
                var box = tile.Get<BoxAttribute>()!;
                var stretch = height / (box.m_H / 100f);
                rowStep = stretch * box.m_offestY / 100;
                tile.Place.Position = new(width * (column + row % 2 * 0.5f) + minX, 0, maxY - rowStep * row);
                tile.Place.LocalScale = new(width / (box.m_W / 100f), 1, stretch);
                mDicBoard[id] = tile;
            }
        }
        if (Object.GetBelow<MistView>() is { } mist)
        {
            Mist = mist;
            mist.Place.Position = new(minX, 0, maxY);
            mist.Lay(columns, rows, width, rowStep);
        }
        if (ground != null) Paint(ground, columns, rows);
        foreach (var tile in mDicBoard.Values.ToArray()) tile.initPieces();
        foreach (var tile in mDicBoard.Values) Curtains.Join(tile);
        if (PlayerData.m_showGrid) setBoardTileGridVisiable(true);
        mSelectedFlag = World.Current.Create("Prefabs/selected", Object);
        if (mSelectedFlag != null) mSelectedFlag.Active = false;
    }

    void Paint(GroundView ground, int columns, int rows)
    {
        ground.Place.Position = new(minX, 0, maxY);
        ground.Lay(columns, rows, mBoardData.m_tileW, rowStep);
        foreach (var tile in mDicBoard.Values) tile.ShowGround(ground);
    }

    /// <summary>The tile under a point of the screen.</summary>
    internal BoardTileLogic? TileAt(Vector2 screen) => ObjectiveSigns.TownAt(screen) ?? (World.Current.MainCamera?.ToGround(screen) is { } point ? TileAt(point) : null);

    /// <summary>The tile around a point of the ground; null outside the board.</summary>
    BoardTileLogic? TileAt(Vector3 point)
    {
        var (nearest, found) = (float.MaxValue, (BoardTileLogic?)null);
        var guess = (int)MathF.Round((maxY - point.Z) / rowStep);
        for (var row = guess - 1; row <= guess + 1; row++)
        {
            var column = (int)MathF.Round((point.X - minX) / mBoardData.m_tileW - (row & 1) * 0.5f);
            if (row < 0 || column < 0 || column >= BoardTile.MostColumns || getTileDataByIdx(BoardTile.IdOf(row, column)) is not { } tile) continue;
            var way = tile.Place.Position - point;
            var distance = way.X * way.X + way.Z * way.Z;
            if (distance < nearest) (nearest, found) = (distance, tile);
        }
        // Outside the board, the nearest tile may not contain the point.
        return nearest <= mBoardData.m_tileH * mBoardData.m_tileH / 4 ? found : null;
    }
}
