/// <summary>Where the unit can raise a building.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>The kind of building that is being placed.</summary>
    public int mReadyBuildPiecesId { get; private set; } = -1;

    readonly List<BoardTileLogic> canBuild = [];
    readonly List<SceneObject> mCanBuildFlag = [];

    public int getCanBuildBoardNum() => canBuild.Count;
    public bool isCanBuild(BoardTileLogic tile) => canBuild.Contains(tile);

    public void clearBuildAbleList()
    {
        canBuild.Clear();
        Markers.TakeBack(ConstantData.m_buildFlag, mCanBuildFlag);
    }

    /// <summary>Offers the tiles around the unit for a building that the player chose.</summary>
    public void showBuildAblePath(int piecesId)
    {
        disMoveAblePath();
        disAttackAblePath();
        clearBuildAbleList();
        mReadyBuildPiecesId = piecesId;
        mState = pieces_state.readyBuild;
        var building = GameConfigData.mPiecesConfig[piecesId];
        foreach (var tile in Neighbours())
            if (tile.canBulidByEvent(building)) Offer(tile);
    }

    /// <summary>On selection: the first kind of building that can be paid for and has a place.</summary>
    void ShowBuildPlaces()
    {
        clearBuildAbleList();
        if (IsAttacked || IsConstructing) return;
        foreach (var piecesId in ConfigData.m_productedIdx ?? [])
        {
            if (!GameConfigData.mPiecesConfig.TryGetValue(piecesId, out var building) || !building.m_moveLimit.Contains(-1) || !CanPay(building)) continue;
            foreach (var tile in Neighbours())
            {
                if (tile.mTile.getPiecesDataCount() != 1 || !tile.canBulidByEvent(building)) continue;
                mReadyBuildPiecesId = piecesId;
                Offer(tile);
            }
            if (canBuild.Count > 0) return;
        }
    }

    void Offer(BoardTileLogic tile)
    {
        canBuild.Add(tile);
        Markers.Show(ConstantData.m_buildFlag, tile, mCanBuildFlag);
    }
}
