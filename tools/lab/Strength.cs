namespace Lab;

/// <summary>How strong a side is before the first blow: what its soldiers and ships can take, by what they are worth in attack and defence.</summary>
static class Strength
{
    /// <returns>The strength of the user and his friends, in hundredths of the enemy's. Who comes later by a script does not count.</returns>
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

    /// <summary>As if the level table gave them so many levels more. Who comes later by a script stays as he is.</summary>
    public static void RaiseEnemies(BoardLogic board, int levels)
    {
        if (levels == 0) return;
        foreach (var unit in PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units))
            if (unit.PlayerId >= 0 && !unit.isBuildPiece() && unit.PieceCampId != board.getUserCamp()) unit.setRank(Math.Max(levels, -unit.Rank));
    }
}
