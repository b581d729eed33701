/// <summary>What a unit's death changes: sight, room, counts, its killer's experience, perhaps the end.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Walls, fences and towers fall without being anybody's loss.</summary>
    void PiecesDie(PiecesLogic dead, PiecesLogic? killer)
    {
        removeFromUnUsedPieces(dead);
        if (dead.mBoardTileLogic is { } place) Ending.HappenedAt(place);
        if (dead.GeneralIdx >= 0) mBoardData.mFallenGenerals.Add(dead.GeneralIdx);
        var isOurs = dead.PieceCampId == getUserCamp();
        var isSeen = dead.IsSeenByPlayer;
        if (isOurs)
        {
            // First, while he still sees who beat him: nobody else may.
            Harms.Fall(dead, killer);
            if (!dead.isBuildPiece()) Casualties.Record(dead, killer);
            // His general lives, and keeps what he has learnt.
            dead.TeachGeneral();
            if (dead.Sight.From is { } tile) RemoveSightOfGone(tile, dead);
            if (!dead.IsComputerAlly && !dead.isBuildPiece()) Casualties.CountLoss();
        }
        else if (!dead.isBuildPiece() && (killer == null || !killer.IsAi()))
        {
            Casualties.CountKill(dead);
        }
        if (isSeen && AILogic.Instance is not { m_skipAIEft: true }) AudioManager.playAudio(isOurs ? "morale_down" : "morale_up");
        RecountUnits();
        if (killer != null) Reward(killer, dead);
        updateBranchTask();
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_PiecesDie, RoundCount, dead, dead.mBoardTileLogic);
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_pieceHurt, RoundCount, dead, dead.mBoardTileLogic);
        checkWin();
    }

    /// <summary>Who beats a higher rank learns more from it.</summary>
    static void Reward(PiecesLogic killer, PiecesLogic dead)
    {
        if (!killer.IsAi() && killer.GeneralIdx >= 0 && GeneralManager.Instance.hasGeneral(killer.GeneralIdx))
            killer.addCommandKillNum(Global.getMainPieceType(killer.getPieceType()), 1);
        var higher = Math.Min(Math.Max(dead.Rank - killer.Rank, 0), (int)Global.GetScatterParamValue(ScatterParamType.drop_exp_level_difference_limit));
        var factor = 1 + Global.GetScatterParamValue(ScatterParamType.drop_exp_level_difference_factor) * higher;
        killer.addExp(killer, (int)MathF.Ceiling(dead.ConfigData.m_dropExp * factor), false);
    }
}
