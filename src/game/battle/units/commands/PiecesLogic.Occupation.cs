/// <summary>Gives a captured building to its new owner.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Makes this building the property of the unit that has captured it.</summary>
    public void occupied(PiecesLogic occupier)
    {
        var (player, country, side) = (PlayerId, CountryIdx, PieceCampId);
        PieceManager.mInstance?.onPiecesPlayerChanged(this, player, occupier.PlayerId);
        if (side != mBoardLogic.getUserCamp() && !occupier.IsAi()) DailyTaskManager.Instance.collectWillSaveOccupyedBuilding(getPieceType());
        PlayerId = occupier.PlayerId;
        CountryIdx = occupier.CountryIdx;
        PieceCampId = occupier.PieceCampId;
        Dress();
        updateFlag();
        Play(ConstantData.captureAnimation, loop: false);
        if (ConfigData.mHp > 0) setHp(ConfigData.mHp);
        if (mPiecesData.BuildData is { } site)
        {
            // The old builder must not go on working for the enemy.
            PieceManager.mInstance?.getPieceLogicByGuid(site.mBuilderId)?.clearBuildState();
            clearBuildState();
        }
        if (occupier.IsWatched) AudioManager.playAudio("building_occupy");
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_occupy, DataBundle.getDefaultBundle()
            .setValue(EventKey.Occupier, occupier).setValue(EventKey.Occupied, this).setValue(EventKey.Unit, this).setValue(EventKey.TileLeft, PreTileId)
            .setValue(EventKey.OldCountry, country).setValue(EventKey.OldPlayer, player).setValue(EventKey.OldSide, side));
    }
}
