/// <summary>Who struck whom of the player's side, and took or destroyed what, since his last turn ended, and what the enemy left undefended. Of the fallen the report of the round tells.</summary>
sealed class Harms(BoardLogic board)
{
    readonly List<Harm> all = [];

    /// <summary>What is gone for good first, then the heaviest losses.</summary>
    /// <param name="withFallen">Where no report tells of them.</param>
    public IEnumerable<Harm> WorstFirst(bool withFallen) =>
        all.Where(harm => withFallen || harm.End != HarmEnd.Fallen).OrderByDescending(static harm => harm.End).ThenByDescending(static harm => harm.Lost);

    /// <summary>Where the player was hit hardest.</summary>
    public BoardTileLogic? Hardest => WorstFirst(withFallen: true).FirstOrDefault(static harm => harm.End != HarmEnd.Deserted)?.Place;

    public Harm? Of(PiecesLogic unit) => all.Find(harm => harm.Victim == unit);

    public void Forget() => all.Clear();

    /// <param name="cause">What did it where nobody strikes, such as a fire.</param>
    public void Strike(PiecesLogic victim, float lost, PiecesLogic? dealer, string cause)
    {
        // Of a wall it is told when it is gone.
        if (lost <= 0 || !IsToldOf(victim) || victim.isBuildPiece() && !victim.Shoots && !victim.IsTown && board.AimSigns.Of(victim) == AimSign.None) return;
        var harm = HarmOf(victim);
        var culprit = dealer == null ? cause : Parties.CulpritName(dealer);
        harm.Lost += lost;
        harm.Culprits[culprit] = harm.Culprits.GetValueOrDefault(culprit) + lost;
    }

    public void Fall(PiecesLogic dead, PiecesLogic? killer)
    {
        if (IsToldOf(dead)) EndWith(dead, dead.isBuildPiece() ? HarmEnd.Destroyed : HarmEnd.Fallen, killer);
    }

    public void Take(PiecesLogic building, PiecesLogic occupier, int ownerBefore)
    {
        if (ownerBefore == board.getUserPlayerId()) EndWith(building, HarmEnd.Taken, occupier);
        // He has it back.
        else if (building.PlayerId == board.getUserPlayerId()) all.RemoveAll(harm => harm.Victim == building);
    }

    /// <summary>Nobody defends these places of the enemy any more. Of walls between them one is told of, if there is nothing else.</summary>
    public void Desert(IReadOnlyList<PiecesLogic> places)
    {
        if (board.mGameUI == null || places.Count == 0) return;
        PiecesLogic[] weighty = [.. places.Where(place => place.IsTown || board.AimSigns.Of(place) != AimSign.None)];
        foreach (var place in weighty.Length > 0 ? weighty : places.Take(1)) HarmOf(place).End = HarmEnd.Deserted;
    }

    /// <summary>Whoever ended it is the culprit, not those who struck it before.</summary>
    void EndWith(PiecesLogic victim, HarmEnd end, PiecesLogic? culprit)
    {
        var harm = HarmOf(victim);
        harm.End = end;
        harm.Culprits.Clear();
        if (culprit != null) harm.Culprits[Parties.CulpritName(culprit)] = harm.Lost;
    }

    Harm HarmOf(PiecesLogic victim)
    {
        if (Of(victim) is { } known) return known;
        var made = new Harm(victim, victim.mBoardTileLogic);
        all.Add(made);
        return made;
    }

    /// <summary>The player's own, and those of his allies whom an aim is about. Nobody reads of a battle without a screen.</summary>
    bool IsToldOf(PiecesLogic victim) => board.mGameUI != null && (!victim.IsAi() || victim.IsPlayerAi && board.AimSigns.Of(victim) != AimSign.None);
}

/// <summary>What became of one of the player's units or buildings, or of a place that the enemy gave up.</summary>
sealed record Harm(PiecesLogic Victim, BoardTileLogic? Tile)
{
    public string Name { get; } = Parties.LeaderOf(Victim) is { Length: > 0 } leader ? leader : Victim.ShownName;

    public HarmEnd End { get; set; }
    public float Lost { get; set; }

    /// <summary>By name, with the strength that each took.</summary>
    public Dictionary<string, float> Culprits { get; } = [];

    /// <summary>What happened and who did it, the worst first.</summary>
    /// <param name="most">So many are named, and the others counted.</param>
    public string Words(int most = int.MaxValue)
    {
        string[] names = [.. Culprits.OrderByDescending(static culprit => culprit.Value).Select(static culprit => culprit.Key).Where(static name => name.Length > 0)];
        var by = string.Join(", ", names.Take(most)) + (names.Length > most ? $" +{names.Length - most}" : "");
        return End switch
        {
            HarmEnd.None => by,
            HarmEnd.Deserted => WordList.Parts(Msg.getMsgByKey("key_undefended"), Msg.getMsgByKey(Victim.IsTown ? "key_gatesOpen" : "key_firstBlow")),
            _ => WordList.Parts(Msg.getMsgByKey(End switch { HarmEnd.Taken => "key_harmTaken", HarmEnd.Destroyed => "key_harmDestroyed", _ => "key_hasFallen" }), by),
        };
    }

    /// <summary>Where it is now, or was last.</summary>
    public BoardTileLogic? Place => Victim.Lives() ? Victim.mBoardTileLogic : Tile;
}

enum HarmEnd { None, Deserted, Taken, Destroyed, Fallen }
