/// <summary>What became of one of the player's units or buildings, or of a place that the enemy gave up. A saved battle keeps it.</summary>
sealed class Harm
{
    public const int LeastBytes = 7 * sizeof(int) + 2;

    /// <summary>Its number in the battle, its kind, its party, and where it was then.</summary>
    public int Unit = -1, Kind = -1, Country = -1, Tile = -1;

    public string Name = "";
    public bool IsTown;
    public HarmEnd End;
    public float Lost;

    /// <summary>By name, with the strength that each took.</summary>
    public readonly OrderedDictionary<string, float> Culprits = [];

    public static Harm To(PiecesLogic victim) => new()
    {
        Unit = victim.m_guid, Kind = victim.PiecesIdx, Country = victim.CountryIdx, Tile = victim.getTileId(), IsTown = victim.IsTown,
        Name = Parties.LeaderOf(victim) is { Length: > 0 } leader ? leader : victim.ShownName,
    };

    /// <summary>What happened and who did it, the worst first.</summary>
    /// <param name="most">So many are named, and the others counted.</param>
    public string Words(int most = int.MaxValue)
    {
        string[] names = [.. Culprits.OrderByDescending(static culprit => culprit.Value).Select(static culprit => culprit.Key).Where(static name => name.Length > 0)];
        var by = string.Join(", ", names.Take(most)) + (names.Length > most ? $" +{names.Length - most}" : "");
        return End switch
        {
            HarmEnd.None => by,
            HarmEnd.Deserted => WordList.Parts(Msg.getMsgByKey("key_undefended"), Msg.getMsgByKey(IsTown ? "key_gatesOpen" : "key_firstBlow")),
            _ => WordList.Parts(Msg.getMsgByKey(End switch { HarmEnd.Taken => "key_harmTaken", HarmEnd.Destroyed => "key_harmDestroyed", _ => "key_hasFallen" }), by),
        };
    }

    public void Walk(BattleFileWalk file)
    {
        file.Value(ref Unit);
        file.Value(ref Kind);
        file.Value(ref Country);
        file.Value(ref Tile);
        file.Value(ref Name);
        file.Value(ref IsTown);
        file.Kind(ref End);
        file.Value(ref Lost);
        for (int i = 0, count = file.Count(Culprits.Count, 1 + sizeof(float)); i < count; i++)
        {
            var (name, lost) = file.Sets ? new("", 0) : Culprits.GetAt(i);
            file.Value(ref name);
            file.Value(ref lost);
            if (file.Sets) Culprits[name] = lost;
        }
    }
}

enum HarmEnd { None, Deserted, Taken, Destroyed, Fallen }
