namespace Lab;

/// <summary>Tells how strong a side is before the first blow, by the same rule as the card that the player sees before the battle.</summary>
static class Strength
{
    /// <returns>The strength of the user and his allies, in hundredths of the enemy's. Units in ambush and those that a script brings later do not count.</returns>
    /// <param name="harder">By how many levels the enemies on the board were raised.</param>
    public static int Compare(BoardLogic board, int harder = 0)
    {
        var level = Battles.Rehearse(World.Current, board.Start.Board)!;
        foreach (var unit in level.mTiles.Values.SelectMany(static tile => tile.mPieces).Where(unit => unit.mPlayerId >= 0 && unit.mCampId != level.getUserCampId()))
            unit.m_rank = Math.Max(unit.m_rank + harder, 0);
        var balance = Outlook.Of(level, board.Start).With(board.mBoardData.OwnTroops, board.Start.StrengthOf).Balance;
        return (int)MathF.Round(100 * balance);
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
