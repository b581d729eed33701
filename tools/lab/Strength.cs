namespace Lab;

/// <summary>
/// Measures how strong a side is before the first blow: how much damage its soldiers and ships can take, weighted with their attack and
/// defence.
/// </summary>
static class Strength
{
    /// <returns>The strength of the user and his allies, in hundredths of the enemy's. Units that a script brings later do not count.</returns>
    public static int Compare(BoardLogic board)
    {
        var (ours, theirs) = (0f, 0f);
        foreach (var unit in PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units))
        {
            if (unit.PlayerId < 0 || unit.isBuildPiece()) continue;
            var worth = LostCause.WorthOf(unit);
            if (unit.PieceCampId == board.getUserCamp()) ours += worth;
            else theirs += worth;
        }
        return theirs == 0 ? 0 : (int)MathF.Round(100 * ours / theirs);
    }

    /// <summary>
    /// Raises the enemies on the board by some levels, as if the level table said so. Units that a script brings later stay as they are.
    /// </summary>
    public static void RaiseEnemies(BoardLogic board, int levels)
    {
        if (levels == 0) return;
        foreach (var unit in PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units))
            if (unit.PlayerId >= 0 && !unit.isBuildPiece() && unit.PieceCampId != board.getUserCamp()) unit.setRank(Math.Max(levels, -unit.Rank));
    }
}
