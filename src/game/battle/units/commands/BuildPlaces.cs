/// <summary>The tiles around a unit where it can build.</summary>
sealed class BuildPlaces(PiecesLogic unit)
{
    /// <summary>The kind of building that the player is placing; -1 for none.</summary>
    public int Building { get; set; } = -1;

    readonly List<BoardTileLogic> canBuild = [];
    readonly List<SceneObject> marks = [];

    public IReadOnlyList<BoardTileLogic> Tiles => canBuild;
    [Outside] public int Count => canBuild.Count;
    public bool Has(BoardTileLogic tile) => canBuild.Contains(tile);

    public void Clear()
    {
        canBuild.Clear();
        Markers.TakeBack(ConstantData.m_buildFlag, marks);
    }

    /// <summary>Marks the tiles around the unit where the chosen building can stand.</summary>
    public void OfferFor(int piecesId)
    {
        Clear();
        Building = piecesId;
        var building = GameConfigData.mPiecesConfig[piecesId];
        foreach (var tile in unit.TilesAround())
            if (tile.canBulidByEvent(building)) Offer(tile);
    }

    /// <summary>Marks the tiles for the first kind of building that the player can pay for and that has room. Called when the unit is selected.</summary>
    public void Show()
    {
        Clear();
        if (unit.IsAttacked || unit.IsConstructing) return;
        foreach (var piecesId in unit.ConfigData.m_productedIdx ?? [])
        {
            if (!GameConfigData.mPiecesConfig.TryGetValue(piecesId, out var building) || !building.m_moveLimit.Contains(-1) || !unit.CanPay(building)) continue;
            foreach (var tile in unit.TilesAround())
            {
                if (tile.mTile.getPiecesDataCount() != 1 || !tile.canBulidByEvent(building)) continue;
                Building = piecesId;
                Offer(tile);
            }
            if (canBuild.Count > 0) return;
        }
    }

    void Offer(BoardTileLogic tile)
    {
        canBuild.Add(tile);
        Markers.Show(ConstantData.m_buildFlag, tile, marks);
    }
}
