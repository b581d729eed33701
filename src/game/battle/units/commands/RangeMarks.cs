/// <summary>The marks on the tiles that a selected unit can reach.</summary>
sealed class RangeMarks(PiecesLogic unit)
{
    readonly List<SceneObject> places = [], captures = [];

    public IReadOnlyList<SceneObject> Places => places;

    /// <summary>Marks the tiles that the unit can reach, the nearest first, and the buildings that it would capture there.</summary>
    public void Show()
    {
        const float ringDelay = 0.01f, growing = 0.15f;
        if (unit.mBoardLogic.IsComputersTurn || unit.mBoardTileLogic == null) return;
        foreach (var tile in unit.moveAblePath)
        {
            if (Markers.Show(ConstantData.m_moveFlag, tile, places) is { } mark)
            {
                var size = mark.Place.LocalScale;
                mark.Place.LocalScale = Vector3.Zero;
                var distance = unit.mBoardLogic.getDistanceByTile(unit.mBoardTileLogic.mTile, tile.mTile);
                mark.Tween(growing, Ease.Linear).Scale(size).Delay(Math.Max(0, distance - 1) * ringDelay);
            }
            if (unit.WouldCapture(tile) && Markers.Show(ConstantData.occupyflag, tile, captures)?.Get<ThingView>() is { } flag) flag.Side = UnitArt.ClothOf(unit.CountryIdx);
        }
    }

    public void TakeBack()
    {
        // The animation is finished first, because the marks are used again and must have their full size.
        foreach (var mark in places) mark.FinishTweens();
        Markers.TakeBack(ConstantData.m_moveFlag, places);
        Markers.TakeBack(ConstantData.occupyflag, captures);
    }
}
