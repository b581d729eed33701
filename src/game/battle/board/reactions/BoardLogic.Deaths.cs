/// <summary>Everything that changes when a unit dies: sight, counts, the experience of its killer, and perhaps the end of the battle.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Handles the death of a unit or building. Destroyed walls, fences and towers do not count among the losses.</summary>
    void PiecesDie(PiecesLogic dead, PiecesLogic? killer)
    {
        removeFromUnUsedPieces(dead);
        if (dead.mBoardTileLogic is { } place) Ending.HappenedAt(place);
        if (dead.GeneralIdx >= 0) mBoardData.mFallenGenerals.Add(dead.GeneralIdx);
        var isOurs = dead.PieceCampId == getUserCamp();
        var isSeen = dead.IsSeenByPlayer;
        if (isOurs)
        {
            // This must come first: while the dead unit still sees its killer, the report can name him. Perhaps no other unit sees him.
            Harms.Fall(dead, killer);
            if (!dead.isBuildPiece()) Casualties.Record(dead, killer);
            // The general of the fallen unit survives, and keeps the experience that he has gained.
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

    /// <summary>Gives the killer experience, and more of it if the dead unit had a higher rank.</summary>
    static void Reward(PiecesLogic killer, PiecesLogic dead)
    {
        if (!killer.IsAi() && killer.GeneralIdx >= 0 && GeneralManager.Instance.hasGeneral(killer.GeneralIdx))
            killer.addCommandKillNum(Global.getMainPieceType(killer.getPieceType()), 1);
        var higher = Math.Min(Math.Max(dead.Rank - killer.Rank, 0), (int)Global.GetScatterParamValue(ScatterParamType.drop_exp_level_difference_limit));
        var factor = 1 + Global.GetScatterParamValue(ScatterParamType.drop_exp_level_difference_factor) * higher;
        killer.addExp(killer, (int)MathF.Ceiling(dead.ConfigData.m_dropExp * factor), false);
    }
}
