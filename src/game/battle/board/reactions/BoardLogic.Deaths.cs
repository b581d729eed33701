/// <summary>What a unit's death changes: sight, room, counts, its killer's experience, perhaps the end.</summary>
public sealed partial class BoardLogic
{
    /// <summary>The user's losses since his last turn began, for its report.</summary>
    public readonly Dictionary<int, LostGeneralTroopInfo> mLostInfoDic = [];

    /// <summary>The same since the battle was opened, for whoever asks why it was lost.</summary>
    internal readonly List<LostGeneralTroopInfo> Fallen = [];

    /// <summary>Enemies that the user has beaten since then.</summary>
    public int mKillNumInTurn { get; private set; }

    /// <summary>Beaten by the user in this battle, up to the cap of each: foot, horse and missile troops.</summary>
    public int mCurKillBubingNum { get; private set; }
    public int mCurKillZhanCheNum { get; private set; }
    public int mCurKillHuoPaoNum { get; private set; }

    /// <summary>Walls, fences and towers fall without being anybody's loss.</summary>
    void PiecesDie(PiecesLogic dead, PiecesLogic? killer)
    {
        removeFromUnUsedPieces(dead);
        lastDeed = dead.mBoardTileLogic ?? lastDeed;
        if (dead.GeneralIdx >= 0) mBoardData.mFallenGenerals.Add(dead.GeneralIdx);
        var isOurs = dead.PieceCampId == getUserCamp();
        var isSeen = dead.IsSeenByPlayer;
        if (isOurs)
        {
            // First, while he still sees who beat him: nobody else may.
            Harms.Fall(dead, killer);
            if (!dead.isBuildPiece()) RecordLostInfo(dead, killer);
            // His general lives, and keeps what he has learnt.
            dead.TeachGeneral();
            if (dead.SeesFrom is { } tile) UpdateDieMiWu(tile, dead);
            if (!dead.IsPlayerAi && !dead.isBuildPiece()) CountLoss(dead);
        }
        else if (!dead.isBuildPiece() && (killer == null || !killer.IsAi()))
        {
            CountKill(dead);
        }
        if (isSeen && AILogic.Instance is not { m_skipAIEft: true }) AudioManager.playAudio(isOurs ? "morale_down" : "morale_up");
        RecountUnits();
        if (killer != null) Reward(killer, dead);
        updateBranchTask();
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_PiecesDie, RoundCount, dead, dead.mBoardTileLogic);
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_pieceHurt, RoundCount, dead, dead.mBoardTileLogic);
        checkWin();
    }

    void CountLoss(PiecesLogic dead)
    {
        mBoardData.mAllLost++;
        BroadcastCenter.BoradCast(ConstantData.REFRESH_KD, DataBundle.getDefaultBundle());
    }

    /// <summary>Of the allies only those count here whom an aim is about.</summary>
    void RecordLostInfo(PiecesLogic dead, PiecesLogic? killer)
    {
        if (dead.IsPlayerAi && AimSigns.Of(dead) == AimSign.None) return;
        var isTroop = dead.TroopId >= 0;
        var lost = new LostGeneralTroopInfo
        {
            mId = mLostInfoDic.Count, mTroopId = isTroop ? dead.TroopId : dead.PiecesIdx, mGeneralId = dead.GeneralIdx, mIsSpecialTroop = isTroop,
            Guid = dead.m_guid, Country = dead.CountryIdx, Name = Parties.NameOf(dead), Killer = killer == null ? "" : Parties.CulpritName(killer), Tile = dead.getTileId(),
        };
        mLostInfoDic.Add(lost.mId, lost);
        Fallen.Add(lost);
        if (!isTroop && !dead.IsPlayerAi) mBoardData.mLentFallen.Add((dead.PiecesIdx, dead.GeneralIdx));
        if (lost.mGeneralId >= 0 && !dead.IsPlayerAi && AILogic.Instance is not { m_skipAIEft: true }) mGameUI?.TellOfFallen(lost, dead);
    }

    void CountKill(PiecesLogic dead)
    {
        const int infantry = 1, mounted = 2, missiles = 3, fewer = 5, more = 10;
        mBoardData.mCurKillNum++;
        mKillNumInTurn++;
        switch ((int)Global.getMainPieceType(dead.getPieceType()))
        {
            case infantry: mCurKillBubingNum = Math.Min(mCurKillBubingNum + 1, fewer); break;
            case mounted: mCurKillZhanCheNum = Math.Min(mCurKillZhanCheNum + 1, more); break;
            case missiles: mCurKillHuoPaoNum = Math.Min(mCurKillHuoPaoNum + 1, fewer); break;
        }
        BroadcastCenter.BoradCast(ConstantData.REFRESH_KD, DataBundle.getDefaultBundle());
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
