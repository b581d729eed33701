/// <summary>
/// Collects what the others did to the player's side since his last turn: who attacked, captured or destroyed what. Also whoever is lost in his own turn, and
/// enemy buildings that nobody defends any more.
/// </summary>
sealed class Harms(BoardLogic board)
{
    List<Harm> All => board.mBoardData.mHarms;

    /// <summary>What was lost in the player's present turn. He is told of it in his next turn, too.</summary>
    readonly HashSet<Harm> lostInOwnTurn = [];

    bool IsOwnTurn => !board.IsComputersTurn && !board.IsOpening;

    /// <summary>How much was lost in the player's present turn.</summary>
    public int LostInOwnTurn => lostInOwnTurn.Count;

    /// <summary>All harms: first what is lost for good, then the heaviest damage.</summary>
    public IEnumerable<Harm> WorstFirst =>
        All.OrderByDescending(static harm => harm.End).ThenByDescending(static harm => harm.Lost);

    /// <summary>The tile where the harmed unit is now, or where it was last.</summary>
    public BoardTileLogic? PlaceOf(Harm harm) => PieceManager.mInstance!.getPieceLogicByGuid(harm.Unit) is { } victim && victim.Lives() ? victim.mBoardTileLogic : board.getTileDataByIdx(harm.Tile);

    public Harm? Of(PiecesLogic unit) => All.Find(harm => harm.Unit == unit.m_guid);

    /// <summary>Forgets what the player has read in the turn that he ends, but not what he has lost in it.</summary>
    public void EndTurn()
    {
        All.RemoveAll(harm => !lostInOwnTurn.Contains(harm));
        lostInOwnTurn.Clear();
    }

    /// <param name="cause">The name of what did the harm if no unit attacked, such as a fire.</param>
    public void Strike(PiecesLogic victim, float lost, PiecesLogic? dealer, string cause)
    {
        // The player sees himself what his own attacks cost him. Damage to a wall is not reported, only its destruction.
        if (lost <= 0 || IsOwnTurn || !IsToldOf(victim) || victim.isBuildPiece() && !victim.Shoots && !victim.IsTown && board.ObjectiveSigns.Of(victim) == ObjectiveSign.None) return;
        var harm = HarmOf(victim);
        var culprit = dealer == null ? cause : Parties.CulpritName(dealer);
        harm.Lost += lost;
        harm.Culprits[culprit] = harm.Culprits.GetValueOrDefault(culprit) + lost;
    }

    public void Fall(PiecesLogic dead, PiecesLogic? killer)
    {
        if (IsToldOf(dead)) EndWith(dead, dead.isBuildPiece() ? HarmEnd.Destroyed : HarmEnd.Fallen, killer == null ? dead.DiesOf : Parties.CulpritName(killer));
    }

    public void Take(PiecesLogic building, PiecesLogic occupier, int ownerBefore)
    {
        if (ownerBefore == board.getUserPlayerId()) EndWith(building, HarmEnd.Taken, Parties.CulpritName(occupier));
        // The player has captured his building again, so its loss is no longer reported.
        else if (building.PlayerId == board.getUserPlayerId()) All.RemoveAll(harm => harm.Unit == building.m_guid);
    }

    /// <summary>Reports enemy buildings that nobody defends any more. Towns and targets come first; if there are only walls, one of them is reported.</summary>
    public void Desert(IReadOnlyList<PiecesLogic> places)
    {
        if (board.mGameUI == null || places.Count == 0) return;
        PiecesLogic[] weighty = [.. places.Where(place => place.IsTown || board.ObjectiveSigns.Of(place) != ObjectiveSign.None)];
        foreach (var place in weighty.Length > 0 ? weighty : places.Take(1)) HarmOf(place).End = HarmEnd.Deserted;
    }

    /// <summary>Reports that a unit was lost. Only the enemy that ended it is named, not those that hit it before.</summary>
    void EndWith(PiecesLogic victim, HarmEnd end, string culprit)
    {
        var harm = HarmOf(victim);
        harm.End = end;
        if (IsOwnTurn) lostInOwnTurn.Add(harm);
        harm.Culprits.Clear();
        if (culprit.Length > 0) harm.Culprits[culprit] = harm.Lost;
    }

    Harm HarmOf(PiecesLogic victim)
    {
        if (Of(victim) is { } known) return known;
        var made = Harm.To(victim);
        All.Add(made);
        return made;
    }

    /// <summary>
    /// True when the player reads about this victim: a unit of his own, or an allied one that an objective is about. Without a battle screen nothing
    /// is reported.
    /// </summary>
    bool IsToldOf(PiecesLogic victim) => board.mGameUI != null && (!victim.IsAi() || victim.IsComputerAlly && board.ObjectiveSigns.Of(victim) != ObjectiveSign.None);
}
