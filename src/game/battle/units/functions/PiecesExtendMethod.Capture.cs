/// <summary>Captures a building of another side when a unit stands in it.</summary>
public static partial class PiecesExtendMethod
{
    /// <summary>Captures the building in which the unit stands, if it belongs to another side. True when it was captured.</summary>
    public static bool TryCapture(this PiecesLogic unit)
    {
        if (FindCapturable(unit) is not { } building) return false;
        building.occupied(unit);
        return true;
    }
    [Outside] public static bool checkOccupy(this PiecesLogic unit) => unit.TryCapture();

    /// <summary>True when the unit stands in a building that it can capture. Nothing is captured.</summary>
    public static bool onlyCheckOccupy(this PiecesLogic unit) => FindCapturable(unit) != null;

    static PiecesLogic? FindCapturable(PiecesLogic unit)
    {
        if (unit.mState == pieces_state.die || unit.mBoardTileLogic is not { PiecesCount: > 1 } tile || !unit.CanCapture()) return null;
        for (var i = 0; i < tile.PiecesCount; i++)
            if (tile.getPiecesLogic(i) is { } other && other != unit && other.CanBeCaptured() && other.PlayerId != unit.PlayerId && other.PieceCampId != unit.PieceCampId)
                return other;
        return null;
    }
}
