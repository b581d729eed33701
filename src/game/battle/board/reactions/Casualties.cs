/// <summary>Whom the user lost, and whom he beat.</summary>
sealed class Casualties(BoardLogic board)
{
    /// <summary>The user's losses since his last turn began, for its report.</summary>
    public readonly Dictionary<int, LostGeneralTroopInfo> LostInTurn = [];

    /// <summary>The same since the battle was opened, for whoever asks why it was lost.</summary>
    public readonly List<LostGeneralTroopInfo> Fallen = [];

    /// <summary>Enemies that the user has beaten since then.</summary>
    public int BeatenInTurn { get; private set; }

    /// <summary>Beaten by the user in this battle, up to the cap of each: foot, horse and missile troops.</summary>
    public int BeatenFoot { get; private set; }
    public int BeatenHorse { get; private set; }
    public int BeatenMissiles { get; private set; }

    public void CountLoss()
    {
        board.mBoardData.mAllLost++;
        BroadcastCenter.BoradCast(ConstantData.REFRESH_KD, DataBundle.getDefaultBundle());
    }

    /// <summary>The user's turn has begun, and he has been told.</summary>
    public void BeginTurn()
    {
        BeatenInTurn = 0;
        LostInTurn.Clear();
    }

    /// <summary>Of the allies only those count here whom an aim is about.</summary>
    public void Record(PiecesLogic dead, PiecesLogic? killer)
    {
        if (dead.IsComputerAlly && board.ObjectiveSigns.Of(dead) == ObjectiveSign.None) return;
        var isTroop = dead.TroopId >= 0;
        var lost = new LostGeneralTroopInfo
        {
            mId = LostInTurn.Count, mTroopId = isTroop ? dead.TroopId : dead.PiecesIdx, mGeneralId = dead.GeneralIdx, mIsSpecialTroop = isTroop,
            Guid = dead.m_guid, Country = dead.CountryIdx, Name = Parties.NameOf(dead), Killer = killer == null ? dead.DiesOf : Parties.CulpritName(killer), Tile = dead.getTileId(),
        };
        LostInTurn.Add(lost.mId, lost);
        Fallen.Add(lost);
        if (!isTroop && !dead.IsComputerAlly) board.mBoardData.mLentFallen.Add((dead.PiecesIdx, dead.GeneralIdx));
        if (lost.mGeneralId >= 0 && !dead.IsComputerAlly && AILogic.Instance is not { m_skipAIEft: true }) board.mGameUI?.TellOfFallen(lost, dead);
    }

    public void CountKill(PiecesLogic dead)
    {
        const int infantry = 1, mounted = 2, missiles = 3, fewer = 5, more = 10;
        board.mBoardData.mCurKillNum++;
        BeatenInTurn++;
        switch ((int)Global.getMainPieceType(dead.getPieceType()))
        {
            case infantry: BeatenFoot = Math.Min(BeatenFoot + 1, fewer); break;
            case mounted: BeatenHorse = Math.Min(BeatenHorse + 1, more); break;
            case missiles: BeatenMissiles = Math.Min(BeatenMissiles + 1, fewer); break;
        }
        BroadcastCenter.BoradCast(ConstantData.REFRESH_KD, DataBundle.getDefaultBundle());
    }
}
