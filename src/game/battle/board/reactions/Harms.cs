/// <summary>Who struck whom of the player's side, and took or destroyed what, since his last turn ended, and what the enemy left undefended.</summary>
sealed class Harms(BoardLogic board)
{
    List<Harm> All => board.mBoardData.mHarms;

    /// <summary>What is gone for good first, then the heaviest losses.</summary>
    public IEnumerable<Harm> WorstFirst =>
        All.OrderByDescending(static harm => harm.End).ThenByDescending(static harm => harm.Lost);

    /// <summary>Where it is now, or was last.</summary>
    public BoardTileLogic? PlaceOf(Harm harm) => PieceManager.mInstance!.getPieceLogicByGuid(harm.Unit) is { } victim && victim.Lives() ? victim.mBoardTileLogic : board.getTileDataByIdx(harm.Tile);

    public Harm? Of(PiecesLogic unit) => All.Find(harm => harm.Unit == unit.m_guid);

    public void Forget() => All.Clear();

    /// <param name="cause">What did it where nobody strikes, such as a fire.</param>
    public void Strike(PiecesLogic victim, float lost, PiecesLogic? dealer, string cause)
    {
        // Of a wall it is told when it is gone.
        if (lost <= 0 || !IsToldOf(victim) || victim.isBuildPiece() && !victim.Shoots && !victim.IsTown && board.ObjectiveSigns.Of(victim) == ObjectiveSign.None) return;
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
        // He has it back.
        else if (building.PlayerId == board.getUserPlayerId()) All.RemoveAll(harm => harm.Unit == building.m_guid);
    }

    /// <summary>Nobody defends these places of the enemy any more. Of walls between them one is told of, if there is nothing else.</summary>
    public void Desert(IReadOnlyList<PiecesLogic> places)
    {
        if (board.mGameUI == null || places.Count == 0) return;
        PiecesLogic[] weighty = [.. places.Where(place => place.IsTown || board.ObjectiveSigns.Of(place) != ObjectiveSign.None)];
        foreach (var place in weighty.Length > 0 ? weighty : places.Take(1)) HarmOf(place).End = HarmEnd.Deserted;
    }

    /// <summary>Whoever ended it is the culprit, not those who struck it before.</summary>
    void EndWith(PiecesLogic victim, HarmEnd end, string culprit)
    {
        var harm = HarmOf(victim);
        harm.End = end;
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

    /// <summary>The player's own, and those of his allies whom an aim is about. Nobody reads of a battle without a screen.</summary>
    bool IsToldOf(PiecesLogic victim) => board.mGameUI != null && (!victim.IsAi() || victim.IsComputerAlly && board.ObjectiveSigns.Of(victim) != ObjectiveSign.None);
}
