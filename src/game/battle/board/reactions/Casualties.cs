/// <summary>The units that the player has lost in a battle, and the enemies that he has beaten.</summary>
sealed class Casualties(BoardLogic board)
{
    /// <summary>The user's losses since his last turn began. He finds them in the list of his latest losses.</summary>
    public readonly Dictionary<int, LostGeneralTroopInfo> LostInTurn = [];

    /// <summary>The user's losses since the battle was opened. They explain a defeat.</summary>
    public readonly List<LostGeneralTroopInfo> Fallen = [];

    /// <summary>How many enemies the user has beaten since his last turn began.</summary>
    public int BeatenInTurn { get; private set; }

    /// <summary>How many foot soldiers the user has beaten in this battle, 5 at most. Below: mounted units up to 10, and ranged units up to 5.</summary>
    public int BeatenFoot { get; private set; }
    public int BeatenHorse { get; private set; }
    public int BeatenMissiles { get; private set; }

    public void CountLoss()
    {
        board.mBoardData.mAllLost++;
        BroadcastCenter.BoradCast(ConstantData.REFRESH_KD, DataBundle.getDefaultBundle());
    }

    /// <summary>Goes on with the losses of a saved battle.</summary>
    public void TakeUp(IEnumerable<LostGeneralTroopInfo> lost)
    {
        foreach (var unit in lost) LostInTurn[unit.mId] = unit;
    }

    /// <summary>Starts the counts of a new turn, after the screen has taken over those of the last one.</summary>
    public void BeginTurn()
    {
        BeatenInTurn = 0;
        LostInTurn.Clear();
    }

    /// <summary>Records a fallen unit of the user's side. Allied units count only if an objective is about them.</summary>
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
        // A unit that the player has paid for is his own, whatever happens to it here.
        if (!isTroop && !dead.IsComputerAlly && !board.mBoardData.mKept.Contains(dead.m_guid)) board.mBoardData.mLentFallen.Add((dead.PiecesIdx, dead.GeneralIdx));
        if (lost.mGeneralId >= 0 && !dead.IsComputerAlly) board.mGameUI?.TellOfFallen(lost, dead);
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
