/// <summary>Land units that go to sea become ships; those ships become land units again ashore.</summary>
public static class PiecesExtendSeaLandChange
{
    public static bool IsWillSeaLandChange(PiecesLogic unit, BoardTileLogic tile) => throw new NotImplementedException();

    /// <summary>The new unit, or none when nothing changes.</summary>
    public static PiecesLogic? changeToNavyOrLand(PiecesLogic unit) => throw new NotImplementedException();
}
